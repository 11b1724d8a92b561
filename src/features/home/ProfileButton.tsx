import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { appContext } from '../../core/appContext.ts';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { ProfileInitialsAvatar } from '../../ui/marks/ProfileInitialsAvatar.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { openProfile } from '../settings/profile/openProfile.tsx';
import { changeProfile } from './changeProfile.tsx';
import css from './ProfileButton.module.css';

/**
 * Whose products are shown. A customer with several profiles changes between them here. `isLarge`: on the band of
 * "Więcej", where it also opens an only profile.
 */
export function ProfileButton({ isLarge = false }: { isLarge?: boolean }) {
  const { user } = appContext();
  if (!user) return null;
  const hasOthers = (user.modulo?.size ?? 0) > 1;
  const open = hasOthers ? changeProfile : isLarge && openProfile;
  return (
    <AppInkWell className={css.button} onPress={open ? () => void open() : null}>
      <span className={css.line} data-large={isLarge || undefined}>
        <ProfileInitialsAvatar profile={user.currentModulo} size={isLarge ? 50 : 40} />
        <AppTextLabel
          text={user.name}
          size={isLarge ? 16 : 14}
          maxLines={2}
          colour={isLarge ? 'text-on-colour' : 'text-1'}
        />
        {hasOthers && (
          <>
            <VisuallyHidden elementType="span"> zmień profil</VisuallyHidden>
            <Icon name="chevron-down" size={isLarge ? 16 : 12} />
          </>
        )}
        {!hasOthers && isLarge && <VisuallyHidden elementType="span"> mój profil</VisuallyHidden>}
      </span>
    </AppInkWell>
  );
}
