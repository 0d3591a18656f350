/*
 * Defines the actions that lead from a change in the automatic duty status to the driver's answer.
 * The first one asks for a comparison with what was known before, and its command then dispatches
 * one of the show actions for what is new. Those open a prompt, and a pressed button ends in one
 * of the two sync actions, which carry the complete answer.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { AutoDutyPromptAnswer } from '#driver/hos/duty_status/duty_status_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { mockSyncedDismissAutoDutyPromptPayload } from '#driver/hos/mocks/mock_duty_status_changes.ts';
import type { EngineRestartPromptType } from '#driver/hos/prompts/engine_restart_constants.ts';
import type { AutoDutyEvent } from '#driver/hos_state/driver_hos_eld_types.ts';

/** Carries what was there before the latest change, which is not asked about again. */
export const driverShowAutoDutyPromptIfNew = makeSimpleActionCreator<{
  /**
   * A field that is left out means that nothing was known before, so whatever is there now counts
   * as new.
   */
  readonly previousDrivingStoppedHosLog?: HosLog | undefined;
  readonly previousEngineRestartHosLog?: HosLog | undefined;
  readonly previousStillDrivingEvent?: AutoDutyEvent | undefined;
  readonly previousEngineRestartEvent?: AutoDutyEvent | undefined;
  readonly previousPcDistanceLimitExceededEvent?: AutoDutyEvent | undefined;
  readonly previousYmSpeedLimitExceededEvent?: AutoDutyEvent | undefined;
}>('DRIVER_SHOW_AUTO_DUTY_PROMPT_IF_NEW');

/**
 * The time becomes the answer's promptedAtMs, against which later logs are compared.
 */
export const driverShowDrivingStoppedPrompt = makeSimpleActionCreator<{ readonly timeMs: number }>(
  'DRIVER_SHOW_DRIVING_STOPPED_PROMPT',
);
export const driverShowEngineRestartPrompt = makeSimpleActionCreator<{
  readonly timeMs: number;
  readonly promptType: EngineRestartPromptType;
}>('DRIVER_SHOW_ENGINE_RESTART_PROMPT');
/**
 * The limit prompts can only be dismissed, so they need no time.
 */
export const driverShowPcDistanceLimitExceededPrompt = makePayloadlessActionCreator(
  'DRIVER_SHOW_PC_DISTANCE_LIMIT_EXCEEDED_PROMPT',
);
export const driverShowYmSpeedLimitExceededPrompt = makePayloadlessActionCreator(
  'DRIVER_SHOW_YM_SPEED_LIMIT_EXCEEDED_PROMPT',
);

export const driverHosSyncDismissAutoDutyDrivingPrompt = makeSimpleActionCreator<AutoDutyPromptAnswer>(
  'DRIVER_HOS_SYNC_DISMISS_AUTO_DUTY_DRIVING_PROMPT',
  { eg: mockSyncedDismissAutoDutyPromptPayload },
);
export const driverHosSyncDismissAutoDutyEngineRestartPrompt = makeSimpleActionCreator<AutoDutyPromptAnswer>(
  'DRIVER_HOS_SYNC_DISMISS_AUTO_DUTY_ENGINE_RESTART_PROMPT',
  { eg: mockSyncedDismissAutoDutyPromptPayload },
);
