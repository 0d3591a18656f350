/*
 * Mirrors the subscriptions in the state as open ones on the websocket connection, and dispatches
 * what they report back into the same store. On a run of the watcher it works out what is wanted,
 * closes what is stale, opens what is missing, and then retries if the internet has come back. The
 * open handles and the last known reachability live in the closure, so they last from one run to
 * the next.
 */
import type { Subscription } from '#connection/live_queries/active_subscription_types.ts';
import {
  selectGlobalSubscriptions,
  selectGlobalUpdateDebounceMaxWait,
  selectGlobalUpdateDebounceMs,
} from '#connection/live_queries/active_subscriptions_selectors.ts';
import type { OpenSubscription, SubscriptionOutlet } from '#connection/live_queries/open_subscription.ts';
import { openSubscription } from '#connection/live_queries/open_subscription.ts';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import { selectGlobalConnectionId, selectGlobalWebsocketConnection } from '#connection/session/connection_selectors.ts';
import type { Store } from '#core/store/store.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import {
  globalMarkQueryAsLoading,
  globalSubscriptionError,
  globalUpdate,
} from '#frame/live_results/subscriptions_actions.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectGlobalCurrentAppAppId } from '#navigation/navigator_selectors.ts';

/** Keeps subscribed what the app wants subscribed, as its listener does where there are screens. */
export function keepLiveQueries(
  { dispatch, watch }: Store,
  isKept: (subscription: Subscription) => boolean = () => true,
): void {
  const open = new Map<string, { readonly key: readonly unknown[]; readonly handle: OpenSubscription }>();
  const outlet: SubscriptionOutlet = {
    update: (update) => dispatch(globalUpdate(update)),
    markAsLoading: (loading) => dispatch(globalMarkQueryAsLoading(loading)),
    onError: (error) => dispatch(globalSubscriptionError(error)),
  };
  // Null counts as not reachable, so a first run that finds the internet there already retries
  // what it has just opened.
  let wasReachable: boolean | null = null;

  watch((state) => {
    const connection = selectGlobalWebsocketConnection(state);
    const wanted = new Map<string, { readonly key: readonly unknown[]; readonly subscription: Subscription }>();
    // Without a connection nothing is wanted, so the loop below closes all that is open.
    for (const subscription of connection ? Object.values(selectGlobalSubscriptions(state)) : []) {
      if (!subscription || !isKept(subscription)) continue;
      const { name } = subscription.query;
      // A query without a state yet counts as 0. When the number goes from 0 to 1, the key
      // differs, and the subscription is closed and opened again within one run.
      const resubscribeKey = selectGlobalSubscriptionState(state)[name]?.resubscribeKey ?? 0;
      wanted.set(name, {
        key: [connection, selectGlobalConnectionId(state), subscription, resubscribeKey],
        subscription,
      });
    }
    for (const [name, { key, handle }] of open) {
      // A name that is no longer wanted has no key to match, so it is closed too.
      if (shallowEqual(key, wanted.get(name)?.key)) continue;
      handle.close();
      open.delete(name);
    }
    for (const [name, { key, subscription }] of wanted) {
      if (!connection || open.has(name)) continue;
      // The app and the debounce times are read only here. They are not part of the key, so a
      // later change of them alone reopens nothing.
      const handle = openSubscription(connection, subscription, outlet, {
        currentApp: selectGlobalCurrentAppAppId(state),
        isGqlTracingEnabled: false,
        isMeasuringPerf: false,
        debounceMs: selectGlobalUpdateDebounceMs(state),
        debounceMaxWaitMs: selectGlobalUpdateDebounceMaxWait(state),
      });
      open.set(name, { key, handle });
    }
    const isReachable = selectGlobalNetInfoIsInternetReachable(state);
    if (isReachable && !wasReachable) for (const { handle } of open.values()) handle.retryNow();
    wasReachable = isReachable;
  });
}
