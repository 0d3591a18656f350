/*
 * Builds and sends the remote log events for the steps of the media library. A step that goes
 * wrong is thrown as an error that carries its record and details, so whoever catches it last can
 * log both without knowing which step it was. Both loggers shorten the record with
 * `truncateMediaUploadObject` before it enters the event, which keeps the signed addresses out of
 * that field.
 */
import { logAction_SPECIAL_USECASE_ONLY } from '#core/build/remote_log_reference.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { truncateMediaUploadObject } from '#driver/media_uploads/media_records.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';

export interface LibraryLogDetails {
  readonly action?: 'create' | 'upload' | 'presign' | 'upload.mutate' | 'remove';
  readonly status?: number;
  /** Milliseconds from the start of the PUT. */
  readonly duration?: number;
  readonly bgupload?: boolean;
}

/** A step of the library that went wrong, with what the log is to say of it. */
export class LibraryFailure extends Error {
  readonly record: DriverMediaUploadRecord;
  readonly details: LibraryLogDetails;

  constructor(record: DriverMediaUploadRecord, cause: unknown, details: LibraryLogDetails = {}) {
    super(messageOf(cause), { cause });
    this.record = record;
    this.details = details;
  }
}

/** Travels only inside a remote log event. */
export const driverUploadMediaLog = makeSimpleActionCreator<
  LibraryLogDetails & {
    readonly err?: { readonly message: string };
    readonly driverMediaUpload?: ReturnType<typeof truncateMediaUploadObject>;
  }
>('UPLOAD_MEDIA');

export function logLibraryStep(record: DriverMediaUploadRecord, details: LibraryLogDetails): void {
  logAction_SPECIAL_USECASE_ONLY(
    driverUploadMediaLog({ ...details, driverMediaUpload: truncateMediaUploadObject(record) }),
  );
}

export function logLibraryFailure(error: unknown): void {
  // `false` for any other error, such as one from reading the stored records. Spreading `false`
  // adds nothing, so the event then holds only `err`.
  const known = error instanceof LibraryFailure && {
    ...error.details,
    driverMediaUpload: truncateMediaUploadObject(error.record),
  };
  logAction_SPECIAL_USECASE_ONLY(driverUploadMediaLog({ ...known, err: { message: messageOf(error) } }));
}
