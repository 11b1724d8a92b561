import type { Location } from '../../platform/geolocator.ts';
import { AppTopBar } from '../bars/AppTopBar.tsx';
import { PointMapView } from './PointMapView.tsx';
import css from './PointMapPage.module.css';

/** One place, such as that of a log-in, on a page of its own. */
export function PointMapPage({ location }: { location: Location }) {
  return (
    <>
      <AppTopBar title="Mapa" />
      <main className={css.page}>
        <PointMapView location={location} />
      </main>
    </>
  );
}
