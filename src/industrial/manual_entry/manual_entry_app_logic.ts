/*
 * Registers the manual entry state with the app frame: the reducer, the selector for what is
 * stored, the subscriptions that belong to the path '/manual_entry', and the page for its own
 * sign-out action. It names no component itself; the app record spreads this object and adds the
 * page.
 */
import { manualEntrySignOut } from '#connection/session/connection_actions.ts';
import type { AppLogic } from '#frame/app_record_types.ts';
import { selectManualEntryPersistableManualEntrySubmissions } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { manualEntryReducer } from '#industrial/manual_entry/manual_entry_reducer.ts';
import { selectManualEntryActiveSubscriptions } from '#industrial/manual_entry/manual_entry_subscriptions_selectors.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';

export const manualEntryAppLogic: AppLogic = {
  slices: {
    manualEntry: {
      reducer: manualEntryReducer,
      storedForms: { manualEntry: selectManualEntryPersistableManualEntrySubmissions },
    },
  },
  subscriptions: { '/manual_entry': selectManualEntryActiveSubscriptions },
  followsBackendClock: true,
  signOutPages: { [manualEntrySignOut.acType]: KorvaneManualEntryPaths.signoutWebview },
};
