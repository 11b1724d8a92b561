import { type CSSProperties, useState } from 'react';
import { Autocomplete } from 'react-aria-components/Autocomplete';
import { Button } from 'react-aria-components/Button';
import { Input, SearchField } from 'react-aria-components/SearchField';
import { translateText } from '../../core/translate.ts';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { showDialog } from '../dialogs/showDialog.ts';
import { typeset } from '../format/texts.ts';
import type { FormFieldModel } from '../forms/formModel.ts';
import { Icon } from '../icons/Icon.tsx';
import { fittingSize, widthInEms } from '../text/fit.ts';
import { ChoiceDialog } from './ChoiceDialog.tsx';
import { captionOf } from './FormFieldLabel.tsx';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import { indexOfValue, OptionMenu } from './OptionMenu.tsx';
import { OutlinedBox } from './OutlinedBox.tsx';
import box from './fieldBox.module.css';
import css from './SearchableSelectField.module.css';

interface SearchableSelectFieldProps<V> extends FieldProps<V> {
  /** The text in which an option is looked for. */
  searchText: (value: V) => string;
  searchHint: string;
}

/** One of a long list, found by typing a part of its name. */
export function SearchableSelectField<V>({
  searchText,
  searchHint,
  ...props
}: SearchableSelectFieldProps<V>) {
  const { control } = props;

  async function choose(): Promise<void> {
    if (control.isLocked) return;
    const value = await showDialog<V>((close) => (
      <SearchableOptionDialog
        field={control.model}
        searchText={searchText}
        searchHint={searchHint}
        onClose={close}
      />
    ));
    if (value !== undefined) control.enter(value);
  }

  return (
    <FormInputView {...props}>
      {(field, wiring) => {
        const chosen = field.options[indexOfValue(field.options, field.value)];
        return (
          <OutlinedBox
            field={field}
            wiring={wiring}
            isEmpty={!chosen}
            trailing={<Icon name="chevron-down" size={14} />}
            onPress={() => void choose()}
          >
            {chosen
              ? (chosen.view?.() ?? typeset(translateText(chosen.label ?? '')))
              : translateText(field.hint ?? '')}
          </OutlinedBox>
        );
      }}
    </FormInputView>
  );
}

/** Rows drawn at first, and each time the customer gets near the end of them: there are hundreds of tax offices. */
const portion = 50;

interface SearchableOptionDialogProps<V>
  extends Pick<SearchableSelectFieldProps<V>, 'searchText' | 'searchHint'> {
  field: FormFieldModel<V>;
  onClose: (value?: V) => void;
}

export function SearchableOptionDialog<V>(props: SearchableOptionDialogProps<V>) {
  const { field, searchText, searchHint, onClose } = props;
  const [keyword, setKeyword] = useState('');
  const [drawn, setDrawn] = useState(portion);
  const title = captionOf(field, false);
  const wanted = keyword.trim().toLowerCase();
  const found = field.options.filter(({ value }) => searchText(value).toLowerCase().includes(wanted));

  function search(text: string): void {
    setKeyword(text);
    setDrawn(portion);
  }

  return (
    <ChoiceDialog label={title}>
      <div className={css.dialog}>
        <Autocomplete inputValue={keyword} onInputChange={search}>
          <SearchField className={css.search} aria-label={searchHint} autoFocus>
            <Icon name="search" size={20} className={box.icon} />
            <Input
              className={`${box.hinted} ${css.input}`}
              style={{ '--hint-size': fittingSize(14, widthInEms(searchHint)) } as CSSProperties}
              placeholder={searchHint}
            />
            <Button className={css.clear}>
              <Icon name="circle-x" size={20} />
            </Button>
          </SearchField>
          <OptionMenu
            className={css.list}
            label={title}
            options={found.slice(0, drawn)}
            value={field.value}
            whenEmpty="Brak wyników"
            onNearEnd={() => setDrawn((count) => Math.min(count + portion, found.length))}
            onChoose={onClose}
          />
        </Autocomplete>
        <AppTextButton className={css.close} label="ZAMKNIJ" size={14} onPress={() => onClose()} />
      </div>
    </ChoiceDialog>
  );
}
