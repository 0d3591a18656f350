/**
 * Cells for finding towns, and the words for a point beside one. The earth is cut into rows of half a degree; an id is
 * the row's number and the longitude, with a fixed count of digits, so that a stretch of a row is one range of ids.
 */

import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import {
  bearingDegrees,
  EARTH_RADIUS_METERS,
  greatCircleMeters,
  toDegrees,
  toRadians,
} from '#core/distances/great_circle.ts';
import type { PlaceRelativeToCity } from '#eld_recording/auto_duty_types.ts';

export interface CellIdRange {
  readonly CellIDMin: string;
  readonly CellIDMax: string;
}

const ROW_DEGREES = 0.5;
const ROW_DIGITS = 3;
const COLUMNS_PER_DEGREE = 1000;
const COLUMN_DIGITS = 6;

const headings = 'N NNE NE ENE E ESE SE SSE S SSW SW WSW W WNW NW NNW'.split(' ');

export function getCellIdForLocation(latitude: number, longitude: number): string {
  return formatCellId(rowOf(latitude), longitude);
}

/** Every point within the radius lies in one of them. None for a point that is not on the earth. */
export function getCellIdsCoveringSearchRegionAroundPoint(
  latitude: number,
  longitude: number,
  radiusMeters: number,
): CellIdRange[] {
  if (!(Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180)) return [];
  const radius = radiusMeters / EARTH_RADIUS_METERS;
  const south = latitude - toDegrees(radius);
  const north = latitude + toDegrees(radius);
  const holdsPole = south <= -90 || north >= 90;
  const halfWidth = holdsPole ? 180 : toDegrees(Math.asin(Math.sin(radius) / Math.cos(toRadians(latitude))));
  const spans = splitAtDateLine(longitude - halfWidth, longitude + halfWidth);
  const ranges: CellIdRange[] = [];
  for (let row = rowOf(Math.max(south, -90)); row <= rowOf(Math.min(north, 90)); row += 1) {
    for (const [west, east] of spans)
      ranges.push({ CellIDMin: formatCellId(row, west), CellIDMax: formatCellId(row, east) });
  }
  return ranges;
}

export function getELDLocationMetadataRelativeToCity(given: {
  readonly pointLatitude: number;
  readonly pointLongitude: number;
  readonly cityLatitude: number;
  readonly cityLongitude: number;
  readonly cityString: string;
  readonly cityStateString: string;
}): PlaceRelativeToCity {
  const way = [given.cityLatitude, given.cityLongitude, given.pointLatitude, given.pointLongitude] as const;
  const point = Math.round((bearingDegrees(...way) / 360) * headings.length) % headings.length;
  return {
    NearestCity: { City: given.cityString, State: given.cityStateString },
    MetersFromNearestCity: greatCircleMeters(...way),
    HeadingFromNearestCity: headings[point] ?? '',
  };
}

/**
 * "3 mi NNE of Springfield, IL", and the town alone for a point in it (49 CFR 395, subpart B, appendix A, 4.4.2, 7.29).
 */
export function getDescriptionOfLocationRelativeToCity(
  pointLatitude: number,
  pointLongitude: number,
  cityLatitude: number,
  cityLongitude: number,
  cityString: string,
  cityStateString: string,
): string {
  const given = { pointLatitude, pointLongitude, cityLatitude, cityLongitude, cityString, cityStateString };
  const { MetersFromNearestCity, HeadingFromNearestCity } = getELDLocationMetadataRelativeToCity(given);
  const town = cityStateString ? `${cityString}, ${cityStateString}` : cityString;
  const miles = Math.round(MetersFromNearestCity / METERS_PER_MILE);
  return miles === 0 ? town : `${miles} mi ${HeadingFromNearestCity} of ${town}`;
}

function rowOf(latitude: number): number {
  return Math.floor((latitude + 90) / ROW_DEGREES);
}

function formatCellId(row: number, longitude: number): string {
  const column = Math.floor((longitude + 180) * COLUMNS_PER_DEGREE);
  return String(row).padStart(ROW_DIGITS, '0') + String(column).padStart(COLUMN_DIGITS, '0');
}

function splitAtDateLine(west: number, east: number): (readonly [west: number, east: number])[] {
  if (west < -180)
    return [
      [-180, east],
      [west + 360, 180],
    ];
  if (east > 180)
    return [
      [-180, east - 360],
      [west, 180],
    ];
  return [[west, east]];
}
