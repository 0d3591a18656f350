import type { VariablesOf } from '#documents/operations.ts';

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
  readonly trailerRollback?:
    | {
        readonly visuallySelectedTrailerIds: readonly number[];
        readonly variables: VariablesOf<'BrixDriverSyncTrailerSelections'>;
      }
    | undefined;
  /** The phone was registered for somebody's push notifications. */
  readonly pushTokenRollback: boolean;
}
