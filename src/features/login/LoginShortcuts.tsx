import { ShortcutTile } from '../actions/ShortcutTile.tsx';
import { useProductActions } from '../actions/useProductActions.ts';
import { authActions } from './authActions.tsx';
import css from './LoginShortcuts.module.css';

const nobody = { mobileActions: null };

/** For what needs no login. They appear once it is known that the customer has them. */
export function LoginShortcuts() {
  const { loaded, run } = useProductActions(authActions, nobody);
  if (!loaded?.chosen.length) return null;
  return (
    <div className={css.tiles}>
      {loaded.chosen.map((action, position) => (
        <ShortcutTile
          key={action.key}
          action={action}
          palette={action.image ? 'blik' : position === 0 ? 1 : 2}
          onPress={() => void run(action)}
        />
      ))}
    </div>
  );
}
