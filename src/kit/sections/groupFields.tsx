import { useState } from 'react';
import { NotificationHoursEditor } from '../../features/notifications/NotificationHoursEditor.tsx';
import { NotificationLimitField } from '../../features/notifications/NotificationLimitField.tsx';
import { NotificationScheduleField } from '../../features/notifications/NotificationScheduleField.tsx';
import { ConsentCheckboxField } from '../../features/regulations/ConsentCheckboxField.tsx';
import { AccountModel } from '../../models/accounts.ts';
import { type ConsentItem, Regulation } from '../../models/regulation.ts';
import { AmountRangeField } from '../../ui/fields/AmountRangeField.tsx';
import { DateRangeField } from '../../ui/fields/DateRangeField.tsx';
import { FieldStack } from '../../ui/fields/FieldStack.tsx';
import { SplitPaymentOption } from '../../ui/fields/SplitPaymentOption.tsx';
import { AmountRangeFilterGroup } from '../../ui/forms/amountRange.ts';
import { DateRangeFormGroup } from '../../ui/forms/dateRange.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import {
  NotificationHoursFormGroup,
  NotificationLimitFormGroup,
  NotificationScheduleFormGroup,
} from '../../ui/forms/notificationGroups.ts';
import { Specimen } from '../SectionPage.tsx';

const regulations = [
  new Regulation({ id: 1, name: 'Regulamin', link: true, required: true }),
  new Regulation({ id: 2, name: 'Zgoda', link: false, content: 'Zgodę możesz odwołać w każdej chwili.' }),
];

function createGroups() {
  const text = (label: string, hint: string, maxLength?: number) =>
    new FormFieldControl<string>({ label, hint, maxLength, required: true });
  const consent = (regulation: Regulation, label: string) =>
    new FormFieldControl<ConsentItem>({
      label,
      required: regulation.required ?? false,
      value: { accepted: false, regulation },
    });
  const account = new AccountModel({ vatAccountAvailableAmount: 1250.4, currency: 'PLN' });
  return {
    dates: new DateRangeFormGroup().setValue({ mode: 'custom', rangeDown: '2026-04-01' }),
    amounts: new AmountRangeFilterGroup(),
    days: new NotificationScheduleFormGroup().setValue({ everyday: false, weekdays: [1] }),
    hours: new NotificationHoursFormGroup().setValue({ allDay: false, hours: [9, 17] }),
    limit: new NotificationLimitFormGroup(
      { label: 'Powiadamiaj od kwoty', value: true, required: true },
      { hint: 'Podaj kwotę', required: true },
    ),
    consents: [
      consent(regulations[0]!, 'Regulamin świadczenia usług bankowości elektronicznej'),
      consent(regulations[1]!, 'przesyłanie informacji handlowych'),
    ],
    splitPayment: {
      splitPaymentAdd: new FormFieldControl<boolean>({ label: 'Płatność podzielona', value: true }),
      splitPaymentProviderIdentifier: text('IDENTYFIKATOR DOSTAWCY', 'Podaj identyfikator dostawcy', 14),
      splitPaymentInvoiceNumber: text('NUMER FAKTURY', 'Podaj numer faktury', 35),
      splitPaymentVatAmount: text('KWOTA VAT Z FAKTURY', 'Podaj kwotę VAT z faktury'),
      splitPaymentDescription: text('OPIS PŁATNOŚCI', 'Podaj opis płatności', 33),
      accountId: new FormFieldControl<AccountModel>({ value: account }),
    },
  };
}

function GroupFields() {
  const [groups] = useState(createGroups);
  return (
    <>
      <Specimen title="Ranges">
        <DateRangeField group={groups.dates} />
        <AmountRangeField group={groups.amounts} />
      </Specimen>
      <Specimen title="Notifications">
        <NotificationScheduleField group={groups.days} />
        <NotificationHoursEditor group={groups.hours} />
        <NotificationLimitField group={groups.limit} />
      </Specimen>
      <Specimen title="Consents">
        <FieldStack>
          {groups.consents.map((control) => (
            <ConsentCheckboxField key={control.model.label} control={control} />
          ))}
        </FieldStack>
      </Specimen>
      <Specimen title="Split payment">
        <FieldStack>
          <SplitPaymentOption controls={groups.splitPayment} account={groups.splitPayment.accountId.value} />
        </FieldStack>
      </Specimen>
    </>
  );
}

export default { title: 'Groups of fields', View: GroupFields };
