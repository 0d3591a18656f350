/*
 * Turns the two duty status actions into a new hours state together with the commands that must
 * follow it, leaving the state change itself to a producer. For an action of another kind the
 * result is undefined, which tells the caller that nothing here has handled it.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { combineCommands, withSilentSideEffect } from '#core/store/commands.ts';
import {
  driverSetCurrentDutyStatus,
  driverSetDutyStatusForTimeRange,
} from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverCreateSetCurrentDutyStatusCommand,
  driverCreateSetDutyStatusForTimeRangeCommand,
  driverRecertifyHosChartCommand,
} from '#driver/hos/duty_status/duty_status_commands.ts';
import { setCurrentDutyStatus, setDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';

/** The part of the hours' reducer that changes duty statuses. Undefined for any other action. */
export function reduceDutyStatus(
  state: DriverHosEldState,
  action: Action,
): ReducerResult<DriverHosEldState> | undefined {
  if (driverSetCurrentDutyStatus.guard(action)) {
    return withSilentSideEffect(
      setCurrentDutyStatus(state, action.payload),
      driverCreateSetCurrentDutyStatusCommand(action),
    );
  }
  if (driverSetDutyStatusForTimeRange.guard(action)) {
    // The recertify command is given the state from before the edit, while the state that is
    // returned has the edit in it. Passing the new state here would hide from the command what the
    // days looked like before.
    const commands = [
      driverCreateSetDutyStatusForTimeRangeCommand(action),
      driverRecertifyHosChartCommand(action, state),
    ];
    return withSilentSideEffect(setDutyStatusForTimeRange(state, action.payload), combineCommands(commands));
  }
  return undefined;
}
