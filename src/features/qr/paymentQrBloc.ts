import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { FailedState } from '../../core/bloc/loadState.ts';
import { SendingBloc } from '../../core/bloc/sendingBloc.ts';
import { sharePicture } from '../../platform/share.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { PaymentQrForm } from './paymentQrForm.ts';
import { generateQrImage } from './paymentQrImage.ts';

/** Without an account there is nothing to be paid to. */
export class PaymentQrFormBloc extends ValueBloc<PaymentQrForm> {
  constructor() {
    super();
    this.owns(
      accountBloc().answers.subscribe(() => {
        if (this.currentState instanceof FailedState) void this.load();
      }),
    );
  }

  load(): Promise<void> {
    return this.loadValue(async () => {
      const form = new PaymentQrForm(await accountBloc().latest());
      this.owns(form);
      return form;
    });
  }
}

/** Hands the customer's code to another application, as a picture. */
export class PaymentQrBloc extends SendingBloc {
  shareQRCode(form: PaymentQrForm): Promise<void> {
    return this.sendOnce('shareQRCode', async () => {
      await sharePicture(`kod_qr_${Date.now()}.png`, await generateQrImage(form), 'Proszę o przelew');
    });
  }
}
