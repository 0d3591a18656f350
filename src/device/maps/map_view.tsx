import type { CSSProperties, ReactNode, Ref } from 'react';
import { createContext, useContext, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import type {
  MapCamera,
  MapLine,
  MapListeners,
  MapPin,
  MapPoint,
  MapRegion,
  MapSurface,
  MapTiles,
  OpenMapSurface,
} from '#device/maps/map_surface.ts';
import { mapSurfaces } from '#device/maps/map_surface.ts';
import { deviceClock } from '#device/time/clock.ts';

const SurfaceContext = createContext<MapSurface | undefined>(undefined);

const RELOAD_MS = 5000;

export interface MapViewProps extends MapListeners {
  /** Read once. */
  readonly initialRegion: MapRegion;
  /** Undefined for bare ground. Another record shows the pictures anew. */
  readonly tiles: MapTiles | undefined;
  readonly userLocation?: MapPoint | undefined;
  readonly onMapReady: (camera: MapCamera) => void;
  /** Markers and lines. */
  readonly children?: ReactNode;
  readonly testID?: string;
  /** Read aloud when the keyboard comes to the map, whose arrow keys move it. */
  readonly spokenName?: string;
}

/** A map that fills its parent. It neither turns nor tilts. */
export function MapView(props: MapViewProps) {
  const { tiles, userLocation, children, testID } = props;
  const container = useRef<HTMLDivElement>(null);
  const [surface, setSurface] = useState<MapSurface>();
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });

  useEffect(() => {
    let opened: MapSurface | undefined;
    let retryTimer: number | undefined;
    let isMounted = true;

    function show(open: OpenMapSurface): void {
      if (!isMounted || !container.current) return;
      opened = open(container.current, latest.current.initialRegion, {
        onDrag: () => latest.current.onDrag(),
        onRest: (region) => latest.current.onRest(region),
        onTouchStart: latest.current.onTouchStart && (() => latest.current.onTouchStart?.()),
      });
      setSurface(opened);
      latest.current.onMapReady(opened);
    }
    // The page around the map works without it, so a network that fails just now is no error: it is asked again.
    function load(): void {
      mapSurfaces.current.load().then(show, () => {
        if (isMounted) retryTimer = deviceClock.current.setTimeout(load, RELOAD_MS);
      });
    }

    load();
    return () => {
      isMounted = false;
      deviceClock.current.clearTimeout(retryTimer);
      opened?.close();
    };
  }, []);

  useEffect(() => surface?.showTiles(tiles), [surface, tiles]);

  return (
    <>
      <div aria-label={props.spokenName} data-testid={testID} ref={container} role="application" style={styles.map} />
      {surface &&
        createPortal(
          <SurfaceContext value={surface}>
            {userLocation && (
              <MapMarker coordinate={userLocation} size={USER_DOT_SIZE} testID="map-user-location">
                <div style={styles.userDot} />
              </MapMarker>
            )}
            {children}
          </SurfaceContext>,
          surface.markerLayer,
        )}
    </>
  );
}

export type MapMarkerHandle = Pick<MapPin, 'moveTo'>;

interface MapMarkerProps {
  /** Undefined while the marker is moved through its handle, frame by frame. */
  readonly coordinate: MapPoint | undefined;
  /** The side of the square whose middle lies on the point. What it shows may reach beyond. */
  readonly size: number;
  readonly onPress?: (() => void) | undefined;
  readonly children?: ReactNode;
  readonly accessibilityLabel?: string | undefined;
  readonly testID?: string;
  readonly ref?: Ref<MapMarkerHandle>;
}

/** Outside of a map it stands in its parent like any view. */
export function MapMarker({ coordinate, size, onPress, children, accessibilityLabel, testID, ref }: MapMarkerProps) {
  const surface = useContext(SurfaceContext);
  const element = useRef<HTMLDivElement>(null);
  const pin = useRef<MapPin>(undefined);
  useLayoutEffect(() => {
    pin.current = element.current ? surface?.pin(element.current) : undefined;
    return () => pin.current?.remove();
  }, [surface]);

  const { latitude, longitude } = coordinate ?? {};
  useLayoutEffect(() => {
    if (latitude !== undefined && longitude !== undefined) pin.current?.moveTo({ latitude, longitude });
  }, [latitude, longitude]);
  useImperativeHandle(ref, () => ({ moveTo: (point) => pin.current?.moveTo(point) }), []);

  const place: CSSProperties = surface ? { position: 'absolute', margin: -size / 2 } : { position: 'relative' };
  const handling = onPress ? { role: 'button', onClick: onPress } : { role: 'img' };
  return (
    <div
      {...{ ...handling, 'aria-label': accessibilityLabel }}
      data-testid={testID}
      ref={element}
      style={{ ...place, ...(onPress ? styles.pressable : styles.inert), width: size, height: size }}
    >
      {children}
    </div>
  );
}

export type MapLineHandle = Pick<MapLine, 'setPoints'>;

interface MapPolylineProps {
  /** Left out where the points are set through the line's handle. */
  readonly points?: readonly MapPoint[];
  readonly color: string;
  readonly width: number;
  readonly testID: string;
  readonly ref?: Ref<MapLineHandle>;
}

export function MapPolyline({ points, color, width, testID, ref }: MapPolylineProps): null {
  const surface = useContext(SurfaceContext);
  const [line, setLine] = useState<MapLine>();
  useLayoutEffect(() => {
    const added = surface?.addLine({ color, width, testID });
    setLine(added);
    return () => added?.remove();
  }, [surface, color, width, testID]);
  useLayoutEffect(() => {
    if (points) line?.setPoints(points);
  }, [line, points]);
  useImperativeHandle(ref, () => ({ setPoints: (next) => line?.setPoints(next) }), [line]);
  return null;
}

const USER_DOT_SIZE = 20;

const styles = {
  // The map's layers have high z-indexes: without a stack of their own they would cover what lies over the map.
  map: { position: 'absolute', inset: 0, isolation: 'isolate', outline: 'none', background: '#e4e7eb' },
  pressable: { cursor: 'pointer' },
  inert: { pointerEvents: 'none' },
  userDot: {
    height: '100%',
    boxSizing: 'border-box',
    border: '3px solid #fff',
    borderRadius: '50%',
    background: '#1a74db',
    boxShadow: '0 0 0 8px rgb(26 116 219 / 20%), 0 1px 3px rgb(0 0 0 / 40%)',
  },
} as const satisfies Record<string, CSSProperties>;
