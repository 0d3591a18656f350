/** The whole app, with a handle on the demo gateway, which no screen shows, for `offline_change.e2e.ts`. */
import { startApp } from '#app/app_root.tsx';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import type { OpenSubscription } from '#connection/live_queries/open_subscription.ts';
import { openSubscription } from '#connection/live_queries/open_subscription.ts';
import { internalSyncStoreDemoDeviceId } from '#connection/live_queries/sync_store_demo_constants.ts';
import { GlobalUserAuthState, selectGlobalUserAuthState } from '#connection/session/connection_selectors.ts';
import type { Store } from '#core/store/store.ts';
import { rootRegistration } from '#device/system/root_registration.ts';
import { queries } from '#documents/operations.ts';
import {
  globalMarkQueryAsLoading,
  globalSubscriptionError,
  globalUpdate,
} from '#frame/live_results/subscriptions_actions.ts';
import { manualEntryApp } from '#industrial/manual_entry/manual_entry_app.tsx';
import { internalSyncStoreDemoChangeDeviceName } from '#internal/sync_store_demo/sync_store_demo_actions.ts';

/** What the page defines. */
export interface DemoGateway {
  /**
   * True only in the state GlobalUserAuthState.signedIn; any other state gives false.
   */
  isSignedIn(): boolean;
  /** The gateway's name, as the store has it. */
  readName(): string | null;
  /**
   * Dispatches an action and returns at once, with nothing to wait for, so a caller follows the
   * outcome through readName.
   */
  rename(name: string): void;
}

/**
 * Made once and handed to openSubscription again for each new connection.
 */
const subscription = makeSubscription(queries.BrixInternalDemoGatewayName, { id: internalSyncStoreDemoDeviceId });
/**
 * Whatever connection the store holds at this call counts as already seen, and only a later change
 * of it opens the subscription. So this has to run before the app connects, which is why it is
 * passed as `prepare`.
 */
function handOver(store: Store): void {
  let connection = store.getState().connection.websocketConnection;
  let live: OpenSubscription | null = null;

  /** Keeps the gateway's name subscribed on whatever connection the app has. */
  store.subscribe(() => {
    const current = store.getState().connection.websocketConnection;
    // The listener runs on any change of the store, also on those that its own dispatches below
    // cause. Because `connection` is set before the subscription opens, such a nested run ends
    // here and opens no second one.
    if (current === connection) return;
    connection = current;
    // When the connection goes, `live` becomes null after this, so the next change doesn't close
    // the same subscription twice.
    live?.close();
    live =
      current &&
      openSubscription(
        current,
        subscription,
        {
          update: (update) => store.dispatch(globalUpdate(update)),
          markAsLoading: (loading) => store.dispatch(globalMarkQueryAsLoading(loading)),
          onError: (error) => store.dispatch(globalSubscriptionError(error)),
        },
        {
          currentApp: undefined,
          isGqlTracingEnabled: false,
          isMeasuringPerf: false,
          debounceMs: 0,
          debounceMaxWaitMs: 0,
        },
      );
  });

  const demoGateway: DemoGateway = {
    isSignedIn: () => selectGlobalUserAuthState(store.getState()) === GlobalUserAuthState.signedIn,
    readName: () => store.getState().internalSyncStoreDemo,
    rename: (name) => store.dispatch(internalSyncStoreDemoChangeDeviceName(name)),
  };
  // On the global object, a test's `page.evaluate` can reach it by its bare name.
  Object.assign(globalThis, { demoGateway });
}

const AppRoot = await startApp({ ...manualEntryApp, prepare: handOver });
// The name has to be registered before startApp asks for it.
rootRegistration.current.registerRoot('Demo', async () => AppRoot);
void rootRegistration.current.startApp('Demo');
