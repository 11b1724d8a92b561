import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { appContext } from '../../core/appContext.ts';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { AppDialog } from '../../ui/dialogs/AppDialog.tsx';
import { showDialog } from '../../ui/dialogs/showDialog.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { ProfileInitialsAvatar } from '../../ui/marks/ProfileInitialsAvatar.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { openProfile } from '../settings/profile/openProfile.tsx';
import css from './chooseProfile.module.css';

/** Answers the key of another profile; nothing when the customer keeps the one that he has. */
export async function chooseProfile(): Promise<string | undefined> {
  const { user, loggedIn } = appContext();
  const chosen = await showDialog<string | typeof openProfile>((close) => (
    <AppDialog
      title="Zmień profil"
      actions={[
        // Before a login the bank tells nothing of a profile.
        ...(loggedIn ? [{ label: 'MÓJ PROFIL', onPress: () => close(openProfile) }] : []),
        { label: 'ZAMKNIJ', onPress: () => close() },
      ]}
      wide
    >
      {[...(user?.modulo ?? [])].map(([profile, name]) => (
        <AppInkWell key={profile} className={css.profile} onPress={() => close(profile)}>
          <span className={css.line}>
            <ProfileInitialsAvatar profile={profile} />
            <AppTextLabel className={css.name} text={name} />
            {profile === user?.currentModulo && (
              <>
                <VisuallyHidden elementType="span">, wybrany</VisuallyHidden>
                <Icon name="check" size={20} />
              </>
            )}
          </span>
        </AppInkWell>
      ))}
    </AppDialog>
  ));
  if (typeof chosen === 'function') {
    await chosen();
    return undefined;
  }
  return chosen === user?.currentModulo ? undefined : chosen;
}
