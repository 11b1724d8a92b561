/*
 * Defines what a customer can do with a card or a statement, as lists that the action bars draw.
 * Debit and credit cards share the history action but ask for different rights to it. Screens are
 * imported when an action runs, which also keeps this module free of static imports of screens
 * that import it.
 */
import { fetchCardStatement } from '../../api/documents.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import type { Card, CardStatement } from '../../models/cards.ts';
import { ActionList, type ProductAction } from '../actions/actionList.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';

/**
 * Has no `right` of its own: each list below adds the one for its kind of card. `satisfies` checks
 * the shape and still keeps the exact type for the spread.
 */
const history = {
  key: 'cardHistory',
  group: 'Karta',
  title: 'Historia',
  icon: 'history',
  allowedBy: 'history',
  // The promise of `openScreen` is returned, so the caller can wait for it.
  run: ({ cardId }) =>
    openScreen(import('./CardHistoryScreen.tsx'), 'CardHistoryScreen', { cardId: cardId! }),
} satisfies ProductAction<Card>;

/**
 * The last argument names actions by their `key`, so a renamed key must be changed there as well.
 */
export const debitCardActions = new ActionList<Card>(
  'DEBIT_CARD',
  [
    {
      key: 'cardHold',
      group: 'Karta',
      title: 'Blokady',
      icon: 'lock',
      right: 'cardsHolds',
      allowedBy: 'holds',
      run: ({ cardId }) =>
        openScreen(import('./CardHoldsScreen.tsx'), 'CardHoldsScreen', { cardId: cardId! }),
    },
    { ...history, right: 'cardsDebitHistory' },
  ],
  () => ['cardHold', 'cardHistory'],
);

/**
 * Statements take the place of the holds here; the history is the shared action with the credit
 * card's right.
 */
export const creditCardActions = new ActionList<Card>(
  'CREDIT_CARD',
  [
    {
      key: 'cardStatement',
      group: 'Karta',
      title: 'Wyciągi',
      icon: 'file-text',
      right: 'cardsStatements',
      allowedBy: 'statement',
      // Passes the whole card, since the statements screen needs its name and currency as well as
      // its id.
      run: (card) => openScreen(import('./CardStatementsScreen.tsx'), 'CardStatementsScreen', { card }),
    },
    { ...history, right: 'cardsCreditHistory' },
  ],
  () => ['cardStatement', 'cardHistory'],
);

/**
 * Any type but `DEBIT_CARD` gets the credit card's actions.
 */
export const actionsOf = (card: Card) => (card.type === 'DEBIT_CARD' ? debitCardActions : creditCardActions);

export const cardStatementActions = new ActionList<CardStatement>('CARD_STATEMENT', [
  {
    key: 'cardStatementDownload',
    group: 'Wyciąg',
    title: 'Potwierdzenie',
    icon: 'file-check',
    right: 'cardsStatements',
    showsProgress: true,
    // The document is requested inside `run`, so each press asks the bank again. Nothing is kept
    // from an earlier press. Both ids must be present on the statement.
    run: ({ cardId, statementId }, left) =>
      openWrittenDocument(fetchCardStatement(cardId!, statementId!), left),
  },
]);
