import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import { isRefused } from '#connection/queues/pending_action_types.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { selectChangesMissingSince } from '#connection/queues/unconfirmed_changes_selectors.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { VariablesOf } from '#documents/operations.ts';
import { mutations } from '#documents/operations.ts';
import { driverTripsExportGaveUp } from '#driver/trips/export/trips_export_actions.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { futureAction } from '#frame/future_actions/future_actions_commands.ts';

/** Without a network the report can't be sent either. */
const LONGEST_WAIT_MS = MILLISECONDS_IN_MINUTE;

/** The backend writes the report from what it has: what the driver has said of his trips must be there before. */
export function driverSendMileageReportCommand(
  variables: VariablesOf<'BrixDriverSendMileageReport'>,
  uuid: string,
): Command {
  return makeCommand('driverSendMileageReportCommand', async (getState, dispatch) => {
    const startMs = deviceClock.current.monotonicMs();
    const driverId = selectDriverCurrentDriverId(getState());
    while (hasUnsentTrips(getState())) {
      const isLate = deviceClock.current.monotonicMs() - startMs > LONGEST_WAIT_MS;
      // In the next driver's session it would be a report on that driver's trips.
      if (isLate || selectDriverCurrentDriverId(getState()) !== driverId)
        return dispatch(driverTripsExportGaveUp(uuid));
      await futureAction(dispatch, globalHeartbeat.guard);
    }
    dispatch(globalMutate(mutations.BrixDriverSendMileageReport.name, variables, uuid));
  });
}

/**
 * Leaves out the trips of a former driver, who may be away for weeks, and what the backend refuses for good: the driver
 * has been told of that.
 */
function hasUnsentTrips(state: RootState): boolean {
  return selectChangesMissingSince(state, QueueId.driverTripsList, Number.POSITIVE_INFINITY).some(
    (change) => !isRefused(change),
  );
}
