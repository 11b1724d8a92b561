import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { Credit } from '../../models/loans.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { ProductHeader } from '../products/ProductHeader.tsx';
import { LoanDetailsScreen } from './LoanDetailsScreen.tsx';
import { LoanPreviewBody } from './LoanPreviewBody.tsx';

/** One loan: what is still owed, what can be done with it, and what was paid lately. */
export function LoanPreviewScreen({ loan }: { loan: Credit }) {
  return (
    <ScreenFrame title={translate('view_loan_preview_app_bar_label')}>
      <ProductHeader
        product={{ ...loan.product, name: loan.description }}
        onOpenDetails={() => void pushScreen(<LoanDetailsScreen loan={loan} />)}
      />
      <LoanPreviewBody loan={loan} />
    </ScreenFrame>
  );
}
