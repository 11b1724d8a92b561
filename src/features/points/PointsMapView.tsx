import { useState } from 'react';
import { useOnState, useOwnBloc } from '../../core/bloc/hooks.ts';
import type { Location } from '../../platform/geolocator.ts';
import { MapHost } from '../../ui/map/MapHost.tsx';
import { MapMarker, MapView } from '../../ui/map/MapView.tsx';
import { checkMapServices } from '../../ui/map/mapServices.ts';
import { PicturePin, PlainPin } from '../../ui/map/pins.tsx';
import { ErrorMessageView } from '../../ui/states/ErrorMessageView.tsx';
import type { Clusters } from './clusters.ts';
import {
  ClusterTappedState,
  MapMarkerBloc,
  type MarkerFeature,
  MarkersReadyState,
  PointTappedState,
} from './mapMarkerBloc.ts';
import { ClusterBubble, PointBubble } from './markerBubbles.tsx';
import { markerImageFor } from './markerImages.ts';
import type { ProcessedPoints } from './pointLists.ts';
import { clusterCount, placeOf } from './pointTexts.ts';
import css from './PointsMapView.module.css';

/** The middle of Poland. */
const country: Location = { latitude: 52.196667, longitude: 19.356389 };

interface PointsMapViewProps {
  clusters: Clusters;
  points: ProcessedPoints;
  /** Where the customer is. */
  device: Location | null;
}

/** All branches and cash machines on a map; those that are close to each other stand as one. */
export function PointsMapView({ clusters, points, device }: PointsMapViewProps) {
  const bloc = useOwnBloc(() => new MapMarkerBloc(clusters, points.allPoints, points.nearestPoint, device));
  const [markers, setMarkers] = useState<readonly MarkerFeature[]>([]);
  const [tapped, setTapped] = useState<PointTappedState | ClusterTappedState | null>(null);
  useOnState(bloc, (state) => {
    // A bubble that was opened while the markers were sought stays open.
    if (state instanceof MarkersReadyState) return setMarkers(state.markers);
    const isTap = state instanceof PointTappedState || state instanceof ClusterTappedState;
    setTapped(isTap ? state : null);
  });
  const failure = (
    <ErrorMessageView className={css.failure} header="Błąd mapy" message="Wystąpił błąd ładowania mapy" />
  );
  return (
    <MapHost check={checkMapServices} failure={failure}>
      <MapView
        centre={device ?? country}
        zoom={device ? 12 : 5}
        onCreated={(map) => bloc.onMapCreated(map)}
        failure={failure}
      >
        {markers.map((marker) => (
          <MapMarker key={`${marker.point ? 'point' : 'cluster'} ${marker.id}`} at={marker}>
            <MarkerButton marker={marker} onPress={() => bloc.onMarkerTapped(marker)} />
          </MapMarker>
        ))}
        {device && (
          <MapMarker at={device}>
            <PlainPin />
          </MapMarker>
        )}
        {tapped instanceof PointTappedState && <PointBubble bloc={bloc} tapped={tapped} />}
        {tapped instanceof ClusterTappedState && <ClusterBubble bloc={bloc} tapped={tapped} />}
      </MapView>
    </MapHost>
  );
}

function MarkerButton({ marker, onPress }: { marker: MarkerFeature; onPress: () => void }) {
  const { point, pointCount } = marker;
  const label = point ? placeOf(point) : clusterCount(pointCount);
  return (
    <button
      type="button"
      className={`${css.marker} ${point ? '' : css.cluster}`}
      aria-label={label}
      onClick={onPress}
    >
      {point ? <PicturePin path={markerImageFor(point)} /> : pointCount > 9 ? '9+' : pointCount}
    </button>
  );
}
