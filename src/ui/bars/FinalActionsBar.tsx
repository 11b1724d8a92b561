import { AppCircleButton } from '../buttons/AppCircleButton.tsx';
import { AppFilledButton } from '../buttons/AppFilledButton.tsx';
import { type MoreOption, showMoreOptions } from '../dialogs/MoreOptionsDialog.tsx';
import type { Colour } from '../theme/colour.ts';
import css from './FinalActionsBar.module.css';

export interface FinalAction extends MoreOption {
  colour?: Colour;
}

/** What can be done with what a screen shows: the last action as its main button, the others behind "more". */
export function FinalActionsBar({
  actions,
  className = '',
}: {
  actions: readonly FinalAction[];
  className?: string;
}) {
  const main = actions.at(-1);
  if (!main) return null;
  const others = actions.slice(0, -1);
  return (
    <div className={`${css.bar} ${className}`}>
      {others.length > 0 && (
        <AppCircleButton icon="dots" label="Więcej opcji" onPress={() => void showMoreOptions(others)} />
      )}
      <AppFilledButton {...main} />
    </div>
  );
}
