import Supercluster from 'supercluster';
import type { Location } from '../../platform/geolocator.ts';
import type { Region } from '../../ui/map/mapControllerHandle.ts';
import { distanceKm } from './distance.ts';

/** What stands on the map at one place. */
export interface Cluster extends Location {
  /** The cluster's id, or the position of a single point in the list. */
  readonly id: number;
  /** 1 for a single point. */
  readonly pointCount: number;
}

type PointProperties = { readonly index: number };
export type ClusterIndexSet = Supercluster<PointProperties>;

/**
 * From zoom 5 to 22 points within 50 pixels of each other stand as one. `places` has the longitude and the
 * latitude of each in turn.
 */
export function buildClusterIndexSet(places: Float64Array): ClusterIndexSet {
  const options = { minZoom: 5, maxZoom: 22, radius: 400, extent: 2048, nodeSize: 64 };
  return new Supercluster<PointProperties>(options).load(
    Array.from({ length: places.length / 2 }, (_, index) => ({
      type: 'Feature',
      properties: { index },
      geometry: { type: 'Point', coordinates: [places[index * 2]!, places[index * 2 + 1]!] },
    })),
  );
}

/** All within the circle around the region, so that the edges stay filled while the map is pulled a little. */
export function queryClusters(clusters: ClusterIndexSet, zoom: number, region: Region): Cluster[] {
  const { south, west, north, east } = region;
  const centre = { latitude: (south + north) / 2, longitude: (west + east) / 2 };
  const radius = distanceKm(centre, { latitude: north, longitude: west });
  const margin = north - south + east - west;
  return clusters
    .getClusters([west - margin, south - margin, east + margin, north + margin], zoom)
    .map(({ properties, geometry }) => {
      const [longitude = 0, latitude = 0] = geometry.coordinates;
      return 'cluster' in properties
        ? { longitude, latitude, id: properties.cluster_id, pointCount: properties.point_count }
        : { longitude, latitude, id: properties.index, pointCount: 1 };
    })
    .filter((cluster) => distanceKm(centre, cluster) <= radius);
}

/** The positions in the list of all points that a cluster stands for. */
export function clusterPoints(clusters: ClusterIndexSet, clusterId: number): number[] {
  return clusters.getLeaves(clusterId, Number.POSITIVE_INFINITY).map(({ properties }) => properties.index);
}
