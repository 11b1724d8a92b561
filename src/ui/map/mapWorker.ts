/**
 * The map library's worker. It finds the application's own map by itself, under addresses such as `ground://water`:
 * coming from the page, so many points would hold that up.
 */
import type { AddProtocolAction } from 'maplibre-gl';
import LibraryWorker from 'maplibre-gl/dist/maplibre-gl-worker.mjs';
import { type Ground, loadGround } from './ground.ts';
import type { GroundPart } from './groundStyle.ts';

/** What the library's module leaves behind when it is imported. */
interface MapWorkerScope {
  worker: unknown;
  addProtocol(name: string, answer: AddProtocolAction): void;
}

const scope = self as unknown as MapWorkerScope;
// The build leaves out a module of which nothing is used.
if (!(scope.worker instanceof LibraryWorker)) throw new Error('The map library did not start.');

let ground: Promise<Ground> | undefined;

scope.addProtocol('ground', async ({ url }) => {
  ground ??= loadGround();
  return { data: (await ground)[url.split('//')[1] as GroundPart] };
});
