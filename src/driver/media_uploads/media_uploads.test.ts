import '#test/apps/as_driver_app.ts';
import { describe, expect, test } from 'vitest';
import { globalClearCookieForPrincipalIds } from '#accounts/global_cookie_actions.ts';
import { globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalCurrentToastMessage } from '#alerts/toasts/toast_messages_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalCookieForPrincipalId } from '#connection/credentials/global_cookie_selectors.ts';
import { wireHeaders } from '#connection/wire_types.ts';
import { globalError } from '#core/store/global_actions.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { storageErrorTexts } from '#device/storage/key_value_storage.ts';
import type { FakeHttp, SeenRequest } from '#device/testing/fake_network.ts';
import { driverReplaceDriverDocumentsState } from '#driver/documents/driver_documents_actions.ts';
import { selectDriverDocuments, selectDriverDocumentsDocuments } from '#driver/documents/driver_documents_selectors.ts';
import {
  driverDocumentNumberFieldUpdate,
  driverDocumentStringFieldUpdate,
} from '#driver/documents/fields/document_field_actions.ts';
import { selectDriverDocumentListRows } from '#driver/documents/list/document_list_selectors.ts';
import { mapPicturesOfInput } from '#driver/documents/model/document_fields.ts';
import { emptyFieldInputs } from '#driver/documents/model/document_types.ts';
import { makeMockDocument } from '#driver/documents/model/sample_documents.ts';
import { mediaLibrary } from '#driver/media_uploads/library/media_library_commands.ts';
import { createNewMedia, pathOfDownloadedMedia } from '#driver/media_uploads/media_records.ts';
import {
  ContentTypeImgJpeg,
  DriverMediaUploadState,
  DriverMediaUploadStringTypeDVIRDefectPhoto,
  DriverMediaUploadType,
} from '#driver/media_uploads/media_upload_types.ts';
import {
  driverMediaUploadAddNewMediaToQueue,
  driverMediaUploadDeleteMedia,
  driverMediaUploadFailed,
} from '#driver/media_uploads/queue/driver_media_upload_actions.ts';
import {
  selectDriverMediaUploads,
  selectDriverPersistableMediaUploads,
} from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';
import { initialDriverMediaUploadState } from '#driver/media_uploads/queue/driver_media_upload_state.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { smallFirm } from '#local/cloud/demo/organizations.ts';
import { documentsOfDriver, driverDocuments } from '#local/cloud/documents/documents.ts';
import { mediaUploads, readMediaFile } from '#local/cloud/storage/media_uploads.ts';
import { ADDRESS_LIFE_MS } from '#local/cloud/storage/objects.ts';
import { setFaults } from '#local/faults.ts';
import { moveWorldClock } from '#local/world_clock.ts';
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
  uploadEngines,
} from '#test/driver/driver_paperwork.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
const isPut = ({ method }: SeenRequest) => method === 'PUT';
const names =
  (operation: string) =>
  ({ body }: SeenRequest) =>
    body.includes(operation);
const never = () => new Promise<undefined>(() => undefined);

/** The first request of that kind gets another answer. Over HTTP alone, where each call is a request of its own. */
function disturbOnce(
  app: DriverApp,
  isMeant: (request: SeenRequest) => boolean,
  answer: FakeHttp['answer'],
): { hasHappened: boolean } {
  const seen = { hasHappened: false };
  app.phone.http.answer = (request) => {
    if (seen.hasHappened || !isMeant(request)) return app.line.send(request);
    seen.hasHappened = true;
    return answer(request);
  };
  return seen;
}

const troubles: Record<string, (app: DriverApp) => Promise<void>> = {
  async 'a fresh phone without a network, and a restart'(app) {
    app.goOffline();
    await submitReceipt(app, ['first', 'second']);
    await app.restart();
    await app.pass(MINUTE);
    expect(app.select(selectDriverDocumentListRows)[0]).toMatchObject({
      statusLabel: 'Pending upload',
      pendingUploadsCount: 2,
    });
    app.goOnline();
  },
  async 'addresses that expire while the storage fails'(app) {
    setFaults(app.line.id, { storageFails: true });
    await submitReceipt(app, ['first', 'second']);
    await app.pass(20_000);
    moveWorldClock(ADDRESS_LIFE_MS);
    expect(receivedPhotos('sam')).toEqual([[undefined, undefined]]);
    setFaults(app.line.id, { storageFails: false });
  },
  async 'lost answers'(app) {
    setFaults(app.line.id, { losesAnswers: true });
    await submitReceipt(app, ['first', 'second']);
    await app.pass(20_000);
    setFaults(app.line.id, { losesAnswers: false });
  },
  async 'a disk that was full when they were submitted'(app) {
    app.phone.storage.findFault = (operation) =>
      /set|merge/i.test(operation) ? new Error(storageErrorTexts.diskFull) : undefined;
    await submitReceipt(app, ['first', 'second']);
    await app.pass(20_000);
    app.phone.storage.findFault = () => undefined;
  },
  async 'a restart in the middle of a PUT'(app) {
    const put = disturbOnce(app, isPut, never);
    await submitReceipt(app, ['first', 'second']);
    await app.until(() => put.hasHappened);
    await app.restart();
  },
  async 'a confirmation that is never answered'(app) {
    const confirmation = disturbOnce(app, names('UpdateDriverMediaUploadState'), never);
    await submitReceipt(app, ['first', 'second']);
    await app.until(() => confirmation.hasHappened);
  },
};

describe.each(Object.keys(uploadEngines) as UploadEngine[])('the %s', (engine) => {
  test.each(Object.entries(troubles))(
    'delivers everything once after %s',
    async (_, trouble) => {
      const app = await startWithEngine(engine);
      await trouble(app);
      await app.until(selectIsNothingPending, 12 * MINUTE);
      await app.until(() => !receivedPhotos('sam').flat().includes(undefined), 3 * MINUTE);
      expect(receivedPhotos('sam')).toEqual([['first', 'second']]);
      expect(app.actions.filter(globalError.guard)).toEqual([]);
    },
    60_000,
  );

  test('sends each file once where nothing goes wrong, however slowly', async () => {
    const app = await startWithEngine(engine);
    app.phone.http.answer = (request) => app.line.send(request, { delayMs: isPut(request) ? 45_000 : 20 });
    await submitReceipt(app, ['first', 'second']);
    await app.until(selectIsNothingPending, 3 * MINUTE);
    expect(
      app.phone.http.requests
        .filter(isPut)
        .map(({ body }) => body)
        .sort(),
    ).toEqual(['first', 'second']);
  });
});

test('a version before, which goes by the stored time, finds the queue due for a check', () => {
  const inAttempt = { ...initialDriverMediaUploadState, nextCheckQueueTime: null };
  expect(selectDriverPersistableMediaUploads.resultFunc(inAttempt).nextCheckQueueTime).toBe(1);
});

test('a photo in a receipt that the driver has not finished outlives a restart', async () => {
  const app = await startWithEngine('library');
  app.goOffline();
  await beginDocument(app, 'Fuel receipt');
  await editField(app, 0, driverDocumentStringFieldUpdate('Bend Fuel'));
  await editField(app, 1, driverDocumentNumberFieldUpdate(310.5));
  await addReceiptPhoto(app, 'first');
  await app.restart();
  await submitDocumentOn(app);
  app.goOnline();
  await app.until(() => receivedPhotos('sam').flat()[0], 12 * MINUTE);
});

test('the library delivers a driver’s pictures in his own session, though another has driven with the phone for half an hour', async () => {
  const app = await startWithEngine('library');
  let isStuck = true;
  const cookies = new Set<unknown>();
  app.phone.http.answer = (request) => {
    if (!/mutation \w*DriverMediaUpload/.test(request.body)) return app.line.send(request);
    if (isStuck) throw new Error(NETWORK_REQUEST_FAILED);
    cookies.add(new Headers(request.headers).get(wireHeaders.cookie));
    return app.line.send(request);
  };
  await submitReceipt(app, ['first']);
  const own = app.select(selectGlobalCookieForPrincipalId)[`driver:${demoDrivers.sam}`];
  await app.untilSent();
  await app.signOut();
  // Tom is of another firm: the backend would refuse Sam's receipt in his session.
  await app.signIn('tom');
  await app.pass(30 * MINUTE);
  await app.restart();
  isStuck = false;
  await app.until(() => receivedPhotos('sam').flat()[0], 12 * MINUTE);
  expect([own, ...cookies]).toEqual([expect.any(String), own]);
});

test.each<UploadEngine>(['library', 'queue'])(
  'the %s keeps the photos of a driver without a session until he signs in again',
  async (engine) => {
    const app = await startWithEngine(engine);
    app.goOffline();
    await submitReceipt(app, ['first']);
    await app.pass(5000);
    await app.signOut();
    app.dispatch(globalClearCookieForPrincipalIds([`driver:${demoDrivers.sam}`]));
    app.goOnline();
    await app.signIn('nora');
    await app.pass(10 * MINUTE);
    expect(mediaUploads.all().filter(({ name }) => name === 'first.jpg')).toEqual([]);
    await app.signOut();
    await app.signIn('sam');
    await app.until(() => receivedPhotos('sam').flat()[0], 12 * MINUTE);
  },
);

test.each<UploadEngine>(['library', 'queue'])(
  'the %s tells the driver of a photo that is gone from the phone, until he has read it',
  async (engine) => {
    const app = await startWithEngine(engine);
    const selectToast = (state: RootState) => selectGlobalCurrentToastMessage(state)?.title;
    const ofLoss = { id: 'mediaUpload-message-lost', variables: { date: 'Mon, Jun 3' } };
    const closeToast = () =>
      app.dispatch(globalRemoveToastMessage(app.select(selectGlobalCurrentToastMessage)?.id ?? ''));
    app.goOffline();
    await submitReceipt(app, ['first']);
    await app.pass(5000);
    await app.kill();
    app.phone.files.contents.clear();
    await app.start();
    app.goOnline();
    await app.until(selectToast, 12 * MINUTE);
    expect(app.select(selectToast)).toEqual(ofLoss);
    await app.untilSent();
    await app.signOut();
    await app.signIn('nora');
    expect(app.select(selectToast)).toBeUndefined();
    await app.signOut();
    await app.signIn('sam');
    expect(app.select(selectToast)).toEqual(ofLoss);
    closeToast();
    await app.restart();
    expect(app.select(selectToast)).toBeUndefined();
    // Nobody is told that the receipt is complete.
    expect(app.select(selectDriverDocumentListRows)[0]).toMatchObject({
      statusLabel: 'Pending upload',
      pendingUploadsCount: 1,
    });
  },
);

test.each<UploadEngine>(['library', 'queue'])(
  'the %s tells the driver once of the photos that went when somebody cleared the phone under the running app',
  async (engine) => {
    const app = await startWithEngine(engine);
    app.goOffline();
    await submitReceipt(app, ['first', 'second']);
    await app.pass(MINUTE);
    app.phone.storage.lose();
    await app.pass(MINUTE);
    await app.restart();
    app.goOnline();
    await app.until(selectGlobalCurrentToastMessage, 12 * MINUTE);
    expect(app.select(selectGlobalCurrentToastMessage)?.title).toMatchObject({ id: 'mediaUpload-message-lost' });
    await app.pass(12 * MINUTE);
    app.dispatch(globalRemoveToastMessage(app.select(selectGlobalCurrentToastMessage)?.id ?? ''));
    await app.restart();
    await app.pass(12 * MINUTE);
    expect(app.select(selectGlobalCurrentToastMessage)).toBeNull();
    // Sam is still signed in, and his receipt has arrived.
    expect(receivedPhotos('sam')).toEqual([[undefined, undefined]]);
  },
  60_000,
);

test.each<UploadEngine>(['library', 'queue'])(
  'the %s tells the driver once also where he has cleared the phone while the app was closed',
  async (engine) => {
    const app = await startWithEngine(engine);
    const selectToast = selectGlobalCurrentToastMessage;
    setFaults(app.line.id, { storageFails: true });
    await submitReceipt(app, ['first']);
    await app.untilSent();
    await app.kill();
    app.phone.storage.disk.clear();
    app.phone.files.contents.clear();
    app.phone.hints.clear();
    await app.start();
    setFaults(app.line.id, { storageFails: false });
    await app.signIn('sam');
    await app.until(selectToast, 6 * MINUTE);
    expect(app.select(selectToast)?.title).toMatchObject({ id: 'mediaUpload-message-lost' });
    app.dispatch(globalRemoveToastMessage(app.select(selectToast)?.id ?? ''));
    await app.restart();
    await submitReceipt(app, ['second']);
    await app.pass(6 * MINUTE);
    expect(app.select(selectToast)).toBeNull();
  },
);

test.each<UploadEngine>(['library', 'queue'])(
  'the %s tells whoever took photos that are thrown away with the database, also those of an inspection',
  async (engine) => {
    const app = await startWithEngine(engine);
    app.goOffline();
    await app.phone.files.write('/documents/defect', new Blob(['defect']));
    const { DVIR } = DriverMediaUploadType;
    const uri = 'file:///documents/defect';
    if (engine === 'library') await mediaLibrary.create(smallFirm, demoDrivers.sam, DVIR, ContentTypeImgJpeg, uri);
    else
      app.dispatch(
        driverMediaUploadAddNewMediaToQueue(createNewMedia(smallFirm, demoDrivers.sam, DVIR, ContentTypeImgJpeg, uri)),
      );
    // A start on the sign-in page reads no records of the library.
    await app.signOut();
    await app.restart();
    await app.pass(5000);
    const emptyDatabase = async () => {
      await app.kill();
      app.phone.storage.disk.clear();
      app.phone.files.contents.clear();
      await app.start();
      app.goOnline();
      await app.signIn('sam');
      const title = app.select(selectGlobalCurrentToastMessage)?.title;
      app.dispatch(globalRemoveToastMessage(app.select(selectGlobalCurrentToastMessage)?.id ?? ''));
      return title;
    };
    expect([await emptyDatabase(), await emptyDatabase()]).toEqual([
      { id: 'mediaUpload-message-lost', variables: { date: 'Mon, Jun 3' } },
      undefined,
    ]);
  },
);

test('what a driver’s other phone has yet to send is no loss of this one', async () => {
  const app = await startWithEngine('library');
  await submitReceipt(app, ['first']);
  await app.untilSent();
  const sent = documentsOfDriver(demoDrivers.sam).reduce((a, b) => (a.driverCreatedAtMs > b.driverCreatedAtMs ? a : b));
  const fieldInputs = sent.fieldInputs.map((input) => mapPicturesOfInput(input, () => ({ uuid: 'on his tablet' })));
  driverDocuments.put({ ...sent, id: 'of his tablet', driverCreatedAtMs: sent.driverCreatedAtMs + 1, fieldInputs });
  await app.restart();
  await app.pass(6 * MINUTE);
  expect(app.select(selectDriverDocumentsDocuments)?.map(({ uuid }) => uuid)).toContain('of his tablet');
  expect(app.select(selectGlobalCurrentToastMessage)).toBeNull();
});

describe('the queue', () => {
  async function enqueue(app: DriverApp, name: string, uri = `file:///documents/${name}`): Promise<string> {
    await app.phone.files.write(`/documents/${name}`, new Blob([name]));
    const record = createNewMedia(smallFirm, demoDrivers.sam, DriverMediaUploadType.DVIR, ContentTypeImgJpeg, uri);
    app.dispatch(driverMediaUploadAddNewMediaToQueue(record));
    return record.uuid;
  }
  const untilUploaded = (app: DriverApp, uuid: string) =>
    app.until(() => mediaUploads.find(uuid)?.state === DriverMediaUploadState.Uploaded);

  test('waits 5, 10 and 20 seconds after failures in a row', async () => {
    const app = await startWithEngine('queue');
    setFaults(app.line.id, { storageFails: true });
    await enqueue(app, 'photo');
    await app.pass(45_000);
    const failedAtMs = app.actions.filter(driverMediaUploadFailed.guard).map(({ meta }) => meta.happenedAtDeviceMs);
    // The heartbeat after the interval starts the attempt.
    expect(failedAtMs.slice(1).map((atMs, i) => Math.round((atMs - (failedAtMs[i] ?? 0)) / 1000) - 1)).toEqual([
      5, 10, 20,
    ]);
  });

  test('a picture that is refused every time lets the others pass', async () => {
    const app = await startWithEngine('queue');
    app.phone.http.answer = async (request) =>
      isPut(request) && request.body.includes('stuck') ? { status: 500, body: '' } : app.line.send(request);
    const pictures = [await enqueue(app, 'one'), await enqueue(app, 'two'), await enqueue(app, 'stuck')];
    await app.pass(2 * MINUTE);
    expect(pictures.map((uuid) => mediaUploads.find(uuid)?.state)).toEqual([
      DriverMediaUploadState.Uploaded,
      DriverMediaUploadState.Uploaded,
      DriverMediaUploadState.Presigned,
    ]);
  });

  test.each<UploadEngine>(['queue', 'queue in the background'])(
    'the %s goes on behind an orphan and a picture that is taken back',
    async (engine) => {
      const app = await startWithEngine(engine);
      const put = disturbOnce(app, isPut, (request) => app.line.send(request, { delayMs: 5000 }));
      const mediaUuid = await enqueue(app, 'taken back');
      await app.until(() => put.hasHappened);
      app.dispatch(
        driverMediaUploadDeleteMedia({ orgId: smallFirm, mediaUuid, mediaType: DriverMediaUploadType.DVIR }),
      );
      const good = await enqueue(app, 'good', '/documents/good');
      await enqueue(app, 'folder', 'file:///documents/');
      await untilUploaded(app, good);
      await app.pass(20_000);
      expect(app.store.getState().driverMediaUpload).toMatchObject({
        driverMediaUploadQueue: [],
        currentlyUploading: [],
      });
      expect(Object.keys(app.select(selectDriverMediaUploads))).toEqual([good]);
      expect(readMediaFile(mediaUploads.get(mediaUuid))).toBeUndefined();
    },
  );

  test('presigns again what only a download calls presigned, and no download undoes an upload', async () => {
    const app = await startWithEngine('queue');
    app.phone.http.answer = async (request) => {
      const answer = await app.line.send(request);
      return names('CreateDriverMediaUpload')(request) ? undefined : answer;
    };
    await submitReceipt(app, ['first']);
    const selectRecord = (state: RootState) => Object.values(selectDriverMediaUploads(state))[0];
    await app.until(
      (state) =>
        selectRecord(state)?.state === DriverMediaUploadState.Presigned && !selectRecord(state)?.s3PresignedPutUrl,
    );
    const oldDownload = app.select(selectDriverDocuments);
    app.phone.http.answer = (request) => app.line.send(request);
    await app.until(selectIsNothingPending);
    app.dispatch(driverReplaceDriverDocumentsState(oldDownload));
    expect(app.select(selectRecord)?.state).toBe(DriverMediaUploadState.Uploaded);
  });

  test('never tries a refused address again, though a download calls the picture presigned', async () => {
    const app = await startWithEngine('queue');
    disturbOnce(app, isPut, (request) => {
      moveWorldClock(ADDRESS_LIFE_MS + MINUTE);
      return app.line.send(request);
    });
    await submitReceipt(app, ['first']);
    await app.until(() => app.actions.some(driverMediaUploadFailed.guard));
    const values = Object.keys(app.select(selectDriverMediaUploads)).map((uuid) => ({
      uuid,
      state: DriverMediaUploadState.Presigned,
    }));
    const downloaded = makeMockDocument({ fieldInputs: [{ ...emptyFieldInputs, mediaUploadFieldInput: { values } }] });
    app.dispatch(
      driverReplaceDriverDocumentsState({
        ...app.select(selectDriverDocuments),
        driver: { driverDocuments: [downloaded] },
      }),
    );
    await app.until(() => receivedPhotos('sam')[0]?.[0] === 'first', 3 * MINUTE);
    expect(app.actions.filter(driverMediaUploadFailed.guard)).toHaveLength(1);
  });

  test('delivers what a driver has left in his own session, also while a stranger has the phone', async () => {
    const app = await startDriverApp();
    await app.signIn('maria');
    setFaults(app.line.id, { storageFails: true });
    await submitReceipt(app, ['first']);
    await app.signOut();
    setFaults(app.line.id, { storageFails: false });
    await app.signIn('sam');
    await app.until(() => receivedPhotos('maria')[0]?.[0] === 'first', 3 * MINUTE);
  }, 60_000);
});

test('in the library an upload that ends late does not bring a removed picture back', async () => {
  const app = await startWithEngine('library');
  const put = disturbOnce(app, isPut, (request) => app.line.send(request, { delayMs: 5000 }));
  await app.phone.files.write('/documents/photo', new Blob(['photo']));
  const { uuid } = await mediaLibrary.create(
    smallFirm,
    demoDrivers.sam,
    DriverMediaUploadType.DVIR,
    ContentTypeImgJpeg,
    '/documents/photo',
  );
  await app.until(() => put.hasHappened);
  await mediaLibrary.remove(smallFirm, uuid, DriverMediaUploadStringTypeDVIRDefectPhoto);
  await app.pass(MINUTE);
  expect(await mediaLibrary.getPendingUploads()).toEqual([]);
  expect(mediaUploads.get(uuid).state).toBe(DriverMediaUploadState.Orphaned);
});

test('neither a name from the backend leads out of the folder, nor a signed address into a log', () => {
  expect(pathOfDownloadedMedia(7, '../u', '../../secret/photo.jpg')).toBe('/documents/driverMediaUpload-7-u-photo.jpg');
  const address = 'https://bucket.example/key?expires=1&signature=abc123';
  expect(JSON.stringify(withoutSecrets({ s3PresignedPutUrl: address, refused: address }))).not.toContain('abc123');
});
