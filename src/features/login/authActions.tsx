import { ActionList } from '../actions/actionList.ts';
import { blikAction } from '../blik/blikAction.tsx';

/** What the customer can do without a session: it concerns nothing but himself. */
export const authActions = new ActionList('AUTH', [
  blikAction(
    'authBlik',
    ({ enabled, enabledQuickPayment }) => enabled === true && enabledQuickPayment === true,
  ),
]);
