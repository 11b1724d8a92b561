import { fetchRegulations, readRegulations } from '../../api/regulations.ts';
import { appContext } from '../../core/appContext.ts';
import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import type { Regulation } from '../../models/regulation.ts';

/** The terms that the bank wants accepted before an operation of one kind. Without any it is empty. */
export class RegulationsBloc extends ValueBloc<readonly Regulation[]> {
  private readonly answers = new Map<number, Promise<readonly Regulation[] | null>>();

  /** Asks the bank anew. */
  fetchByReferenceType(referenceType: number): Promise<void> {
    this.answers.delete(referenceType);
    return this.loadValue(() => this.ask(referenceType));
  }

  /** For a form that can do without them. An earlier answer will do. */
  showByReferenceType(referenceType: number): Promise<void> {
    return this.loadValue(() => this.ask(referenceType, { isQuiet: true }));
  }

  /** For a kind of operation that the customer may choose next. What fails is asked for again once he has. */
  askAhead(referenceType: number): void {
    this.ask(referenceType, { isQuiet: true }).catch(() => {});
  }

  private ask(referenceType: number, { isQuiet = false } = {}): Promise<readonly Regulation[] | null> {
    const answer = this.answers.get(referenceType) ?? load(referenceType, isQuiet);
    this.answers.set(referenceType, answer);
    answer.catch(() => this.answers.delete(referenceType));
    return answer;
  }

  override errorMessage(): string {
    return 'Nie udało się pobrać regulacji.';
  }
}

async function load(referenceType: number, isQuiet: boolean): Promise<readonly Regulation[] | null> {
  const request = fetchRegulations(referenceType, appContext().authToken ?? '');
  const { data, isNoContent } = await send(request.setQuiet(isQuiet));
  if (isNoContent) return null;
  if (data === null) throw new AnswerError('The answer holds no regulations.');
  const regulations = readRegulations(data);
  return regulations.length > 0 ? regulations : null;
}
