import { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';
import type { PointOfService } from '../../models/pointsOfService.ts';
import type { Location } from '../../platform/geolocator.ts';
import type { MapControllerHandle } from '../../ui/map/mapControllerHandle.ts';
import type { Cluster } from './clusterIndex.ts';
import { type Clusters, packed } from './clusters.ts';
import { locationOf } from './pointLists.ts';

/** What a marker stands for: one point, or a cluster of several. */
export interface MarkerFeature extends Cluster {
  /** Missing for a cluster. */
  readonly point: PointOfService | null;
}

export abstract class MapMarkerState extends BlocState {}
export class MarkersBusyState extends MapMarkerState {}

export class MarkersReadyState extends MapMarkerState {
  constructor(readonly markers: readonly MarkerFeature[]) {
    super();
  }
}

/** `x` and `y` say where on the map the marker stands. */
export class PointTappedState extends MapMarkerState {
  constructor(
    readonly point: PointOfService,
    readonly x: number,
    readonly y: number,
  ) {
    super();
  }
}

export class ClusterTappedState extends MapMarkerState {
  constructor(
    readonly cluster: MarkerFeature,
    readonly x: number,
    readonly y: number,
  ) {
    super();
  }
}

/** The map moves, or the customer has turned to something else. */
export class PopupHiddenState extends MapMarkerState {}

/** So long the map has to rest before its markers are drawn anew. */
const restTime = 50;

/** What stands on the map of branches and cash machines, and what a tap does there. */
export class MapMarkerBloc extends HoldingBloc<MapMarkerState> {
  /** The points that have a place on the map. */
  private readonly points: readonly PointOfService[];
  private map: MapControllerHandle | null = null;
  private rest?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly clusters: Pick<Clusters, 'run'>,
    points: readonly PointOfService[],
    private readonly focusPoint: PointOfService | null,
    private readonly devicePosition: Location | null,
  ) {
    super();
    this.owns(() => clearTimeout(this.rest));
    this.points = points.filter(locationOf);
    const places = packed(this.points.map((point) => locationOf(point)!));
    this.clusters.run('build', places).catch((error) => this.logFailure('build', error));
    this.addState(new MarkersBusyState());
  }

  onMapCreated(map: MapControllerHandle): void {
    this.map = map;
    this.owns(map.on('move', () => this.hidePopup()));
    this.owns(map.on('moveend', () => this.onCameraIdle()));
    this.owns(map.on('click', () => this.hidePopup()));
    this.frameCamera();
    void this.refreshMarkers();
  }

  onMarkerTapped(marker: MarkerFeature): void {
    if (!this.map) return;
    const { x, y } = this.map.screenCoordinate(marker);
    const { point } = marker;
    this.addState(point ? new PointTappedState(point, x, y) : new ClusterTappedState(marker, x, y));
  }

  hidePopup(): void {
    if (!(this.currentState instanceof PopupHiddenState)) this.addState(new PopupHiddenState());
  }

  get zoom(): number {
    return this.map?.zoom ?? 5;
  }

  zoomInAt(location: Location): void {
    this.hidePopup();
    this.map?.moveTo(location, this.zoom + 1);
  }

  async clusterPointsOf(clusterId: number): Promise<PointOfService[]> {
    const indexes = await this.clusters.run('pointsOf', clusterId);
    return indexes.sort((one, other) => one - other).map((index) => this.points[index]!);
  }

  private onCameraIdle(): void {
    clearTimeout(this.rest);
    this.rest = setTimeout(() => void this.refreshMarkers(), restTime);
  }

  /** Shows the customer and what is nearest to him. */
  private frameCamera(): void {
    const focus = this.focusPoint && locationOf(this.focusPoint);
    if (focus && this.devicePosition) this.map?.frame(this.devicePosition, focus);
  }

  private async refreshMarkers(): Promise<void> {
    const { map } = this;
    if (!map) return;
    this.addState(new MarkersBusyState());
    try {
      const found = await this.clusters.run('query', Math.floor(map.zoom), map.visibleRegion);
      const markers = found.map((cluster) => ({
        ...cluster,
        point: cluster.pointCount === 1 ? this.points[cluster.id]! : null,
      }));
      map.keepNamesOff(this.devicePosition ? [...markers, this.devicePosition] : markers);
      this.addState(new MarkersReadyState(markers));
    } catch (error) {
      // What stood on the map before stays there.
      this.logFailure('refreshMarkers', error);
    }
  }
}
