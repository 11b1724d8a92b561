import { translate } from '../../core/translate.ts';
import type { HistoryModel } from '../../models/history.ts';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';

type Parties = Pick<
  HistoryModel,
  'sender' | 'senderBankName' | 'senderNrb' | 'beneficiary' | 'beneficiaryBankName' | 'beneficiaryNrb'
>;

/** Whose account an operation took money from, and whose account got it. */
export function OperationParties({ operation }: { operation: Parties }) {
  const { sender, senderBankName, senderNrb, beneficiary, beneficiaryBankName, beneficiaryNrb } = operation;
  return (
    <>
      <Party
        title={translate('widget_operation_details_account_from')}
        owner={sender}
        bank={senderBankName}
        number={senderNrb}
      />
      <Party
        title={translate('widget_operation_details_account_to')}
        owner={beneficiary}
        bank={beneficiaryBankName}
        number={beneficiaryNrb}
      />
    </>
  );
}

interface PartyProps {
  title: string;
  owner: string | null;
  bank: string | null;
  number: string | null;
}

/** One side of the operation; fees and the like have only one. */
function Party({ title, ...party }: PartyProps) {
  if (!Object.values(party).some(Boolean)) return null;
  return (
    <DetailsSection title={title}>
      <AccountNumberTile {...party} />
    </DetailsSection>
  );
}
