import { Picture } from '../../ui/pictures/Picture.tsx';

/** The bank's side of a conversation. */
export const AvatarImage = () => (
  <Picture path="resources/images/avatars/consultant.png" width={40} height={40} />
);
