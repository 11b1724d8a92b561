/** Runs in the browser: the first clusters of many points as the map gets them, and from the bare library. */
import Supercluster from 'supercluster';
import { Random } from '../../bank/data/random.ts';
import { Clusters, packed } from '../../src/features/points/clusters.ts';

const count = 20_000;
const zoom = 5;
const region = { south: 49, west: 14, north: 55, east: 24 };

const random = new Random('points');
const locations = Array.from({ length: count }, () => ({
  latitude: 49 + random.next() * 6,
  longitude: 14 + random.next() * 10,
}));

function bare(): void {
  const index = new Supercluster({ minZoom: 5, maxZoom: 22, radius: 400, extent: 2048, nodeSize: 64 });
  index.load(
    locations.map(({ longitude, latitude }) => ({
      type: 'Feature',
      properties: {},
      geometry: { type: 'Point', coordinates: [longitude, latitude] },
    })),
  );
  index.getClusters([14, 49, 24, 55], zoom);
}

/** Started while the lists of points load. */
const clusters = new Clusters();
await clusters.run('build', packed([]));

async function onTheMap(): Promise<void> {
  void clusters.run('build', packed(locations));
  await clusters.run('query', zoom, region);
}

// Each in a page of its own: the second one would find the library warm.
const start = performance.now();
await (location.hash === '#bare' ? bare() : onTheMap());
document.title = String(performance.now() - start);
