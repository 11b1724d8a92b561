import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { authActions } from './authActions.tsx';
import css from './AuthShortcuts.module.css';

const nobody = { mobileActions: null };

/** What the customer wants at hand, whichever of his products he looks at. */
export const AuthShortcuts = () => (
  <ProductActionsBar list={authActions} item={nobody} className={css.tiles} />
);
