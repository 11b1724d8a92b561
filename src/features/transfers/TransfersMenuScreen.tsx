import { hasAccess } from '../../core/rights/rights.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { MissingContentView } from '../../ui/states/MissingContentView.tsx';
import { MenuList } from '../menus/MenuList.tsx';
import { FavoriteRecipientsBar } from '../recipients/FavoriteRecipientsBar.tsx';
import { transfersMenu } from './transfersMenu.tsx';
import css from './TransfersMenuScreen.module.css';

/** Where every kind of transfer begins, and the customer finds what he has ordered. */
export function TransfersMenuScreen() {
  return (
    <main className={css.page} aria-label="Przelew">
      <AclRightsBuilder>
        {(rights) =>
          rights.size > 0 ? (
            <>
              {hasAccess(rights, 'templates') && <FavoriteRecipientsBar className={css.favorites} />}
              <MenuList sections={transfersMenu} iconSize={30} />
            </>
          ) : (
            <MissingContentView
              header="Brak uprawnień"
              body="Wygląda na to, że nie masz uprawnień aby wyświetlać produkty bankowe."
            />
          )
        }
      </AclRightsBuilder>
    </main>
  );
}
