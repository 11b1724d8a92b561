import type { RestRequest } from '../../api/restRequest.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { Deadline } from '../deadline.ts';
import { appLogger } from '../log.ts';
import { RestResponseCache } from '../rest/cache.ts';
import { RestResponse } from '../rest/restResponse.ts';
import { send } from '../rest/send.ts';
import { LostAnswerError } from '../settings/change.ts';
import { delay, withTimeout } from '../timing.ts';
import { askPeriod, workTime } from './doubts.ts';
import { RewsService } from './rewsService.ts';

/**
 * Brings something to the bank that needs no proof, and never twice, however often that is tried. Where an answer gets
 * lost, the bank is asked whether it `hasIt`, as long as it may be at work on it, and again before the next try.
 */
export class Delivery {
  private isInDoubt = false;

  /** `doubt`: what the customer reads when nobody can tell whether the bank has it. */
  constructor(private readonly doubt?: string) {}

  /** Answers whether this try brought it; false where the bank had it already. Rejects when nobody knows that. */
  async bring(request: RestRequest, hasIt: () => Promise<boolean>): Promise<boolean> {
    const isFound = this.isInDoubt && (await hasIt());
    const isTaken = !isFound && (await this.deliver(request));
    if (!isFound && !isTaken && !(await turnsUp(hasIt))) throw new LostAnswerError(this.doubt);
    this.isInDoubt = false;
    return isTaken;
  }

  /** Answers whether the bank took it; false when the answer got lost, and the bank may be at work on it. */
  private async deliver(request: RestRequest): Promise<boolean> {
    try {
      await send(request);
      return true;
    } catch (error) {
      if (!(error instanceof RestResponse && error.isAnswerLost)) throw error;
      this.isInDoubt = true;
      // A bank under maintenance is at work on nothing.
      if (error.isServiceUnavailable) throw error;
      // All pages ask what the bank has: it may have carried the request out.
      blocProvider.get(RewsService).followBooking();
      return false;
    }
  }
}

async function turnsUp(hasIt: () => Promise<boolean>): Promise<boolean> {
  const work = new Deadline(workTime);
  const session = RestResponseCache.now;
  while (RestResponseCache.isSessionOf(session)) {
    try {
      if (await withTimeout(hasIt, Math.max(work.timeLeft, askPeriod))) return true;
    } catch (error) {
      appLogger().warning('Unable to find out whether the bank has it.', error);
    }
    if (work.timeLeft <= 0) break;
    await delay(askPeriod);
  }
  return false;
}
