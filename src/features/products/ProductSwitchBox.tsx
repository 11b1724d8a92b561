import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { ProductCategorySettingsBloc } from '../../core/settings/deviceSettings.ts';
import { translate } from '../../core/translate.ts';
import { ProductCategorySettings } from '../../models/settings.ts';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { CardContainer } from '../../ui/layout/CardContainer.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './ProductSwitchBox.module.css';

/** Asks a customer with many products, once, whether he wants them by category. */
export function ProductSwitchBox() {
  return (
    <CardContainer className={css.box}>
      <AppTextLabel as="h2" text={translate('view_product_switch_box_label')} size={16} />
      <AppTextView as="p" text={translate('view_product_switch_box_description')} colour="text-2" />
      <div className={css.answers}>
        <AppTextButton label={translate('view_product_switch_box_no_button')} onPress={() => save(false)} />
        <AppTextButton label={translate('view_product_switch_box_yes_button')} onPress={() => save(true)} />
      </div>
    </CardContainer>
  );
}

function save(enabled: boolean): void {
  const section = blocProvider.get(ProductCategorySettingsBloc);
  void section.save(new ProductCategorySettings({ enabled, switcher: false }));
}
