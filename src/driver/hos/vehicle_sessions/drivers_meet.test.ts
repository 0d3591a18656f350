/*
 * Plays scenes in which drivers share trucks, on one app or on two side by side, often with one of
 * them offline, and checks whose log and whose open session the driving ends up in. Minutes that
 * pass on the first app's clock pass for both, so their logs can be compared. In the text of a log
 * each status stands with its minute, and "*" marks what was recorded from the truck rather than
 * chosen. Actions such as leaving a vehicle name no driver and hold for the one whom the app
 * views, so a change of view has to come first.
 */
import { expect, onTestFinished, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { driverSetBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_actions.ts';
import { selectDriverHosEldCalculations } from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { driverAcceptRejectCarrierEditsIntent } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosCodriversJoinString } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import { driverHosNavigateToOldLogsPage } from '#driver/hos/download/query_window_actions.ts';
import { selectDriverIdToWarn } from '#driver/hos/drivers/driver_to_warn_selectors.ts';
import {
  driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { selectDriverHosNotificationsState } from '#driver/hos/notifications/driver_hos_notifications_selectors.ts';
import { driverChangeSteeringWheelDriverId } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { loadReverseGeolocator } from '#driver/vehicle_locations/reverse_geolocator.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import { driverConfirmPendingVehicle, driverPickVehicle } from '#driver/vehicles/vehicle_pages_actions.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { CanadaSouth } from '#hos_rules/jurisdiction_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { changeHoursSettings } from '#local/cloud/hours/hours_settings.ts';
import { claimSegment } from '#local/cloud/hours/unassigned_driving.ts';
import { openSessionOf } from '#local/cloud/hours/vehicle_sessions.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { firstStartMs } from '#local/world_clock.ts';
import { navigateToVehiclePicker } from '#navigation/navigate_to_driver_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { startDriverAppBeside } from '#test/apps/driver_app_beside.ts';
import { keepRecording, loseInternet, putAppInCab } from '#test/driver/cab.ts';
import { openDay } from '#test/driver/driver_app_days.ts';
import { claimVehicle, confirmVehicle, untilSettled } from '#test/driver/driver_equipment.ts';
import {
  certifyToday,
  choose,
  drive,
  drivenByNobody,
  editLog,
  formatLog,
  logOf,
  proposeDriving,
  stop,
  untilMinute,
  workUntilMinute,
} from '#test/driver/hours_of_drivers.ts';

const { truck18, truck22, truck23 } = demoVehicles;
const { Driving, OffDuty, OnDuty, PersonalConveyance, SleeperBerth } = DutyStatusId;

test('a truck that a driver chose offline is his until the next one takes it', async () => {
  const noah = await startDriverApp();
  putAppInCab(noah, truck18);
  const maria = await startDriverAppBeside(noah);
  await noah.signIn('noah');
  await maria.signIn('maria');
  // Noah's claim and his choice at minute 2 stay on his phone until minute 20, so Maria takes the
  // truck at 10 without the cloud knowing of him.
  noah.goOffline();
  await claimVehicle(noah, truck22);
  await untilMinute(noah, 2);
  choose(noah, OffDuty);
  await untilMinute(noah, 10);
  await claimVehicle(maria, truck22);
  drive(truck22);
  await untilMinute(noah, 20);
  noah.goOnline();
  await untilSettled(noah);
  await untilMinute(noah, 30);
  // Both of Noah's offline entries are kept at their own minutes, though they arrive after Maria's
  // claim. His late session ends where hers begins: it doesn't reopen, and the driving from minute
  // 10 is hers alone.
  expect([logOf(noah, 'noah'), logOf(maria, 'maria')]).toEqual(['OFF 0, OFF 2', 'OFF 10, D* 10']);
  expect([openSessionOf(demoDrivers.noah), openSessionOf(demoDrivers.maria)]).toMatchObject([
    undefined,
    { vehicleId: truck22 },
  ]);
});

test('what a driver has edited of driving that turns out to be another’s stands as she wanted it', async () => {
  const noah = await startDriverApp();
  const maria = await startDriverAppBeside(noah);
  // What keepRecording returns is run when the test ends, also when an expectation fails, so
  // nothing goes on into the next test.
  onTestFinished(keepRecording(noah.phone.clock));
  await noah.signIn('noah');
  await maria.signIn('maria');
  await claimVehicle(maria, truck22);
  noah.goOffline();
  await untilMinute(noah, 5);
  await claimVehicle(noah, truck22);
  drive(truck22);
  await untilMinute(noah, 60);
  // Noah sits in the truck, but the cloud knows only Maria's session, so the driving from minute 5
  // goes to her for now.
  expect(logOf(maria, 'maria')).toBe('OFF 0, D* 5');

  const edit = (dutyStatus: DutyStatusId, fromMinute: number, toMinute: number) =>
    editLog(maria, dutyStatus, fromMinute, toMinute);
  // Four edits over recorded driving. The second covers the same ten minutes as the first and asks
  // for off duty, and the last asks for the sleeper berth.
  edit(PersonalConveyance, 10, 20);
  edit(OffDuty, 10, 20);
  edit(PersonalConveyance, 25, 30);
  edit(SleeperBerth, 35, 45);
  await untilMinute(noah, 62);
  // While the driving counts as hers, only personal conveyance shows: minute 10 still reads PC
  // after the edit to off duty, and the berth at 35 reads D. The ends of the edits, at 20, 30 and
  // 45, go back to D.
  expect(logOf(maria, 'maria')).toBe('OFF 0, D* 5, PC 10, D 20, PC 25, D 30, D 35, D 45');
  choose(maria, OnDuty);
  await untilMinute(noah, 70);

  noah.goOnline();
  await untilSettled(noah);
  await untilMinute(noah, 80);
  // Once the driving is Noah's, D* 5 is gone and her wishes show: OFF at 10 and SB at 35, which
  // had been held back, and PC at 25. The ends at 20, 30 and 45 now carry on OFF, the status from
  // before the driving, and her own choice at 62 is untouched.
  expect(logOf(maria, 'maria')).toBe('OFF 0, OFF 10, OFF 20, PC 25, OFF 30, SB 35, OFF 45, ON 62');
  // The driving is Noah's from minute 5, where he claimed the truck. D* 65 lies an hour behind D*
  // 5 with no stop in between.
  expect(logOf(noah, 'noah')).toBe('OFF 5, D* 5, D* 65');
});

test('an edit of the office makes nobody the driver while another drives, also where he accepts it before that is known', async () => {
  const noah = await startDriverApp();
  const maria = await startDriverAppBeside(noah);
  onTestFinished(keepRecording(noah.phone.clock));
  await noah.signIn('noah');
  await maria.signIn('maria');
  await claimVehicle(maria, truck22);
  await untilMinute(noah, 5);
  // Maria is out of the truck from minute 5, so her session doesn't compete with the one that Noah
  // opens offline. What is tested is the office's edit against his driving.
  maria.dispatch(driverLeaveVehicle());
  await untilSettled(maria);
  certifyToday(maria);
  noah.goOffline();
  await claimVehicle(noah, truck22);
  await untilMinute(noah, 10);
  drive(truck22);
  await untilMinute(noah, 40);
  stop(truck22);
  await untilMinute(noah, 50);
  // The cloud hasn't heard of Noah yet, so the office can still propose the driving from 10 to 50
  // to Maria.
  expect(proposeDriving('maria', 10, 50)).toHaveLength(1);
  await untilSettled(maria);
  maria.goOffline();
  maria.dispatch(driverHosCarrierEditNavigateToPendingChart(maria.select(selectDriverHosTodayChartCivilDate)));
  maria.dispatch(driverAcceptRejectCarrierEditsIntent());
  // The restart comes before the network is back, so the acceptance has to outlive it on the phone
  // to count at all.
  await maria.restart();
  // The order matters: Noah's session and driving reach the cloud first, and Maria's acceptance
  // then meets driving that is already known to be his.
  for (const app of [noah, maria]) {
    app.goOnline();
    await untilSettled(app);
  }
  // Of the accepted 10 to 50, Noah drove 10 to 40. Maria keeps only what is left, so her driving
  // starts at 40 and ends at 50.
  expect([logOf(noah, 'noah'), logOf(maria, 'maria')]).toEqual(['OFF 5, D* 10, ON* 40', 'OFF 0, OFF 5, D 40, OFF 50']);
  // The same proposal that gave one edit before now gives none, as the driving in it is known to
  // be another's.
  expect(proposeDriving('maria', 10, 50)).toEqual([]);
});

test.each([
  [
    'claimed',
    (app: DriverApp) => {
      // The drive from 10 to 40 is the segment that nobody has. Without one nothing would be
      // claimed, and the first expectation on Maria's log would fail.
      const [segment] = drivenByNobody();
      if (segment) claimSegment(demoDrivers.maria, segment);
      return untilSettled(app);
    },
  ],
  [
    'accepted from the office',
    async (app: DriverApp) => {
      // The second way to the same log: the office proposes the same thirty minutes, and Maria
      // accepts them on her phone while it is online.
      proposeDriving('maria', 10, 40);
      await untilSettled(app);
      app.dispatch(driverHosCarrierEditNavigateToPendingChart(app.select(selectDriverHosTodayChartCivilDate)));
      app.dispatch(driverAcceptRejectCarrierEditsIntent());
      await untilSettled(app);
    },
  ],
])('driving that a driver has %s ends where a late session says that it was another’s', async (_, take) => {
  const noah = await startDriverApp();
  const maria = await startDriverAppBeside(noah);
  onTestFinished(keepRecording(noah.phone.clock));
  await noah.signIn('noah');
  await maria.signIn('maria');
  await claimVehicle(maria, truck22);
  await untilMinute(noah, 2);
  maria.dispatch(driverLeaveVehicle());
  await untilSettled(maria);
  certifyToday(maria);
  noah.goOffline();
  await untilMinute(noah, 5);
  await claimVehicle(noah, truck22);
  await untilMinute(noah, 10);
  drive(truck22);
  await untilMinute(noah, 40);
  stop(truck22);
  await untilMinute(noah, 50);
  await take(maria);
  // Both ways have to give the same log here, so that the rest of the test can be shared.
  expect(logOf(maria, 'maria')).toBe('OFF 0, OFF 2, D 10, OFF 40');
  // Only entries from the start of the test's day count, as the log may hold older ones, and an
  // entry without a distance adds nothing. The thirty minutes of driving come to about 44 km,
  // which shows that Maria got the distance along with the status.
  const meters = hoursOf(demoDrivers.maria).hosLogs.reduce(
    (sum, { logAtMs, gpsDistanceMeters = 0 }) => (logAtMs < firstStartMs() ? sum : sum + gpsDistanceMeters),
    0,
  );
  expect(Math.round(meters / 1000)).toBe(44);
  noah.goOnline();
  await untilSettled(noah);
  await untilMinute(noah, 60);
  // Noah's late session covers the whole drive, so nothing of it stays with Maria: both D 10 and
  // the OFF 40 that ended it are gone.
  expect([logOf(noah, 'noah'), logOf(maria, 'maria')]).toEqual(['OFF 5, D* 10, ON* 40', 'OFF 0, OFF 2']);
});

test('a driver who takes a truck while another one is asked to confirm it loses it only if she claims it', async () => {
  const maria = await startDriverApp();
  const noah = await startDriverAppBeside(maria);
  await maria.signIn('maria');
  await noah.signIn('noah');
  maria.dispatch(navigateToVehiclePicker());
  // Picking leaves the truck pending until it is confirmed below. Noah's claim falls between these
  // two steps, so Maria's page was opened before the truck was taken.
  maria.dispatch(driverPickVehicle(truck22));
  await claimVehicle(noah, truck22);
  await untilSettled(noah);
  maria.dispatch(driverConfirmPendingVehicle());
  await untilSettled(maria);
  // Her confirmation leads to the warning and not into the truck. Noah's session stays open, since
  // she hasn't claimed the truck from him.
  expect(maria.select(selectGlobalCurrentPath)).toBe(makeMutexWarningPath('vehicle'));
  expect(openSessionOf(demoDrivers.noah)).toMatchObject({ vehicleId: truck22 });
});

test('a co-driver who has been away gets back into the truck of her team, and nobody warns her of its driver', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  await claimVehicle(app, truck22);
  await app.addCoDriver('dana');
  app.dispatch(driverChangeViewingDriverId(demoDrivers.dana));
  await untilSettled(app);
  app.dispatch(driverLeaveVehicle());
  await untilSettled(app);
  expect(openSessionOf(demoDrivers.dana)).toBeUndefined();
  // The app still views Dana, so it is she who gets back in, while Tom has held the truck all
  // along.
  await confirmVehicle(app, truck22);
  await untilSettled(app);
  // Coming back gives her the passenger's seat. Tom keeps the wheel, although she was the last one
  // to confirm the truck.
  expect([openSessionOf(demoDrivers.tom), openSessionOf(demoDrivers.dana)]).toMatchObject([
    { vehicleId: truck22, isPassenger: false },
    { vehicleId: truck22, isPassenger: true },
  ]);
});

test('a driver’s driving ends with the truck: at the stop, or where another drives on', async () => {
  const tom = await startDriverApp();
  putAppInCab(tom, truck18);
  const maria = await startDriverAppBeside(tom);
  await tom.signIn('tom');
  await maria.signIn('maria');
  drive(truck18);
  await untilMinute(tom, 10);
  stop(truck18);
  await untilMinute(tom, 12);
  await claimVehicle(tom, truck22);
  await untilMinute(tom, 20);
  // Truck 18 stays parked, so Tom's driving ends at the stop at 10. ON 12 has no "*", as it comes
  // from entering truck 22 and carries on the status from before.
  expect(logOf(tom, 'tom')).toBe('D* 0, ON* 10, ON 12');

  drive(truck22);
  await untilMinute(tom, 30);
  stop(truck22);
  await untilMinute(tom, 32);
  // Only two minutes after the stop Maria takes the truck and drives on.
  await claimVehicle(maria, truck22);
  drive(truck22);
  await untilMinute(tom, 40);
  // Truck 22 moves again at 32, so the halt at 30 leaves no entry of its own. Tom's driving runs
  // to 32, where Maria's begins, and his ON* stands there and not at 30.
  expect([logOf(tom, 'tom'), logOf(maria, 'maria')]).toEqual(['D* 0, ON* 10, ON 12, D* 20, ON* 32', 'OFF 32, D* 32']);
});

// The columns are the name, whether Tom is offline from minute 5, his log, and the truck that he
// holds at the end.
test.each([
  ['picks it again', false, 'ON 5, ON 40, ON 45, D* 45, ON* 70', truck22],
  [
    'goes on without a network, as his phone shows him in it, drives for nobody until he claims it',
    true,
    'ON 5, ON 40',
    undefined,
  ],
])('a driver who comes back to his truck, which another has borrowed, and %s', async (_, isOffline, log, heldId) => {
  const tom = await startDriverApp();
  const maria = await startDriverAppBeside(tom);
  onTestFinished(keepRecording(tom.phone.clock));
  await tom.signIn('tom');
  await maria.signIn('maria');
  await untilMinute(tom, 5);
  await claimVehicle(tom, truck22);
  await untilSettled(tom);
  // His own claim has settled by now, so the cloud knows of it. What he misses offline is that
  // Maria takes the truck, and his phone goes on showing him in it.
  if (isOffline) tom.goOffline();
  await claimVehicle(maria, truck22);
  await untilMinute(tom, 30);
  // Maria leaves at 30, so from then on the truck belongs to nobody in the cloud until Tom claims
  // it again.
  maria.dispatch(driverLeaveVehicle());
  await untilMinute(tom, 40);
  choose(tom, OnDuty);
  await untilMinute(tom, 45);
  if (!isOffline) await claimVehicle(tom, truck22);
  drive(truck22);
  await untilMinute(tom, 70);
  stop(truck22);
  await untilMinute(tom, 80);
  tom.goOnline();
  await untilSettled(tom);
  // Online, the new claim at 45 gives Tom the driving from 45 to 70. Offline, neither his choice
  // at 40 nor the drive brings him back into the truck, so the same drive is the one segment that
  // nobody has.
  expect([logOf(tom, 'tom'), openSessionOf(demoDrivers.tom)?.vehicleId, drivenByNobody().length]).toEqual([
    log,
    heldId,
    isOffline ? 1 : 0,
  ]);
});

test('a stop that the phone recorded offline survives the download that ends the driver’s session', async () => {
  const tom = await startDriverApp();
  const { goTo } = putAppInCab(tom, truck18);
  const maria = await startDriverAppBeside(tom);
  await loadReverseGeolocator();
  await tom.signIn('tom');
  await maria.signIn('maria');
  await loseInternet(tom);
  drive(truck18);
  await tom.pass(8 * MILLISECONDS_IN_MINUTE);
  stop(truck18);
  // The truck has to stand for a while before the stop is known. After these 5.5 minutes it is in
  // the log, dated back to minute 8.
  await tom.pass(5.5 * MILLISECONDS_IN_MINUTE);
  const onPhone = () => formatLog(tom.select(selectDriverHosEld).stateByDriverId[demoDrivers.tom]?.hosLogs);
  expect(onPhone()).toBe('D* 0, ON* 8');

  // Tom's phone is out of the cab before Maria drives off, so it can't take her driving for his.
  goTo(undefined);
  await claimVehicle(maria, truck18);
  drive(truck18);
  await untilMinute(tom, 20);
  choose(tom, OffDuty);
  const shown = new Set<string>();
  // Each change of the store adds the log as the phone then shows it, and the set keeps every
  // different text once. A single text at the end proves that the stop didn't vanish even for a
  // moment during the download. A check of the final log alone would miss that.
  tom.store.watch(() => void shown.add(onPhone()));
  tom.goOnline();
  await untilSettled(tom);
  // Maria's claim at about minute 14 ends Tom's session in the cloud. His stop at 8 lies before
  // that and his choice at 20 after it, and both stay.
  expect([[...shown], logOf(tom, 'tom'), logOf(maria, 'maria')]).toEqual([
    ['D* 0, ON* 8, OFF 20'],
    'D* 0, ON* 8, OFF 20',
    'OFF 14, D* 14',
  ]);
});

test('personal conveyance that was chosen offline ends with the engine’s next start, as it does online', async () => {
  const tom = await startDriverApp();
  putAppInCab(tom, truck18);
  await tom.signIn('tom');
  await loseInternet(tom);
  // The engine already runs when he chooses personal conveyance, so this start doesn't count as
  // the next one.
  truckLevers.switchEngine({ vehicleId: truck18, isOn: true });
  choose(tom, PersonalConveyance);
  await untilMinute(tom, 10);
  truckLevers.switchEngine({ vehicleId: truck18, isOn: false });
  await untilMinute(tom, 20);
  truckLevers.switchEngine({ vehicleId: truck18, isOn: true });
  await untilMinute(tom, 30);
  tom.goOnline();
  await untilSettled(tom);
  // Switching off at 10 leaves no entry. Personal conveyance lasts over the halt and ends at 20,
  // when the engine starts again.
  expect(logOf(tom, 'tom')).toBe('PC 0, OFF 20');
});

test('a driver who leaves his truck does so at a place', async () => {
  const tom = await startDriverApp();
  putAppInCab(tom, truck18);
  await loadReverseGeolocator();
  await tom.signIn('tom');
  await loseInternet(tom);
  await tom.pass(10_000);
  tom.dispatch(driverLeaveVehicle());
  // The same type and truck are expected of the entry before and after the upload, so it must not
  // lose them on the way.
  const leaving = { logType: LOG_TYPE.EXPLICIT_LEAVE_VEHICLE, vehicleId: truck18 };
  const onPhone = () => tom.select(selectDriverHosEld).stateByDriverId[demoDrivers.tom]?.hosLogs.at(-1);
  // Without a network the phone can already give the entry its coordinates. The name of the city
  // is checked only once it is back online.
  expect(onPhone()).toMatchObject({ ...leaving, locLat: expect.any(Number), eldLocationMetadata: {} });
  tom.goOnline();
  await untilSettled(tom);
  // The phone and the cloud must agree on the place, so both last entries are compared with the
  // same city.
  expect([onPhone(), hoursOf(demoDrivers.tom).hosLogs.at(-1)]).toMatchObject([
    { ...leaving, locCity: 'Joliet' },
    { ...leaving, locCity: 'Joliet' },
  ]);
});

test.each<[string, string, (app: DriverApp) => unknown]>([
  ['goes off duty', 'OFF 60', (app) => choose(app, OffDuty)],
  ['leaves his truck', 'ON 60', (app) => app.dispatch(driverLeaveVehicle())],
])('a driver who %s without a network doesn’t do so where another has parked the truck since', async (_, log, act) => {
  const tom = await startDriverApp();
  onTestFinished(keepRecording(tom.phone.clock));
  const maria = await startDriverAppBeside(tom);
  await tom.signIn('tom');
  await maria.signIn('maria');
  // From here Tom's phone learns nothing of Maria's session, so at minute 60 he acts on what it
  // knew at the start.
  tom.goOffline();
  await untilMinute(tom, 5);
  await claimVehicle(maria, truck18);
  drive(truck18);
  await untilMinute(tom, 40);
  stop(truck18);
  await untilMinute(tom, 50);
  maria.dispatch(driverLeaveVehicle());
  await untilMinute(tom, 60);
  act(tom);
  tom.goOnline();
  await untilSettled(tom);
  // An entry without a vehicle gives 0, and a log without entries gives the defaults, too, so that
  // the comparison below fails with readable values.
  const { vehicleId = 0, odometerMeters, locCity } = hoursOf(demoDrivers.tom).hosLogs.at(-1) ?? {};
  // The entry keeps its minute and its status, and leaving carries on ON. The truck, its odometer
  // and the city are missing, because the truck had been Maria's since minute 5 and she parked it
  // where Tom wasn't.
  expect([logOf(tom, 'tom'), vehicleId, odometerMeters, locCity]).toEqual([log, 0, undefined, undefined]);
});

test.each<[string, string, (app: DriverApp) => unknown]>([
  ['goes off duty', 'SB 0, OFF 50', (app) => choose(app, OffDuty)],
  ['leaves', 'SB 0, SB 50', (app) => app.dispatch(driverLeaveVehicle())],
])('a driver who was asleep in the berth then, and %s, does so where the truck is', async (_, log, act) => {
  const relief = await startDriverApp();
  onTestFinished(keepRecording(relief.phone.clock));
  await relief.signIn('maria');
  const team = await startTeamBeside(relief, true);
  // startTeamBeside ends with Eli in view, so it is he who sleeps. He has to be in the berth in
  // the cloud before the phone goes offline.
  choose(team, SleeperBerth);
  await untilSettled(team);
  team.goOffline();
  // Dana leaves offline, and the view goes back to Eli, for whom the act at 50 is meant.
  team.dispatch(driverChangeViewingDriverId(demoDrivers.dana));
  team.dispatch(driverLeaveVehicle());
  team.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
  await untilMinute(relief, 5);
  await claimVehicle(relief, truck22);
  drive(truck22);
  await untilMinute(relief, 40);
  stop(truck22);
  await untilMinute(relief, 50);
  act(team);
  team.goOnline();
  await untilSettled(team);
  // Unlike the driver in the test before, Eli was in the berth while Maria drove. He came along,
  // so his entry at 50 belongs to truck 22 and has an odometer and a city.
  const place = { vehicleId: truck22, odometerMeters: expect.any(Number), locCity: expect.any(String) };
  expect([logOf(team, 'eli'), hoursOf(demoDrivers.eli).hosLogs.at(-1)]).toMatchObject([log, place]);
});

/**
 * Gives the wheel from one driver to the other. The session is the last one that this app holds
 * for the old driver, which may be out of date when it is offline. Without one, the ids fall back
 * to 0 and an empty string.
 */
function changeSeats(app: DriverApp, oldDriverId: number, newDriverId: number): void {
  const { orgId = 0, sessionUuid = '' } = app.select(selectDriverHosEld).vehicleAssignments[oldDriverId]?.at(-1) ?? {};
  const change = { orgId, oldDriverId, oldDriverSessionUUID: sessionUuid, newDriverId };
  app.dispatch(driverChangeSteeringWheelDriverId(change));
}

/** Dana and Eli take truck 22 as a team. Later they leave it where it stands, without telling the app. */

async function startTeamBeside(first: DriverApp, isOnline: boolean): Promise<DriverApp> {
  const team = await startDriverAppBeside(first);
  await team.signIn('dana');
  await team.addCoDriver('eli');
  if (!isOnline) team.goOffline();
  // The order sets the seats: Dana claims first and is the driver, Eli is her passenger. He is
  // also the one in view when this returns, which the callers rely on when they choose a status
  // for him.
  for (const id of [demoDrivers.dana, demoDrivers.eli]) {
    team.dispatch(driverChangeViewingDriverId(id));
    await claimVehicle(team, truck22);
  }
  return team;
}

test.each([
  ['a team has left', true],
  ['a team has left, as the cloud hears later,', false],
])('a driver who takes the truck that %s has no co-driver in her log', async (_, isOnline) => {
  const maria = await startDriverApp();
  await maria.signIn('maria');
  const team = await startTeamBeside(maria, isOnline);
  await untilMinute(maria, 30);
  await claimVehicle(maria, truck22);
  await untilMinute(maria, 60);
  // In the second case the team's claims reach the cloud only here, long after Maria's claim at
  // 30, although they were made before it.
  team.goOnline();
  await untilSettled(team);
  await openDay(maria, 0);
  expect([maria.select(selectDriverHosCodriversJoinString), openSessionOf(demoDrivers.eli)]).toEqual(['', undefined]);
});

test.each([demoDrivers.dana, demoDrivers.eli])(
  'a team whose truck another has taken goes on together in the next one, which %i picks',
  async (pickingId) => {
    const maria = await startDriverApp();
    await maria.signIn('maria');
    const team = await startTeamBeside(maria, true);
    await untilMinute(maria, 5);
    await claimVehicle(maria, truck22);
    await untilSettled(team);
    team.dispatch(driverChangeViewingDriverId(pickingId));
    // Only the picking driver claims truck 18. The other one does nothing and has to be taken
    // along.
    await claimVehicle(team, truck18);
    await untilSettled(team);
    const seats = [demoDrivers.dana, demoDrivers.eli].map((id) => openSessionOf(id));
    // The one who picks gets the wheel, whatever the seats were before. If Eli picks, he drives
    // and Dana, who drove truck 22, is the passenger.
    expect(seats.map((seat) => [seat?.vehicleId, seat?.isPassenger])).toEqual([
      [truck18, pickingId !== demoDrivers.dana],
      [truck18, pickingId !== demoDrivers.eli],
    ]);
  },
);

test.each([
  ['rides on with the next driver', OffDuty, 5, { vehicleId: truck22, isPassenger: true }],
  [
    'sleeps in the berth, rides on with the next driver however late he comes',
    SleeperBerth,
    600,
    { vehicleId: truck22, isPassenger: true },
  ],
  ['has gone home, too, is not the next day’s co-driver', OffDuty, 1440, undefined],
])('a passenger who doesn’t press "Leave" when her driver does, and %s', async (_, dutyStatus, minute, seat) => {
  const relief = await startDriverApp();
  await relief.signIn('maria');
  const team = await startTeamBeside(relief, true);
  // The status is Eli's, and together with the time until the next driver it decides whether he is
  // still aboard. Off duty he counts as a passenger after 5 minutes but not after 1440, while in
  // the berth he still does after 600.
  choose(team, dutyStatus);
  team.dispatch(driverChangeViewingDriverId(demoDrivers.dana));
  team.dispatch(driverLeaveVehicle());
  await untilMinute(relief, minute);
  await claimVehicle(relief, truck22);
  await untilSettled(relief);
  const held = openSessionOf(demoDrivers.eli);
  // Without an open session the value stays undefined, which is what the last case expects.
  expect(held && { vehicleId: held.vehicleId, isPassenger: held.isPassenger }).toEqual(seat);
});

/** Dana has left truck 22 and its tablet, on which she still is with Eli, and works in truck 18 with another phone. */

async function startPartedTeam(
  tablet: DriverApp,
  phoneOf: 'dana' | 'maria',
  atTheWheel: 'dana' | 'eli' = 'eli',
): Promise<DriverApp> {
  // Dana leaves the tablet's truck whichever seat she had. On the phone she drives truck 18
  // herself, or she is added as Maria's co-driver. The view of the tablet goes back to Eli at the
  // end, so what the caller does there is his. The caller keeps the tablet, and the phone is
  // returned.
  const { dana, eli } = demoDrivers;
  await tablet.signIn(atTheWheel);
  await claimVehicle(tablet, truck22);
  await tablet.addCoDriver(atTheWheel === 'eli' ? 'dana' : 'eli');
  tablet.dispatch(driverChangeViewingDriverId(dana));
  tablet.dispatch(driverLeaveVehicle());
  const phone = await startDriverAppBeside(tablet);
  await phone.signIn(phoneOf);
  await claimVehicle(phone, truck18);
  if (phoneOf !== 'dana') await phone.addCoDriver('dana');
  await untilSettled(phone);
  tablet.dispatch(driverChangeViewingDriverId(eli));
  return phone;
}

test.each([
  ['drives a truck of her own', 'dana'],
  ['rides with another driver', 'maria'],
] as const)(
  'a driver who has left a team and %s stays there when its tablet takes the next truck',
  async (_, phoneOf) => {
    const tablet = await startDriverApp();
    onTestFinished(keepRecording(tablet.phone.clock));
    await startPartedTeam(tablet, phoneOf);
    await untilMinute(tablet, 5);
    // Dana is still on this tablet, so a claim that took everyone on it along would pull her out
    // of truck 18.
    await claimVehicle(tablet, truck23);
    drive(truck23);
    await untilMinute(tablet, 20);
    stop(truck23);
    await untilMinute(tablet, 30);
    // The same holds once Eli is in no truck.
    tablet.dispatch(driverLeaveVehicle());
    await untilMinute(tablet, 40);
    await claimVehicle(tablet, truck22);
    drive(truck22);
    await untilMinute(tablet, 50);
    // Eli's entries are the claims at 0, 5 and 40, the leaving at 30, and the drives. He leaves
    // ten minutes after his stop, so ON 30 carries on his work. Dana's session is the same after
    // both claims.
    expect([logOf(tablet, 'eli'), openSessionOf(demoDrivers.dana)]).toMatchObject([
      'OFF 0, OFF 5, D* 5, ON* 20, ON 30, ON 40, D* 40',
      { vehicleId: truck18, isPassenger: phoneOf !== 'dana' },
    ]);
  },
);

test.each([
  ['stays in her truck when her former co-driver signs out of the tablet', false, /ON\* 100$/, truck18],
  ['goes off duty when she signs out', true, /OFF 110$/, undefined],
])('a driver who has left a team, and has driven without a network, %s', async (_, isHers, log, vehicleId) => {
  const tablet = await startDriverApp();
  onTestFinished(keepRecording(tablet.phone.clock));
  const phone = await startPartedTeam(tablet, 'dana');
  // Dana's drive from 0 to 100 is known only to her phone, so the cloud has none of it when the
  // sign-out comes.
  phone.goOffline();
  drive(truck18);
  await workUntilMinute(tablet, 100);
  stop(truck18);
  await workUntilMinute(tablet, 110);
  phone.goOnline();
  // The sign-out follows at once, without waiting for the upload to settle, so it may meet a log
  // that still lacks her driving.
  await (isHers ? phone : tablet).signOut();
  await untilMinute(tablet, 120);
  // If Eli signs out of the tablet, her log ends with the stop at 100 and she keeps truck 18. If
  // she signs out herself, OFF 110 follows and her session is closed.
  expect([formatLog(hoursOf(demoDrivers.dana).hosLogs), openSessionOf(demoDrivers.dana)?.vehicleId]).toEqual([
    expect.stringMatching(log),
    vehicleId,
  ]);
});

test('a passenger who is left in the truck takes its wheel, and not that of his former driver’s new one', async () => {
  const tablet = await startDriverApp();
  onTestFinished(keepRecording(tablet.phone.clock));
  // Here Dana had the wheel of truck 22, so Eli stays behind as the passenger of a driver who has
  // gone.
  await startPartedTeam(tablet, 'dana', 'dana');
  await untilMinute(tablet, 5);
  // He is in this truck already. Claiming it moves him to the wheel, which the drive right after
  // it shows by going to his log.
  await claimVehicle(tablet, truck22);
  drive(truck22);
  await untilMinute(tablet, 20);
  expect([logOf(tablet, 'eli'), openSessionOf(demoDrivers.dana)]).toMatchObject([
    'OFF 0, OFF 5, D* 5',
    { vehicleId: truck18, isPassenger: false },
  ]);
});

test('a driver who has gone on with another truck keeps it when his partner takes his old wheel without a network', async () => {
  const tablet = await startDriverApp();
  onTestFinished(keepRecording(tablet.phone.clock));
  await tablet.signIn('eli');
  await claimVehicle(tablet, truck22);
  await tablet.addCoDriver('dana');
  await untilSettled(tablet);
  // Eli's session in truck 22 is known to the cloud, but from now on the tablet doesn't hear that
  // he takes truck 18 with his phone.
  tablet.goOffline();
  const phone = await startDriverAppBeside(tablet);
  await phone.signIn('eli');
  await untilMinute(tablet, 5);
  await claimVehicle(phone, truck18);
  await untilMinute(tablet, 10);
  drive(truck18);
  await untilMinute(tablet, 20);
  // The tablet still holds Eli at the wheel of truck 22 and names that old session, though he has
  // been in truck 18 since minute 5.
  changeSeats(tablet, demoDrivers.eli, demoDrivers.dana);
  await untilMinute(tablet, 25);
  drive(truck22);
  await untilMinute(tablet, 40);
  tablet.goOnline();
  await untilSettled(tablet);
  await untilMinute(tablet, 50);
  // The late change of seats leaves no entry at 20 in Eli's log, on either device, and his driving
  // in truck 18 goes on. Dana gets the wheel at 20 and the driving of truck 22 from 25.
  expect([logOf(phone, 'eli'), logOf(tablet, 'eli'), logOf(tablet, 'dana')]).toEqual([
    'OFF 0, OFF 5, D* 10',
    'OFF 0, OFF 5, D* 10',
    'OFF 0, OFF 20, D* 25',
  ]);
});

test('a driver who has left two others, and picks another truck, takes neither of them along', async () => {
  const tablet = await startDriverApp();
  await tablet.signIn('maria');
  await claimVehicle(tablet, truck22);
  for (const name of ['noah', 'eli'] as const) await tablet.addCoDriver(name);
  tablet.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
  tablet.dispatch(driverLeaveVehicle());
  // Eli is still in view after leaving, so the claim of truck 18 is his, while the other two are
  // in truck 22 on the same tablet.
  await claimVehicle(tablet, truck18);
  await untilSettled(tablet);
  const seats = (['maria', 'noah', 'eli'] as const).map((name) => openSessionOf(demoDrivers[name]));
  expect(seats.map((seat) => [seat?.vehicleId, seat?.isPassenger])).toEqual([
    [truck22, false],
    [truck22, true],
    [truck18, false],
  ]);
});

test.each(['eli', 'dana'] as const)(
  'a driver who is left with the tablet has his driving recorded there without a network while it shows %s',
  async (shown) => {
    const tablet = await startDriverApp();
    putAppInCab(tablet, truck22);
    await startPartedTeam(tablet, 'dana');
    // This replaces the view of Eli that startPartedTeam has left, so the second case shows a
    // driver who is in another truck.
    tablet.dispatch(driverChangeViewingDriverId(demoDrivers[shown]));
    await loseInternet(tablet);
    await untilMinute(tablet, 5);
    drive(truck22);
    await tablet.pass(5 * MILLISECONDS_IN_MINUTE);
    // The log is read by Eli's id and not through the view. Also when the tablet shows Dana, the
    // driving and the warnings have to be his.
    expect([
      formatLog(tablet.select(selectDriverHosEld).stateByDriverId[demoDrivers.eli]?.hosLogs),
      tablet.select(selectDriverIdToWarn),
    ]).toEqual(['OFF 0, D* 5', demoDrivers.eli]);
  },
);

test.each([5, 90])(
  'a team that was back from its break of %i minutes, and has left, without a network, is in no truck',
  async (breakMinutes) => {
    const { dana, eli } = demoDrivers;
    const first = await startDriverApp();
    const team = await startTeamBeside(first, true);
    const leave = (id: number) => {
      team.dispatch(driverChangeViewingDriverId(id));
      team.dispatch(driverLeaveVehicle());
    };
    team.goOffline();
    await untilMinute(first, 5);
    leave(dana);
    await untilMinute(first, 5 + breakMinutes);
    // Dana is still in view, so it is she who comes back, at minute 10 or 95, while Eli hasn't
    // left yet.
    await claimVehicle(team, truck22);
    await untilMinute(first, 15 + breakMinutes);
    leave(eli);
    await untilMinute(first, 16 + breakMinutes);
    leave(dana);
    await untilMinute(first, 25 + breakMinutes);
    team.goOnline();
    await untilSettled(team);
    // Four entries arrive together: with a break of 5 minutes, Dana leaves at 5, is back at 10 and
    // leaves again at 21, and Eli leaves at 20. Her return must not outlast the second leaving or
    // bring Eli back in.
    expect([openSessionOf(dana), openSessionOf(eli)]).toEqual([undefined, undefined]);
  },
);

test('a passenger can’t choose Driving on a phone of his own either, until he has taken the wheel there', async () => {
  const tablet = await startDriverApp();
  await tablet.signIn('dana');
  await claimVehicle(tablet, truck22);
  await tablet.addCoDriver('eli');
  await untilSettled(tablet);
  const phone = await startDriverAppBeside(tablet);
  await phone.signIn('eli');
  const saveDriving = async () => {
    phone.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(Driving));
    phone.dispatch(driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt());
    // The title is read before a button is pressed, as the alert may be gone afterwards. If no
    // alert is open, it stays undefined.
    const { title } = { title: undefined, ...phone.alert };
    phone.press(phone.alertButtons.has('hos-prompt-setDutyStatus') ? 'hos-prompt-setDutyStatus' : undefined);
    await untilSettled(phone);
    return title;
  };
  // Eli's own phone has to know from the session that began on the tablet that he is a passenger.
  expect(await saveDriving()).toContain('Driving cannot be selected as a passenger');
  await untilMinute(tablet, 5);
  await claimVehicle(phone, truck22);
  await untilSettled(phone);
  await saveDriving();
  // The refused attempt at minute 0 has left no entry. D 5 has no "*", as he chose it himself
  // after taking the wheel.
  expect(logOf(phone, 'eli')).toBe('OFF 0, OFF 5, D 5');
});

test('while the phone shows the driver who rests, the one at the wheel is warned', async () => {
  const tom = await startDriverApp();
  putAppInCab(tom, truck18);
  changeHoursSettings(demoDrivers.tom, { canadaHosEnabled: true });
  await tom.signIn('tom');
  await tom.addCoDriver('dana');
  tom.dispatch(driverChangeViewingDriverId(demoDrivers.dana));
  const warnedMs = () => tom.select(selectDriverHosNotificationsState).drivingViolationMs;
  await untilMinute(tom, 5);
  expect(warnedMs()).toBeNull();
  drive(truck18);
  // The time is null while no warning is due, so this waits until Tom's driving has set one,
  // although the app shows Dana.
  await tom.until(warnedMs);
  await tom.pass(2 * MILLISECONDS_IN_MINUTE);
  const { result } = tom.select(selectDriverHosEldCalculations)[demoDrivers.tom] ?? {};
  // The end of Tom's driving time is the moment of the calculation plus what remained then.
  // Without a result it would be 0 and the comparison would fail.
  const endMs = (result?.resultForTimeMs ?? 0) + (result?.currentStateSummary.DriveRemainingMs ?? 0);
  // A precision of -4 allows a difference of less than 5,000 ms, so a few seconds between the two
  // calculations don't matter.
  expect(warnedMs()).toBeCloseTo(endMs, -4);
  const rings = () => tom.phone.scheduledNotifications.waiting().map(({ dueMs }) => dueMs);
  // The phone's own notification has to wait for exactly the time that the state holds.
  expect(rings()).toContain(warnedMs());

  // What Dana looks at changes nothing for Tom: the rules of Canada, where he could drive for longer, or her older
  // logs.
  for (const look of [driverSetBorderCheckRegion(CanadaSouth), driverHosNavigateToOldLogsPage()]) {
    tom.dispatch(look);
    // Two minutes give the app time to calculate again after each look, so a warning that followed
    // Dana's view would have moved by then.
    await tom.pass(2 * MILLISECONDS_IN_MINUTE);
    expect(warnedMs()).toBeCloseTo(endMs, -4);
    expect(rings()).toContain(warnedMs());
  }
});

test('once the one at the wheel has parked, the driver who rests hears nothing of his limits, without a network either', async () => {
  const tom = await startDriverApp();
  putAppInCab(tom, truck18);
  await tom.signIn('tom');
  await tom.addCoDriver('dana');
  tom.dispatch(driverChangeViewingDriverId(demoDrivers.dana));
  const rings = () => tom.phone.scheduledNotifications.waiting().length;
  // Nothing may be waiting before the drive, so that whatever waits later stems from it.
  await tom.until(() => rings() === 0);
  await loseInternet(tom);
  drive(truck18);
  await tom.until(rings);
  await tom.pass(2 * MILLISECONDS_IN_MINUTE);
  stop(truck18);
  // The stop isn't known at once, so the notifications of the drive may wait for some minutes
  // more. After seven of them none may be left.
  await tom.pass(7 * MILLISECONDS_IN_MINUTE);
  expect(rings()).toBe(0);
});

test('a driver who has left the wheel gets into the truck that his co-driver has gone on with, by picking it', async () => {
  const { dana, eli } = demoDrivers;
  const app = await startDriverApp();
  await app.signIn('dana');
  await claimVehicle(app, truck18);
  await app.addCoDriver('eli');
  app.dispatch(driverLeaveVehicle());
  // Eli goes first and gets the wheel of truck 22, so Dana, who had it in truck 18, finds it taken
  // and becomes the passenger. The other order would turn the seats around.
  for (const id of [eli, dana]) {
    app.dispatch(driverChangeViewingDriverId(id));
    await claimVehicle(app, truck22);
  }
  await untilSettled(app);
  const seats = [eli, dana].map((id) => openSessionOf(id));
  expect(seats).toMatchObject([
    { vehicleId: truck22, isPassenger: false },
    { vehicleId: truck22, isPassenger: true },
  ]);
});
