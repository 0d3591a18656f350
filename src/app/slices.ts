import { globalBlockingAlertManagerReducer } from '#alerts/blocking_alerts/blocking_alerts_reducer.ts';
import type { GlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import { initialGlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import { globalModalDateTimePickerReducer } from '#alerts/date_time_picker/date_time_picker_reducer.ts';
import type { GlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { initialGlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { feedbackReducer } from '#alerts/feedback/feedback_reducer.ts';
import type { FeedbackState } from '#alerts/feedback/feedback_state.ts';
import { initialFeedbackState } from '#alerts/feedback/feedback_state.ts';
import {
  driverSystemMessagesReducer,
  globalSystemMessagesReducer,
} from '#alerts/system_messages/system_messages_reducer.ts';
import type {
  DriverSystemMessagesState,
  GlobalSystemMessagesState,
} from '#alerts/system_messages/system_messages_state.ts';
import {
  initialDriverSystemMessagesState,
  initialGlobalSystemMessagesState,
} from '#alerts/system_messages/system_messages_state.ts';
import { globalToastMessageManagerReducer } from '#alerts/toasts/toast_messages_reducer.ts';
import type { GlobalToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import { globalInitialToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import type { RootState } from '#app/root_state.ts';
import { globalCookieReducer } from '#connection/credentials/global_cookie_reducer.ts';
import type { GlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { initialGlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { subscriptionsReducer } from '#connection/live_queries/subscriptions_reducer.ts';
import type { SubscriptionsState } from '#connection/live_queries/subscriptions_state.ts';
import { initialSubscriptionsState } from '#connection/live_queries/subscriptions_state.ts';
import { mutationReducer } from '#connection/mutations/mutations_reducer.ts';
import { globalNetInfoReducer } from '#connection/network_state/global_net_info_reducer.ts';
import type { GlobalNetInfoState } from '#connection/network_state/global_net_info_state.ts';
import { initialGlobalNetInfoState } from '#connection/network_state/global_net_info_state.ts';
import { pendingActionsReducer } from '#connection/queues/pending_actions_reducer.ts';
import type { PendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { initialPendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { connectionReducer } from '#connection/session/connection_reducer.ts';
import type { ConnectionState } from '#connection/session/connection_state.ts';
import { initialConnectionState } from '#connection/session/connection_state.ts';
import type { Reducer } from '#core/commands.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import type { DriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { initialDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { driverDrivingRestModePopupReducer } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_reducer.ts';
import type { DriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import { initialDriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import type { DriverFeaturesState } from '#driver/features/driver_features_state.ts';
import { initialDriverFeaturesState } from '#driver/features/driver_features_state.ts';
import type { DriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { initialDriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { driverBorderCheckReducer } from '#driver/hos/border_check/driver_border_check_reducer.ts';
import type { DriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import { initialDriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import type { DriverHosEldCalculationsState } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import { initialDriverHosEldCalculationState } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import type { DriverHosEldState } from '#driver/hos/state/driver_hos_eld_state.ts';
import { initialDriverHosEldState } from '#driver/hos/state/driver_hos_eld_state.ts';
import { driverSettingsReducer } from '#driver/settings/driver_settings_reducer.ts';
import type { DriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { initialDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import type { DriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { initialDriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { globalActiveInputFormReducer } from '#frame/active_input_form_reducer.ts';
import type { ActiveInputFormState } from '#frame/active_input_form_state.ts';
import { initialGlobalActiveInputFormState } from '#frame/active_input_form_state.ts';
import { animationReducer } from '#frame/animation_reducer.ts';
import type { AnimationState } from '#frame/animation_state.ts';
import { initialAnimationState } from '#frame/animation_state.ts';
import { driverBackendTimeReducer } from '#frame/backend_time_reducer.ts';
import type { DriverBackendTimeState } from '#frame/backend_time_state.ts';
import { initialDriverBackendTimeState } from '#frame/backend_time_state.ts';
import { driverSyncedClockLoggerReducer } from '#frame/clock_log_reducer.ts';
import type { DriverSyncedClockLoggerState } from '#frame/clock_log_state.ts';
import { initialDriverSyncedClockLoggerState } from '#frame/clock_log_state.ts';
import { formsReducer } from '#frame/forms_reducer.ts';
import type { FormsState } from '#frame/forms_state.ts';
import { initialFormsState } from '#frame/forms_state.ts';
import { futureActionsReducer } from '#frame/future_actions_reducer.ts';
import type { FutureActionsState } from '#frame/future_actions_state.ts';
import { initialFutureActionsState } from '#frame/future_actions_state.ts';
import { heartbeatReducer } from '#frame/heartbeat_reducer.ts';
import type { HeartbeatState } from '#frame/heartbeat_state.ts';
import { initialHeartbeatState } from '#frame/heartbeat_state.ts';
import { persistenceReducer } from '#frame/persistence_reducer.ts';
import type { PersistenceState } from '#frame/persistence_state.ts';
import { initialPersistenceState } from '#frame/persistence_state.ts';
import { togglesReducer } from '#frame/toggles_reducer.ts';
import type { TogglesState } from '#frame/toggles_state.ts';
import { initialTogglesState } from '#frame/toggles_state.ts';
import { manualEntryReducer } from '#industrial/manual_entry/manual_entry_reducer.ts';
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { initialManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { industrialVisionDeviceBluetoothConnectionReducer } from '#industrial/vision/device_connection_reducer.ts';
import type { IndustrialVisionDeviceBluetoothConnectionState } from '#industrial/vision/device_connection_state.ts';
import { initialIndustrialVisionDeviceBluetoothConnectionState } from '#industrial/vision/device_connection_state.ts';
import { visionListReducer } from '#industrial/vision/vision_list_reducer.ts';
import type { VisionListState } from '#industrial/vision/vision_list_state.ts';
import { initialVisionListState } from '#industrial/vision/vision_list_state.ts';
import { internalFlowsTestStateReducer } from '#internal/flows_test_state/flows_test_state_reducer.ts';
import type { InternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';
import { initialInternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';
import { internalSyncStoreDemoReducer } from '#internal/sync_store_demo/sync_store_demo_reducer.ts';
import type { InternalSyncStoreDemoState } from '#internal/sync_store_demo/sync_store_demo_state.ts';
import { initialInternalSyncStoreDemoState } from '#internal/sync_store_demo/sync_store_demo_state.ts';
import { internalTemplateReducer } from '#internal/template/template_reducer.ts';
import type { InternalTemplateState } from '#internal/template/template_state.ts';
import { initialInternalTemplateState } from '#internal/template/template_state.ts';
import { navigatorReducer } from '#navigation/navigator_reducer.ts';
import type { NavigatorState } from '#navigation/navigator_state.ts';
import { initialNavigatorState } from '#navigation/navigator_state.ts';
import { appLayoutListenerReducer } from '#platform/app_listeners/app_layout_listener_reducer.ts';
import type { AppLayoutListenerState } from '#platform/app_listeners/app_layout_listener_state.ts';
import { initialAppLayoutListenerState } from '#platform/app_listeners/app_layout_listener_state.ts';
import { appStateListenerReducer } from '#platform/app_listeners/app_state_listener_reducer.ts';
import type { AppStateListenerState } from '#platform/app_listeners/app_state_listener_state.ts';
import { initialAppStateListenerState } from '#platform/app_listeners/app_state_listener_state.ts';
import { appearanceListenerReducer } from '#platform/app_listeners/appearance_listener_reducer.ts';
import type { AppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';
import { initialAppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';
import { keyboardListenerReducer } from '#platform/app_listeners/keyboard_listener_reducer.ts';
import type { KeyboardListenerState } from '#platform/app_listeners/keyboard_listener_state.ts';
import { initialKeyboardListenerState } from '#platform/app_listeners/keyboard_listener_state.ts';
import { deviceInfoReducer } from '#platform/device_info/device_info_reducer.ts';
import type { DeviceInfoState } from '#platform/device_info/device_info_state.ts';
import { initialDeviceInfoState } from '#platform/device_info/device_info_state.ts';
import { organizationsReducer } from '#platform/organizations/organizations_reducer.ts';
import type { OrganizationsState } from '#platform/organizations/organizations_state.ts';
import { initialOrganizationsState } from '#platform/organizations/organizations_state.ts';
import type { GlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import { initialGlobalCodepushState } from '#platform/script_updates/codepush_state.ts';

interface Slice<S> {
  readonly reducer: Reducer<S>;
  readonly initialState: S;
}

type Slices = { readonly [K in keyof RootState]: Slice<RootState[K]> };

function slice<S>(reducer: Reducer<S>, initialState: S): Slice<S> {
  return { reducer, initialState };
}

/**
 * Every slice of the store. They reduce, and their commands start, in the character order of their keys, whatever the
 * order of the lines; keep the lines in that order all the same.
 */
export const slices: Slices = {
  animation: slice<AnimationState>(animationReducer, initialAnimationState),
  appLayoutListener: slice<AppLayoutListenerState>(appLayoutListenerReducer, initialAppLayoutListenerState),
  appStateListener: slice<AppStateListenerState>(appStateListenerReducer, initialAppStateListenerState),
  appearanceListener: slice<AppearanceListenerState>(appearanceListenerReducer, initialAppearanceListenerState),
  connection: slice<ConnectionState>(connectionReducer, initialConnectionState),
  deviceInfo: slice<DeviceInfoState>(deviceInfoReducer, initialDeviceInfoState),
  driverAuth: slice<DriverAuthState>((state) => state, initialDriverAuthState),
  driverBackendTime: slice<DriverBackendTimeState>(driverBackendTimeReducer, initialDriverBackendTimeState),
  driverBorderCheck: slice<DriverBorderCheckState>(driverBorderCheckReducer, initialDriverBorderCheckState),
  driverCurrentDrivers: slice<DriverCurrentDriversState>((state) => state, initialDriverCurrentDriversState),
  driverDrivingRestModePopup: slice<DriverDrivingRestModePopupState>(
    driverDrivingRestModePopupReducer,
    initialDriverDrivingRestModePopupState,
  ),
  driverFeatures: slice<DriverFeaturesState>((state) => state, initialDriverFeaturesState),
  driverHosEld: slice<DriverHosEldState>((state) => state, initialDriverHosEldState),
  driverHosEldCalculations: slice<DriverHosEldCalculationsState>((state) => state, initialDriverHosEldCalculationState),
  driverSettings: slice<DriverSettingsState>(driverSettingsReducer, initialDriverSettingsState),
  driverSyncedClockLogger: slice<DriverSyncedClockLoggerState>(
    driverSyncedClockLoggerReducer,
    initialDriverSyncedClockLoggerState,
  ),
  driverSystemMessages: slice<DriverSystemMessagesState>(driverSystemMessagesReducer, initialDriverSystemMessagesState),
  driverVgDirectConnection: slice<DriverVgDirectConnectionState>(
    (state) => state,
    initialDriverVgDirectConnectionState,
  ),
  driverWizards: slice<DriverWizardsState>((state) => state, initialDriverWizardsState),
  feedback: slice<FeedbackState>(feedbackReducer, initialFeedbackState),
  forms: slice<FormsState>(formsReducer, initialFormsState),
  futureActions: slice<FutureActionsState>(futureActionsReducer, initialFutureActionsState),
  globalActiveInputForm: slice<ActiveInputFormState>(globalActiveInputFormReducer, initialGlobalActiveInputFormState),
  globalBlockingAlertManager: slice<GlobalBlockingAlertManagerState>(
    globalBlockingAlertManagerReducer,
    initialGlobalBlockingAlertManagerState,
  ),
  globalCodepush: slice<GlobalCodepushState>((state) => state, initialGlobalCodepushState),
  globalCookie: slice<GlobalCookieState>(globalCookieReducer, initialGlobalCookieState),
  globalModalDateTimePicker: slice<GlobalModalDateTimePickerState>(
    globalModalDateTimePickerReducer,
    initialGlobalModalDateTimePickerState,
  ),
  globalNetInfo: slice<GlobalNetInfoState>(globalNetInfoReducer, initialGlobalNetInfoState),
  globalSystemMessages: slice<GlobalSystemMessagesState>(globalSystemMessagesReducer, initialGlobalSystemMessagesState),
  globalToastMessageManager: slice<GlobalToastMessageManagerState>(
    globalToastMessageManagerReducer,
    globalInitialToastMessageManagerState,
  ),
  heartbeat: slice<HeartbeatState>(heartbeatReducer, initialHeartbeatState),
  industrialVisionDeviceBluetoothConnection: slice<IndustrialVisionDeviceBluetoothConnectionState>(
    industrialVisionDeviceBluetoothConnectionReducer,
    initialIndustrialVisionDeviceBluetoothConnectionState,
  ),
  internalFlowsTestState: slice<InternalFlowsTestStateState>(
    internalFlowsTestStateReducer,
    initialInternalFlowsTestStateState,
  ),
  internalSyncStoreDemo: slice<InternalSyncStoreDemoState>(
    internalSyncStoreDemoReducer,
    initialInternalSyncStoreDemoState,
  ),
  internalTemplate: slice<InternalTemplateState>(internalTemplateReducer, initialInternalTemplateState),
  keyboardListener: slice<KeyboardListenerState>(keyboardListenerReducer, initialKeyboardListenerState),
  manualEntry: slice<ManualEntryState>(manualEntryReducer, initialManualEntryState),
  mutations: slice<null>(mutationReducer, null),
  navigator: slice<NavigatorState>(navigatorReducer, initialNavigatorState),
  organizations: slice<OrganizationsState>(organizationsReducer, initialOrganizationsState),
  pendingActions: slice<PendingActionsState>(pendingActionsReducer, initialPendingActionsState),
  persistence: slice<PersistenceState>(persistenceReducer, initialPersistenceState),
  subscriptions: slice<SubscriptionsState>(subscriptionsReducer, initialSubscriptionsState),
  toggles: slice<TogglesState>(togglesReducer, initialTogglesState),
  visionList: slice<VisionListState>(visionListReducer, initialVisionListState),
};

function column<K extends keyof Slice<unknown>>(key: K) {
  return Object.fromEntries(Object.entries(slices).map(([name, row]) => [name, row[key]]));
}

export const sliceReducers = column('reducer') as { readonly [K in keyof RootState]: Reducer<RootState[K]> };
export const defaultReduxState = column('initialState') as unknown as RootState;
