import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { ListBox, ListBoxItem } from 'react-aria-components/ListBox';
import { Popover } from 'react-aria-components/Popover';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { translateText } from '../../core/translate.ts';
import { useOnCovered } from '../dialogs/useOnCovered.ts';
import { typeset } from '../format/texts.ts';
import type { SelectOption } from '../forms/formModel.ts';
import { Icon } from '../icons/Icon.tsx';
import { InfoTooltipIcon } from '../marks/InfoTooltipIcon.tsx';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import { indexOfValue } from './OptionMenu.tsx';
import { OutlinedBox } from './OutlinedBox.tsx';
import css from './DropdownSelectField.module.css';

/** One of a few options, in a list that opens over the field: a currency, a period. */
export function DropdownSelectField<V>(props: FieldProps<V>) {
  const [isOpen, setOpen] = useState(false);
  const box = useRef<HTMLDivElement>(null);
  const list = useRef<HTMLDivElement>(null);
  useBackKey(() => {
    setOpen(false);
    return true;
  }, isOpen);
  useOnCovered(() => setOpen(false));
  useEffect(() => {
    // A list longer than the screen opens where the choice is; it has its height only once it has its place.
    const show = () =>
      list.current?.querySelector('[aria-selected=true]')?.scrollIntoView({ block: 'nearest' });
    if (isOpen) requestAnimationFrame(show);
  }, [isOpen]);

  function openWithArrow(event: KeyboardEvent): void {
    if (event.key !== 'ArrowDown' && event.key !== 'ArrowUp') return;
    event.preventDefault();
    setOpen(true);
  }

  return (
    <FormInputView {...props} hides>
      {(field, wiring) => {
        const chosen = indexOfValue(field.options, field.value);
        const hint = translateText(field.hint ?? '');
        // While the list is open, what lies beside it has no name for a screen reader, and gives it none.
        const caption = document.getElementById(wiring['aria-labelledby'] ?? '')?.textContent ?? undefined;
        return (
          <div className={css.row}>
            {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys are those of the button in it */}
            <div
              ref={box}
              className={css.select}
              onKeyDown={isOpen || field.disabled ? undefined : openWithArrow}
            >
              <OutlinedBox
                field={field}
                wiring={wiring}
                isEmpty={chosen < 0}
                isListOpen={isOpen}
                trailing={<Icon name="chevron-down" size={14} />}
                onPress={() => setOpen(true)}
              >
                {chosen >= 0 && viewOf(field.options[chosen]!)}
              </OutlinedBox>
            </div>
            {isOpen && (
              <Popover
                className={css.popover}
                aria-label={caption}
                triggerRef={box}
                scrollRef={list}
                isOpen
                onOpenChange={setOpen}
                placement="bottom start"
                offset={4}
              >
                <ListBox
                  ref={list}
                  className={css.list}
                  aria-label={caption}
                  autoFocus
                  selectionMode="single"
                  selectedKeys={[chosen]}
                  onSelectionChange={(keys) => {
                    setOpen(false);
                    // Who taps on the chosen one again leaves it at that.
                    for (const index of keys) props.control.enter(field.options[Number(index)]!.value);
                  }}
                >
                  {field.options.map(drawOption)}
                </ListBox>
              </Popover>
            )}
            {hint && <InfoTooltipIcon message={hint} />}
          </div>
        );
      }}
    </FormInputView>
  );
}

function drawOption<V>(option: SelectOption<V>, index: number) {
  return (
    <ListBoxItem key={index} id={index} className={css.option} textValue={translateText(option.label ?? '')}>
      {viewOf(option)}
    </ListBoxItem>
  );
}

const viewOf = <V,>({ label, view, colour }: SelectOption<V>) => (
  <span style={{ color: colour && `var(--${colour})` }}>
    {view?.() ?? typeset(translateText(label ?? ''))}
  </span>
);
