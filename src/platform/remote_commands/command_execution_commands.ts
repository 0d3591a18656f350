import type { RootState } from '#app/root_state.ts';
import { globalDequeuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { blankSecretsInStoredText, withBlankedSecrets } from '#core/texts/secret_masking.ts';
import { now } from '#core/time/synced_clock.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { deviceRandom } from '#device/system/random.ts';
import { forceSync } from '#frame/persistence/batched_storage_commands.ts';
import { getAsyncStores, wipeStorageUntilRestart } from '#frame/persistence/device_storage_commands.ts';
import { isRecord, isText } from '#frame/persistence/restored_values.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import type { MobileAppCommand, MobileAppCommandResult } from '#platform/remote_commands/mobile_app_command_types.ts';
import {
  globalDroppedQueueHead,
  globalSaveClearStateMutationUuid,
  globalUploadMobileAppCommandResult,
} from '#platform/remote_commands/mobile_app_commands_actions.ts';
import {
  selectGlobalMobileAppCommands,
  selectGlobalMobileAppCommandsState,
} from '#platform/remote_commands/mobile_app_commands_selectors.ts';

/**
 * The ids that each store has begun: a command stays open while its result goes up. Not in the slice, since a restart has
 * to run again what it has cut off.
 */
const begunIdsOfStores = new WeakMap<GetState, Set<number>>();

export const globalExecuteQueuedMobileAppCommandsCommand = makeCommand(
  'globalExecuteQueuedMobileAppCommandsCommand',
  async (getState, dispatch) => {
    const state = getState();
    const begunIds = begunIdsOfStores.get(getState) ?? new Set();
    begunIdsOfStores.set(getState, begunIds);
    const commands = selectGlobalMobileAppCommands(state).filter(({ id }) => !begunIds.has(id));
    for (const { id } of commands) begunIds.add(id);

    for (const command of commands) {
      const result: MobileAppCommandResult = {
        command,
        status: 'success',
        uuid: deviceRandom.current.uuid(),
        capturedAtMs: now(),
      };
      const outcome = await execute(result, state, dispatch).then(
        (message) => ({ ...result, message }),
        (error: unknown) => mobileAppCommandErrorResult(error, command, result),
      );
      dispatch(globalUploadMobileAppCommandResult(outcome));
    }
  },
);

export function mobileAppCommandErrorResult(
  error: unknown,
  { commandType }: MobileAppCommand,
  result: MobileAppCommandResult,
): MobileAppCommandResult {
  return { ...result, status: 'failure', message: `${commandType}: ${messageOf(error)}` };
}

/** Answers with the result's message. */
async function execute(
  { command, uuid }: MobileAppCommandResult,
  state: RootState,
  dispatch: Dispatch,
): Promise<unknown> {
  switch (command.commandType) {
    case 'clear_async_storage':
      dispatch(globalSaveClearStateMutationUuid(uuid));
      return undefined;
    case 'drop_queue_head': {
      const dropped = dropQueueHead(command, state, dispatch);
      // This has to be on the disk before the office knows of it: a phone that died in between would bring the change
      // back, and nobody would drop it again.
      await forceSync().catch(() => undefined);
      return withBlankedSecrets(dropped);
    }
    case 'snapshot_async_storage':
      return (await getAsyncStores())?.map(([key, text]) => [key, text && blankSecretsInStoredText(text, key)]);
    case 'snapshot_redux_state':
      return withBlankedSecrets(state);
    default:
      return undefined;
  }
}

function dropQueueHead({ id, commandParamsJson }: MobileAppCommand, state: RootState, dispatch: Dispatch): unknown {
  const formerlyDropped = ownEntry(selectGlobalMobileAppCommandsState(state).droppedChanges, String(id));
  if (formerlyDropped) return formerlyDropped;
  const params: unknown = JSON.parse(commandParamsJson);
  const queueId = isRecord(params) && isRecord(params.drop_queue_head) && params.drop_queue_head.queue_name;
  if (!isText(queueId)) throw new Error('the parameters name no queue');
  const queue = ownEntry(selectGlobalPendingActionsQueues(state), queueId);
  if (!queue) throw new Error(`${queueId} sync store not found`);
  const [head] = queue.queue;
  if (!head) throw new Error(`${queueId} sync store is empty`);
  // Nothing is saved between these two actions.
  dispatch(globalDroppedQueueHead({ commandId: id, change: head }));
  dispatch(globalDequeuePendingAction({ queueId, uuid: head.uuid, isSuccessful: true }));
  return head;
}

/**
 * Clears the app's storage. What waits to be sent is lost with it: this is the last resort for a phone that is stuck.
 */
export const globalClearMobileAppAsyncStorageCommand = makeCommand(
  'globalClearMobileAppAsyncStorageCommand',
  async () => {
    await wipeStorageUntilRestart();
    await safelyRestartApp('globalClearMobileAppAsyncStorageCommand');
  },
);
