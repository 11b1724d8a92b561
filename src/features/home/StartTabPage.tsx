import { EventsBellWidget } from '../events/EventsBellWidget.tsx';
import { ProductsOverview } from '../products/ProductsOverview.tsx';
import { ProfileButton } from './ProfileButton.tsx';
import css from './StartTabPage.module.css';

/** The customer's products, and what he can do with them. */
export function StartTabPage() {
  return (
    <>
      <header className={css.bar}>
        <ProfileButton />
        <EventsBellWidget />
      </header>
      <main className={css.page} aria-label="Start">
        <ProductsOverview />
      </main>
    </>
  );
}
