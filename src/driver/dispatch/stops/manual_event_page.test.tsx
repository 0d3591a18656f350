/*
 * Runs the manual event page against a store, clicking its real button and then reading the job's
 * state back. A shared helper builds a route with two stops, applies changes to stop 101, renders
 * the page and navigates to it. The cases cover refused departure times, a picked time that must
 * not outlive a visit, an arrival detected while the page is open, and a stop without a scheduled
 * time. The bare import stands first so that its module is evaluated before the others.
 */
import '#test/apps/as_driver_app.ts';
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { mockDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { selectDriverDispatchJob } from '#driver/dispatch/current_route_selectors.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchJob } from '#driver/dispatch/dispatch_types.ts';
import {
  driverDispatchRouteManualEventTimeSet,
  driverReplaceDriverDispatchRoutesState,
} from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { selectDriverDispatchRoutesAll } from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { makeMockRoute } from '#driver/dispatch/mock_dispatch_routes.ts';
import { mockDriverDispatchRoutesState } from '#driver/dispatch/mock_dispatch_state.ts';
import { findStop, withJob } from '#driver/dispatch/route_rules.ts';
import { DriverDispatchRouteManualEventPageComponent } from '#driver/dispatch/stops/driver_dispatch_route_manual_event_page_component.tsx';
import { navigateToDriverDispatchRouteManualEventPage } from '#navigation/navigate_to_driver_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { shownAlertOf } from '#test/apps/alert_buttons.ts';
import { sampleDriverOrganization } from '#test/driver/sample_organization.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

const { EnRoute, Arrived } = DispatchRouteJobState;

/**
 * The changes are merged into stop 101 before the store is made, so a case can start from a state
 * that the picker would not allow. Returns the store for further actions and checks.
 */
function showPage(changes: Partial<DispatchJob>) {
  const route = withJob(makeMockRoute(1, [EnRoute, EnRoute]), 101, changes);
  const { store } = showWithStore(<DriverDispatchRouteManualEventPageComponent />, {
    ...defaultReduxState,
    persistence: 'loaded',
    driverAuth: mockDriverAuthState,
    driverCurrentDrivers: mockDriverCurrentDriversState,
    driverOrganization: sampleDriverOrganization,
    driverDispatchRoutes: { ...mockDriverDispatchRoutesState, driversDispatchRoutes: [route] },
  });
  // The ids must match the route and the stop built above. The act wrapper lets React apply the
  // update before the case goes on.
  act(() => store.dispatch(navigateToDriverDispatchRouteManualEventPage(1, 101)));
  return store;
}

// The hours are relative to now, with the arrival at -1: a departure at -2 comes before it, and
// one at 1 is still to come.
test.each([
  ['before the arrival', -2, 'dispatch-prompt-cannotDepartEarlierThanArrival'],
  ['in the future', 1, 'dispatch-prompt-cannotSelectFutureTimestamp'],
])('"Submit" stops at a departure %s, and the page stays', async (_, inHours, id) => {
  const at = (hours: number) => now() + hours * MILLISECONDS_IN_HOUR;
  // The faulty time is already in the job, so it is the check on submitting that has to catch it,
  // without the picker.
  const store = showPage({ jobState: Arrived, arrivalTimeMs: at(-1), manualDepartureTimeMs: at(inHours) });
  fireEvent.click(await screen.findByText('Submit'));
  expect(shownAlertOf(store)?.content).toMatchObject({ title: { id } });
  expect(selectDriverDispatchJob(store.getState())?.jobState).toBe(Arrived);
});

test('a time that the driver picked before he left the page is not that of a later arrival', async () => {
  const store = showPage({});
  // An hour back, so that a leftover picked time can be told clearly from the current time in the
  // last check.
  const pickedMs = now() - MILLISECONDS_IN_HOUR;
  act(() => store.dispatch(driverDispatchRouteManualEventTimeSet({ manualArrivalTimeMs: pickedMs })));
  act(() => store.dispatch(globalPopNavigation()));
  act(() => store.dispatch(navigateToDriverDispatchRouteManualEventPage(1, 101)));
  fireEvent.click(await screen.findByText('Submit'));
  // Submitting leaves the page, so the stop is looked up by its id among all routes.
  const job = findStop(selectDriverDispatchRoutesAll(store.getState()), 101)?.job;
  expect(job).toMatchObject({ jobState: Arrived });
  expect(job?.arrivalTimeMs).toBeGreaterThan(pickedMs);
});

test('an arrival that is seen while the page is open turns "Submit" into no departure', async () => {
  const store = showPage({});
  // Waiting for this title makes sure that the page has opened as an arrival before the state
  // changes beneath it.
  await screen.findByText('Manually arrive');
  // The default is evaluated only if there is no route, in which case it fails the test; it also
  // rules out undefined for the type.
  const [route = expect.unreachable()] = selectDriverDispatchRoutesAll(store.getState());
  const newState = {
    ...mockDriverDispatchRoutesState,
    driversDispatchRoutes: [withJob(route, 101, { jobState: Arrived, arrivalTimeMs: now() })],
  };
  // Stands in for the detected arrival. From here on the stored job is Arrived while the page
  // still has to act as an arrival.
  act(() => store.dispatch(driverReplaceDriverDispatchRoutesState(newState)));
  fireEvent.click(screen.getByText('Submit'));
  // A departure would have moved the job on from Arrived.
  expect(findStop(selectDriverDispatchRoutesAll(store.getState()), 101)?.job.jobState).toBe(Arrived);
});

test('without the flag for start locations a stop that has no time is arrived at', async () => {
  // The scheduled time of 0 is the only change, so the stop is still en route and the page has to
  // offer an arrival.
  showPage({ scheduledArrivalTime: 0 });
  expect(await screen.findByText('Manually arrive')).toBeTruthy();
});
