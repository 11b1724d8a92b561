import { saveConsents } from '../../api/regulations.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { LoadedState } from '../../core/bloc/loadState.ts';
import { SendingBloc } from '../../core/bloc/sendingBloc.ts';
import { Delivery } from '../../core/session/delivery.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { LostAnswerError } from '../../core/settings/change.ts';
import type { OrderConsent } from '../../models/orders.ts';
import type { RewsResource } from '../../models/rews.ts';
import { ConsentsForm } from './consentsForm.ts';
import { RegulationsBloc } from './regulationsBloc.ts';

const failure =
  'Nie udało się zaakceptować zgód. Jeśli problem będzie sie powtarzał, skontaktuj się z obsługą Banku.';

type Consents = readonly (OrderConsent | null)[] | null;

/** What has terms that the customer can still accept. */
export interface ConsentsSubject {
  readonly id: number;
  /** The bank's number for it: 1 an order, 8 a phone top-up. */
  readonly kind: 1 | 8;
  /** Finds the terms, see `orderTypeNumber`. */
  readonly referenceType: number | null;
  readonly attachedFiles: Consents;
  /** What he has accepted by now. */
  readonly fetchConsents: () => Promise<Consents>;
  /** The lists that show it. */
  readonly resources: readonly RewsResource[];
}

/** Lets the customer accept or refuse the terms of something that the bank has on file. */
export class ConsentsBloc extends SendingBloc {
  readonly regulations = new RegulationsBloc();
  readonly form = new ConsentsForm();
  private readonly delivery = new Delivery();

  constructor(private readonly subject: ConsentsSubject) {
    super();
    this.owns(this.regulations);
    this.owns(this.form);
    const agreed = agreedOf(subject.attachedFiles);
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
      const { id, kind, resources, attachedFiles, fetchConsents } = this.subject;
      const { agreedFileIds, notAgreedFileIds } = this.form.agreements;
      const before = agreedOf(attachedFiles);
      const changed = [
        ...agreedFileIds.filter((one) => !before.has(one)),
        ...notAgreedFileIds.filter((one) => before.has(one)),
      ];
      await this.delivery.bring(saveConsents(kind, id, agreedFileIds, notAgreedFileIds), async () => {
        const now = agreedOf(await fetchConsents());
        return changed.length > 0 && changed.every((one) => now.has(one) !== before.has(one));
      });
      blocProvider.get(RewsService).updateRewsList(resources);
    });
  }

  override errorMessage(error: unknown): string {
    return error instanceof LostAnswerError ? error.message : failure;
  }
}

const agreedOf = (consents: Consents): ReadonlySet<number | null> =>
  new Set(consents?.map((one) => (one?.agreed ? one.id : null)));
