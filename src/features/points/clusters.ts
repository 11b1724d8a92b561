import { startWorker } from '../../core/worker.ts';
import type { Location } from '../../platform/geolocator.ts';
import type { Region } from '../../ui/map/mapControllerHandle.ts';
import type { Cluster } from './clusterIndex.ts';
import workerFile from './clusterWorker.ts?worker&url';

export interface ClusterTasks {
  build(places: Float64Array): void;
  query(zoom: number, region: Region): Cluster[];
  /** Positions in the list that the clusters were built from. */
  pointsOf(clusterId: number): number[];
}

export type ClusterAnswer = { result: unknown } | { error: string };

/** Numbers are ten times quicker to hand over than as many objects. */
export function packed(locations: readonly Location[]): Float64Array {
  const numbers = new Float64Array(locations.length * 2);
  for (const [i, { longitude, latitude }] of locations.entries()) numbers.set([longitude, latitude], i * 2);
  return numbers;
}

/** Groups the points of a map in the background. It takes a moment to start, which the lists need to load, too. */
export class Clusters {
  private readonly worker = startWorker(workerFile);
  /** The worker answers in the order in which it was asked. */
  private readonly waiting: ((answer: ClusterAnswer) => void)[] = [];

  constructor() {
    this.worker.onmessage = ({ data }: MessageEvent<ClusterAnswer>) => this.waiting.shift()?.(data);
    this.worker.onerror = ({ message }) => {
      for (const end of this.waiting.splice(0)) end({ error: message });
    };
  }

  run<T extends keyof ClusterTasks>(
    task: T,
    ...args: Parameters<ClusterTasks[T]>
  ): Promise<ReturnType<ClusterTasks[T]>> {
    return new Promise((resolve, reject) => {
      this.waiting.push((answer) => {
        if ('error' in answer) reject(new Error(answer.error));
        else resolve(answer.result as ReturnType<ClusterTasks[T]>);
      });
      this.worker.postMessage([task, ...args]);
    });
  }

  dispose(): void {
    this.worker.terminate();
  }
}
