import { translate } from '../../core/translate.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { DepositListPane } from '../products/panes.tsx';

/** All deposits, as the home screen lists them. */
export function DepositListScreen() {
  return (
    <ScreenFrame title={translate('view_deposit_list_screen_app_bar_label')}>
      <DepositListPane />
    </ScreenFrame>
  );
}
