import { ProductsOverview } from '../products/ProductsOverview';
import { ProfileButton } from './ProfileButton';
import css from './StartTabPage.module.css';

/** The customer's products, and what he can do with them. */
export function StartTabPage() {
  return (
    <>
      <header className={css.bar}>
        <ProfileButton />
      </header>
      <main className={css.page}>
        <ProductsOverview />
      </main>
    </>
  );
}
