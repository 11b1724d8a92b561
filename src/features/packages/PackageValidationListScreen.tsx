import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { TabbedScreen } from '../../ui/layout/TabbedScreen.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { OrderRow } from '../orders/OrderRow.tsx';
import { PackagePartBloc } from './packagePartBloc.ts';
import type { PreparedPackage } from './preparedPackage.ts';
import css from './PackageValidationListScreen.module.css';

/** Which orders of a package can be carried out, and why not the others. */
export function PackageValidationListScreen({ prepared }: { prepared: PreparedPackage }) {
  const { item, check, correct, wrong } = prepared;
  const packageId = item.packageId!;
  const correctIds = check.correct?.filter((id) => id !== null);
  return (
    <TabbedScreen
      title="Lista przelewów"
      initial={wrong === 0 ? 'correct' : 'incorrect'}
      tabs={[
        {
          id: 'correct',
          title: `Poprawne (${correct.count ?? '?'})`,
          view: (
            <PackageValidationPage
              packageId={packageId}
              count={correct.count}
              orderIds={correctIds ?? (wrong === 0 ? 'all' : null)}
            />
          ),
        },
        {
          id: 'incorrect',
          title: `Niepoprawne (${wrong ?? '?'})`,
          view: (
            <PackageValidationPage
              packageId={packageId}
              count={wrong}
              orderIds={check.incorrect && [...check.incorrect.keys()]}
              reasons={check.incorrect}
            />
          ),
        },
      ]}
    />
  );
}

interface PackageValidationPageProps {
  packageId: number;
  count: number | null;
  /** `null` where the bank only counts them. */
  orderIds: readonly number[] | 'all' | null;
  reasons?: ReadonlyMap<number, string | null> | null;
}

function PackageValidationPage({ packageId, count, orderIds, reasons }: PackageValidationPageProps) {
  const isKnown = orderIds !== null && orderIds.length > 0;
  const orders = useOwnBloc(() => new PackagePartBloc(packageId, orderIds ?? []));
  // An empty list of numbers would ask for every order.
  if (!isKnown)
    return (
      <NoContentView
        className={css.notice}
        header={count === 0 ? 'Brak przelewów' : 'Brak danych'}
        body={count === 0 ? 'Lista jest pusta.' : 'Bank nie podał, które to przelewy.'}
      />
    );
  return (
    <PagedListBody bloc={orders} rowHeight={105}>
      {(order) => <OrderRow order={order} reason={reasons?.get(order.orderId!)} />}
    </PagedListBody>
  );
}
