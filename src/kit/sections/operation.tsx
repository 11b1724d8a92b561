/*
 * Renders the parts of an operation's details page with fixed data: two amount headers, then
 * titled sections with transfer types, a date and account numbers. It takes no props and keeps no
 * state. The headers and the account tiles each appear twice, with different sets of optional
 * data.
 */
import { AmountDirectionIcon } from '../../ui/amounts/AmountDirectionIcon.tsx';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { TransactionTypeView } from '../../ui/details/TransactionTypeView.tsx';

/**
 * The icon gets its own amount, apart from the header's: the second header passes -1 to the icon
 * and -123456789012.37 to the text, so only the sign agrees. Turn both when a sample changes
 * direction. The second tile leaves out owner and bank.
 */
const Operation = () => (
  <>
    <DetailsAmountHeader
      title="Tomasz Wroński"
      subtitle="Bilety do teatru"
      icon={<AmountDirectionIcon amount={180} size={50} />}
      amount={180}
      currency="PLN"
      colour="amount-incoming"
      accountName="Konto osobiste"
    />
    <DetailsAmountHeader
      title="Przedsiębiorstwo Produkcyjno-Handlowo-Usługowe „Konstantynopolitańczykowianeczka” sp. z o.o. sp. k."
      subtitle="Numer faktury: FV/2026/12/000123"
      icon={<AmountDirectionIcon amount={-1} size={50} />}
      amountLabel="Kwota brutto"
      amount={-123456789012.37}
      currency="PLN"
    />
    <DetailsSection title="Transakcja">
      <TransactionTypeView operationType="przelew przychodzący" transferType="E" />
      <TransactionTypeView
        operationType="Przelew natychmiastowy na rachunek w innym banku"
        transferType="X"
      />
      <LabelValueRow label="Data operacji" value="17 grudnia 2025" />
    </DetailsSection>
    <DetailsSection title="Z rachunku">
      <AccountNumberTile
        owner="Tomasz Wroński"
        number="33198000070003120455810026"
        bank="Bank Nadmorski S.A."
      />
    </DetailsSection>
    <DetailsSection title="Na rachunek">
      <AccountNumberTile number="MT84MALT011000012345MTLCAST001S123" />
    </DetailsSection>
  </>
);

export default { title: 'Details of an operation', View: Operation };
