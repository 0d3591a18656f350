import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import type { Dispatchable } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverAsyncGetMedia,
  driverCancelDocumentSummary,
  driverDocumentMediaAvailable,
  driverDocumentSelected,
} from '#driver/documents/driver_documents_actions.ts';
import { driverDocumentsReducer } from '#driver/documents/driver_documents_reducer.ts';
import {
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentsDocuments,
  selectDriverDocumentsTemplates,
} from '#driver/documents/driver_documents_selectors.ts';
import { initialDriverDocumentsState } from '#driver/documents/driver_documents_state.ts';
import {
  driverDocumentNumberFieldUpdate,
  driverDocumentOptionSelectFieldUpdate,
  driverDocumentSignatureUpdateSignature,
  driverDocumentStringFieldUpdate,
  driverDocumentsSignatureFieldNameUpdate,
  driverHandleMediaUploadFieldRemoveImage,
  driverHandleSignatureSubmission,
} from '#driver/documents/fields/document_field_actions.ts';
import {
  selectDriverDocumentListRows,
  selectDriverDocumentsForDispatchJob,
} from '#driver/documents/list/document_list_selectors.ts';
import { validRequiredFields } from '#driver/documents/model/conditional_sections.ts';
import { picturesOfField } from '#driver/documents/model/document_fields.ts';
import type { CurrentDocument, GraphqlDocument } from '#driver/documents/model/document_types.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import { makeMockDocument, mockCurrentDocument, mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import {
  driverHandleCurrentDocumentNextField,
  driverHandleCurrentDocumentPreviousField,
} from '#driver/documents/steps/document_step_actions.ts';
import {
  selectDriverDocumentCurrentDocumentWizardFlowNumerator,
  selectDriverDocumentsCurrentDocumentTotalFields,
} from '#driver/documents/steps/document_step_selectors.ts';
import { mediaLibrary } from '#driver/media_uploads/library/media_library_commands.ts';
import {
  ContentTypeImgPng,
  DriverMediaUploadState,
  DriverMediaUploadType,
} from '#driver/media_uploads/media_upload_types.ts';
import {
  selectDriverDocumentsCurrentFieldSubIndex,
  selectDriverDocumentsCurrentMultiStepIndex,
} from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverCurrentPath, selectDriverRouteHistory } from '#driver/routes/driver_route_selectors.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { storageKeyOf } from '#frame/persistence/persisted_keys_constants.ts';
import { demoTemplateUuid } from '#local/cloud/demo/document_templates.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { smallFirm } from '#local/cloud/demo/organizations.ts';
import { documentsOfDriver, driverDocuments, requireDocument } from '#local/cloud/documents/documents.ts';
import { mediaUploads, readMediaFile } from '#local/cloud/storage/media_uploads.ts';
import type { Faults } from '#local/faults.ts';
import { noFaults, setFaults } from '#local/faults.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import type { UploadEngine } from '#test/driver/driver_paperwork.ts';
import {
  addReceiptPhoto,
  beginDocument,
  editField,
  receivedPhotos,
  selectIsNothingPending,
  startWithEngine,
  submitDocumentOn,
  submitReceipt,
} from '#test/driver/driver_paperwork.ts';

const workingCopy = (app: DriverApp) => app.select(selectDriverDocumentsCurrentDocument);
const stationOf = ({ fieldInputs }: GraphqlDocument) => fieldInputs[0]?.stringFieldInput?.value ?? '';
const stations = (app: DriverApp) => app.select(selectDriverDocumentsDocuments)?.map(stationOf);

async function openNewest(app: DriverApp, templateName = 'Fuel receipt'): Promise<void> {
  const row = app.select(selectDriverDocumentListRows).find((found) => found.templateName === templateName);
  app.dispatch(driverDocumentSelected(row?.uuid ?? ''));
  await app.pass(0);
}

test.each<UploadEngine>(['library', 'queue'])(
  'with the %s two edits without a network both arrive: one photo out, one in',
  async (engine) => {
    const app = await startWithEngine(engine);
    await submitReceipt(app, ['wrong', 'kept']);
    await app.until(selectIsNothingPending);
    await app.pass(5000);
    app.goOffline();
    await openNewest(app);
    app.dispatch(driverHandleMediaUploadFieldRemoveImage({ multiStepIndex: 2, imgIndex: 0 }));
    await submitDocumentOn(app);
    await openNewest(app);
    await addReceiptPhoto(app, 'right');
    await submitDocumentOn(app);
    expect(workingCopy(app)).toBeNull();
    expect(app.select(selectDriverDocumentListRows)[0]?.statusLabel).toBe('Pending upload');
    app.goOnline();
    await app.until(selectIsNothingPending, 10 * MILLISECONDS_IN_MINUTE);
    await app.pass(1000);
    expect(receivedPhotos('sam')).toEqual([['kept', 'right']]);
    expect(mediaUploads.all().filter(({ state }) => state === DriverMediaUploadState.Orphaned)).toHaveLength(1);
  },
);

test('a photo that is taken out before the queue has sent it never goes to the cloud', async () => {
  const app = await startWithEngine('queue');
  app.goOffline();
  await submitReceipt(app, ['wrong']);
  await openNewest(app);
  app.dispatch(driverHandleMediaUploadFieldRemoveImage({ multiStepIndex: 2, imgIndex: 0 }));
  await submitDocumentOn(app);
  app.goOnline();
  await app.until(selectIsNothingPending, 10 * MILLISECONDS_IN_MINUTE);
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(mediaUploads.all().filter(({ name }) => name === 'wrong.jpg')).toEqual([]);
});

test.each<UploadEngine>(['library', 'queue'])(
  'the %s sends a photo once, though it arrives before its document, which is edited again after a download',
  async (engine) => {
    const app = await startWithEngine(engine);
    app.phone.http.answer = async (request) =>
      request.body.includes('CreateDriverDocument') ? { status: 500, body: '' } : app.line.send(request);
    await submitReceipt(app, ['first']);
    const isUploaded = () =>
      mediaUploads.all().some(({ name, state }) => name === 'first.jpg' && state === DriverMediaUploadState.Uploaded);
    await app.until(isUploaded, MILLISECONDS_IN_MINUTE);
    requireDocument({ driverId: demoDrivers.sam, templateUuid: demoTemplateUuid(smallFirm, 'delivery') });
    await app.until((state) =>
      selectDriverDocumentListRows(state).some(({ statusLabel }) => statusLabel === 'Required'),
    );
    await openNewest(app);
    await editField(app, 0, driverDocumentStringFieldUpdate('Bend Fuel, pump 2'));
    await submitDocumentOn(app);
    app.phone.http.answer = (request) => app.line.send(request);
    await app.untilSent();
    await app.pass(MILLISECONDS_IN_MINUTE);
    expect(receivedPhotos('sam', 'Bend Fuel, pump 2')).toEqual([['first']]);
    expect(app.phone.http.requests.filter(({ method }) => method === 'PUT')).toHaveLength(1);
  },
);

test.each<[string, UploadEngine, boolean]>([
  ['a new document', 'library', false],
  ['a new document', 'queue', false],
  ['an edit', 'queue', true],
])(
  'a phone that dies right after it has sent %s, with the %s, brings the photo later, and nothing twice',
  async (_, engine, isEdit) => {
    const app = await startWithEngine(engine);
    if (isEdit) {
      await submitReceipt(app, []);
      await app.until(selectIsNothingPending);
      await app.pass(MILLISECONDS_IN_MINUTE);
      await openNewest(app);
    } else {
      await beginDocument(app, 'Fuel receipt');
      await editField(app, 0, driverDocumentStringFieldUpdate('Bend Fuel'));
      await editField(app, 1, driverDocumentNumberFieldUpdate(310.5));
    }
    await addReceiptPhoto(app, 'late');
    await app.pass(5000);
    app.phone.http.answer = async (request) =>
      request.body.includes('riverDocument') ? app.line.send(request) : undefined;
    await submitDocumentOn(app);
    await app.pass(500);
    await app.kill();
    expect(receivedPhotos('sam')).toEqual([[undefined]]);
    app.phone.http.answer = (request) => app.line.send(request);
    await app.start();
    await app.until(() => receivedPhotos('sam')[0]?.[0], 10 * MILLISECONDS_IN_MINUTE);
    expect([receivedPhotos('sam'), workingCopy(app)]).toEqual([[['late']], null]);
  },
);

test('a signature arrives as it was drawn, and an edit of its document neither sends nor loses it', async () => {
  const app = await startWithEngine('library');
  await beginDocument(app, 'Proof of delivery');
  await editField(app, 0, driverDocumentStringFieldUpdate('PO-77'));
  await editField(app, 3, driverDocumentOptionSelectFieldUpdate(0));
  const signatureBase64 = `data:image/png;base64,${btoa('drawn')}`;
  await editField(app, 7, driverDocumentsSignatureFieldNameUpdate('Pat'));
  app.dispatch(driverDocumentSignatureUpdateSignature({ multiStepIndex: 7, signatureBase64 }));
  app.dispatch(driverHandleSignatureSubmission());
  await app.until((state) => validRequiredFields(selectDriverDocumentsCurrentDocument(state) as CurrentDocument));
  await submitDocumentOn(app);
  const receivedSignatures = () =>
    mediaUploads
      .all()
      .filter(({ contentType, demoPicture }) => contentType === ContentTypeImgPng && !demoPicture)
      .map((media) => readMediaFile(media)?.bytes.toString());
  await app.until(() => receivedSignatures()[0]);
  await openNewest(app, 'Proof of delivery');
  await editField(app, 0, driverDocumentStringFieldUpdate('PO-78'));
  await submitDocumentOn(app);
  await app.until(selectIsNothingPending);
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(receivedSignatures()).toEqual(['drawn']);
});

test('of two signatures each comes back to its own field', async () => {
  const app = await startWithEngine('library');
  const { signature } = mockDocumentFields;
  const uris = { shipper: 'file:///documents/shipper', consignee: 'file:///documents/consignee' };
  for (const [uuid, uri] of Object.entries(uris)) {
    const type = DriverMediaUploadType.DriverDocument;
    await app.phone.files.write(`/documents/${uuid}`, new Blob([uuid]));
    await mediaLibrary.create(smallFirm, demoDrivers.sam, type, ContentTypeImgPng, uri, uuid, undefined, false);
  }
  const fields = Object.keys(uris).map((uuid) => ({ ...signature, value: { ...signature.value, uuid } }));
  app.dispatch(driverAsyncGetMedia({ currentDocument: { ...mockCurrentDocument, uuid: 'freight', fields } }));
  await app.until(() => app.actions.some(driverDocumentMediaAvailable.guard));
  expect(app.actions.find(driverDocumentMediaAvailable.guard)?.payload.signatureMediaMapping).toEqual({
    shipper: { base64: uris.shipper, error: false },
    consignee: { base64: uris.consignee, error: false },
  });
});

test('a signature shows right after it was drawn, before anything has stored it', () => {
  const { signature } = mockDocumentFields;
  const fields = [
    { ...signature, value: { ...signature.value, uuid: 'drawn' }, signatureBase64: 'data:image/png;base64,AA==' },
    { ...signature, value: { ...signature.value, uuid: 'unsent' } },
  ];
  const state = {
    ...initialDriverDocumentsState,
    currentDocument: { ...mockCurrentDocument, uuid: 'freight', fields },
  };
  const missing = { base64: '', error: true };
  const answer = driverDocumentMediaAvailable({
    documentUuid: 'freight',
    photoMediaUriMapping: {},
    signatureMediaMapping: { drawn: missing, unsent: missing },
  });
  const { currentDocument } = getReducedState(driverDocumentsReducer(state, answer));
  expect(currentDocument?.fields).toMatchObject([{ error: false }, { error: true }]);
});

test('an edit of an older document changes that one, and an answer for another driver comes to nothing', async () => {
  const app = await startWithEngine('library');
  await submitReceipt(app, []);
  await app.until(selectIsNothingPending);
  const before = app.select(selectDriverDocumentsDocuments) ?? [];
  const older = before.findLast((document) => stationOf(document) === 'Prairie Truck Stop');
  app.dispatch(driverDocumentSelected(older?.uuid ?? ''));
  await editField(app, 0, driverDocumentStringFieldUpdate('Prairie, north lot'));
  await submitDocumentOn(app);
  expect(stations(app)).toEqual(
    before.map((document) => (document === older ? 'Prairie, north lot' : stationOf(document))),
  );

  await app.untilSent();
  const query = queries.BrixDriverDriverDocuments;
  const late = app.select(selectGlobalSubscriptionState).BrixDriverDriverDocuments?.value;
  app.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
  if (late) app.dispatch(globalUpdateWithSubscribedState({ query, result: late }));
  await app.pass(0);
  expect([Boolean(late), stations(app)]).toEqual([true, []]);
});

test('a stop lists the documents of its own', () => {
  const documents = [7, 8, null, 7].map((dispatchJobId, i) => makeMockDocument({ dispatchJobId, uuid: `${i}` }));
  const pending = { created: new Set<string>(), updated: new Set<string>() };
  const rows = selectDriverDocumentsForDispatchJob.resultFunc(7, documents, pending, 'en-us');
  expect(rows?.map(({ uuid }) => uuid)).toEqual(['0', '3']);
});

test('a photo that is added while the others are fetched keeps its file', async () => {
  const app = await startWithEngine('library');
  await openNewest(app);
  await addReceiptPhoto(app, 'added');
  await app.until(() => app.actions.some(driverDocumentMediaAvailable.guard));
  await submitDocumentOn(app);
  await app.until(selectIsNothingPending);
  expect(receivedPhotos('sam', 'Prairie Truck Stop')[0]?.[1]).toBe('added');
});

test.each<[string, Partial<Faults>]>([
  ['without a network', { noNetwork: true }],
  ['while the cloud fails', { answers500: true }],
])('photos of a document that is opened %s are fetched as soon as they can be had', async (_, faults) => {
  const app = await startWithEngine('library');
  const photos = () => workingCopy(app)?.fields.flatMap(picturesOfField) ?? [];
  if (faults.noNetwork) app.goOffline();
  else setFaults(app.line.id, faults);
  await openNewest(app);
  await app.until(() => app.actions.some(driverDocumentMediaAvailable.guard));
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(photos().map(({ uri }) => uri)).toEqual([undefined]);
  setFaults(app.line.id, noFaults);
  app.goOnline();
  await app.until(() => photos().every(({ uri }) => uri));
});

test('a required document is refused while a field is missing, and then becomes a submitted one', async () => {
  const app = await startWithEngine('library');
  const { id } = requireDocument({
    driverId: demoDrivers.sam,
    templateUuid: demoTemplateUuid(smallFirm, 'fuel'),
    dispatchJobId: 7,
  });
  await app.until((state) => selectDriverDocumentListRows(state)[0]?.statusLabel === 'Required');
  await openNewest(app);
  await editField(app, 0, driverDocumentStringFieldUpdate('Bend Fuel'));
  await submitDocumentOn(app);
  expect(JSON.stringify(app.alert)).toContain('documents-error-provide-input-forAllRequiredFields');
  app.press();
  await editField(app, 1, driverDocumentNumberFieldUpdate(0));
  await submitDocumentOn(app);
  await app.untilSent();
  expect(driverDocuments.get(id)).toMatchObject({ state: DocumentState.submitted, dispatchJobId: 7 });
  await submitDocumentOn(app);
  expect(JSON.stringify(app.alert)).toContain('document-unable-to-be-submitted');
});

test('the steps skip a hidden section, and a signature has two once it has a name', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.until(selectDriverDocumentsTemplates);
  await beginDocument(app, 'Proof of delivery');
  const walk = async (move: () => Dispatchable, steps: number) => {
    const paths: string[] = [];
    while (paths.length < steps) {
      app.dispatch(move());
      await app.pass(0);
      const step = [selectDriverDocumentsCurrentMultiStepIndex, selectDriverDocumentsCurrentFieldSubIndex].map(
        (select) => app.select(select),
      );
      paths.push(
        app.select(selectDriverCurrentPath) === KorvaneDriverPaths.documentSummary ? 'summary' : step.join('/'),
      );
    }
    return paths;
  };
  await editField(app, 3, driverDocumentOptionSelectFieldUpdate(0));
  expect(await walk(driverHandleCurrentDocumentNextField, 6)).toEqual(['6/0', '7/0', '8/0', '9/0', '10/0', 'summary']);
  await editField(app, 3, driverDocumentOptionSelectFieldUpdate(1));
  expect(await walk(driverHandleCurrentDocumentNextField, 1)).toEqual(['4/0']);
  expect([
    app.select(selectDriverDocumentCurrentDocumentWizardFlowNumerator),
    app.select(selectDriverDocumentsCurrentDocumentTotalFields),
  ]).toEqual([4, 9]);
  await editField(app, 7, driverDocumentsSignatureFieldNameUpdate('Pat'));
  expect(await walk(driverHandleCurrentDocumentNextField, 1)).toEqual(['7/1']);
  expect(await walk(driverHandleCurrentDocumentPreviousField, 3)).toEqual(['7/0', '6/0', '5/0']);
});

test.each([
  ['a stored one', (app: DriverApp) => openNewest(app)],
  ['a new one', (app: DriverApp) => beginDocument(app, 'Fuel receipt')],
])('%s that is opened over a half-filled one leaves no way back to the fields of that', async (_, open) => {
  const { dispatchJob, documentMultiStepInput, documentSummary } = KorvaneDriverPaths;
  const app = await startWithEngine('library');
  await beginDocument(app, 'Proof of delivery');
  await editField(app, 0, driverDocumentStringFieldUpdate('PO-77'));
  // The alert of an arrival leads to the stop.
  app.dispatch(globalNavigate(makePath(dispatchJob, { dispatchRouteId: 4, dispatchJobId: 7 })));
  await open(app);
  const pages = app.select(selectDriverRouteHistory).map(({ path }) => path);
  expect(pages.at(-1)).toBe(documentSummary);
  expect(pages).not.toContain(documentMultiStepInput);
});

test('the document that is open is so again after a restart, and "Cancel" drops it without a question', async () => {
  const app = await startWithEngine('library');
  await beginDocument(app, 'Fuel receipt');
  await editField(app, 0, driverDocumentStringFieldUpdate('Bend Fuel'));
  await app.restart();
  await app.pass(1000);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.documentSummary);
  expect(workingCopy(app)?.fields[0]?.value).toEqual({ value: 'Bend Fuel' });
  app.dispatch(driverCancelDocumentSummary());
  await app.pass(0);
  expect(app.select(selectDriverCurrentPath)).not.toBe(KorvaneDriverPaths.documentSummary);
  expect([app.alert, workingCopy(app)]).toEqual([undefined, null]);
});

test.each<[string, (app: DriverApp) => unknown]>([
  ['the next one', (app) => beginDocument(app, 'Proof of delivery')],
  ['a sign-out', (app) => app.signOut().then(() => app.signIn('tom'))],
  [
    'a turn of the co-driver',
    async (app) => {
      await app.addCoDriver('eli');
      for (const id of [demoDrivers.eli, demoDrivers.tom]) app.dispatch(driverChangeViewingDriverId(id));
    },
  ],
])('what was typed into a document ends with %s', async (_, end) => {
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.until(selectDriverDocumentsTemplates);
  await beginDocument(app, 'Fuel receipt');
  await editField(app, 0, driverDocumentStringFieldUpdate('Bend Fuel'));
  await end(app);
  expect(JSON.stringify(app.store.getState().driverDocuments)).not.toContain('Bend Fuel');
  await app.until(selectDriverDocumentsTemplates);
  await beginDocument(app, 'Fuel receipt');
  expect(workingCopy(app)?.fields[0]?.value).toEqual({ value: '' });
});

test('a correction that a former version has queued arrives, and what was being filled in then stays open', async () => {
  const app = await startWithEngine('library');
  app.goOffline();
  await submitReceipt(app, []);
  await openNewest(app);
  await editField(app, 1, driverDocumentNumberFieldUpdate(299));
  await submitDocumentOn(app);
  await beginDocument(app, 'Fuel receipt');
  await editField(app, 0, driverDocumentStringFieldUpdate('Gary Fuel'));
  const [creation] = app.store.getState().pendingActions.queues.driverDocuments?.queue ?? [];
  await app.pass(5000);
  await app.kill();
  const { disk } = app.phone.storage;
  for (const key of ['pendingActions', 'driverDocuments'].map(storageKeyOf)) {
    // The former version sent an edit under the uuid of the document, and didn't note whose document is open.
    const former = JSON.parse(disk.get(key) ?? '', (name, value) => {
      if (name === 'viewedDriverId') return undefined;
      return value?.mutation === 'BrixDriverUpdateDriverDocument' ? { ...value, uuid: creation?.uuid } : value;
    });
    disk.set(key, JSON.stringify(former));
  }
  app.goOnline();
  await app.start();
  await app.until(selectIsNothingPending);
  await app.pass(MILLISECONDS_IN_MINUTE);
  const sent = documentsOfDriver(demoDrivers.sam).find(({ id }) => id === creation?.uuid);
  expect(sent?.fieldInputs[1]?.numberFieldInput).toEqual({ value: 299 });
  expect(workingCopy(app)?.fields[0]?.value).toEqual({ value: 'Gary Fuel' });
});

test('a co-driver and the next driver see nothing of a driver’s documents', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.addCoDriver('eli');
  await app.until(selectDriverDocumentsTemplates);
  app.goOffline();
  await submitReceipt(app, []);
  await beginDocument(app, 'Fuel receipt');

  app.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
  expect([stations(app), workingCopy(app)]).toEqual([[], null]);
  await submitReceipt(app, [], 'Eli’s pump');
  app.dispatch(driverChangeViewingDriverId(demoDrivers.tom));
  expect(stations(app)).toEqual(['Bend Fuel']);
  app.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
  app.goOnline();
  await app.untilSent();
  await app.pass(5000);
  expect(stations(app)).toEqual(['Eli’s pump']);
  expect(receivedPhotos('tom')).toEqual([[]]);

  await app.signOut();
  await app.signIn('noah');
  await app.until(selectDriverDocumentsTemplates);
  expect(stations(app)).toEqual([]);
}, 60_000);
