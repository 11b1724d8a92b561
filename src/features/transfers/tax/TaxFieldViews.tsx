import { DecimalInputField } from '../../../ui/fields/DecimalInputField.tsx';
import { DropdownSelectField } from '../../../ui/fields/DropdownSelectField.tsx';
import { FieldPair } from '../../../ui/fields/FieldPair.tsx';
import { SearchableSelectField } from '../../../ui/fields/SearchableSelectField.tsx';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { type InputMask, noMask } from '../../../ui/forms/inputMask.ts';
import { useControl } from '../../../ui/forms/useControl.ts';
import { nrbInputMask } from '../transferFields.ts';
import { officeName, type TaxControls } from './taxFields.ts';

interface TaxFieldProps {
  controls: TaxControls;
}

/** Identity cards have capital letters, whatever the keyboard writes. */
const capitals: InputMask = {
  ...noMask,
  show: (value) => value.toUpperCase(),
  readPasted: (text) => text.trim().toUpperCase(),
};

const isNumber = (type: string | null | undefined) => type === 'P' || type === 'N' || type === 'R';

/** By which number the tax office knows the payer. */
export function TaxIdentifierFields({ controls }: TaxFieldProps) {
  const { usTypeIdentifier, usIdentifier } = controls;
  const type = useControl(usTypeIdentifier)?.value;
  return (
    <FieldPair>
      <DropdownSelectField control={usTypeIdentifier} />
      <TextInputField
        control={usIdentifier}
        mask={capitals}
        keyboard={isNumber(type) ? 'numeric' : 'text'}
        showClearButton={false}
      />
    </FieldPair>
  );
}

export const TaxSymbolField = ({ controls }: TaxFieldProps) => (
  <SearchableSelectField
    control={controls.usFormSymbol}
    searchText={({ name }) => name ?? ''}
    searchHint="Podaj symbol formularza"
  />
);

export const TaxAccountField = ({ controls }: TaxFieldProps) => (
  <DecimalInputField control={controls.recipientNrb} mask={nrbInputMask} />
);

export const TaxOfficeField = ({ controls }: TaxFieldProps) => (
  <SearchableSelectField control={controls.kirId} searchText={officeName} searchHint="Podaj nazwę urzędu" />
);
