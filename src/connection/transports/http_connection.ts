import type { Scheme } from '#connection/hosts/service_hosts.ts';
import { resolveService } from '#connection/hosts/service_hosts.ts';
import { CsrfTokens } from '#connection/transports/csrf_tokens.ts';
import { ErrorOneShotSubscriptionTimeout } from '#connection/transports/graphql_errors.ts';
import type { TransportOptions } from '#connection/transports/http_transports.ts';
import { isHttpRefusal, isUnauthorized } from '#connection/transports/http_transports.ts';
import { InvalidationStateClient } from '#connection/transports/invalidation_monitor.ts';
import type { AskedResult } from '#connection/transports/live_client.ts';
import { InvalidationLiveClient } from '#connection/transports/live_client.ts';
import { LRUCache } from '#connection/transports/lru_cache.ts';
import type {
  MutateRequest,
  OneShotRequest,
  Operation,
  RoutingOptions,
  SubscribeRequest,
  SubscriptionData,
  SubscriptionHandle,
} from '#connection/transports/operation_types.ts';
import { QueryClient } from '#connection/transports/query_client.ts';
import { wireHeaders } from '#connection/wire_types.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';

export interface ConnectionOptions {
  /** Which app asks: the value of "X-Korvane-Client". */
  readonly xKorvaneClient?: string | undefined;
  /** The backend's service that serves GraphQL. */
  readonly service?: string | undefined;
  /**
   * Called where a request in the phone's own session is refused by its status: the session itself may be what is
   * refused. `unauthorizedQuery` names a live query for which the backend says that it doesn't know who asks.
   */
  readonly onSessionRefused?: ((unauthorizedQuery?: string) => void) | undefined;
  /** Called with the query's name at each answer that the backend gives to a live query. */
  readonly onAnswer?: ((query?: string) => void) | undefined;
}

export function getGraphQLOrigin({ protocol, service }: { protocol: Scheme; service?: string | undefined }): string {
  return resolveService(protocol, service || 'cloudserver');
}

const KEPT_ANSWERS = 100;

type Tracing = Pick<RoutingOptions, 'useTrace' | 'traceables'>;

/** GraphQL over HTTP. The socket only tells which live queries are to run again. */
export class HttpConnection {
  /** The latest answers of live queries: a query that is subscribed again shows its own while it waits. */
  readonly cache = new LRUCache<Operation, AskedResult>(KEPT_ANSWERS);
  private readonly options: ConnectionOptions;
  private readonly client: InvalidationLiveClient;
  private readonly liveQueries = new Set<{ close(): void }>();
  private isClosed = false;

  constructor(subscribeOverSocket: (request: SubscribeRequest) => SubscriptionHandle, options: ConnectionOptions) {
    this.options = options;
    this.client = new InvalidationLiveClient(
      new QueryClient(new CsrfTokens()),
      new InvalidationStateClient(subscribeOverSocket),
      {
        cache: this.cache,
        exceptionHandler: (error) => {
          reportUnlessOffline(error);
          this.noteRefusal(error);
        },
      },
    );
  }

  subscribe(request: SubscribeRequest & Tracing): SubscriptionHandle {
    const { query, variables, logTags, observer } = request;
    let data: SubscriptionData = { state: 'loading', valid: false };
    let latestAskedAtUptimeMs: number | undefined;
    const tell = (next: SubscriptionData) => {
      data = next;
      observer(next);
    };
    const options = { transport: this.makeTransportOptions(makeParams(request)), logTags };
    const live = this.client.subscribe(
      { query, variables, options },
      {
        onResult: ({ output, cached, askedAtUptimeMs }) => {
          latestAskedAtUptimeMs = askedAtUptimeMs;
          if (!cached) this.options.onAnswer?.(request.queryName);
          tell({ state: cached ? 'cached' : 'subscribed', valid: true, value: output });
        },
        onFailure: (error) => {
          tell({ state: 'error', valid: false, error });
          this.noteRefusal(error, isUnauthorized(error) ? request.queryName : undefined);
        },
      },
    );
    this.liveQueries.add(live);
    return {
      close: () => {
        this.liveQueries.delete(live);
        live.close();
      },
      data: () => data,
      askedAtUptimeMs: () => latestAskedAtUptimeMs,
    };
  }

  async mutate(request: MutateRequest & Tracing): Promise<unknown> {
    const { query, variables, logTags, mobileQueueingUploaderMutation, cookieOverride, csrfOverride, originOverride } =
      request;
    const transport = this.makeTransportOptions(makeParams(request));
    const ofOther = cookieOverride &&
      csrfOverride && { [wireHeaders.cookie]: cookieOverride, [wireHeaders.csrfOverride]: csrfOverride };
    const isForOther = Boolean(ofOther || originOverride);
    const otherSession = isForOther && {
      origin: originOverride ?? transport.origin,
      headers: { ...transport.headers, ...(ofOther || {}) },
      // The phone's own cookies belong to whoever is signed in.
      credentials: 'omit' as const,
    };
    try {
      return await this.client.mutate({
        query,
        variables,
        options: { transport: { ...transport, ...otherSession }, logTags, mobileQueueingUploaderMutation },
      });
    } catch (error) {
      if (!isForOther) this.noteRefusal(error);
      throw error;
    }
  }

  async oneShot({ query, variables, timeoutMs }: OneShotRequest): Promise<unknown> {
    const run = this.client.query({ query, variables, options: { transport: this.makeTransportOptions() } });
    const { output } = await (timeoutMs ? withTimeLimit(run, timeoutMs, ErrorOneShotSubscriptionTimeout) : run);
    return output;
  }

  /** Ends the live queries, so that no answer for the former user arrives any more. */
  close(): void {
    this.isClosed = true;
    for (const live of this.liveQueries) live.close();
    this.liveQueries.clear();
  }

  private noteRefusal(error: unknown, unauthorizedQuery?: string): void {
    if (isHttpRefusal(error) && !this.isClosed) this.options.onSessionRefused?.(unauthorizedQuery);
  }

  private makeTransportOptions(params?: Readonly<Record<string, string>>): TransportOptions {
    const { service, xKorvaneClient } = this.options;
    return {
      origin: getGraphQLOrigin({ protocol: 'http', service }),
      params,
      headers: xKorvaneClient ? { [wireHeaders.client]: xKorvaneClient } : {},
      isOver: () => this.isClosed,
    };
  }
}

/** A phone without a network may go on asking for hours, and each failure would be reported. */
function reportUnlessOffline(error: unknown): void {
  if (!messageOf(error).includes(NETWORK_REQUEST_FAILED)) crashReports.current.captureException(error);
}

function makeParams(request: (SubscribeRequest | MutateRequest) & Tracing): Readonly<Record<string, string>> {
  return {
    ...(request.superuserWrite && { suw: 'true' }),
    ...(request.impersonationWriteModeEnabled && { impw: 'true' }),
    ...(request.queryName && { q: request.queryName }),
    ...(request.useTrace && { trace: 'true' }),
    ...(request.traceables && { traceables: request.traceables }),
    ...(request.authzTraceMode && { authztrace: 'true' }),
  };
}
