/*
 * Carries shipping ids between the store and one record on the device, and asks the backend once
 * for a new assignment. The reducer starts these commands as side effects; they don't touch the
 * state themselves but dispatch actions that come back to that reducer. Saving stamps the list
 * with a driver and a day, and loading refuses a record that lacks either or is too old.
 */
import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import type { CurrentShippingDocs } from '#driver/carrier_assignments/driver_carrier_assignments_actions.ts';
import {
  driverLoadAndSetCurrentShippingIds,
  driverSetCurrentShippingDocs,
  driverUpdateCarrierAssignmentFromOneshot,
} from '#driver/carrier_assignments/driver_carrier_assignments_actions.ts';
import { readCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_state.ts';
import {
  selectGlobalNowMsWithSecondsPrecision,
  selectGlobalStartOfCurrentDayMs,
} from '#frame/clocks/heartbeat_selectors.ts';
import { getItem, setItem } from '#frame/persistence/device_storage_commands.ts';
import { isFiniteNumber, isListOf, isRecord, isText, restoreValue } from '#frame/persistence/restored_values.ts';

/** One record for the whole device: each save overwrites it, whichever driver saves. */
const SHIPPING_IDS_KEY = 'CurrentShippingIds';

const CHECK_TIMEOUT_MS = 30 * MILLISECONDS_IN_SECOND;

export const driverLoadAndSetCurrentShippingIdsCommand = makeCommand(
  'driverLoadAndSetCurrentShippingIdsCommand',
  async (getState, dispatch) => {
    // The sign-in doesn't wait for the disk.
    dispatch(driverExecuteNextAuthTask(driverLoadAndSetCurrentShippingIds.acType));
    const text = await getItem(SHIPPING_IDS_KEY);
    const stored: unknown = text ? JSON.parse(text) : undefined;
    // No record, or a list that holds anything but texts, leaves the store as it is.
    if (!isRecord(stored) || !isListOf(isText)(stored.currentShippingIds)) return;
    const driverId = restoreValue(stored.driverId, isFiniteNumber, 0);
    const dayStartMs = restoreValue(stored.dayStartMs, isFiniteNumber, 0);
    // The save writes 0 when there is no current driver, and a field that can't be read becomes 0
    // as well: such a list has no owner or no age.
    if (!driverId || !dayStartMs) return;
    // The age counts from the start of the day on which the list was saved, not from the save: one
    // saved at 15:00 lasts about nine more hours, until the next midnight.
    if (selectGlobalNowMsWithSecondsPrecision(getState()) - dayStartMs > MILLISECONDS_IN_DAY) return;
    dispatch(driverSetCurrentShippingDocs({ driverId, shippingIds: stored.currentShippingIds }));
  },
);

/**
 * Takes only the ids from the action; the driver and the day come from the state at the time the
 * command runs.
 */
export function driverCreateSaveCurrentShippingIdsCommand(action: Action<CurrentShippingDocs>): Command {
  return makeCommand('driverCreateSaveCurrentShippingIdsCommand', async (getState) => {
    const state = getState();
    const record = {
      driverId: selectDriverCurrentDriverId(state) ?? 0,
      dayStartMs: selectGlobalStartOfCurrentDayMs(state),
      currentShippingIds: action.payload.shippingIds,
    };
    await setItem(SHIPPING_IDS_KEY, JSON.stringify(record));
  });
}

export const driverCheckForNewAssignmentCommand = makeCommand(
  'driverCheckForNewAssignmentCommand',
  async (getState, dispatch) => {
    // Read before the wait, to be compared with the driver after it.
    const driverId = selectDriverCurrentDriverId(getState());
    // A failure is nothing to tell: the live query brings the assignment once there is a network.
    const result = await queryOnce(
      getState,
      dispatch,
      queries.BrixDriverCarrierAssignments,
      { now: 0 },
      CHECK_TIMEOUT_MS,
    ).catch(() => undefined);
    const assignment = readCarrierAssignment(result?.currentDriver?.carrierAssignment);
    // A slow answer is not for whoever uses the phone by then.
    if (assignment && selectDriverCurrentDriverId(getState()) === driverId) {
      // An answer without an assignment ends before this, so the check can bring an assignment but
      // not take the held one away.
      dispatch(driverUpdateCarrierAssignmentFromOneshot({ assignment }));
    }
  },
);
