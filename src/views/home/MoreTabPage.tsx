/*
 * Shows who is logged in, a button for logging out and a notice in place of settings. The header
 * has a picture in it, and the profile is written in text-on-colour, which is white in each of the
 * three themes. Logging out is left to askToLogOut; the page itself ends no session.
 */
import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { MissingContentView } from '../../ui/states/MissingContentView.tsx';
import { askToLogOut } from '../login/sessionDialogs.tsx';
import css from './MoreTabPage.module.css';
import { ProfileButton } from './ProfileButton.tsx';

/** All that is no product: who is logged in, and the way out. */
export function MoreTabPage() {
  return (
    <>
      <header className={css.header}>
        <Picture className={css.picture} path="resources/images/bg_more.svg" />
        <ProfileButton avatarSize={50} colour="text-on-colour" />
        <AppIconButton icon="logout" size={25} label="Wyloguj" onPress={() => void askToLogOut()} />
      </header>
      <main className={css.page}>
        <MissingContentView
          header="Ustawienia"
          body="W tej wersji aplikacji nie ma jeszcze ustawień. Znajdziesz je w bankowości internetowej."
        />
      </main>
    </>
  );
}
