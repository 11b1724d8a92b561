import { AppIconView } from '../marks/AppIconView.tsx';

/** Tells money that came in from money that went out. A sum that the bank left out was neither. */
export function AmountDirectionIcon({ amount, size }: { amount: number | null | undefined; size?: number }) {
  if (typeof amount !== 'number') return <AppIconView name="arrows-right-left" colour="text-2" size={size} />;
  return amount < 0 ? (
    <AppIconView name="circle-arrow-up-right" colour="amount-outgoing" size={size} />
  ) : (
    <AppIconView name="circle-arrow-down-left" colour="amount-incoming" size={size} />
  );
}
