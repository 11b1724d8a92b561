/** Runs beside the page, which thousands of points would hold up. */
import { buildClusterIndexSet, type ClusterIndexSet, clusterPoints, queryClusters } from './clusterIndex.ts';
import type { ClusterAnswer, ClusterTasks } from './clusters.ts';

let clusters: ClusterIndexSet;

const tasks: ClusterTasks = {
  build: (places) => {
    clusters = buildClusterIndexSet(places);
  },
  query: (zoom, region) => queryClusters(clusters, zoom, region),
  pointsOf: (clusterId) => clusterPoints(clusters, clusterId),
};

self.onmessage = ({ data: [task, ...args] }: MessageEvent<[keyof ClusterTasks, ...unknown[]]>) => {
  let answer: ClusterAnswer;
  try {
    answer = { result: (tasks[task] as (...args: unknown[]) => unknown)(...args) };
  } catch (error) {
    answer = { error: String(error) };
  }
  self.postMessage(answer);
};
