import { driverFinishSigninFlow } from '#accounts/driver_auth_actions.ts';
import { globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { globalGotNetInfo } from '#connection/network_state/global_net_info_actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { uniqueBy } from '#core/values/lists.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { driverReplaceDriverDocumentsState } from '#driver/documents/driver_documents_actions.ts';
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import type { DocumentsQueryResult } from '#driver/documents/model/document_types.ts';
import { isMediaRecord, isMediaState } from '#driver/media_uploads/media_records.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import { DriverMediaUploadState } from '#driver/media_uploads/media_upload_types.ts';
import {
  driverMediaUploadAddNewMediaToQueue,
  driverMediaUploadCheckQueue,
  driverMediaUploadComplete,
  driverMediaUploadDeleteMedia,
  driverMediaUploadFailed,
  driverMediaUploadFileLost,
  driverMediaUploadLossRead,
  driverMediaUploadUpsertMedia,
} from '#driver/media_uploads/queue/driver_media_upload_actions.ts';
import {
  driverDropVisitMediaCommand,
  driverInitializeDriverMediaUploadCommand,
  driverMediaUploadDeleteMediaCommand,
  driverMediaUploadProcessUploadCommand,
  driverResetMediaLibraryBackoffCommand,
} from '#driver/media_uploads/queue/driver_media_upload_commands.ts';
import type {
  DriverMediaUploadQueueState,
  MediaQueueEntry,
} from '#driver/media_uploads/queue/driver_media_upload_state.ts';
import {
  calculateRetryIntervalMs,
  initialBackoffExponent,
  initialDriverMediaUploadState,
  isLostMedia,
  maxRetryIntervalMs,
} from '#driver/media_uploads/queue/driver_media_upload_state.ts';
import {
  driverTellOfLostMediaCommand,
  isToastOfLostMedia,
  makeLossReadCommand,
} from '#driver/media_uploads/queue/lost_media_commands.ts';
import {
  driverFindMediaLostWithDiskCommand,
  driverNoteWaitingMediaCommand,
} from '#driver/media_uploads/queue/waiting_media_commands.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded, globalLoadedUnsentChanges } from '#frame/persistence/persistence_actions.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isRecord,
  isText,
  notRestored,
  readBy,
  restoreFields,
  restoreList,
  soundListOf,
  soundTableOf,
} from '#frame/persistence/restored_values.ts';

type State = DriverMediaUploadQueueState;

/** A sign-out changes nothing here: what a driver has photographed goes up after he has left. */
export const driverMediaUploadReducer: Reducer<State> = (state, action) => {
  if (globalHeartbeat.guard(action)) {
    const checked = isCheckDue(state, action.payload)
      ? withActions({ ...state, nextCheckQueueTime: null }, driverMediaUploadCheckQueue())
      : state;
    return withSilentSideEffect(checked, driverNoteWaitingMediaCommand);
  }
  if (globalLoadedUnsentChanges.guard(action)) {
    const { driverMediaUpload } = action.payload;
    if (!isRecord(driverMediaUpload)) return withSilentSideEffect(state, driverFindMediaLostWithDiskCommand);
    return joinStored(withoutVisit(restore(driverMediaUpload), action.meta.happenedAtDeviceMs), state);
  }
  if (globalLoaded.guard(action)) {
    const { driverAuth, driverMediaUpload } = action.payload;
    if (!isRecord(driverMediaUpload)) return withSilentSideEffect(state, driverFindMediaLostWithDiskCommand);
    const restored = restore(driverMediaUpload);
    const isInVisit = isRecord(driverAuth) && driverAuth.isImpersonationMode === true;
    return isInVisit ? restored : withoutVisit(restored, action.meta.happenedAtDeviceMs);
  }
  if (globalResetStateOnSignout.guard(action) && action.payload.wasImpersonation)
    return withSilentSideEffect(withoutVisit(state, action.meta.happenedAtDeviceMs), driverDropVisitMediaCommand);
  if (driverFinishSigninFlow.guard(action))
    return withSilentSideEffect(state, driverInitializeDriverMediaUploadCommand);
  if (globalGotNetInfo.guard(action)) return withSilentSideEffect(state, driverResetMediaLibraryBackoffCommand);
  if (driverMediaUploadCheckQueue.guard(action))
    return checkQueue(state, action.payload, action.meta.happenedAtDeviceMs);
  if (driverMediaUploadAddNewMediaToQueue.guard(action)) {
    const { uuid } = action.payload;
    return {
      ...withRecord(state, { ...action.payload, uploadAttempts: [] }),
      backoffExponent: initialBackoffExponent,
      driverMediaUploadQueue: [{ uuid }, ...without(state.driverMediaUploadQueue, uuid)],
    };
  }
  if (driverMediaUploadUpsertMedia.guard(action)) return withRecord(state, action.payload);
  if (driverMediaUploadComplete.guard(action)) {
    const currentlyUploading = without(state.currentlyUploading, action.payload.uuid);
    return withActions(
      { ...state, currentlyUploading, backoffExponent: initialBackoffExponent },
      driverMediaUploadCheckQueue(),
    );
  }
  if (driverMediaUploadFailed.guard(action)) {
    const { uuid } = action.payload;
    const backoffExponent = state.backoffExponent + 1;
    return {
      ...state,
      driverMediaUploadQueue: [...without(state.driverMediaUploadQueue, uuid), { uuid }],
      currentlyUploading: without(state.currentlyUploading, uuid),
      backoffExponent,
      nextCheckQueueTime: action.meta.happenedAtDeviceMs + calculateRetryIntervalMs(backoffExponent),
    };
  }
  if (driverMediaUploadDeleteMedia.guard(action)) {
    return withSilentSideEffect(
      withoutRecord(state, action.payload.mediaUuid, action.meta.happenedAtDeviceMs),
      driverMediaUploadDeleteMediaCommand(action.payload),
    );
  }
  // Support staff only try things out.
  if (driverMediaUploadFileLost.guard(action) && !action.payload.isVisit) {
    const { uuid, driverId, createdAtMs } = action.payload;
    if (state.lostMedia.some((lost) => lost.uuid === uuid)) return state;
    const lostMedia = [...state.lostMedia, { uuid, driverId, createdAtMs }];
    return withSilentSideEffect({ ...state, lostMedia }, driverTellOfLostMediaCommand);
  }
  if (globalRemoveToastMessage.guard(action) && isToastOfLostMedia(action.payload))
    return withSilentSideEffect(state, makeLossReadCommand(action.payload));
  if (driverMediaUploadLossRead.guard(action))
    return {
      ...state,
      lostMedia: state.lostMedia.map((lost) => (action.payload.includes(lost.uuid) ? { ...lost, isRead: true } : lost)),
    };
  if (driverReplaceDriverDocumentsState.guard(action)) return withDownloadedStates(state, action.payload);
  return state;
};

/** The download may be older than the upload: it undoes none. */
function withDownloadedStates(state: State, { driver }: DocumentsQueryResult): State {
  const pictures = driver?.driverDocuments.flatMap(({ fieldInputs }) => fieldInputs.flatMap(picturesOfInput)) ?? [];
  return pictures.reduce((changed, { uuid, state: told }) => {
    const record = ownEntry(changed.driverMedia, uuid);
    const isNews = record && record.state !== DriverMediaUploadState.Uploaded && record.state !== told;
    return isNews && told && isMediaState(told) ? withRecord(changed, { ...record, state: told }) : changed;
  }, state);
}

function isCheckDue({ nextCheckQueueTime }: State, nowMs: number): boolean {
  if (nextCheckQueueTime === null) return false;
  // Further ahead than any interval: the phone's clock was set back.
  return nowMs >= nextCheckQueueTime || nextCheckQueueTime - nowMs > 2 * maxRetryIntervalMs;
}

function checkQueue(state: State, takesAll: boolean, nowMs: number): ReducerResult<State> {
  // The end of the running attempt brings the next check.
  if (state.currentlyUploading.length > 0) return state;
  const waiting = state.driverMediaUploadQueue.flatMap(({ uuid }) => ownEntry(state.driverMedia, uuid) ?? []);
  if (waiting.length === 0) {
    const driverMediaUploadQueue = state.driverMediaUploadQueue.length > 0 ? [] : state.driverMediaUploadQueue;
    return {
      ...state,
      driverMediaUploadQueue,
      nextCheckQueueTime: nowMs + calculateRetryIntervalMs(state.backoffExponent),
    };
  }
  const taken = takesAll ? waiting : waiting.slice(0, 1);
  return withSilentSideEffect(
    {
      ...state,
      currentlyUploading: taken.map(toEntry),
      driverMediaUploadQueue: waiting.slice(taken.length).map(toEntry),
      nextCheckQueueTime: null,
    },
    driverMediaUploadProcessUploadCommand(taken),
  );
}

function withRecord(state: State, record: DriverMediaUploadRecord): State {
  return { ...state, driverMedia: { ...state.driverMedia, [record.uuid]: record } };
}

function withoutRecord(state: State, uuid: string, nowMs: number): State {
  const { [uuid]: _, ...driverMedia } = state.driverMedia;
  return {
    ...state,
    driverMedia,
    driverMediaUploadQueue: without(state.driverMediaUploadQueue, uuid),
    currentlyUploading: without(state.currentlyUploading, uuid),
    nextCheckQueueTime: state.nextCheckQueueTime ?? nowMs,
  };
}

function withoutVisit(state: State, nowMs: number): State {
  const taken = Object.values(state.driverMedia).filter(({ isVisit }) => isVisit);
  return taken.reduce((left, { uuid }) => withoutRecord(left, uuid, nowMs), state);
}

/** What was under way when the program ended waits again, ahead of the rest; and a check is due. */
function restore(stored: StoredRecord): State {
  return restoreFields(initialDriverMediaUploadState, stored, {
    driverMedia: soundTableOf(isMediaRecord),
    // Earlier versions stored a single entry as being under way.
    driverMediaUploadQueue: readBy((queue, { currentlyUploading }) =>
      uniqueBy(restoreList([currentlyUploading, queue].flat(), isEntry), ({ uuid }) => uuid),
    ),
    backoffExponent: isFiniteNumber,
    lostMedia: soundListOf(isLostMedia),
    currentlyUploading: notRestored,
    nextCheckQueueTime: notRestored,
  });
}

/** The stored record knows the file; one of this run may have come from the backend, which doesn't have it yet. */
function joinStored(stored: State, current: State): State {
  const underWay = new Set(current.currentlyUploading.map(({ uuid }) => uuid));
  const queue = [...current.driverMediaUploadQueue, ...stored.driverMediaUploadQueue];
  return {
    ...current,
    driverMedia: { ...current.driverMedia, ...stored.driverMedia },
    driverMediaUploadQueue: uniqueBy(queue, ({ uuid }) => uuid).filter(({ uuid }) => !underWay.has(uuid)),
    lostMedia: uniqueBy([...stored.lostMedia, ...current.lostMedia], ({ uuid }) => uuid),
  };
}

function isEntry(value: unknown): value is MediaQueueEntry {
  return isRecord(value) && isText(value.uuid);
}

function toEntry({ uuid }: MediaQueueEntry): MediaQueueEntry {
  return { uuid };
}

function without(entries: readonly MediaQueueEntry[], uuid: string): readonly MediaQueueEntry[] {
  return entries.filter((entry) => entry.uuid !== uuid);
}
