import type { RootState } from '#app/root_state.ts';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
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
    while (hasUnsentTrips(getState())) {
      if (deviceClock.current.monotonicMs() - startMs > LONGEST_WAIT_MS) return dispatch(driverTripsExportGaveUp(uuid));
      await futureAction(dispatch, globalHeartbeat.guard);
    }
    dispatch(globalMutate(mutations.BrixDriverSendMileageReport.name, variables, uuid));
  });
}

function hasUnsentTrips(state: RootState): boolean {
  return Boolean(selectGlobalPendingActionsQueuesMap(state)[QueueId.driverTripsList]?.length);
}
