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
 * Shows the viewed driver's status as last heard, with his own later changes laid over it. He may have made them before
 * he signed in here, and a download may have left the backend before they arrived. The queue also holds changes of a
 * co-driver or an earlier driver.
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
