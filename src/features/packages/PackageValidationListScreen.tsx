import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { TabbedScreen } from '../../ui/layout/TabbedScreen.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { OrderRow } from '../orders/OrderRow.tsx';
import type { PackageStep } from './packageStep.ts';
import css from './PackageValidationListScreen.module.css';

type Reasons = ReadonlyMap<number, string | null>;

/** Which orders of a package can be carried out, and why not the others. */
export function PackageValidationListScreen({ step: { item, check } }: { step: PackageStep }) {
  const correct = (check.correct ?? []).filter((id) => id !== null);
  const incorrect: Reasons = check.incorrect ?? new Map();
  const page = (ids: readonly number[], reasons?: Reasons) => (
    <PackageValidationPage packageId={item.packageId!} orderIds={ids} reasons={reasons} />
  );
  return (
    <TabbedScreen
      title="Lista przelewów"
      initial={incorrect.size > 0 ? 'incorrect' : 'correct'}
      tabs={[
        { id: 'correct', title: `Poprawne (${correct.length})`, view: page(correct) },
        {
          id: 'incorrect',
          title: `Niepoprawne (${incorrect.size})`,
          view: page([...incorrect.keys()], incorrect),
        },
      ]}
    />
  );
}

interface PackageValidationPageProps {
  packageId: number;
  orderIds: readonly number[];
  reasons?: Reasons;
}

function PackageValidationPage({ packageId, orderIds, reasons }: PackageValidationPageProps) {
  const orders = useOwnBloc(() => new PagedListBloc(lists.orders({ packageId, orderIds })));
  // An empty list of numbers would ask for every order.
  if (orderIds.length === 0)
    return <NoContentView className={css.notice} header="Brak przelewów" body="Lista jest pusta." />;
  return (
    <PagedListBody bloc={orders} rowHeight={105}>
      {(order) => <OrderRow order={order} reason={reasons?.get(order.orderId!)} />}
    </PagedListBody>
  );
}
