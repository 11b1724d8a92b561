/** The map library and what it draws. Loaded with the first map. */
import {
  addProtocol,
  Map as MapLibreMap,
  type MapOptions,
  type StyleSpecification,
  setTrustedTypesPolicy,
  setWorkerUrl,
} from 'maplibre-gl';
import { appContext } from '../../core/appContext.ts';
import { appLogger } from '../../core/log.ts';
import { workerAddress } from '../../core/worker.ts';
import type { Location } from '../../platform/geolocator.ts';
import { fetchThroughHost, hostProtocol, loadBankStyle, throughHost } from './bankStyle.ts';
import { groundStyle } from './groundStyle.ts';
import { lngLat, markerSource } from './mapControllerHandle.ts';
import workerFile from './mapWorker.ts?worker&url';

setWorkerUrl(workerFile);
// The library shows no texts of its own: the attribution is drawn by `MapView`.
setTrustedTypesPolicy({ createHTML: () => '', createScriptURL: workerAddress });
addProtocol(hostProtocol, fetchThroughHost);

/** What the ground that comes with the application covers. */
const ground = { west: 0, south: 38, east: 38, north: 64 };

/** As large as a marker. */
const room = { width: 40, height: 48 };

/** Answers when places can be put on it. */
export async function openMap(container: HTMLElement, centre: Location, zoom: number): Promise<MapLibreMap> {
  const { style, comesInParts, ...options } = await mapOptions(centre);
  const map = new MapLibreMap({
    ...options,
    container,
    style: withRoomForMarkers(style),
    center: lngLat(centre),
    zoom: zoom - 1,
    // Zoom 5 to 21, as phones count it.
    minZoom: 4,
    maxZoom: 20,
    attributionControl: false,
    dragRotate: false,
    touchPitch: false,
    pitchWithRotate: false,
    fadeDuration: 150,
    locale: { 'Map.Title': 'Mapa' },
  });
  map.touchZoomRotate.disableRotation();
  map.keyboard.disableRotation();
  map.on('error', ({ error }) => appLogger().warning('A part of the map is missing.', error));
  if (comesInParts) showWhole(map);
  await map.once('style.load');
  map.addImage(markerSource, { ...room, data: new Uint8Array(room.width * room.height * 4) });
  return map;
}

interface GroundOptions extends Omit<MapOptions, 'container'> {
  style: StyleSpecification;
  /** One large area after another, each in a colour of its own. */
  comesInParts?: boolean;
}

async function mapOptions(centre: Location): Promise<GroundOptions> {
  const { mapStyle } = appContext().settings;
  if (mapStyle) {
    try {
      return { style: await loadBankStyle(mapStyle), transformRequest: throughHost };
    } catch (error) {
      appLogger().warning("The bank's map cannot be reached.", error);
    }
  }
  return { style: groundStyle(), comesInParts: true, maxBounds: boundsFor(centre) };
}

/** The ground appears once all of it is drawn: else the screen would change its colour several times. */
function showWhole(map: MapLibreMap): void {
  const { style } = map.getCanvas();
  style.opacity = '0';
  void map.once('load').then(() => {
    style.opacity = '1';
  });
}

/** A map that opens within the drawn ground does not leave it. Other places show without any ground. */
function boundsFor(centre: Location): MapOptions['maxBounds'] {
  const { west, south, east, north } = ground;
  const [longitude, latitude] = lngLat(centre);
  const isOnGround = longitude > west && longitude < east && latitude > south && latitude < north;
  return isOnGround ? [west, south, east, north] : undefined;
}

/** An unseen picture stands where each marker does, so that names step aside. */
function withRoomForMarkers({ sources, layers, ...style }: StyleSpecification): StyleSpecification {
  return {
    ...style,
    sources: {
      ...sources,
      [markerSource]: { type: 'geojson', data: { type: 'FeatureCollection', features: [] } },
    },
    layers: [
      ...layers,
      {
        id: markerSource,
        type: 'symbol',
        source: markerSource,
        layout: { 'icon-image': markerSource, 'icon-anchor': 'bottom', 'icon-allow-overlap': true },
      },
    ],
  };
}
