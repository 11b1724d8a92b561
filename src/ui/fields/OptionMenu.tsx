import type { ReactNode } from 'react';
import { Menu, MenuItem } from 'react-aria-components/Menu';
import { translateText } from '../../core/translate.ts';
import { typeset } from '../format/texts.ts';
import type { SelectOption } from '../forms/formModel.ts';
import css from './OptionMenu.module.css';

interface OptionMenuProps<V> {
  label: string;
  options: readonly SelectOption<V>[];
  value: V | null;
  /** Stands at the end of each row. */
  trailing?: ReactNode;
  whenEmpty?: string;
  /** Less than a screen is left below. */
  onNearEnd?: () => void;
  onChoose: (value: V) => void;
  className?: string;
}

/** Choices under one another; the chosen one stands out. */
export function OptionMenu<V>({ label, options, value, trailing, onChoose, ...props }: OptionMenuProps<V>) {
  const chosen = indexOfValue(options, value);
  return (
    <Menu
      className={`${css.menu} ${props.className ?? ''}`}
      aria-label={label}
      selectionMode="single"
      selectedKeys={[chosen]}
      disallowEmptySelection
      escapeKeyBehavior="none"
      onAction={(key) => onChoose(options[Number(key)]!.value)}
      onScroll={({ currentTarget: list }) => {
        if (list.scrollTop + 2 * list.clientHeight > list.scrollHeight) props.onNearEnd?.();
      }}
      renderEmptyState={() => <p className={css.empty}>{props.whenEmpty}</p>}
    >
      {options.map((option, index) => {
        const text = translateText(option.label ?? '');
        return (
          <MenuItem
            // biome-ignore lint/suspicious/noArrayIndexKey: values of options are of any kind
            key={index}
            id={index}
            className={css.item}
            textValue={text}
          >
            <span className={css.content}>{option.view?.() ?? typeset(text)}</span>
            {trailing}
          </MenuItem>
        );
      })}
    </Menu>
  );
}

export function indexOfValue<V>(options: readonly SelectOption<V>[], value: V | null): number {
  return options.findIndex((option) => Object.is(option.value, value));
}
