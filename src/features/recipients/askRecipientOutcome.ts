import type { Recipient } from '../../models/recipients.ts';
import type { PaymentKind } from '../payments/paymentKind.ts';
import { carriedOut, unknown } from '../signing/outcome.ts';

/** After a lost answer: the whole list of saved recipients has a new one, or no longer has one that was removed. */
export const askRecipientOutcome =
  (loadAll: () => Promise<readonly Recipient[]>): PaymentKind['askOutcome'] =>
  async (id, { action }) => {
    const isSaved = (await loadAll()).some(({ templateId }) => templateId === id);
    return isSaved === (action !== 'delete') ? carriedOut : unknown;
  };
