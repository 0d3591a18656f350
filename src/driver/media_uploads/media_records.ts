/** The record of one file, as both engines make and read it. */

import { messageOf } from '#core/texts/error_messages.ts';
import { now } from '#core/time/synced_clock.ts';
import { deviceFiles } from '#device/storage/files.ts';
import { deviceRandom } from '#device/system/random.ts';
import type {
  ContentType,
  DriverMediaUploadRecord,
  MediaUploadLog,
  UploadAttemptSummary,
} from '#driver/media_uploads/media_upload_types.ts';
import { DriverMediaUploadState, DriverMediaUploadType } from '#driver/media_uploads/media_upload_types.ts';
import { isOneOf, isRecord, isText } from '#frame/persistence/restored_values.ts';

export const pathPrefix = `${deviceFiles.current.documentDirectoryPath}/driverMediaUpload-`;

export function createNewMedia(
  orgId: number,
  driverId: number,
  type: DriverMediaUploadType,
  contentType: ContentType,
  uri: string,
  uuid = deviceRandom.current.uuid(),
): DriverMediaUploadRecord {
  return {
    uuid,
    orgId,
    driverId,
    type,
    createdAtMs: now(),
    contentType,
    contentLength: 0,
    contentMd5: '',
    metadataJson: '',
    uri,
    name: lastSegmentOf(uri),
    state: DriverMediaUploadState.Created,
  };
}

/** Uuid and name come from the backend: neither may lead out of the app's folder. */
export function pathOfDownloadedMedia(orgId: number, uuid: string, name: string): string {
  return `${pathPrefix}${orgId}-${lastSegmentOf(uuid)}-${lastSegmentOf(name)}`;
}

function lastSegmentOf(path: string): string {
  return path.split(/[/\\]/).at(-1) ?? '';
}

/** The backend may call a record presigned although its answer, with the address, never reached the phone. */
export function needsPresigning({ state, s3PresignedPutUrl }: DriverMediaUploadRecord): boolean {
  return state === DriverMediaUploadState.Created || (state === DriverMediaUploadState.Presigned && !s3PresignedPutUrl);
}

export function logUploadSuccess(record: DriverMediaUploadRecord, durationMs: number): DriverMediaUploadRecord {
  return withAttempt(record, { finalState: record.state, error: null, completed: true, durationMs });
}

export function logUploadFailure(
  record: DriverMediaUploadRecord,
  durationMs: number,
  error: unknown,
): DriverMediaUploadRecord {
  return withAttempt(record, {
    finalState: record.state,
    error: `Error: ${messageOf(error)}`,
    completed: false,
    durationMs,
  });
}

function withAttempt(record: DriverMediaUploadRecord, attempt: UploadAttemptSummary): DriverMediaUploadRecord {
  return { ...record, uploadAttempts: [...(record.uploadAttempts ?? []), attempt] };
}

export function createMediaUploadBrixLog(record: DriverMediaUploadRecord, bgUpload: boolean): MediaUploadLog {
  const { uuid, createdAtMs, type, contentLength, uploadAttempts = [] } = record;
  return { bgUpload, uuid, createdAtMs, type, contentLength, uploadAttempts };
}

/** What a log may show of a record: whoever has its signed addresses can read or replace the file. */
export function truncateMediaUploadObject(record: DriverMediaUploadRecord) {
  const { uuid, orgId, driverId, type, createdAtMs, state, name } = record;
  return { uuid, orgId, driverId, type, createdAtMs, state, name };
}

export const isMediaState = isOneOf(Object.values(DriverMediaUploadState));
const isMediaType = isOneOf(Object.values(DriverMediaUploadType));

/** For what comes from the disk or the backend. */
export function isMediaRecord(value: unknown): value is DriverMediaUploadRecord {
  return (
    isRecord(value) &&
    isText(value.uuid) &&
    isText(value.uri) &&
    isMediaType(value.type) &&
    isMediaState(value.state) &&
    Array.isArray(value.uploadAttempts ?? [])
  );
}
