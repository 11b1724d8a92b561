import { dayFromToday } from '../../../core/dates.ts';
import { DropdownSelectField } from '../../../ui/fields/DropdownSelectField.tsx';
import { FieldPair } from '../../../ui/fields/FieldPair.tsx';
import { OutlinedDateField } from '../../../ui/fields/OutlinedDateField.tsx';
import { useControl } from '../../../ui/forms/useControl.ts';
import { shownPeriodParts, type TaxPeriodControls } from './taxPeriod.ts';

const tenYears = 3650;

/** For which time the tax is: the kind of period, and what such a period is named by. Two in each line. */
export function TaxPeriodView({ controls }: { controls: TaxPeriodControls }) {
  const { usPeriodType, usPeriodDay } = controls;
  const field = useControl(usPeriodType);
  if (!field?.enabled) return null;
  const [first, ...rest] = shownPeriodParts(field.value);
  return (
    <>
      <FieldPair>
        <DropdownSelectField control={usPeriodType} />
        {first ? (
          <DropdownSelectField control={controls[first]} />
        ) : (
          <OutlinedDateField
            control={usPeriodDay}
            firstDate={dayFromToday(-tenYears)}
            lastDate={dayFromToday(tenYears)}
          />
        )}
      </FieldPair>
      {rest.length > 0 && (
        <FieldPair>
          {rest.map((name) => (
            <DropdownSelectField key={name} control={controls[name]} />
          ))}
        </FieldPair>
      )}
    </>
  );
}
