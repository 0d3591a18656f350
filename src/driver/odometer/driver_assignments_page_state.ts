import type { KorvaneOdometer } from '#core/distances/odometers.ts';
import { KorvaneOdometerType } from '#core/distances/odometers.ts';

/** What the backend sends for the time of a submission that never was. */
export const NEVER_SUBMITTED = '0001-01-01T00:00:00Z';

/** The current vehicle's odometer, as the assignments page shows it. */
export interface DriverAssignmentsPageState {
  readonly korvaneOdometer?: KorvaneOdometer | undefined;
  /** ISO 8601, in UTC. */
  readonly manualOdometerUpdatedAt?: string | undefined;
}

export const initialDriverAssignmentsPageState: DriverAssignmentsPageState = {};

export const mockDriverAssignmentsPageState: DriverAssignmentsPageState = {
  korvaneOdometer: { odometerMeters: 12_345, type: KorvaneOdometerType.OBD },
  manualOdometerUpdatedAt: NEVER_SUBMITTED,
};
