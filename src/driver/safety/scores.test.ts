/*
 * Runs the driver app against the local demo cloud and reads the safety selectors as its state
 * changes: periods and web addresses, coachable events, and a change of the viewing driver. The
 * last test needs no app, as it calls the selectors' `resultFunc` with inputs of its own. The
 * first import is there for its side effects alone.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { addCalendarDays, startOfDayMs } from '#core/time/date_time.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  selectDriverCoachableSafetyEvents,
  selectDriverNumCoachableSafetyEvents,
  selectDriverSafetyEventIsPending,
} from '#driver/safety/coaching/coachable_events_selectors.ts';
import {
  selectDriverCurrentDriverSafetyScore,
  selectDriverGamificationRank,
  selectDriverPeerLeaderboard,
} from '#driver/safety/leaderboard/leaderboard_selectors.ts';
import type { DriverSafetyScore } from '#driver/safety/safety_score_types.ts';
import { selectDriverSafetyWebviewUrl } from '#driver/safety/safety_webview_selectors.ts';
import {
  driverScoreDashboardPageChangeDates,
  driverScoreDashboardPageChangeDateTab,
} from '#driver/safety/score_dashboard_actions.ts';
import {
  selectDriverSafetyScore,
  selectDriverScoreDashboardDurationMs,
} from '#driver/safety/score_dashboard_selectors.ts';
import { selectGlobalNowMsWithHoursPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { makeHoursOfLastDays } from '#local/cloud/hours/driver_hours.ts';
import type { DriverSafetyWebviewTabName } from '#navigation/driver_paths_constants.ts';
import {
  navigateToDriverCoachableEventDetail,
  navigateToSafetyWebview,
} from '#navigation/navigate_to_driver_actions.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

/**
 * Fills in the demo hours before the sign-in, so that they exist when the app first asks for
 * scores. The `30d` period covers 31 calendar days with today, and with the period before it that
 * makes 62.
 */
async function signIn(username: DemoDriver) {
  const app = await startDriverApp();
  // A month is compared with the one before.
  makeHoursOfLastDays(62);
  await app.signIn(username);
  return app;
}

test('each period has its own days, its own scores and its own web page', async () => {
  const app = await signIn('maria');
  // Gives the length of the chosen period and the distance driven in it. Some time passes before
  // the wait, because right after a change of dates the former period's result may still be in the
  // state and would end the wait at once.
  const readPeriod = async () => {
    await app.pass(1000);
    await app.until((state) => selectDriverSafetyScore(state) !== 'loading');
    // The cast holds because the wait has just ended on something other than `loading`.
    const { scoreLatest, scorePrevious } = app.select(selectDriverSafetyScore) as DriverSafetyScore;
    expect(scorePrevious?.currentDriverSafetyReport?.safetyPercent).toBeGreaterThan(0);
    return [
      app.select(selectDriverScoreDashboardDurationMs),
      scoreLatest?.currentDriverSafetyReport?.distanceMeters ?? 0,
    ] as const;
  };
  // Strips everything up to the organization's number, which leaves the page and its query to
  // compare.
  const readAddress = (tabName?: DriverSafetyWebviewTabName) => {
    app.dispatch(navigateToSafetyWebview(tabName));
    return app.select(selectDriverSafetyWebviewUrl).replace(/.*\/o\/\d+\//, '');
  };
  const hourMs = app.select(selectGlobalNowMsWithHoursPrecision);
  const week = await readPeriod();
  app.dispatch(driverScoreDashboardPageChangeDateTab('30d'));
  const month = await readPeriod();
  // Days -5 to -3, both included, are three whole days. They are set while `30d` is still chosen
  // and take effect only with the next action.
  app.dispatch(driverScoreDashboardPageChangeDates([addCalendarDays(hourMs, -5), addCalendarDays(hourMs, -3)]));
  app.dispatch(driverScoreDashboardPageChangeDateTab('custom'));
  const own = await readPeriod();
  // Today counts besides the 7 or 30 former days, so these are 3, 8 and 31 days, each less one
  // millisecond.
  expect([own[0], week[0], month[0]]).toEqual([259_199_999, 691_199_999, 2_678_399_999]);
  // The longer period must show the greater distance, which a result left over from another period
  // would not.
  expect(own[1]).toBeLessThan(week[1]);
  expect(week[1]).toBeLessThan(month[1]);

  // Without a tab's name the address has the default of 7 * 86,400 = 604,800 seconds, even though
  // a custom range is chosen. With one it has the three custom days, which end just before the
  // midnight that opens day -2.
  expect(readAddress()).toBe(`driver?duration=604800&end_ms=${hourMs}`);
  expect(readAddress('inbox')).toBe(
    `driver/inbox?duration=259200&end_ms=${startOfDayMs(addCalendarDays(hourMs, -2)) - 1}`,
  );
  // This range lies wholly ahead, so its end is cut to the clock and its negative length becomes
  // 0.
  app.dispatch(driverScoreDashboardPageChangeDates([addCalendarDays(hourMs, 2), addCalendarDays(hourMs, 3)]));
  expect(readAddress('driver')).toBe(`driver?duration=0&end_ms=${hourMs}`);
});

test('an event without video is pending, and one with only a blurred video is not', async () => {
  const app = await signIn('tom');
  await app.until(selectDriverCoachableSafetyEvents);
  const events = app.select(selectDriverCoachableSafetyEvents) ?? [];
  // The pending selector takes no event as an argument, so each of the three is opened before it
  // is read.
  const kinds = events.slice(0, 3).map(({ deviceId, harshEventMs, dashcamEvent }) => {
    app.dispatch(navigateToDriverCoachableEventDetail({ deviceId, eventMs: harshEventMs }));
    return [app.select(selectDriverSafetyEventIsPending), Boolean(dashcamEvent?.forwardBlurredVideoUrl)];
  });
  // The first event has no blurred video either and yet isn't pending, so the lack of that one
  // video doesn't decide it.
  expect(kinds).toEqual([
    [false, false],
    [true, false],
    [false, true],
  ]);
});

test('a driver who takes over the view without a network sees nothing of his co-driver', async () => {
  const app = await signIn('tom');
  await app.addCoDriver('dana');
  const readScores = () => [
    app.select(selectDriverGamificationRank),
    app.select(selectDriverCurrentDriverSafetyScore),
    app.select(selectDriverSafetyScore),
    app.select(selectDriverNumCoachableSafetyEvents),
  ];
  // Waits for a count other than 0, so that the 0 expected after the change of driver means
  // something.
  await app.until(selectDriverNumCoachableSafetyEvents);
  const ofTom = readScores();
  app.goOffline();
  app.dispatch(driverChangeViewingDriverId(demoDrivers.dana));
  // Offline nothing can be fetched for the driver now in view, so each selector must fall back to
  // its empty value instead of keeping the other's figures.
  expect(readScores()).toEqual([null, null, 'loading', 0]);
  app.dispatch(driverChangeViewingDriverId(demoDrivers.tom));
  // Still offline, the first driver's figures return, so the change of view has hidden them and
  // not thrown them away.
  expect(readScores()).toEqual(ofTom);
});

test('a driver who is not among the listed comes last, and one who has not driven is unranked', () => {
  // The report has a rank although nothing was driven, so the unranked row and the null rank can't
  // be put down to a missing rank.
  const own = { rank: '14', safetyPercent: 0, drivingTimeMs: 0, displayedTotalHarshEvents: 0, overSpeedLimitMs: 0 };
  const leaderboard = { peerGroupSize: 14, currentDriverSafetyReport: own, rankedSafetyReports: null };
  expect(
    selectDriverPeerLeaderboard.resultFunc({ id: 7, peerGroupTag: null, group: null, leaderboard }, 7, 'Sam'),
  ).toEqual([{ rank: '14', safetyPercent: 0, driverId: 7, driverName: 'Sam', unranked: true }]);
  expect(selectDriverGamificationRank.resultFunc(own)).toBeNull();
  // A website score of 0 leaves the report's 71 in place, whereas 88 takes precedence over it.
  expect(
    [0, 88].map((ofWebsite) =>
      selectDriverCurrentDriverSafetyScore.resultFunc({ ...own, safetyPercent: 71 }, ofWebsite, true),
    ),
  ).toEqual([71, 88]);
});
