import { blocProvider } from '../../core/bloc/blocProvider';
import { useStream } from '../../core/bloc/hooks';
import { hasRights } from '../../core/rights/rights';
import { ProductCategorySettingsBloc } from '../../core/settings/deviceSettings';
import type { ProductType } from '../../models/products';
import type { ProductCategorySettings } from '../../models/settings';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder';
import { MissingContentView } from '../../ui/states/MissingContentView';
import { AllProductsView } from './AllProductsView';
import { ProductsByCategoryView } from './ProductsByCategoryView';
import { productKinds } from './productKinds';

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
  const section = blocProvider.get(ProductCategorySettingsBloc);
  const settings = useStream<ProductCategorySettings | null>(section.valueStream, null);
  if (!settings) return null;
  if (settings.enabled) return <ProductsByCategoryView kinds={kinds} />;
  return <AllProductsView offersCategories={settings.switcher === true} />;
}
