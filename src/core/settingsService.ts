import { fetchBankSettings } from '../api/settings';
import type { BankSettings } from '../models/bankSettings';
import { FetchingBloc } from './fetchingBloc';
import { AnswerError } from './rest/answer';
import { send } from './rest/send';

/** What the bank has set for its customers, such as limits and opening times. `null` until it has told. */
export class SettingsService extends FetchingBloc<BankSettings | null> {
  static readonly registeredName = 'blocs_settings_api.SettingsApiBloc';

  constructor() {
    super(null, 'settings');
  }

  protected async fetch(): Promise<BankSettings | null> {
    const { data, isNoContent } = await send(fetchBankSettings());
    if (isNoContent) return this.current;
    if (!data) throw new AnswerError('The answer cannot be read.');
    return data;
  }
}
