/*
 * Tests the trip history through a running app: actions go in, and selectors show what came of
 * them. The first tests check which end and duration the subscriptions ask for once days are
 * chosen. The others check that one vehicle's trips don't appear for another, and what outlasts a
 * restart, a sign-out or a change of organization.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, onTestFinished, test, vi } from 'vitest';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { selectFleetMapPathIsTripHistory } from '#fleet/map/map_route_selectors.ts';
import { selectFleetTripHistory } from '#fleet/map/replay/trip_range_selectors.ts';
import { selectFleetCurrentIdForVehicleShow } from '#fleet/navigation/fleet_route_selectors.ts';
import {
  fleetTripHistoryChangeDateRange,
  fleetTripHistoryNavigateToEntrypoint,
  fleetTripHistorySetState,
} from '#fleet/trip_history/trip_history_actions.ts';
import {
  selectFleetShouldShowTripHistoryTooltip,
  selectFleetVehicleTripHistorySubscriptionResults,
} from '#fleet/trip_history/trip_history_selectors.ts';
import { initialFleetTripHistoryState } from '#fleet/trip_history/trip_history_state.ts';
import { selectFleetVehicleActiveSubscriptions } from '#fleet/vehicle_details/vehicle_subscriptions_selectors.ts';
import { selectGlobalStartOfCurrentDayMs } from '#frame/clocks/heartbeat_selectors.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { couriers } from '#local/cloud/demo/organizations.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { DEFAULT_NOW_MS } from '#test/apps/screenless_app.ts';
import { startAtVehicle } from '#test/fleet/fleet_vehicles.ts';

const truck = fleetCases.driving;
const DAY = MILLISECONDS_IN_DAY;

/** The end and the duration that the trips are asked for; the trail on the map takes the same. */
function askedRange(app: FleetApp) {
  const { FleetVehicleShowSubscription: trail, FleetVehicleTripHistorySubscription: trips } = app.select(
    selectFleetVehicleActiveSubscriptions,
  );
  // Checks the trail on each call, so a test that reads the range of the trips also proves that
  // the map asks for the same.
  expect(trail?.variables).toMatchObject({ endMs: trips?.variables?.endMs, duration: trips?.variables?.durationMs });
  return [trips?.variables?.endMs, trips?.variables?.durationMs];
}

/**
 * Waits for the path, because the navigation follows from the action and the chosen days count
 * only once the trip history is open.
 */
async function openTrips(app: FleetApp) {
  app.dispatch(fleetTripHistoryNavigateToEntrypoint(truck));
  await app.until(selectFleetMapPathIsTripHistory);
}

// Null as the end stands for now, so the default range is the last 24 hours.
test('the chosen days count on the trip history, until it is opened again', async () => {
  const app = await startAtVehicle(truck);
  const todayMs = app.select(selectGlobalStartOfCurrentDayMs);
  await openTrips(app);
  expect(askedRange(app)).toEqual([null, DAY]);

  // The last chosen day is today, which isn't over, so the end stays null. The duration runs from
  // the start of yesterday up to now: the part of today that has passed, plus one day.
  app.dispatch(fleetTripHistoryChangeDateRange([todayMs - DAY, todayMs]));
  expect(askedRange(app)).toEqual([null, DEFAULT_NOW_MS - todayMs + DAY]);
  // Both ends lie in the past. The last day began two days before today and ends one day before
  // it, so three whole days are asked for, the first and the last included.
  app.dispatch(fleetTripHistoryChangeDateRange([todayMs - 4 * DAY, todayMs - 2 * DAY]));
  expect(askedRange(app)).toEqual([todayMs - DAY, 3 * DAY]);

  // Back on the vehicle's page the default range applies again. The reducer has no case for going
  // back, so opening the history anew is what has to clear the days.
  app.dispatch(globalPopNavigation());
  expect(askedRange(app)).toEqual([null, DAY]);
  await openTrips(app);
  expect(askedRange(app)).toEqual([null, DAY]);
});

// Each case gives the midnights, in UTC, at both ends of a day on which the clocks change in
// Chicago. In March the offset goes from six hours to five, so the day lasts 23 hours; in November
// it goes back, which makes 25.
test.each([
  ['23 hours', '2024-03-10T06:00Z', '2024-03-11T05:00Z'],
  ['25 hours', '2023-11-05T05:00Z', '2023-11-06T06:00Z'],
])('a last day of %s is asked for to its end', async (_, ...midnights) => {
  // The time zone has to be set before the app starts and works out any day, and is restored
  // afterwards so that other tests don't run in it.
  vi.stubEnv('TZ', 'America/Chicago');
  onTestFinished(() => void vi.unstubAllEnvs());
  const app = await startAtVehicle(truck);
  await openTrips(app);
  const [startMs = 0, endMs = 0] = midnights.map(Date.parse);
  // The same start twice chooses a single day. A fixed 24 hours would miss the expected end by an
  // hour in both cases.
  app.dispatch(fleetTripHistoryChangeDateRange([startMs, startMs]));
  expect(askedRange(app)).toEqual([endMs, endMs - startMs]);
});

test('the trips of the vehicle before never show as those of the next', async () => {
  const app = await startAtVehicle(truck);
  await openTrips(app);
  await app.until(selectFleetVehicleTripHistorySubscriptionResults);
  // Offline, no answer for the second vehicle can arrive, so a result found below could only be
  // the first one's.
  app.goOffline();
  app.dispatch(fleetTripHistoryNavigateToEntrypoint(fleetCases.idling));
  await app.until((state) => selectFleetCurrentIdForVehicleShow(state) === fleetCases.idling);
  expect(app.select(selectFleetVehicleTripHistorySubscriptionResults)).toBeUndefined();
});

test.each<[string, (app: FleetApp) => Promise<void>]>([
  ['a restart', (app) => app.restart()],
  ['a sign-out', (app) => app.signOut()],
  ['a change of organization', (app) => app.switchTo(couriers)],
])('%s forgets the days, but not that the tooltip was dismissed', async (_, act) => {
  const app = await startAtVehicle(truck);
  expect(app.select(selectFleetShouldShowTripHistoryTooltip)).toBe(true);
  app.dispatch(fleetTripHistorySetState({ tripHistoryTooltipHasBeenDismissed: true }));
  expect(app.select(selectFleetShouldShowTripHistoryTooltip)).toBe(false);
  // The last day ended about a day ago, so the reducer stores both ends. With an end that isn't
  // over it would store null, and the test wouldn't show that the end is forgotten too.
  app.dispatch(fleetTripHistoryChangeDateRange([DEFAULT_NOW_MS - 3 * DAY, DEFAULT_NOW_MS - 2 * DAY]));
  await act(app);
  expect(app.select(selectFleetTripHistory)).toEqual({
    ...initialFleetTripHistoryState,
    tripHistoryTooltipHasBeenDismissed: true,
  });
});
