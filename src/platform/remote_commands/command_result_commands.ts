/*
 * Brings the result of a remote command to the backend in two steps. The first asks for a
 * presigned address and puts the result there as JSON, ending with a key or with a text that says
 * what failed. The second queues a mutation that marks the command as completed and carries that
 * text. The reducer links the two: the end of the upload becomes the completion action, which
 * starts the second command.
 */
import { findMutationText } from '#connection/mutations/mutation_documents.ts';
import { queueMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { withConnection } from '#connection/session/with_connection_commands.ts';
import type { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { circularJsonStringify } from '#core/values/json_texts.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { mutations } from '#documents/operations.ts';
import { isRecord, isText } from '#frame/persistence/restored_values.ts';
import type {
  MobileAppCommandCompletion,
  MobileAppCommandResult,
} from '#platform/remote_commands/mobile_app_command_types.ts';
import { CommandDiagnosticTypes } from '#platform/remote_commands/mobile_app_command_types.ts';
import { selectGlobalMobileAppCommandAuthToken } from '#platform/remote_commands/mobile_app_commands_selectors.ts';

/**
 * A key of 300 characters is over the limit and becomes "invalid key length (300): " with its
 * first 200 characters, 226 in all, so the replacement fits the limit itself.
 */
const MAX_KEY_LENGTH = 255;
const KEPT_OF_LONG_KEY = 200;
/** A snapshot holds weeks of logs. */
const UPLOAD_LIMIT_MS = 5 * MILLISECONDS_IN_MINUTE;

/** Ends with the key of the snapshot, or with what went wrong: the command is completed either way. */
export const globalUploadMobileAppCommandResultCommand = (result: MobileAppCommandResult) =>
  makeCommand('globalUploadMobileAppCommandResultCommand', async (getState, dispatch) => {
    // This wait lies outside the catch below: if it fails, the command itself fails, and the
    // reducer's failure creator completes the remote command instead.
    const connection = await withConnection(getState, dispatch);
    const body = circularJsonStringify({
      [result.command.commandType]: { status: result.status, message: result.message },
    });
    const deviceUuid = selectGlobalMobileAppCommandAuthToken(getState());
    // A rejected upload turns into its message and takes the place of the key, so the length check
    // below covers error texts too.
    const key = await upload(connection, result, deviceUuid, body ?? '').catch(messageOf);
    return key.length > MAX_KEY_LENGTH ? `invalid key length (${key.length}): ${key.slice(0, KEPT_OF_LONG_KEY)}` : key;
  });

async function upload(
  connection: StickyRoutingConnection,
  { command, capturedAtMs }: MobileAppCommandResult,
  deviceUuid: string,
  body: string,
): Promise<string> {
  const { name } = mutations.BrixGlobalMobileAppCommandPresignMobileAppDiagnosticSnapshotUrl;
  const query = findMutationText(name);
  // Failures that are foreseen return a text instead of throwing. The caller treats it like a key,
  // and it ends up in the completion.
  if (!query) return `mutation not found ${name}`;
  // The key is a date text from the device's own clock, while capturedAtMs below is synced time;
  // the two can differ.
  const key = new Date(deviceNow()).toString();
  // A type that the table does not know yields no entry, and the spread below then leaves
  // diagnosticType out of the variables.
  const diagnosticType = ownEntry(CommandDiagnosticTypes, command.commandType);
  const variables = {
    ...(diagnosticType && { diagnosticType }),
    key,
    capturedAtMs,
    contentLength: 0,
    contentType: '',
    contentMd5: '',
    deviceUuid,
  };
  const answer = await connection.mutate({ query, variables });
  const url = isRecord(answer) && answer.presignMobileAppDiagnosticSnapshotUrl;
  // The answer is untyped, so the address is used only if it is a text with something in it.
  if (!isText(url) || !url) return 'error getting presigned url';
  // As bytes: a text would be sent with a content type, for which the address is not signed.
  const response = await fetchInTime(
    url,
    { method: 'PUT', body: new TextEncoder().encode(body), credentials: 'omit' },
    UPLOAD_LIMIT_MS,
  );
  // A refused upload answers with the response's body, which can be long; the caller cuts it to
  // length.
  return response.ok ? key : response.text();
}

export const globalCompleteMobileAppCommandCommand = (action: Action<MobileAppCommandCompletion>) =>
  makeCommand('globalCompleteMobileAppCommandCommand', async (getState, dispatch) => {
    const { commandDetails, uuid } = action.payload;
    const variables = { ...commandDetails, deviceUuid: selectGlobalMobileAppCommandAuthToken(getState()) };
    const mutation = { mutation: mutations.BrixGlobalCompleteMobileAppCommand.name, variables };
    // The completion is queued under the uuid of the command's run. For a storage wipe the reducer
    // waits for this same uuid to leave the queue, so another id here would keep the wipe from
    // starting.
    dispatch(queueMutation(action, mutation, QueueId.globalMobileAppCommands, uuid));
  });
