import { ValueBloc } from '../../../core/bloc/loadingBloc.ts';

/** A package that is part of the application, and what its maker asks for. */
export interface OpenSourceLicence {
  readonly name: string;
  readonly author: string;
  readonly year: string | null;
  /** The licence's usual short name, such as "MIT". */
  readonly licence: string;
  readonly text: string;
}

/** The build writes them down beside the application, which needs them only here. */
export class OpenSourceLicencesBloc extends ValueBloc<readonly OpenSourceLicence[]> {
  load(): Promise<void> {
    return this.loadValue(async () => {
      const answer = await fetch('licences.json');
      if (!answer.ok) throw new Error(`The licences are not there: ${answer.status}`);
      return answer.json();
    });
  }
}
