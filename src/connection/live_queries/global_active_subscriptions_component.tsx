import type { ComponentProps } from 'react';
import type { ActiveSubscriptions, Subscription } from '#connection/live_queries/active_subscription_types.ts';
import {
  selectGlobalSubscriptions,
  selectGlobalUpdateDebounceMaxWait,
  selectGlobalUpdateDebounceMs,
} from '#connection/live_queries/active_subscriptions_selectors.ts';
import { GlobalActiveSubscriptionComponent } from '#connection/live_queries/global_active_subscription_component.tsx';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import {
  selectGlobalConnectionId,
  selectGlobalGraphqlToken,
  selectGlobalWebsocketConnection,
} from '#connection/session/connection_selectors.ts';
import type { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import {
  globalMarkQueryAsLoading,
  globalSubscriptionError,
  globalUpdate,
} from '#frame/live_results/subscriptions_actions.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import type { SubscriptionsState } from '#frame/live_results/subscriptions_state.ts';
import { useStore } from '#frame/store_binding.tsx';
import { selectInternalIsGQLTracingEnabled, selectInternalIsMeasuringPerf } from '#frame/toggles/toggles_selectors.ts';
import { selectGlobalCurrentAppAppId } from '#navigation/navigator_selectors.ts';

type ChildProps = ComponentProps<typeof GlobalActiveSubscriptionComponent>;

interface Props extends Omit<ChildProps, 'subscription' | 'connection' | 'resubscribeKey'> {
  readonly connectionId: number;
  readonly connection: StickyRoutingConnection | null;
  readonly graphqlToken: string | null;
  readonly subscriptions: ActiveSubscriptions;
  readonly subscriptionState: SubscriptionsState;
}

const TOKEN_MARK_LENGTH = 9;

/** Keeps every query that the current app wants subscribed, once. Another token or connection starts them all anew. */
function GlobalActiveSubscriptions(props: Props) {
  const { connectionId, connection, graphqlToken, subscriptions, subscriptionState, ...common } = props;
  const { getState } = useStore();
  if (!connection) return null;
  // This component follows the store late. An answer that arrives after a reset is the former organization's. One that
  // was asked for with other variables than are wanted by now says nothing about the driver, the vehicle or the days
  // that they name.
  const isWanted = (subscription: Subscription) =>
    selectGlobalConnectionId(getState()) === connectionId &&
    Object.values(selectGlobalSubscriptions(getState())).includes(subscription);
  const session = graphqlToken?.slice(0, TOKEN_MARK_LENGTH) ?? 'no-token';
  return Object.values(subscriptions).map(
    (subscription) =>
      subscription?.query && (
        <GlobalActiveSubscriptionComponent
          {...common}
          key={`${session}-${subscription.query.query} ${connectionId}`}
          connection={connection}
          subscription={subscription}
          update={(result) => isWanted(subscription) && props.update(result)}
          // The first result makes an entry with the key 0, which is no reason to ask again.
          resubscribeKey={subscriptionState[subscription.query.name]?.resubscribeKey ?? 0}
        />
      ),
  );
}

export const GlobalActiveSubscriptionsComponent = makeConnectedComponent({
  name: 'GlobalActiveSubscriptions',
  component: GlobalActiveSubscriptions,
  selectors: {
    connectionId: selectGlobalConnectionId,
    connection: selectGlobalWebsocketConnection,
    graphqlToken: selectGlobalGraphqlToken,
    subscriptions: selectGlobalSubscriptions,
    subscriptionState: selectGlobalSubscriptionState,
    debounceMs: selectGlobalUpdateDebounceMs,
    debounceMaxWaitMs: selectGlobalUpdateDebounceMaxWait,
    isGqlTracingEnabled: selectInternalIsGQLTracingEnabled,
    isMeasuringPerf: selectInternalIsMeasuringPerf,
    isInternetReachable: selectGlobalNetInfoIsInternetReachable,
    currentApp: selectGlobalCurrentAppAppId,
  },
  mapDispatchToProps: {
    update: globalUpdate,
    markAsLoading: globalMarkQueryAsLoading,
    onError: globalSubscriptionError,
  },
  throttleMs: 100,
  mocks: {},
});
