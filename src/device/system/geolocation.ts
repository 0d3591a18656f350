import { makeService } from '#device/service.ts';

export interface DevicePosition {
  readonly coords: {
    readonly latitude: number;
    readonly longitude: number;
    readonly altitude: number | null;
    readonly accuracy: number;
    readonly altitudeAccuracy: number | null;
    readonly heading: number | null;
    readonly speed: number | null;
  };
  readonly timestamp: number;
}

export const positionErrorCodes = { PERMISSION_DENIED: 1, POSITION_UNAVAILABLE: 2, TIMEOUT: 3 } as const;

export type DevicePositionError = typeof positionErrorCodes & { readonly code: number; readonly message: string };

/** Where the phone itself is. */
export interface DeviceGeolocation {
  /** Calls one of the two, once. */
  getCurrentPosition(
    onPosition: (position: DevicePosition) => void,
    onError: (error: DevicePositionError) => void,
    options: { readonly timeout: number },
  ): void;
}

function makeBrowserGeolocation(): DeviceGeolocation {
  return {
    getCurrentPosition(onPosition, onError, options) {
      navigator.geolocation.getCurrentPosition(
        (position) => onPosition(copyPosition(position)),
        ({ code, message }) => onError({ ...positionErrorCodes, code, message }),
        options,
      );
    },
  };
}

export const deviceGeolocation = makeService<DeviceGeolocation>(makeBrowserGeolocation);

/** Where the phone is, again whenever it has moved. */
export interface PositionWatch {
  /** The returned function ends it. While there is no fix, nothing is reported. */
  start(onPosition: (position: DevicePosition) => void): () => void;
}

export const positionWatch = makeService<PositionWatch>(() => ({
  start(onPosition) {
    const watchId = navigator.geolocation.watchPosition((position) => onPosition(copyPosition(position)));
    return () => navigator.geolocation.clearWatch(watchId);
  },
}));

/** The browser's records keep their fields on the prototype, where neither a spread nor JSON finds them. */
function copyPosition({ coords, timestamp }: GeolocationPosition): DevicePosition {
  const { latitude, longitude, altitude, accuracy, altitudeAccuracy, heading, speed } = coords;
  return { coords: { latitude, longitude, altitude, accuracy, altitudeAccuracy, heading, speed }, timestamp };
}
