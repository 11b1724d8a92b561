import { transferTypeOf } from '../../models/transferTypes.ts';
import { AmountDirectionIcon } from '../../ui/amounts/AmountDirectionIcon.tsx';
import { Picture } from '../../ui/pictures/Picture.tsx';

interface OperationIconProps {
  operation: { amount: number | null; transferType: string | null };
  size?: number;
}

/** Tells a BLIK payment from other operations, and money that came in from money that went out. */
export function OperationIcon({ operation, size = 28 }: OperationIconProps) {
  const picture = transferTypeOf(operation.transferType?.toUpperCase() ?? null)?.picture;
  if (picture) return <Picture path={picture} width={size * 1.2} height={size * 1.2} />;
  return <AmountDirectionIcon amount={operation.amount} size={size} />;
}
