import { fetchBlikLimits } from '../../api/blik.ts';
import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { send } from '../../core/rest/send.ts';
import { BlikLimits } from '../../models/blik.ts';

/** How much the customer may pay with BLIK in a day, and how much he has paid today. */
export class BlikLimitsBloc extends ValueBloc<BlikLimits> {
  fetchLimits(): Promise<void> {
    return this.loadValue(async () => {
      const { data } = await send(fetchBlikLimits());
      // A customer without limits may pay nothing.
      return data ?? new BlikLimits();
    });
  }
}
