/** Where the sample logs were made, as the fields of a downloaded log. */

import type { BorderCheckRegion } from '#driver/hos/border_check/border_check_constants.ts';
import type { PersistedDriverHosLog } from '#driver/hos_state/hos_download_types.ts';

export type LogPlace = Pick<
  PersistedDriverHosLog,
  'locLat' | 'locLng' | 'locCity' | 'locState' | 'eldLocation' | 'eldLocationMetadata'
>;

type Town = readonly [city: string, state: string];

function place(
  locLat: number,
  locLng: number,
  [locCity, locState]: Town,
  eldLocation: string,
  meters: number,
  heading: string,
  [city, state]: Town = [locCity, locState],
): LogPlace {
  const eldLocationMetadata = {
    nearestCity: { city, state },
    metersFromNearestCity: meters,
    headingFromNearestCity: heading,
  };
  return { locLat, locLng, eldLocation, locCity, locState, eldLocationMetadata };
}

export const inSacramento = () => place(38.5816, -121.4944, ['Sacramento', 'CA'], '0.6 mi N Sacramento, CA', 1000, 'N');
export const inReno = () => place(39.5296, -119.8138, ['Reno', 'NV'], '1.2 mi NW Reno, NV', 1931.2, 'NW');
export const nearJoliet = () =>
  place(41.5895, -88.0578, ['Lockport', 'IL'], '4.6 mi NNE Joliet, IL', 7403, 'NNE', ['Joliet', 'IL']);
export const nearAbilene = () =>
  place(32.4487, -99.8674, ['', 'TX'], '7.8 mi W Abilene, TX', 12_600, 'W', ['Abilene', 'TX']);
/** Just south of the border; the nearest city is across it. */
export const inSumas = () =>
  place(48.9985, -122.2649, ['Sumas', 'WA'], '2.4 mi SSE Abbotsford, BC', 3900, 'SSE', ['Abbotsford', 'BC']);
export const inCalgary = () => place(51.0447, -114.0719, ['Calgary', 'AB'], 'Calgary, AB, Canada', 10.2, 'E');
export const inWhitehorse = () => place(60.7212, -135.0568, ['Whitehorse', 'YT'], 'Whitehorse, YT, Canada', 10.2, 'E');

export const borderCheckRegionLocationMetadata: Readonly<Record<BorderCheckRegion, Partial<LogPlace>>> = {
  US: inSumas(),
  CN: inWhitehorse(),
  CS: inCalgary(),
  NONE: {},
};
