import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { usePage } from '../../core/navigation/page.ts';
import { type TranslateKeys, translate } from '../../core/translate.ts';
import { orderTypes } from '../../models/orders.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PaymentRecipientBloc } from './paymentRecipientBloc.ts';
import { RecipientCategoryList } from './RecipientCategoryList.tsx';

const titles: Readonly<Record<number, TranslateKeys>> = {
  [orderTypes.domestic]: 'view_payment_recipient_list_form_app_bar_internal_label',
  [orderTypes.tax]: 'view_payment_recipient_list_form_app_bar_us_label',
  [orderTypes.foreign]: 'view_payment_recipient_list_form_app_bar_external_label',
  [orderTypes.phone]: 'view_payment_recipient_list_form_app_bar_mobile_label',
};

/** Answers the form that opened it whom the customer has chosen. */
export function PaymentRecipientListFormScreen({ orderType }: { orderType: number }) {
  const recipients = useOwnBloc(() => new PaymentRecipientBloc([orderType]));
  const page = usePage();
  return (
    <ScreenFrame title={translate(titles[orderType] ?? 'view_payment_recipient_list_form_app_bar_label')}>
      <RecipientCategoryList
        recipients={recipients}
        onChoose={(recipient) => page?.close(recipient)}
        empty={{
          header: translate('view_payment_recipient_list_form_no_content_label'),
          body: translate('view_payment_recipient_list_form_no_content_body'),
        }}
      />
    </ScreenFrame>
  );
}
