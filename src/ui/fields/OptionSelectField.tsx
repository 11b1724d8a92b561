import { type ReactNode, useState } from 'react';
import { translateText } from '../../core/translate.ts';
import { showDialog } from '../dialogs/showDialog.ts';
import { typeset } from '../format/texts.ts';
import type { FormFieldModel, SelectOption } from '../forms/formModel.ts';
import { Icon, type IconName } from '../icons/Icon.tsx';
import { ChoiceDialog } from './ChoiceDialog.tsx';
import { captionOf } from './FormFieldLabel.tsx';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import { indexOfValue, OptionMenu } from './OptionMenu.tsx';
import { RaisedBox } from './RaisedBox.tsx';

const chooseText = 'Wybierz z listy';

interface OptionSelectFieldProps<V> extends FieldProps<V> {
  icon?: IconName;
  /** The caption stands in the box, over the label of what is chosen, in place of the choice's own view. */
  compact?: boolean;
  /** For choices that say more than their labels. */
  drawOption?: (value: V) => ReactNode;
  onChanged?: (value: V) => void;
}

/** One of several options, in a raised box; a tap shows them all. */
export function OptionSelectField<V>(allProps: OptionSelectFieldProps<V>) {
  const { icon, compact, drawOption, onChanged, ...props } = allProps;
  const { control, markOptional } = props;
  const [isOpen, setOpen] = useState(false);

  const drawn = (options: readonly SelectOption<V>[]) =>
    drawOption ? options.map((option) => ({ ...option, view: () => drawOption(option.value) })) : options;

  async function choose(): Promise<void> {
    if (control.isLocked) return;
    setOpen(true);
    const field = { ...control.model, options: drawn(control.model.options) };
    const value = await showDialog<V>((close) => <OptionsDialog field={field} onChoose={close} />);
    setOpen(false);
    if (value !== undefined && control.enter(value)) onChanged?.(value);
  }

  return (
    <FormInputView {...props} ownCaption={compact}>
      {(field, wiring) => {
        const options = drawn(field.options);
        // An empty field that may stay so means its first option.
        const chosen = options[indexOfValue(options, field.value)] ?? (field.required ? null : options[0]);
        const text = typeset(translateText(chosen ? (chosen.label ?? '') : chooseText));
        const hasOthers = options.length > (chosen ? 1 : 0);
        return (
          <RaisedBox
            field={field}
            wiring={wiring}
            icon={icon}
            caption={compact && { markOptional }}
            onPress={() => hasOthers && void choose()}
            trailing={
              !compact && hasOthers && <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} />
            }
          >
            {compact ? text : (chosen?.view?.() ?? text)}
          </RaisedBox>
        );
      }}
    </FormInputView>
  );
}

interface OptionsDialogProps<V> {
  field: FormFieldModel<V>;
  onChoose: (value: V) => void;
}

/** Every option of a field; a tap on one chooses it and closes the dialog. */
export function OptionsDialog<V>({ field, onChoose }: OptionsDialogProps<V>) {
  const title = captionOf(field, false) || chooseText;
  return (
    <ChoiceDialog label={title}>
      <OptionMenu label={title} options={field.options} value={field.value} onChoose={onChoose} />
    </ChoiceDialog>
  );
}
