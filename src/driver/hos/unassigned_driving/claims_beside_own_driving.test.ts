/** Two trucks move at once, and the driver was in one of them: she can't have driven the other as well. */
import { expect, onTestFinished, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import {
  selectDriverHosCurrentlySelectedDrivingSegments,
  selectDriverHosCurrentlyVisibleDrivingSegments,
} from '#driver/hos/unassigned_driving/segment_review_selectors.ts';
import {
  driverCreateToggleUnassignedSegmentSelection,
  driverShowClaimUnassignedSegmentsConfirmationPrompt,
} from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { claimSegment, unassignedSegmentsOf } from '#local/cloud/hours/unassigned_driving.ts';
import { metersDriven } from '#local/cloud/hours/vehicle_readings.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { startDriverAppBeside } from '#test/apps/driver_app_beside.ts';
import { keepRecording } from '#test/driver/cab.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';

const { eli, maria } = demoDrivers;
const { truck18, truck22 } = demoVehicles;

const minuteOf = (ms: number) => Math.round((ms - firstStartMs()) / MILLISECONDS_IN_MINUTE);
const spans = (ranges: readonly TimeRange[]) =>
  ranges.map(({ startMs, endMs }) => `${minuteOf(startMs)} to ${minuteOf(endMs)}`);

function drivenIn(logs: readonly HosLog[] = []): readonly string[] {
  return logs.flatMap(({ logAtMs, dutyStatus, vehicleId }, i) => {
    if (logAtMs < firstStartMs() || dutyStatus !== DRIVING_ID) return [];
    const [span] = spans([{ startMs: logAtMs, endMs: logs[i + 1]?.logAtMs ?? Infinity }]);
    return `${vehicleId === truck18 ? 'Truck 18' : 'Truck 22'} ${span}`;
  });
}

async function untilMinute(app: DriverApp, minute: number): Promise<void> {
  const { clock } = app.phone;
  clock.sleep(firstStartMs() + minute * MILLISECONDS_IN_MINUTE - clock.nowMs() - 15_000);
  await app.pass(15_000);
}

function askToClaimAll(app: DriverApp): void {
  const unselected = app.select(selectDriverHosCurrentlyVisibleDrivingSegments).filter(({ isSelected }) => !isSelected);
  app.dispatch(driverCreateToggleUnassignedSegmentSelection(unselected));
  expect(app.select(selectDriverHosCurrentlySelectedDrivingSegments)).not.toEqual([]);
  app.dispatch(driverShowClaimUnassignedSegmentsConfirmationPrompt());
}

test('a claim leaves out the time that the driver drove another truck, offline too, and that stays unassigned', async () => {
  const app = await startDriverApp();
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('maria');
  await claimVehicle(app, truck18);
  for (const [minute, move, vehicleId] of [
    [10, truckLevers.driveTruck, truck22],
    [20, truckLevers.driveTruck, truck18],
    [40, truckLevers.stopTruck, truck18],
    [60, truckLevers.stopTruck, truck22],
  ] as const) {
    await untilMinute(app, minute);
    move({ vehicleId });
  }
  await untilMinute(app, 70);
  await claimVehicle(app, truck22);
  await untilSettled(app);
  const onPhone = () => [
    drivenIn(app.select(selectDriverHosLogsStateByDriverId)[maria]?.hosLogs),
    spans(app.select(selectDriverHosCurrentlyVisibleDrivingSegments)),
  ];
  expect(onPhone()).toEqual([['Truck 18 20 to 40'], ['10 to 60']]);

  app.goOffline();
  askToClaimAll(app);
  app.press('reusable-verb-certify');
  const claimed = [['Truck 22 10 to 20', 'Truck 18 20 to 40', 'Truck 22 40 to 60'], ['20 to 40']];
  expect(onPhone()).toEqual(claimed);
  await app.restart();
  expect(onPhone()).toEqual(claimed);

  askToClaimAll(app);
  expect(app.alert).toMatchObject({ title: { id: 'hos-message-unableToEditDriveTime' } });
  app.press('reusable-interjection-okSentenceCase');

  app.goOnline();
  await untilSettled(app);
  const { hosLogs } = hoursOf(maria);
  const unassigned = unassignedSegmentsOf(truck22).filter(({ startMs }) => startMs > firstStartMs());
  expect([drivenIn(hosLogs), spans(unassigned)]).toEqual(claimed);
  expect(onPhone()).toEqual(claimed);
  const claimedMeters = hosLogs
    .filter(
      ({ logAtMs, dutyStatus, vehicleId }) =>
        logAtMs > firstStartMs() && dutyStatus === DRIVING_ID && vehicleId === truck22,
    )
    .reduce((sum, { gpsDistanceMeters = 0 }) => sum + gpsDistanceMeters, 0);
  const metersOf = (ranges: readonly TimeRange[]) =>
    ranges.reduce((sum, range) => sum + (metersDriven(truck22, range) ?? 0), 0);
  const [startMs, endMs] = [10, 60].map((minute) => firstStartMs() + minute * MILLISECONDS_IN_MINUTE);
  expect(claimedMeters + metersOf(unassigned)).toBeCloseTo(metersOf([{ startMs: startMs ?? 0, endMs: endMs ?? 0 }]), 0);
});

test.each([
  ['the driver takes it once the cloud hears that she had left her truck before', false, ['Truck 22 10 to 30'], []],
  ['but not from another driver who has claimed it since', true, [], ['Truck 22 10 to 30']],
])('what a claim has left out: %s', async (_, isClaimedSince, hers, his) => {
  const app = await startDriverApp();
  const tablet = await startDriverAppBeside(app);
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('maria');
  await tablet.signIn('maria');
  await claimVehicle(tablet, truck18);
  await untilMinute(app, 5);
  tablet.goOffline();
  tablet.dispatch(driverLeaveVehicle());
  await untilMinute(app, 10);
  for (const vehicleId of [truck18, truck22]) truckLevers.driveTruck({ vehicleId });
  await untilMinute(app, 30);
  for (const vehicleId of [truck18, truck22]) truckLevers.stopTruck({ vehicleId });
  await untilMinute(app, 40);
  const [segment] = unassignedSegmentsOf(truck22).filter(({ startMs }) => startMs > firstStartMs());
  if (!segment) throw new Error('Nothing to claim');
  claimSegment(maria, segment);
  expect(drivenIn(hoursOf(maria).hosLogs)).toEqual(['Truck 18 10 to 30']);
  await untilMinute(app, 45);
  if (isClaimedSince) claimSegment(eli, segment);
  tablet.goOnline();
  await untilSettled(tablet);
  await untilMinute(app, 60);
  expect([maria, eli].map((driverId) => drivenIn(hoursOf(driverId).hosLogs))).toEqual([hers, his]);
});

test("a claim that arrives late takes what is still nobody's", async () => {
  const app = await startDriverApp();
  const tablet = await startDriverAppBeside(app);
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('maria');
  await tablet.signIn('eli');
  await untilMinute(app, 10);
  truckLevers.driveTruck({ vehicleId: truck22 });
  await untilMinute(app, 25);
  tablet.goOffline();
  await claimVehicle(tablet, truck22);
  await untilMinute(app, 40);
  truckLevers.stopTruck({ vehicleId: truck22 });
  await untilMinute(app, 50);
  await claimVehicle(app, truck22);
  await untilSettled(app);
  app.goOffline();
  askToClaimAll(app);
  app.press('reusable-verb-certify');
  const onPhone = () => drivenIn(app.select(selectDriverHosLogsStateByDriverId)[maria]?.hosLogs);
  expect(onPhone()).toEqual(['Truck 22 10 to 40']);

  tablet.goOnline();
  await untilSettled(tablet);
  app.goOnline();
  await untilSettled(app);
  expect([onPhone(), drivenIn(hoursOf(eli).hosLogs)]).toEqual([['Truck 22 10 to 25'], ['Truck 22 25 to 40']]);
});
