import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { selectUnconfirmedChanges } from '#connection/queues/unconfirmed_changes_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { queries } from '#documents/operations.ts';
import { driverEuHosReplaceState, driverEuHosSetStatus } from '#driver/eu_hos/driver_eu_hos_status_actions.ts';
import { selectDriverEuHosCurrentStatus } from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/**
 * The viewed driver's status as last downloaded, under what he has set since: a download may have left the backend before
 * that arrived. The queue, and for a while the live query, also hold what is a co-driver's or an earlier driver's.
 */
export const driverEuHosShowViewedDriversStatusCommand = makeCommand(
  'driverEuHosShowViewedDriversStatusCommand',
  async (getState, dispatch) => {
    const state = getState();
    const driverId = selectDriverCurrentDriverId(state);
    if (!driverId) return;
    const driver = selectGlobalSubscriptionState(state).BrixDriverEuHosCurrentStatus?.value?.driver;
    const downloaded = driver?.id === driverId ? driver.euHosCurrentStatus : undefined;
    const ownChanges = selectUnconfirmedChanges(
      state,
      QueueId.driverEuHosStatus,
      queries.BrixDriverEuHosCurrentStatus,
    ).flatMap(({ triggeringSourceAction: action }) =>
      driverEuHosSetStatus.guard(action) && action.payload.driverId === driverId ? [action.payload.newStatus] : [],
    );
    const own = ownChanges.at(-1);
    // What the tachograph has recorded since counts: no further download need come to bring it again.
    const latest = own && own.setAtMs >= (downloaded?.setAtMs ?? 0) ? own : downloaded;
    const status = latest ? { status: latest.status, setAtMs: latest.setAtMs, source: latest.source } : undefined;
    if (!deepEquals(status, selectDriverEuHosCurrentStatus(state))) dispatch(driverEuHosReplaceState(status));
  },
);
