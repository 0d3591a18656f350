/*
 * Builds the component tree that one app record turns into a running app: safe-area and layout
 * providers outside, and within them the navigator over the record's root pages beside components
 * that listen or measure. The record goes on whole to the listener manager, which takes the alert
 * views and the app's own listeners from it. Live subscriptions stand in a boundary of their own,
 * so a render error there empties that place alone.
 */
import type { ReactNode } from 'react';
import type { Metrics } from 'react-native-safe-area-context';
import { GlobalAppNavigatorComponent } from '#app/global_app_navigator_component.tsx';
import { ListenerBoundary } from '#app/listener_boundary.tsx';
import { GlobalListenerManagerComponent } from '#app/listener_manager_component.tsx';
import { GlobalActiveSubscriptionsComponent } from '#connection/live_queries/global_active_subscriptions_component.tsx';
import { isTestEnv } from '#core/build/test_env.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalThemedStatusBarComponent } from '#design_system/themes/global_themed_status_bar_component.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import type { AppRecord } from '#frame/app_record_types.ts';
import { GlobalAppLayoutListenerComponent } from '#platform/app_listeners/global_app_layout_listener_component.tsx';
import { GlobalInteractionLatencyHistoryComponent } from '#platform/interaction_latency/global_interaction_latency_history_component.tsx';
import { InternalPerfToggleComponent } from '#platform/perf_recording/internal_perf_toggle_component.tsx';
import { InternalNonReduxPerfLoggerComponent } from '#platform/performance_measurement/internal_non_redux_perf_logger_component.tsx';
import { GlobalCodepushListenerComponent } from '#platform/script_updates/global_codepush_listener_component.tsx';

interface GlobalProps {
  /**
   * Read here for rootPages and hosCalculations, and in the listener manager for alertViews and
   * listeners.
   */
  readonly app: AppRecord;
  /** Absent in the apps: the phone measures them. */
  readonly initialSafeAreaInsets?: Metrics;
  readonly children?: ReactNode;
}

/** The root tree; what stands later lies above what stands earlier. */
function Global({ app, initialSafeAreaInsets }: GlobalProps) {
  // Spreading undefined adds no prop, so without insets the provider gets no initialMetrics key at
  // all. The subscriptions are left out when isTestEnv() is true. The navigator has no
  // ListenerBoundary here: the one below covers its own children, not its siblings.
  return (
    <SafeAreaProvider {...(initialSafeAreaInsets && { initialMetrics: initialSafeAreaInsets })}>
      <GlobalAppLayoutListenerComponent>
        <GlobalThemedStatusBarComponent />
        <InternalPerfToggleComponent />
        <GlobalAppNavigatorComponent paths={app.rootPages} />
        <InternalNonReduxPerfLoggerComponent hosCalculations={app.hosCalculations} />
        <GlobalInteractionLatencyHistoryComponent />
        {!isTestEnv() && (
          <ListenerBoundary>
            <GlobalActiveSubscriptionsComponent />
          </ListenerBoundary>
        )}
        <GlobalListenerManagerComponent app={app} />
        <GlobalCodepushListenerComponent />
      </GlobalAppLayoutListenerComponent>
    </SafeAreaProvider>
  );
}

export const GlobalComponent = makeDumbComponent({ name: 'Global', component: Global, mocks: {} });
