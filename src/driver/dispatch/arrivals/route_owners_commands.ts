import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { queries } from '#documents/operations.ts';
import { makeRoutesVariables } from '#driver/dispatch/routes_query.ts';
import { selectDriverHasMobileRouteListCalendarPage } from '#frame/feature_flags/driver_features_selectors.ts';

const LONGEST_WAIT_MS = 5 * MILLISECONDS_IN_SECOND;

/**
 * The driver of each route. Those of a team come in one download, which doesn't tell them apart: so the routes of each
 * driver are asked for alone. Without an answer they are nobody's.
 */
export async function findRouteOwners(
  state: RootState,
  getState: GetState,
  dispatch: Dispatch,
): Promise<ReadonlyMap<number, number>> {
  const orgId = selectDriverOrgId(state);
  if (!orgId) return new Map();
  const hasCalendar = selectDriverHasMobileRouteListCalendarPage(state);
  const ask = async (driverId: number) => {
    const variables = makeRoutesVariables({ orgId, driverIds: [driverId], nowMs: deviceNow(), hasCalendar });
    const answer = await queryOnce(getState, dispatch, queries.BrixDriverDispatchRoutes, variables, LONGEST_WAIT_MS);
    return (answer.organization?.driversDispatchRoutes ?? []).map(({ id }) => [id, driverId] as const);
  };
  const answers = Promise.all(selectDriverAllDriverIds(state).map(ask)).catch(() => undefined);
  return new Map((await Promise.race([answers, timeout(LONGEST_WAIT_MS)]))?.flat());
}
