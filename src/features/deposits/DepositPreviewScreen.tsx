import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { Deposit } from '../../models/deposits.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { ProductHeader } from '../products/ProductHeader.tsx';
import { DepositDetailsScreen } from './DepositDetailsScreen.tsx';
import { DepositPreviewBody } from './DepositPreviewBody.tsx';

/** One deposit: how much it is, what can be done with it, and how far its term is. */
export function DepositPreviewScreen({ deposit }: { deposit: Deposit }) {
  return (
    <ScreenFrame title={translate('views_deposit_preview_app_bar_label')}>
      <ProductHeader
        product={deposit.product}
        onOpenDetails={() => void pushScreen(<DepositDetailsScreen deposit={deposit} />)}
      />
      <DepositPreviewBody deposit={deposit} />
    </ScreenFrame>
  );
}
