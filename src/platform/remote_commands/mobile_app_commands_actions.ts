/*
 * Defines the actions that carry a remote command from download to completion, and the helper that
 * turns a run's result into the completion's payload. The reducer answers them in turn: executing
 * leads to an upload for each result, and the end of an upload leads to the completing action.
 */
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type {
  MobileAppCommandCompletion,
  MobileAppCommandResult,
} from '#platform/remote_commands/mobile_app_command_types.ts';
import type { GlobalMobileAppCommandsState } from '#platform/remote_commands/mobile_app_commands_state.ts';

/**
 * The payload is limited to the commands, so replacing them cannot touch the dropped changes or a
 * pending wipe.
 */
export const globalReplaceMobileAppCommandsState = makeSimpleActionCreator<
  Pick<GlobalMobileAppCommandsState, 'commands'>
>('GLOBAL_REPLACE_MOBILE_APP_COMMANDS_STATE');
export const globalExecuteQueuedMobileAppCommands = makePayloadlessActionCreator(
  'GLOBAL_EXECUTE_QUEUED_MOBILE_APP_COMMANDS',
);
export const globalDroppedQueueHead = makeSimpleActionCreator<{
  readonly commandId: number;
  readonly change: AnyPendingAction;
}>('GLOBAL_DROPPED_QUEUE_HEAD');
export const globalSaveClearStateMutationUuid = makeSimpleActionCreator<string>(
  'GLOBAL_SAVE_CLEAR_STATE_MUTATION_UUID',
);
export const globalUploadMobileAppCommandResult = makeSimpleActionCreator<MobileAppCommandResult>(
  'GLOBAL_UPLOAD_MOBILE_APP_COMMAND_RESULT',
);
export const globalCompleteMobileAppCommand = makeSimpleActionCreator<MobileAppCommandCompletion>(
  'GLOBAL_COMPLETE_MOBILE_APP_COMMAND',
);

export function mobileAppCompleteCommandPayload(
  { command, capturedAtMs, uuid }: MobileAppCommandResult,
  completionResultKey: string,
): MobileAppCommandCompletion {
  // The command counts as completed at the time its run began, since capturedAtMs is taken before
  // the execution and the upload.
  return { commandDetails: { completedAt: capturedAtMs, commandId: command.id, completionResultKey }, uuid };
}
