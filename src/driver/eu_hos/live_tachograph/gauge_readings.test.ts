/*
 * Checks the three gauges' readings on either side of each limit, with each reading folded into
 * one line of text: caption, color, label, fill and, if there is one, sublabel.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  readDailyDriveGauge,
  readDailyRestGauge,
  readUntilBreakGauge,
} from '#driver/eu_hos/live_tachograph/gauge_readings.ts';

const hours = (count: number) => count * MILLISECONDS_IN_HOUR;
/**
 * The default covers readings without a sublabel: they give an empty word, and the space it leaves
 * is trimmed off.
 */
const lastWordOf = (id = '') => id.split('-').at(-1);

// The same time is read with and without exceptions left. At 14.5 hours of shift, one reduced rest
// taken leaves 0:30 of 15 hours, while three taken make it 1:30 past 13.
test.each([
  [readUntilBreakGauge(hours(2)), 'untilBreak primary 2:00 44.4'],
  [readUntilBreakGauge(hours(5)), 'untilBreak primary 5:00 100.0'],
  [readUntilBreakGauge(0), 'untilBreak primary - 0.0'],
  [readUntilBreakGauge(hours(-0.5)), 'pastBreak danger 0:30 0.0'],
  [readDailyDriveGauge(hours(5), 0), 'remainingDailyDrive primary 4:00 44.4'],
  [readDailyDriveGauge(hours(0.75), 0), 'remainingDailyDrive primary 0:45 8.3 extended'],
  [readDailyDriveGauge(hours(0.75), 2), 'remainingDailyDrive danger 0:15 0.0 exceeded'],
  [readDailyDriveGauge(hours(-1), 0), 'remainingDailyDrive danger 1:00 0.0 exceeded'],
  [readDailyDriveGauge(hours(-1), 2), 'remainingDailyDrive danger 2:00 0.0 exceeded'],
  [readDailyRestGauge(hours(12), 0), 'untilDailyRest primary 1:00 7.7'],
  [readDailyRestGauge(hours(14.5), 1), 'untilDailyRest primary 0:30 3.3 reducedRest'],
  [readDailyRestGauge(hours(14.5), 3), 'pastDailyRest danger 1:30 0.0'],
  [readDailyRestGauge(hours(19.5), 1), 'pastDailyRest danger 4:30 0.0'],
])('case %#', ({ captionId, color, label, fillPercent, sublabelId }, text) => {
  expect([lastWordOf(captionId), color, label, fillPercent.toFixed(1), lastWordOf(sublabelId)].join(' ').trim()).toBe(
    text,
  );
});
