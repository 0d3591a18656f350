/*
 * Pairs the reducer of each slice with the state it starts from, and derives two objects from that
 * one table: sliceReducers, which says how the slices change, and defaultReduxState, which says
 * how they begin. Both have the same keys, since column walks the same rows for each. The mapped
 * type Slices ties every row to the field of RootState with its name, and slice ties the two
 * halves of a row to each other. All of this happens once, when the module loads; no reducer is
 * run here. A slice is added or removed by its row alone, together with its field in RootState.
 */
import { globalBlockingAlertManagerReducer } from '#alerts/blocking_alerts/blocking_alerts_reducer.ts';
import { initialGlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import { globalModalDateTimePickerReducer } from '#alerts/date_time_picker/date_time_picker_reducer.ts';
import { initialGlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { feedbackReducer } from '#alerts/feedback/feedback_reducer.ts';
import { initialFeedbackState } from '#alerts/feedback/feedback_state.ts';
import {
  driverSystemMessagesReducer,
  globalSystemMessagesReducer,
} from '#alerts/system_messages/system_messages_reducer.ts';
import {
  initialDriverSystemMessagesState,
  initialGlobalSystemMessagesState,
} from '#alerts/system_messages/system_messages_state.ts';
import { globalToastMessageManagerReducer } from '#alerts/toasts/toast_messages_reducer.ts';
import { globalInitialToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import type { RootState } from '#app/root_state.ts';
import { globalCookieReducer } from '#connection/credentials/global_cookie_reducer.ts';
import { initialGlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { subscriptionsReducer } from '#connection/live_queries/subscriptions_reducer.ts';
import { initialSubscriptionsState } from '#connection/live_queries/subscriptions_state.ts';
import { mutationReducer } from '#connection/mutations/mutations_reducer.ts';
import { globalNetInfoReducer } from '#connection/network_state/global_net_info_reducer.ts';
import { initialGlobalNetInfoState } from '#connection/network_state/global_net_info_state.ts';
import { pendingActionsReducer } from '#connection/queues/pending_actions_reducer.ts';
import { initialPendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { connectionReducer } from '#connection/session/connection_reducer.ts';
import { initialConnectionState } from '#connection/session/connection_state.ts';
import type { Reducer } from '#core/commands.ts';
import type { SliceReducers } from '#core/root_reducer.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { driverDrivingRestModePopupReducer } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_reducer.ts';
import { initialDriverDrivingRestModePopupState } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import { initialDriverFeaturesState } from '#driver/features/driver_features_state.ts';
import { initialDriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { driverBorderCheckReducer } from '#driver/hos/border_check/driver_border_check_reducer.ts';
import { initialDriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import { initialDriverHosEldCalculationState } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import { initialDriverHosEldState } from '#driver/hos/state/driver_hos_eld_state.ts';
import { driverSettingsReducer } from '#driver/settings/driver_settings_reducer.ts';
import { initialDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { initialDriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { animationReducer } from '#frame/animation/animation_reducer.ts';
import { initialAnimationState } from '#frame/animation/animation_state.ts';
import { driverBackendTimeReducer } from '#frame/clocks/backend_time_reducer.ts';
import { initialDriverBackendTimeState } from '#frame/clocks/backend_time_state.ts';
import { driverSyncedClockLoggerReducer } from '#frame/clocks/clock_log_reducer.ts';
import { initialDriverSyncedClockLoggerState } from '#frame/clocks/clock_log_state.ts';
import { heartbeatReducer } from '#frame/clocks/heartbeat_reducer.ts';
import { initialHeartbeatState } from '#frame/clocks/heartbeat_state.ts';
import { globalActiveInputFormReducer } from '#frame/forms/active_input_form_reducer.ts';
import { initialGlobalActiveInputFormState } from '#frame/forms/active_input_form_state.ts';
import { formsReducer } from '#frame/forms/forms_reducer.ts';
import { initialFormsState } from '#frame/forms/forms_state.ts';
import { futureActionsReducer } from '#frame/future_actions/future_actions_reducer.ts';
import { initialFutureActionsState } from '#frame/future_actions/future_actions_state.ts';
import { persistenceReducer } from '#frame/persistence/persistence_reducer.ts';
import { initialPersistenceState } from '#frame/persistence/persistence_state.ts';
import { togglesReducer } from '#frame/toggles/toggles_reducer.ts';
import { initialTogglesState } from '#frame/toggles/toggles_state.ts';
import { manualEntryReducer } from '#industrial/manual_entry/manual_entry_reducer.ts';
import { initialManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { industrialVisionDeviceBluetoothConnectionReducer } from '#industrial/vision/device_connection_reducer.ts';
import { initialIndustrialVisionDeviceBluetoothConnectionState } from '#industrial/vision/device_connection_state.ts';
import { visionListReducer } from '#industrial/vision/vision_list_reducer.ts';
import { initialVisionListState } from '#industrial/vision/vision_list_state.ts';
import { internalFlowsTestStateReducer } from '#internal/flows_test_state/flows_test_state_reducer.ts';
import { initialInternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';
import { internalSyncStoreDemoReducer } from '#internal/sync_store_demo/sync_store_demo_reducer.ts';
import { initialInternalSyncStoreDemoState } from '#internal/sync_store_demo/sync_store_demo_state.ts';
import { internalTemplateReducer } from '#internal/template/template_reducer.ts';
import { initialInternalTemplateState } from '#internal/template/template_state.ts';
import { navigatorReducer } from '#navigation/navigator_reducer.ts';
import { initialNavigatorState } from '#navigation/navigator_state.ts';
import { appLayoutListenerReducer } from '#platform/app_listeners/app_layout_listener_reducer.ts';
import { initialAppLayoutListenerState } from '#platform/app_listeners/app_layout_listener_state.ts';
import { appStateListenerReducer } from '#platform/app_listeners/app_state_listener_reducer.ts';
import { initialAppStateListenerState } from '#platform/app_listeners/app_state_listener_state.ts';
import { appearanceListenerReducer } from '#platform/app_listeners/appearance_listener_reducer.ts';
import { initialAppearanceListenerState } from '#platform/app_listeners/appearance_listener_state.ts';
import { keyboardListenerReducer } from '#platform/app_listeners/keyboard_listener_reducer.ts';
import { initialKeyboardListenerState } from '#platform/app_listeners/keyboard_listener_state.ts';
import { deviceInfoReducer } from '#platform/device_info/device_info_reducer.ts';
import { initialDeviceInfoState } from '#platform/device_info/device_info_state.ts';
import { organizationsReducer } from '#platform/organizations/organizations_reducer.ts';
import { initialOrganizationsState } from '#platform/organizations/organizations_state.ts';
import { initialGlobalCodepushState } from '#platform/script_updates/codepush_state.ts';

/**
 * One row of the table, where S is the state of a single slice and not of the whole store. Reducer
 * and initial state share the parameter, so a row can't combine the reducer of one slice with a
 * start that it doesn't understand. The names of the two fields are also the arguments that column
 * accepts; renaming one means changing the calls at the end of the module.
 */
interface Slice<S> {
  /**
   * Only stored here, not called. It is given its own slice and no other, so a reducer that needs
   * to know of another slice has to learn it from an action.
   */
  readonly reducer: Reducer<S>;
  /**
   * The object itself, not a copy: defaultReduxState refers to the same one, and so does a reducer
   * that returns its initial state at a reset. Changing it in place would change what later resets
   * go back to. It may be null, as for mutations, whose row starts with no state object at all.
   */
  readonly initialState: S;
}

/**
 * Goes through the keys of RootState, so the compiler finds a required slice that has no row, and
 * a row whose key RootState doesn't know. RootState[K] also ties the row to its own name: under
 * the key heartbeat only a Slice of the heartbeat's state fits. Two slices whose states have the
 * same shape can still be swapped without an error, because types are compared by structure; there
 * the names on the line have to be read with care.
 */
type Slices = { readonly [K in keyof RootState]: Slice<RootState[K]> };

/**
 * Builds a row, and exists for the sake of its type parameter: S has to suit both arguments, so a
 * mismatch is reported at the row where it was made. stillToCome is generic itself and takes any
 * state, so in its rows the initial state decides what S is. Nothing is checked or copied at run
 * time.
 */
function slice<S>(reducer: Reducer<S>, initialState: S): Slice<S> {
  return { reducer, initialState };
}

/** For a slice that others read already, and whose own feature isn't built yet. */
function stillToCome<S>(state: S): S {
  // Gives back the very same object, whatever the action was, since it doesn't even take the
  // action as a parameter. A slice with this reducer therefore keeps the state it was given, and
  // readers find the fields of the initial state there. That includes a sign-out, which resets
  // nothing here. When the feature comes, its reducer takes the place of stillToCome in the row,
  // and the initial state can stay.
  return state;
}

/**
 * Every slice of the store. They reduce, and their commands start, in the character order of their keys, whatever the
 * order of the lines; keep the lines in that order all the same.
 */
export const slices: Slices = {
  animation: slice(animationReducer, initialAnimationState),
  appLayoutListener: slice(appLayoutListenerReducer, initialAppLayoutListenerState),
  appStateListener: slice(appStateListenerReducer, initialAppStateListenerState),
  appearanceListener: slice(appearanceListenerReducer, initialAppearanceListenerState),
  connection: slice(connectionReducer, initialConnectionState),
  deviceInfo: slice(deviceInfoReducer, initialDeviceInfoState),
  driverAuth: slice(stillToCome, initialDriverAuthState),
  driverBackendTime: slice(driverBackendTimeReducer, initialDriverBackendTimeState),
  driverBorderCheck: slice(driverBorderCheckReducer, initialDriverBorderCheckState),
  driverCurrentDrivers: slice(stillToCome, initialDriverCurrentDriversState),
  driverDrivingRestModePopup: slice(driverDrivingRestModePopupReducer, initialDriverDrivingRestModePopupState),
  driverFeatures: slice(stillToCome, initialDriverFeaturesState),
  driverHosEld: slice(stillToCome, initialDriverHosEldState),
  driverHosEldCalculations: slice(stillToCome, initialDriverHosEldCalculationState),
  driverSettings: slice(driverSettingsReducer, initialDriverSettingsState),
  driverSyncedClockLogger: slice(driverSyncedClockLoggerReducer, initialDriverSyncedClockLoggerState),
  driverSystemMessages: slice(driverSystemMessagesReducer, initialDriverSystemMessagesState),
  driverVgDirectConnection: slice(stillToCome, initialDriverVgDirectConnectionState),
  driverWizards: slice(stillToCome, initialDriverWizardsState),
  feedback: slice(feedbackReducer, initialFeedbackState),
  forms: slice(formsReducer, initialFormsState),
  futureActions: slice(futureActionsReducer, initialFutureActionsState),
  globalActiveInputForm: slice(globalActiveInputFormReducer, initialGlobalActiveInputFormState),
  globalBlockingAlertManager: slice(globalBlockingAlertManagerReducer, initialGlobalBlockingAlertManagerState),
  globalCodepush: slice(stillToCome, initialGlobalCodepushState),
  globalCookie: slice(globalCookieReducer, initialGlobalCookieState),
  globalModalDateTimePicker: slice(globalModalDateTimePickerReducer, initialGlobalModalDateTimePickerState),
  globalNetInfo: slice(globalNetInfoReducer, initialGlobalNetInfoState),
  globalSystemMessages: slice(globalSystemMessagesReducer, initialGlobalSystemMessagesState),
  globalToastMessageManager: slice(globalToastMessageManagerReducer, globalInitialToastMessageManagerState),
  heartbeat: slice(heartbeatReducer, initialHeartbeatState),
  industrialVisionDeviceBluetoothConnection: slice(
    industrialVisionDeviceBluetoothConnectionReducer,
    initialIndustrialVisionDeviceBluetoothConnectionState,
  ),
  internalFlowsTestState: slice(internalFlowsTestStateReducer, initialInternalFlowsTestStateState),
  internalSyncStoreDemo: slice(internalSyncStoreDemoReducer, initialInternalSyncStoreDemoState),
  internalTemplate: slice(internalTemplateReducer, initialInternalTemplateState),
  keyboardListener: slice(keyboardListenerReducer, initialKeyboardListenerState),
  manualEntry: slice(manualEntryReducer, initialManualEntryState),
  mutations: slice(mutationReducer, null),
  navigator: slice(navigatorReducer, initialNavigatorState),
  organizations: slice(organizationsReducer, initialOrganizationsState),
  pendingActions: slice(pendingActionsReducer, initialPendingActionsState),
  persistence: slice(persistenceReducer, initialPersistenceState),
  subscriptions: slice(subscriptionsReducer, initialSubscriptionsState),
  toggles: slice(togglesReducer, initialTogglesState),
  visionList: slice(visionListReducer, initialVisionListState),
};

/**
 * Turns the table on its side: out of rows with two fields it makes an object with one field per
 * slice. The key is limited to the names of the fields of Slice, so a misspelled one doesn't
 * compile. It reads slices when it is called, and a const can't be read before its line has run;
 * the calls have to stay below the table, although the function itself could stand anywhere.
 */
function column<K extends keyof Slice<unknown>>(key: K) {
  // Each [name, row] becomes [name, row[key]]. With 'reducer' the row of heartbeat gives
  // heartbeat: heartbeatReducer, and with 'initialState' it gives heartbeat:
  // initialHeartbeatState. A null is carried over like any other value, so mutations keeps its key
  // in the default state instead of dropping out.
  return Object.fromEntries(Object.entries(slices).map(([name, row]) => [name, row[key]]));
}

/**
 * Object.fromEntries knows its keys only as strings, which loses the link between a slice's name
 * and the type of its state. The cast puts that link back. It is sound because Slices has already
 * checked each row; a column built from anything else wouldn't have that backing.
 */
export const sliceReducers = column('reducer') as SliceReducers<RootState>;
/**
 * The cast goes by way of unknown, so the compiler compares nothing at this point, and again it is
 * Slices that vouches for the types. There is one such object for all who import it, and its
 * fields are the initial states themselves, so it has to be treated as read-only.
 */
export const defaultReduxState = column('initialState') as unknown as RootState;
