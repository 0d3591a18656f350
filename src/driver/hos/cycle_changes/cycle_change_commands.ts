/** A change between Canada's two cycles: by the driver, or by an administrator, whose change the driver must accept. */

import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { driverEnqueueDriverCycleChangeBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { CycleChangeRequest } from '#driver/hos/cycle_changes/cycle_change_actions.ts';
import { selectDriverCurrentCanadaCycleNumber } from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { warnOfMissingVehicle } from '#driver/hos/vehicle_sessions/missing_vehicle_commands.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverPendingCycleChangesForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { globalToggleOff, globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { selectDriverIsShowingCanadaCycleChangePrompt } from '#frame/toggles/toggles_selectors.ts';

/**
 * Asks the driver about the first pending change in the list, by a blocking alert that carries
 * both cycle numbers. The answer comes back later as a press or a rejection, which the reducer
 * handles.
 */
export const driverCheckNewPendingCycleChangesCommand = makeCommand(
  'driverCheckNewPendingCycleChangesCommand',
  async (getState, dispatch) => {
    const state = getState();
    const [change] = selectDriverPendingCycleChangesForViewingDriver(state);
    const oldCycleNum = selectDriverCurrentCanadaCycleNumber(state);
    const driverId = selectDriverCurrentDriverId(state);
    // A change to the cycle in force needs no question: with cycle 1 followed and cycle 1 pending,
    // nothing is shown. The toggle stops a second alert when a later download brings the same
    // change.
    if (
      !driverId ||
      !change ||
      change.newCycleNum === oldCycleNum ||
      selectDriverIsShowingCanadaCycleChangePrompt(state)
    )
      return;
    const { newCycleNum, serverCreatedAtMs } = change;
    // Stays on when the driver merely dismisses the alert; `answerAdministrator` turns it off.
    dispatch(globalToggleOn('isShowingCanadaCycleChangePrompt'));
    dispatch(
      driverEnqueueDriverCycleChangeBlockingAlert({
        driverId,
        oldCycleNum,
        newCycleNum,
        cycleUpdatedByAdmin: true,
        serverCreatedAtMs,
      }),
    );
  },
);

/**
 * Sends the change that the reducer has already made in the driver's state, so the state read here
 * holds the new cycle.
 */
export function driverSetRulesetCycleCommand(action: Action<CycleChangeRequest>): Command {
  return makeCommand('driverSetRulesetCycleCommand', async (getState, dispatch) => {
    const state = getState();
    const { newCycleNum, cycleUpdatedByAdmin, serverCreatedAtMs } = action.payload;
    const driverId = selectDriverCurrentDriverId(state);
    const groupId = selectDriverGroupId(state);
    // Comes before the checks and does not end the command: the driver is warned, and the change
    // is still sent.
    warnOfMissingVehicle(state, dispatch);
    if (!driverId || !groupId) return;
    // The answer is queued ahead of the new cycle, so an accepted change sends two mutations in
    // this order. A change of the driver's own sends only the second.
    if (cycleUpdatedByAdmin && serverCreatedAtMs) answerAdministrator(state, dispatch, action, serverCreatedAtMs, true);
    // The time has whole seconds, like the creation time that the reducer gives to successors in
    // the history.
    const variables = {
      driverId,
      groupId,
      newCycleNum,
      boundingState: '',
      createdAtMs: selectGlobalNowMsWithSecondsPrecision(state),
      isRequestedByAdmin: cycleUpdatedByAdmin,
    };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverSetRulesetCycle', variables }));
  });
}

/**
 * A rejection sends the answer alone; no cycle is sent, as the driver keeps the one he has.
 */
export function driverRejectPendingRulesetCycleCommand(
  action: Action<{ readonly serverCreatedAtMs: number }>,
): Command {
  return makeCommand('driverRejectPendingRulesetCycleCommand', async (getState, dispatch) => {
    answerAdministrator(getState(), dispatch, action, action.payload.serverCreatedAtMs, false);
  });
}

/**
 * Both answers go through here and differ only in `isAccepted`. The backend is told which change
 * is meant by organization, driver and `serverCreatedAtMs`.
 */
function answerAdministrator(
  state: RootState,
  dispatch: Dispatch,
  answer: Action,
  serverCreatedAtMs: number,
  isAccepted: boolean,
): void {
  const orgId = selectDriverOrgId(state);
  const driverId = selectDriverCurrentDriverId(state);
  if (!orgId || !driverId) return;
  const variables = { orgId, driverId, serverCreatedAtMs, isAccepted };
  dispatch(enqueueHosMutation(answer, { mutation: 'BrixDriverAcceptRejectPendingCycleChange', variables }));
  // Lets the next pending change be asked about.
  dispatch(globalToggleOff('isShowingCanadaCycleChangePrompt'));
}
