import { AppInkWell } from '../buttons/AppInkWell.tsx';
import type { Deciding } from '../buttons/refuseHaste.ts';
import { capitalizeFirstLetter } from '../format/texts.ts';
import { RowChevron } from '../rows/RowChevron.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { AppDialog } from './AppDialog.tsx';
import { showDialog } from './showDialog.ts';
import css from './MoreOptionsDialog.module.css';

export interface MoreOption extends Deciding {
  label: string;
  onPress?: (() => unknown) | null;
}

/** Lets the customer choose an action. The dialog is gone before the action runs, which may open a screen. */
export async function showMoreOptions(options: readonly MoreOption[]): Promise<void> {
  const chosen = await showDialog<MoreOption>((close) => (
    <AppDialog title="Więcej opcji" actions={[{ label: 'ANULUJ', onPress: () => close() }]} wide>
      {options.map((option) => (
        <AppInkWell
          key={option.label}
          className={css.row}
          decides={option.decides}
          onPress={() => close(option)}
        >
          <span className={css.line}>
            <AppTextLabel text={capitalizeFirstLetter(option.label.toLocaleLowerCase('pl'))} />
            <RowChevron />
          </span>
        </AppInkWell>
      ))}
    </AppDialog>
  ));
  await chosen?.onPress?.();
}
