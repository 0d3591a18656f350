export interface DriverBackendTimeState {
  /** Device time at which the last attempt started. */
  readonly syncedAtLocalMs?: number | undefined;
  /** That attempt still runs, or has failed. */
  readonly isUnanswered?: boolean;
  /**
   * Somebody has put the device's clock right after an empty battery, and the backend's time wasn't measured since. The
   * clock holds, also when it is set once more.
   */
  readonly isSetByHand?: boolean;
  readonly backendMs?: number | undefined;
  /** Backend time minus device time, by the last attempt that succeeded. */
  readonly backendTimeOffsetMs?: number | undefined;
  /**
   * Backend time of the backend's last answer. After a restart the other values may be those of the gateway's clock.
   */
  readonly answeredAtMs?: number | undefined;
  /** When the last change was made, by `now()`. */
  readonly lastChangeMs?: number | undefined;
}

/** A measurement of the backend's clock; `syncedAtLocalMs` is the device time at which it holds. */
export type BackendTimeSync = Required<
  Pick<DriverBackendTimeState, 'syncedAtLocalMs' | 'backendMs' | 'backendTimeOffsetMs'>
> &
  Pick<DriverBackendTimeState, 'answeredAtMs'>;

/** As it is stored. */
export type KeptBackendTime = BackendTimeSync & Pick<DriverBackendTimeState, 'lastChangeMs'>;

export const initialDriverBackendTimeState: DriverBackendTimeState = {};

export const mockDriverBackendTimeState: DriverBackendTimeState = {
  syncedAtLocalMs: 1_577_865_600_000,
  backendMs: 1_577_865_600_000,
  backendTimeOffsetMs: 500,
};
