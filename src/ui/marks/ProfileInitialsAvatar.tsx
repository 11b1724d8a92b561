import { appContext } from '../../core/appContext.ts';
import css from './ProfileInitialsAvatar.module.css';

export function initialsOf(name: string): string {
  const [first = '', second = ''] = name.trim().split(/\s+/);
  return [first, second].map((part) => [...part][0]?.toLocaleUpperCase('pl') ?? '').join('');
}

interface ProfileInitialsAvatarProps {
  /** The key of one of the customer's profiles. */
  profile: string | null | undefined;
  size?: number;
}

/** Stands for one of the customer's profiles. One without a name has none. */
export function ProfileInitialsAvatar({ profile, size = 40 }: ProfileInitialsAvatarProps) {
  const { user } = appContext();
  const name = user?.modulo?.get(profile ?? '');
  if (!user || !profile || !name?.trim()) return null;
  const colour = `#${(user.colourOf(profile) & 0xffffff).toString(16).padStart(6, '0')}`;
  return (
    <span
      className={css.avatar}
      style={{
        width: size,
        height: size,
        background: colour,
        fontSize: `calc(${size * 0.45}px / var(--text-zoom))`,
      }}
      aria-hidden="true"
    >
      {initialsOf(name)}
    </span>
  );
}
