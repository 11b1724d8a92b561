/*
 * Shows the current profile's avatar and the user's name, and lets a customer with more than one
 * profile change between them. A single test decides about the press handler, the arrow and the
 * hidden words, so the three come and go together. The colour is the name of a theme variable and
 * is resolved by the browser.
 */
import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { appContext } from '../../core/accessors';
import { AppInkWell } from '../../ui/buttons/AppInkWell';
import { Icon } from '../../ui/icons/Icon';
import { ProfileInitialsAvatar } from '../../ui/marks/ProfileInitialsAvatar';
import { AppTextLabel } from '../../ui/text/AppTextLabel';
import type { Colour } from '../../ui/theme/colour';
import { changeProfile } from './changeProfile';
import css from './ProfileButton.module.css';

interface ProfileButtonProps {
  avatarSize?: number;
  colour?: Colour;
}

/** Whose products are shown. A customer with several profiles changes between them here. */
export function ProfileButton({ avatarSize, colour = 'text-1' }: ProfileButtonProps) {
  const { user } = appContext();
  // Without a user in the context there is nothing to show, and the lines below may rely on one.
  if (!user) return null;
  // A missing modulo counts as 0; one profile gives false, two give true.
  const hasOthers = (user.modulo?.size ?? 0) > 1;
  // The colour goes to the label and is also set on the line, for whatever inherits it. The hidden
  // words begin with a space, which keeps them apart from the name when read aloud.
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
