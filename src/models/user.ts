import { bool, int, listOf, mapOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { listFields } from './list.ts';
import { FeatureFlagsModel } from './system.ts';

const avatarColours = [
  0xffbbc85e, 0xff4da565, 0xff373b53, 0xff7f7d8a, 0xff79b7c4, 0xff429e9e, 0xffac60a8, 0xffcca567, 0xffcb6868,
  0xff71bdf1,
] as const;

type ProfileNames = ReadonlyMap<string, string | null>;

/** The customer's profiles, such as a private and a business one; one of them is active. */
export class ProfileSettingsModel extends record('models_user.UserAppModel', {
  /** Profile key to display name, in the bank's order. */
  modulo: mapOf(text),
  /** Profile key to avatar colour, 0xAARRGGBB. */
  colors: mapOf(int),
  name: text,
  currentModulo: text,
  defaultModulo: text,
  logoutTimeout: text,
  /** Seconds between two checks of the bank's resource versions. */
  rewsCycle: int,
}) {
  /** What a login answer says, with the profile to open; profiles keep the colours that they had before. */
  static fromLogin(
    answer: {
      modulo: Map<string, string | null> | null;
      defaultModulo: string | null;
      rewsCycle: number | null;
    },
    currentModulo: string | null,
    previous: ProfileSettingsModel | null,
  ): ProfileSettingsModel {
    const { modulo, defaultModulo, rewsCycle } = answer;
    const colors = assignColours(modulo ?? new Map(), previous?.colors);
    return new ProfileSettingsModel({ modulo, colors, defaultModulo, rewsCycle }).withCurrent(currentModulo);
  }

  /** The same profiles with another one active, or none. */
  withCurrent(currentModulo: string | null): ProfileSettingsModel {
    const { modulo, colors, defaultModulo, rewsCycle } = this;
    const name = currentModulo === null ? null : (modulo?.get(currentModulo) ?? null);
    return new ProfileSettingsModel({ modulo, colors, name, currentModulo, defaultModulo, rewsCycle });
  }

  colourOf(modulo: string): number {
    return this.colors?.get(modulo) ?? avatarColours[0];
  }
}

/** New profiles get different colours until the palette runs out. */
function assignColours(
  profiles: ProfileNames,
  kept: ReadonlyMap<string, number | null> | null | undefined,
): Map<string, number> {
  const colours = new Map<string, number>();
  let left: number[] = [...avatarColours];
  for (const modulo of profiles.keys()) {
    const colour = kept?.get(modulo) ?? left[Math.floor(Math.random() * left.length)]!;
    colours.set(modulo, colour);
    left = left.length < 2 ? [...avatarColours] : left.filter((other) => other !== colour);
  }
  return colours;
}

/** How often the login failed, and what the bank switched on for this customer. */
export class LoginStatusResponse extends record('models_user.UserStatusModel', {
  numberOfTry: int,
  maxNumberOfTry: int,
  features: nested(() => FeatureFlagsModel),
}) {
  get isBlocked(): boolean {
    return (this.numberOfTry ?? 0) >= (this.maxNumberOfTry ?? 5);
  }
}

export class LoginHistoryItemModel extends record('models_user.UserLoginHistoryModel', {
  date: text,
  success: bool,
  ip: text,
}) {}

export class LoginHistoryListResponse extends record('models_user.UserLoginHistoryListModel', {
  ...listFields,
  orders: listOf(nested(() => LoginHistoryItemModel)),
}) {}
