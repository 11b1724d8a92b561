import { MissingContentView } from '../../ui/states/MissingContentView.tsx';
import css from './MoreTabPage.module.css';

/** Until transfers can be ordered here, the customer learns where he can do it. */
export function TransferTabPage() {
  return (
    <main className={css.page}>
      <MissingContentView
        header="Przelewy"
        body="W tej wersji aplikacji nie zlecisz jeszcze przelewu. Zrobisz to w bankowości internetowej."
      />
    </main>
  );
}
