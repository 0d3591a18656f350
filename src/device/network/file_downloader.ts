/** Fetches a file, such as a video, onto the phone. */

import type { DownloadProgress } from '#device/network/http.ts';
import { deviceHttp } from '#device/network/http.ts';
import { deviceFiles } from '#device/storage/files.ts';
import { deviceRandom } from '#device/system/random.ts';
import { deviceClock } from '#device/time/clock.ts';

export interface FileDownload {
  /** Where the file is to lie. Without it: in a folder of the cache, under the name that its address ends in. */
  readonly path?: string | undefined;
  /** Of a name that is taken from the address. */
  readonly extension: string;
  /** Told at most four times a second, and only where the host has said how much there is. */
  readonly onPercent?: ((percent: number) => void) | undefined;
}

/** Nothing is written of an answer with another status than 200. */
export type DownloadedFile = { readonly status: number; readonly path?: string };

const PROGRESS_PERIOD_MS = 250;
const SILENCE_LIMIT_MS = 60_000;

/** Fails without a network, when the transfer breaks off, and after a minute without a byte. */
export async function downloadFile(url: string, { path, extension, onPercent }: FileDownload): Promise<DownloadedFile> {
  const clock = deviceClock.current;
  const silence = new AbortController();
  const awaitBytes = () =>
    clock.setTimeout(() => silence.abort(new Error('The download has stalled')), SILENCE_LIMIT_MS);
  let patience = awaitBytes();
  let toldAtMs = Number.NEGATIVE_INFINITY;

  const onProgress = ({ receivedBytes, totalBytes }: DownloadProgress) => {
    clock.clearTimeout(patience);
    patience = awaitBytes();
    // Without an announced length the two are always equal.
    if (receivedBytes === totalBytes || clock.monotonicMs() - toldAtMs < PROGRESS_PERIOD_MS) return;
    toldAtMs = clock.monotonicMs();
    onPercent?.(Math.round((100 * receivedBytes) / totalBytes));
  };
  const answer = await deviceHttp.current
    .openRequest('GET', url)
    .send({ signal: silence.signal, onProgress })
    .finally(() => clock.clearTimeout(patience));
  if (answer.status !== 200) return { status: answer.status };

  const content = await answer.blob();
  if (content.size < Number(answer.headers.get('content-length'))) throw new Error('The download has broken off');
  const target = path ?? `/cache/${deviceRandom.current.uuid()}/${stemOf(url)}.${extension}`;
  await deviceFiles.current.write(target, content);
  return { status: answer.status, path: target };
}

function stemOf(url: string): string {
  return /([\w-]+)(?:\.\w+)?$/.exec(new URL(url).pathname)?.[1] ?? 'download';
}
