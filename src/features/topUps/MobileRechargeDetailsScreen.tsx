/*
 * Shows one phone top-up with its actions, dates, signatures, any reason for refusal and the
 * account it is paid from. The top-up pressed in the list is only the starting point:
 * useCurrentItem takes it with its id field and the single-item list, and what the hook returns is
 * what the screen draws and what the actions bar receives.
 */
import { lists } from '../../core/lists/lists.ts';
import { translate } from '../../core/translate.ts';
import type { MobileRecharge } from '../../models/mobileRecharges.ts';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { ErrorReasonsView } from '../../ui/details/ErrorReasonsView.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { TransactionDatesView } from '../../ui/details/TransactionDatesView.tsx';
import { formatPhoneNumber } from '../../ui/format/accountNumbers.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { orderStatusColour, orderStatusIcon } from '../../ui/marks/orderStatus.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { useCurrentItem } from '../lists/useCurrentItem.ts';
import { mobileRechargeActions } from './mobileRechargeActions.tsx';

/** One top-up that the bank has on file. */
export function MobileRechargeDetailsScreen({ topUp: listed }: { topUp: MobileRecharge }) {
  // The prop is renamed to listed so that topUp can mean the hook's result. Reading from listed
  // further down would tie that part of the screen to the object the list passed in.
  const topUp = useCurrentItem(listed, 'mobileRechargeId', lists.mobileRecharge);
  const { orderStatusId: status, nrb, mobileRechargeForeignId } = topUp;
  // The lookup runs only when there is an account number. Its result appears both in the header
  // and in the "from" tile.
  const accountName = nrb && accountBloc().accountName({ nrb });
  // The reference number is shown through a ternary, because with && a value of 0 would be printed
  // by React as a stray "0". The currency is fixed to PLN, as nothing here reads one from the
  // top-up.
  return (
    <ScreenFrame title={translate('view_mobile_recharge_details_app_bar_label')}>
      <DetailsAmountHeader
        title={topUp.operatorName}
        subtitle={formatPhoneNumber(topUp.phoneNumber)}
        icon={<AppIconView name={orderStatusIcon(status)} colour={orderStatusColour(status)} size={50} />}
        amount={topUp.amount}
        currency="PLN"
        accountName={accountName}
      />
      <ProductActionsBar inDetails list={mobileRechargeActions} item={topUp} />
      <DetailsSection title={translate('widget_operation_details_transaction_label')}>
        <TransactionDatesView date={topUp.creationDate} status={topUp.status} />
        {mobileRechargeForeignId ? (
          <LabelValueRow label="Numer referencyjny" value={String(mobileRechargeForeignId)} />
        ) : null}
        <LabelValueRow label="Podpisane osoby" value={topUp.signedClients} />
        <ErrorReasonsView errorDescription={null} rejectionReason={topUp.rejectionReason} />
      </DetailsSection>
      <DetailsSection title={translate('widget_operation_details_account_from')}>
        <AccountNumberTile owner={topUp.accountOwner} accountName={accountName} number={nrb} />
      </DetailsSection>
    </ScreenFrame>
  );
}
