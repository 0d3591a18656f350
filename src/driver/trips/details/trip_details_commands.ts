import { queryOnce } from '#connection/session/query_once_commands.ts';
import { makeCommand } from '#core/commands.ts';
import { globalError } from '#core/global_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time_constants.ts';
import { timeout } from '#core/waits.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverCurrentDriverId } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import { selectDriverCurrentTripDetailsTrip } from '#driver/routes/driver_route_params_selectors.ts';
import { driverTripDetailsReceiveTripData } from '#driver/trips/trips_actions.ts';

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
    try {
      const result = await queryOnce(getState, dispatch, queries.BrixDriverTripDetails, { driverId, endMs });
      if (isAwaited()) dispatch(driverTripDetailsReceiveTripData(result));
      return;
    } catch (error) {
      dispatch(globalError(error));
      await timeout(RETRY_DELAY_MS);
    }
  }
});
