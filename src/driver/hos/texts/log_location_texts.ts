import { METERS_PER_KILOMETER, METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import type { CommonHosLogEntry, EldLocationMetadata, HosLogEntryLocation } from '#driver/hos/logs/hos_log_types.ts';
import { getStateAbbrev } from '#hos_rules/state_codes.ts';

type Entry = Pick<CommonHosLogEntry, 'location' | 'locOverride'>;

/** Null where the state is unknown: a city alone doesn't tell the place. */
export function getLocationString({ eldLocation, geolocation }: HosLogEntryLocation): string | null {
  if (eldLocation) return eldLocation;
  const { city, state } = geolocation;
  if (!state) return null;
  return city ? `${city}, ${state}` : state;
}

/** The best that is known of where a log was made. */
export function hosLogAddress(
  { location, locOverride }: Entry,
  fallback?: string,
  isMetric = false,
  prefersEldMetadata = false,
): string {
  const { eldLocation, eldLocationMetadata, geolocation } = location;
  if (prefersEldMetadata && eldLocationMetadata) return addressFromEldLocationMetadata(eldLocationMetadata, isMetric);
  const { city, state } = geolocation;
  const place = city && state ? `${city}, ${state}` : city || state;
  return eldLocation || place || locOverride || (fallback ?? '-');
}

/** "1.5 mi E Springfield, OR" */
export function addressFromEldLocationMetadata(metadata: EldLocationMetadata, isMetric: boolean): string {
  const { metersFromNearestCity, headingFromNearestCity, nearestCity } = metadata;
  const distance = isMetric
    ? `${(metersFromNearestCity / METERS_PER_KILOMETER).toFixed(0)} km`
    : `${(metersFromNearestCity / METERS_PER_MILE).toFixed(1)} mi`;
  const state = nearestCity.state ? `, ${nearestCity.state}` : '';
  return `${distance} ${headingFromNearestCity} ${nearestCity.city}${state}`;
}

/** The backend sends the state now as its name, now as its code. */
export function getLocStateAbbreviationFromHosLog({ location }: Pick<Entry, 'location'>): string | null {
  const state = location.geolocation.state?.toUpperCase();
  if (!state) return null;
  return getStateAbbrev(state) ?? state;
}
