import type { Location } from '../../platform/geolocator.ts';
import { ModalProgress } from '../states/ModalProgress.tsx';
import { MapHost } from './MapHost.tsx';
import { MapMarker, MapView } from './MapView.tsx';
import { singlePointZoom } from './mapControllerHandle.ts';
import { checkAnyMapServices } from './mapServices.ts';
import { PicturePin, PlainPin } from './pins.tsx';

interface PointMapViewProps {
  location: Location;
  /** The picture of its marker. */
  marker?: string;
}

/** A map with one place on it; nothing on a phone without maps. */
export function PointMapView({ location, marker }: PointMapViewProps) {
  return (
    <MapHost check={checkAnyMapServices} waiting={<ModalProgress busy />}>
      <MapView centre={location} zoom={singlePointZoom} onCreated={(map) => map.keepNamesOff([location])}>
        <MapMarker at={location}>{marker ? <PicturePin path={marker} /> : <PlainPin />}</MapMarker>
      </MapView>
    </MapHost>
  );
}
