import type { Dispatch, GetState } from '#core/store/actions.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { readFileDetails, uriToPath } from '#device/storage/files.ts';
import {
  connectForMedia,
  preSignAndUpsertMedia,
  updateMediaState,
} from '#driver/media_uploads/media_backend_commands.ts';
import {
  createMediaUploadBrixLog,
  logUploadFailure,
  logUploadSuccess,
  needsPresigning,
} from '#driver/media_uploads/media_records.ts';
import type { StorageAnswer } from '#driver/media_uploads/media_transfers.ts';
import {
  hasMediaFile,
  isAddressRefused,
  isStored,
  makeStorageError,
  uploadMedia,
  uploadMediaInBackground,
} from '#driver/media_uploads/media_transfers.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import {
  driverMediaUploadComplete,
  driverMediaUploadDeleteMedia,
  driverMediaUploadFailed,
  driverMediaUploadFileLost,
  driverMediaUploadUpsertMedia,
} from '#driver/media_uploads/queue/driver_media_upload_actions.ts';
import { selectDriverMediaUploads } from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';

const { Created, Presigned, Uploaded, Orphaned } = DriverMediaUploadState;

/** One record's way through presigning, PUT and confirmation. It begins at the state that earlier attempts have reached. */
export class UploadAttempt {
  private record: DriverMediaUploadRecord;
  private startedAtMs = 0;
  private readonly isInBackground: boolean;
  private readonly getState: GetState;
  private readonly dispatch: Dispatch;

  constructor(record: DriverMediaUploadRecord, isInBackground: boolean, getState: GetState, dispatch: Dispatch) {
    this.record = record;
    this.isInBackground = isInBackground;
    this.getState = getState;
    this.dispatch = dispatch;
  }

  get isPresigned(): boolean {
    return this.record.state === Presigned;
  }

  /** A failure of any step ends the attempt, with the state that the record has reached. */
  async run(startedAtMs: number, steps: () => Promise<void>): Promise<void> {
    this.startedAtMs = startedAtMs;
    try {
      if (this.isWanted) await steps();
    } catch (error) {
      if (!this.isWanted) return;
      this.change(logUploadFailure(this.record, deviceNow() - startedAtMs, error));
      this.dispatch(driverMediaUploadFailed(createMediaUploadBrixLog(this.record, this.isInBackground)));
    }
  }

  async presign(): Promise<void> {
    if (!needsPresigning(this.record)) return;
    const { uri } = this.record;
    const { isFile, size } = await readFileDetails(uriToPath(uri)).catch(async (error: unknown) => {
      await this.needFile();
      throw error;
    });
    if (!isFile) this.fail(Orphaned, new Error(`not a file: ${uri}`));
    const target = await preSignAndUpsertMedia(
      this.record,
      await connectForMedia(this.getState, this.dispatch, this.record),
    );
    this.change({ ...target, contentLength: size, state: Presigned });
  }

  async deliver(): Promise<void> {
    if (this.isWanted && this.isPresigned) await this.put();
    // A record that was deleted meanwhile is deleted once more: this attempt may have registered it since.
    if (!this.isWanted || this.record.state === Orphaned) {
      const { orgId, uuid: mediaUuid, type: mediaType } = this.record;
      return this.dispatch(driverMediaUploadDeleteMedia({ orgId, mediaUuid, mediaType, photographer: this.record }));
    }
    await updateMediaState(this.record, await connectForMedia(this.getState, this.dispatch, this.record));
    this.change(logUploadSuccess(this.record, deviceNow() - this.startedAtMs));
    this.dispatch(driverMediaUploadComplete(createMediaUploadBrixLog(this.record, this.isInBackground)));
  }

  private async put(): Promise<void> {
    await this.needFile();
    const answer = await (this.isInBackground ? this.putInBackground() : uploadMedia(this.record));
    if (isAddressRefused(answer)) {
      // A download may call it presigned before the next attempt, and the address would be tried again.
      const { s3PresignedPutUrl: _refused, ...record } = this.record;
      this.record = record;
      this.fail(Created, makeStorageError(answer));
    }
    if (!isStored(answer)) throw makeStorageError(answer);
    this.change({ state: Uploaded });
  }

  private async needFile(): Promise<void> {
    if (await hasMediaFile(this.record)) return;
    if (this.isWanted) this.dispatch(driverMediaUploadFileLost(this.record));
    this.fail(Orphaned, new Error(`file not found on device at URI ${this.record.uri}`));
  }

  private async putInBackground(): Promise<StorageAnswer> {
    const event = await uploadMediaInBackground(this.record);
    if (event.kind === 'error') throw new Error(event.error);
    return { status: event.responseCode, responseText: event.responseBody };
  }

  /** The driver may take a picture back while it is under way. */
  private get isWanted(): boolean {
    return Object.hasOwn(selectDriverMediaUploads(this.getState()), this.record.uuid);
  }

  private change(changes: Partial<DriverMediaUploadRecord>): void {
    this.record = { ...this.record, ...changes };
    if (this.isWanted) this.dispatch(driverMediaUploadUpsertMedia(this.record));
  }

  private fail(state: DriverMediaUploadState, error: Error): never {
    this.record = { ...this.record, state };
    throw error;
  }
}
