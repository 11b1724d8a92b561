import { saveConsents } from '../../api/regulations.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { LoadedState } from '../../core/bloc/loadState.ts';
import { SendingBloc } from '../../core/bloc/sendingBloc.ts';
import { send } from '../../core/rest/send.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import type { OrderConsent } from '../../models/orders.ts';
import type { RewsResource } from '../../models/rews.ts';
import { ConsentsForm } from './consentsForm.ts';
import { RegulationsBloc } from './regulationsBloc.ts';

/** What has terms that the customer can still accept. */
export interface ConsentsSubject {
  readonly id: number;
  /** The bank's number for it: 1 an order, 8 a phone top-up. */
  readonly kind: 1 | 8;
  /** Finds the terms, see `orderTypeNumber`. */
  readonly referenceType: number | null;
  readonly attachedFiles: readonly (OrderConsent | null)[] | null;
  /** The lists that show it. */
  readonly resources: readonly RewsResource[];
}

/** Lets the customer accept or refuse the terms of something that the bank has on file. */
export class ConsentsBloc extends SendingBloc {
  readonly regulations = new RegulationsBloc();
  readonly form = new ConsentsForm();

  constructor(private readonly subject: ConsentsSubject) {
    super();
    this.owns(this.regulations);
    this.owns(this.form);
    const agreed = new Set(subject.attachedFiles?.map((one) => (one?.agreed ? one.id : null)));
    const states = this.regulations.stateStream.subscribe((state) => {
      if (state instanceof LoadedState) this.form.ask(state.value, agreed);
    });
    this.owns(states);
  }

  load(): Promise<void> {
    return this.regulations.fetchByReferenceType(this.subject.referenceType ?? 0);
  }

  save(): Promise<void> {
    return this.sendOnce('updateRegulations', async () => {
      const { id, kind, resources } = this.subject;
      const { agreedFileIds, notAgreedFileIds } = this.form.agreements;
      await send(saveConsents(kind, id, agreedFileIds, notAgreedFileIds));
      blocProvider.get(RewsService).updateRewsList(resources);
    });
  }
}
