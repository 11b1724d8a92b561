import { AppIconView } from '../marks/AppIconView.tsx';

/** Tells money that came in from money that went out. */
export function AmountDirectionIcon({ amount, size }: { amount: number | null | undefined; size?: number }) {
  return (amount ?? 0) < 0 ? (
    <AppIconView name="circle-arrow-up-right" colour="amount-outgoing" size={size} />
  ) : (
    <AppIconView name="circle-arrow-down-left" colour="amount-incoming" size={size} />
  );
}
