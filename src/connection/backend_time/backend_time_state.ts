export interface DriverBackendTimeState {
  /** Device time at which the last attempt started. */
  readonly syncedAtLocalMs?: number | undefined;
  /** It still runs, or has failed. */
  readonly isUnanswered?: boolean;
  /** After an empty battery, and not measured since: the device's clock holds, also when it is set once more. */
  readonly isSetByHand?: boolean;
  readonly backendMs?: number | undefined;
  /** Of the last attempt that succeeded: backend time minus device time. */
  readonly backendTimeOffsetMs?: number | undefined;
  /** Backend time of its last answer. After a restart the others may be those of the gateway's clock. */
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
