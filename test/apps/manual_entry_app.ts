/**
 * Manual Entry without its screens, before the local cloud in this process, on a clock that the test moves:
 *
 *     const app = await startManualEntryApp();
 *     await app.signIn('ines');
 *     await app.openForm('Heating boiler');
 *     app.type('Pressure', 121);
 *     app.submit();
 *
 * Import `as_manual_entry_app.ts` first: many constants depend on the installed app. Listeners don't run here.
 */

import './as_manual_entry_app.ts';
import { onTestFinished } from 'vitest';
import { manualEntrySignOut } from '#connection/session/connection_actions.ts';
import { now } from '#core/time/synced_clock.ts';
import { loadFormulaLibrary } from '#industrial/manual_entry/formulas.ts';
import {
  manualEntryAssetSelected,
  manualEntryCreateSubmissionAndNavigate,
  manualEntryOnCancelCreateSubmission,
  manualEntryOnConfirmCreateSubmission,
  manualEntryUpdateFieldOfSubmission,
  manualEntryValidateFieldOfSubmission,
} from '#industrial/manual_entry/manual_entry_actions.ts';
import { manualEntryAppLogic } from '#industrial/manual_entry/manual_entry_app_logic.ts';
import { selectManualEntryAssetNames } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { selectManualEntryCurrentPath } from '#industrial/manual_entry/manual_entry_route_selectors.ts';
import type { ManualEntryEditableField, ManualEntryFieldValue } from '#industrial/manual_entry/manual_entry_types.ts';
import {
  selectManualEntryHasInvalidUserValues,
  selectManualEntryNewSubmissionPayload,
  selectManualEntryNewSubmissionSimplified,
} from '#industrial/manual_entry/new_submission_selectors.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { DEFAULT_NOW_MS, openScreenlessApp } from './screenless_app.ts';
import { WebUserApp } from './web_user_app.ts';

/** The world begins anew, and a new phone starts the app. Both end with the test. */
export async function startManualEntryApp({ nowMs = DEFAULT_NOW_MS } = {}): Promise<ManualEntryApp> {
  const { app, close } = openManualEntryApp(nowMs);
  onTestFinished(close);
  await app.start();
  return app;
}

/** The same for a script, which starts the app and ends both itself. */
export function openManualEntryApp(nowMs = DEFAULT_NOW_MS) {
  return openScreenlessApp((phone) => new ManualEntryApp(phone), nowMs);
}

export class ManualEntryApp extends WebUserApp {
  protected readonly logic = manualEntryAppLogic;
  protected readonly paths = KorvaneManualEntryPaths;
  protected readonly selectPage = selectManualEntryCurrentPath;
  protected readonly askToSignOut = manualEntrySignOut;

  get assetNames(): readonly string[] {
    return this.select(selectManualEntryAssetNames).map(({ assetName }) => assetName);
  }

  /** "Add" on the page of the asset. */
  async openForm(assetName: string): Promise<void> {
    const asset = this.select(selectManualEntryAssetNames).find((one) => one.assetName === assetName);
    if (!asset) throw new Error(`There is no asset "${assetName}", only ${this.assetNames}`);
    this.dispatch(manualEntryAssetSelected({ uuid: asset.uuid }));
    await this.pass(0);
    this.dispatch(globalNavigate(KorvaneManualEntryPaths.createSubmission));
  }

  get fields(): readonly ManualEntryEditableField[] {
    return this.select(selectManualEntryNewSubmissionSimplified).flatMap(({ fields }) => fields);
  }

  field(name: string): ManualEntryEditableField {
    const field = this.fields.find(({ fieldName }) => fieldName === name);
    if (!field) throw new Error(`There is no field "${name}"`);
    return field;
  }

  valueIn(name: string): ManualEntryFieldValue {
    return this.field(name).fieldValue;
  }

  type(name: string, fieldValue: ManualEntryFieldValue): void {
    const { dataInputId, fieldType } = this.field(name);
    this.dispatch(manualEntryUpdateFieldOfSubmission({ dataInputId, fieldType, fieldValue }));
  }

  /** A number is checked when its field is left, whether or not anything was typed. */
  leave(name: string): void {
    const { dataInputId, fieldType, fieldValue, variables, validationFormula } = this.field(name);
    if (typeof fieldValue !== 'number' || !variables || !validationFormula) return;
    this.dispatch(
      manualEntryValidateFieldOfSubmission({ dataInputId, fieldType, fieldValue, variables, validationFormula }),
    );
  }

  cancelForm(): void {
    this.dispatch(manualEntryOnCancelCreateSubmission());
  }

  /** Presses "Confirm", and answers whether the confirmation has come. */
  confirm(): boolean {
    if (!this.select(selectManualEntryHasInvalidUserValues)) this.dispatch(manualEntryOnConfirmCreateSubmission());
    return this.page === KorvaneManualEntryPaths.confirmSubmission;
  }

  /** "Confirm" and "Submit". Answers the submission's time. */
  submit(): number {
    if (!this.confirm()) throw new Error(`The form is refused: ${JSON.stringify(this.fields)}`);
    const payload = this.select(selectManualEntryNewSubmissionPayload);
    if (!payload) throw new Error('There is nothing to submit');
    const createdAtMs = now();
    this.dispatch(manualEntryCreateSubmissionAndNavigate({ createdAtMs, ...payload }));
    return createdAtMs;
  }

  override async start(): Promise<void> {
    await loadFormulaLibrary();
    await super.start();
  }
}
