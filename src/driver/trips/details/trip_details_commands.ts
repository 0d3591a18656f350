import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { selectChangesMissingSince } from '#connection/queues/unconfirmed_changes_selectors.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalError } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverCurrentTripDetailsTrip } from '#driver/routes/driver_route_params_selectors.ts';
import { driverTripDetailsReceiveTripData, driverTripPurposeAssignmentUpdate } from '#driver/trips/trips_actions.ts';

const RETRY_DELAY_MS = 10 * MILLISECONDS_IN_SECOND;

let newestRun = 0;

/**
 * Only the newest run counts: a late answer would replace the trip that is being edited, or be the former driver's. For as
 * long as its page waits the trip is asked for again, since a page that was opened without coverage has nothing to press.
 */
export const fetchTripDetailsCommand = makeCommand('fetchTripDetailsCommand', async (getState, dispatch) => {
  newestRun += 1;
  const run = newestRun;
  const driverId = selectDriverCurrentDriverId(getState());
  const endMs = selectDriverCurrentTripDetailsTrip(getState());
  const isAwaited = () =>
    run === newestRun &&
    driverId === selectDriverCurrentDriverId(getState()) &&
    endMs === selectDriverCurrentTripDetailsTrip(getState());
  while (driverId && isAwaited()) {
    const askedAtMs = deviceClock.current.monotonicMs();
    try {
      const result = await queryOnce(getState, dispatch, queries.BrixDriverTripDetails, { driverId, endMs });
      if (isAwaited()) dispatch(driverTripDetailsReceiveTripData(withSavedForm(result, getState(), askedAtMs)));
      return;
    } catch (error) {
      dispatch(globalError(error));
      await timeout(RETRY_DELAY_MS);
    }
  }
});

/** What the driver has saved may still be on its way: left out, it would be undone when he saves again. */
function withSavedForm(
  result: ResultOf<'BrixDriverTripDetails'>,
  state: RootState,
  askedAtMs: number,
): ResultOf<'BrixDriverTripDetails'> {
  const entry = result.driver?.tripPurposeAssignments?.[0];
  if (!result.driver || !entry) return result;
  const { end, device } = entry.trip;
  const saved = selectChangesMissingSince(state, QueueId.driverTripsList, askedAtMs)
    .map(({ triggeringSourceAction }) => triggeringSourceAction)
    .filter(driverTripPurposeAssignmentUpdate.guard)
    .findLast(({ payload }) => payload.endMs === end.time && payload.deviceId === (device?.id ?? 0));
  if (!saved) return result;
  const { tripPurpose, businessPartner, company, reason, comment } = saved.payload;
  const assignment = { ...entry.assignment, tripPurpose, businessPartner, company, reason, comment };
  return { driver: { ...result.driver, tripPurposeAssignments: [{ ...entry, assignment }] } };
}
