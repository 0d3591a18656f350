import type { GlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import type { GlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import type { GlobalToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import type { DriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import type { DriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import type { AnimationState } from '#frame/animation_state.ts';
import type { NavigatorState } from '#navigation/navigator_state.ts';
import type { AppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';

/**
 * The store's state: one slice a line, in the character order of the keys. The file names every feature's state and is
 * imported by type alone, so that it never becomes part of an import loop.
 */
export interface RootState {
  readonly animation: AnimationState;
  readonly appearanceListener: AppearanceListenerState;
  readonly driverDrivingRestModePopup: DriverDrivingRestModePopupState;
  readonly driverSettings: DriverSettingsState;
  readonly globalBlockingAlertManager: GlobalBlockingAlertManagerState;
  readonly globalModalDateTimePicker: GlobalModalDateTimePickerState;
  readonly globalToastMessageManager: GlobalToastMessageManagerState;
  readonly internalFlowsTestState: { readonly storeId?: string };
  readonly navigator: NavigatorState;
}
