import { fetchCardStatement } from '../../api/documents.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import type { Card, CardStatement } from '../../models/cards.ts';
import { ActionList, type ProductAction } from '../actions/actionList.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';

const history = {
  key: 'cardHistory',
  group: 'Karta',
  title: 'Historia',
  icon: 'history',
  allowedBy: 'history',
  run: async ({ cardId }) => {
    const { CardHistoryScreen } = await import('./CardHistoryScreen.tsx');
    void pushScreen(<CardHistoryScreen cardId={cardId!} />);
  },
} satisfies ProductAction<Card>;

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
      run: async ({ cardId }) => {
        const { CardHoldsScreen } = await import('./CardHoldsScreen.tsx');
        void pushScreen(<CardHoldsScreen cardId={cardId!} />);
      },
    },
    { ...history, right: 'cardsDebitHistory' },
  ],
  () => ['cardHold', 'cardHistory'],
);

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
      run: async (card) => {
        const { CardStatementsScreen } = await import('./CardStatementsScreen.tsx');
        void pushScreen(<CardStatementsScreen card={card} />);
      },
    },
    { ...history, right: 'cardsCreditHistory' },
  ],
  () => ['cardStatement', 'cardHistory'],
);

export const actionsOf = (card: Card) => (card.type === 'DEBIT_CARD' ? debitCardActions : creditCardActions);

export const cardStatementActions = new ActionList<CardStatement>('CARD_STATEMENT', [
  {
    key: 'cardStatementDownload',
    group: 'Wyciąg',
    title: 'Potwierdzenie',
    icon: 'file-check',
    right: 'cardsStatements',
    showsProgress: true,
    run: ({ cardId, statementId }, left) =>
      openWrittenDocument(fetchCardStatement(cardId!, statementId!), left),
  },
]);
