/*
 * Turns two costs into ratios, each of a large state against a small one, so that the speed of the
 * machine mostly cancels out. `run` first puts a fake clock and fake storage in place, then builds
 * a pair of stores for each comparison and gives `compare` one repeatable measuring function per
 * store. The stores live on between samples, so each sample continues from the state the previous
 * one left. Both idle queues move the same fake clock, which is why samples must be awaited one
 * after the other and not run side by side.
 */
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import type { FakeClock } from '#device/testing/fake_clock.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { makeFakeStorage } from '#device/testing/fake_storage.ts';
import { deviceClock } from '#device/time/clock.ts';
import { selectDriverHasPendingUploads } from '#driver/connectivity/connectivity_selectors.ts';
import { driverDocumentsReducer } from '#driver/documents/driver_documents_reducer.ts';
import { initialDriverDocumentsState } from '#driver/documents/driver_documents_state.ts';
import { driverDocumentStringFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import {
  selectDriverDocumentListRows,
  selectDriverDocumentListWarnsOfUploads,
} from '#driver/documents/list/document_list_selectors.ts';
import { makeMockDocument, mockCurrentDocument } from '#driver/documents/model/sample_documents.ts';
import {
  selectDriverDocumentsAdvanceButtonLabel,
  selectDriverDocumentsCurrentDocumentCurrentField,
  selectDriverDocumentsCurrentDocumentTotalFields,
} from '#driver/documents/steps/document_step_selectors.ts';
import { selectDriverDocumentsCurrentDocumentRequiredFieldsToComplete } from '#driver/documents/summary/document_summary_selectors.ts';
import { driverMediaUploadReducer } from '#driver/media_uploads/queue/driver_media_upload_reducer.ts';
import {
  initialDriverMediaUploadState,
  mockDriverMediaUploadRecord,
} from '#driver/media_uploads/queue/driver_media_upload_state.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { heartbeatReducer } from '#frame/clocks/heartbeat_reducer.ts';
import { BatchedAsyncStorage, batchedStorage } from '#frame/persistence/batched_storage_commands.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';
import { median, millisecondsOf } from './timing.ts';

// What a phone's past costs: uploaded pictures to the idle heartbeat, stored documents to a keystroke.

export const name = 'documents';

const START_MS = 1_700_000_000_000;
/**
 * Both queues beat for the same five minutes, 300 heartbeats a sample, so the ratio of the samples
 * is also that of a single minute.
 */
const MINUTES = 5;
/**
 * Timed together as one sample. The count is equal on both sides and drops out of the ratio.
 */
const KEYSTROKES = 3000;
const RUNS = 15;

/** Gives what measures some minutes of its heartbeats, with the checks of the queue and the saving. */
async function startIdleQueue(records: number, clock: FakeClock): Promise<() => Promise<number>> {
  const uuids = Array.from({ length: records }, (_, i) => `picture-${i}`);
  // The key and the `uuid` of a record must agree. Everything else is the mock's, copied
  // shallowly, so nested values are shared between all records. With 0 records this gives an empty
  // object, the small side of the comparison.
  const driverMedia = Object.fromEntries(uuids.map((uuid) => [uuid, { ...mockDriverMediaUploadRecord, uuid }]));
  // Each queue saves through a batch of its own, so that what one store has written or still holds
  // back does not reach the other's samples.
  const storage = new BatchedAsyncStorage();
  const store = startFrameStore(
    { heartbeat: heartbeatReducer, driverMediaUpload: driverMediaUploadReducer },
    { persistence: 'loaded', driverMediaUpload: { ...initialDriverMediaUploadState, driverMedia } },
  );
  const beat = async (seconds: number) => {
    for (let i = 0; i < seconds; i += 1) {
      // The clock moves first, so the heartbeat below carries the new time. Awaiting each second
      // keeps the beats in order: 300 of them move the clock by 300,000 ms.
      await clock.advance(MILLISECONDS_IN_SECOND);
      store.dispatch(globalHeartbeat(clock.nowMs()));
    }
  };
  return async () => {
    const restoreStorage = batchedStorage.replace(storage);
    // The stored forms remember one state only, and have just seen the other store's.
    await beat(5);
    // Starts only after the five beats above, so their extra work for switching stores stays out
    // of the sample.
    const start = performance.now();
    await beat(MINUTES * 60);
    const elapsed = performance.now() - start;
    restoreStorage();
    return elapsed;
  };
}

/** With all that is bound to the working copy or to the list read after each one. */
function startTyping(documents: number): () => Promise<number> {
  const driverDocuments = Array.from({ length: documents }, (_, i) => makeMockDocument({ uuid: `document-${i}` }));
  // The working copy is of the last stored document: `document-299` among 300, `document-2` among
  // 3. A search from the front has to pass all the others. At least one document is needed for the
  // two to match.
  const currentDocument = { ...mockCurrentDocument, uuid: `document-${documents - 1}` };
  const store = startFrameStore(
    { driverDocuments: driverDocumentsReducer, driverMediaUpload: driverMediaUploadReducer },
    { driverDocuments: { ...initialDriverDocumentsState, driver: { driverDocuments }, currentDocument } },
  );
  const bound = [
    selectDriverDocumentsCurrentDocumentCurrentField,
    selectDriverDocumentsCurrentDocumentTotalFields,
    selectDriverDocumentsAdvanceButtonLabel,
    selectDriverDocumentsCurrentDocumentRequiredFieldsToComplete,
    selectDriverDocumentListRows,
    selectDriverDocumentListWarnsOfUploads,
    selectDriverHasPendingUploads,
  ];
  const type = (text: string) => {
    store.dispatch(driverDocumentStringFieldUpdate(text));
    // The results are dropped; the calls are there for their cost, as after a real change of the
    // state.
    for (const select of bound) select(store.getState());
  };
  return async () => {
    // Not timed. It also differs from `PO-0`, so the first timed keystroke really changes the
    // field.
    type('the selectors have just seen the other store');
    return millisecondsOf(() => {
      // Each text differs from the one before, from `PO-0` to `PO-2999`, so no update can be
      // skipped because the value stayed the same.
      for (let i = 0; i < KEYSTROKES; i += 1) type(`PO-${i}`);
    });
  };
}

/**
 * Divides the median of the large samples by that of the small ones: 1 means that the size costs
 * nothing, 2 that it doubles the time. Taking the samples in turns spreads a busy moment of the
 * machine over both, and the median ignores a few outliers.
 */
async function compare(large: () => Promise<number>, small: () => Promise<number>): Promise<number> {
  const times = { large: [] as number[], small: [] as number[] };
  for (let i = 0; i < RUNS; i += 1) {
    times.large.push(await large());
    times.small.push(await small());
  }
  return median(times.large) / median(times.small);
}

export async function run() {
  const clock = makeFakeClock(START_MS);
  // Each `replace` gives back the function that undoes it. They are kept for the end, since the
  // measuring functions go on using the fakes long after they were made.
  const restores = [deviceClock.replace(clock), keyValueStorage.replace(makeFakeStorage())];
  const idle = await compare(await startIdleQueue(5000, clock), await startIdleQueue(0, clock));
  const typing = await compare(startTyping(300), startTyping(3));
  for (const restore of restores) restore();
  return [
    { figure: 'a minute of heartbeats with 5,000 uploaded pictures, against one with none', value: idle, limit: 2 },
    { figure: 'a keystroke with 300 stored documents, against one with 3', value: typing, limit: 2 },
  ];
}
