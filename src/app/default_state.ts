import { initialGlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import { initialGlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { initialFeedbackState } from '#alerts/feedback/feedback_state.ts';
import {
  initialDriverSystemMessagesState,
  initialGlobalSystemMessagesState,
} from '#alerts/system_messages/system_messages_state.ts';
import { globalInitialToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import type { RootState } from '#app/root_state.ts';
import { initialGlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { initialSubscriptionsState } from '#connection/live_queries/subscriptions_state.ts';
import { initialGlobalNetInfoState } from '#connection/network_state/global_net_info_state.ts';
import { initialPendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { initialConnectionState } from '#connection/session/connection_state.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { initialDriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import { initialDriverFeaturesState } from '#driver/features/driver_features_state.ts';
import { initialDriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { initialDriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import { initialDriverHosEldCalculationState } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import { initialDriverHosEldState } from '#driver/hos/state/driver_hos_eld_state.ts';
import { initialDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { initialDriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { initialAnimationState } from '#frame/animation/animation_state.ts';
import { initialDriverBackendTimeState } from '#frame/clocks/backend_time_state.ts';
import { initialDriverSyncedClockLoggerState } from '#frame/clocks/clock_log_state.ts';
import { initialHeartbeatState } from '#frame/clocks/heartbeat_state.ts';
import { initialGlobalActiveInputFormState } from '#frame/forms/active_input_form_state.ts';
import { initialFormsState } from '#frame/forms/forms_state.ts';
import { initialFutureActionsState } from '#frame/future_actions/future_actions_state.ts';
import { initialPersistenceState } from '#frame/persistence/persistence_state.ts';
import { initialTogglesState } from '#frame/toggles/toggles_state.ts';
import { initialManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { initialIndustrialVisionDeviceBluetoothConnectionState } from '#industrial/vision/device_connection_state.ts';
import { initialVisionListState } from '#industrial/vision/vision_list_state.ts';
import { initialInternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';
import { initialInternalSyncStoreDemoState } from '#internal/sync_store_demo/sync_store_demo_state.ts';
import { initialInternalTemplateState } from '#internal/template/template_state.ts';
import { initialNavigatorState } from '#navigation/navigator_state.ts';
import { initialAppLayoutListenerState } from '#platform/app_listeners/app_layout_listener_state.ts';
import { initialAppStateListenerState } from '#platform/app_listeners/app_state_listener_state.ts';
import { initialAppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';
import { initialKeyboardListenerState } from '#platform/app_listeners/keyboard_listener_state.ts';
import { initialDeviceInfoState } from '#platform/device_info/device_info_state.ts';
import { initialOrganizationsState } from '#platform/organizations/organizations_state.ts';
import { initialGlobalCodepushState } from '#platform/script_updates/codepush_state.ts';

/** Every slice before anything has happened. Those of the apps that aren't installed stay so. */
export const defaultReduxState: RootState = {
  animation: initialAnimationState,
  appLayoutListener: initialAppLayoutListenerState,
  appStateListener: initialAppStateListenerState,
  appearanceListener: initialAppearanceListenerState,
  connection: initialConnectionState,
  deviceInfo: initialDeviceInfoState,
  driverAuth: initialDriverAuthState,
  driverBackendTime: initialDriverBackendTimeState,
  driverBorderCheck: initialDriverBorderCheckState,
  driverCurrentDrivers: initialDriverCurrentDriversState,
  driverDrivingRestModePopup: initialDriverDrivingRestModePopupState,
  driverFeatures: initialDriverFeaturesState,
  driverHosEld: initialDriverHosEldState,
  driverHosEldCalculations: initialDriverHosEldCalculationState,
  driverSettings: initialDriverSettingsState,
  driverSyncedClockLogger: initialDriverSyncedClockLoggerState,
  driverSystemMessages: initialDriverSystemMessagesState,
  driverVgDirectConnection: initialDriverVgDirectConnectionState,
  driverWizards: initialDriverWizardsState,
  feedback: initialFeedbackState,
  forms: initialFormsState,
  futureActions: initialFutureActionsState,
  globalActiveInputForm: initialGlobalActiveInputFormState,
  globalBlockingAlertManager: initialGlobalBlockingAlertManagerState,
  globalCodepush: initialGlobalCodepushState,
  globalCookie: initialGlobalCookieState,
  globalModalDateTimePicker: initialGlobalModalDateTimePickerState,
  globalNetInfo: initialGlobalNetInfoState,
  globalSystemMessages: initialGlobalSystemMessagesState,
  globalToastMessageManager: globalInitialToastMessageManagerState,
  heartbeat: initialHeartbeatState,
  industrialVisionDeviceBluetoothConnection: initialIndustrialVisionDeviceBluetoothConnectionState,
  internalFlowsTestState: initialInternalFlowsTestStateState,
  internalSyncStoreDemo: initialInternalSyncStoreDemoState,
  internalTemplate: initialInternalTemplateState,
  keyboardListener: initialKeyboardListenerState,
  manualEntry: initialManualEntryState,
  mutations: null,
  navigator: initialNavigatorState,
  organizations: initialOrganizationsState,
  pendingActions: initialPendingActionsState,
  persistence: initialPersistenceState,
  subscriptions: initialSubscriptionsState,
  toggles: initialTogglesState,
  visionList: initialVisionListState,
};
