import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { PointOfService } from '../../models/pointsOfService.ts';
import type { Location } from '../../platform/geolocator.ts';
import type { MapControllerHandle, Region } from '../../ui/map/mapControllerHandle.ts';
import { buildClusterIndexSet, clusterPoints, queryClusters } from './clusterIndex.ts';
import { type Clusters, type ClusterTasks, packed } from './clusters.ts';
import {
  ClusterTappedState,
  MapMarkerBloc,
  type MarkersReadyState,
  PointTappedState,
  PopupHiddenState,
} from './mapMarkerBloc.ts';

/** The work of the worker, but in this process. */
function clustersHere(): Pick<Clusters, 'run'> {
  let index: ReturnType<typeof buildClusterIndexSet>;
  const tasks: ClusterTasks = {
    build: (places) => {
      index = buildClusterIndexSet(places);
    },
    query: (zoom, region) => queryClusters(index, zoom, region),
    pointsOf: (clusterId) => clusterPoints(index, clusterId),
  };
  return { run: async (task, ...args) => (tasks[task] as (...args: unknown[]) => never)(...args) };
}

const krakow = { latitude: 50.06, longitude: 19.94 };
/** About 700 metres from there. */
const nearby = { latitude: 50.06, longitude: 19.95 };
const kielce = { latitude: 50.87, longitude: 20.63 };
const poland: Region = { south: 49, west: 14, north: 55, east: 24 };

describe('clusters', () => {
  const index = buildClusterIndexSet(packed([kielce, nearby, krakow]));

  it.each([
    [2, [3]],
    [5, [3]],
    [8, [1, 2]],
    [12, [1, 2]],
    [14, [1, 1, 1]],
    [30, [1, 1, 1]],
  ])('at zoom %i hold %j points', (zoom, counts) => {
    const found = queryClusters(index, zoom, poland);
    expect(found.map(({ pointCount }) => pointCount).sort()).toEqual(counts);
  });

  it('tell which points they stand for', () => {
    const cluster = queryClusters(index, 8, poland).find(({ pointCount }) => pointCount === 2)!;
    expect(clusterPoints(index, cluster.id).sort()).toEqual([1, 2]);
  });

  it('reach as far as the corners of what is seen', () => {
    const seen = { south: 50, west: 19.9, north: 50.2, east: 20 };
    const at = (latitude: number, longitude: number) =>
      queryClusters(buildClusterIndexSet(packed([{ latitude, longitude }])), 20, seen).length;
    expect([at(50.1, 20.05), at(50.1999, 19.9001), at(50.1, 20.2), at(50.23, 19.95)]).toEqual([1, 1, 0, 0]);
  });
});

describe('the map', () => {
  const points = [kielce, nearby, krakow].map((place, id) => new PointOfService({ id: id + 40, ...place }));
  const unreadable = new PointOfService({ id: 7 });
  let zoom: number;
  let events: Map<string, () => void>;
  let frames: [Location, Location][];
  let bloc: MapMarkerBloc;

  const map = {
    get zoom() {
      return zoom;
    },
    visibleRegion: poland,
    screenCoordinate: ({ latitude, longitude }: Location) => ({ x: longitude, y: latitude }),
    frame: (one: Location, other: Location) => frames.push([one, other]),
    moveTo: (_: Location, next: number) => {
      zoom = next;
    },
    keepNamesOff: () => {},
    on: (event: string, run: () => void) => {
      events.set(event, run);
      return () => events.delete(event);
    },
  } as unknown as MapControllerHandle;

  const markers = () => (bloc.currentState as MarkersReadyState).markers;
  const rest = () => vi.advanceTimersByTimeAsync(60);

  beforeEach(async () => {
    vi.useFakeTimers();
    [zoom, events, frames] = [8.7, new Map(), []];
    bloc = new MapMarkerBloc(clustersHere(), [unreadable, ...points], points[2]!, nearby);
    bloc.onMapCreated(map);
    await rest();
  });
  afterEach(() => {
    bloc.dispose();
    expect(events.size).toBe(0);
    vi.useRealTimers();
  });

  it('shows the customer and what is near him, then each point once, alone or in a cluster', () => {
    expect(frames).toEqual([[nearby, krakow]]);
    expect(markers().map(({ point, pointCount }) => point?.id ?? pointCount)).toEqual([40, 2]);
  });

  it('tells of the marker that is tapped, until the map moves', async () => {
    const [alone, cluster] = markers();
    bloc.onMarkerTapped(alone!);
    expect(bloc.currentState).toBeInstanceOf(PointTappedState);
    expect(bloc.currentState).toMatchObject({ point: points[0], x: expect.closeTo(20.63) });
    bloc.onMarkerTapped(cluster!);
    expect(bloc.currentState).toBeInstanceOf(ClusterTappedState);
    expect((await bloc.clusterPointsOf(cluster!.id)).map(({ id }) => id)).toEqual([41, 42]);
    events.get('move')!();
    expect(bloc.currentState).toBeInstanceOf(PopupHiddenState);
  });

  it('draws its markers anew when it has come to rest', async () => {
    const before = markers();
    for (let i = 0; i < 5; i++) {
      events.get('move')!();
      events.get('moveend')!();
      await vi.advanceTimersByTimeAsync(20);
    }
    expect(bloc.currentState).toBeInstanceOf(PopupHiddenState);
    zoom = 14;
    await rest();
    expect([before.length, markers().length]).toEqual([2, 3]);
  });

  it('goes one step nearer to a cluster', () => {
    bloc.zoomInAt(krakow);
    expect(zoom).toBe(9.7);
  });
});
