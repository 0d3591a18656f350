import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { DriverMediaByUuid, DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import {
  ContentTypeImgJpeg,
  DriverMediaUploadState,
  DriverMediaUploadType,
} from '#driver/media_uploads/media_upload_types.ts';
import { isFiniteNumber, isRecord, isText } from '#frame/persistence/restored_values.ts';

export interface MediaQueueEntry {
  readonly uuid: string;
}

/** A file that was gone from the phone before it could be sent. */
export interface LostMedia extends Pick<DriverMediaUploadRecord, 'uuid' | 'driverId' | 'createdAtMs'> {
  /** The driver has read of the loss. The document lacks the file for good, and he is not told twice. */
  readonly isRead?: true;
}

export function isLostMedia(value: unknown): value is LostMedia {
  return isRecord(value) && isText(value.uuid) && isFiniteNumber(value.driverId) && isFiniteNumber(value.createdAtMs);
}

export interface DriverMediaUploadQueueState {
  /** Uploaded ones stay: screens show their files. */
  readonly driverMedia: DriverMediaByUuid;
  /** The front is taken first. */
  readonly driverMediaUploadQueue: readonly MediaQueueEntry[];
  readonly backoffExponent: number;
  /** Under way in this run of the program. The attempt that has taken an entry also ends it. */
  readonly currentlyUploading: readonly MediaQueueEntry[];
  /** Device time; null while an attempt runs. */
  readonly nextCheckQueueTime: number | null;
  /** Of both upload engines. */
  readonly lostMedia: readonly LostMedia[];
}

export const initialBackoffExponent = -1;
export const defaultRetryIntervalMs = 5 * MILLISECONDS_IN_SECOND;
export const maxRetryIntervalMs = 2 * MILLISECONDS_IN_MINUTE;

export function calculateRetryIntervalMs(exponent: number): number {
  return Math.min(defaultRetryIntervalMs * 2 ** exponent, maxRetryIntervalMs);
}

export const initialDriverMediaUploadState: DriverMediaUploadQueueState = {
  driverMedia: {},
  driverMediaUploadQueue: [],
  backoffExponent: initialBackoffExponent,
  currentlyUploading: [],
  // Long past: the first heartbeat checks.
  nextCheckQueueTime: 0,
  lostMedia: [],
};

export const mockDriverMediaUploadRecord: DriverMediaUploadRecord = {
  uuid: '5b0c1d52-7a53-4c3b-9d0e-2f6a1c7e8b41',
  orgId: 1,
  driverId: 1,
  type: DriverMediaUploadType.DriverDocument,
  createdAtMs: 1_717_430_400_000,
  contentType: ContentTypeImgJpeg,
  contentLength: 184_320,
  contentMd5: '',
  metadataJson: '',
  uri: 'file:///documents/images/pallets.jpg',
  name: 'pallets.jpg',
  state: DriverMediaUploadState.Uploaded,
  uploadAttempts: [{ finalState: DriverMediaUploadState.Uploaded, error: null, completed: true, durationMs: 1840 }],
};

export const mockDriverMediaUploadState: DriverMediaUploadQueueState = {
  ...initialDriverMediaUploadState,
  driverMedia: { [mockDriverMediaUploadRecord.uuid]: mockDriverMediaUploadRecord },
};
