import { translate } from '../../core/translate.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { DepositListPane } from '../products/panes.tsx';
import { openProductDetails } from '../products/productPages.tsx';

/** All deposits, as the home screen lists them; a tap shows all that the bank knows about one. */
export function DepositListScreen() {
  return (
    <ScreenFrame title={translate('view_deposit_list_screen_app_bar_label')}>
      <DepositListPane onOpen={openProductDetails} />
    </ScreenFrame>
  );
}
