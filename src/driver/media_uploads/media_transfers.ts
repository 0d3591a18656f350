/** The bytes of a file between the phone and the object storage, by signed addresses. */
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { pathToUri } from '#design_system/images/media_uris.ts';
import type { UploadEvent } from '#device/network/background_uploader.ts';
import { backgroundUploader } from '#device/network/background_uploader.ts';
import { deviceHttp } from '#device/network/http.ts';
import { deviceFiles, readExistingFile, uriToPath } from '#device/storage/files.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';

const TRANSFER_LIMIT_MS = MILLISECONDS_IN_MINUTE;
const OK = 200;

export interface StorageAnswer {
  readonly status: number;
  readonly responseText: string;
}

/**
 * Finds out by reading the file; `undefined` is the one result that counts as missing.
 */
export async function hasMediaFile({ uri }: DriverMediaUploadRecord): Promise<boolean> {
  return (await deviceFiles.current.read(uriToPath(uri))) !== undefined;
}

/** Any status is an answer. */
export async function uploadMedia(record: DriverMediaUploadRecord): Promise<StorageAnswer> {
  // A record's own `uploadTimeout` replaces the limit of one minute.
  const { s3PresignedPutUrl, contentType, uploadTimeout: timeoutMs = TRANSFER_LIMIT_MS } = record;
  if (!s3PresignedPutUrl) throw new Error('s3PresignedPutUrl does not exist');
  // Read outside the `try`, so a file that can't be read fails with its own error and is not
  // reported as one of the network.
  const body = await readExistingFile(uriToPath(record.uri));
  try {
    const request = deviceHttp.current.openRequest('PUT', s3PresignedPutUrl);
    const response = await request.send({ headers: { 'content-type': contentType }, body, timeoutMs });
    // The text is awaited inside the `try`: an answer that breaks off after its status still
    // counts as a failed upload.
    return { status: response.status, responseText: await response.text() };
  } catch (error) {
    // The original error is dropped for one of two fixed texts, and only its name tells a timeout
    // from the rest.
    const isTimeout = error instanceof Error && error.name === 'TimeoutError';
    throw new Error(isTimeout ? 'XHR upload timed out' : 'XHR error occurred via onerror');
  }
}

/** How the job ended. Fails where it can't be started. */
export function uploadMediaInBackground({
  s3PresignedPutUrl: url,
  uri,
  contentType,
}: DriverMediaUploadRecord): Promise<UploadEvent> {
  if (!url) return Promise.reject(new Error('s3PresignedPutUrl does not exist'));
  // `uri` may come with or without its scheme, so it is converted either way: iOS is given a URI,
  // other systems a plain path.
  const path = deviceIdentity.current.operatingSystem === 'ios' ? pathToUri(uri) : uriToPath(uri);
  return new Promise((resolve, reject) => {
    // `resolve` receives the event, so an upload that ends in an 'error' event still resolves and
    // the caller must look at `kind`. Only a failed start rejects. `uploadTimeout` plays no part
    // here.
    backgroundUploader.current
      .start({ url, path, method: 'PUT', headers: { 'content-type': contentType } }, resolve)
      .catch(reject);
  });
}

/**
 * Exactly 200: a 201 or 204 counts as not stored.
 */
export function isStored({ status }: StorageAnswer): boolean {
  return status === OK;
}

/** It has expired, most likely: only a new one helps. */
export function isAddressRefused({ status }: StorageAnswer): boolean {
  return status === 400 || status === 403;
}

/**
 * The storage's text is kept whole: status 403 with 'Denied' reads 'S3 API responded with a 403
 * status: Denied'.
 */
export function makeStorageError({ status, responseText }: StorageAnswer): Error {
  return new Error(`S3 API responded with a ${status} status: ${responseText}`);
}

export async function downloadMedia(url: string, path: string): Promise<void> {
  const response = await deviceHttp.current.openRequest('GET', url).send({ timeoutMs: TRANSFER_LIMIT_MS });
  // Checked before anything is written, so that the text of an error is not saved as the file.
  if (response.status !== OK) throw new Error(`Got HTTP status ${response.status} in driver_media_upload`);
  await deviceFiles.current.write(path, await response.blob());
}
