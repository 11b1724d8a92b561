import { appContext } from '../../core/appContext.ts';
import type { ActionItem } from '../actions/actionList.ts';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { authActions } from './authActions.tsx';
import css from './AuthShortcuts.module.css';

const visitors = new Map<string, ActionItem>();

/** The same one each time, so that his tiles are known when they show again. */
function currentVisitor(): ActionItem {
  const { user, loggedIn } = appContext();
  const key = `${user?.currentModulo} ${loggedIn}`;
  const visitor = visitors.get(key) ?? { mobileActions: null };
  visitors.set(key, visitor);
  return visitor;
}

/** What the customer wants at hand, whichever of his products he looks at. Without a login he can do less. */
export const AuthShortcuts = () => (
  <ProductActionsBar list={authActions} item={currentVisitor()} className={css.tiles} />
);
