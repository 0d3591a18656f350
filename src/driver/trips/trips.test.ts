import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { globalPendingActionAttemptUploadForQueue } from '#connection/queues/pending_actions_actions.ts';
import type { Action } from '#core/store/actions.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { mutations } from '#documents/operations.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  selectDriverTripDetails,
  selectDriverTripDetailsEndMs,
  selectDriverTripDetailsFormValues,
  selectDriverTripDetailsIsFormSaveable,
} from '#driver/trips/details/trip_details_selectors.ts';
import { makeTripMapAddress } from '#driver/trips/details/trip_map_address.ts';
import { exportWindowOf } from '#driver/trips/export/export_window.ts';
import {
  driverGoToDriverTripsExportPage,
  driverTripsExport,
  driverTripsExportPageChangeEmail,
  driverTripsExportPageToggleRememberEmail,
} from '#driver/trips/export/trips_export_actions.ts';
import { driverTripsExportPageReducer } from '#driver/trips/export/trips_export_reducer.ts';
import {
  selectDriverTrips,
  selectDriverTripsIsLoading,
  selectDriverTripsPending,
} from '#driver/trips/list/trips_list_selectors.ts';
import { formatTripDistance, getReadableDuration } from '#driver/trips/trip_texts.ts';
import {
  driverTripDetailsChangeBusinessPartner,
  driverTripDetailsChangeComment,
  driverTripDetailsChangeCompany,
  driverTripDetailsChangeReason,
  driverTripPurposeAssignmentUpdate,
  driverTripPurposeSelection,
} from '#driver/trips/trips_actions.ts';
import { TripMapSize, TripPurpose } from '#driver/trips/trips_constants.ts';
import type { DriverTripsExportPageState } from '#driver/trips/trips_state.ts';
import { initialDriverTripsExportPageState } from '#driver/trips/trips_state.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { tripLevers } from '#local/levers/trip_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

async function startWithTrips(username: DemoDriver) {
  const app = await startDriverApp();
  await app.signIn(username);
  await app.until((state) => !selectDriverTripsIsLoading(state));
  const [newest, older] = app.select(selectDriverTripsPending);
  const open = (entry = newest) =>
    app.dispatch(globalNavigate(makePath(KorvaneDriverPaths.tripDetails, { timestamp: entry?.trip.end.time ?? 0 })));
  return { app, newest, older, open };
}

test('a German work trip needs its three texts, and they are dropped when it turns out personal', async () => {
  const { app, open } = await startWithTrips('jana');
  open();
  await app.until(selectDriverTripDetails);
  const steps = [
    driverTripDetailsChangeComment('Rain'),
    driverTripPurposeSelection({ tripPurpose: TripPurpose.work }),
    driverTripDetailsChangeBusinessPartner('Keller'),
    driverTripDetailsChangeCompany('Keller & Co.'),
    driverTripDetailsChangeReason('Parcels'),
    driverTripPurposeSelection({ tripPurpose: TripPurpose.personal }),
  ];
  const saveable = steps.map((step) => {
    app.dispatch(step);
    return app.select(selectDriverTripDetailsIsFormSaveable);
  });
  expect(saveable).toEqual([true, false, false, false, true, true]);
  expect(app.select(selectDriverTripDetailsFormValues)).toMatchObject({
    comment: 'Rain',
    company: '',
    reason: '',
    businessPartner: '',
  });
});

test('a purpose that is saved offline outlives a restart, and is sent once, for the trip that was open', async () => {
  const { app, newest, older, open } = await startWithTrips('jana');
  const pending = () => app.select(selectDriverTripsPending).map(({ trip }) => trip.end.time);
  const others = pending().filter((endMs) => endMs !== older?.trip.end.time);
  open(older);
  await app.until(selectDriverTripDetails);
  app.goOffline();
  app.dispatch(driverTripPurposeSelection({ tripPurpose: TripPurpose.commute }));
  app.dispatch(driverTripPurposeAssignmentUpdate());
  expect(pending()).toEqual(others);
  await app.pass(MILLISECONDS_IN_MINUTE);
  await app.restart();
  app.goOnline();
  await app.untilSent();
  await app.pass(MILLISECONDS_IN_MINUTE);
  const successes = app.actions.filter((action) =>
    guardMutationSuccess(mutations.BrixDriverUpdateTripPurposeAssignment, action),
  );
  expect(successes).toHaveLength(1);
  const log = tripLevers.readTripLog({ driverId: demoDrivers.jana });
  const purposeOf = (entry = newest) => log.find(({ endMs }) => endMs === entry?.trip.end.time)?.tripPurpose;
  expect([purposeOf(older), purposeOf(newest)]).toEqual([TripPurpose.commute, TripPurpose.unset]);
});

test('what the driver has saved stands in the form when the trip is opened again, sent or not', async () => {
  const { app, newest, open } = await startWithTrips('jana');
  open();
  await app.until(selectDriverTripDetails);
  app.swallows = globalPendingActionAttemptUploadForQueue.guard;
  app.dispatch(driverTripDetailsChangeComment('Rain'));
  app.dispatch(driverTripPurposeAssignmentUpdate());
  await app.pass(0);
  open();
  await app.until(selectDriverTripDetails);
  expect(app.select(selectDriverTripDetailsFormValues).comment).toBe('Rain');
  // A remark is no purpose: the trip still asks for one.
  expect(app.select(selectDriverTripsPending)[0]?.trip).toEqual(newest?.trip);
  expect(app.select(selectDriverTripDetailsIsFormSaveable)).toBe(false);
});

test('the form begins with what is saved whenever it opens, whatever was left in it', async () => {
  const { app, newest, older, open } = await startWithTrips('jana');
  const reopen = async (entry = newest) => {
    open(entry);
    await app.until((state) => selectDriverTripDetailsEndMs(state) === entry?.trip.end.time);
    return app.select(selectDriverTripDetailsFormValues);
  };
  const saved = await reopen();
  const leave = async (turnAway: () => unknown) => {
    app.dispatch(driverTripDetailsChangeComment('Rain'));
    app.dispatch(driverTripPurposeSelection({ tripPurpose: TripPurpose.commute }));
    await turnAway();
    return reopen();
  };
  expect(await leave(() => app.dispatch(popNavigationCallback()))).toEqual(saved);
  expect(await leave(() => reopen(older))).toEqual(saved);
  expect(await leave(() => app.restart())).toEqual(saved);
});

test('of two trips opened in a row only the later one is ever shown', async () => {
  const { app, older, open } = await startWithTrips('jana');
  const shown = new Set<number | undefined>();
  app.store.subscribe(() => shown.add(app.select(selectDriverTripDetailsEndMs)));
  open();
  open(older);
  await app.until(selectDriverTripDetails);
  await app.pass(1000);
  expect([...shown]).toEqual([undefined, older?.trip.end.time]);
});

test('a trip that is opened without a network shows once there is one', async () => {
  const { app, newest, open } = await startWithTrips('jana');
  app.goOffline();
  open();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(app.select(selectDriverTripDetails)).toBeUndefined();
  app.goOnline();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(app.select(selectDriverTripDetailsEndMs)).toBe(newest?.trip.end.time);
});

test('a mailed trip log waits for what the driver has entered offline, and says so where that can’t arrive', async () => {
  const { app, newest, open } = await startWithTrips('jana');
  open();
  await app.until(selectDriverTripDetails);
  app.goOffline();
  app.dispatch(driverTripPurposeSelection({ tripPurpose: TripPurpose.commute }));
  app.dispatch(driverTripPurposeAssignmentUpdate());
  const send = () => {
    app.dispatch(driverGoToDriverTripsExportPage());
    app.dispatch(driverTripsExportPageChangeEmail('jana@demo.example'));
    app.dispatch(driverTripsExport());
  };
  send();
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  expect(app.actions.filter(globalCreateToastMessage.guard).map(({ payload }) => payload.icon)).toEqual(['error']);

  send();
  app.goOnline();
  await app.until(() => tripLevers.readMileageReports().length);
  const [report] = tripLevers.readMileageReports();
  expect(report?.trips.find(({ endMs }) => endMs === newest?.trip.end.time)?.tripPurpose).toBe(TripPurpose.commute);
});

test('a mailed trip log doesn’t wait for a former driver whose session has ended', async () => {
  const { app, open } = await startWithTrips('maria');
  open();
  await app.until(selectDriverTripDetails);
  app.goOffline();
  app.dispatch(driverTripPurposeSelection({ tripPurpose: TripPurpose.commute }));
  app.dispatch(driverTripPurposeAssignmentUpdate());
  await app.signOut();
  endSession(lastSessionOf(app.line.id));
  app.goOnline();
  await app.signIn('tom');
  await app.until((state) => !selectDriverTripsIsLoading(state));
  app.dispatch(driverGoToDriverTripsExportPage());
  app.dispatch(driverTripsExportPageChangeEmail('tom@demo.example'));
  app.dispatch(driverTripsExport());
  await app.pass(5000);
  expect(tripLevers.readMileageReports()).toHaveLength(1);
});

test.each<[string, (app: DriverApp) => unknown]>([
  ['a co-driver', (app) => app.dispatch(driverChangeViewingDriverId(demoDrivers.tom))],
  ['whoever has the phone after a sign-out', (app) => app.signOut()],
])('%s finds nothing of the former driver’s trips', async (_, handOver) => {
  const { app, open } = await startWithTrips('maria');
  await app.until((state) => selectDriverTrips(state).length);
  // The backend repeats which driver the app shows.
  app.dispatch(driverChangeViewingDriverId(demoDrivers.maria));
  expect(app.select(selectDriverTripsIsLoading)).toBe(false);
  await app.pass(0);
  open();
  await app.until(selectDriverTripDetails);
  await handOver(app);
  expect(app.select(selectDriverTripsIsLoading)).toBe(true);
  expect(app.select(selectDriverTripDetails)).toBeUndefined();
});

test('an address is remembered for its driver alone, over a sign-out, until the box is unticked', () => {
  const reduce = (state: DriverTripsExportPageState, ...actions: Action[]) =>
    actions.reduce((before, action) => getReducedState(driverTripsExportPageReducer(before, action)), state);
  const stamp = (type: string, payload: object) => makeSimpleActionCreator<object>(type)(payload);
  const open = (driverId: number) => stamp(driverGoToDriverTripsExportPage.acType, { driverId });
  const tick = driverTripsExportPageToggleRememberEmail();
  const typed = reduce(initialDriverTripsExportPageState, open(1), driverTripsExportPageChangeEmail('a@b'), tick);
  const sent = reduce(typed, stamp(driverTripsExport.acType, { email: 'a@b' }), globalResetStateOnSignout({}));
  expect(reduce(typed, open(1))).toMatchObject({ email: '', rememberEmail: false });
  expect(reduce(sent, open(2))).toMatchObject({ email: '', rememberEmail: false });
  expect(reduce(sent, open(1))).toMatchObject({ email: 'a@b', rememberEmail: true });
  expect(reduce(sent, open(1), tick).rememberedEmails).toEqual({});
});

const at = (month: number, day: number, hour = 0) => new Date(2024, month, day, hour).getTime();

test.each([
  ['no dates', undefined, undefined, at(-1, 21), at(0, 20, 15)],
  ['today as its end', undefined, at(0, 20, 9), at(-1, 21), at(0, 20, 15)],
  ['a former end', undefined, at(0, 10, 9), at(-1, 12), at(0, 11)],
  ['a start with a time of day', at(0, 5, 13), at(0, 6, 2), at(0, 5), at(0, 7)],
])('the window of a report with %s', (_, start, end, startMs, endMs) => {
  expect(exportWindowOf(start, end, at(0, 20, 15))).toEqual({ endMs, durationMs: endMs - startMs });
});

test('durations, distances and the address of the map', () => {
  expect([17_520_000, 3_600_000, 59_000, -60_000].map((ms) => getReadableDuration(0, ms))).toEqual([
    '4h 52m',
    '1h 0m',
    ' 0m',
    ' 0m',
  ]);
  const distances = (language: string) => [1512, 1000, 40].map((meters) => formatTripDistance(meters, language));
  expect(distances('en-gb')).toEqual(['1.5 km', '1 km', '0 km']);
  expect(distances('de-de')).toEqual(['1,5 km', '1 km', '0 km']);
  const map = {
    coordinates: [
      { latitude: 1.5, longitude: -2 },
      { latitude: 3, longitude: 4 },
    ],
    mapSize: TripMapSize.lg,
    width: 374.5,
    language: 'es-us',
  };
  onTestFinished(buildRecord.replace({ ...buildRecord.current, staticMapsKey: 'KEY' }));
  expect(makeTripMapAddress(map, '#0D6EDE')?.split('?')[1]).toBe(
    'size=375x196&scale=2&maptype=roadmap&markers=color:0x0D6EDE|label:A|1.5,-2&markers=color:0x0D6EDE|label:B|3,4&key=KEY&path=color:0x0D6EDE|weight:4|1.5,-2|3,4&language=es-us&region=US',
  );
  expect(makeTripMapAddress({ ...map, coordinates: [] }, '#0D6EDE')).toBeUndefined();
});
