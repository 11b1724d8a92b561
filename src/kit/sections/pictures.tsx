/*
 * Lays out avatars, the logo, drawings and icons, the last two in captioned grids. Those grids are
 * built from the keys of `drawings` and `paths`, so a new entry in either table appears here with
 * no change to this code. Before rendering, the view makes sure that the shared app context holds
 * a user.
 */
import type { ReactNode } from 'react';
import { appContext } from '../../core/appContext.ts';
import { AvatarImage } from '../../features/messages/AvatarImage.tsx';
import { ProfileSettingsModel } from '../../models/user.ts';
import { Icon, type IconName } from '../../ui/icons/Icon.tsx';
import { paths } from '../../ui/icons/paths.ts';
import { ProfileInitialsAvatar } from '../../ui/marks/ProfileInitialsAvatar.tsx';
import { ThemeLogoView } from '../../ui/marks/ThemeLogoView.tsx';
import { drawings } from '../../ui/pictures/drawings.tsx';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { Specimen } from '../SectionPage.tsx';

/**
 * Used twice, as the sample user's `modulo` and as the list of avatars to draw, so the ids agree
 * when that user is in place.
 */
const profiles = new Map([
  ['1', 'Joanna Wrońska'],
  ['2', 'Studio Alba sp. z o.o.'],
]);

function Named({ name, children }: { name: string; children: ReactNode }) {
  return (
    <figure style={{ display: 'grid', justifyItems: 'center', gap: 4 }}>
      {children}
      <AppTextView as="figcaption" text={name} size={10} colour="text-2" align="center" />
    </figure>
  );
}

/**
 * Fits as many columns of at least `width` px as there is room for: in 600 px, grid(140) gives
 * three, since four would need 4 × 140 + 3 × 16 = 608.
 */
const grid = (width: number) => ({
  display: 'grid',
  gridTemplateColumns: `repeat(auto-fill, minmax(${width}px, 1fr))`,
  gap: 16,
});

/** White pictures, which need a coloured ground to be seen. */
const isWhite = (name: string) => /^actions|^bg|no_background$/.test(name);

function Pictures() {
  // Must come before the children render. `??=` leaves a user who is already set alone, and
  // nothing here removes the sample one afterwards.
  appContext().user ??= new ProfileSettingsModel({ modulo: profiles });
  return (
    <>
      <Specimen title="Avatars and logo">
        <div style={{ display: 'flex', alignItems: 'center', gap: 16 }}>
          {[...profiles.keys()].map((profile) => (
            <ProfileInitialsAvatar key={profile} profile={profile} />
          ))}
          <AvatarImage />
          <ThemeLogoView />
        </div>
      </Specimen>
      <Specimen title="Pictures">
        <div style={grid(140)}>
          {Object.keys(drawings).map((name) => (
            <Named key={name} name={name}>
              <div
                style={{
                  width: '100%',
                  height: 110,
                  background: isWhite(name) ? 'var(--text-3)' : undefined,
                }}
              >
                <Picture path={name} />
              </div>
            </Named>
          ))}
        </div>
      </Specimen>
      <Specimen title="Icons">
        <div style={grid(72)}>
          {(Object.keys(paths) as IconName[]).map((name) => (
            <Named key={name} name={name}>
              <Icon name={name} size={28} />
            </Named>
          ))}
        </div>
      </Specimen>
    </>
  );
}

export default { title: 'Icons and pictures', View: Pictures };
