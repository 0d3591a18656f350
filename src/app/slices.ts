import { globalBlockingAlertManagerReducer } from '#alerts/blocking_alerts/blocking_alerts_reducer.ts';
import type { GlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import { initialGlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import type { RootState } from '#app/root_state.ts';
import type { Reducer } from '#core/commands.ts';
import { driverDrivingRestModePopupReducer } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_reducer.ts';
import type { DriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import { initialDriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import { driverSettingsReducer } from '#driver/settings/driver_settings_reducer.ts';
import type { DriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { initialDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { animationReducer } from '#frame/animation_reducer.ts';
import type { AnimationState } from '#frame/animation_state.ts';
import { initialAnimationState } from '#frame/animation_state.ts';
import { navigatorReducer } from '#navigation/navigator_reducer.ts';
import type { NavigatorState } from '#navigation/navigator_state.ts';
import { initialNavigatorState } from '#navigation/navigator_state.ts';
import { appearanceListenerReducer } from '#platform/app_listeners/appearance_listener_reducer.ts';
import type { AppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';
import { initialAppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';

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
  appearanceListener: slice<AppearanceListenerState>(appearanceListenerReducer, initialAppearanceListenerState),
  driverDrivingRestModePopup: slice<DriverDrivingRestModePopupState>(
    driverDrivingRestModePopupReducer,
    initialDriverDrivingRestModePopupState,
  ),
  driverSettings: slice<DriverSettingsState>(driverSettingsReducer, initialDriverSettingsState),
  globalBlockingAlertManager: slice<GlobalBlockingAlertManagerState>(globalBlockingAlertManagerReducer, initialGlobalBlockingAlertManagerState),
  internalFlowsTestState: slice((state) => state, {}),
  navigator: slice<NavigatorState>(navigatorReducer, initialNavigatorState),
};

function column<K extends keyof Slice<unknown>>(key: K) {
  return Object.fromEntries(Object.entries(slices).map(([name, row]) => [name, row[key]]));
}

export const sliceReducers = column('reducer') as { readonly [K in keyof RootState]: Reducer<RootState[K]> };
export const defaultReduxState = column('initialState') as unknown as RootState;
