/*
 * Holds the PIN of the roadside lock and pairs each action with the commands that follow from it.
 * Setting a PIN locks, while resetting, unlocking and signing out return to the initial state.
 * Leaving, returning and attempting keep the state as it is and leave the decision to a command.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  driverHosRoadsideInspectionLockScreenAttemptPin,
  driverHosRoadsideInspectionLockScreenResetPin,
  driverHosRoadsideInspectionLockScreenSetPin,
  driverHosRoadsideInspectionLockScreenUnlock,
  driverHosRoadsideInspectionNavigateAway,
  driverHosRoadsideInspectionReturnToReport,
} from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import {
  dropAlertsBehindLockCommand,
  holdBackPushMessagesCommand,
  leaveInspectionCommand,
  makeAttemptPinCommand,
  returnToInspectionCommand,
  showPushMessagesCommand,
  unlockInspectionCommand,
} from '#driver/roadside_inspection/lock/lock_screen_commands.ts';
import type { DriverHosRoadsideInspectionLockScreenState } from '#driver/roadside_inspection/lock/lock_screen_state.ts';
import { initialDriverHosRoadsideInspectionLockScreenState } from '#driver/roadside_inspection/lock/lock_screen_state.ts';

const unlocked = initialDriverHosRoadsideInspectionLockScreenState;

export const driverHosRoadsideInspectionLockScreenReducer: Reducer<DriverHosRoadsideInspectionLockScreenState> = (
  state,
  action,
) => {
  // The alerts are dropped only if a PIN was set. A sign-out without a lock leaves the queue alone
  // here.
  if (globalResetStateOnSignout.guard(action))
    return state.pin ? withSilentSideEffect(unlocked, dropAlertsBehindLockCommand) : unlocked;
  // Stored as it comes. The length is enforced by the page, which keeps its button disabled until
  // the PIN is complete.
  if (driverHosRoadsideInspectionLockScreenSetPin.guard(action))
    return withSilentSideEffect({ pin: action.payload }, holdBackPushMessagesCommand);
  // Unlike the unlock below, this clears the PIN without navigating.
  if (driverHosRoadsideInspectionLockScreenResetPin.guard(action))
    return withSilentSideEffect(unlocked, showPushMessagesCommand);
  if (driverHosRoadsideInspectionNavigateAway.guard(action)) return withSilentSideEffect(state, leaveInspectionCommand);
  if (driverHosRoadsideInspectionReturnToReport.guard(action))
    return withSilentSideEffect(state, returnToInspectionCommand);
  // The typed PIN goes to the command and is not kept in the state.
  if (driverHosRoadsideInspectionLockScreenAttemptPin.guard(action))
    return withSilentSideEffect(state, makeAttemptPinCommand(action.payload));
  // The calls are nested so that one new state carries two commands, one for the navigation and
  // one for the push messages.
  if (driverHosRoadsideInspectionLockScreenUnlock.guard(action))
    return withSilentSideEffect(withSilentSideEffect(unlocked, unlockInspectionCommand), showPushMessagesCommand);
  return state;
};
