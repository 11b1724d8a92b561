import { pushScreen } from '../../core/navigation/navigation.ts';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { ClusterPointsScreen } from './ClusterPointsScreen.tsx';
import { distanceText } from './distance.ts';
import { MapPointBubble } from './MapPointBubble.tsx';
import type { ClusterTappedState, MapMarkerBloc, PointTappedState } from './mapMarkerBloc.ts';
import { navigateToPoint } from './navigateToPoint.tsx';
import { addressLines, clusterCount, placeOf } from './pointTexts.ts';

/** From here on a cluster is small enough to be read as a list. */
const listZoom = 10;
const closestZoom = 21;

export function PointBubble({ bloc, tapped }: { bloc: MapMarkerBloc; tapped: PointTappedState }) {
  const { point, x, y } = tapped;

  function navigate(): void {
    bloc.hidePopup();
    void navigateToPoint(point);
  }

  return (
    <MapPointBubble
      label={placeOf(point)}
      x={x}
      y={y}
      onClose={() => bloc.hidePopup()}
      foot={
        <>
          <AppTextView text={distanceText(point.distance)} />
          <AppTextButton label="NAWIGUJ" onPress={navigate} />
        </>
      }
    >
      <AppTextView text={point.name} weight={600} maxLines={2} />
      {addressLines(point).map((line) => (
        <AppTextView key={line} text={line} colour="text-2" maxLines={2} />
      ))}
    </MapPointBubble>
  );
}

export function ClusterBubble({ bloc, tapped }: { bloc: MapMarkerBloc; tapped: ClusterTappedState }) {
  const { cluster, x, y } = tapped;
  const show = () => void pushScreen(<ClusterPointsScreen points={bloc.clusterPointsOf(cluster.id)} />);
  return (
    <MapPointBubble
      label="Wiele miejsc"
      x={x}
      y={y}
      onClose={() => bloc.hidePopup()}
      foot={
        <>
          {bloc.zoom >= listZoom && <AppTextButton label="POKAŻ" onPress={show} />}
          {bloc.zoom < closestZoom && (
            <AppTextButton label="PRZYBLIŻ" onPress={() => bloc.zoomInAt(cluster)} />
          )}
        </>
      }
    >
      <AppTextView text="Wiele miejsc" weight={600} />
      <AppTextView text={clusterCount(cluster.pointCount)} colour="text-2" />
    </MapPointBubble>
  );
}
