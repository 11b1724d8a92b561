import { sendBankMessageReply } from '../../api/bankMessages.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { SendingBloc } from '../../core/bloc/sendingBloc.ts';
import { Delivery } from '../../core/session/delivery.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { FormControlGroup } from '../../ui/forms/formControlGroup.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { FormValidators } from '../../ui/forms/validators.ts';
import type { BankMessageBloc } from './bankMessageBloc.ts';
import { ownMessage, unknownMessage } from './ownMessage.ts';

const fields = () => ({
  message: new FormFieldControl<string>({
    hint: 'Napisz wiadomość...',
    required: true,
    maxLength: 200,
    validators: [FormValidators.minLength(2), FormValidators.maxLength(200)],
  }),
});

export class BankMessageReplyForm extends FormControlGroup<ReturnType<typeof fields>> {
  constructor() {
    super(fields(), {});
  }
}

/** Sends the customer's answer in a thread. His words stay in their field until the bank has them. */
export class BankMessageReplyBloc extends SendingBloc {
  readonly form = new BankMessageReplyForm();
  private readonly delivery = new Delivery(unknownMessage);

  constructor(private readonly thread: BankMessageBloc) {
    super();
    this.owns(this.form);
  }

  sendMessage(): Promise<void> {
    return this.sendOnce('sendMessage', async () => {
      const text = this.form.value.message ?? '';
      const request = sendBankMessageReply(this.thread.message.bankMessageId!, text);
      const isNew = await this.delivery.bring(request, () => this.thread.hasReceived(text));
      if (isNew) this.thread.add(ownMessage(text));
      this.form.reset();
      void blocProvider.get(RewsService).updateRews('bankMessages');
    });
  }
}
