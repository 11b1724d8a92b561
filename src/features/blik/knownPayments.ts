/**
 * Payments that may have been confirmed, here or on another phone, without the customer knowing what came of it, and those
 * whose outcome he has read. Messages about them come late, and more than once, while the application runs.
 */
export const knownPayments = new Map<string | null, 'confirmed' | 'read'>();
