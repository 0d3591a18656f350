/** Samples for the gallery. */

import { DialsCanadaNorth, DialsCanadaSouth, DialsUS } from '#driver/hos/dials/dial_constants.ts';
import type { HosDialsInfo, HosDialsMap } from '#driver/hos/dials/dial_types.ts';

/**
 * Each row is one set of dials with the size of its slots: the set of five gets the smallest, the
 * lone driving dial the largest.
 */
export const mockDialsInfos: readonly HosDialsInfo[] = [
  { dials: DialsUS, size: 150 },
  { dials: DialsCanadaSouth, size: 110 },
  { dials: DialsCanadaNorth, size: 150 },
  { dials: ['drive'], size: 270 },
];

/**
 * `as const` keeps 'primary' a literal; as a plain string it would not fit the color type of the
 * map below.
 */
const calm = { color: 'primary', fillPercent: 60 } as const;
const offDuty = { ...calm, labelId: 'hos-label-offDuty' } as const;

/**
 * The record type demands an entry for each dial type, so a new type needs a sample here. Times
 * and fills agree: 0:25 of 11 hours is about 4%, and the 60% of the calm dials matches 42:00 of 70
 * hours or 1:12 of 2.
 */
export const mockDialsMap: HosDialsMap = {
  break: {
    type: 'break',
    labelId: 'hos-gaugeLabel-untilBreak',
    color: 'danger',
    fillPercent: 0,
    progressLabel: '0:00',
    progressSublabelId: 'reusable-nounUpperCase-violation',
  },
  drive: {
    type: 'drive',
    labelId: 'reusable-noun-drive',
    color: 'warning',
    fillPercent: 4,
    progressLabel: '0:25',
    progressSublabelId: 'reusable-nounUpperCase-warning',
  },
  shift: { ...calm, type: 'shift', labelId: 'reusable-noun-shift', progressLabel: '8:24' },
  cycle: { ...calm, type: 'cycle', labelId: 'hos-label-cycle', progressLabel: '42:00' },
  canadaDrive: { ...calm, type: 'canadaDrive', labelId: 'reusable-verb-driving', progressLabel: '7:48' },
  canadaOnDuty: { ...calm, type: 'canadaOnDuty', labelId: 'hos-label-onDuty', progressLabel: '8:24' },
  canadaNonResetOffDuty: {
    ...offDuty,
    type: 'canadaNonResetOffDuty',
    labelNumHours: 2,
    progressLabel: '1:12',
    progressBarFill: 40,
  },
  canadaDailyOffDuty: { ...offDuty, type: 'canadaDailyOffDuty', labelNumHours: 10, progressLabel: '6:00' },
  canadaNorthShiftReset: { ...offDuty, type: 'canadaNorthShiftReset', labelNumHours: 8, progressLabel: '4:48' },
};
