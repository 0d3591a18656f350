/**
 * The text of the list of towns: a row a town, with its name, state, latitude, longitude and cell id between tabs, in
 * the order of the ids. `tools/generate/build_towns.ts` writes ours.
 */
import { getCellIdForLocation } from '#eld_recording/places/place_geometry.ts';

export interface GeolocationRecord {
  readonly city: string;
  readonly state?: string;
  readonly lat: number;
  readonly lng: number;
  readonly cellId: string;
}

export const GeolocationErrors = {
  NotEnoughColumnsInData: 'Fewer than expected columns in geolocation DB data',
  LatOrLngNotANumber: 'Lat or Lng is not a number',
  DataMustEndInCr: 'Geolocation data must end with CR',
  NoCellsFoundForSearch: 'Could not find cells for reverse geolocation lookup',
} as const;

type Row = readonly string[];

const FIELDS = 5;
const WIDE_FIELDS = 16;

export function parseTsv(text: string): Row[] {
  if (!text.endsWith('\n')) throw new Error(GeolocationErrors.DataMustEndInCr);
  return text
    .split('\n')
    .filter((row) => row !== '')
    .map((row) => row.split('\t'));
}

/** In the order of the rows, which is not checked. */
export function extractGeolocationRecordsFromMinTsv(rows: readonly Row[]): GeolocationRecord[] {
  return rows.map((row) => {
    if (row.length < FIELDS) throw new Error(GeolocationErrors.NotEnoughColumnsInData);
    const [city = '', state = '', lat, lng, cellId = ''] = row;
    return { city, state, lat: readDegrees(lat), lng: readDegrees(lng), cellId };
  });
}

/** From a gazetteer's own wide rows, which know postal codes for the United States alone. */
export function extractGeolocationRecords(rows: readonly Row[]): GeolocationRecord[] {
  const records = rows.map((row) => {
    if (row.length < WIDE_FIELDS) throw new Error(GeolocationErrors.NotEnoughColumnsInData);
    const [lat, lng] = [readDegrees(row[3]), readDegrees(row[4])];
    const state = row[7] === 'US' ? { state: row[9] ?? '' } : {};
    return { city: row[1] ?? '', ...state, lat, lng, cellId: getCellIdForLocation(lat, lng) };
  });
  return records.sort(byCellId);
}

/** For `sort`: the order that the search relies on. */
export function byCellId(a: GeolocationRecord, b: GeolocationRecord): number {
  return Number(a.cellId > b.cellId) - Number(a.cellId < b.cellId);
}

function readDegrees(field = ''): number {
  const degrees = Number.parseFloat(field);
  if (!Number.isFinite(degrees)) throw new Error(GeolocationErrors.LatOrLngNotANumber);
  return degrees;
}
