import { deviceHttp } from '#device/network/http.ts';
import { makeService } from '#device/service.ts';
import { readExistingFile, uriToPath } from '#device/storage/files.ts';
import { deviceRandom } from '#device/system/random.ts';

export interface UploadJob {
  readonly url: string;
  /** One of the app's own files: a plain path on Android, with "file://" on iOS. */
  readonly path: string;
  readonly method: 'PUT' | 'POST';
  readonly headers: Readonly<Record<string, string>>;
}

export type UploadEvent = { readonly jobId: string } & (
  | { readonly kind: 'completed'; readonly responseCode: number; readonly responseBody: string }
  | { readonly kind: 'error'; readonly error: string }
);

/** Sends files whether or not the app is on the screen. In a browser that is for as long as the page lives. */
export interface BackgroundUploader {
  /** Gives the job's id, and fails where it can't be started. A started job ends with exactly one event. */
  start(job: UploadJob, onEvent: (event: UploadEvent) => void): Promise<string>;
}

const JOB_LIMIT_MS = 5 * 60_000;

function makeBrowserUploader(): BackgroundUploader {
  async function send(jobId: string, { method, url, headers }: UploadJob, body: Blob): Promise<UploadEvent> {
    try {
      const response = await deviceHttp.current
        .openRequest(method, url)
        .send({ headers, body, timeoutMs: JOB_LIMIT_MS });
      return { jobId, kind: 'completed', responseCode: response.status, responseBody: await response.text() };
    } catch (error) {
      return { jobId, kind: 'error', error: error instanceof Error ? error.message : String(error) };
    }
  }

  return {
    async start(job, onEvent) {
      const body = await readExistingFile(uriToPath(job.path));
      const jobId = deviceRandom.current.uuid();
      void send(jobId, job, body).then(onEvent);
      return jobId;
    },
  };
}

export const backgroundUploader = makeService<BackgroundUploader>(makeBrowserUploader);
