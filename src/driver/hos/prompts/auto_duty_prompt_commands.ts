/**
 * Asks the driver about what the automatic duty status did. A prompt that runs out sends nothing and changes no log.
 */

import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import {
  asSeenBy,
  selectDriverAllDriverIds,
  selectDriverCurrentDriverId,
  selectDriverHasGBLocale,
  selectDriverLanguage,
} from '#accounts/driver_current_drivers_selectors.ts';
import type { BigButtonAlertButton, BigButtonAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { dutyStatusToButtonColor } from '#design_system/duty_status/duty_status_entries.ts';
import {
  DRIVING_LABEL_KEY,
  OFF_DUTY_LABEL_KEY,
  ON_DUTY_LABEL_KEY,
  PERSONAL_CONVEYANCE_LABEL_KEY,
  YARD_MOVE_LABEL_KEY,
} from '#design_system/duty_status/duty_status_label_constants.ts';
import { driverHosCurrentHosLog } from '#driver/hos/duty_status/duty_status_features.ts';
import { selectDriverHosStatusesBarredNow } from '#driver/hos/duty_status/status_choice_selectors.ts';
import { enqueueEditRefusalAlert } from '#driver/hos/graph_edit/edit_refusal_actions.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import {
  defaultDrivingStoppedPromptCountdownMs,
  defaultEngineRestartPromptCountdownMs,
  defaultPcDistanceLimitPromptCountdownMs,
  defaultYmSpeedLimitPromptCountdownMs,
  PROMPT_LOOK_BACK_MS,
} from '#driver/hos/prompts/auto_duty_constants.ts';
import type { driverShowAutoDutyPromptIfNew } from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import {
  driverHosSyncDismissAutoDutyDrivingPrompt,
  driverHosSyncDismissAutoDutyEngineRestartPrompt,
  driverShowDrivingStoppedPrompt,
  driverShowEngineRestartPrompt,
  driverShowPcDistanceLimitExceededPrompt,
  driverShowYmSpeedLimitExceededPrompt,
} from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import {
  selectDriverHosDrivingStoppedHosLog,
  selectDriverHosEngineRestartEvent,
  selectDriverHosEngineRestartHosLog,
  selectDriverHosPcDistanceLimitExceededEvent,
  selectDriverHosStillDrivingPromptEvent,
  selectDriverHosYmSpeedLimitExceededEvent,
} from '#driver/hos/prompts/auto_duty_prompt_selectors.ts';
import { EngineRestartPromptType } from '#driver/hos/prompts/engine_restart_constants.ts';
import { hasAnsweredPrompt, hasLostWheel } from '#driver/hos/prompts/prompt_answers.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { AutoDutyEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverHosVehicleAssignments,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { AudioSource } from '#frame/audio/audio_constants.ts';
import {
  selectDriverHasEnableEditingPreviouslyUnassignedTime,
  selectDriverHasHosAutoDutyStatusAudioAlert,
  selectDriverHasUseAutoDutyEventsForDriverPrompts,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { AutoDutyEventTypes } from '#hos_rules/eld_event_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';
import type { TranslatableText } from '#localization/translate.ts';
import { translate } from '#localization/translate.ts';

/**
 * Short names, so that the statuses can serve as computed keys below.
 */
const { Driving, OffDuty, OnDuty, PersonalConveyance, YardMove } = DutyStatusId;

/**
 * Holds just the statuses that a prompt's button may offer.
 */
const labelKeys = {
  [OffDuty]: OFF_DUTY_LABEL_KEY,
  [OnDuty]: ON_DUTY_LABEL_KEY,
  [Driving]: DRIVING_LABEL_KEY,
  [PersonalConveyance]: PERSONAL_CONVEYANCE_LABEL_KEY,
  [YardMove]: YARD_MOVE_LABEL_KEY,
} as const;
/**
 * Derived from the labels, so a button for a status without a label does not compile.
 */
type OfferedStatus = keyof typeof labelKeys;

/** The status that a restart of the engine ends, and the one that follows it. */
const engineRestarts = {
  [EngineRestartPromptType.YardMove]: {
    ended: YardMove,
    next: OnDuty,
    subtitleKey: 'progressBar-label-switchingToLabel',
  },
  [EngineRestartPromptType.PersonalConveyance]: {
    ended: PersonalConveyance,
    next: OffDuty,
    subtitleKey: 'progressBar-label-switchingToLabelELD',
  },
} as const;

/**
 * Taken from the action creator, so that the command and its payload cannot drift apart.
 */
type PreviousValues = Parameters<typeof driverShowAutoDutyPromptIfNew>[0];

/**
 * Decides which prompt to show, if one is due. Stops and restarts come first, and the two limits
 * are looked at only when those did not settle the matter.
 */
export function driverShowAutoDutyPromptIfNewCommand({ payload: previous }: Action<PreviousValues>): Command {
  return makeCommand('driverShowAutoDutyPromptIfNewCommand', async (getState, dispatch) => {
    // One snapshot serves the whole decision, even after a prompt has been dispatched in between.
    const state = getState();
    if (selectDriverIsEldExempt(state)) return;
    // The flag chooses the source: the events themselves, or the logs that the automatic duty
    // status left behind. Both functions take the same arguments and give the same kind of result.
    const ask = selectDriverHasUseAutoDutyEventsForDriverPrompts(state) ? askByEvents : askByLogs;
    if (ask(state, dispatch, previous) === 'done') return;
    // Only one limit is asked about at a time: if both events are new, the personal conveyance
    // prompt wins.
    if (newEvent(selectDriverHosPcDistanceLimitExceededEvent(state), previous.previousPcDistanceLimitExceededEvent)) {
      dispatch(driverShowPcDistanceLimitExceededPrompt());
    } else if (newEvent(selectDriverHosYmSpeedLimitExceededEvent(state), previous.previousYmSpeedLimitExceededEvent)) {
      dispatch(driverShowYmSpeedLimitExceededPrompt());
    }
  });
}

/**
 * A new stop does not end the search here, so a restart or a limit can bring a second prompt in
 * the same run. Only a restart returns 'done'.
 */
function askByEvents(state: RootState, dispatch: Dispatch, previous: PreviousValues): 'done' | 'goOn' {
  const stop = newEvent(selectDriverHosStillDrivingPromptEvent(state), previous.previousStillDrivingEvent);
  if (stop) dispatch(driverShowDrivingStoppedPrompt({ timeMs: stop.timeMs }));
  const restart = newEvent(selectDriverHosEngineRestartEvent(state), previous.previousEngineRestartEvent);
  if (!restart) return 'goOn';
  // Whatever is not the yard move event counts as a restart in personal conveyance.
  dispatch(askAboutRestart(restart.timeMs, restart.eventType === AutoDutyEventTypes.ENGINE_RESTART_PROMPT_YARD_MOVE));
  return 'done';
}

/**
 * Unlike with events, at most one prompt comes from the logs: a new stop wins over a new restart,
 * and either one keeps the limits from being asked about.
 */
function askByLogs(state: RootState, dispatch: Dispatch, previous: PreviousValues): 'done' | 'goOn' {
  const stop = newLog(selectDriverHosDrivingStoppedHosLog(state), previous.previousDrivingStoppedHosLog);
  // The log shows the status after the restart, not the one that ended. On duty follows a yard
  // move, so that status stands for a yard move, and another one for personal conveyance.
  const restart = newLog(selectDriverHosEngineRestartHosLog(state), previous.previousEngineRestartHosLog);
  if (stop) dispatch(driverShowDrivingStoppedPrompt({ timeMs: stop.logAtMs }));
  else if (restart) dispatch(askAboutRestart(restart.logAtMs, restart.dutyStatus === OnDuty));
  return stop || restart ? 'done' : 'goOn';
}

function askAboutRestart(timeMs: number, wasYardMove: boolean): Action {
  const promptType = wasYardMove ? EngineRestartPromptType.YardMove : EngineRestartPromptType.PersonalConveyance;
  return driverShowEngineRestartPrompt({ timeMs, promptType });
}

// Events and logs are compared by their times: each download brings the same ones as new objects.
function newEvent(event: AutoDutyEvent | undefined, previous: AutoDutyEvent | undefined): AutoDutyEvent | undefined {
  // The same time means the same event, so 1000 after 1000 is not new, but 1001 is. Without a
  // previous event, -Infinity lets any time pass.
  return event && event.timeMs > (previous?.timeMs ?? -Infinity) ? event : undefined;
}

/**
 * The same rule as for events, on the time at which the log starts.
 */
function newLog(log: HosLog | undefined, previous: HosLog | undefined): HosLog | undefined {
  return log && log.logAtMs > (previous?.logAtMs ?? -Infinity) ? log : undefined;
}

/**
 * Asks a driver whose vehicle has stopped whether he is still driving. Each of the three buttons
 * turns the question into a complete answer by adding the chosen status and the time of the press.
 */
export function driverShowDrivingStoppedPromptCommand({ payload }: Action<{ readonly timeMs: number }>): Command {
  return makeCommand('driverShowDrivingStoppedPromptCommand', async (getState, dispatch) => {
    const state = getState();
    const question = makeQuestion(state, payload.timeMs, OnDuty);
    // Without a complete question no answer could be made, so no prompt appears. Drivers with the
    // GB locale are not asked about stops at all, while the restart prompt has no such exception.
    if (!question || selectDriverHasGBLocale(state)) return;
    const button = makeButtonMaker(getState, dispatch, question, (newDutyStatus, createdAtMs) =>
      dispatch(driverHosSyncDismissAutoDutyDrivingPrompt({ ...question, newDutyStatus, createdAtMs })),
    );
    // Used for the first text as well as for each tick, so the seconds are worked out the same way
    // in both.
    const subtitle = (labelKey: string, remainingMs: number) =>
      makeSubtitle(state, 'progressBar-label-switchingToLabelELD', labelKey, remainingMs);
    dispatch(
      enqueuePrompt(state, {
        // By exactly this title the queue of alerts lets the prompt through while Canada's driving screen is up.
        title: { id: 'vehicleStopped-label-vehicleStopped' },
        subtitle: subtitle(labelKeys[OnDuty], defaultDrivingStoppedPromptCountdownMs),
        countdownMs: defaultDrivingStoppedPromptCountdownMs,
        progressIntervalMs: MILLISECONDS_IN_SECOND,
        onProgressInterval: (remainingMs) => ({ subtitle: subtitle('hos-label-onDuty', remainingMs) }),
        buttons: [button('stayIn', Driving), button('go', OffDuty), button('go', OnDuty)],
      }),
    );
  });
}

/**
 * Asks whether the status that the restart ended should go on. For a yard move, the old status is
 * yard move, the buttons are "stay" in it and "go" on duty, and the subtitle counts down from 300
 * seconds to on duty.
 */
export function driverShowEngineRestartPromptCommand({
  payload,
}: Action<{ readonly timeMs: number; readonly promptType: EngineRestartPromptType }>): Command {
  return makeCommand('driverShowEngineRestartPromptCommand', async (getState, dispatch) => {
    const state = getState();
    // The prompt type is the single key for the old status, the next one and the wording, so these
    // three cannot disagree.
    const { ended, next, subtitleKey } = engineRestarts[payload.promptType];
    const question = makeQuestion(state, payload.timeMs, ended);
    if (!question) return;
    // Only the answer to a restart carries this log type; the one about a stop goes without it.
    const addedLogType = LogTypes.EXPLICIT_AUTO_DUTY_PROMPT_DISMISS;
    const button = makeButtonMaker(getState, dispatch, question, (newDutyStatus, createdAtMs) =>
      dispatch(
        driverHosSyncDismissAutoDutyEngineRestartPrompt({ ...question, addedLogType, newDutyStatus, createdAtMs }),
      ),
    );
    const subtitle = (remainingMs: number) => makeSubtitle(state, subtitleKey, labelKeys[next], remainingMs);
    dispatch(
      enqueuePrompt(state, {
        title: { id: 'engineRestart-label-engineRestarted' },
        subtitle: subtitle(defaultEngineRestartPromptCountdownMs),
        countdownMs: defaultEngineRestartPromptCountdownMs,
        progressIntervalMs: MILLISECONDS_IN_SECOND,
        // Each tick builds the whole subtitle again, because the remaining seconds are a variable
        // of the text.
        onProgressInterval: (remainingMs) => ({ subtitle: subtitle(remainingMs) }),
        buttons: [button('stayIn', ended), button('go', next)],
      }),
    );
  });
}

/**
 * Made once when the module loads. That works only because makeLimitPromptCommand is a hoisted
 * function declaration; as a const further down it would not exist yet.
 */
export const driverShowYmSpeedLimitExceededPromptCommand = makeLimitPromptCommand(
  'driverShowYmSpeedLimitExceededPromptCommand',
  {
    title: { id: 'autoduty-promptTitle-ymSpeedLimitExceeded' },
    subtitle: { id: 'autoduty-promptSubtitle-ymSpeedLimitExceeded' },
    countdownMs: defaultYmSpeedLimitPromptCountdownMs,
  },
);

export const driverShowPcDistanceLimitExceededPromptCommand = makeLimitPromptCommand(
  'driverShowPcDistanceLimitExceededPromptCommand',
  {
    title: { id: 'autoduty-promptTitle-pcLimitReached' },
    subtitle: { id: 'autoduty-promptSubtitle-pcLimitReached' },
    countdownMs: defaultPcDistanceLimitPromptCountdownMs,
  },
);

/**
 * Builds a prompt that merely informs. Its one button has no onPress, so pressing it sends no
 * answer.
 */
function makeLimitPromptCommand(name: string, content: Omit<BigButtonAlertContent, 'buttons'>): Command {
  // The state is read when the command runs, not when it is made, so the sound follows the current
  // feature flag.
  return makeCommand(name, async (getState, dispatch) =>
    dispatch(
      enqueuePrompt(getState(), { ...content, buttons: [{ label: { id: 'reusable-verb-dismiss' }, style: 'medium' }] }),
    ),
  );
}

/**
 * The settings come after the spread, so no caller can override them. A press beside the prompt
 * does not close it, which leaves a button or the countdown.
 */
function enqueuePrompt(state: RootState, content: BigButtonAlertContent): Action {
  return globalEnqueueBigButtonBlockingAlert({
    ...content,
    highPriority: true,
    dismissOnPressMask: false,
    audioSource: selectDriverHasHosAutoDutyStatusAudioAlert(state) ? AudioSource.Ding : undefined,
  });
}

/** All of an answer but the driver's choice and its time. */
function makeQuestion(state: RootState, promptedAtMs: number, oldDutyStatus: DutyStatusId) {
  // The driver is fixed now, while the prompt is being made. If another one becomes current before
  // the press, the answer still belongs to the one who was asked.
  const driverId = selectDriverCurrentDriverId(state);
  const orgId = selectDriverOrgId(state);
  const groupId = selectDriverGroupId(state);
  // A zero counts as missing, for the time as well as for the ids. The vehicle is not checked, so
  // a question can exist without one.
  if (!promptedAtMs || !driverId || !orgId || !groupId) return undefined;
  return {
    driverId,
    orgId,
    groupId,
    vehicleId: selectDriverCurrentVehicleId(state),
    oldDutyStatus,
    promptedAtMs,
    hasEnableEditingPreviouslyUnassignedTime: selectDriverHasEnableEditingPreviouslyUnassignedTime(state),
  };
}

/**
 * Makes the buttons for one question. The checks at the time of the press are the same for both
 * prompts, and only the answer callback differs.
 */
function makeButtonMaker(
  getState: GetState,
  dispatch: Dispatch,
  { driverId, promptedAtMs }: { readonly driverId: number; readonly promptedAtMs: number },
  answer: (status: DutyStatusId, atMs: number) => void,
) {
  // The wait is measured from here, not from when the prompt appears, since the alert may stand in
  // the queue for a while.
  const queuedAtMs = now();
  // Called once for the label and again for a refusal, so the refusal uses the language that is
  // set when the button is pressed.
  const aboutStatus = (status: OfferedStatus) => ({
    dutyStatus: translate(selectDriverLanguage(getState()), labelKeys[status]),
  });
  return (verb: 'stayIn' | 'go', status: OfferedStatus): BigButtonAlertButton => ({
    label: {
      id: verb === 'go' ? 'driver-prompt-goDutyStatus' : 'driver-prompt-stayInDutyStatus',
      variables: aboutStatus(status),
    },
    color: dutyStatusToButtonColor(status),
    style: 'large',
    // Everything is read again at the press, because the state may have changed since the prompt
    // was made. A press that comes too late, or that something else has already settled, does
    // nothing. With 13 minutes gone, "stay" is dropped, while "go" still counts unless the
    // driver's current status is driving.
    onPress() {
      const atMs = now();
      // These are the logs of the driver who was asked. If he has none in the state, the empty
      // list means that no later choice and no current status is found.
      const { hosLogs = [] } = selectDriverHosLogsStateByDriverId(getState())[driverId] ?? {};
      // The prompt may have waited until an officer gave back the phone: "stay" would rewrite all that time, and the
      // driver may be driving again.
      const isTooLate =
        atMs - queuedAtMs > PROMPT_LOOK_BACK_MS &&
        (verb === 'stayIn' || driverHosCurrentHosLog(hosLogs)?.dutyStatus === Driving);
      // An alert outlasts a sign-out. The next driver's answer would be refused for ever, and hold up all his changes.
      const isOnPhone = selectDriverAllDriverIds(getState()).includes(driverId);
      // A status that the driver has chosen since, here or on another phone, is his answer.
      const hasChosenSince = hosLogs.some((log) => log.logAtMs > promptedAtMs && hasAnsweredPrompt(log, status));
      // A slow clock would put the driver's answer before the question, where it has no effect.
      const answeredAtMs = Math.max(atMs, promptedAtMs + 1);
      // Taken for the same driver, as his sessions tell whether he has lost the wheel between the
      // question and the answer.
      const sessions = selectDriverHosVehicleAssignments(getState())[driverId];
      const isOver = hasChosenSince || hasLostWheel(sessions, { status, promptedAtMs, answeredAtMs });
      if (!isOnPhone || isTooLate || isOver) return;
      // The bars are looked up from the asked driver's side, not from that of whoever is current
      // now. A barred status shows its reason and sends no answer.
      const barredBy = selectDriverHosStatusesBarredNow(asSeenBy(getState(), driverId))[status];
      if (barredBy) dispatch(enqueueEditRefusalAlert({ title: barredBy, variables: aboutStatus(status) }));
      else answer(status, answeredAtMs);
    },
  });
}

/**
 * Turns milliseconds into the seconds that the text shows: 60,000 left gives 60.
 */
function makeSubtitle(state: RootState, id: string, labelKey: string, remainingMs: number): TranslatableText {
  const switchingToLabel = translate(selectDriverLanguage(state), labelKey);
  // The texts have seconds under that name.
  return { id, variables: { switchingToLabel, countdownMs: remainingMs / MILLISECONDS_IN_SECOND } };
}
