import { useEffect, useRef } from 'react';
import type { Subscription } from '#connection/live_queries/active_subscription_types.ts';
import type {
  OpenSubscription,
  SubscriptionOutlet,
  SubscriptionSettings,
} from '#connection/live_queries/open_subscription.ts';
import { openSubscription } from '#connection/live_queries/open_subscription.ts';
import type { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';

interface Props extends SubscriptionOutlet, SubscriptionSettings {
  readonly subscription: Subscription;
  readonly connection: StickyRoutingConnection;
  /** A key that differs from the one before makes the query subscribe afresh. */
  readonly resubscribeKey: number;
  readonly isInternetReachable: boolean | null;
}

function GlobalActiveSubscription(props: Props) {
  const { subscription, connection, resubscribeKey, isInternetReachable } = props;
  // A subscription keeps what it was made with: other settings reach it when it is made anew.
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  const open = useRef<OpenSubscription | undefined>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another key is the whole reason to subscribe afresh
  useEffect(() => {
    open.current = openSubscription(connection, subscription, latest.current, latest.current);
    return () => open.current?.close();
  }, [connection, subscription, resubscribeKey]);
  useEffect(() => {
    if (isInternetReachable) open.current?.retryNow();
  }, [isInternetReachable]);
  return null;
}

export const GlobalActiveSubscriptionComponent = makeDumbComponent({
  name: 'GlobalActiveSubscription',
  component: GlobalActiveSubscription,
  // A sample would need a connection, and draws nothing.
  demo: () => null,
  mocks: {},
});
