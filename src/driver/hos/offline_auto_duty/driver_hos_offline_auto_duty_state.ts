export interface DriverHosOfflineAutoDutyState {
  /** The time of the newest automatic log that validation metrics have told of. */
  readonly latestOfflineAutoDutyLogMs?: number | undefined;
}

export const initialDriverHosOfflineAutoDutyState: DriverHosOfflineAutoDutyState = {};

export const mockDriverHosOfflineAutoDutyState = { inMotion: true, notInMotionSinceMs: 0 };
