import { fetchRegulations, readRegulations } from '../../api/regulations.ts';
import { appContext } from '../../core/appContext.ts';
import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import type { Regulation } from '../../models/regulation.ts';

/** The terms that the bank wants accepted before an operation of one kind. Without any it is empty. */
export class RegulationsBloc extends ValueBloc<readonly Regulation[]> {
  fetchByReferenceType(referenceType: number): Promise<void> {
    return this.loadValue(async () => {
      const { data, isNoContent } = await send(fetchRegulations(referenceType, appContext().authToken ?? ''));
      if (isNoContent) return null;
      if (data === null) throw new AnswerError('The answer holds no regulations.');
      const regulations = readRegulations(data);
      return regulations.length > 0 ? regulations : null;
    });
  }

  override errorMessage(): string {
    return 'Nie udało się pobrać regulacji.';
  }
}
