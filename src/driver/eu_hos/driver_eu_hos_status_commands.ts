import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { selectUnconfirmedChanges } from '#connection/queues/unconfirmed_changes_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { queries } from '#documents/operations.ts';
import { driverEuHosReplaceState, driverEuHosSetStatus } from '#driver/eu_hos/driver_eu_hos_status_actions.ts';
import { selectDriverEuHosCurrentStatus } from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import { selectDriverHeardEuHosStatus } from '#driver/eu_hos/tachograph_silence_selectors.ts';

/**
 * The viewed driver's status as last heard, under what he has set since, maybe before he signed in here: a download may have
 * left the backend before that arrived. The queue also holds what is a co-driver's or an earlier driver's.
 */
export const driverEuHosShowViewedDriversStatusCommand = makeCommand(
  'driverEuHosShowViewedDriversStatusCommand',
  async (getState, dispatch) => {
    const state = getState();
    const driverId = selectDriverCurrentDriverId(state);
    if (!driverId) return;
    const heard = selectDriverHeardEuHosStatus(state)?.status;
    const ownChanges = selectUnconfirmedChanges(
      state,
      QueueId.driverEuHosStatus,
      queries.BrixDriverEuHosCurrentStatus,
    ).flatMap(({ triggeringSourceAction: action }) =>
      driverEuHosSetStatus.guard(action) && action.payload.driverId === driverId ? [action.payload.newStatus] : [],
    );
    const own = ownChanges.at(-1);
    // What the tachograph has recorded since counts: no further download need come to bring it again.
    const latest = own && own.setAtMs >= (heard?.setAtMs ?? 0) ? own : heard;
    const status = latest ? { status: latest.status, setAtMs: latest.setAtMs, source: latest.source } : undefined;
    if (!deepEquals(status, selectDriverEuHosCurrentStatus(state))) dispatch(driverEuHosReplaceState(status));
  },
);
