import { fetchContactData } from '../../../api/user.ts';
import { appContext } from '../../../core/appContext.ts';
import { LoadingBloc } from '../../../core/bloc/loadingBloc.ts';
import { FailedState, LoadedState, LoadingState, type LoadState } from '../../../core/bloc/loadState.ts';
import { RestResponse } from '../../../core/rest/restResponse.ts';
import { send } from '../../../core/rest/send.ts';
import type { ContactDataResponse } from '../../../models/personalData.ts';

/** There is nothing to show for now, and nothing went wrong. */
export class ContactDataInfoState extends FailedState {}

const notAllowed =
  'Brak uprawnień do wyświetlenia danych. Zaloguj się do aplikacji i spróbuj wyświetlić dane kontaktowe ponownie. Jeżeli problem będzie się powtarzał, skontaktuj się z obsługą banku.';

/** How to reach the bank and the customer's own branch; also before a login. */
export class ContactDataBloc extends LoadingBloc<LoadState<ContactDataResponse>> {
  static readonly registeredName = 'view_contact.ContactBloc';

  fetchContact(): Promise<void> {
    this.addState(new LoadingState());
    return this.loadNewest('fetchContact', ask, () => new FailedState('Nie udało się załadować danych.'));
  }
}

async function ask(): Promise<LoadState<ContactDataResponse>> {
  try {
    const { data } = await send(fetchContactData(appContext().firstAuthToken));
    return data ? new LoadedState(data) : new ContactDataInfoState('Brak danych do wyświetlenia.');
  } catch (error) {
    if (error instanceof RestResponse && error.reply?.status === 401)
      return new ContactDataInfoState(notAllowed);
    throw error;
  }
}
