import { Button } from 'react-aria-components/Button';
import { translateText } from '../../core/translate.ts';
import { AppDialog } from '../dialogs/AppDialog.tsx';
import { showDialog } from '../dialogs/showDialog.ts';
import { typeset } from '../format/texts.ts';
import { Icon } from '../icons/Icon.tsx';
import { chipClass } from './AppOptionChip.tsx';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import { indexOfValue, OptionMenu } from './OptionMenu.tsx';
import css from './chips.module.css';

interface DialogSelectFieldProps<V> extends FieldProps<V> {
  /** Stands before what is chosen, and over the choices. */
  title: string;
}

/** A small selector for the bar over a list: "Sortuj: Od najnowszych". */
export function DialogSelectField<V>({ title, ...props }: DialogSelectFieldProps<V>) {
  const { control } = props;

  async function choose(): Promise<void> {
    if (control.isLocked) return;
    const { options, value } = control.model;
    const chosen = await showDialog<V>((close) => (
      <AppDialog title={title} actions={[{ label: 'ANULUJ', onPress: () => close() }]} wide>
        <OptionMenu
          label={title}
          options={options.filter((option) => option.label !== null)}
          value={value}
          trailing={<Icon name="chevron-right" size={10} className={css.mark} />}
          onChoose={close}
        />
      </AppDialog>
    ));
    if (chosen !== undefined) control.enter(chosen);
  }

  return (
    <FormInputView {...props} ownCaption>
      {({ options, value, disabled }, wiring) => (
        <Button
          className={`${chipClass} ${css.selector}`}
          id={wiring.id}
          aria-describedby={wiring['aria-describedby']}
          isDisabled={disabled}
          onPress={() => void choose()}
        >
          <span className={css.title}>{title}:</span>
          <b className={css.chosen}>
            {typeset(translateText(options[indexOfValue(options, value)]?.label ?? '')) || '---'}
          </b>
          <Icon name="chevron-down" size={14} className={css.mark} />
        </Button>
      )}
    </FormInputView>
  );
}
