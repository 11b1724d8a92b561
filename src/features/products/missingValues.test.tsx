import type { ReactElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it } from 'vitest';
import { setTranslations, TranslationMap } from '../../core/translate.ts';
import { StatementModel } from '../../models/accounts.ts';
import { Card, CardHistoryItem, CardHold, CardStatement } from '../../models/cards.ts';
import { Deposit } from '../../models/deposits.ts';
import { HistoryModel } from '../../models/history.ts';
import { Credit, CreditHistoryItem, CreditScheduleItem, CreditTranche } from '../../models/loans.ts';
import { QuickPreviewBalance } from '../../models/quickPreview.ts';
import pl from '../../resources/lang/pl.json';
import { stripHtml } from '../../ui/format/texts.ts';
import { CardDetailsScreen } from '../cards/CardDetailsScreen.tsx';
import { CardHoldDetailsScreen } from '../cards/CardHoldDetailsScreen.tsx';
import { CardHoldRow } from '../cards/CardHoldsScreen.tsx';
import { CardOperationDetailsScreen } from '../cards/CardOperationDetailsScreen.tsx';
import { CardStatementDetailsScreen } from '../cards/CardStatementDetailsScreen.tsx';
import { DepositDetailsScreen } from '../deposits/DepositDetailsScreen.tsx';
import { DepositPreviewScreen } from '../deposits/DepositPreviewScreen.tsx';
import { DepositStatementDetailsScreen } from '../deposits/DepositStatementDetailsScreen.tsx';
import { HistoryOperationDetailsScreen } from '../history/HistoryOperationDetailsScreen.tsx';
import { PercentBalancePage } from '../home/preview/BalancePages.tsx';
import { LoanDetailsScreen } from '../loans/LoanDetailsScreen.tsx';
import { LoanOperationDetailsScreen } from '../loans/LoanOperationDetailsScreen.tsx';
import { LoanPreviewScreen } from '../loans/LoanPreviewScreen.tsx';
import { LoanScheduleDetailsScreen } from '../loans/LoanScheduleDetailsScreen.tsx';
import { LoanTrancheDetailsScreen } from '../loans/LoanTrancheDetailsScreen.tsx';

setTranslations(new TranslationMap('pl', pl));

const [debit, credit] = [new Card({ cardType: 1 }), new Card({ cardType: 2 })];

/** The bank may leave out every value of a record. */
const screens: Record<string, ReactElement> = {
  'a debit card': <CardDetailsScreen card={debit} />,
  'a credit card': <CardDetailsScreen card={credit} />,
  'an operation': <HistoryOperationDetailsScreen operation={new HistoryModel()} />,
  'an operation of a card': <CardOperationDetailsScreen operation={new CardHistoryItem()} />,
  'a hold': <CardHoldDetailsScreen hold={new CardHold()} />,
  'a hold in a list': <CardHoldRow hold={new CardHold({ dateTransaction: '2026-12-30' })} />,
  'a statement of a card': <CardStatementDetailsScreen statement={new CardStatement()} card={credit} />,
  'a deposit': <DepositDetailsScreen deposit={new Deposit()} />,
  'the course of a deposit': <DepositPreviewScreen deposit={new Deposit()} />,
  'a statement of a deposit': (
    <DepositStatementDetailsScreen statement={new StatementModel()} deposit={new Deposit()} />
  ),
  'a loan': <LoanDetailsScreen loan={new Credit()} />,
  'a loan without instalments': <LoanPreviewScreen loan={new Credit({ repaymentsCount: 0 })} />,
  'a repayment': <LoanOperationDetailsScreen operation={new CreditHistoryItem()} />,
  'an instalment': <LoanScheduleDetailsScreen instalment={new CreditScheduleItem()} />,
  'a tranche': <LoanTrancheDetailsScreen tranche={new CreditTranche()} />,
  'the balance before the login': (
    <PercentBalancePage balance={new QuickPreviewBalance({ friendlyName: 'Konto' })} />
  ),
};

it.each(Object.entries(screens))(
  '%s without values shows dashes, and nothing that nobody could read',
  (_, screen) => {
    const html = renderToStaticMarkup(screen);
    expect(html).not.toMatch(/NaN|Infinity|aria-valuenow|amount-incoming/);
    const text = stripHtml(html.replaceAll('</span>', '</span> '));
    expect(text).toContain('---');
    expect(text).not.toMatch(/null|undefined|\[object|Invalid|0,00|0%|00:00/);
  },
);
