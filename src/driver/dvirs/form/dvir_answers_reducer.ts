/** The part of the form's reducer that keeps the answers of the checklists, and all photos. */

import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import type { DvirAnswer } from '#driver/dvirs/form/dvir_form_actions.ts';
import { dvirAnswerActions } from '#driver/dvirs/form/dvir_form_actions.ts';
import type { DvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import { driverDvirDiscardPhoto, driverDvirPickPhoto } from '#driver/dvirs/form/dvir_photo_actions.ts';
import {
  makeDeleteUnusedDvirPhotoCommand,
  makeDiscardDvirPhotoCommand,
  makePickDvirPhotoCommand,
} from '#driver/dvirs/form/dvir_photo_commands.ts';
import type { RegisteredDvirPhoto } from '#driver/dvirs/form/dvir_photo_upload_commands.ts';
import {
  driverRemoveDvirFormWalkaroundPhoto,
  driverReplaceDvirFormWalkaroundPhoto,
  dvirDefectImageActions,
} from '#driver/dvirs/form/dvir_photo_upload_commands.ts';
import type {
  DvirChecklistKind,
  DvirFormDefect,
  DvirFormDefects,
  DvirFormImage,
} from '#driver/dvirs/model/dvir_form_types.ts';
import { driverMediaUploadAddNewMediaToQueue } from '#driver/media_uploads/queue/driver_media_upload_actions.ts';

/**
 * Reduces the actions that touch photos or checklist answers, trying one guard after another until
 * one matches. Picking and discarding leave the state as it is and only attach a command. The
 * other branches compute a new state through small helpers, which hand back the very same state
 * object when there was nothing to change. That identity is the signal on which a new photo is
 * either kept or deleted, so it has to survive each helper on the way.
 */
type Result = ReducerResult<DvirFormState>;

/** Undefined for an action that concerns neither the answers nor the photos. */
export function reduceDvirAnswers(state: DvirFormState, action: Action): Result | undefined {
  if (driverDvirPickPhoto.guard(action))
    return withSilentSideEffect(state, makePickDvirPhotoCommand(action.payload.place, action.payload.uri));
  if (driverDvirDiscardPhoto.guard(action))
    return withSilentSideEffect(state, makeDiscardDvirPhotoCommand(action.payload));
  if (driverReplaceDvirFormWalkaroundPhoto.guard(action)) {
    return withUpload(state, withSlotImage(state, action.payload.index, action.payload.image), action.payload);
  }
  if (driverRemoveDvirFormWalkaroundPhoto.guard(action)) {
    const { index, removedUuid } = action.payload;
    // The slot is emptied only while it still holds the photo named in the action. If another
    // image has taken its place meanwhile, that image stays.
    return state.walkaroundPhotos[index]?.image?.uuid === removedUuid ? withSlotImage(state, index, undefined) : state;
  }
  // A checklist that handles the action without changing anything returns the state, not
  // undefined, so the second one is tried only when no guard of the first matched.
  return reduceChecklist(state, action, 'vehicleDefects') ?? reduceChecklist(state, action, 'trailerDefects');
}

function reduceChecklist(state: DvirFormState, action: Action, kind: DvirChecklistKind): Result | undefined {
  const { setHasDefect, changeComment } = dvirAnswerActions[kind];
  const { add, remove, replace } = dvirDefectImageActions[kind];
  if (setHasDefect.guard(action)) return { ...state, [kind]: withAnswer(state[kind], action.payload) };
  if (changeComment.guard(action)) {
    const { defectKey, comment } = action.payload;
    return changeAnswer(state, kind, defectKey, (answer) => ({ ...answer, comment }));
  }
  if (add.guard(action)) {
    const { defectKey, image } = action.payload;
    // New photos go to the end of the list. Without an answer to hold the photo, `changed` is
    // `state` itself and the photo gets deleted below.
    const changed = changeAnswer(state, kind, defectKey, (answer) => ({
      ...answer,
      photos: [...answer.photos, image],
    }));
    return withUpload(state, changed, action.payload);
  }
  if (replace.guard(action)) {
    const { defectKey, removedUuid, image } = action.payload;
    return withUpload(
      state,
      changeAnswer(state, kind, defectKey, (answer) => swapPhoto(answer, removedUuid, image)),
      action.payload,
    );
  }
  if (remove.guard(action)) {
    const { defectKey, removedUuid } = action.payload;
    return changeAnswer(state, kind, defectKey, (answer) => swapPhoto(answer, removedUuid));
  }
  return undefined;
}

function withAnswer(answers: DvirFormDefects, { key, hasDefect }: DvirAnswer): DvirFormDefects {
  // The order of the spreads matters: the empty list is only a default for a first answer, and the
  // new `hasDefect` must come last to win over the old one. Changing true to false thus keeps the
  // photos and the comment.
  if (hasDefect !== undefined) return { ...answers, [key]: { photos: [], ...ownEntry(answers, key), hasDefect } };
  // An undefined `hasDefect` takes the answer back, along with its comment and photos, so the item
  // counts as unanswered again.
  const { [key]: _, ...others } = answers;
  return others;
}

/** The same state where the item has no answer any more. */
function changeAnswer(
  state: DvirFormState,
  kind: DvirChecklistKind,
  key: string,
  change: (answer: DvirFormDefect) => DvirFormDefect,
): DvirFormState {
  const answer = ownEntry(state[kind], key);
  const changed = answer && change(answer);
  // Equal in two cases: there is no answer, so both are undefined, or `change` returned its
  // argument.
  return changed === answer ? state : { ...state, [kind]: { ...state[kind], [key]: changed } };
}

function swapPhoto(answer: DvirFormDefect, removedUuid: string, ...replacements: DvirFormImage[]): DvirFormDefect {
  const index = answer.photos.findIndex(({ uuid }) => uuid === removedUuid);
  // With photos a, b, c and b removed, a replacement d gives a, d, c, and no replacement gives a,
  // c. An unknown uuid returns the same answer object, which `changeAnswer` turns into the same
  // state.
  return index === -1 ? answer : { ...answer, photos: answer.photos.toSpliced(index, 1, ...replacements) };
}

function withSlotImage(state: DvirFormState, index: number, image: DvirFormImage | undefined): DvirFormState {
  const slot = state.walkaroundPhotos[index];
  // The check comes first because `with` throws on an index beyond the end and counts a negative
  // one from the back. Clearing keeps the slot itself, so the indexes of the others don't shift.
  return slot ? { ...state, walkaroundPhotos: state.walkaroundPhotos.with(index, { ...slot, image }) } : state;
}

/** A photo that found its place goes up; one that changed nothing is of no use to anybody. */
function withUpload(before: DvirFormState, after: DvirFormState, photo: RegisteredDvirPhoto): Result {
  // Compares by reference: a helper that returned an equal copy for "nothing changed" would make a
  // homeless photo count as placed.
  if (after === before) return withSilentSideEffect(before, makeDeleteUnusedDvirPhotoCommand(photo));
  return photo.useQueue ? withActions(after, driverMediaUploadAddNewMediaToQueue(photo.media)) : after;
}
