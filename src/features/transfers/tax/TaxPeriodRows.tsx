import type { PaymentOrder } from '../../../models/orders.ts';
import { LabelValueRow } from '../../../ui/details/LabelValueRow.tsx';

type Period = Pick<
  PaymentOrder,
  | 'usPeriod1Description'
  | 'usPeriod2Label'
  | 'usPeriod2Description'
  | 'usPeriod3Label'
  | 'usPeriod3Description'
>;

/** Which time a tax is for, in the bank's words. */
export function TaxPeriodRows({ of }: { of: Period }) {
  const rows = [
    ['Rok', of.usPeriod1Description],
    [of.usPeriod2Label, of.usPeriod2Description],
    [of.usPeriod3Label, of.usPeriod3Description],
  ];
  return rows.map(
    ([label, value]) => label && value && <LabelValueRow key={label} label={label} value={value} />,
  );
}
