/** How the older model of a report names its inspection types and defects. */

import { catalogueTypeOfKey } from '#driver/dvirs/model/defect_annotations.ts';
import { DVIRDefects, DVIRDefectsByApiType } from '#driver/dvirs/model/dvir_defect_constants.ts';

/**
 * These numbers are the keys of the two tables below, so a new type needs an entry in both.
 * Without one, getInspectionTypeStrFromConst falls back to 'Unspecified'.
 */
export const INSPECTION_TYPE = { UNSET: 0, PRE_TRIP: 1, POST_TRIP: 2, MECHANIC: 3 } as const;
export const ACTION = { CREATE: 1, UPDATE: 2, DELETE: 3 } as const;

export const inspectionTypeConstToKey: Readonly<Record<number, string>> = {
  0: 'UNSPECIFIED',
  1: 'PRE_TRIP',
  2: 'POST_TRIP',
  3: 'MECHANIC',
};

export const inspectionTypeConstToStr: Readonly<Record<number, string>> = {
  0: 'Unspecified',
  1: 'Pre-trip',
  2: 'Post-trip',
  3: 'Mechanic',
};

export function getInspectionTypeStrFromConst(inspectionType: number): string {
  return inspectionTypeConstToStr[inspectionType] ?? 'Unspecified';
}

/**
 * Both lookups below draw on this list, so a defect whose Type lies outside 1 to ROOF is unknown
 * to either of them.
 */
const legacyDefects = Object.values(DVIRDefectsByApiType).filter(({ Type }) => Type >= 1 && Type <= DVIRDefects.ROOF);

export const LEGACY_DEFECT_MAP: Readonly<Record<string, number>> = Object.fromEntries(
  legacyDefects.map(({ ApiType, Type }) => [ApiType, Type]),
);

/** All others go by their label. */
const ownLegacyNames: Readonly<Record<number, string>> = {
  [DVIRDefects.BELTS_HOSES]: 'belts and hoses',
  [DVIRDefects.DEFROSTER_HEATER]: 'defroster/heater',
  [DVIRDefects.FRAME_ASSEMBLY]: 'frame and assembly',
  [DVIRDefects.SUSPENSION]: 'suspension system',
  [DVIRDefects.WHEELS_RIMS]: 'wheels and rims',
};

/**
 * The input is lowercased before comparing, so the entries in ownLegacyNames must be lower case to
 * match. "Wheels and Rims" finds WHEELS_RIMS through its own entry, which replaces the label in
 * the comparison.
 */
export function getDefectConstFromLegacyStr(name: string): number | undefined {
  const wanted = name.toLowerCase();
  return legacyDefects.find(({ Type, Label }) => (ownLegacyNames[Type] ?? Label.toLowerCase()) === wanted)?.Type;
}

/**
 * A number is passed through without a check against the catalogue. A string is tried as a
 * catalogue key first and as an older name second, and undefined means that neither knew it.
 */
export function getDefectConstFromStrOrNumber(value: string | number): number | undefined {
  return typeof value === 'number' ? value : (catalogueTypeOfKey(value) ?? getDefectConstFromLegacyStr(value));
}
