import type { RootState } from '#app/root_state.ts';
import { selectGlobalPersistableCookie } from '#connection/credentials/global_cookie_selectors.ts';
import {
  selectGlobalPersistableMutationDocuments,
  selectGlobalPersistablePendingActions,
} from '#connection/queues/pending_actions_selectors.ts';
import { selectGlobalPersistableConnection } from '#connection/session/connection_selectors.ts';
import { selectDriverPersistableAuth } from '#driver/auth/driver_auth_stored_form_selectors.ts';
import { selectDriverPersistableCurrentDrivers } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import { selectDriverPersistableFeatures } from '#driver/features/driver_features_selectors.ts';
import { selectDriverPersistableHosEld } from '#driver/hos/state/driver_hos_eld_selectors.ts';
import { selectDriverPersistableSettings } from '#driver/settings/driver_settings_selectors.ts';
import { selectDriverPersistableWizards } from '#driver/wizards/driver_wizards_selectors.ts';
import type { PersistedKey } from '#frame/persistence/persisted_keys_constants.ts';
import { selectGlobalPersistableToggles } from '#frame/toggles/toggles_selectors.ts';
import { selectManualEntryPersistableManualEntrySubmissions } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { selectInternalPersistableSyncStoreDemo } from '#internal/sync_store_demo/sync_store_demo_selectors.ts';
import { selectGlobalPersistableNavigation } from '#navigation/navigator_selectors.ts';
import { selectGlobalPersistableDeviceInfo } from '#platform/device_info/device_info_selectors.ts';
import { selectGlobalPersistableOrganization } from '#platform/organizations/organizations_selectors.ts';
import { selectGlobalPersistableCodepush } from '#platform/script_updates/codepush_selectors.ts';

/**
 * What is stored under each persisted key: a copy of the slice without what a restart must not bring back. A row comes
 * with its slice, and an empty form removes the key from the device.
 */
export const persistedKeysToSelectors: { readonly [K in PersistedKey]?: (state: RootState) => unknown } = {
  connection: selectGlobalPersistableConnection,
  deviceInfo: selectGlobalPersistableDeviceInfo,
  driverAuth: selectDriverPersistableAuth,
  driverCurrentDrivers: selectDriverPersistableCurrentDrivers,
  driverFeatures: selectDriverPersistableFeatures,
  driverHosEld: selectDriverPersistableHosEld,
  driverSettings: selectDriverPersistableSettings,
  driverWizards: selectDriverPersistableWizards,
  globalCodepush: selectGlobalPersistableCodepush,
  globalCookie: selectGlobalPersistableCookie,
  internalSyncStoreDemo: selectInternalPersistableSyncStoreDemo,
  manualEntry: selectManualEntryPersistableManualEntrySubmissions,
  mutationDocuments: selectGlobalPersistableMutationDocuments,
  navigator: selectGlobalPersistableNavigation,
  organizations: selectGlobalPersistableOrganization,
  pendingActions: selectGlobalPersistablePendingActions,
  toggles: selectGlobalPersistableToggles,
};
