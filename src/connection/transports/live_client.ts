import type { InvalidationHandle, InvalidationStateClient } from '#connection/transports/invalidation_monitor.ts';
import { ErrorClosed } from '#connection/transports/invalidation_monitor.ts';
import type { LRUCache } from '#connection/transports/lru_cache.ts';
import type { Operation } from '#connection/transports/operation_types.ts';
import type { MiddlewareQueryClient, QueryRequest, QueryResult } from '#connection/transports/query_client.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceClock } from '#device/time/clock.ts';

/** The time between the starts of two runs, however often the data changes. */
const MINIMUM_GAP_MS = 10 * MILLISECONDS_IN_SECOND;
/** The time between two runs where the backend doesn't tell of changes, as on a network that lets no socket through. */
const WAIT_WITHOUT_NOTICE_MS = MILLISECONDS_IN_MINUTE;

/** An answer with the uptime (`monotonicMs`) at which it was asked for: what was changed since may be missing. */
export type AskedResult = QueryResult & { readonly askedAtUptimeMs: number };
export type LiveResult = AskedResult & { readonly cached: boolean };

export interface LiveObserver {
  onResult(result: LiveResult): void;
  /** Only when the very first run fails. The live query is closed then. */
  onFailure(error: Error): void;
}

interface LiveQuery {
  isClosed: boolean;
  handle: InvalidationHandle | undefined;
}

/** Live queries over HTTP: each runs again whenever the backend says that its data has changed. */
export class InvalidationLiveClient {
  private readonly client: MiddlewareQueryClient;
  private readonly monitor: InvalidationStateClient;
  private readonly exceptionHandler: (error: unknown) => void;
  private readonly cache: LRUCache<Operation, AskedResult>;

  constructor(
    client: MiddlewareQueryClient,
    monitor: InvalidationStateClient,
    options: {
      readonly exceptionHandler: (error: unknown) => void;
      readonly cache: LRUCache<Operation, AskedResult>;
    },
  ) {
    this.client = client;
    this.monitor = monitor;
    this.exceptionHandler = options.exceptionHandler;
    this.cache = options.cache;
  }

  query(request: QueryRequest): Promise<QueryResult> {
    return this.client.do(request);
  }

  async mutate(request: QueryRequest): Promise<unknown> {
    return (await this.client.do(request)).output;
  }

  subscribe(request: QueryRequest, observer: LiveObserver): { close(): void } {
    const live: LiveQuery = { isClosed: false, handle: undefined };
    void this.keepRunning(request, observer, live);
    return { close: () => close(live) };
  }

  private async keepRunning(request: QueryRequest, observer: LiveObserver, live: LiveQuery): Promise<void> {
    const key = { query: request.query, variables: request.variables };
    // The caller gets its handle before the first word.
    await undefined;
    const kept = this.cache.find(key);
    if (kept && !live.isClosed) observer.onResult({ ...kept, cached: true });

    let previous: AskedResult | undefined;
    while (!live.isClosed) {
      const gap = timeout(MINIMUM_GAP_MS);
      const run = await this.runOnce(withMergeBase(request, previous));
      if (run.result) this.cache.add(key, run.result);
      if (live.isClosed) return;
      if (run.result) {
        previous = run.result;
        this.watch(live, previous);
        observer.onResult({ ...previous, cached: false });
      } else if (previous) {
        this.exceptionHandler(run.error);
      } else {
        close(live);
        observer.onFailure(run.error);
        return;
      }
      await this.waitForNextRun(live, gap);
    }
  }

  private async runOnce(request: QueryRequest): Promise<{ result: AskedResult } | { result?: never; error: Error }> {
    const askedAtUptimeMs = deviceClock.current.monotonicMs();
    try {
      return { result: { ...(await this.client.do(request)), askedAtUptimeMs } };
    } catch (error) {
      return { error: error as Error };
    }
  }

  /** An answer that names nothing to watch leaves the former handle: its notice has come, so the next run is due. */
  private watch(live: LiveQuery, { metadata: { dependency } }: QueryResult): void {
    if (!dependency) return;
    live.handle?.close();
    live.handle = this.monitor.monitor(dependency.token);
  }

  private async waitForNextRun(live: LiveQuery, gap: Promise<void>): Promise<void> {
    if (live.isClosed) return;
    try {
      await waitForNotice(live);
      await gap;
    } catch (error) {
      if ((error as Error).message !== ErrorClosed) this.exceptionHandler(error);
    }
  }
}

/** Waits for the backend's notice. Ends also without one where none would come. */
async function waitForNotice({ handle }: LiveQuery): Promise<void> {
  if (!handle) return timeout(WAIT_WITHOUT_NOTICE_MS);
  const clock = deviceClock.current;
  let timer: number | undefined;
  const unwatched = new Promise<void>((resolve) => {
    const look = () => {
      if (handle.isWatched()) timer = clock.setTimeout(look, WAIT_WITHOUT_NOTICE_MS);
      else resolve();
    };
    timer = clock.setTimeout(look, WAIT_WITHOUT_NOTICE_MS);
  });
  try {
    await Promise.race([handle.invalidated, unwatched]);
  } finally {
    clock.clearTimeout(timer);
  }
}

function close(live: LiveQuery): void {
  if (live.isClosed) return;
  live.isClosed = true;
  live.handle?.close();
}

function withMergeBase(request: QueryRequest, previous: QueryResult | undefined): QueryRequest {
  const baseToken = previous?.metadata.merge?.currentToken;
  if (!previous || !baseToken) return request;
  return { ...request, options: { ...request.options, merge: { baseToken, original: previous.output } } };
}
