import type { RestRequest } from '../../api/restRequest.ts';
import { RestResponse } from '../../core/rest/restResponse.ts';
import { send } from '../../core/rest/send.ts';

/**
 * Brings a message to the bank, and never twice, however often that is tried: when an answer got lost,
 * `hasArrived` looks what the bank holds, at once and again before the next try.
 */
export class Delivery {
  private isUncertain = false;

  /** Answers whether the bank took it just now; false: it was found there. Rejects when the bank does not have it. */
  async bring(request: RestRequest, hasArrived: () => Promise<boolean>): Promise<boolean> {
    if (this.isUncertain && (await hasArrived())) {
      this.isUncertain = false;
      return false;
    }
    try {
      await send(request);
      this.isUncertain = false;
      return true;
    } catch (error) {
      this.isUncertain = error instanceof RestResponse && error.isUncertain;
      if (!this.isUncertain || !(await hasArrived().catch(() => false))) throw error;
      this.isUncertain = false;
      return false;
    }
  }
}
