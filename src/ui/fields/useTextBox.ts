import { type ChangeEvent, type ClipboardEvent, type KeyboardEvent, useState } from 'react';
import type { FormFieldControl } from '../forms/formFieldControl.ts';
import { finishedValue } from '../forms/formModel.ts';
import { applyEdit, atEnd, type BoxText, type InputMask, noMask } from '../forms/inputMask.ts';
import { useControl } from '../forms/useControl.ts';
import { isLedToError } from './firstError.ts';

type Box = HTMLInputElement | HTMLTextAreaElement;

/** Keeps a text box and its control in step, and tells the control's checks what the customer is doing. */
export function useTextBox(
  control: FormFieldControl<string>,
  mask: InputMask,
  onChanged?: (value: string) => void,
) {
  // While the customer types, the box is his: a value that the form sets meanwhile shows when he leaves.
  const [typed, setTyped] = useState<string | null>(null);
  const field = useControl(control);
  const drawn = (value: string | null | undefined) => mask.show((value ?? '').replace(mask.drawn, ''));
  const text = typed ?? drawn(field?.value);

  function write(box: Box, next: BoxText): void {
    if (next.text !== box.value) {
      box.value = next.text;
      box.setSelectionRange(next.caret, next.caret);
    }
    if (typed !== null) setTyped(next.text);
    const value = next.text.replace(mask.drawn, '');
    const isGrowing = (control.value ?? '').length < value.length;
    if (control.enter(value, { isFocused: true, isEmpty: value === '', isGrowing })) onChanged?.(value);
  }

  function onChange({ currentTarget: box, nativeEvent }: ChangeEvent<Box>): void {
    if (control.isLocked) return;
    const now = { text: box.value, caret: box.selectionStart ?? box.value.length };
    write(box, applyEdit(mask, text, now, (nativeEvent as InputEvent).inputType));
  }

  /** A text that replaces the whole value may come with other signs than the customer would type. */
  function onPaste(event: ClipboardEvent<Box>): void {
    const box = event.currentTarget;
    const whole = box.selectionStart === 0 && box.selectionEnd === box.value.length;
    if (mask === noMask || control.isLocked || !whole) return;
    event.preventDefault();
    const value = mask.readPasted(event.clipboardData.getData('text'));
    if (value !== null) write(box, atEnd(mask.show(value)));
  }

  function onFocusChange(isFocused: boolean): void {
    setTyped(isFocused ? drawn(control.value) : null);
    if (isLedToError()) return;
    control.clearErrors();
    if (control.value) control.checkInBackground({ ...finishedValue, isFocused });
  }

  function clear(): void {
    if (control.isLocked) return;
    if (typed !== null) setTyped('');
    if (control.enter('')) onChanged?.('');
    control.clearErrors();
  }

  /** Closes the phone's keyboard. */
  function onKeyDown({ key, currentTarget: box }: KeyboardEvent<Box>): void {
    if (key === 'Enter' && box instanceof HTMLInputElement) box.blur();
  }

  const onFocus = () => onFocusChange(true);
  const onBlur = () => onFocusChange(false);
  return { text, clear, handlers: { onChange, onPaste, onKeyDown, onFocus, onBlur } };
}
