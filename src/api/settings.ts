import { BankParameters, BankSettings } from '../models/bankSettings.ts';
import { int, mapOf, nested } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { RestRequest } from './restRequest.ts';
import { OperationAuthorization } from './signing.ts';

export class MobileSettingsRequest extends record('api.RestSettingsCreateRequest', {
  settingArray: mapOf(int),
}) {}

export class MobileSettingsSaveResponse extends record('api.RestSettingsCreateResponse', {
  authorization: nested(() => OperationAuthorization),
  id: int,
}) {}

export const fetchBankSettings = () =>
  RestRequest.create('settings', BankSettings).setCacheEnabled(false).setQuiet();

export const fetchBankParameters = () =>
  RestRequest.create('settings', BankParameters).setPathSuffix('sbi').setCacheEnabled(false);

/** Saves what the quick preview shows. */
export const saveMobileSettings = (settingArray: Map<string, number | null>) =>
  RestRequest.create('settings', MobileSettingsSaveResponse)
    .setMethod('post')
    .setPathSuffix('mobile')
    .setWrites()
    .setBody(new MobileSettingsRequest({ settingArray }));
