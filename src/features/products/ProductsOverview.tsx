import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { useStream } from '../../core/bloc/hooks.ts';
import { hasRights } from '../../core/rights/rights.ts';
import { ProductCategorySettingsBloc } from '../../core/settings/deviceSettings.ts';
import { useSettings } from '../../core/settings/useSettings.ts';
import type { ProductType } from '../../models/products.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { MissingContentView } from '../../ui/states/MissingContentView.tsx';
import { isCramped } from '../../ui/text/textZoom.ts';
import { AuthShortcuts } from '../login/AuthShortcuts.tsx';
import { AllProductsView } from './AllProductsView.tsx';
import { ProductsByCategoryView } from './ProductsByCategoryView.tsx';
import { productKinds } from './productKinds.ts';

/** What the customer has at his bank: all in one strip, or each kind of product by itself. */
export function ProductsOverview() {
  return (
    <AclRightsBuilder>
      {(rights) => {
        const kinds = (Object.keys(productKinds) as ProductType[]).filter((kind) =>
          hasRights(rights, productKinds[kind].rights, { all: true }),
        );
        return kinds.length > 0 ? (
          <PermittedProducts kinds={kinds} />
        ) : (
          <MissingContentView
            header="Brak uprawnień"
            body="Wygląda na to, że nie masz uprawnień aby wyświetlać produkty bankowe."
          />
        );
      }}
    </AclRightsBuilder>
  );
}

function PermittedProducts({ kinds }: { kinds: readonly ProductType[] }) {
  const settings = useSettings(blocProvider.get(ProductCategorySettingsBloc));
  const isLow = useStream(isCramped, false);
  if (!settings) return null;
  // Where they would leave little room for the products, they scroll away with them.
  if (settings.enabled)
    return (
      <>
        {!isLow && <AuthShortcuts />}
        <ProductsByCategoryView kinds={kinds} top={isLow && <AuthShortcuts />} />
      </>
    );
  return <AllProductsView offersCategories={settings.switcher === true} />;
}
