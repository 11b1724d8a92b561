import { useState } from 'react';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import css from './PointsPanel.module.css';

/** Narrows the lists with every letter. */
export function PokSearchField({ onSearch }: { onSearch: (text: string) => void }) {
  const [control] = useState(() => new FormFieldControl<string>({ hint: 'Wyszukaj' }));
  return (
    <TextInputField
      className={css.search}
      control={control}
      suffix={<Icon name="search" size={20} className={css.glass} />}
      onChanged={onSearch}
    />
  );
}
