/*
 * Plays stretches of a working day through the driver app and checks in the local cloud's logs
 * whose driving it became and in which truck. In the shared course Maria takes a truck and leaves
 * it, truck 22 drives from minute 10 to 40, and then she accepts that driving from the office. The
 * tests vary the truck she left, what she does afterwards and what a second device reports late.
 * The last-mile test with Noah runs a course of its own, offline. Steps depend on their order,
 * since each one moves a shared clock forward.
 */
import { expect, onTestFinished, test } from 'vitest';
import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  driverAcceptRejectCarrierEditsIntent,
  driverHosOnPressCertifyCharts,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { driverSetDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { selectDriverHosCurrentlyVisibleDrivingSegments } from '#driver/hos/unassigned_driving/segment_review_selectors.ts';
import {
  driverCreateToggleUnassignedSegmentSelection,
  driverShowClaimUnassignedSegmentsConfirmationPrompt,
} from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { DRIVING_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { logInForceAt } from '#local/cloud/hours/log_lookups.ts';
import { unassignedSegmentsOf } from '#local/cloud/hours/unassigned_driving.ts';
import { metersDriven } from '#local/cloud/hours/vehicle_readings.ts';
import { hoursLevers } from '#local/levers/hours_levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { startDriverAppBeside } from '#test/apps/driver_app_beside.ts';
import { keepRecording } from '#test/driver/cab.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';

const { maria, noah } = demoDrivers;
const { truck18, truck22 } = demoVehicles;
/**
 * Rounded down to the minute, while `until` counts from the exact start. With a start at 08:00:30,
 * `at(10)` is 08:10:00 but `until(app, 10)` aims for 08:10:30.
 */
const at = (minute: number) => floorMinutes(firstStartMs()) + minute * 60_000;

async function until(app: DriverApp, minute: number): Promise<void> {
  const { clock } = app.phone;
  // Sleeps until 15 seconds before the minute, then lets the app run through the rest. From minute
  // 3 to minute 10 that is 405 seconds asleep and 15 awake. If less than 15 seconds are left the
  // sleep is 0, and the pass still takes its full 15.
  clock.sleep(Math.max(0, firstStartMs() + minute * 60_000 - clock.nowMs() - 15_000));
  await app.pass(15_000);
}

/**
 * Goes through the app as a driver would: certify today, receive the office's edit, open its
 * chart, accept. Each part settles before the next begins, because the edit has to reach the phone
 * before it can be accepted.
 */
async function acceptDriving(app: DriverApp): Promise<void> {
  app.dispatch(driverSetHosLogSelectedDate(app.select(selectDriverHosTodayChartCivilDate)));
  app.dispatch(driverHosOnPressCertifyCharts());
  await untilSettled(app);
  // Covers the minutes in which the callers have truck 22 drive. The edit names no truck, so the
  // one that the tests find in the log is not given here.
  const edit = { driverId: maria, startMs: at(10), endMs: at(40), dutyStatus: DRIVING_ID, notes: 'Was it you?' };
  hoursLevers.proposeCarrierEdit(edit);
  await untilSettled(app);
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(app.select(selectDriverHosTodayChartCivilDate)));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  await untilSettled(app);
}

/** Maria has left `vehicleId` before. The office asks about what truck 22 drove, and she says yes. */
async function acceptDrivingAfterLeaving(
  vehicleId: number,
  meanwhile?: (app: DriverApp) => Promise<void>,
): Promise<DriverApp> {
  const app = await startDriverApp();
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('maria');
  await claimVehicle(app, vehicleId);
  await until(app, 3);
  // She leaves at minute 3 and the truck moves at minute 10, so nobody is signed in to it while it
  // drives.
  app.dispatch(driverLeaveVehicle());
  await until(app, 10);
  truckLevers.driveTruck({ vehicleId: truck22 });
  await until(app, 20);
  // Runs at minute 20, in the middle of the drive, so whatever it does falls inside the stretch
  // that she later accepts.
  await meanwhile?.(app);
  await until(app, 40);
  truckLevers.stopTruck({ vehicleId: truck22 });
  await until(app, 50);
  await acceptDriving(app);
  return app;
}

/**
 * Counts only segments that began after the start of the clock, and asks the cloud anew at each
 * call.
 */
const drivenByNobody = () => unassignedSegmentsOf(truck22).filter(({ startMs }) => startMs > firstStartMs());

test('a driver claims what she drove, though the office had it in the truck of before', async () => {
  // She was last in truck 18, so accepting the office's edit does not settle what truck 22
  // recorded. That segment is still there for her to claim.
  const app = await acceptDrivingAfterLeaving(truck18);
  await claimVehicle(app, truck22);
  await untilSettled(app);
  // The toggle flips the flag that each segment carries. Sending only the unselected ones leaves
  // all of them selected.
  const segments = app.select(selectDriverHosCurrentlyVisibleDrivingSegments).filter(({ isSelected }) => !isSelected);
  app.dispatch(driverCreateToggleUnassignedSegmentSelection(segments));
  app.dispatch(driverShowClaimUnassignedSegmentsConfirmationPrompt());
  expect(app.alert).toMatchObject({ title: { id: 'drivingSegments-prompt-claimSegmentSingular' } });
  app.press('reusable-verb-certify');
  await untilSettled(app);
  // Minute 20 lies inside the accepted stretch of 10 to 40. The log must now name truck 22, and no
  // segment of it may be left over.
  expect(logInForceAt(hoursOf(maria).hosLogs, at(20))).toMatchObject({ dutyStatus: DRIVING_ID, vehicleId: truck22 });
  expect(drivenByNobody()).toEqual([]);
});

test('driving accepted from the office stays the driver’s where she makes it personal conveyance', async () => {
  const app = await acceptDrivingAfterLeaving(truck22);
  // Here she had left truck 22 itself, so accepting the edit already settles the segment without a
  // claim.
  expect(drivenByNobody()).toEqual([]);
  // Changes exactly the accepted stretch, 10 to 40, to another status.
  app.dispatch(
    driverSetDutyStatusForTimeRange({
      orgId: app.select(selectDriverOrgId) ?? 0,
      groupId: app.select(selectDriverGroupId) ?? 0,
      driverId: maria,
      dutyStatus: PERSONAL_CONVEYANCE_ID,
      startMs: at(10),
      endMs: at(40),
      createdAtMs: app.phone.clock.nowMs(),
      annotation: 'On my way home',
      hasEnableEditingPreviouslyUnassignedTime: true,
    }),
  );
  await untilSettled(app);
  expect(logInForceAt(hoursOf(maria).hosLogs, at(20))).toMatchObject({ dutyStatus: PERSONAL_CONVEYANCE_ID });
  // The new status replaces the driving in her log, but the truck's movement must not fall back to
  // nobody.
  expect(drivenByNobody()).toEqual([]);
});

test('a driver has the miles up to where he left the truck, also where the cloud hears of it hours later', async () => {
  const app = await startDriverApp();
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('noah');
  // Offline before he takes the truck, so the cloud hears of his arrival, the drive and his
  // leaving only from minute 90 on.
  app.goOffline();
  await claimVehicle(app, truck22);
  await until(app, 10);
  truckLevers.driveTruck({ vehicleId: truck22 });
  await until(app, 25);
  truckLevers.stopTruck({ vehicleId: truck22 });
  await until(app, 26);
  app.dispatch(driverLeaveVehicle());
  await until(app, 28);
  // A second drive, from minute 28 to 50, after he left at 26. Its distance must not be added to
  // his.
  truckLevers.driveTruck({ vehicleId: truck22 });
  await until(app, 50);
  truckLevers.stopTruck({ vehicleId: truck22 });
  await until(app, 90);
  app.goOnline();
  await untilSettled(app);
  await until(app, 120);
  // Adds up the logs since the start of the clock; a log without a distance counts as 0.
  const meters = hoursOf(noah)
    .hosLogs.filter(({ logAtMs }) => logAtMs >= firstStartMs())
    .reduce((sum, { gpsDistanceMeters = 0 }) => sum + gpsDistanceMeters, 0);
  // The truck stands still from minute 25 to 28, so an end at 27 takes in the whole first drive
  // and nothing of the second.
  expect(meters).toBe(metersDriven(truck22, { startMs: at(0), endMs: at(27) }));
});

test.each<[string, (tablet: DriverApp) => unknown]>([
  [
    'a status that names no truck',
    (tablet) => {
      tablet.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(SLEEPER_ID));
      tablet.dispatch(driverHosDutyStatusChangeComponentSubmit());
    },
  ],
  ['the driver’s sign-in to another one', (tablet) => claimVehicle(tablet, truck18)],
])('driving accepted from the office keeps its truck where %s arrives late', async (_, change) => {
  // Assigned inside the callback and used after it, so that the second device can stay offline
  // until the driving has been accepted.
  let tablet: DriverApp | undefined;
  await acceptDrivingAfterLeaving(truck22, async (app) => {
    tablet = await startDriverAppBeside(app);
    await tablet.signIn('maria');
    // The change made next is dated around minute 20 but reaches the cloud only after the
    // acceptance that follows minute 50.
    tablet.goOffline();
    await change(tablet);
  });
  // Fails the test if the callback never ran, and lets the compiler treat `tablet` as defined
  // below.
  if (!tablet) return expect.unreachable();
  tablet.goOnline();
  await untilSettled(tablet);
  await until(tablet, 70);
  // Looks at minute 30, after the late change and before the end of the drive, where that change
  // could have replaced the truck or the status.
  expect(logInForceAt(hoursOf(maria).hosLogs, at(30))).toMatchObject({ dutyStatus: DRIVING_ID, vehicleId: truck22 });
  expect(drivenByNobody()).toEqual([]);
});
