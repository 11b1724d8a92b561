import type { ReactNode } from 'react';
import { usePage } from '../../core/navigation/page.ts';
import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { askToConfirm } from '../../ui/dialogs/askToConfirm.tsx';
import { showSnackBar } from '../../ui/dialogs/snackBar.ts';
import { FieldStack } from '../../ui/fields/FieldStack.tsx';
import { FormSubmitButton } from '../../ui/fields/FormSubmitButton.tsx';
import type { FormControlGroup } from '../../ui/forms/formControlGroup.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import css from './FiltersScreen.module.css';

interface FiltersScreenProps {
  /** A `ListFilterForm` of the list's group "advanced". */
  form: FormControlGroup & { apply(): void };
  /** The fields of the form. */
  children: ReactNode;
}

/** All that a list can be searched for. Going back without the button leaves the list as it is. */
export function FiltersScreen({ form, children }: FiltersScreenProps) {
  const page = usePage();

  function apply(): void {
    form.apply();
    page?.close();
  }

  async function clear(): Promise<void> {
    const isSure = await askToConfirm({
      title: 'Wyczyść filtry',
      text: 'Czy na pewno wyczyścić filtry?',
      confirm: 'WYCZYŚĆ',
    });
    if (!isSure) return;
    form.reset();
    apply();
    showSnackBar('Filtry zostały wyczyszczone');
  }

  return (
    <ScreenFrame
      title="Filtry"
      actions={<AppIconButton icon="filter-x" label="Wyczyść filtry" onPress={() => void clear()} />}
    >
      <FieldStack className={css.fields}>
        {children}
        <FormSubmitButton form={form} label="ZASTOSUJ FILTRY" onSubmit={apply} />
      </FieldStack>
    </ScreenFrame>
  );
}
