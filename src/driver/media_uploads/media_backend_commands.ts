/** What both engines ask of the backend about a file. A call without an answer fails, so that no engine waits for ever. */

import { findSessionOfAuthor } from '#connection/credentials/author_session_selectors.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import { withConnection } from '#connection/session/with_connection_commands.ts';
import type { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import type { Variables } from '#connection/wire_types.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { pathToUri } from '#design_system/images/media_uris.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';
import type { GraphqlOperation, MutationName, ResultOf, VariablesOf } from '#documents/operations.ts';
import { documentOf, mutations, queries } from '#documents/operations.ts';
import { isMediaRecord, pathOfDownloadedMedia } from '#driver/media_uploads/media_records.ts';
import { downloadMedia, hasMediaFile } from '#driver/media_uploads/media_transfers.ts';
import type {
  DriverMediaUploadRecord,
  DriverMediaUploadType,
  MediaUploadTarget,
} from '#driver/media_uploads/media_upload_types.ts';
import { driverMediaUploadUpsertMedia } from '#driver/media_uploads/queue/driver_media_upload_actions.ts';
import { selectDriverMediaUploads } from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';

/**
 * Only `mutate` is asked for, so that `connectForMedia` can hand out a small wrapper in place of
 * the whole connection.
 */
type Connection = Pick<StickyRoutingConnection, 'mutate'>;
type Photographer = Pick<DriverMediaUploadRecord, 'driverId' | 'isVisit'>;

const ANSWER_LIMIT_MS = MILLISECONDS_IN_MINUTE;

/**
 * The limit holds for one call, not for a whole step: connecting may take up to a minute, and the
 * mutation after it another.
 */
function inTime<T>(call: Promise<T>): Promise<T> {
  return withTimeLimit(call, ANSWER_LIMIT_MS, 'the backend gave no answer');
}

/** What a driver has photographed goes up in his own session, whoever is signed in; without one it waits for him. */
export async function connectForMedia(
  getState: GetState,
  dispatch: Dispatch,
  { driverId, isVisit }: Photographer,
): Promise<Connection> {
  const connection = await inTime(withConnection(getState, dispatch));
  return {
    // The session is looked up at each mutation, not when connecting, so a driver who has signed
    // out in between is noticed. The wrapper can be made without a session; only its use then
    // fails.
    mutate: async (request) => {
      const session = findSessionOfAuthor(getState(), { driverId, ...(isVisit && { isVisit }) });
      if (!session) throw new Error('whoever took the picture is not signed in');
      // The session is spread last, so its fields win over those of the same name in the request.
      return connection.mutate({ ...request, ...session });
    },
  };
}

/** Registers the file. A repeat gives a fresh address. */
export async function preSignAndUpsertMedia(
  record: DriverMediaUploadRecord,
  connection: Connection,
): Promise<MediaUploadTarget> {
  const { uuid, orgId, driverId, type, createdAtMs, contentType, contentMd5, name, state } = record;
  // `state` goes out as it was before this call: for the library that is 0 (Created), or 1
  // (Presigned) where the address never arrived. The length goes out as 0, whatever the record
  // holds.
  const variables = {
    uuid,
    orgId,
    driverId,
    type,
    createdAtMs,
    contentType,
    contentMd5,
    name,
    state,
    contentLength: 0,
  };
  const failure = 'graphql error during pre-sign and upsert';
  const { createDriverMediaUpload: target } = await mutate(
    connection,
    mutations.CreateDriverMediaUpload,
    variables,
    failure,
  );
  // An answer can be free of errors and still have no target; it fails with the same text.
  if (!target) throw new Error(failure);
  // Picked one by one, because callers spread the result into the record: other fields of the
  // answer must not end up there.
  const { s3BucketName, s3ObjectKey, s3PresignedPutUrl } = target;
  return { s3BucketName, s3ObjectKey, s3PresignedPutUrl };
}

/**
 * Sends the state of the record it is given, which need not be stored yet: the library passes a
 * copy marked Uploaded while its own table still says Presigned.
 */
export async function updateMediaState(
  { uuid, state, type }: DriverMediaUploadRecord,
  connection: Connection,
): Promise<void> {
  // The type travels as text here, '2' for a driver document, whereas registering sends the number
  // 2.
  const variables = { uuid, state, mediaUploadType: String(type) };
  await mutate(connection, mutations.UpdateDriverMediaUploadState, variables, 'graphql error during update state');
}

export async function removeMedia(
  _orgId: number,
  uuid: string,
  type: DriverMediaUploadType,
  connection: Connection,
): Promise<void> {
  const variables = { uuid, mediaUploadType: String(type) };
  await mutate(connection, mutations.DeleteDriverMediaUpload, variables, 'graphql error during remove');
}

/**
 * The common way of the three mutations above. It turns an answer that reports an error into a
 * rejection with the caller's text; the backend's own error is not passed on.
 */
async function mutate<Name extends MutationName>(
  connection: Connection,
  mutation: GraphqlOperation<Name>,
  variables: VariablesOf<Name> & Variables,
  failure: string,
): Promise<ResultOf<Name>> {
  const answer = await inTime(connection.mutate({ query: documentOf(mutation), variables }));
  if (!isRecord(answer) || answer.error) throw new Error(failure);
  // Nothing beyond `error` has been checked, so callers still have to expect missing fields, as
  // `preSignAndUpsertMedia` does.
  return answer as ResultOf<Name>;
}

/** The backend's record of a file, with the file itself brought to the phone. */
export async function fetchMedia(
  orgId: number,
  uuid: string,
  mediaUploadType: string,
  getState: GetState,
  dispatch: Dispatch,
): Promise<DriverMediaUploadRecord> {
  const answer = await inTime(
    queryOnce(getState, dispatch, queries.DriverMediaUpload, { orgId, uuid, mediaUploadType }),
  );
  const found = answer.organization?.driverMediaUpload;
  // Also reached where the organization is there but has no such upload.
  if (!found) throw new Error('organization is not found');
  const path = pathOfDownloadedMedia(orgId, uuid, found.name);
  // The path is worked out before the download, since `isMediaRecord` demands a `uri`. The record
  // is returned only once the file has been written there.
  const record = { ...found, uri: pathToUri(path) };
  if (!found.s3PresignedGetUrl) throw new Error(`s3PresignedGetUrl does not exist: ${JSON.stringify(record)}`);
  // Tested before the download, so a record that can't be used costs no transfer and leaves no
  // file behind.
  if (!isMediaRecord(record)) throw new Error(`unknown type or state of media ${uuid}`);
  await downloadMedia(found.s3PresignedGetUrl, path);
  return record;
}

/** The queue's record where its file is on the phone; else the backend's, which the queue then keeps. */
export async function getMedia(
  orgId: number,
  uuid: string,
  type: DriverMediaUploadType,
  getState: GetState,
  dispatch: Dispatch,
): Promise<DriverMediaUploadRecord> {
  const known = ownEntry(selectDriverMediaUploads(getState()), uuid);
  // A known record is not enough: where its file has gone from the phone, the fetch below brings
  // it back.
  if (known && (await hasMediaFile(known))) return known;
  // The attempts start empty, even where the known record had some.
  const fetched = { ...(await fetchMedia(orgId, uuid, String(type), getState, dispatch)), uploadAttempts: [] };
  dispatch(driverMediaUploadUpsertMedia(fetched));
  return fetched;
}
