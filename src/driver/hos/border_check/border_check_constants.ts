/** The border check: a driver looks at the hours as if the border had just been crossed. */
import { CanadaNorth, CanadaSouth, UnitedStates } from '#hos_rules/jurisdiction_constants.ts';

export const BorderCheckRegionNone = 'NONE';

/** In the order in which the page offers them. */
export const BorderCheckRegions = {
  US: UnitedStates,
  CN: CanadaNorth,
  CS: CanadaSouth,
  NONE: BorderCheckRegionNone,
} as const;
export type BorderCheckRegion = (typeof BorderCheckRegions)[keyof typeof BorderCheckRegions];

/** The remark by which the log that the preview adds is known. */
export const BORDER_CHECK_NOTE = 'Border Check Region';

/** Where that log is placed. */
export interface BorderRegionDetails {
  readonly state: string;
  readonly lat?: number;
  readonly lng?: number;
}

const borderCheckRegionTranslatorKeyMap: Readonly<Record<BorderCheckRegion, string>> = {
  NONE: 'hos-region-borderCheckOff',
  US: 'geoUtils-region-unitedStates',
  CS: 'geoUtils-region-canadaSouth',
  CN: 'geoUtils-region-canadaNorth',
};

/** The same, naming the 60th parallel. */
const borderCheckRegionTranslatorParallelKeyMap: Readonly<Record<BorderCheckRegion, string>> = {
  NONE: 'hos-region-borderCheckOff',
  US: 'geoUtils-region-unitedStates',
  CS: 'geoUtils-region-canadaSouthParallel',
  CN: 'geoUtils-region-canadaNorthParallel',
};

/** The operating zone as Canadian reports number it. */
const borderCheckRegionNumberKeyMap: Readonly<Record<BorderCheckRegion, number>> = { NONE: 0, US: 3, CS: 1, CN: 2 };

const borderRegionDetailsMap: Readonly<Partial<Record<BorderCheckRegion, BorderRegionDetails>>> = {
  US: { state: 'TX' },
  CS: { state: 'BC', lat: 49.268036, lng: -123.184028 },
  CN: { state: 'YT', lat: 60.684997, lng: -135.059453 },
};

export const BorderCheckRegionInfo = {
  borderCheckRegionTranslatorKeyMap,
  borderCheckRegionTranslatorParallelKeyMap,
  borderCheckRegionNumberKeyMap,
  borderRegionDetailsMap,
} as const;
