/*
 * Answers each action about a prompt with the hours' state and a command to run beside it, or with
 * undefined when the action belongs elsewhere. Actions that ask for a prompt leave the state as it
 * is and only start the command. Answers about the duty status pass through a producer first, so
 * that state and command come from the same action. The operating zone has a list of events for
 * each driver: showing the prompt adds a pending event, and the answer later finds it by the time
 * of the zone change.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { hasDriverState, withDriverState } from '#driver/hos/download/driver_state_producers.ts';
import {
  updateDutyStatusForDrivingStoppedPrompt,
  updateDutyStatusForEngineRestartPrompt,
} from '#driver/hos/duty_status/duty_status_producers.ts';
import {
  driverHosUpdateDutyStatusForDrivingStoppedPromptCommand,
  driverHosUpdateDutyStatusForEngineRestartPromptCommand,
} from '#driver/hos/prompts/auto_duty_answer_commands.ts';
import {
  driverHosSyncDismissAutoDutyDrivingPrompt,
  driverHosSyncDismissAutoDutyEngineRestartPrompt,
  driverShowAutoDutyPromptIfNew,
  driverShowDrivingStoppedPrompt,
  driverShowEngineRestartPrompt,
  driverShowPcDistanceLimitExceededPrompt,
  driverShowYmSpeedLimitExceededPrompt,
} from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import {
  driverShowAutoDutyPromptIfNewCommand,
  driverShowDrivingStoppedPromptCommand,
  driverShowEngineRestartPromptCommand,
  driverShowPcDistanceLimitExceededPromptCommand,
  driverShowYmSpeedLimitExceededPromptCommand,
} from '#driver/hos/prompts/auto_duty_prompt_commands.ts';
import {
  driverHosOperatingZoneChangedPromptConfirmed,
  driverHosOperatingZoneChangedPromptShown,
  driverHosShowOperatingZoneChangedPrompt,
} from '#driver/hos/prompts/operating_zone_actions.ts';
import {
  driverHosOperatingZoneChangedPromptConfirmedCommand,
  driverHosOperatingZoneChangedPromptShownCommand,
  driverHosShowOperatingZoneChangedPromptCommand,
} from '#driver/hos/prompts/operating_zone_commands.ts';
import type { OperatingZonePromptAnswer, OperatingZonePromptShown } from '#driver/hos/prompts/operating_zone_types.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { OperatingZoneChangedPromptEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  OPERATING_ZONE_CHANGE_ACCEPTED,
  OPERATING_ZONE_CHANGE_PENDING,
  OPERATING_ZONE_CHANGE_REJECTED,
} from '#driver/hos_state/driver_hos_eld_types.ts';

/**
 * The part of the hours' reducer that records what the driver was asked, and his answers. Undefined for any other
 * action.
 */
export function reducePrompts(state: DriverHosEldState, action: Action): ReducerResult<DriverHosEldState> | undefined {
  // Undefined is the one value that hands an action on, first to the zone's part and then to the
  // caller. A branch that handles an action must therefore return a result even where the state
  // stays the same.
  return reduceAutoDutyPrompts(state, action) ?? reduceZonePrompt(state, action);
}

/**
 * The five actions that show a prompt give the state back untouched, because asking changes no
 * hours. Only the two dismissals below carry an answer that can alter the duty status.
 */
function reduceAutoDutyPrompts(state: DriverHosEldState, action: Action): ReducerResult<DriverHosEldState> | undefined {
  if (driverShowAutoDutyPromptIfNew.guard(action))
    return withSilentSideEffect(state, driverShowAutoDutyPromptIfNewCommand(action));
  if (driverShowDrivingStoppedPrompt.guard(action))
    return withSilentSideEffect(state, driverShowDrivingStoppedPromptCommand(action));
  if (driverShowEngineRestartPrompt.guard(action))
    return withSilentSideEffect(state, driverShowEngineRestartPromptCommand(action));
  if (driverShowPcDistanceLimitExceededPrompt.guard(action))
    return withSilentSideEffect(state, driverShowPcDistanceLimitExceededPromptCommand);
  if (driverShowYmSpeedLimitExceededPrompt.guard(action))
    return withSilentSideEffect(state, driverShowYmSpeedLimitExceededPromptCommand);
  // The payload updates the state at once, while the command receives the whole action. Both must
  // come from the same answer, or the hours in the state and the work of the command would drift
  // apart.
  if (driverHosSyncDismissAutoDutyDrivingPrompt.guard(action)) {
    return withSilentSideEffect(
      updateDutyStatusForDrivingStoppedPrompt(state, action.payload),
      driverHosUpdateDutyStatusForDrivingStoppedPromptCommand(action),
    );
  }
  if (driverHosSyncDismissAutoDutyEngineRestartPrompt.guard(action)) {
    return withSilentSideEffect(
      updateDutyStatusForEngineRestartPrompt(state, action.payload),
      driverHosUpdateDutyStatusForEngineRestartPromptCommand(action),
    );
  }
  return undefined;
}

function reduceZonePrompt(state: DriverHosEldState, action: Action): ReducerResult<DriverHosEldState> | undefined {
  if (driverHosShowOperatingZoneChangedPrompt.guard(action))
    return withSilentSideEffect(state, driverHosShowOperatingZoneChangedPromptCommand);
  // For a driver without a state here there is no list to add to. The action then falls through to
  // undefined, and its command doesn't run either.
  if (driverHosOperatingZoneChangedPromptShown.guard(action) && hasDriverState(state, action.payload.driverId)) {
    return withSilentSideEffect(
      withZonePromptShown(state, action.payload),
      driverHosOperatingZoneChangedPromptShownCommand(action),
    );
  }
  if (driverHosOperatingZoneChangedPromptConfirmed.guard(action) && hasDriverState(state, action.payload.driverId)) {
    return withSilentSideEffect(
      withZonePromptAnswered(state, action.payload),
      driverHosOperatingZoneChangedPromptConfirmedCommand(action),
    );
  }
  return undefined;
}

/**
 * Adds the event once, however often the same showing is reported. A change at 1000 shown at 2000
 * gives one pending event; the same report again keeps the very same array; a showing at 3000 adds
 * a second event.
 */
function withZonePromptShown(state: DriverHosEldState, shown: OperatingZonePromptShown): DriverHosEldState {
  const isThisPrompt = (event: OperatingZoneChangedPromptEvent) =>
    event.operatingZoneChangedAtMs === shown.operatingZoneChangedAtMs &&
    event.promptShownAtMs === shown.promptShownAtMs;
  // The two fields after the spread win over fields of the same name in what was shown, so a new
  // event starts as pending whatever the payload holds.
  return withDriverState(state, shown.driverId, ({ operatingZoneChangedPromptEvent: events }) => ({
    operatingZoneChangedPromptEvent: events.some(isThisPrompt)
      ? events
      : [...events, { ...shown, orgId: 0, driverAction: OPERATING_ZONE_CHANGE_PENDING }],
  }));
}

function withZonePromptAnswered(state: DriverHosEldState, answer: OperatingZonePromptAnswer): DriverHosEldState {
  const { operatingZoneChangedAtMs, promptConfirmedAtMs } = answer;
  const driverAction = answer.acceptedOperatingZoneChange
    ? OPERATING_ZONE_CHANGE_ACCEPTED
    : OPERATING_ZONE_CHANGE_REJECTED;
  // Matches by the time of the zone change alone, not by the time of showing. If the change at
  // 1000 was shown at 2000 and again at 3000, one answer settles both events. When no event
  // matches, the events stay as they were, and the caller still sends its command.
  return withDriverState(state, answer.driverId, ({ operatingZoneChangedPromptEvent: events }) => ({
    operatingZoneChangedPromptEvent: events.map((event) =>
      event.operatingZoneChangedAtMs === operatingZoneChangedAtMs
        ? { ...event, promptConfirmedAtMs, driverAction }
        : event,
    ),
  }));
}
