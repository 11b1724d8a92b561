import { RestHeaderNames, RestRequest } from '../../api/restRequest.ts';
import { BankRecord } from '../../models/bank.ts';
import { isCertificate } from '../appContext.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { appLogger } from '../log.ts';
import { AnswerError } from '../rest/answer.ts';
import { buildDailyApplicationId } from '../rest/preparer.ts';
import { send } from '../rest/send.ts';
import { ConfigNotSetError } from './appErrors.ts';
import { ConfigBloc } from './configBloc.ts';

export const configurationResource = 'mobile-banks';

/** How to reach one bank, as the maker's central service knows it. */
export async function fetchBankConfiguration(identifier: string): Promise<BankRecord> {
  try {
    const environment = blocProvider.get(ConfigBloc).current;
    if (!environment) throw new ConfigNotSetError();
    const { host, port, authorization, certificate } = environment;
    const request = RestRequest.create(configurationResource, BankRecord)
      .setPathSuffix(encodeURIComponent(identifier))
      // A failure of this service is neither the bank's maintenance nor the end of a session.
      .setErrorHookEnabled(false)
      .setBaseUrlIfAbsent(`https://${host}:${port}/`.replace(':443/', '/'))
      .setConnectionSettingsIfAbsent({ certificate })
      .putHeaderIfAbsent(RestHeaderNames.applicationId, await buildDailyApplicationId())
      // The call belongs to no session, so its answer counts after a logout, too.
      .setLasting(authorization, RestHeaderNames.authorization);
    const { data } = await send(request);
    if (!data) throw new AnswerError('The answer cannot be read.');
    return data;
  } catch (error) {
    appLogger('REST_API').severe('Erro while get data from tools api.', error);
    throw error;
  }
}

/** Whether a configuration tells enough to reach the bank; half of one would cut the phone off from it. */
export function isReachable({ bankIdentifier, bankIp, bankCertKeyPem }: BankRecord): boolean {
  return Boolean(bankIdentifier && bankIp) && isCertificate(bankCertKeyPem);
}
