import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { authActions } from './authActions.tsx';
import css from './LoginShortcuts.module.css';

const nobody = { mobileActions: null };

/** What the customer wants at hand before he logs in. */
export const LoginShortcuts = () => (
  <ProductActionsBar list={authActions} item={nobody} className={css.tiles} />
);
