import { fetchSystemFeatures } from '../../api/system.ts';
import { FeatureFlagsModel } from '../../models/system.ts';
import { BiometricAuthPlugin } from '../../platform/biometrics.ts';
import { FetchingBloc } from '../bloc/fetchingBloc.ts';
import { AnswerError } from '../rest/answer.ts';
import { send } from '../rest/send.ts';

/** The optional functions that the bank offers and this phone can do; all off until the bank has answered. */
export class FeatureFlagsBloc extends FetchingBloc<FeatureFlagsModel> {
  static readonly registeredName = 'blocs_feature.FeatureBloc';

  constructor() {
    super(new FeatureFlagsModel(), { subject: 'features' });
  }

  protected async fetch(): Promise<FeatureFlagsModel> {
    const { data } = await send(fetchSystemFeatures());
    if (!data) throw new AnswerError('The answer cannot be read.');
    const hasBiometrics = (await BiometricAuthPlugin.biometricTypes()).length > 0;
    return new FeatureFlagsModel({
      ...data,
      mobileSignatureLogin: hasBiometrics && data.mobileSignatureLogin === true,
      mobileSignatureSign: hasBiometrics && data.mobileSignatureSign === true,
    });
  }
}
