/** Forms of trips that were left without "Save": by the way back, for another trip, by a sign-out or a restart. */

import { deepEquals } from '#core/values/deep_equality.ts';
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
  if (deepEquals(form, backend.assignment)) return others;
  return [...others, { endMs: backend.trip.end.time, deviceId: backend.trip.device?.id ?? 0, form }];
}

/** The trip has arrived: the driver goes on where he was. */
export function openTrip(state: TripForms, backend: TripPurposeAssignment): TripForms {
  const drafts = listTripDrafts(state);
  return { backend, form: drafts.find(isDraftOf(backend))?.form ?? backend.assignment, drafts };
}

export function restoreTripDrafts(stored: unknown): readonly TripDraft[] {
  return restoreList(stored, isTripDraft);
}

function isTripDraft(value: unknown): value is TripDraft {
  return isRecord(value) && isFiniteNumber(value.endMs) && isFiniteNumber(value.deviceId) && isTripForm(value.form);
}

function isTripForm(value: unknown): value is TripForm {
  return (
    isRecord(value) &&
    isFiniteNumber(value.tripPurpose) &&
    [value.businessPartner, value.company, value.reason, value.comment].every(isText)
  );
}
