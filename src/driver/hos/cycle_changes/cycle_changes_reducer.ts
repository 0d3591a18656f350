/*
 * Changes the driver's rulesets at once in the local state and hands the matching command to the
 * store as a side effect, which informs the backend or asks the driver. A press rewrites the
 * rulesets, a rejection only drops the pending changes, and a check leaves the state alone.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { floorSeconds } from '#core/time/time_arithmetic.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverCheckNewPendingCycleChanges,
  driverPressChangeCycle,
  driverRejectAdminCycleChange,
} from '#driver/hos/cycle_changes/cycle_change_actions.ts';
import {
  driverCheckNewPendingCycleChangesCommand,
  driverRejectPendingRulesetCycleCommand,
  driverSetRulesetCycleCommand,
} from '#driver/hos/cycle_changes/cycle_change_commands.ts';
import { withCanadaCycle, withCanadaCycleFrom } from '#driver/hos/cycle_changes/cycle_change_producers.ts';
import { hasDriverState, withDriverState } from '#driver/hos/download/driver_state_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';

/** The part of the hours' reducer that changes a driver's cycle. Undefined for any other action. */
export function reduceCycleChanges(
  state: DriverHosEldState,
  action: Action,
): ReducerResult<DriverHosEldState> | undefined {
  // Pending changes are read for the driver in view, so a switch to another driver needs a fresh
  // check.
  if (driverCheckNewPendingCycleChanges.guard(action) || isChangeOfViewingDriver(action))
    return withSilentSideEffect(state, driverCheckNewPendingCycleChangesCommand);
  if (driverPressChangeCycle.guard(action)) {
    const { driverId, newCycleNum } = action.payload;
    // For an unknown driver the command is left out too, so nothing is sent that the state does
    // not show.
    if (!hasDriverState(state, driverId)) return state;
    // Current rulesets are replaced in place, while the history keeps the old ones for the days
    // before. An action at 12:00:00.750 dates the successors 12:00:00. Pending changes are emptied
    // because this press settles them.
    const changed = withDriverState(state, driverId, ({ rulesets, historicalRulesets }) => ({
      rulesets: rulesets.map((ruleset) => withCanadaCycle(ruleset, newCycleNum)),
      historicalRulesets: withCanadaCycleFrom(historicalRulesets, newCycleNum, floorSeconds(action.meta.happenedAtMs)),
      pendingCycleChanges: EMPTY_ARRAY,
    }));
    return withSilentSideEffect(changed, driverSetRulesetCycleCommand(action));
  }
  if (driverRejectAdminCycleChange.guard(action)) {
    const { driverId } = action.payload;
    if (!hasDriverState(state, driverId)) return state;
    // The rulesets stay untouched; without the pending change, a later check has nothing to ask.
    const changed = withDriverState(state, driverId, () => ({ pendingCycleChanges: EMPTY_ARRAY }));
    return withSilentSideEffect(changed, driverRejectPendingRulesetCycleCommand(action));
  }
  return undefined;
}
