/*
 * Runs the driver app against the local demo cloud and follows trailers through picking, "Done",
 * conflicts, creation and sign-out. Most tests sign a demo driver in, dispatch what the pages
 * would dispatch, and wait until the app has settled. They then compare up to three views that may
 * differ on purpose: the trailers the app shows, those the office has for a driver, and those in
 * today's log. A pick is local until it is committed, which is why app and office are often
 * checked side by side.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { driverPressAssignmentsDone } from '#driver/assignments/driver_assignments_page_actions.ts';
import { driverHosOnPressCertifyCharts } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import {
  driverPressTrailer,
  driverSetTrailerSelectionSearchQuery,
  driverSetTrailerToCreate,
} from '#driver/trailers/driver_trailer_selection_actions.ts';
import { selectDriverNameOfTrailerToCreate } from '#driver/trailers/driver_trailer_selection_selectors.ts';
import {
  driverConfirmCreateTrailer,
  driverCreateTrailer,
  driverSetTrailerIsPending,
} from '#driver/trailers/driver_trailers_actions.ts';
import {
  selectDriverSignedInTrailerNames,
  selectDriverTrailersToSignIn,
} from '#driver/trailers/driver_trailers_selectors.ts';
import {
  selectDriverNewlyCreatedTrailer,
  selectDriverSearchTrailerExistsInResults,
  selectDriverTrailerListSectionItems,
} from '#driver/trailers/trailer_list_selectors.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import { selectDriverVehicleListSectionItems } from '#driver/vehicles/vehicle_list_selectors.ts';
import {
  driverClaimDespiteMutex,
  driverPressVehiclePickerDone,
  driverStepBackFromMutex,
} from '#driver/vehicles/vehicle_pages_actions.ts';
import { driverSetVehicleListSearchQuery } from '#driver/vehicles/vehicle_selection_actions.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { leaveTrailerOfSession, openTrailerSession } from '#local/cloud/equipment/trailer_sessions.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { equipmentLevers } from '#local/levers/equipment_levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToAssignmentsPage } from '#navigation/navigate_to_driver_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { openDay } from '#test/driver/driver_app_days.ts';
import {
  confirmVehicle,
  pressTrailer,
  queuedMutations,
  trailerNamed,
  untilSettled,
} from '#test/driver/driver_equipment.ts';

const { maria, tom, dana, eli } = demoDrivers;
/**
 * The cloud's side: what is assigned to this driver there, whatever his phone shows.
 */
const trailersInOffice = (driverId: number) => equipmentLevers.readEquipment({ driverId }).trailerNames;
/**
 * The phone's side, which includes picks that haven't been committed yet.
 */
const shownTrailers = (app: DriverApp) => app.select(selectDriverTrailersToSignIn).map(({ trailer }) => trailer.name);
/**
 * The app's own copy of today's chart; undefined if there is no chart for today.
 */
const loggedTrailers = (app: DriverApp) => app.select(selectDriverHosChartDetailForToday)?.trailerName;

async function onAssignmentsPage(username: DemoDriver = 'maria') {
  const app = await startDriverApp();
  await app.signIn(username);
  app.dispatch(navigateToAssignmentsPage());
  return app;
}

/**
 * Marks the trailer as unselected directly, without the picker, so neither the check of the
 * maximum nor the step back from the picker takes part.
 */
function drop(app: DriverApp, name: string): void {
  app.dispatch(driverSetTrailerIsPending([trailerNamed(app, name).trailer.id, false]));
}

test('picks are sent with "Done", up to the firm’s maximum, and the log keeps a trailer that is dropped', async () => {
  const app = await onAssignmentsPage();
  // The maximum is 2, so T102 and Reefer 1 are accepted and T103 meets the alert.
  for (const name of ['T102', 'Reefer 1', 'T103']) pressTrailer(app, name);
  expect(app.alert).toMatchObject({ title: { variables: { maxNumOfSelectedTrailers: 2 } } });
  // The refused press doesn't step back, which leaves the driver in the picker.
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.trailerPicker);
  await untilSettled(app);
  // Checked after settling, so the empty list shows that picks stay on the phone until "Done", and
  // not that sending was merely slow.
  expect([shownTrailers(app), trailersInOffice(maria)]).toEqual([['T102', 'Reefer 1'], []]);

  app.dispatch(driverPressAssignmentsDone());
  await untilSettled(app);
  expect(trailersInOffice(maria)).toEqual(['Reefer 1', 'T102']);

  drop(app, 'T102');
  app.dispatch(driverPressAssignmentsDone());
  await untilSettled(app);
  // A drop needs "Done" as well; after it, app and office agree on the one trailer left.
  expect([app.select(selectDriverSignedInTrailerNames), trailersInOffice(maria)]).toEqual([['Reefer 1'], ['Reefer 1']]);
  // T102 had been committed before it was dropped, so the log of the day names it still, though
  // the office has freed it.
  expect(loggedTrailers(app)).toBe('T102, Reefer 1');
});

test('a trailer that a driver picks after he has signed today’s log reaches the cloud', async () => {
  const app = await onAssignmentsPage();
  const { startMs } = await openDay(app, 0);
  app.dispatch(driverHosOnPressCertifyCharts());
  await untilSettled(app);
  app.dispatch(navigateToAssignmentsPage());
  pressTrailer(app, 'T102');
  app.dispatch(driverPressAssignmentsDone());
  await untilSettled(app);
  // The start of the day identifies the chart among those the cloud holds for Maria.
  const inCloud = hoursOf(maria).hosCharts.find((chart) => chart.startMs === startMs);
  // Both copies are compared, because the app's alone would look right even if the change had
  // never been sent.
  expect([inCloud?.trailerName, loggedTrailers(app)]).toEqual(['T102', 'T102']);
});

test('a trailer that is dropped before "Done" never was in the log, though the driver chose his truck meanwhile', async () => {
  const app = await onAssignmentsPage();
  pressTrailer(app, 'T102');
  // Confirms the truck while T102 is merely pending. This must not commit the trailer along with
  // the vehicle, or the log would keep T102 after the drop.
  await confirmVehicle(app, demoVehicles.truck22);
  drop(app, 'T102');
  pressTrailer(app, 'T103');
  app.dispatch(driverPressAssignmentsDone());
  await untilSettled(app);
  // T103 is the one pick that was still there at "Done", so it alone reaches office and log.
  expect([trailersInOffice(maria), loggedTrailers(app)]).toEqual([['T103'], 'T103']);
});

test('a trailer that is picked and dropped again offline is free in the end; a restart forgets only what was not committed', async () => {
  const app = await onAssignmentsPage();
  app.goOffline();
  // All steps up to the restart happen offline. T102 is committed and then dropped with a second
  // "Done", T103 is committed and kept, and T104 is picked without any "Done". T104 fits under the
  // maximum of 2 because T102 has gone by then.
  pressTrailer(app, 'T102');
  pressTrailer(app, 'T103');
  app.dispatch(driverPressAssignmentsDone());
  drop(app, 'T102');
  app.dispatch(driverPressAssignmentsDone());
  pressTrailer(app, 'T104');
  await app.restart();
  // The commit of T103 outlives the restart although it hasn't been sent; the bare pick of T104
  // doesn't.
  expect(shownTrailers(app)).toEqual(['T103']);

  app.goOnline();
  await untilSettled(app);
  // Once the waiting changes are sent, T102 must not remain with Maria: taking and freeing it have
  // to end as free.
  expect([shownTrailers(app), trailersInOffice(maria)]).toEqual([['T103'], ['T103']]);
});

// Each row names who holds T108 in the cloud after Tom has lost it: Maria, or nobody.
test.each([
  ['Maria has taken since', [maria]],
  ['he has dropped since with his other phone', []],
])('a driver who picks a trailer without a network doesn’t take back the one that %s', async (_, nextIds) => {
  const app = await onAssignmentsPage('tom');
  const { trailer } = trailerNamed(app, 'T108');
  app.goOffline();
  const isPassenger = false;
  // Ends Tom's sessions straight in the cloud while his phone is offline, so the app goes on
  // believing that T108 is his.
  for (const { sessionUuid } of trailer.openTrailerAssignments) leaveTrailerOfSession(sessionUuid, [tom], worldNowMs());
  // Runs once in Maria's row and not at all in the other, where T108 stays free.
  for (const driverId of nextIds)
    openTrailerSession({ id: 'taken', trailerId: trailer.id, driverId, isPassenger, startMs: worldNowMs() }, []);
  // Lets a minute go by, so that Tom's picks are later than what has changed in the cloud.
  await app.pass(60_000);
  // T102 is pressed twice with a "Done" after each press, so it is taken and given back; T103 is
  // taken last. None of these changes may carry the outdated T108 along as if Tom had chosen it
  // again.
  pressTrailer(app, 'T102');
  app.dispatch(driverPressAssignmentsDone());
  pressTrailer(app, 'T102');
  app.dispatch(driverPressAssignmentsDone());
  pressTrailer(app, 'T103');
  app.dispatch(driverPressAssignmentsDone());
  app.goOnline();
  await untilSettled(app);
  // The map yields one 'T108' per new holder: ['T108'] for Maria's row and [] where nobody took
  // it.
  expect([tom, maria].map(trailersInOffice)).toEqual([['T103'], nextIds.map(() => 'T108')]);
  // After a restart the list must still lack T108, so the correction has to hold beyond the
  // running app.
  await app.restart();
  await untilSettled(app);
  expect(shownTrailers(app)).toEqual(['T103']);
});

test('claiming another driver’s trailer leaves the other picks waiting, and out of the log', async () => {
  const app = await onAssignmentsPage();
  pressTrailer(app, 'T102');
  // T102 is free, but T108 is Tom's, which makes this the pick in conflict.
  pressTrailer(app, 'T108');
  app.dispatch(driverPressAssignmentsDone());
  // "Done" leads to the warning first, as taking a trailer from somebody needs the driver's
  // answer.
  expect(app.select(selectGlobalCurrentPath)).toBe(makeMutexWarningPath('trailer'));
  app.dispatch(driverClaimDespiteMutex('trailer'));
  await untilSettled(app);

  expect(app.select(selectGlobalCurrentPath)).toBe(KorvaneDriverPaths.assignments);
  // T108 has moved from Tom to Maria, while T102 is with neither of them: the claim doesn't count
  // as "Done" for the other picks.
  expect([maria, tom].map(trailersInOffice)).toEqual([['T108'], []]);
  // The app shows both, but the log names just the claimed one, since T102 is still waiting to be
  // committed.
  expect([shownTrailers(app), loggedTrailers(app)]).toEqual([['T102', 'T108'], 'T108']);
});

// Each row gives the answer to the warning, the trailers shown afterwards, and the office's lists
// for Maria and Tom in that order. Stepping back keeps T102 as an uncommitted pick; claiming
// commits T102 as well, unlike in the test above, where the assignments page offers a "Done" of
// its own.
test.each([
  ['stepping back withdraws only the conflicting pick', driverStepBackFromMutex, ['T102'], [[], ['T108']]],
  ['claiming commits all', driverClaimDespiteMutex, ['T102', 'T108'], [['T102', 'T108'], []]],
])('without an assignments page, %s', async (_, answer, shown, inOffice) => {
  const app = await startDriverApp();
  // Set before the sign-in, so that the session begins without the page.
  driverAppLevers.setFlags({ organizationId: haulage, flags: { hasAssignmentsPage: false } });
  await app.signIn('maria');
  // Without the page an accepted press doesn't leave the list, so both rows can be pressed one
  // after the other.
  for (const name of ['T102', 'T108']) app.dispatch(driverPressTrailer(trailerNamed(app, name)));
  app.dispatch(driverPressVehiclePickerDone());
  app.dispatch(answer('trailer'));
  await untilSettled(app);
  expect([shownTrailers(app), [maria, tom].map(trailersInOffice)]).toEqual([shown, inOffice]);
});

test('the next driver’s own trailers show at once, and not what the one before has picked and left', async () => {
  const app = await onAssignmentsPage();
  pressTrailer(app, 'T102');
  app.dispatch(driverPressAssignmentsDone());
  await app.signOut();
  await app.signIn('tom');
  // Read straight after the sign-in, with no wait for settling: Tom's T108 has to be there at
  // once, and Maria's T102 must not show even for a moment.
  expect(app.select(selectDriverSignedInTrailerNames)).toEqual(['T108']);
});

test('a creation waits once however often it is tried, and is then listed without a search', async () => {
  const app = await onAssignmentsPage();
  app.goOffline();
  app.dispatch(driverSetTrailerToCreate({ name: 'Tanker 1' }));
  // Two tries for one name with different plates. Offline, the first stays in the queue, and the
  // second neither adds an entry nor replaces it.
  for (const licensePlate of ['AB-1', 'AB-2']) app.dispatch(driverCreateTrailer({ licensePlate }));
  expect(queuedMutations(app, QueueId.driverTrailers)).toEqual(['BrixDriverCreateTrailer']);
  app.goOnline();
  await app.until(selectDriverNewlyCreatedTrailer);
  // AB-1 belongs to the first try. No search text was set in this test, so the new trailer must be
  // listed without one.
  expect(trailerNamed(app, 'Tanker 1').trailer.licensePlate).toBe('AB-1');
});

test('without an assignments page a creation is confirmed in an alert, and selects nothing', async () => {
  const app = await startDriverApp();
  driverAppLevers.setFlags({ organizationId: haulage, flags: { hasAssignmentsPage: false } });
  await app.signIn('maria');
  app.dispatch(driverSetTrailerSelectionSearchQuery('Tanker 1'));
  // Waits until the list offers the creation as its first item.
  await app.until((state) => selectDriverTrailerListSectionItems(state)[0]?.title === 'addTrailer');
  // This asks for confirmation; the trailer is created by the press on the alert's button that
  // follows.
  app.dispatch(driverConfirmCreateTrailer());
  app.press('driver-create-trailer-confirm');
  await app.until(selectDriverSearchTrailerExistsInResults);
  // By now the search finds the new trailer, so the empty list means that it exists but wasn't
  // picked.
  expect(shownTrailers(app)).toEqual([]);
});

test('a team shares its trailers, and the sign-out frees them of all', async () => {
  const app = await onAssignmentsPage('dana');
  await confirmVehicle(app, demoVehicles.truck21);
  await app.addCoDriver('eli');
  await untilSettled(app);
  // One pick, made once in the app, has to reach the office for Dana and Eli alike.
  pressTrailer(app, 'T109');
  app.dispatch(driverPressAssignmentsDone());
  await untilSettled(app);
  expect([dana, eli].map(trailersInOffice)).toEqual([['T109'], ['T109']]);

  await app.signOut();
  // The sign-out has to reach the cloud before the office is read; its lists would still name T109
  // otherwise.
  await app.untilSent();
  expect([dana, eli].map(trailersInOffice)).toEqual([[], []]);
});

test('blanks around a name make no other trailer, and hide no vehicle', async () => {
  const app = await onAssignmentsPage();
  // Types the text and tells at once whether the list offers to create a trailer. It doesn't wait
  // for a search, so the caller has to leave time for one.
  const offers = (text: string) => {
    app.dispatch(driverSetTrailerSelectionSearchQuery(text));
    return app.select(selectDriverTrailerListSectionItems).some(({ title }) => title === 'addTrailer');
  };
  await app.pass(1000);
  // The answer of this first call is ignored: it starts the search, and the same text is judged
  // after five seconds, when the results are there.
  offers('Flatbed 2 ');
  await app.pass(5000);
  // 'Flatbed 2 ' is trimmed to the name of an existing trailer, and '  ' to nothing, so neither is
  // offered for creation.
  expect([offers('Flatbed 2 '), offers('  ')]).toEqual([false, false]);
  app.dispatch(driverSetTrailerToCreate({ name: ' Tanker 9 ' }));
  // The reducer has trimmed the name, so the creation page can't start from one with blanks around
  // it.
  expect(app.select(selectDriverNameOfTrailerToCreate)).toBe('Tanker 9');

  app.dispatch(driverSetVehicleListSearchQuery('Truck 17 '));
  await app.pass(5000);
  // The vehicles come grouped in sections, so they are flattened before the name is looked for.
  // Other matches may stand beside Truck 17; it just has to be among them.
  const found = app.select(selectDriverVehicleListSectionItems).flatMap(({ data }) => data);
  expect(found.map(({ name }) => name)).toContain('Truck 17');
});
