import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE as MINUTE } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { driverAcceptRejectCarrierEditsIntent } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { proposeSwap } from '#local/cloud/hours/carrier_edits.ts';
import { certifyDay } from '#local/cloud/hours/charts.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { claimSegment, unassignedSegmentsOf } from '#local/cloud/hours/unassigned_driving.ts';
import { logReadingsOf } from '#local/cloud/hours/vehicle_readings.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { keepRecording } from '#test/driver/cab.ts';
import { openDay } from '#test/driver/driver_app_days.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';

const { dana, eli } = demoDrivers;
const { truck21: vehicleId, truck23 } = demoVehicles;

/** Dana drives with Eli beside her. This ends ten minutes after the stop, which the device knows by then. */
async function driveAsTeam(minutes: number) {
  const app = await startDriverApp();
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('dana');
  await claimVehicle(app, vehicleId);
  await app.addCoDriver('eli');
  await untilSettled(app);
  const startMs = app.phone.clock.nowMs();
  truckLevers.driveTruck({ vehicleId });
  app.phone.clock.sleep(minutes * MINUTE);
  truckLevers.stopTruck({ vehicleId });
  app.phone.clock.sleep(10 * MINUTE);
  await app.pass(3000);
  return { app, startMs };
}

/** Another truck than the team's drives twice, with nobody signed in. */
async function driveOtherAlone() {
  const app = await startDriverApp();
  for (const move of [truckLevers.driveTruck, truckLevers.stopTruck, truckLevers.driveTruck, truckLevers.stopTruck]) {
    move({ vehicleId: truck23 });
    app.phone.clock.sleep(60 * MINUTE);
  }
  await app.signIn('dana');
  await claimVehicle(app, vehicleId);
  await app.addCoDriver('eli');
  await untilSettled(app);
  const [first, second] = unassignedSegmentsOf(truck23).slice(-2);
  if (!first || !second) throw new Error('Nobody has driven it');
  // Eli has certified his days: otherwise he would have to do that first.
  for (const { startMs, endMs } of hoursOf(eli).hosCharts)
    if (endMs <= app.phone.clock.nowMs()) certifyDay(eli, startMs, app.phone.clock.nowMs());
  return { app, segments: [first, second] as const };
}

/** Eli accepts the swap about which he has been asked. */
async function accept(app: DriverApp, isOnline = true): Promise<void> {
  await untilSettled(app);
  while (app.alert) app.press();
  if (!isOnline) app.goOffline();
  app.dispatch(driverChangeViewingDriverId(eli));
  const { civilDate } = await openDay(app, 0);
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(civilDate));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
}

test('after a swap no row has an odometer from before the drive', async () => {
  const { app, startMs } = await driveAsTeam(40);
  while (app.alert) app.press();
  app.dispatch(driverLeaveVehicle());
  await untilSettled(app);
  app.phone.clock.sleep(10 * MINUTE);
  await app.pass(3000);
  // The range holds the drive, and the moment at which Dana leaves the truck.
  const range = { startMs: startMs + 10 * MINUTE, endMs: startMs + 55 * MINUTE };
  expect(proposeSwap(dana, eli, range, app.phone.clock.nowMs())).toBe(true);
  await accept(app);
  await untilSettled(app);
  const odometersOf = (logs: readonly HosLog[]) =>
    logs
      .filter((log) => isLogInForce(log) && log.logAtMs >= startMs && log.vehicleId === vehicleId && log.odometerMeters)
      .map(({ logAtMs, odometerMeters = 0 }) => [Math.round((logAtMs - startMs) / MINUTE), odometerMeters] as const);
  const ofPhone = app.select(selectDriverHosLogsStateByDriverId);
  for (const id of [dana, eli]) {
    for (const logs of [ofPhone[id]?.hosLogs ?? [], hoursOf(id).hosLogs]) {
      const read = odometersOf(logs);
      expect(read, `${id}`).toEqual(read.toSorted(([, a], [, b]) => a - b));
    }
  }
});

test('driving in another truck that is handed over takes its truck and its places along, without a network too', async () => {
  const { app, segments } = await driveOtherAlone();
  // Dana claims only the second drive, which begins far from where the team's own truck stands.
  const [, segment] = segments;
  claimSegment(dana, segment);
  /** The truck and the place at the start of the drive, and at its end. */
  const rowsOf = (logs: readonly HosLog[] = []) =>
    [segment.startMs, segment.endMs].map((atMs) => {
      const { vehicleId: id, eldLocation } = logInForceAt(logs, atMs) ?? {};
      return [id, eldLocation];
    });
  const before = [dana, eli].map((id) => rowsOf(hoursOf(id).hosLogs));
  const ofTruck = [segment.startMs, segment.endMs].map((atMs) => [truck23, logReadingsOf(truck23, atMs).eldLocation]);
  expect(before[0]).toEqual(ofTruck);
  expect(proposeSwap(dana, eli, segment, app.phone.clock.nowMs())).toBe(true);
  await accept(app, false);
  const onPhone = () => app.select(selectDriverHosLogsStateByDriverId);
  // Both drivers are on this phone: nobody else may be shown as the truck's driver meanwhile.
  expect([eli, dana].map((id) => rowsOf(onPhone()[id]?.hosLogs))).toEqual(before);
  app.goOnline();
  await untilSettled(app);
  for (const logsOf of [(id: number) => onPhone()[id]?.hosLogs, (id: number) => hoursOf(id).hosLogs])
    expect([eli, dana].map((id) => rowsOf(logsOf(id)))).toEqual(before);
});

test('a driver who takes over driving from its midst on is where the truck was by then, also where he had left it before', async () => {
  const { app, segments } = await driveOtherAlone();
  const [first, second] = segments;
  claimSegment(eli, first);
  claimSegment(dana, second);
  const startMs = second.startMs + 30 * MINUTE;
  expect(proposeSwap(dana, eli, { startMs, endMs: second.endMs }, app.phone.clock.nowMs())).toBe(true);
  await accept(app);
  await untilSettled(app);
  const { eldLocation, odometerMeters } = logReadingsOf(truck23, startMs);
  expect(logInForceAt(hoursOf(eli).hosLogs, startMs)).toMatchObject({
    vehicleId: truck23,
    eldLocation,
    odometerMeters,
  });
});

test('in a swap accepted without a network, the row after it has no odometer from before the drive', async () => {
  const { app, startMs } = await driveAsTeam(30);
  const endMs = startMs + 20 * MINUTE;
  expect(proposeSwap(dana, eli, { startMs, endMs }, app.phone.clock.nowMs())).toBe(true);
  await accept(app, false);
  const { hosLogs = [] } = app.select(selectDriverHosLogsStateByDriverId)[eli] ?? {};
  expect(logInForceAt(hosLogs, endMs)?.odometerMeters).toBeUndefined();
});
