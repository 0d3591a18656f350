import { globalBlockingAlertManagerReducer } from '#alerts/blocking_alerts/blocking_alerts_reducer.ts';
import { globalModalDateTimePickerReducer } from '#alerts/date_time_picker/date_time_picker_reducer.ts';
import { feedbackReducer } from '#alerts/feedback/feedback_reducer.ts';
import { globalSystemMessagesReducer } from '#alerts/system_messages/system_messages_reducer.ts';
import { globalToastMessageManagerReducer } from '#alerts/toasts/toast_messages_reducer.ts';
import { driverBackendTimeReducer } from '#connection/backend_time/backend_time_reducer.ts';
import { globalCookieReducer } from '#connection/credentials/global_cookie_reducer.ts';
import { selectGlobalPersistableCookie } from '#connection/credentials/global_cookie_selectors.ts';
import { subscriptionsReducer } from '#connection/live_queries/subscriptions_reducer.ts';
import { mutationReducer } from '#connection/mutations/mutations_reducer.ts';
import { globalNetInfoReducer } from '#connection/network_state/global_net_info_reducer.ts';
import { pendingActionsReducer } from '#connection/queues/pending_actions_reducer.ts';
import {
  selectGlobalPersistableArrivedChanges,
  selectGlobalPersistableMutationDocuments,
  selectGlobalPersistablePendingActions,
} from '#connection/queues/pending_actions_selectors.ts';
import { connectionReducer } from '#connection/session/connection_reducer.ts';
import { selectGlobalPersistableConnection } from '#connection/session/connection_selectors.ts';
import { chainReducers } from '#core/store/root_reducer.ts';
import { animationReducer } from '#frame/animation/animation_reducer.ts';
import type { AppLogic } from '#frame/app_record_types.ts';
import { globalAudioReducer } from '#frame/audio/audio_reducer.ts';
import { driverSyncedClockLoggerReducer } from '#frame/clocks/clock_log_reducer.ts';
import { heartbeatReducer } from '#frame/clocks/heartbeat_reducer.ts';
import { selectGlobalPersistableBackendTime } from '#frame/clocks/stored_clock_selectors.ts';
import { globalActiveInputFormReducer } from '#frame/forms/active_input_form_reducer.ts';
import { formsReducer } from '#frame/forms/forms_reducer.ts';
import { futureActionsReducer } from '#frame/future_actions/future_actions_reducer.ts';
import { persistenceReducer } from '#frame/persistence/persistence_reducer.ts';
import { appLayoutListenerReducer } from '#frame/phone/app_layout_listener_reducer.ts';
import { appStateListenerReducer } from '#frame/phone/app_state_listener_reducer.ts';
import { appearanceListenerReducer } from '#frame/phone/appearance_listener_reducer.ts';
import { selectGlobalPersistableDeviceInfo } from '#frame/phone/device_info_selectors.ts';
import { keyboardListenerReducer } from '#frame/phone/keyboard_listener_reducer.ts';
import { togglesReducer } from '#frame/toggles/toggles_reducer.ts';
import { selectGlobalPersistableToggles } from '#frame/toggles/toggles_selectors.ts';
import { internalFlowsTestStateReducer } from '#internal/flows_test_state/flows_test_state_reducer.ts';
import { internalMutationLogReducer } from '#internal/mutation_log/mutation_log_reducer.ts';
import { internalSyncStoreDemoReducer } from '#internal/sync_store_demo/sync_store_demo_reducer.ts';
import { selectInternalPersistableSyncStoreDemo } from '#internal/sync_store_demo/sync_store_demo_selectors.ts';
import { internalTemplateReducer } from '#internal/template/template_reducer.ts';
import { navigatorReducer } from '#navigation/navigator_reducer.ts';
import { selectGlobalPersistableNavigation } from '#navigation/navigator_selectors.ts';
import { selectGlobalPersistableOrganization } from '#organizations/organizations_selectors.ts';
import { eventDispatchingReducer } from '#platform/analytics/event_dispatching_reducer.ts';
import { sentryMetadataReducer } from '#platform/crash_reporting/sentry_metadata_reducer.ts';
import { deviceInfoReducer } from '#platform/device_info/device_info_reducer.ts';
import { globalEventLoggerReducer } from '#platform/event_logger/event_logger_reducer.ts';
import { selectGlobalEventLogs } from '#platform/event_logger/event_logger_selectors.ts';
import { selectGlobalPersistableInteractionLatencyReporting } from '#platform/interaction_latency/interaction_latency_selectors.ts';
import { globalInteractionLatencyHistoryReducer } from '#platform/interaction_latency/latency_history_reducer.ts';
import { globalInteractionLatencyMetricsReducer } from '#platform/interaction_latency/latency_metrics_reducer.ts';
import { globalInteractionLatencyReportingReducer } from '#platform/interaction_latency/latency_reporting_reducer.ts';
import { globalInteractionLatencyStateMachineReducer } from '#platform/interaction_latency/latency_state_machine_reducer.ts';
import { organizationsReducer } from '#platform/org_switcher/organizations_reducer.ts';
import { perfReducer } from '#platform/perf_recording/perf_reducer.ts';
import { globalRemotePerfReducer } from '#platform/performance_measurement/remote_perf_reducer.ts';
import { pushNotificationsReducer } from '#platform/push_notifications/push_notifications_reducer.ts';
import { selectGlobalPersistablePushNotifications } from '#platform/push_notifications/push_notifications_selectors.ts';
import { globalCodepushReducer } from '#platform/script_updates/codepush_reducer.ts';
import { selectGlobalPersistableCodepush } from '#platform/script_updates/codepush_selectors.ts';
import { updateSearchReducer } from '#platform/script_updates/update_search_reducer.ts';
import { webSignOutReducer } from '#platform/web_sign_in/web_sign_out_reducer.ts';

/** The slices that run in every app. */
export const sharedLogic: AppLogic = {
  slices: {
    animation: animationReducer,
    appLayoutListener: appLayoutListenerReducer,
    appStateListener: appStateListenerReducer,
    appearanceListener: appearanceListenerReducer,
    connection: {
      reducer: chainReducers([updateSearchReducer, webSignOutReducer, connectionReducer]),
      storedForms: { connection: selectGlobalPersistableConnection },
    },
    deviceInfo: { reducer: deviceInfoReducer, storedForms: { deviceInfo: selectGlobalPersistableDeviceInfo } },
    driverBackendTime: {
      reducer: driverBackendTimeReducer,
      storedForms: { driverBackendTime: selectGlobalPersistableBackendTime },
    },
    driverSyncedClockLogger: driverSyncedClockLoggerReducer,
    eventDispatching: eventDispatchingReducer,
    feedback: feedbackReducer,
    forms: formsReducer,
    futureActions: futureActionsReducer,
    globalActiveInputForm: globalActiveInputFormReducer,
    globalAudio: globalAudioReducer,
    globalBlockingAlertManager: globalBlockingAlertManagerReducer,
    globalCodepush: {
      reducer: globalCodepushReducer,
      storedForms: { globalCodepush: selectGlobalPersistableCodepush },
    },
    globalCookie: { reducer: globalCookieReducer, storedForms: { globalCookie: selectGlobalPersistableCookie } },
    globalEventLogger: { reducer: globalEventLoggerReducer, storedForms: { globalEventLogs: selectGlobalEventLogs } },
    globalInteractionLatencyHistory: globalInteractionLatencyHistoryReducer,
    globalInteractionLatencyMetrics: globalInteractionLatencyMetricsReducer,
    globalInteractionLatencyReporting: {
      reducer: globalInteractionLatencyReportingReducer,
      storedForms: { globalInteractionLatencyReporting: selectGlobalPersistableInteractionLatencyReporting },
    },
    globalInteractionLatencyStateMachine: globalInteractionLatencyStateMachineReducer,
    globalModalDateTimePicker: globalModalDateTimePickerReducer,
    globalNetInfo: globalNetInfoReducer,
    globalRemotePerf: globalRemotePerfReducer,
    globalSystemMessages: globalSystemMessagesReducer,
    globalToastMessageManager: globalToastMessageManagerReducer,
    heartbeat: heartbeatReducer,
    internalFlowsTestState: internalFlowsTestStateReducer,
    internalMutationLog: internalMutationLogReducer,
    internalSyncStoreDemo: {
      reducer: internalSyncStoreDemoReducer,
      storedForms: { internalSyncStoreDemo: selectInternalPersistableSyncStoreDemo },
    },
    internalTemplate: internalTemplateReducer,
    keyboardListener: keyboardListenerReducer,
    mutations: mutationReducer,
    navigator: { reducer: navigatorReducer, storedForms: { navigator: selectGlobalPersistableNavigation } },
    organizations: {
      reducer: organizationsReducer,
      storedForms: { organizations: selectGlobalPersistableOrganization },
    },
    pendingActions: {
      reducer: pendingActionsReducer,
      storedForms: {
        mutationDocuments: selectGlobalPersistableMutationDocuments,
        arrivedChanges: selectGlobalPersistableArrivedChanges,
        pendingActions: selectGlobalPersistablePendingActions,
      },
    },
    perf: perfReducer,
    persistence: persistenceReducer,
    pushNotifications: {
      reducer: pushNotificationsReducer,
      storedForms: { globalPushNotifications: selectGlobalPersistablePushNotifications },
    },
    sentryMetadata: sentryMetadataReducer,
    subscriptions: subscriptionsReducer,
    toggles: { reducer: togglesReducer, storedForms: { toggles: selectGlobalPersistableToggles } },
  },
  subscriptions: {},
};
