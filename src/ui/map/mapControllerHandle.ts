import type { GeoJSONSource, LngLatBoundsLike, Map as MapLibreMap } from 'maplibre-gl';
import type { Location } from '../../platform/geolocator.ts';

export interface Region {
  readonly south: number;
  readonly west: number;
  readonly north: number;
  readonly east: number;
}

/** Close enough to see one place and what is around it. */
export const singlePointZoom = 14.4746;

/** A marker's size in pixels: from its middle to a side, and from the place that it points at to its upper edge. */
const marker = { half: 19, height: 45 };

/**
 * Pixels that stay free at the edges when two places are shown at once: many, or where the map has no room for that,
 * what their markers need.
 */
const framePaddings = [
  100,
  { top: marker.height, right: marker.half, bottom: marker.height, left: marker.half },
];

/** What may be asked of a map that is on the screen. */
export class MapControllerHandle {
  private width = 0;
  private height = 0;

  constructor(private readonly map: MapLibreMap) {
    const measure = () => {
      const { clientWidth, clientHeight } = map.getContainer();
      [this.width, this.height] = [clientWidth, clientHeight];
    };
    measure();
    // A map that changes its size moves first, and tells so afterwards.
    map.on('movestart', measure);
    map.on('resize', measure);
  }

  /** The element that holds the markers: fingers that begin on them still pull and pinch the map. */
  get container(): HTMLElement {
    return this.map.getCanvasContainer();
  }

  /** Counted as on every phone: at 0 the world is 256 pixels wide. The library begins with 512. */
  get zoom(): number {
    return this.map.getZoom() + 1;
  }

  /** Where a place lies on the map, in pixels from its upper left corner. */
  screenCoordinate(location: Location): { x: number; y: number } {
    return this.map.project(lngLat(location));
  }

  /** Whether anything of a marker at this place can be seen. */
  isInSight({ x, y }: { x: number; y: number }): boolean {
    const { half, height } = marker;
    return x > -half && x < this.width + half && y > 0 && y < this.height + height;
  }

  get visibleRegion(): Region {
    const bounds = this.map.getBounds();
    const [south, west, north, east] = [
      bounds.getSouth(),
      bounds.getWest(),
      bounds.getNorth(),
      bounds.getEast(),
    ];
    return { south, west, north, east };
  }

  moveTo(location: Location, zoom: number): void {
    this.map.easeTo({ center: lngLat(location), zoom: zoom - 1 });
  }

  /**
   * Opens the map so that both places show, but no closer than the map of a single one. Where they do not fit, the map
   * stays.
   */
  frame(one: Location, other: Location): void {
    const [[x1, y1], [x2, y2]] = [lngLat(one), lngLat(other)];
    const both: LngLatBoundsLike = [Math.min(x1, x2), Math.min(y1, y2), Math.max(x1, x2), Math.max(y1, y2)];
    const fitting = framePaddings
      .map((padding) => ({ padding, maxZoom: singlePointZoom - 1 }))
      .find((options) => (this.map.cameraForBounds(both, options)?.zoom ?? 0) >= this.map.getMinZoom());
    if (fitting) this.map.fitBounds(both, { ...fitting, animate: false });
  }

  /** Names on the map make room for what stands at these places. */
  keepNamesOff(places: readonly Location[]): void {
    const features = places.map((place) => ({
      type: 'Feature' as const,
      properties: null,
      geometry: { type: 'Point' as const, coordinates: lngLat(place) },
    }));
    this.map.getSource<GeoJSONSource>(markerSource)?.setData({ type: 'FeatureCollection', features });
  }

  /** Whose data the map shows, as they want to be named: HTML. */
  get attribution(): string {
    const sources = Object.keys(this.map.getStyle().sources).map((id) => this.map.getSource(id)?.attribution);
    return [...new Set(sources.filter(Boolean))].join(' ');
  }

  /** "move" comes at every step of a movement. Returns a function that stops it. */
  on(event: 'move' | 'moveend' | 'click' | 'idle', run: () => void): () => void {
    const subscription = this.map.on(event, run);
    return () => subscription.unsubscribe();
  }
}

export const markerSource = 'markers';

/** The nearest place on the map: what lies beyond a pole stays at it, 190° east is 170° west. */
export function lngLat({ latitude, longitude }: Location): [number, number] {
  const turned = (((longitude + 180) % 360) + 360) % 360;
  return [turned - 180, Math.min(Math.max(latitude, -90), 90)];
}
