import { RestListQuery } from '../../api/listQuery.ts';
import { fetchMobileRecharges } from '../../api/mobileRecharges.ts';
import { filterById } from '../../core/lists/listFilters.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';

/** How far a top-up is by now; `null` where the bank lists none, as before the first signature. */
export async function loadTopUpStatus(mobileRechargeId: number): Promise<number | null> {
  const query = new RestListQuery({ filters: [filterById('mobileRechargeId', mobileRechargeId)] });
  const { data, isNoContent } = await send(fetchMobileRecharges(query).setCacheEnabled(false));
  if (isNoContent) return null;
  if (!data?.mobileRecharges) throw new AnswerError('The answer holds no top-ups.');
  return data.mobileRecharges[0]?.orderStatusId ?? null;
}
