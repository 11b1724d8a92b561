import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { appContext } from '../../core/appContext.ts';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { ProfileInitialsAvatar } from '../../ui/marks/ProfileInitialsAvatar.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import type { Colour } from '../../ui/theme/colour.ts';
import { changeProfile } from './changeProfile.tsx';
import css from './ProfileButton.module.css';

interface ProfileButtonProps {
  avatarSize?: number;
  colour?: Colour;
}

/** Whose products are shown. A customer with several profiles changes between them here. */
export function ProfileButton({ avatarSize, colour = 'text-1' }: ProfileButtonProps) {
  const { user } = appContext();
  if (!user) return null;
  const hasOthers = (user.modulo?.size ?? 0) > 1;
  return (
    <AppInkWell className={css.button} onPress={hasOthers ? () => void changeProfile() : null}>
      <span className={css.line} style={{ color: `var(--${colour})` }}>
        <ProfileInitialsAvatar profile={user.currentModulo} size={avatarSize} />
        <AppTextLabel text={user.name} maxLines={2} colour={colour} />
        {hasOthers && (
          <>
            <VisuallyHidden elementType="span"> zmień profil</VisuallyHidden>
            <Icon name="chevron-down" size={12} />
          </>
        )}
      </span>
    </AppInkWell>
  );
}
