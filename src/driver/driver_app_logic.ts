import { driverSystemMessagesReducer } from '#alerts/system_messages/system_messages_reducer.ts';
import { selectDriverPersistableAuth } from '#driver/auth/driver_auth_stored_form_selectors.ts';
import { selectDriverPersistableCurrentDrivers } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import { driverDrivingRestModePopupReducer } from '#driver/driving_rest_mode_popup/driving_rest_mode_popup_reducer.ts';
import { selectDriverPersistableFeatures } from '#driver/features/driver_features_selectors.ts';
import { driverBorderCheckReducer } from '#driver/hos/border_check/driver_border_check_reducer.ts';
import { registerStoreForWebviewHosCalcs } from '#driver/hos/calculations/webview_hos_calcs_commands.ts';
import { hosCalculationBackend } from '#driver/hos/eld_engine/hos_calculation_backend.ts';
import { selectDriverPersistableHosEld } from '#driver/hos/state/driver_hos_eld_selectors.ts';
import { driverSettingsReducer } from '#driver/settings/driver_settings_reducer.ts';
import { selectDriverPersistableSettings } from '#driver/settings/driver_settings_selectors.ts';
import { selectDriverPersistableWizards } from '#driver/wizards/driver_wizards_selectors.ts';
import type { AppLogic } from '#frame/app_record_types.ts';
import * as hosEngine from '#hos_engine/hos_engine.ts';

export const driverAppLogic: AppLogic = {
  reducers: {
    driverBorderCheck: driverBorderCheckReducer,
    driverDrivingRestModePopup: driverDrivingRestModePopupReducer,
    driverSettings: driverSettingsReducer,
    driverSystemMessages: driverSystemMessagesReducer,
  },
  storedForms: {
    driverAuth: selectDriverPersistableAuth,
    driverCurrentDrivers: selectDriverPersistableCurrentDrivers,
    driverFeatures: selectDriverPersistableFeatures,
    driverHosEld: selectDriverPersistableHosEld,
    driverSettings: selectDriverPersistableSettings,
    driverWizards: selectDriverPersistableWizards,
  },
  subscriptions: {},
  prepare(store) {
    registerStoreForWebviewHosCalcs(store);
    hosCalculationBackend.replace(hosEngine);
  },
};
