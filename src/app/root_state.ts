import type { GlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import type { GlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import type { FeedbackState } from '#alerts/feedback/feedback_state.ts';
import type {
  DriverSystemMessagesState,
  GlobalSystemMessagesState,
} from '#alerts/system_messages/system_messages_state.ts';
import type { GlobalToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import type { GlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import type { SubscriptionsState } from '#connection/live_queries/subscriptions_state.ts';
import type { GlobalNetInfoState } from '#connection/network_state/global_net_info_state.ts';
import type { PendingActionsState } from '#connection/queues/pending_actions_state.ts';
import type { ConnectionState } from '#connection/session/connection_state.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import type { DriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import type { DriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import type { DriverFeaturesState } from '#driver/features/driver_features_state.ts';
import type { DriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type { DriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import type { DriverHosEldCalculationsState } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import type { DriverHosEldState } from '#driver/hos/state/driver_hos_eld_state.ts';
import type { DriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import type { DriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import type { AnimationState } from '#frame/animation/animation_state.ts';
import type { DriverBackendTimeState } from '#frame/clocks/backend_time_state.ts';
import type { DriverSyncedClockLoggerState } from '#frame/clocks/clock_log_state.ts';
import type { HeartbeatState } from '#frame/clocks/heartbeat_state.ts';
import type { ActiveInputFormState } from '#frame/forms/active_input_form_state.ts';
import type { FormsState } from '#frame/forms/forms_state.ts';
import type { FutureActionsState } from '#frame/future_actions/future_actions_state.ts';
import type { PersistenceState } from '#frame/persistence/persistence_state.ts';
import type { TogglesState } from '#frame/toggles/toggles_state.ts';
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import type { IndustrialVisionDeviceBluetoothConnectionState } from '#industrial/vision/device_connection_state.ts';
import type { VisionListState } from '#industrial/vision/vision_list_state.ts';
import type { InternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';
import type { InternalSyncStoreDemoState } from '#internal/sync_store_demo/sync_store_demo_state.ts';
import type { InternalTemplateState } from '#internal/template/template_state.ts';
import type { NavigatorState } from '#navigation/navigator_state.ts';
import type { AppLayoutListenerState } from '#platform/app_listeners/app_layout_listener_state.ts';
import type { AppStateListenerState } from '#platform/app_listeners/app_state_listener_state.ts';
import type { AppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';
import type { KeyboardListenerState } from '#platform/app_listeners/keyboard_listener_state.ts';
import type { DeviceInfoState } from '#platform/device_info/device_info_state.ts';
import type { OrganizationsState } from '#platform/organizations/organizations_state.ts';
import type { GlobalCodepushState } from '#platform/script_updates/codepush_state.ts';

/**
 * The store's state: one slice a line, in the character order of the keys. The file names every feature's state and is
 * imported by type alone, so that it never becomes part of an import loop.
 */
export interface RootState {
  readonly animation: AnimationState;
  readonly appLayoutListener: AppLayoutListenerState;
  readonly appStateListener: AppStateListenerState;
  readonly appearanceListener: AppearanceListenerState;
  readonly connection: ConnectionState;
  readonly deviceInfo: DeviceInfoState;
  readonly driverAuth: DriverAuthState;
  readonly driverBackendTime: DriverBackendTimeState;
  readonly driverBorderCheck: DriverBorderCheckState;
  readonly driverCurrentDrivers: DriverCurrentDriversState;
  readonly driverDrivingRestModePopup: DriverDrivingRestModePopupState;
  readonly driverFeatures: DriverFeaturesState;
  readonly driverHosEld: DriverHosEldState;
  readonly driverHosEldCalculations: DriverHosEldCalculationsState;
  readonly driverSettings: DriverSettingsState;
  readonly driverSyncedClockLogger: DriverSyncedClockLoggerState;
  readonly driverSystemMessages: DriverSystemMessagesState;
  readonly driverVgDirectConnection: DriverVgDirectConnectionState;
  readonly driverWizards: DriverWizardsState;
  readonly feedback: FeedbackState;
  readonly forms: FormsState;
  readonly futureActions: FutureActionsState;
  readonly globalActiveInputForm: ActiveInputFormState;
  readonly globalBlockingAlertManager: GlobalBlockingAlertManagerState;
  readonly globalCodepush: GlobalCodepushState;
  readonly globalCookie: GlobalCookieState;
  readonly globalModalDateTimePicker: GlobalModalDateTimePickerState;
  readonly globalNetInfo: GlobalNetInfoState;
  readonly globalSystemMessages: GlobalSystemMessagesState;
  readonly globalToastMessageManager: GlobalToastMessageManagerState;
  readonly heartbeat: HeartbeatState;
  readonly industrialVisionDeviceBluetoothConnection: IndustrialVisionDeviceBluetoothConnectionState;
  readonly internalFlowsTestState: InternalFlowsTestStateState;
  readonly internalSyncStoreDemo: InternalSyncStoreDemoState;
  readonly internalTemplate: InternalTemplateState;
  readonly keyboardListener: KeyboardListenerState;
  readonly manualEntry: ManualEntryState;
  /** Holds nothing: the slice sends mutations. */
  readonly mutations: null;
  readonly navigator: NavigatorState;
  readonly organizations: OrganizationsState;
  readonly pendingActions: PendingActionsState;
  readonly persistence: PersistenceState;
  readonly subscriptions: SubscriptionsState;
  readonly toggles: TogglesState;
  readonly visionList: VisionListState;
}
