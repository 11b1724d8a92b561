import { AppInkWell } from '../buttons/AppInkWell';
import { capitalizeFirstLetter } from '../format/texts';
import { RowChevron } from '../rows/RowChevron';
import { AppTextLabel } from '../text/AppTextLabel';
import { AppDialog } from './AppDialog';
import css from './MoreOptionsDialog.module.css';
import { showDialog } from './showDialog';

export interface MoreOption {
  label: string;
  onPress?: (() => unknown) | null;
}

/** Lets the customer choose an action. The dialog is gone before the action runs, which may open a screen. */
export async function showMoreOptions(options: readonly MoreOption[]): Promise<void> {
  const chosen = await showDialog<MoreOption>((close) => (
    <AppDialog title="Więcej opcji" actions={[{ label: 'ANULUJ', onPress: () => close() }]} wide>
      {options.map((option) => (
        <AppInkWell key={option.label} className={css.row} onPress={() => close(option)}>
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
