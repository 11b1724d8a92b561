import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { logOut } from '../login/sessionDialogs.tsx';
import { MenuList } from '../menus/MenuList.tsx';
import { moreMenu } from './moreMenu.tsx';
import { ProfileButton } from './ProfileButton.tsx';
import css from './MoreMenuScreen.module.css';

/** All that is no product: who is logged in, what he can set, and the way out. */
export function MoreMenuScreen() {
  return (
    <>
      <header className={css.header}>
        <Picture className={css.picture} path="resources/images/bg_more.svg" />
        <ProfileButton isLarge />
        <AppIconButton icon="logout" size={25} label="Wyloguj" onPress={() => void logOut()} />
      </header>
      <main className={css.page} aria-label="Więcej">
        <MenuList sections={moreMenu} />
      </main>
    </>
  );
}
