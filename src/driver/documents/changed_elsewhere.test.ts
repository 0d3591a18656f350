/** A document that is changed while a phone has no network: by its driver on his other phone, or its form by the office. */

import '../../../test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { driverClearCurrentDocument, driverDocumentSelected } from '#driver/documents/driver_documents_actions.ts';
import {
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentsDocuments,
  selectDriverDocumentsTemplates,
} from '#driver/documents/driver_documents_selectors.ts';
import {
  driverDocumentNotesFieldUpdate,
  driverDocumentNumberFieldUpdate,
  driverDocumentStringFieldUpdate,
  driverHandleMediaUploadFieldRemoveImage,
} from '#driver/documents/fields/document_field_actions.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import { selectDriverDocumentSummaryRows } from '#driver/documents/summary/document_summary_selectors.ts';
import { demoTemplateUuid } from '../../../local/cloud/demo/document_templates.ts';
import { demoDrivers } from '../../../local/cloud/demo/drivers.ts';
import { haulage } from '../../../local/cloud/demo/organizations.ts';
import { documentsOfDriver, documentTemplates } from '../../../local/cloud/documents/documents.ts';
import type { DriverApp } from '../../../test/apps/driver_app.ts';
import { startDriverApp } from '../../../test/apps/driver_app.ts';
import { startDriverAppBeside } from '../../../test/apps/driver_app_beside.ts';
import { untilSettled } from '../../../test/driver/driver_equipment.ts';
import {
  addReceiptPhoto,
  beginDocument,
  editField,
  receivedPhotos,
  submitDocumentOn,
  submitReceipt,
} from '../../../test/driver/driver_paperwork.ts';

async function startWithRosa(): Promise<DriverApp> {
  // One in the afternoon in the machine's own time zone, as `Date` reads separate parts as local
  // time.
  const app = await startDriverApp({ nowMs: new Date(2024, 5, 3, 13).getTime() });
  await app.signIn('rosa');
  // The forms are built from templates, so the tests must not begin a document before these have
  // come.
  await app.until(selectDriverDocumentsTemplates);
  return app;
}

/**
 * Opens the first submitted document in this phone's own list, which may be behind the cloud's.
 * The tests submit a single receipt, so there is no doubt which one it is.
 */
async function openSent(app: DriverApp): Promise<void> {
  const sent = app.select(selectDriverDocumentsDocuments)?.find(({ state }) => state === DocumentState.submitted);
  app.dispatch(driverDocumentSelected(sent?.uuid ?? ''));
  await app.pass(0);
}

/**
 * Reads the demo cloud and not a phone, to see what has really arrived there.
 */
const findSent = () => documentsOfDriver(demoDrivers.rosa).filter(({ state }) => state === DocumentState.submitted);

test('a receipt that is corrected on two phones, one of them offline, keeps both corrections, one photo out and one in', async () => {
  const app = await startWithRosa();
  const other = await startDriverAppBeside(app);
  await other.signIn('rosa');
  await submitReceipt(app, ['wrong', 'receipt']);
  await untilSettled(app);
  // Gives the other phone time to download the receipt; once offline, it could not get it any more
  // and would have nothing to edit.
  await app.pass(60_000);
  other.goOffline();
  await openSent(other);
  await editField(other, 1, driverDocumentNumberFieldUpdate(320));
  // Step 2 is the photo field and image 0 its first photo, so this removes 'wrong' and leaves
  // 'receipt'.
  other.dispatch(driverHandleMediaUploadFieldRemoveImage({ multiStepIndex: 2, imgIndex: 0 }));
  await submitDocumentOn(other);
  await openSent(app);
  await editField(app, 0, driverDocumentStringFieldUpdate('Gary Fuel'));
  await addReceiptPhoto(app, 'pump');
  await submitDocumentOn(app);
  await untilSettled(app);
  // Two edits of his, of which the second was begun on what the first had left.
  await openSent(other);
  await editField(other, 3, driverDocumentNotesFieldUpdate('Pump 2'));
  await submitDocumentOn(other);
  other.goOnline();
  // Two minutes on the app's clock and not in real time, since the whole test has to end within
  // 60,000 ms. Meanwhile both waiting edits of the other phone go out.
  await app.pass(120_000);
  // The station comes from the online phone, the amount and the notes from the two offline edits.
  // An array has to match in length too, so this also proves that no second receipt was made.
  expect(findSent()).toMatchObject([
    {
      notes: 'Pump 2',
      fieldInputs: [{ stringFieldInput: { value: 'Gary Fuel' } }, { numberFieldInput: { value: 320 } }, {}],
    },
  ]);
  // The photos began as 'wrong' and 'receipt'; one phone took out the first, the other added
  // 'pump'.
  expect(receivedPhotos('rosa', 'Gary Fuel')).toEqual([['receipt', 'pump']]);
}, 60_000);

test('an edit that was begun before another one arrived is shown in what the document says by now', async () => {
  const app = await startWithRosa();
  const other = await startDriverAppBeside(app);
  await other.signIn('rosa');
  await submitReceipt(app, []);
  await untilSettled(app);
  await app.pass(60_000);
  await openSent(other);
  // This edit is not submitted, so it exists on this phone alone while the other phone's
  // correction goes through the cloud.
  await editField(other, 1, driverDocumentNumberFieldUpdate(320));
  // Another document takes its place, and it is put away.
  await beginDocument(other, 'Proof of delivery');
  await openSent(app);
  await editField(app, 0, driverDocumentStringFieldUpdate('Gary Fuel'));
  await submitDocumentOn(app);
  await untilSettled(app);
  await app.pass(60_000);
  await openSent(other);
  // The station is the one that arrived in the meantime, the amount the one from the unfinished
  // edit. The empty objects stand for the photos and the notes, whose values don't matter here.
  expect(other.select(selectDriverDocumentsCurrentDocument)?.fields.map(({ value }) => value)).toMatchObject([
    { value: 'Gary Fuel' },
    { value: 320 },
    {},
    {},
  ]);
  // Gives up the unfinished edit, so that the receipt opens next without any change of its
  // driver's.
  other.dispatch(driverClearCurrentDocument());
  await openSent(other);
  // Nothing is changed, so nothing is kept.
  await beginDocument(other, 'Proof of delivery');
  expect(other.store.getState().driverDocuments.drafts).toEqual([]);
}, 60_000);

test('photos for which the office has left no field stay with their document, on the phone and in the cloud', async () => {
  const app = await startWithRosa();
  // Offline before the receipt is submitted, so that it is still waiting on the phone when the
  // form changes.
  app.goOffline();
  await submitReceipt(app, ['receipt']);
  const { id, fieldTypes } = documentTemplates.get(demoTemplateUuid(haulage, 'fuel'));
  // Keeps fields 0 and 1, the station and the amount, and drops the photo field at index 2.
  documentTemplates.change(id, { fieldTypes: fieldTypes.slice(0, 2) });
  app.goOnline();
  await untilSettled(app);
  await app.pass(60_000);
  expect(receivedPhotos('rosa')).toEqual([['receipt']]);
  await openSent(app);
  // The photo keeps its row in the summary although the template has no field for it any more.
  expect(app.select(selectDriverDocumentSummaryRows).map(({ header, subheader }) => [header, subheader])).toEqual([
    ['Station', 'Bend Fuel'],
    ['Amount paid', '310.5'],
    ['Photos added', '1 image'],
    ['Notes', null],
  ]);
  // A correction is built on the shortened form, which is where the photo could get lost a second
  // time.
  await editField(app, 0, driverDocumentStringFieldUpdate('Gary Fuel'));
  await submitDocumentOn(app);
  await untilSettled(app);
  expect(receivedPhotos('rosa', 'Gary Fuel')).toEqual([['receipt']]);
});
