/** The changes of trailers that go to the backend, and those that are on their way. */

import { selectDriverAuthViewingDriverId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { guardPendingAction } from '#connection/queues/pending_action_types.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { makeUnconfirmedChangesSelector } from '#connection/queues/unconfirmed_changes_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { queries } from '#documents/operations.ts';
import {
  selectDriverHosCurrentPassengerDriverIds,
  selectDriverSteeringWheelDriver,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  selectDriverDeselectedTrailersToSignOutOf,
  selectDriverTrailersToSignIn,
} from '#driver/trailers/driver_trailers_selectors.ts';
import type { DriverTrailerResult, TrailerSyncVariables } from '#driver/trailers/driver_trailers_types.ts';
import { makeTrailerSyncVariables, withUnconfirmedSessions } from '#driver/trailers/trailer_sync_variables.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';

/**
 * The shared empty array keeps the result the same object while there is no queue, so what depends
 * on it is not computed again for nothing.
 */
export const selectDriverQueuedTrailerChanges = createSelector(
  'selectDriverQueuedTrailerChanges',
  selectGlobalPendingActionsQueuesMap,
  (queues) => queues[QueueId.driverTrailers] ?? EMPTY_ARRAY,
);

const selectDriverUnconfirmedTrailerChanges = makeUnconfirmedChangesSelector(
  'selectDriverUnconfirmedTrailerChanges',
  QueueId.driverTrailers,
  queries.BrixDriverTrailers,
);

/**
 * Narrows the changes to trailer syncs and takes their variables, as other kinds of action have no
 * sessions to offer. The order must be kept: withUnconfirmedSessions lets a later sync replace an
 * earlier one. If two syncs open trailer 10, the session of the second is the one to end.
 */
const selectDriverUnconfirmedTrailerSyncs = createSelector(
  'selectDriverUnconfirmedTrailerSyncs',
  selectDriverUnconfirmedTrailerChanges,
  (changes): readonly TrailerSyncVariables[] =>
    changes.flatMap((change) =>
      guardPendingAction('BrixDriverSyncTrailerSelections', change) ? [change.mutation.variables] : [],
    ),
);

/**
 * Adds the sessions that this phone has opened itself to the dropped trailers. The inputs stand in
 * the order of withUnconfirmedSessions' parameters: trailers first, syncs second.
 */
const selectDroppedTrailersWithSessions = createSelector(
  'selectDroppedTrailersWithSessions',
  selectDriverDeselectedTrailersToSignOutOf,
  selectDriverUnconfirmedTrailerSyncs,
  withUnconfirmedSessions,
);

/** Draws uuids, and anew every second: read it when dispatching, never from a screen. */
export const selectDriverSyncTrailerSelectionVariables = createSelector(
  'selectDriverSyncTrailerSelectionVariables',
  selectDriverOrgId,
  selectDriverSteeringWheelDriver,
  selectDriverHosCurrentPassengerDriverIds,
  selectDriverTrailersToSignIn,
  selectDroppedTrailersWithSessions,
  selectGlobalNowMsWithSecondsPrecision,
  selectDriverAllDriverIds,
  selectDriverAuthViewingDriverId,
  makeTrailerSyncVariables,
);

/** The same for other trailers than those of the picker. */
export function selectTrailerSyncVariablesFor(
  state: RootState,
  toSignIn: readonly DriverTrailerResult[],
  toSignOutOf: readonly DriverTrailerResult[],
): TrailerSyncVariables | null {
  // The arguments are positional and must follow the order of the inputs of
  // selectDriverSyncTrailerSelectionVariables, which ends in the same function. The trailers to
  // leave go through withUnconfirmedSessions here, because the caller passes them without the
  // sessions that are still unconfirmed. Nothing is remembered between calls: a second call for
  // the same state draws other uuids, so one action should use the result of one call. It is null
  // while there is no organization.
  return makeTrailerSyncVariables(
    selectDriverOrgId(state),
    selectDriverSteeringWheelDriver(state),
    selectDriverHosCurrentPassengerDriverIds(state),
    toSignIn,
    withUnconfirmedSessions(toSignOutOf, selectDriverUnconfirmedTrailerSyncs(state)),
    selectGlobalNowMsWithSecondsPrecision(state),
    selectDriverAllDriverIds(state),
    selectDriverAuthViewingDriverId(state),
  );
}
