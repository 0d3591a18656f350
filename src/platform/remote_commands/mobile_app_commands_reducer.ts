/*
 * Holds the remote commands that the backend has issued for this phone and drives each through
 * execution, upload and completion. A download replaces the list, the execute action starts a
 * command, and each result comes back as an upload action whose end, good or bad, produces the
 * completion. Completing marks the command locally and queues the mutation. Beside the list the
 * state keeps the changes taken from queues, which outlive sign-out and restart, and the uuid of a
 * completion that a storage wipe waits for.
 */
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { globalDequeuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import type { ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded, globalLoadedUnsentChanges } from '#frame/persistence/persistence_actions.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import {
  globalClearMobileAppAsyncStorageCommand,
  globalExecuteQueuedMobileAppCommandsCommand,
} from '#platform/remote_commands/command_execution_commands.ts';
import {
  globalCompleteMobileAppCommandCommand,
  globalUploadMobileAppCommandResultCommand,
} from '#platform/remote_commands/command_result_commands.ts';
import type { MobileAppCommand } from '#platform/remote_commands/mobile_app_command_types.ts';
import {
  globalCompleteMobileAppCommand,
  globalDroppedQueueHead,
  globalExecuteQueuedMobileAppCommands,
  globalReplaceMobileAppCommandsState,
  globalSaveClearStateMutationUuid,
  globalUploadMobileAppCommandResult,
  mobileAppCompleteCommandPayload,
} from '#platform/remote_commands/mobile_app_commands_actions.ts';
import type { GlobalMobileAppCommandsState } from '#platform/remote_commands/mobile_app_commands_state.ts';
import { initialGlobalMobileAppCommandsState } from '#platform/remote_commands/mobile_app_commands_state.ts';

export const globalMobileAppCommandsReducer: Reducer<GlobalMobileAppCommandsState> = (state, action) => {
  if (globalLoaded.guard(action) || globalLoadedUnsentChanges.guard(action)) {
    const stored = action.payload.droppedChanges;
    // What is in memory wins over what was stored under the same command id: stored { 4: a, 5: b }
    // with { 5: c } in the state gives { 4: a, 5: c }.
    return isRecord(stored) ? { ...state, droppedChanges: { ...stored, ...state.droppedChanges } } : state;
  }
  if (globalResetStateOnSignout.guard(action)) {
    // The list of commands and a pending wipe go with the session. The dropped changes stay, so
    // that a command run again finds what it has already taken and does not take another change.
    return { ...initialGlobalMobileAppCommandsState, droppedChanges: state.droppedChanges };
  }
  if (guardSubscribedUpdateAction(queries.BrixGlobalMobileAppCommands, action)) {
    const commands = readCommands(action.payload.result);
    const known = withoutReportedDrops(state, commands);
    // A completion that still waits in the queue is not yet known to the backend, so the
    // downloaded list goes through the optimistic update instead of straight into the state.
    return withOptimisticUpdate(known, {
      queueId: QueueId.globalMobileAppCommands,
      query: queries.BrixGlobalMobileAppCommands,
      downloadedState: { ...known, commands },
      reducer: globalMobileAppCommandsReducer,
      replacerAction: globalReplaceMobileAppCommandsState,
      stateKey: 'globalMobileAppCommands',
    });
  }
  if (globalReplaceMobileAppCommandsState.guard(action)) return { ...state, commands: action.payload.commands };
  if (globalDequeuePendingAction.guard(action)) {
    const { pendingClearStateMutationUuid, ...rest } = state;
    const { queueId, uuid } = action.payload;
    // Both the queue and the uuid have to match. The completion must have left the queue first,
    // because the wipe destroys the stored queue and the backend would go on listing the command
    // as open.
    const isWipeDue = queueId === QueueId.globalMobileAppCommands && uuid === pendingClearStateMutationUuid;
    // The state goes on without the uuid, so the same completion cannot start a second wipe. When
    // nothing matches, the old state is returned with the uuid still in it.
    return isWipeDue ? withSilentSideEffect(rest, globalClearMobileAppAsyncStorageCommand) : state;
  }
  if (globalExecuteQueuedMobileAppCommands.guard(action))
    return withSilentSideEffect(state, globalExecuteQueuedMobileAppCommandsCommand);
  if (globalDroppedQueueHead.guard(action)) {
    const { commandId, change } = action.payload;
    // The numeric id becomes a text key, which is why the lookups elsewhere compare with
    // String(id).
    return { ...state, droppedChanges: { ...state.droppedChanges, [commandId]: change } };
  }
  if (globalSaveClearStateMutationUuid.guard(action))
    return { ...state, pendingClearStateMutationUuid: action.payload };
  if (globalUploadMobileAppCommandResult.guard(action)) {
    const result = action.payload;
    // Both ends of the upload run through this one function, so a failed upload still closes the
    // command instead of leaving it open.
    const complete = (key: string) => globalCompleteMobileAppCommand(mobileAppCompleteCommandPayload(result, key));
    return withSideEffect(state, globalUploadMobileAppCommandResultCommand(result), {
      successActionCreator: complete,
      // The failure text takes the place of the key: a snapshot_redux_state whose upload fails
      // with "timeout" is completed with "snapshot_redux_state error: timeout".
      failActionCreator: (error) => complete(`${result.command.commandType} error: ${messageOf(error)}`),
    });
  }
  if (globalCompleteMobileAppCommand.guard(action)) {
    // The commandId is split off so that only completedAt and completionResultKey are copied onto
    // the command. With completedAt set, the selector of open commands skips it at once, before
    // the backend has heard of it.
    const { commandId, ...completion } = action.payload.commandDetails;
    const commands = state.commands.map((command) =>
      command.id === commandId ? { ...command, ...completion } : command,
    );
    return withSilentSideEffect({ ...state, commands }, globalCompleteMobileAppCommandCommand(action));
  }
  return state;
};

function readCommands({ currentDriverApp }: ResultOf<'BrixGlobalMobileAppCommands'>): readonly MobileAppCommand[] {
  // Without a current driver app or a queue the list is empty, not undefined, so the code that
  // filters and maps it needs no check.
  return currentDriverApp?.commandQueue ?? [];
}

/**
 * Forgets a dropped change once the backend itself counts its command as completed. Any other command may still be run
 * again, whoever signs in on this phone.
 */
function withoutReportedDrops(
  state: GlobalMobileAppCommandsState,
  downloaded: readonly MobileAppCommand[],
): GlobalMobileAppCommandsState {
  // A command that is missing from the download does not count as reported, nor does one that only
  // this phone has marked as completed.
  const isReported = (id: string) =>
    downloaded.some((command) => String(command.id) === id && command.completedAt != null);
  // With changes kept for 4 and 9, and a download that has 4 completed and 9 open, only the change
  // of 9 remains.
  const waiting = Object.entries(state.droppedChanges).filter(([id]) => !isReported(id));
  // Nothing is ever added here, so equal lengths mean that nothing was removed, and the same state
  // object can be returned.
  if (waiting.length === Object.keys(state.droppedChanges).length) return state;
  return { ...state, droppedChanges: Object.fromEntries(waiting) };
}
