import { queryOnce } from '#connection/session/query_once_commands.ts';
import { makeCommand } from '#core/commands.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverCurrentDriverId } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import { selectDriverCurrentTripDetailsTrip } from '#driver/routes/driver_route_params_selectors.ts';
import { driverTripDetailsReceiveTripData } from '#driver/trips/trips_actions.ts';

let newestRun = 0;

/** Only the newest run counts: a late answer would replace the trip that is being edited, or be the former driver's. */
export const fetchTripDetailsCommand = makeCommand('fetchTripDetailsCommand', async (getState, dispatch) => {
  newestRun += 1;
  const run = newestRun;
  const driverId = selectDriverCurrentDriverId(getState());
  if (!driverId) return;
  const endMs = selectDriverCurrentTripDetailsTrip(getState());
  const result = await queryOnce(getState, dispatch, queries.BrixDriverTripDetails, { driverId, endMs });
  if (run === newestRun && driverId === selectDriverCurrentDriverId(getState()))
    dispatch(driverTripDetailsReceiveTripData(result));
});
