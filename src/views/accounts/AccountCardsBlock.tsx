/*
 * Shows an account's debit cards as a titled section, behind two nested guards, one for cards and
 * one for debit cards. The section only frames the list; the inner component makes the list bloc
 * for the account and hands it to the builder, along with a view for loading, one for no content
 * and a function for the rows. The style sheet is the one of the history preview, so a change to
 * its notice class is seen in both sections.
 */
import { useOwnBloc } from '../../core/bloc/hooks';
import { lists } from '../../core/lists/lists';
import { PagedListBloc } from '../../core/lists/pagedListBloc';
import { translate } from '../../core/translate';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder';
import { AppDivider } from '../../ui/layout/AppDivider';
import { SeparatedColumn } from '../../ui/layout/SeparatedColumn';
import { PagedListStreamBuilder } from '../../ui/lists/PagedListStreamBuilder';
import { AppIconView } from '../../ui/marks/AppIconView';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow';
import { NoContentView } from '../../ui/states/NoContentView';
import { ShimmerPlaceholderList } from '../../ui/states/ShimmerPlaceholderList';
import { AppTextLabel } from '../../ui/text/AppTextLabel';
import { AppTextView } from '../../ui/text/AppTextView';
import { ProductSection } from '../products/ProductSection';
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

/**
 * A component of its own, so that its hook runs only where React renders it inside both guards; in
 * AccountCardsBlock the bloc would be asked for ahead of them.
 */
function Cards({ accountId }: { accountId: number }) {
  // Passed as a function, since a plain "new" here would build another bloc at every render.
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
