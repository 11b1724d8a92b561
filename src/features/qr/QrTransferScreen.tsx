import { hasAccess } from '../../core/rights/rights.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { TabbedScreen } from '../../ui/layout/TabbedScreen.tsx';
import { PaymentQrScreen } from './PaymentQrScreen.tsx';
import { QrTransferScanner } from './QrTransferScanner.tsx';

/** Transfers by code: somebody else's to pay, or the customer's own to be paid. */
export function QrTransferScreen() {
  return (
    <AclRightsBuilder>
      {(rights) => (
        <TabbedScreen
          title="Fotoprzelew"
          tabs={[
            ...(hasAccess(rights, 'ordersNormal')
              ? [{ id: 'scan', title: 'Skanuj kod QR', view: <QrTransferScanner /> }]
              : []),
            { id: 'share', title: 'Udostępnij kod QR', view: <PaymentQrScreen /> },
          ]}
        />
      )}
    </AclRightsBuilder>
  );
}
