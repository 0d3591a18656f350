import type { AppLogic } from '#frame/app_record_types.ts';
import { selectManualEntryPersistableManualEntrySubmissions } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { manualEntryReducer } from '#industrial/manual_entry/manual_entry_reducer.ts';
import { selectManualEntryActiveSubscriptions } from '#industrial/manual_entry/manual_entry_subscriptions_selectors.ts';

export const manualEntryAppLogic: AppLogic = {
  reducers: { manualEntry: manualEntryReducer },
  storedForms: { manualEntry: selectManualEntryPersistableManualEntrySubmissions },
  subscriptions: { '/manual_entry': selectManualEntryActiveSubscriptions },
};
