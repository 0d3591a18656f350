import type { Subscription } from '#connection/live_queries/active_subscription_types.ts';
import { debounce } from '#connection/live_queries/debounce.ts';
import type { SubscriptionData, SubscriptionHandle } from '#connection/transports/operation_types.ts';
import type { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { graphqlPerf } from '#device/diagnostics/performance_timers.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { deviceClock } from '#device/time/clock.ts';
import { documentOf } from '#documents/operations.ts';

type Query = Subscription['query'];

/** What becomes of the records that a live query delivers. */
export interface SubscriptionOutlet {
  readonly update: (update: {
    readonly query: Query;
    readonly result: unknown;
    readonly state: 'subscribed' | 'cached';
    readonly askedAtUptimeMs?: number | undefined;
  }) => void;
  readonly markAsLoading: (loading: { readonly query: Query }) => void;
  readonly onError: (error: { readonly queryKey: string }) => void;
}

export interface SubscriptionSettings {
  readonly currentApp: MobileAppAppId | undefined;
  readonly isGqlTracingEnabled: boolean | undefined;
  readonly isMeasuringPerf: boolean | undefined;
  /** 0: every result counts at once. */
  readonly debounceMs: number;
  readonly debounceMaxWaitMs: number;
}

export interface OpenSubscription {
  /** Called when the internet is there again: a subscription that has failed doesn't wait any longer. */
  retryNow(): void;
  close(): void;
}

const FIRST_RETRY_DELAY_MS = 10 * MILLISECONDS_IN_SECOND;
const MAX_RETRY_DELAY_MS = MILLISECONDS_IN_MINUTE;

/**
 * Keeps one query subscribed. The connection gives up a live query whose first run fails, as without coverage; it is
 * subscribed again from here until it succeeds.
 */
export function openSubscription(
  connection: StickyRoutingConnection,
  subscription: Subscription,
  { update, markAsLoading, onError }: SubscriptionOutlet,
  settings: SubscriptionSettings,
): OpenSubscription {
  const { query, variables = {} } = subscription;
  const { currentApp, debounceMs, debounceMaxWaitMs } = settings;
  const debouncedUpdate = debounceMs > 0 ? debounce(update, debounceMs, debounceMaxWaitMs) : undefined;
  let handle: SubscriptionHandle | undefined;
  let formerState: SubscriptionData['state'] | undefined;
  let stopTimer: (() => void) | undefined;
  let retryTimer: number | undefined;
  let retryDelayMs = FIRST_RETRY_DELAY_MS;

  function subscribe(): void {
    handle?.close();
    handle = connection.subscribe(
      {
        query: documentOf(query),
        queryName: query.name,
        variables,
        source: query.query,
        observer: observe,
        logTags: currentApp ? { mobileAppId: currentApp } : {},
      },
      { useTrace: settings.isGqlTracingEnabled },
    );
    observe(handle.data());
    if (settings.isMeasuringPerf) stopTimer = graphqlPerf.start(`${query.name}.loading`);
  }

  function observe(data: SubscriptionData): void {
    const { state, value, error, valid } = data;
    if (state === 'subscribed' && formerState === 'loading') {
      stopTimer?.();
      stopTimer = undefined;
    }
    formerState = state;
    if (state === 'subscribed') retryDelayMs = FIRST_RETRY_DELAY_MS;
    if (state === 'error') scheduleRetry();
    // The driver app shows what it has stored itself until fresh data comes.
    if (state === 'cached' && currentApp === MobileAppAppId.driver) return;
    if (state === 'loading') {
      markAsLoading({ query });
      return;
    }
    if (error && !error.message.includes(NETWORK_REQUEST_FAILED)) onError({ queryKey: query.name });
    if (valid && state !== 'error')
      (debouncedUpdate ?? update)({ query, result: value, state, askedAtUptimeMs: handle?.askedAtUptimeMs?.() });
  }

  function scheduleRetry(): void {
    deviceClock.current.clearTimeout(retryTimer);
    retryTimer = deviceClock.current.setTimeout(retryNow, retryDelayMs);
    retryDelayMs = Math.min(2 * retryDelayMs, MAX_RETRY_DELAY_MS);
  }

  function retryNow(): void {
    deviceClock.current.clearTimeout(retryTimer);
    if (formerState === 'error') subscribe();
  }

  subscribe();
  return {
    retryNow,
    close() {
      deviceClock.current.clearTimeout(retryTimer);
      handle?.close();
      // The next driver may be signing in, and a result that is held back is the former one's.
      debouncedUpdate?.cancel();
    },
  };
}
