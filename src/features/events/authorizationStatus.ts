import type { MobileAuthorization } from '../../models/authorization.ts';
import type { IconName } from '../../ui/icons/paths.ts';
import type { Colour } from '../../ui/theme/colour.ts';

const colours = new Map<string | null, Colour>([
  ['ACTIVE', 'status-2'],
  ['ACCEPTED', 'status-4'],
  ['REJECTED', 'status-5'],
]);

export const authorizationStatusColour = ({ status }: MobileAuthorization): Colour =>
  colours.get(status) ?? 'status-1';

/** Type 30 comes from web banking. */
export const authorizationIcon = ({ type }: MobileAuthorization): IconName =>
  type === 30 ? 'device-desktop' : 'signature';
