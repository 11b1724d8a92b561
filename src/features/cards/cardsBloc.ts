import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import type { LoadedList } from '../../core/lists/pageState.ts';
import { appLogger } from '../../core/log.ts';
import { Card } from '../../models/cards.ts';
import { accountBloc } from '../accounts/accountBloc.ts';

/** Cards whose sums are in the currency of their account. */
export class CardsBloc extends PagedListBloc<Card> {
  protected override async prepare(list: LoadedList<Card>): Promise<LoadedList<Card>> {
    const known = knownCards(list.items);
    // Where no other card is left to show, the unknown one is an error.
    const shown = known.length > 0 ? known : list.items;
    return { ...list, items: await Promise.all(shown.map(withCurrency)) };
  }
}

/** The bank may have cards of a kind that the application does not know. */
export function knownCards(cards: readonly Card[]): Card[] {
  return cards.filter(({ cardType }) => {
    if (cardType === 1 || cardType === 2) return true;
    appLogger().warning(`A card is left out: no such cardType ${cardType}.`);
    return false;
  });
}

/** Credit cards are always in złoty. */
async function withCurrency(card: Card): Promise<Card> {
  if (card.type === 'CREDIT_CARD') return new Card({ ...card, currency: 'PLN' });
  const account = await accountBloc().waitForAccountById(card.accountId);
  return new Card({ ...card, currency: account?.currency });
}
