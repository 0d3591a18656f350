/*
 * Plays through nights in the driver app to show that an exemption covers the shift it was claimed
 * for and doesn't reach into the next. Both tests record hours, sign in, claim through the form's
 * actions, go off duty, and restart the app hours later for a new shift whose dials must show the
 * plain limits. Because time moves on only as the steps let it pass, their order and length decide
 * the expected labels. One test adds withdrawing and claiming again, with and without a network;
 * the other moves the start of the driver's day in between.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { selectDriverHosChartDetails } from '#driver/hos/charts/chart_details_selectors.ts';
import { isHoursViolation } from '#driver/hos/days/hos_chart.ts';
import { selectDriverHosDrivingDialsMap } from '#driver/hos/dials/driver_hos_dials_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosDailyLogExemptionRowsInfo } from '#driver/hos/exemption_eligibility/exemption_rows_selectors.ts';
import {
  driverHosExemptionsSelectExemption,
  driverHosExemptionsToggleExemption,
} from '#driver/hos/exemptions/exemptions_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { ExemptionTypeAdverseWeather, ExemptionTypeBigDay } from '#hos_rules/exemption_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { changeHoursSettings } from '#local/cloud/hours/hours_settings.ts';
import { standingOf } from '#local/cloud/hours/standings.ts';
import { navigateToDriverHosHomePage } from '#navigation/navigate_to_driver_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { openDay } from '#test/driver/driver_app_days.ts';
import { instantOf } from '#test/hours/hos_scenarios.ts';
import { recordHours } from '#test/hours/hours_stories.ts';

/**
 * Hours may run past 24: '29:00' stands for 05:00 on 5 June. The difference of two such instants
 * also serves as a duration.
 */
const at = (clock: string) => instantOf(`2024-06-04 ${clock}`);
const SOON_MS = 10 * MILLISECONDS_IN_SECOND;

const violationsOf = (app: DriverApp) =>
  app.select(selectDriverHosChartDetails).flatMap(({ Alerts }) => Alerts.filter(isHoursViolation));
/**
 * A missing dial gives undefined here, which fails the comparison with the expected labels.
 */
const dialsOf = (app: DriverApp) => {
  const { drive, shift } = app.select(selectDriverHosDrivingDialsMap);
  return [drive?.progressLabel, shift?.progressLabel];
};

/** The phone lies in a drawer meanwhile. */
async function wakeAt(app: DriverApp, clock: string): Promise<void> {
  // Leaves the running app a moment to finish its work before it is killed.
  await app.pass(SOON_MS);
  await app.kill();
  // Advances by the difference, so the app starts at exactly this time however long the earlier
  // steps took. The time must lie ahead of the phone's clock.
  await app.phone.clock.advance(at(clock) - app.phone.clock.nowMs());
  await app.start();
  await app.pass(SOON_MS);
}

async function change(app: DriverApp, dutyStatus: DutyStatusId): Promise<void> {
  // The new entry is a copy of the current log with a new status and times, so there has to be one
  // to copy from.
  const current = app.select(selectDriverHosCurrentHosLog);
  if (!current) throw new Error('He has no log');
  const logAtMs = app.phone.clock.nowMs();
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus }));
  await app.pass(SOON_MS);
}

/**
 * 49 CFR 395.1(o): the window of the shift that began at 10:00 ends at 02:00, so driving until 01:20 is legal. Adverse
 * driving, 395.1(b)(1), gives 13 hours at the wheel. Either way the shift that begins at 11:30 has 11 hours in 14.
 */
const stories = [
  ['the 16-hour day on the charts alone', ExemptionTypeBigDay, false, '10:00 ON IL, 15:30 D, 20:00 OFF, 20:30 D'],
  ['the 16-hour day', ExemptionTypeBigDay, true, '10:00 ON IL, 15:30 D, 20:00 OFF, 20:30 D'],
  ['adverse driving', ExemptionTypeAdverseWeather, false, '12:00 ON IL, 12:30 D, 18:00 OFF, 18:30 D'],
] as const;

// Each of the three stories runs twice, which makes six cases. The title takes the five elements
// of a case in order.
test.each(stories.flatMap((story) => [[...story, 'with'] as const, [...story, 'without'] as const]))(
  '%s, claimed after midnight, is for that shift alone (%s, %s, %s; %s a network)',
  async (...story) => {
    const [, selectedExemption, hasShiftBasedBigDayExemptionEnabled, day, network] = story;
    const app = await startDriverApp({ nowMs: at('01:05') });
    // The hours are recorded before signing in, so that the app finds them there. The last entry
    // is driving, which goes on past midnight until the change to off duty.
    recordHours({ driver: 'maria', log: [`2024-06-03: ${day}`], flags: { hasShiftBasedBigDayExemptionEnabled } });
    await app.signIn('maria');
    await openDay(app, 0);
    if (network === 'without') app.goOffline();
    await app.pass(at('01:10') - app.phone.clock.nowMs());
    const rowOf = () =>
      app.select(selectDriverHosDailyLogExemptionRowsInfo).filter((row) => row.exemptionType === selectedExemption);

    // The toggle carries nothing but the notes, so the exemption and its time have to be chosen
    // before it.
    app.dispatch(driverHosExemptionsSelectExemption({ selectedExemption }));
    app.dispatch(globalChangeField({ field: 'driverHosExemptionsClaim.applyForTimeMs', value: at('01:10') }));
    app.dispatch(driverHosExemptionsToggleExemption({ notes: 'Snow' }));
    await app.pass(at('01:20') - app.phone.clock.nowMs());
    await change(app, OFF_DUTY_ID);
    // No violation may remain, and exactly one row of this type may be there. In the story of
    // adverse driving the wheel time is 5:30 plus 6:50, or 12:20, which is over 11 hours but
    // within 13.
    expect([violationsOf(app), rowOf()]).toMatchObject([[], [{ hasClaimed: true }]]);

    // Withdrawn where the day shows it, the night's driving breaks the rules; claimed again, it doesn't.
    const [{ claimedForMs } = {}] = rowOf();
    // With true the toggle withdraws the claim, which has to be confirmed; with false it claims
    // again. So violations are expected exactly when hasClaimed is true: without the 16-hour day,
    // the window that opened at 10:00 closes at midnight.
    for (const hasClaimed of [true, false]) {
      app.dispatch(driverHosExemptionsSelectExemption({ selectedExemption, hasClaimed, claimedForMs }));
      app.dispatch(globalChangeField({ field: 'driverHosExemptionsClaim.applyForTimeMs', value: at('01:10') }));
      app.dispatch(driverHosExemptionsToggleExemption({ notes: 'Snow' }));
      if (hasClaimed) app.press('reusable-verb-proceed');
      await app.pass(SOON_MS);
      expect(violationsOf(app).length > 0).toBe(hasClaimed);
    }

    // Off duty since 01:20, the driver has rested for 10:10, enough for a new shift.
    await wakeAt(app, '11:30');
    await change(app, ON_DUTY_ID);
    // The flag of a chart finds its shift once that has lasted for a moment.
    app.dispatch(navigateToDriverHosHomePage());
    // With the ten seconds inside change, 70 seconds of the shift have passed: 14:00:00 less 1:10
    // is 13:58:50, shown as 13:58. The wheel time is untouched at 11:00.
    await app.pass(MILLISECONDS_IN_MINUTE);
    expect([violationsOf(app), dialsOf(app)]).toEqual([[], ['11:00', '13:58']]);
    // In the other cases the app stays offline to the end, so the cloud can't have heard of the
    // claim.
    if (network === 'with') {
      const { summary, days } = standingOf(demoDrivers.maria);
      expect(days.flatMap(({ alerts }) => alerts)).toEqual([]);
      // Less than 14 hours must remain; a 16-hour day carried over would leave nearly 16.
      expect(summary.shiftRemainingMs).toBeLessThan(at('14:00') - at('00:00'));
    }
  },
);

/** The morning of the 4th is part of the 3rd by then, and the chart of the 4th holds the next shift's beginning. */
test.each([
  ['adverse driving', ExemptionTypeAdverseWeather, true, 'before'],
  ['the 16-hour day on the charts alone', ExemptionTypeBigDay, false, 'before'],
  ['the 16-hour day on the charts alone', ExemptionTypeBigDay, false, 'after'],
] as const)(
  '%s stays with its shift when the office has the driver’s days begin at noon (%s, %s, sent %s it)',
  async (...story) => {
    const [, selectedExemption, hasShiftBasedBigDayExemptionEnabled, sent] = story;
    const app = await startDriverApp({ nowMs: at('09:55') });
    recordHours({
      driver: 'maria',
      log: ['2024-06-04: 05:00 ON IL, 06:00 D'],
      flags: { hasShiftBasedBigDayExemptionEnabled },
    });
    await app.signIn('maria');
    await openDay(app, 0);
    // Offline, the claim and the change of status wait on the phone and are sent only after the
    // day's start has moved. In the 'before' cases they go out first.
    if (sent === 'after') app.goOffline();
    app.dispatch(driverHosExemptionsSelectExemption({ selectedExemption }));
    app.dispatch(globalChangeField({ field: 'driverHosExemptionsClaim.applyForTimeMs', value: at('09:50') }));
    app.dispatch(driverHosExemptionsToggleExemption({ notes: 'Snow' }));
    await change(app, OFF_DUTY_ID);
    changeHoursSettings(demoDrivers.maria, { eldDayStartHour: 12 });
    app.goOnline();
    // This is 05:00 the next morning, some 19 hours after going off duty, so a new shift begins.
    await wakeAt(app, '29:00');
    await change(app, ON_DUTY_ID);
    app.dispatch(navigateToDriverHosHomePage());
    await app.pass(MILLISECONDS_IN_MINUTE);
    expect(dialsOf(app)).toEqual(['11:00', '13:58']);

    // A claim that the driver withdraws doesn't pass to the next shift either.
    await openDay(app, 1);
    // Searches by the claim and not by the type, so the check below also proves which exemption
    // the earlier day kept. For a row that stands for a chart's flag, claimedForMs is undefined.
    const [claimed] = app.select(selectDriverHosDailyLogExemptionRowsInfo).filter(({ hasClaimed }) => hasClaimed);
    expect(claimed).toMatchObject({ exemptionType: selectedExemption });
    const { claimedForMs } = claimed ?? {};
    app.dispatch(driverHosExemptionsSelectExemption({ selectedExemption, hasClaimed: true, claimedForMs }));
    app.dispatch(driverHosExemptionsToggleExemption({ notes: '' }));
    app.press('reusable-verb-proceed');
    await app.pass(MILLISECONDS_IN_MINUTE);
    // A further minute has passed since the last reading: about 130 seconds into the shift,
    // 13:57:50 are left. A claim that moved to this shift would show more.
    expect(dialsOf(app)).toEqual(['11:00', '13:57']);
    expect(standingOf(demoDrivers.maria).summary.shiftRemainingMs).toBeLessThan(at('14:00') - at('00:00'));
  },
);
