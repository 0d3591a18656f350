/*
 * Keeps the driver's settings slice and sends changes on to the backend. Whole states come in from
 * sign-out, persistence, downloads and the optimistic update helper, single fields from the
 * setting actions. A changed field is stored at once and queued as a mutation; when settings are
 * downloaded or the viewing driver changes, the current driver's waiting mutations are laid over
 * the new state. Two further actions leave the slice alone and start an update download or
 * installation.
 */
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { DriverSettings } from '#accounts/driver_settings_types.ts';
import { driverSettingTypes } from '#accounts/driver_settings_types.ts';
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverManuallyDownloadAppUpdate,
  driverManuallyInstallAppUpdate,
  driverReplaceSettingsState,
  driverSettingActions,
} from '#driver/settings/driver_settings_actions.ts';
import { readDriverSettings } from '#driver/settings/driver_settings_checks.ts';
import {
  driverCreateUpdateBooleanSettingCommand,
  driverCreateUpdateStringSettingCommand,
} from '#driver/settings/driver_settings_commands.ts';
import type { DriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { initialDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import {
  globalCodepushDownloadUpdate,
  globalCodepushInstallUpdate,
} from '#platform/script_updates/codepush_actions.ts';

/**
 * Inverts driverSettingActions into action type to field, so one lookup serves the setting actions
 * and a new entry there needs no branch here. Two fields sharing an action type would collapse
 * into the later one.
 */
const fieldsByActionType = new Map(
  (Object.keys(driverSettingActions) as (keyof DriverSettings)[]).map((field) => [
    driverSettingActions[field].acType,
    field,
  ]),
);

export const driverSettingsReducer: Reducer<DriverSettingsState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverSettingsState;
  if (globalLoaded.guard(action)) return readSettings(action.payload.driverSettings);
  // Stores the payload as it is and queues no mutation. withOptimisticUpdate is given this action
  // as its replacer, so the branch must not treat the state as a change by the driver.
  if (driverReplaceSettingsState.guard(action)) return action.payload;
  const changedField = fieldsByActionType.get(action.type);
  // The map has already matched the action's type, which the compiler can't see, hence the cast.
  if (changedField) return withSetting(state, changedField, action as Action<boolean | string>);
  if (driverManuallyDownloadAppUpdate.guard(action)) return withActions(state, globalCodepushDownloadUpdate({}));
  if (driverManuallyInstallAppUpdate.guard(action)) return withActions(state, globalCodepushInstallUpdate({}));
  if (guardSubscribedUpdateAction(queries.DriverSettings, action))
    return withOwnChangesOver(state, readSettings(action.payload.result.driver));
  // Without a network the co-driver's settings stay, but each driver reads his own language, which his locale tells too.
  if (driverChangeViewingDriverId.guard(action))
    return withOwnChangesOver(state, state && { ...state, languageOverride: null });
  return state;
};

/**
 * The queue id and the driverId compared here must agree with what makeUpdateSettingCommand
 * writes, or waiting changes would not be recognised as the driver's own.
 */
function withOwnChangesOver(state: DriverSettingsState, downloadedState: DriverSettingsState) {
  return withOptimisticUpdate(state, {
    queueId: QueueId.driverSettings,
    query: queries.DriverSettings,
    downloadedState,
    reducer: driverSettingsReducer,
    replacerAction: driverReplaceSettingsState,
    stateKey: 'driverSettings',
    // What a co-driver has changed, or the driver before, may still be waiting.
    isReplayed: ({ mutation }, root) => mutation.variables.driverId === selectDriverCurrentDriverId(root),
  });
}

/**
 * Restored and downloaded data both come through here as unknown, and a value that is not a
 * record, such as undefined, gives the initial null state.
 */
function readSettings(record: unknown): DriverSettingsState {
  return isRecord(record) ? readDriverSettings(record) : initialDriverSettingsState;
}

/** A change that is made before the settings have arrived is sent too, and shows once the backend reports it. */
function withSetting(state: DriverSettingsState, field: keyof DriverSettings, action: Action<boolean | string>) {
  const settingType = driverSettingTypes[field];
  const value = action.payload;
  // A null state stays null. The value's runtime type picks the mutation: true for
  // enabledRestModeAutoPopup goes out as UpdateDriverBooleanSetting, 'fr-ca' for languageOverride
  // as UpdateDriverStringSetting. The action goes along as the cause.
  return withSilentSideEffect(
    state && { ...state, [field]: value },
    typeof value === 'boolean'
      ? driverCreateUpdateBooleanSettingCommand({ settingType, value }, action)
      : driverCreateUpdateStringSettingCommand({ settingType, value }, action),
  );
}
