import { fetchBankSettings } from '../../api/settings.ts';
import type { BankSettings } from '../../models/bankSettings.ts';
import { FetchingBloc } from '../bloc/fetchingBloc.ts';
import { send } from '../rest/send.ts';

/** What the bank has set for its customers, such as limits and opening times. `null` until it has told. */
export class SettingsService extends FetchingBloc<BankSettings | null> {
  static readonly registeredName = 'blocs_settings_api.SettingsApiBloc';

  constructor() {
    super(null, { subject: 'settings' });
  }

  protected async fetch(): Promise<BankSettings | null> {
    const { data } = await send(fetchBankSettings());
    return data ?? this.current;
  }
}
