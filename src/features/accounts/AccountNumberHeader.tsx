import { appLogger } from '../../core/log.ts';
import { AclFlag, hasBits } from '../../core/rights/rights.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { shareText } from '../../platform/share.ts';
import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { AccountNumberCopyRow } from '../../ui/details/AccountNumberCopyRow.tsx';
import { dismissNotification, notifyError } from '../../ui/notifications/notify.ts';

/** The number that the customer gives to whoever sends him money. */
export function AccountNumberHeader({ account }: { account: AccountModel }) {
  const { friendlyName, nrb, rights } = account;
  return (
    <AccountNumberCopyRow
      name={hasBits(rights, AclFlag.details) ? friendlyName : null}
      number={nrb}
      action={
        <AppIconButton
          icon="share"
          size={22}
          label="Udostępnij numer rachunku"
          onPress={() => void shareAccountNumber(nrb)}
        />
      }
    />
  );
}

async function shareAccountNumber(nrb: string | null): Promise<void> {
  dismissNotification();
  try {
    if (!nrb) throw new Error('The account has no number.');
    await shareText(nrb, 'Mój numer rachunku');
  } catch (error) {
    appLogger().severe('Error while _handleShareTap()', error);
    notifyError(
      'Rachunek',
      'Nie udało się udostępnić rachunku. Jeśli problem będzie sie powtarzał, skontaktuj się z obsługą Banku.',
    );
  }
}
