export interface DriverBackendTimeState {
  /** Device time at which the last attempt started. */
  readonly syncedAtLocalMs?: number | undefined;
  readonly backendMs?: number | undefined;
  /** Of the last attempt that succeeded: backend time minus device time. */
  readonly backendTimeOffsetMs?: number | undefined;
}

/** A measurement of the backend's clock; `syncedAtLocalMs` is the device time at which it holds. */
export type BackendTimeSync = Required<DriverBackendTimeState>;

export const initialDriverBackendTimeState: DriverBackendTimeState = {};

export const mockDriverBackendTimeState: DriverBackendTimeState = {
  syncedAtLocalMs: 1_577_865_600_000,
  backendMs: 1_577_865_600_000,
  backendTimeOffsetMs: 500,
};
