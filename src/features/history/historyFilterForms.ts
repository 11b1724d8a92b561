import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { LoadedState } from '../../core/bloc/loadState.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { AclFlag, AclLevel, hasBits } from '../../core/rights/rights.ts';
import { BlikSettingsBloc } from '../../core/settings/blikSettings.ts';
import { transferTypes } from '../../models/transferTypes.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import type { SelectOption } from '../../ui/forms/formModel.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { operationFields, operationFilters } from '../lists/advancedFilterForms.ts';
import { FilterMappers } from '../lists/filterMappers.ts';
import { ListFilterForm } from '../lists/listFilterForm.ts';
import type { HistoryListBloc } from './historyListBloc.ts';

/** Whose history is shown, and whether all of it. Applies at once. The account is held by its id. */
export class HistoryBasicFilterForm extends ListFilterForm<{
  accountId: FormFieldControl<number>;
  discretion: FormFieldControl<string>;
}> {
  /** Without `accountId` it opens with the first account. */
  constructor(list: HistoryListBloc, accountId: number | null = null) {
    super(
      {
        accountId: new FormFieldControl<number>({
          required: true,
          value: accountId,
          options: accountOptions(),
        }),
        discretion: new FormFieldControl<string>({
          options: [
            { value: '', label: null },
            { value: 'f', label: 'Przychody' },
            { value: 't', label: 'Wydatki' },
          ],
        }),
      },
      {
        list,
        group: 'basic',
        filters: {
          accountId: FilterMappers.id('accountId'),
          discretion: FilterMappers.text('discretion', 'null_or_='),
        },
        appliesAfter: 0,
      },
    );
    this.subscription.add(
      accountBloc().stateStream.subscribe((state) => {
        if (state instanceof LoadedState) this.offerAccounts();
      }),
    );
  }

  /** The chosen account stays as long as the customer has it. */
  private offerAccounts(): void {
    const control = this.controls.accountId.setOptions(accountOptions());
    const [first] = control.model.options;
    if (control.value === null && first) control.setValue(first.value);
  }
}

/** The accounts whose history the customer may see. */
const accountOptions = (): SelectOption<number>[] =>
  accountBloc().current.flatMap(({ accountId, friendlyName, rights }) =>
    accountId !== null && hasBits(rights, AclFlag.history) ? { value: accountId, label: friendlyName } : [],
  );

const advancedFields = () => {
  const { senderReceiver, title, ...ranges } = operationFields();
  const transferType = new FormFieldControl<string>({
    label: 'TYP OPERACJI',
    optionsLoader: loadTransferTypes,
  });
  return { senderReceiver, title, transferType, ...ranges };
};

/** For the screen with all filters; its button applies them. */
export class HistoryAdvancedFilterForm extends ListFilterForm<ReturnType<typeof advancedFields>> {
  constructor(list: HistoryListBloc) {
    const filters = { ...operationFilters, transferType: FilterMappers.text('transferType', '=') };
    super(advancedFields(), { list, group: 'advanced', filters });
  }
}

/** The kinds of operations that the customer can order. */
async function loadTransferTypes(): Promise<SelectOption<string>[]> {
  const acl = blocProvider.get(AclService);
  const blik = await blocProvider.get(BlikSettingsBloc).value;
  const options: SelectOption<string>[] = [{ value: '', label: '- wybierz -', colour: 'text-hint' }];
  for (const { code, name, right, creates } of transferTypes) {
    const isOffered = right
      ? await acl.checkAccess(right, creates ? AclLevel.create : AclLevel.use)
      : code === 'L' && blik.enabled;
    if (isOffered) options.push({ value: code, label: name });
  }
  return options;
}
