import type { Loader, LoaderCallbacks, LoaderConfiguration, LoaderContext, LoaderStats } from 'hls.js/light';
import { deviceHttp } from '#device/network/http.ts';
import { deviceClock } from '#device/time/clock.ts';

/**
 * Gives a player its video: a recorded file, or a stream in pieces (HLS). Both come through the phone's HTTP client, since
 * a browser's player would reach neither the hosts nor the cookies of the app. Returns what takes the video away again.
 */
export function loadVideo(player: HTMLVideoElement, url: string, onError: (error: unknown) => void): () => void {
  const leaving = new AbortController();
  const load = isStream(url) ? loadStream : loadFile;
  load(player, url, onError, leaving.signal).catch((error: unknown) => {
    if (!leaving.signal.aborted) onError(error);
  });
  return () => leaving.abort();
}

type Load = (
  player: HTMLVideoElement,
  url: string,
  onError: (error: unknown) => void,
  leaving: AbortSignal,
) => Promise<void>;

function isStream(url: string): boolean {
  return new URL(url, window.location.href).pathname.endsWith('.m3u8');
}

/** The whole file, so that the player can go to any place in it: not every host answers with parts of a file. */
const loadFile: Load = async (player, url, _onError, leaving) => {
  const answer = await requestPatiently(url, leaving);
  if (!answer.ok) throw new Error(`The video's host answered with status ${answer.status}`);
  const file = await answer.blob();
  leaving.throwIfAborted();
  const address = URL.createObjectURL(file);
  leaving.addEventListener('abort', () => {
    // A player that has left the page still reads on, and would ask for an address that is gone.
    player.removeAttribute('src');
    player.load();
    URL.revokeObjectURL(address);
  });
  player.src = address;
};

const FILE_RETRIES_MS = [1000, 2000, 4000, 8000];

/**
 * Tries again for some seconds. For a short loss of the network the player's owner would otherwise go on to a worse
 * rendition, and after the last one to none.
 */
async function requestPatiently(url: string, leaving: AbortSignal): Promise<Response> {
  for (const pauseMs of FILE_RETRIES_MS) {
    try {
      return await request(url, { signal: leaving });
    } catch {
      await new Promise<void>((resolve) => deviceClock.current.setTimeout(resolve, pauseMs));
      leaving.throwIfAborted();
    }
  }
  return request(url, { signal: leaving });
}

/** Files of the page itself are no business of the phone's HTTP client. */
function request(url: string, init: RequestInit): Promise<Response> {
  const isOwnFile = new URL(url, window.location.href).origin === window.location.origin;
  return isOwnFile ? globalThis.fetch(url, init) : deviceHttp.current.fetch(url, init);
}

const STREAM_RETRY_MS = 10_000;
/** In pieces of the stream. The player keeps three of them between itself and the newest. */
const LATEST_LIVE_PIECES = 5;

/**
 * A stream that has lost its network goes on by itself when there is one. The player's owner hears of the loss once.
 */
const loadStream: Load = async (player, url, onError, leaving) => {
  const { default: Hls, Events, ErrorTypes } = await import('hls.js/light');
  leaving.throwIfAborted();
  const stream = new Hls({ loader: StreamLoader });
  const clock = deviceClock.current;
  let retryTimer: number | undefined;
  leaving.addEventListener('abort', () => {
    clock.clearTimeout(retryTimer);
    stream.destroy();
  });
  let hasRecovered = false;
  let hasPlaylist = false;
  let isLost = false;
  stream.on(Events.MANIFEST_PARSED, () => {
    hasPlaylist = true;
  });
  // After a loss of the network a player would go on where it stopped, and show the past as live. One that is paused stays,
  // and so does one that plays a recording which still grows.
  stream.on(Events.LEVEL_LOADED, (_, { details }) => {
    const followsPresent = details.live && details.type !== 'EVENT' && !player.paused;
    stream.config.liveMaxLatencyDurationCount = followsPresent ? LATEST_LIVE_PIECES : Infinity;
  });
  stream.on(Events.FRAG_BUFFERED, () => {
    isLost = false;
  });
  stream.on(Events.ERROR, (_, failure) => {
    if (!failure.fatal) return;
    if (failure.type === ErrorTypes.MEDIA_ERROR && !hasRecovered) {
      // A damaged piece: the player starts anew behind it.
      hasRecovered = true;
      stream.recoverMediaError();
      return;
    }
    if (!isLost) onError(failure.error);
    if (failure.type !== ErrorTypes.NETWORK_ERROR) return;
    isLost = true;
    clock.clearTimeout(retryTimer);
    retryTimer = clock.setTimeout(() => {
      if (hasPlaylist) stream.startLoad();
      else stream.loadSource(url);
    }, STREAM_RETRY_MS);
  });
  stream.loadSource(url);
  stream.attachMedia(player);
};

const steps = () => ({ start: 0, end: 0 });
const stepsWithFirst = () => ({ start: 0, first: 0, end: 0 });

/** Loads the playlists and the pieces of a stream. */
class StreamLoader implements Loader<LoaderContext> {
  context: LoaderContext | null = null;
  readonly stats: LoaderStats = {
    aborted: false,
    loaded: 0,
    total: 0,
    retry: 0,
    chunkCount: 0,
    bwEstimate: 0,
    loading: stepsWithFirst(),
    parsing: steps(),
    buffering: stepsWithFirst(),
  };
  private readonly ending = new AbortController();

  load(context: LoaderContext, config: LoaderConfiguration, callbacks: LoaderCallbacks<LoaderContext>): void {
    this.context = context;
    void this.run(context, config.loadPolicy.maxLoadTimeMs, callbacks);
  }

  private async run(
    context: LoaderContext,
    maxLoadTimeMs: number,
    callbacks: LoaderCallbacks<LoaderContext>,
  ): Promise<void> {
    const { stats, ending } = this;
    const clock = deviceClock.current;
    stats.loading.start = clock.monotonicMs();
    let hasTakenTooLong = false;
    const timer = clock.setTimeout(() => {
      hasTakenTooLong = true;
      ending.abort();
    }, maxLoadTimeMs);
    try {
      const answer = await request(context.url, { headers: headersOf(context), signal: ending.signal });
      stats.loading.first = clock.monotonicMs();
      if (!answer.ok) {
        callbacks.onError({ code: answer.status, text: answer.statusText }, context, answer, stats);
        return;
      }
      const isBinary = context.responseType === 'arraybuffer';
      const data = isBinary ? await answer.arrayBuffer() : await answer.text();
      stats.loading.end = clock.monotonicMs();
      stats.loaded = typeof data === 'string' ? data.length : data.byteLength;
      stats.total = stats.loaded;
      callbacks.onSuccess({ url: answer.url || context.url, data, code: answer.status }, stats, context, answer);
    } catch (error) {
      if (hasTakenTooLong) callbacks.onTimeout(stats, context, null);
      else if (!ending.signal.aborted) callbacks.onError({ code: 0, text: String(error) }, context, null, stats);
    } finally {
      clock.clearTimeout(timer);
    }
  }

  abort(): void {
    this.stats.aborted = true;
    this.ending.abort();
  }

  destroy(): void {
    this.abort();
  }
}

function headersOf({ headers, rangeStart, rangeEnd }: LoaderContext): Record<string, string> {
  return { ...headers, ...(rangeEnd ? { range: `bytes=${rangeStart ?? 0}-${rangeEnd - 1}` } : {}) };
}
