/*
 * Builds the address of a map picture with a trip's path and a marker at each end. Measures,
 * language and color come from the caller, the key from buildRecord at the time of the call. The
 * table of heights is exported so that the box on screen and the picture asked for agree.
 */
import { outsideHosts } from '#connection/hosts/deployment_constants.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { TripMapSize } from '#driver/trips/trips_constants.ts';
import type { TripCoordinate } from '#driver/trips/trips_types.ts';
import { isLanguageKey } from '#localization/translations/tables.ts';

export const tripMapHeights: Readonly<Record<TripMapSize, number>> = { [TripMapSize.sm]: 128, [TripMapSize.lg]: 196 };

/** "fr-ca" is of "CA"; a bare "en" of none. */
export function convertLanguageToISO3166Region(language: string): string | undefined {
  // A text that isLanguageKey refuses has no region, even if it contains a hyphen.
  return isLanguageKey(language) ? language.split('-')[1]?.toUpperCase() : undefined;
}

export interface TripMap {
  readonly coordinates: readonly TripCoordinate[];
  readonly mapSize: TripMapSize;
  readonly width: number;
  readonly language: string;
}

/**
 * The address of the static-map service's picture. Undefined without places or a key. The service wants ":", "|" and
 * "," as they are.
 */
export function makeTripMapAddress(
  { coordinates, mapSize, width, language }: TripMap,
  hexColor: string,
): string | undefined {
  const points = coordinates.map(({ latitude, longitude }) => `${latitude},${longitude}`);
  const { staticMapsKey } = buildRecord.current;
  if (points.length === 0 || !staticMapsKey) return undefined;
  // "#12ab34" becomes "color:0x12ab34". A bare "#" would start the address's fragment and cut off
  // the parameters after it.
  const color = `color:${hexColor.replace('#', '0x')}`;
  const region = convertLanguageToISO3166Region(language);
  // There is at least one point here; with exactly one, A and B mark the same place. A width of
  // 320.4 is rounded up to 321, since the size is given in whole numbers.
  const parameters = [
    `size=${Math.ceil(width)}x${tripMapHeights[mapSize]}`,
    'scale=2',
    'maptype=roadmap',
    `markers=${color}|label:A|${points[0]}`,
    `markers=${color}|label:B|${points.at(-1)}`,
    `key=${staticMapsKey}`,
    `path=${[color, 'weight:4', ...points].join('|')}`,
    `language=${encodeURIComponent(language)}`,
    ...(region ? [`region=${region}`] : []),
  ];
  return `https://${outsideHosts.staticMaps}/maps/api/staticmap?${parameters.join('&')}`;
}
