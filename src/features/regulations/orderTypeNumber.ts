const numbers: Readonly<Record<string, number>> = { E: 2, EX: 8, S: 9, X: 10, B: 11, M: 12 };

/** The bank's number for the terms of a kind of order: a transfer's type, "EX" a foreign one, "M" a top-up. */
export const orderTypeNumber = (type: string | null): number | null => numbers[type ?? ''] ?? null;
