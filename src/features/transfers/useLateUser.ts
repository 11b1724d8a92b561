import { useState } from 'react';
import type { UserDataModel } from '../../models/personalData.ts';
import type { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { useAskAgain } from '../../ui/gates/useAskAgain.ts';
import { loadUser } from './transferFields.ts';

type FilledField = readonly [FormFieldControl<string>, (user: UserDataModel) => string | null];

/** Fills in what the bank could not tell of the customer when the form opened, unless he writes it himself. */
export function useLateUser(...fields: readonly FilledField[]): void {
  const [isMissing, setMissing] = useState(() => fields.some(([control]) => !control.value));
  useAskAgain(isMissing, async () => {
    const user = await loadUser();
    if (!user) return;
    setMissing(false);
    for (const [control, read] of fields) if (!control.value) control.setValue(read(user));
  });
}
