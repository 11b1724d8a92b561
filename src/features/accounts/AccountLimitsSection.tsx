import type { AccountModel } from '../../models/accounts.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';

/** How much can be sent from the account, and how much of that is left. */
export function AccountLimitsSection({ account }: { account: AccountModel }) {
  const limits = [
    ['Limit jednorazowy', account.oneTimeLimit, null],
    ['Limit dzienny', account.dailyLimit, account.dailyLimitRemained],
    ['Limit miesięczny', account.monthlyLimit, account.monthlyLimitRemained],
  ] as const;
  const sum = (amount: number | null) => <AmountTextView amount={amount} currency={account.currency} />;
  return (
    <DetailsSection title="Limity">
      {limits.map(([label, limit, remaining]) => (
        <DetailsPair key={label}>
          <LabelValueRow label={label} value={sum(limit)} />
          {remaining !== null && <LabelValueRow label="Pozostało" value={sum(remaining)} align="end" />}
        </DetailsPair>
      ))}
    </DetailsSection>
  );
}
