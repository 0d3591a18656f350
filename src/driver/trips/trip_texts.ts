import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';
import { withDecimalSign } from '#localization/measure_texts.ts';

/** "4h 52m"; under an hour " 20m". */
export function getReadableDuration(startMs: number, endMs: number): string {
  const minutes = Math.floor(Math.max(0, endMs - startMs) / MILLISECONDS_IN_MINUTE);
  const hours = Math.floor(minutes / 60);
  return `${hours > 0 ? `${hours}h` : ''} ${minutes % 60}m`;
}

/** Kilometres in every country. */
export function formatTripDistance(meters: number, language: string): string {
  return withDecimalSign(`${Math.round(meters / 100) / 10} km`, language);
}

const purposeLabelKeys: Readonly<Record<number, string>> = {
  [TripPurpose.work]: 'professionalMileageLogging-tripPurposeSelection-work',
  [TripPurpose.commute]: 'professionalMileageLogging-tripPurposeSelection-commute',
};

export function purposeLabelKeyOf(tripPurpose: number): string {
  return purposeLabelKeys[tripPurpose] ?? 'professionalMileageLogging-tripPurposeSelection-personal';
}
