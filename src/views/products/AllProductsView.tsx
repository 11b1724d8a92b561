import {
  ProductListBloc,
  ProductListEmpty,
  ProductListError,
  ProductListLoaded,
  ProductListLoading,
} from '../../blocs/products/productListBloc';
import { useOwnBloc } from '../../core/bloc/hooks';
import { translate } from '../../core/translate';
import { BlocStateView } from '../../ui/states/BlocStateView';
import { ErrorMessageView } from '../../ui/states/ErrorMessageView';
import { MissingContentView } from '../../ui/states/MissingContentView';
import { ModalProgress } from '../../ui/states/ModalProgress';
import css from './AllProductsView.module.css';
import { ProductPreviewWidget } from './ProductPreviewWidget';

const kinds = {
  loading: ProductListLoading,
  content: ProductListLoaded,
  noContent: ProductListEmpty,
  error: ProductListError,
};

/** All products in one strip. */
export function AllProductsView({ offersCategories }: { offersCategories: boolean }) {
  const bloc = useOwnBloc(() => new ProductListBloc());
  return (
    <BlocStateView
      bloc={bloc}
      kinds={kinds}
      className={css.state}
      loading={<ModalProgress busy />}
      noContent={
        <MissingContentView
          header="Brak produktów"
          body="Wygląda na to, że nie posiadasz produktów, które moglibyśmy Ci zaprezentować. Jeżeli posiadasz produkty bankowe i ich nie widzisz, prosimy o kontakt z bankiem w celu weryfikacji przyczyny."
        />
      }
      error={({ message }) => (
        <ErrorMessageView
          className={css.error}
          header={translate('view_product_cannot_load_product_label')}
          message={message}
          onRetry={() => void bloc.load()}
        />
      )}
    >
      {({ products }) => <ProductPreviewWidget products={products} offersCategories={offersCategories} />}
    </BlocStateView>
  );
}
