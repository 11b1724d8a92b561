import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { translate } from '../../core/translate.ts';
import { ProductSection } from '../../ui/details/ProductSection.tsx';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { SeparatedColumn } from '../../ui/layout/SeparatedColumn.tsx';
import { PagedListStreamBuilder } from '../../ui/lists/PagedListStreamBuilder.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { ShimmerPlaceholderList } from '../../ui/states/ShimmerPlaceholderList.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './AccountHistoryPreviewSection.module.css';

/** The debit cards of an account. */
export function AccountCardsBlock({ accountId }: { accountId: number }) {
  return (
    <AclGuardedView resource="cards">
      <AclGuardedView resource="cardsDebit">
        <ProductSection title={translate('view_account_label_current_cards')}>
          <Cards accountId={accountId} />
        </ProductSection>
      </AclGuardedView>
    </AclGuardedView>
  );
}

function Cards({ accountId }: { accountId: number }) {
  const cards = useOwnBloc(() => new PagedListBloc(lists.debitCards(accountId)));
  return (
    <PagedListStreamBuilder
      bloc={cards}
      className={css.notice}
      loading={<ShimmerPlaceholderList rows={1} />}
      noContent={
        <NoContentView
          header={translate('view_card_no_cards_title')}
          body={translate('view_card_no_cards_body')}
        />
      }
    >
      {({ items }) => (
        <SeparatedColumn separator={<AppDivider inset />}>
          {items.map(({ cardId, cardName, cardNumber }) => (
            <TappableDetailRow
              key={cardId}
              leading={<AppIconView name="credit-card" colour="button-1" />}
              title={<AppTextLabel text={cardName} size={12} />}
            >
              <AppTextView text={cardNumber} colour="text-2" />
            </TappableDetailRow>
          ))}
        </SeparatedColumn>
      )}
    </PagedListStreamBuilder>
  );
}
