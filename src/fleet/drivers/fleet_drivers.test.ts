/*
 * Drives the whole fleet app against the demo's data, then checks the text helpers on their own.
 * The app tests sign in, dispatch actions as the pages do, let time pass and read the result
 * through selectors. Within one test the steps build on each other, since filters, open pages and
 * counters stay as the step before left them. The table tests at the end need no app and pin down
 * the limits at which a text or a status changes.
 */
import '#test/apps/as_fleet_app.ts';
import { describe, expect, test } from 'vitest';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  fleetHosClearFilterState,
  fleetHosExitDetailsPage,
  fleetHosNavigateToDriverHosDetailsPage,
  fleetHosSetState,
  fleetHosSubmitFeedback,
  fleetHosToggleDutyStatusFilter,
} from '#fleet/driver_hours/fleet_hos_actions.ts';
import { selectFleetHosFeedbackRating, selectFleetHosState } from '#fleet/driver_hours/fleet_hos_selectors.ts';
import { initialFleetHosState } from '#fleet/driver_hours/fleet_hos_state.ts';
import { formatAvailableTomorrow, formatCycleUse, statusOfClock } from '#fleet/drivers/details/hos_clock_texts.ts';
import {
  selectFleetHosDetailsPageDriverId,
  selectFleetHosDetailsSubscriptionResults,
} from '#fleet/drivers/details/hos_details_selectors.ts';
import { mockDriverNearLimit } from '#fleet/drivers/fleet_hos_mocks.ts';
import { selectFleetDriverListSubscription } from '#fleet/drivers/fleet_hos_subscriptions_selectors.ts';
import { violationStatusOf } from '#fleet/drivers/hos_violations.ts';
import { hosLogsAreInCanada } from '#fleet/drivers/last_location.ts';
import { formatUrgentClock, mostUrgentClockOf } from '#fleet/drivers/list/driver_rows.ts';
import {
  selectFleetDriversListDrivers,
  selectFleetDriversListDriversCount,
  selectFleetHosNumActiveFilters,
} from '#fleet/drivers/list/drivers_list_selectors.ts';
import { fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { DRIVING_ID, NO_DATA_ID } from '#hos_rules/duty_status_constants.ts';
import { ViolationStatus } from '#hos_rules/violation_status.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { driverCases } from '#local/cloud/demo/fleet_drivers.ts';
import { demoTags, tagIdsOfDriver } from '#local/cloud/demo/tags.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { moveWorldClock } from '#local/world_clock.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToDriverList,
  navigateToFleetDriverHosDetails,
  navigateToFleetHosFeedbackTextPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';
import { toastTitlesOf } from '#test/fleet/fleet_vehicles.ts';

const SECOND = MILLISECONDS_IN_SECOND;
const MINUTE = MILLISECONDS_IN_MINUTE;

/**
 * Returns once the list has arrived. An empty list would end the wait too, as an array is truthy,
 * so tests that need drivers must check for them.
 */
async function openList(user: DemoUser = 'ines'): Promise<FleetApp> {
  const app = await startFleetApp();
  await app.signIn(user);
  app.dispatch(navigateToDriverList());
  await app.until(selectFleetDriversListDrivers);
  return app;
}

const listOf = (app: FleetApp) => app.select(selectFleetDriversListDrivers) ?? [];

/**
 * Dispatches the actions in turn and lets two seconds pass before reading, so that their effects
 * can come in. The ids keep the order of the list. Some tests ignore the result and use this just
 * to act and wait.
 */
async function idsAfter(app: FleetApp, ...actions: readonly Dispatchable[]): Promise<number[]> {
  for (const action of actions) app.dispatch(action);
  await app.pass(2 * SECOND);
  return listOf(app).map(({ id }) => id);
}

test('the demo’s cases read as they should, and the clocks run on without a new subscription', async () => {
  const app = await openList();
  const driver = (id: number) => listOf(app).find((listed) => listed.id === id);
  // Looks the driver up anew at each call, which the wait further down relies on to notice a
  // change. The result is undefined if the driver is not listed or has no clock to show.
  const clockOf = (id: number) => {
    const listed = driver(id);
    const clock = listed && mostUrgentClockOf(listed);
    return listed && clock && [formatUrgentClock(clock), violationStatusOf(listed)];
  };
  expect(app.select(selectFleetDriversListDriversCount)).toBe(60);
  expect(clockOf(driverCases.nearLimit)).toEqual(['0:20 Drive Remaining', ViolationStatus.Nearing]);
  // In violation, the time is how long the limit was exceeded, not what remains. The trailing
  // space belongs to the expected text.
  expect(clockOf(driverCases.inViolation)).toEqual(['0:20 Shift Driving Limit ', ViolationStatus.CurrentlyIn]);
  expect(driver(driverCases.inCanada)).toMatchObject({ lastLocationInCanada: true });
  expect(driver(driverCases.exempt)).toMatchObject({
    eldExempt: true,
    currentVehicle: { name: 'Unit 110', location: { length: 1 } },
  });
  expect(driver(driverCases.withoutLogs)).toMatchObject({
    currentVehicle: null,
    hosLogsSummary: { currentDutyStatusCode: NO_DATA_ID },
  });

  const subscription = app.select(selectFleetDriverListSubscription);
  // This driver had 20 minutes of driving left, so 25 minutes later he is five past the limit and
  // must change from Nearing to CurrentlyIn.
  moveWorldClock(25 * MINUTE);
  await app.until(() => clockOf(driverCases.nearLimit)?.[1] === ViolationStatus.CurrentlyIn);
  // `toBe` compares identity: an equal subscription built anew would fail here, so the change came
  // from the moving clock.
  expect(app.select(selectFleetDriverListSubscription)).toBe(subscription);
});

test('text, tags and statuses narrow the list together; a restart forgets them and keeps the rest', async () => {
  const app = await openList();
  const featureSet = FleetTagSetFeature.DriversListFilters;
  // The spaces around the query must not matter. It stays in force for the following steps, which
  // narrow these three drivers further.
  expect(await idsAfter(app, fleetHosSetState({ driverSearchQuery: ' whit ' }))).toEqual([
    1151,
    demoDrivers.dana,
    demoDrivers.eli,
  ]);
  expect(
    await idsAfter(app, fleetTagSelectTagIds({ featureSet, tagIds: [demoTags.trainees, demoTags.toronto] })),
  ).toEqual([1151]);
  // Leaves nobody, because a driver must match the text, the tags and the status at once.
  expect(await idsAfter(app, fleetHosToggleDutyStatusFilter(DRIVING_ID))).toEqual([]);
  // Text, two tags and one status are in force at this point, yet the count is two.
  expect(app.select(selectFleetHosNumActiveFilters)).toBe(2);
  // Clearing the filters leaves the search text in place, so its three matches return and not the
  // whole list.
  expect(await idsAfter(app, fleetHosClearFilterState())).toHaveLength(3);

  // Sets a filter again so that, along with the search text, there is something for the restart to
  // forget.
  app.dispatch(fleetHosToggleDutyStatusFilter(DRIVING_ID));
  app.dispatch(fleetHosSetState({ hosDetailsPageViews: 4, hosTooltipHasBeenDismissed: true }));
  await app.restart();
  // Compares the whole state, so a filter or a query that outlived the restart would fail this as
  // well as a lost counter.
  expect(app.select(selectFleetHosState)).toEqual({
    ...initialFleetHosState,
    hosDetailsPageViews: 4,
    hosTooltipHasBeenDismissed: true,
  });
});

test('a manager of one state gets its drivers, and nobody else’s hours; nor are a former driver’s shown for the next', async () => {
  const app = await openList('milo');
  // The set holds the first tag of each listed driver. It equals a set of one tag only if they all
  // share that tag and the list is not empty.
  expect(new Set(listOf(app).map(({ id }) => tagIdsOfDriver(drivers.get(id))[0]))).toEqual(
    new Set([demoTags.milwaukee]),
  );
  const own = listOf(app)[0]?.id ?? 0;
  app.dispatch(navigateToFleetDriverHosDetails(own));
  // Waits for this driver's hours to arrive, so that the store holds a former result when the next
  // page opens.
  await app.until(
    (state) => selectFleetHosDetailsSubscriptionResults(state)?.hosLogsDetail?.[0]?.cycleSetting.maxOnHours === 70,
  );
  for (const driverId of [demoDrivers.maria, demoDrivers.sam]) {
    app.dispatch(navigateToFleetDriverHosDetails(driverId));
    // Read straight after navigating, before an answer can have come. The store still holds the
    // former driver, and the comparison of ids must hide him.
    expect(app.select(selectFleetHosDetailsSubscriptionResults)).toBeUndefined();
    // The page of a driver whose hours are refused closes, since it would wait for ever.
    await app.until((state) => selectFleetHosDetailsPageDriverId(state) === own);
  }
  // One toast for each of the two refused drivers; the page that was allowed adds none.
  expect(toastTitlesOf(app)).toEqual(Array(2).fill('fleet-vehicle-show-incorrect-permissions-header'));
});

test('a driver who has taken a truck of another depot is listed without it', async () => {
  const app = await startFleetApp();
  // Changed before the sign-in, so the first list this manager receives already includes the
  // driver.
  drivers.change(demoDrivers.tom, { tagIds: [demoTags.milwaukee] });
  await app.signIn('milo');
  app.dispatch(navigateToDriverList());
  await app.until(selectFleetDriversListDrivers);
  // Also proves that the driver is listed: if he were not found, the optional chain would give
  // undefined, which is not null.
  expect(listOf(app).find(({ id }) => id === demoDrivers.tom)?.currentVehicle).toBeNull();
});

test('the tenth look asks for feedback, and so does the thirtieth only until some was sent', async () => {
  const app = await openList();
  // Sets the counter one short, because opening the page adds the missing look. Leaving it is what
  // may bring up the rating page, so the page is read after the exit.
  async function pageAfterLook(number: number): Promise<string> {
    app.dispatch(fleetHosSetState({ hosDetailsPageViews: number - 1 }));
    await idsAfter(app, fleetHosNavigateToDriverHosDetailsPage({ driverId: demoDrivers.maria }));
    await idsAfter(app, fleetHosExitDetailsPage());
    return app.page;
  }
  const { driverList, driverHosFeedbackRating } = KorvaneFleetPaths;
  // The eleventh look goes first because it leaves the list open, while the tenth leaves the
  // rating page open for the next step.
  expect([await pageAfterLook(11), await pageAfterLook(10)]).toEqual([driverList, driverHosFeedbackRating]);
  await idsAfter(app, fleetHosSubmitFeedback({ ratingSkipped: true }));
  // A skipped rating does not count as sent feedback, so the thirtieth look asks again. The
  // current page is read before that look begins, as array elements are evaluated in order.
  expect([app.page, await pageAfterLook(30)]).toEqual([driverList, driverHosFeedbackRating]);
  // The rating is sent although the text is skipped, and the mutation's text then ends with the
  // delimiter and the 4.
  await idsAfter(
    app,
    fleetHosSetState({ feedbackRating: 4 }),
    navigateToFleetHosFeedbackTextPage(),
    fleetHosSubmitFeedback({ textSkipped: true }),
  );
  expect(app.actions.findLast(globalMutate.guard)?.payload.variables.text).toMatch(/@@KORVANE_HOS_RATING@@4$/);
  // Two pages had to close to get back to the list, and the rating is forgotten. The hundredth
  // look would ask too, had feedback not been sent by now.
  expect([app.page, app.select(selectFleetHosFeedbackRating), await pageAfterLook(100)]).toEqual([
    driverList,
    undefined,
    driverList,
  ]);
});

describe('texts', () => {
  // A clock of -1 does not apply and is passed over, so by default the driving clock with 120
  // minutes comes before the cycle with 300.
  const summary = {
    driverIsOffDuty: false,
    drivingInViolationTodayMs: 0,
    cycleRemainingMs: 300 * MINUTE,
    timeUntilBreakMs: -1,
    shiftDriveRemainingMs: 120 * MINUTE,
    shiftRemainingMs: -1,
  };
  const alert = (description: string, minutes: number) => ({ description, totalTimeMs: minutes * MINUTE });
  // The alert of the earlier day is the longest of all, so picking it would show that the days are
  // not kept apart.
  const hosAlerts = [
    { endMs: 2, alerts: [alert('Break (8 h)', 30), alert('Cycle (70 h)', 75)] },
    { endMs: 1, alerts: [alert('Yesterday', 200)] },
  ];

  // A case overrides some clocks of the summary. In violation the remaining times give way to the
  // alerts: of 30 and 75 minutes the longer wins, and its description is cut before the bracket,
  // which gives "1:15 Cycle " with a space at the end.
  test.each([
    ['the lowest that applies', { timeUntilBreakMs: 20 * MINUTE }, '0:20 Break Remaining'],
    ['of two equal ones the cycle', { cycleRemainingMs: 120 * MINUTE }, '2:00 Cycle Remaining'],
    ['in violation, today’s longest', { drivingInViolationTodayMs: 1, shiftRemainingMs: 0 }, '1:15 Cycle '],
    ['none where none applies', { cycleRemainingMs: -1, shiftDriveRemainingMs: -1 }, undefined],
  ])('the clock of a row is %s', (_, clocks, text) => {
    const clock = mostUrgentClockOf({ ...mockDriverNearLimit, hosAlerts, hosLogsSummary: { ...summary, ...clocks } });
    expect(clock && formatUrgentClock(clock)).toBe(text);
  });

  // With 18 of 70 hours left, 52 are used, and 570 minutes tomorrow read 9:30. A cycle with
  // nothing used and one that does not apply both show a dash, a negative tomorrow shows 0:00, and
  // without a limit neither text has numbers.
  test.each([
    [70, 18 * 60 * MINUTE, 570 * MINUTE, '52 h/70 h', '9:30'],
    [70, 70 * 60 * MINUTE, -5, '- h/70 h', '0:00'],
    [70, -1, 0, '- h/70 h', '0:00'],
    [undefined, 18 * 60 * MINUTE, 570 * MINUTE, '- h/- h', '-'],
  ])('a cycle of %s hours with %i ms left', (limit, cycleRemainingMs, cycleTomorrowMs, use, tomorrow) => {
    const clocks = { cycleRemainingMs, cycleTomorrowMs };
    expect([formatCycleUse(clocks, limit), formatAvailableTomorrow(clocks, limit)]).toEqual([use, tomorrow]);
  });

  test('only the clock that is to blame warns', () => {
    const { NotAtRisk, Nearing, CurrentlyIn } = ViolationStatus;
    // Tries the values around the limits: not applicable, used up, exactly 30 minutes and just
    // above. Nearing includes both 0 and 30 minutes, while CurrentlyIn marks just the clock that
    // stands at 0.
    const statusesFor = (status: ViolationStatus) =>
      [-1, 0, 30 * MINUTE, 31 * MINUTE].map((ms) => statusOfClock(ms, status));
    expect(statusesFor(Nearing)).toEqual([NotAtRisk, Nearing, Nearing, NotAtRisk]);
    expect(statusesFor(CurrentlyIn)).toEqual([NotAtRisk, CurrentlyIn, NotAtRisk, NotAtRisk]);
  });

  // The last log whose state is not blank decides, after trimming: " QC " counts although a blank
  // one follows, while an earlier "ON" is outweighed by "NY". Without logs the answer is no.
  test.each([
    [['NY', ' QC ', ' '], true],
    [['ON', 'NY', ''], false],
    [[], false],
  ])('logs in %j are in Canada: %s', (states, expected) => {
    expect(hosLogsAreInCanada(states.map((locState) => ({ locState })))).toBe(expected);
  });
});
