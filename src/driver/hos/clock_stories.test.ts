/*
 * Plays stories of recorded hours through a running driver app and compares what two readers see:
 * the driver on the dials, the officer in the inspection report. The app starts at the story's
 * first moment, the story is recorded, and only then does the driver sign in. The same
 * expectations are checked twice, first online and then after a restart without a connection, so
 * the clocks must come out equal from what the app has kept.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { isHoursViolation } from '#driver/hos/days/hos_chart.ts';
import { selectDriverDialsInfo, selectDriverHosDrivingDialsMap } from '#driver/hos/dials/driver_hos_dials_selectors.ts';
import { selectDriverHosRestbreakEnabled } from '#driver/hos/rules/rest_break_selectors.ts';
import {
  selectDriverHosDotInspectionTimeLeftToday,
  selectDriverHosDotInspectionTimeWorkedInShift,
  selectDriverHosDotInspectionTimeWorkedToday,
} from '#driver/roadside_inspection/recap_selectors.ts';
import { durationRoundingModeUp, msToHoursMinutesString } from '#localization/hos_duration_texts.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { openDay } from '#test/driver/driver_app_days.ts';
import type { ClockTexts } from '#test/hours/clock_stories.ts';
import { clockStories, recordStory, startOfStory } from '#test/hours/clock_stories.ts';

/**
 * Time worked and the length of violations are rounded up; the time left in the report's cycle
 * keeps the formatter's default rounding.
 */
const formatWorked = (ms: number) => msToHoursMinutesString(ms, durationRoundingModeUp);

function readDials(app: DriverApp): ClockTexts {
  const dials = app.select(selectDriverHosDrivingDialsMap);
  // Canada has a driving dial of its own, so its presence among the driver's dials decides which
  // one is read as `drive`.
  const isCanadian = app.select(selectDriverDialsInfo).dials.includes('canadaDrive');
  const alerts = app.select(selectDriverHosChartDetailForToday)?.Alerts.filter(isHoursViolation) ?? [];
  // A missing drive, shift or cycle dial reads as an empty text, but `untilBreak` becomes
  // undefined without the rest break rule. `toEqual` ignores undefined properties, so such a story
  // can leave it out.
  return {
    drive: (isCanadian ? dials.canadaDrive : dials.drive)?.progressLabel ?? '',
    shift: dials.shift?.progressLabel ?? '',
    cycle: dials.cycle?.progressLabel ?? '',
    untilBreak: app.select(selectDriverHosRestbreakEnabled) ? dials.break?.progressLabel : undefined,
    violations: alerts.map(({ Description, TotalTimeMs }) => `${Description} ${formatWorked(TotalTimeMs)}`),
  };
}

function readReport(app: DriverApp) {
  return {
    cycle: msToHoursMinutesString(app.select(selectDriverHosDotInspectionTimeLeftToday)),
    workedToday: formatWorked(app.select(selectDriverHosDotInspectionTimeWorkedToday)),
    workedInShift: formatWorked(app.select(selectDriverHosDotInspectionTimeWorkedInShift)),
  };
}

test.each(Object.entries(clockStories))('%s: the driver’s dials and the officer’s report', async (_, story) => {
  const { clocks, workedToday, workedInShift } = story;
  const app = await startDriverApp({ nowMs: startOfStory(story) });
  recordStory(story);
  await app.signIn('maria');
  for (const isOnline of [true, false]) {
    if (!isOnline) {
      // The connection goes before the restart, so that the restarted app cannot download the
      // hours again.
      app.goOffline();
      await app.restart();
    }
    await openDay(app, 0);
    await app.pass(4 * MILLISECONDS_IN_SECOND);
    // A story that names no violations expects none; one that does replaces the empty list,
    // because its clocks are spread last.
    expect(readDials(app)).toEqual({ violations: [], ...clocks });
    expect(readReport(app)).toEqual({ cycle: clocks.cycle, workedToday, workedInShift });
  }
});
