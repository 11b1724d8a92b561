import { Picture } from '../../ui/pictures/Picture.tsx';

/** The bank's side of a conversation. */
export function AvatarImage({ name = 'consultant.png', size = 40 }: { name?: string; size?: number }) {
  return <Picture path={`resources/images/avatars/${name}`} width={size} height={size} />;
}
