/** The number that a form's text or a record's value stands for. Blanks inside a text make it unreadable. */
export function parseAmountValue(value: unknown): number | null {
  if (typeof value === 'number') return value;
  if (typeof value !== 'string') return null;
  const text = value.trim().replace(',', '.');
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(text) ? Number(text) : null;
}

interface Paid {
  readonly totalAmount?: number | null;
  readonly amount: number | null;
}

/** What is paid in all. */
export const paidSum = ({ totalAmount, amount }: Paid): number | null => totalAmount ?? amount;
