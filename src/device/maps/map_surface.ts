import { makeService } from '#device/service.ts';

/** In degrees. */
export interface MapPoint {
  readonly latitude: number;
  readonly longitude: number;
}

/** The middle of what is in view, and its whole spans. */
export interface MapRegion extends MapPoint {
  readonly latitudeDelta: number;
  readonly longitudeDelta: number;
}

export interface MapCamera {
  animateToRegion(region: MapRegion, durationMs: number): void;
  /** Evenly, at the same zoom. A flight that is under way and a finger on the map come first. */
  animateToCenter(center: MapPoint, durationMs: number): void;
}

/** The pictures of the ground. */
export interface MapTiles {
  /** With "{z}", "{x}" and "{y}"; empty: there are none. */
  readonly url: string;
  /** Shows where a picture hasn't come. */
  readonly groundColor: string;
}

export interface MapListeners {
  /** The user moves or zooms the map; again and again while he drags. */
  onDrag(): void;
  /** Follows every drag and every move of the camera, however it ended. */
  onRest(region: MapRegion): void;
  /** The user touches the map. Where this is given, `onRest` follows each touch, also one that moved nothing. */
  readonly onTouchStart?: (() => void) | undefined;
}

export interface MapPin {
  moveTo(point: MapPoint): void;
  remove(): void;
}

export interface MapLine {
  setPoints(points: readonly MapPoint[]): void;
  remove(): void;
}

/** A map in an element of the page. Screens use it through `map_view.tsx`. */
export interface MapSurface extends MapCamera {
  /** Moves with the map; markers are its children. */
  readonly markerLayer: HTMLElement;
  showTiles(tiles: MapTiles | undefined): void;
  /** Keeps a child of the marker layer over a point of the ground. */
  pin(element: HTMLElement): MapPin;
  addLine(look: { readonly color: string; readonly width: number; readonly testID: string }): MapLine;
  close(): void;
}

export type OpenMapSurface = (container: HTMLElement, region: MapRegion, listeners: MapListeners) => MapSurface;

/** The code that draws maps is fetched when the first one is shown. It can't be loaded outside a browser. */
export const mapSurfaces = makeService<{ load(): Promise<OpenMapSurface> }>(() => ({
  load: async () => (await import('./browser_map.ts')).openBrowserMap,
}));
