/** Forms of trips that were left without "Save": by the way back, for another trip, by a sign-out or a restart. */

import type { TripDraft, TripForm, TripForms, TripPurposeAssignment } from '#driver/trips/trips_types.ts';
import { isFiniteNumber, isRecord, isText, restoreList } from '#frame/persistence/restored_values.ts';

const isDraftOf =
  ({ trip }: TripPurposeAssignment) =>
  ({ endMs, deviceId }: TripDraft) =>
    endMs === trip.end.time && deviceId === (trip.device?.id ?? 0);

/** The open form is one of them too, as long as it says something else than what was saved. */
export function listTripDrafts({ backend, form, drafts }: TripForms): readonly TripDraft[] {
  if (!backend) return drafts;
  const isOwn = isDraftOf(backend);
  const others = drafts.some(isOwn) ? drafts.filter((draft) => !isOwn(draft)) : drafts;
  const edits = editsOfTrip(form, backend.assignment);
  if (Object.keys(edits).length === 0) return others;
  return [...others, { endMs: backend.trip.end.time, deviceId: backend.trip.device?.id ?? 0, form: edits }];
}

const fields = ['tripPurpose', 'businessPartner', 'company', 'reason', 'comment'] as const satisfies (keyof TripForm)[];

/** What the form says otherwise than what he saw when he opened it. */
export function editsOfTrip(form: TripForm, seen: TripForm): Partial<TripForm> {
  return Object.fromEntries(fields.flatMap((field) => (form[field] === seen[field] ? [] : [[field, form[field]]])));
}

/** The trip has arrived: the driver goes on where he was. */
export function openTrip(state: TripForms, backend: TripPurposeAssignment): TripForms {
  const drafts = listTripDrafts(state);
  return { backend, form: { ...backend.assignment, ...drafts.find(isDraftOf(backend))?.form }, drafts };
}

export function restoreTripDrafts(stored: unknown): readonly TripDraft[] {
  return restoreList(stored, isTripDraft);
}

function isTripDraft(value: unknown): value is TripDraft {
  return isRecord(value) && isFiniteNumber(value.endMs) && isFiniteNumber(value.deviceId) && isPartOfForm(value.form);
}

function isPartOfForm(value: unknown): value is Partial<TripForm> {
  return (
    isRecord(value) &&
    fields.every(
      (field) => value[field] === undefined || (field === 'tripPurpose' ? isFiniteNumber : isText)(value[field]),
    )
  );
}
