import type { BlikBloc } from './blikBloc.ts';

/**
 * By their ids: payments that may have been "confirmed", here or on another phone, without the customer knowing their
 * outcome, and those whose result he has "read". Messages about both come late, and more than once.
 */
export const knownPayments = new Map<string | null, 'confirmed' | 'read'>();

/** The blocs of all open pages that show a code or a payment. */
export const onOpenPages = new Set<BlikBloc>();

/** Whether an open page shows this payment, or a code for which one may come: messages reach that page. */
export const isBlikScreenActive = (paymentId: string | null): boolean =>
  [...onOpenPages].some((bloc) => bloc.isAbout(paymentId));

/** Whether a page shows this payment, or the customer has read how it ended. */
export const isShown = (paymentId: string | null): boolean =>
  knownPayments.get(paymentId) === 'read' || [...onOpenPages].some((bloc) => bloc.shows(paymentId));
