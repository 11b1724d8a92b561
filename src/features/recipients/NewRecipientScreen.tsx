import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { MenuList } from '../menus/MenuList.tsx';
import { newRecipientMenu } from './newRecipientMenu.tsx';

/** Which kind of recipient the customer wants to save. */
export function NewRecipientScreen() {
  return (
    <ScreenFrame title="Nowy odbiorca">
      <MenuList sections={newRecipientMenu} iconSize={30} />
    </ScreenFrame>
  );
}
