import type { Map as MapLibreMap } from 'maplibre-gl';
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';
import { useLatest } from '../../core/bloc/hooks.ts';
import { appLogger } from '../../core/log.ts';
import type { Location } from '../../platform/geolocator.ts';
import { HtmlText } from '../html/HtmlText.tsx';
import { MapControllerHandle } from './mapControllerHandle.ts';
import css from './MapView.module.css';

const MapContext = createContext<MapControllerHandle | null>(null);

interface MapViewProps {
  /** Where the map opens. */
  centre: Location;
  zoom: number;
  onCreated?: (map: MapControllerHandle) => void;
  /** In place of a map that cannot be shown. */
  failure?: ReactNode;
  /** Markers, and what else stands over the map. */
  children?: ReactNode;
}

/** A map that can be moved and zoomed. It fills the column in which it stands. */
export function MapView({ centre, zoom, onCreated, failure = null, children }: MapViewProps) {
  const canvas = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<MapControllerHandle | null>(null);
  const [hasFailed, setFailed] = useState(false);
  const start = useLatest({ centre, zoom, onCreated });

  useEffect(() => {
    let isWanted = true;
    let view: MapLibreMap | undefined;
    open();
    return () => {
      isWanted = false;
      view?.remove();
    };

    async function open(): Promise<void> {
      try {
        const { openMap } = await import('./openMap.ts');
        if (!isWanted) return;
        const opened = await openMap(canvas.current!, start.current.centre, start.current.zoom);
        if (!isWanted) return opened.remove();
        view = opened;
        const handle = new MapControllerHandle(opened);
        setMap(handle);
        start.current.onCreated?.(handle);
      } catch (error) {
        appLogger().severe('Unable to show a map.', error);
        if (isWanted) setFailed(true);
      }
    }
  }, [start]);

  if (hasFailed) return failure;
  return (
    <div className={css.frame}>
      <div ref={canvas} className={css.canvas} />
      {map && (
        <MapContext value={map}>
          <Attribution map={map} />
          {children}
        </MapContext>
      )}
    </div>
  );
}

function Attribution({ map }: { map: MapControllerHandle }) {
  const [text, setText] = useState(map.attribution);
  useEffect(() => map.on('idle', () => setText(map.attribution)), [map]);
  return <HtmlText html={text} className={css.attribution} />;
}

/** Stays at its place while the map moves; its lower edge points there. */
export function MapMarker({ at: { latitude, longitude }, children }: { at: Location; children: ReactNode }) {
  const map = useContext(MapContext)!;
  const marker = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const place = () => {
      const point = map.screenCoordinate({ latitude, longitude });
      const { style } = marker.current!;
      style.transform = `translate(${point.x}px, ${point.y}px)`;
      // Keys lead only to what can be seen.
      style.visibility = map.isInSight(point) ? '' : 'hidden';
    };
    place();
    return map.on('move', place);
  }, [map, latitude, longitude]);
  return createPortal(
    <div ref={marker} className={css.place}>
      <div className={css.marker}>{children}</div>
    </div>,
    map.container,
  );
}
