import { useState } from 'react';
import { Button } from 'react-aria-components/Button';
import { ListBox, ListBoxItem, Popover, Select, SelectValue } from 'react-aria-components/Select';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { translateText } from '../../core/translate.ts';
import type { SelectOption } from '../forms/formModel.ts';
import { Icon } from '../icons/Icon.tsx';
import { InfoTooltipIcon } from '../marks/InfoTooltipIcon.tsx';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import { indexOfValue } from './OptionMenu.tsx';
import css from './DropdownSelectField.module.css';
import box from './fieldBox.module.css';
import closed from './OutlinedBox.module.css';

/** One of a few options, in a list that opens over the field: a currency, a period. */
export function DropdownSelectField<V>(props: FieldProps<V>) {
  const [isOpen, setOpen] = useState(false);
  useBackKey(() => {
    setOpen(false);
    return true;
  }, isOpen);

  return (
    <FormInputView {...props} hides>
      {({ options, value, hint, errors, disabled }, wiring) => (
        <div className={css.row}>
          <Select
            {...wiring}
            className={css.select}
            placeholder=" "
            isOpen={isOpen}
            onOpenChange={setOpen}
            value={indexOfValue(options, value)}
            isInvalid={errors.length > 0}
            isDisabled={disabled}
            onChange={(index) => props.control.enter(options[Number(index)]!.value)}
          >
            <Button className={`${box.outlined} ${closed.box}`} data-invalid={errors.length > 0 || undefined}>
              <SelectValue className={closed.value} />
              <Icon name="chevron-down" size={14} />
            </Button>
            <Popover className={css.popover} offset={4}>
              <ListBox className={css.list}>{options.map(drawOption)}</ListBox>
            </Popover>
          </Select>
          {translateText(hint ?? '') && <InfoTooltipIcon message={translateText(hint ?? '')} />}
        </div>
      )}
    </FormInputView>
  );
}

function drawOption<V>({ label, view, colour }: SelectOption<V>, index: number) {
  const text = translateText(label ?? '');
  return (
    <ListBoxItem key={index} id={index} className={css.option} textValue={text}>
      <span style={{ color: colour && `var(--${colour})` }}>{view?.() ?? text}</span>
    </ListBoxItem>
  );
}
