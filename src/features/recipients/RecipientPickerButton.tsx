import type { ReactNode } from 'react';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { useWayOn } from '../../core/navigation/page.ts';
import type { Recipient } from '../../models/recipients.ts';
import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import css from './RecipientPickerButton.module.css';

interface RecipientPickerButtonProps {
  /** Which kind of recipients the form can take, by the bank's number. */
  orderType: number;
  onChoose: (recipient: Recipient) => void;
  /** The field that the recipient fills, among others. */
  children: ReactNode;
}

/** A form's field with the customer's address book beside it. */
export function RecipientPickerButton({ orderType, onChoose, children }: RecipientPickerButtonProps) {
  const choose = useWayOn(async () => {
    const { PaymentRecipientListFormScreen } = await import('./PaymentRecipientListFormScreen.tsx');
    void pushScreen<Recipient>(<PaymentRecipientListFormScreen orderType={orderType} />).then((recipient) => {
      if (recipient) onChoose(recipient);
    });
    return true;
  });

  return (
    <div className={css.row}>
      {children}
      <AclGuardedView resource="templates">
        <AppIconButton
          className={css.button}
          icon="address-book"
          label="Zapisani odbiorcy"
          onPress={() => void choose()}
        />
      </AclGuardedView>
    </div>
  );
}
