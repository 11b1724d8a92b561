/*
 * Shows a carousel, a set of list rows and a reorderable list, all with fixed sample data. The
 * carousel and its step marks are two views of one `useCarousel` state, so they move together. The
 * order of the shortcuts is kept apart in local state and changes only when the list reports a
 * move.
 */
import { useState } from 'react';
import { ListSummaryHeader } from '../../features/orders/ListSummaryHeader.tsx';
import { ContactLinkRow } from '../../features/settings/ContactLinkRow.tsx';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DailyBalanceRow } from '../../ui/amounts/DailyBalanceRow.tsx';
import { Carousel } from '../../ui/carousel/Carousel.tsx';
import { PageSteps } from '../../ui/carousel/PageSteps.tsx';
import { useCarousel } from '../../ui/carousel/useCarousel.ts';
import { AccountNumberCopyRow } from '../../ui/details/AccountNumberCopyRow.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { CardContainer } from '../../ui/layout/CardContainer.tsx';
import { SeparatedColumn } from '../../ui/layout/SeparatedColumn.tsx';
import { type ReorderableItem, ReorderableItemList } from '../../ui/lists/ReorderableItemList.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { MenuRow } from '../../ui/rows/MenuRow.tsx';
import { OrderListTile } from '../../ui/rows/OrderListTile.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { Specimen } from '../SectionPage.tsx';

/**
 * For rows that take a press handler but lead nowhere. The "Limit dzienny" row gets no handler at
 * all, so the two cases can be compared.
 */
const nothing = () => {};
/**
 * Widens a block by 20 px on both sides. Carousel pages and shortcuts pad themselves by 20 px
 * again, so their content lands at -20 + 20 = 0, level with content outside the block.
 */
const edges = { margin: '0 -20px' };
/**
 * `as const` keeps each entry a pair of name and amount. Without it, destructuring would give
 * `string | number` for both parts. The names become React keys, so they must differ.
 */
const products = [
  ['Konto osobiste', 12846.37],
  ['Konto oszczędnościowe', 40000],
  ['Karta kredytowa', 2350.1],
  ['Lokata na rok', 10000],
] as const;

/**
 * Built once, so `useCarousel` gets the same array on each render. The step names are also mapped
 * from `products`, which keeps names and pages in the same order.
 */
const productPages = products.map(([name, amount]) => (
  <div key={name} style={{ padding: '20px 20px 10px', textAlign: 'center' }}>
    <span style={{ display: 'flex', justifyContent: 'center', alignItems: 'center', gap: 5 }}>
      <Icon name="wallet" size={14} />
      <AppTextView text={name} size={14} />
    </span>
    <AmountTextView amount={amount} currency="PLN" size={32} fit="center" />
  </div>
));

/**
 * The name is also the item's key, so it must be unique. "Dostępne skróty" is the one fixed item
 * and acts as a heading inside the list, with three shortcuts above it and two below. Its text is
 * compared twice in the mapping, so renaming it means changing all three places.
 */
const shortcuts = ['Krajowy', 'Historia', 'Do odbiorcy', 'Dostępne skróty', 'Doładowanie', 'Fotoprzelew'].map(
  (name): ReorderableItem => ({
    key: name,
    name,
    isFixed: name === 'Dostępne skróty',
    view: (
      <div style={{ padding: '12px 20px' }}>
        <AppTextLabel text={name} colour={name === 'Dostępne skróty' ? 'text-title' : 'text-1'} />
      </div>
    ),
  }),
);

function Rows() {
  const state = useCarousel(productPages);
  // A move removes the item first and then inserts it, so `to` counts positions in the shortened
  // list. From 0 to 2, "Krajowy" leaves "Historia", "Do odbiorcy" and the rest, then lands third.
  // `toSpliced` copies, so `shortcuts` and `old` stay unchanged, and `old[from]` still finds the
  // moved item. `from` must be a valid index.
  const [items, setItems] = useState(shortcuts);
  // Some rows get null on purpose: one daily balance and the order's creation date, beside samples
  // that have a value.
  return (
    <>
      <Specimen title="Carousel">
        <div style={edges}>
          <PageSteps state={state} noun="produkt" names={products.map(([name]) => name)} />
          <Carousel state={state} label="Produkty" shrinks />
        </div>
      </Specimen>
      <Specimen title="Rows">
        <div style={edges}>
          <SeparatedColumn separator={<AppDivider inset />}>
            <MenuRow title="Ustawienia" description="Wygląd, powiadomienia, biometria" onPress={nothing} />
            <MenuRow
              title="Powiadomienia"
              description="Wybierz, o czym i kiedy mamy Cię informować, także w dni wolne od pracy"
              onPress={nothing}
            />
            <MenuRow title="Limit dzienny" description="5 000,00 PLN" />
            <TappableDetailRow
              leading={<AppIconView name="wallet" colour="button-1" />}
              title={<AppTextLabel text="Konto osobiste" />}
              trailing={<RowChevron />}
              onPress={nothing}
            >
              <AmountTextView amount={12846.37} currency="PLN" />
            </TappableDetailRow>
          </SeparatedColumn>
          <ContactLinkRow icon="phone" title="Infolinia" value="801 123 456, 22 123 45 67" kind="tel" />
          <DailyBalanceRow day="2025-12-18" currency="PLN" balance={8426.2} />
          <DailyBalanceRow day="2025-12-17" currency="PLN" balance={null} />
          <ListSummaryHeader
            title="Zlecenia"
            count={12}
            caption="Suma"
            amounts={[{ amount: 1530.2, currency: 'PLN' }]}
          />
          <OrderListTile
            icon="signature"
            title="Garncarska Nieruchomości sp. z o.o."
            subtitle="Rozliczenie ogrzewania"
            reason="Brak wystarczających środków na rachunku."
            statusId={3}
            status="podpisany"
            creationDate={null}
            amount={640}
            currency="PLN"
            onPress={nothing}
          />
        </div>
        <AccountNumberCopyRow name="Konto osobiste" number="36199000010000000024174417" />
        <CardContainer>
          <AppTextView text="Nowy widok produktów: zobacz je w grupach." />
        </CardContainer>
      </Specimen>
      <Specimen title="A list to put in order">
        <div style={edges}>
          <ReorderableItemList
            label="Skróty"
            items={items}
            onReorder={(from, to) => setItems((old) => old.toSpliced(from, 1).toSpliced(to, 0, old[from]!))}
          />
        </div>
      </Specimen>
    </>
  );
}

export default { title: 'Rows and lists', View: Rows };
