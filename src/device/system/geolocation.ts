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
      // The browser's records keep their fields on the prototype, where neither a copy nor JSON finds them.
      navigator.geolocation.getCurrentPosition(
        ({ coords: { latitude, longitude, altitude, accuracy, altitudeAccuracy, heading, speed }, timestamp }) =>
          onPosition({
            coords: { latitude, longitude, altitude, accuracy, altitudeAccuracy, heading, speed },
            timestamp,
          }),
        ({ code, message }) => onError({ ...positionErrorCodes, code, message }),
        options,
      );
    },
  };
}

export const deviceGeolocation = makeService<DeviceGeolocation>(makeBrowserGeolocation);
