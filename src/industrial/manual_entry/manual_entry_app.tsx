/*
 * Joins the logic of the manual entry app with its root page, and lists the loading of the formula
 * library among the things that the app needs offline.
 */
import type { AppRecord } from '#frame/app_record_types.ts';
import { loadFormulaLibrary } from '#industrial/manual_entry/formulas.ts';
import { manualEntryAppLogic } from '#industrial/manual_entry/manual_entry_app_logic.ts';
import { ManualEntryComponent } from '#industrial/manual_entry/manual_entry_component.tsx';

export const manualEntryApp: AppRecord = {
  ...manualEntryAppLogic,
  rootPages: { '/manual_entry': ManualEntryComponent },
  offlineNeeds: [loadFormulaLibrary],
};
