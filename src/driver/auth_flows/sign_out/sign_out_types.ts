import type { VariablesOf } from '#documents/operations.ts';
import type { OwnedHosLog } from '#driver/hos/logs/hos_log_types.ts';

/** What it takes to put the driver back, should his sign-out fail after it has begun to take things away. */
export interface SignoutRollback {
  /** Signs the one at the wheel into his vehicle again. */
  readonly vehicleRollback?:
    | {
        readonly vehicleId: number;
        readonly orgId: number;
        readonly driverId: number;
        readonly timeMs: number;
        readonly sessionUuid: string;
        readonly reason: string;
      }
    | undefined;
  readonly passengerRollbacks?: readonly VariablesOf<'BrixDriverSignInPassengerToVehicle'>[] | undefined;
  /**
   * The driver who went off duty by "Go Off Duty & Sign Out": the backend has been told, or will be, without this
   * sign-out.
   */
  readonly offDutyDriverId?: number | undefined;
  /** Puts everybody else back into the duty status from which the sign-out from the vehicle takes him. */
  readonly dutyStatusRollbacks?: readonly OwnedHosLog[] | undefined;
  readonly trailerRollback?:
    | {
        readonly visuallySelectedTrailerIds: readonly number[];
        readonly variables: VariablesOf<'BrixDriverSyncTrailerSelections'>;
      }
    | undefined;
  /** The phone was registered for somebody's push notifications. */
  readonly pushTokenRollback: boolean;
}
