/** What each of the three gauges says. */

import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import {
  DailyDriveExtension,
  FourHalfHourDriveTime,
  MaxExtendedDriveTimeAvailable,
  MaxReducedDailyRestAvailable,
  MinDailyRestPeriod,
  MinReducedDailyRestPeriod,
  NormalDailyDrivePeriod,
} from '#driver/eu_hos/eu_hos_constants.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

export interface TachographGaugeReading {
  readonly captionId: TranslationKey;
  readonly color: 'primary' | 'danger';
  readonly label: string;
  readonly sublabelId?: TranslationKey;
  /**
   * From 0 to 100, and 0 for anything overdue.
   */
  readonly fillPercent: number;
}

type Figures = Omit<TachographGaugeReading, 'captionId'>;

/**
 * Stands for both an unknown time and exactly 0.
 */
const noFigures: Figures = { color: 'primary', label: '-', fillPercent: 0 };

/**
 * Expects a time of 0 or more. The fill stops at 100, as when 5 hours are left of 4.5.
 */
function left(leftMs: number, wholeMs: number): Figures {
  return {
    color: 'primary',
    label: msToHoursMinutesString(leftMs),
    fillPercent: Math.min(100, (100 * leftMs) / wholeMs),
  };
}

/**
 * Takes the overrun with either sign, since some callers pass a negative remainder and one a
 * positive excess.
 */
function over(byMs: number): Figures {
  return { color: 'danger', label: msToHoursMinutesString(Math.abs(byMs)), fillPercent: 0 };
}

export function readUntilBreakGauge(leftMs: number | undefined): TachographGaugeReading {
  if (leftMs && leftMs < 0) return { captionId: 'liveTacho-gaugeLabel-pastBreak', ...over(leftMs) };
  return {
    captionId: 'liveTacho-gaugeLabel-untilBreak',
    ...(leftMs ? left(leftMs, FourHalfHourDriveTime) : noFigures),
  };
}

/** The backend's time includes the extension, whether or not the driver has one left. */
export function readDailyDriveGauge(leftMs: number | undefined, extensionsTaken: number): TachographGaugeReading {
  const captionId = 'liveTacho-gaugeLabel-remainingDailyDrive';
  if (!leftMs) return { captionId, ...noFigures };
  // Taking the extension off first keeps it out of the regular figure: 5 hours left read as 4:00
  // of 9, a fill of 44.4.
  const regularMs = leftMs - DailyDriveExtension;
  if (regularMs >= 0) return { captionId, ...left(regularMs, NormalDailyDrivePeriod) };
  const mayExtend = extensionsTaken < MaxExtendedDriveTimeAvailable;
  if (mayExtend && leftMs > 0)
    return { captionId, ...left(leftMs, NormalDailyDrivePeriod), sublabelId: 'reusable-verb-extended' };
  // With an extension left, the overrun counts from the extended limit, otherwise from the regular
  // one. For 0:45 left and both taken, 0:45 - 1:00 gives 0:15 over.
  return { captionId, ...over(mayExtend ? leftMs : regularMs), sublabelId: 'reusable-verb-exceeded' };
}

/** The rest has to be over 24 hours after the shift began. */
export function readDailyRestGauge(shiftMs: number, reducedRestsTaken: number): TachographGaugeReading {
  const captionId = 'liveTacho-gaugeLabel-untilDailyRest';
  // 24 - 11 = 13 hours of shift.
  const regularShiftMs = MILLISECONDS_IN_DAY - MinDailyRestPeriod;
  if (shiftMs <= regularShiftMs) return { captionId, ...left(regularShiftMs - shiftMs, regularShiftMs) };
  // A reduced rest stretches the shift to 24 - 9 = 15 hours. With none left the limit stays at 13,
  // which the shift has already passed here, so the next check fails and the overrun is counted
  // from 13.
  const longestShiftMs =
    reducedRestsTaken < MaxReducedDailyRestAvailable ? MILLISECONDS_IN_DAY - MinReducedDailyRestPeriod : regularShiftMs;
  // The fill is now measured against 15 hours: a shift of 14.5 leaves 0:30, or 3.3 percent.
  if (shiftMs <= longestShiftMs)
    return {
      captionId,
      ...left(longestShiftMs - shiftMs, longestShiftMs),
      sublabelId: 'liveTacho-gaugeLabel-reducedRest',
    };
  return { captionId: 'liveTacho-gaugeLabel-pastDailyRest', ...over(shiftMs - longestShiftMs) };
}
