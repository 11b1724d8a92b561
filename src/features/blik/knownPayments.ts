/**
 * By their ids: payments that may have been "confirmed", here or on another phone, without the customer knowing their
 * outcome, and those whose result he has "read". Messages about both come late, and more than once.
 */
export const knownPayments = new Map<string | null, 'confirmed' | 'read'>();
