export interface DriverBackendTimeState {
  /** Device time at which the last attempt started. */
  readonly syncedAtLocalMs?: number | undefined;
  readonly backendMs?: number | undefined;
  /** Of the last attempt that succeeded: backend time minus device time. */
  readonly backendTimeOffsetMs?: number | undefined;
  /** Backend time of its last answer. After a restart the others may be those of the gateway's clock. */
  readonly answeredAtMs?: number | undefined;
}

/** A measurement of the backend's clock; `syncedAtLocalMs` is the device time at which it holds. */
export type BackendTimeSync = Required<Omit<DriverBackendTimeState, 'answeredAtMs'>> &
  Pick<DriverBackendTimeState, 'answeredAtMs'>;

export const initialDriverBackendTimeState: DriverBackendTimeState = {};

export const mockDriverBackendTimeState: DriverBackendTimeState = {
  syncedAtLocalMs: 1_577_865_600_000,
  backendMs: 1_577_865_600_000,
  backendTimeOffsetMs: 500,
};
