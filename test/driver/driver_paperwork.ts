/** A driver's documents and pictures, on the app without screens. A "photo" here is a short text in a file. */

import type { RootState } from '#app/root_state.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { deviceFiles } from '#device/storage/files.ts';
import { driverDocumentSubmitted, driverDocumentTemplateSelected } from '#driver/documents/driver_documents_actions.ts';
import { selectDriverDocumentsTemplates } from '#driver/documents/driver_documents_selectors.ts';
import {
  driverDocumentNumberFieldUpdate,
  driverDocumentStringFieldUpdate,
  driverHandleMediaUploadFieldAddImage,
} from '#driver/documents/fields/document_field_actions.ts';
import { selectDriverDocumentListRows } from '#driver/documents/list/document_list_selectors.ts';
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import { driverDocumentFieldSelected } from '#driver/documents/steps/document_step_actions.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { smallFirm } from '#local/cloud/demo/organizations.ts';
import { documentsOfDriver } from '#local/cloud/documents/documents.ts';
import { mediaUploads, readMediaFile } from '#local/cloud/storage/media_uploads.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { startDriverApp } from '../apps/driver_app.ts';

/**
 * Takes a driver's document from the choice of a template to its arrival in the cloud, with the
 * upload flags as the variable of the test. A document is begun, its fields are edited one after
 * another, photos are written to the device's files and attached, and then it is submitted. The
 * steps share the app's current document, so they must run in that order. What arrived is read
 * from the local cloud's own records, where the station name tells one test's receipts from
 * another's.
 */
export const uploadEngines = {
  library: {},
  'library in the background': { hasBackgroundUploader: true },
  queue: { hasUseDriverMediaUploadQueue: true },
  'queue in the background': { hasUseDriverMediaUploadQueue: true, hasBackgroundUploader: true },
} as const;

/**
 * Derived from the table, so a new entry there is accepted by `startWithEngine` at once.
 */
export type UploadEngine = keyof typeof uploadEngines;

/** Sam of the small firm, on a new phone. */
export async function startWithEngine(engine: UploadEngine): Promise<DriverApp> {
  // The flags are set before the sign-in, so the driver's session begins with them. The wait for
  // the templates is needed because `beginDocument` throws when they are not there yet.
  const app = await startDriverApp();
  driverAppLevers.setFlags({ organizationId: smallFirm, flags: uploadEngines[engine] });
  await app.signIn('sam');
  await app.until(selectDriverDocumentsTemplates);
  return app;
}

/**
 * The name must match exactly. A list that has not been downloaded gives the same error as an
 * unknown name.
 */
export async function beginDocument(app: DriverApp, templateName: string): Promise<void> {
  const template = app.select(selectDriverDocumentsTemplates)?.find(({ name }) => name === templateName);
  if (!template) throw new Error(`There is no template "${templateName}"`);
  app.dispatch(driverDocumentTemplateSelected(template));
  await app.pass(0);
}

/**
 * The edit itself carries no field index, so the field has to be selected first and the selection
 * given a turn to take effect.
 */
export async function editField(app: DriverApp, fieldIndex: number, edit: Dispatchable): Promise<void> {
  app.dispatch(driverDocumentFieldSelected({ fieldIndex }));
  await app.pass(0);
  app.dispatch(edit);
}

/** To the field of a fuel receipt. */
export async function addReceiptPhoto(app: DriverApp, content: string, multiStepIndex = 2): Promise<void> {
  // The content serves as both file name and file body: "a" is written to /documents/images/a.jpg
  // and holds "a". Two photos with the same content therefore share one file, and a content with a
  // slash would change the path.
  const path = `/documents/images/${content}.jpg`;
  // Awaited before the dispatch, so the file exists when the action names it.
  await deviceFiles.current.write(path, new Blob([content]));
  app.dispatch(driverHandleMediaUploadFieldAddImage({ multiStepIndex, imageUri: `file://${path}` }));
}

/**
 * Returns after a turn without waiting for the uploads; wait on `selectIsNothingPending` or on the
 * cloud for those.
 */
export async function submitDocumentOn(app: DriverApp): Promise<void> {
  app.dispatch(driverDocumentSubmitted());
  await app.pass(0);
}

/**
 * Fields 0 and 1 are the station and the number, which leaves index 2, the default of
 * `addReceiptPhoto`, for the photos. They are attached in the order given, and an empty list
 * submits a receipt without any.
 */
export async function submitReceipt(app: DriverApp, photos: readonly string[], station = 'Bend Fuel'): Promise<void> {
  await beginDocument(app, 'Fuel receipt');
  await editField(app, 0, driverDocumentStringFieldUpdate(station));
  await editField(app, 1, driverDocumentNumberFieldUpdate(310.5));
  for (const photo of photos) await addReceiptPhoto(app, photo);
  await submitDocumentOn(app);
}

/** For each of the driver's receipts from that station in the cloud, what its confirmed photos hold. */
export function receivedPhotos(driver: DemoDriver, station = 'Bend Fuel'): (string | undefined)[][] {
  return documentsOfDriver(demoDrivers[driver])
    .filter(({ fieldInputs }) => fieldInputs[0]?.stringFieldInput?.value === station)
    .map(({ fieldInputs }) =>
      fieldInputs.flatMap(picturesOfInput).map(({ uuid }) => {
        // An upload that is unknown or not yet confirmed keeps its place as undefined. One receipt
        // with "a" confirmed and "b" still on its way gives [['a', undefined]].
        const media = mediaUploads.find(uuid);
        return media?.state === DriverMediaUploadState.Uploaded ? readMediaFile(media)?.bytes.toString() : undefined;
      }),
    );
}

/**
 * Also true for an empty list, so it proves nothing before the document has its row.
 */
export function selectIsNothingPending(state: RootState): boolean {
  return selectDriverDocumentListRows(state).every(
    (row) => row.statusLabel !== 'Pending upload' && row.pendingUploadsCount === 0,
  );
}
