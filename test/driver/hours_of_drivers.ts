/** What several drivers, or several phones of one, do to each other's hours: a minute of the world is one of the log. */

import { expect, onTestFinished } from 'vitest';
import { driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import { driverHosOnPressCertifyCharts } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { driverSetDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { isRecordedLogType } from '#hos_rules/log_type_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { unassignedSegmentsOf } from '#local/cloud/hours/unassigned_driving.ts';
import { hoursLevers } from '#local/levers/hours_levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { startDriverApp } from '../apps/driver_app.ts';
import { startDriverAppBeside } from '../apps/driver_app_beside.ts';
import { keepRecording } from './cab.ts';
import { claimVehicle } from './driver_equipment.ts';

/**
 * Plays out a shared day of hours between phones, trucks and the office, and writes logs as short
 * texts that a test can compare. Minutes are counted from the world's first start, both when the
 * clock is moved and when a log is read or edited. Truck and office levers act on the world
 * without going through an app, so a test calls them and then moves the clock to let the phones
 * follow. Reading a log also checks that phone and cloud agree.
 */
const { truck22 } = demoVehicles;
const { OffDuty } = DutyStatusId;

/** "D* 2": the minute of the world of each entry; "*" was recorded by the device. */
export const formatLog = (logs: readonly HosLog[] = []) =>
  logs
    .filter(({ logAtMs }) => logAtMs >= firstStartMs())
    .map(({ logAtMs, logType = 0, dutyStatus }) => {
      // Rounded to the nearest minute: an entry 140 seconds after the start is minute 2, one after
      // 160 seconds is minute 3. Entries from before the start are filtered out above.
      const minute = Math.round((logAtMs - firstStartMs()) / MILLISECONDS_IN_MINUTE);
      return `${statusShort(dutyStatus ?? OffDuty)}${isRecordedLogType(logType) ? '*' : ''} ${minute}`;
    })
    .join(', ');

/** As phone and cloud have it. */
export function logOf(app: DriverApp, name: DemoDriver): string {
  // The comparison is an assertion inside the helper, so a difference fails the test right here.
  // Both sides are formatted first, which hides differences below a minute and annotations. A
  // driver the phone has no state for reads as an empty log.
  const inCloud = formatLog(hoursOf(demoDrivers[name]).hosLogs);
  expect(formatLog(app.select(selectDriverHosEld).stateByDriverId[demoDrivers[name]]?.hosLogs)).toBe(inCloud);
  return inCloud;
}

/** Nothing happens in these minutes but what the trucks do. */
export async function untilMinute(app: DriverApp, minute: number): Promise<void> {
  const { clock } = app.phone;
  // Sleeps until 15 seconds before the minute, then runs the rest: from the start to minute 2 that
  // is 105,000 ms of sleep and 15,000 ms of running. With less than 15 seconds left the sleep is
  // zero and the clock ends a little past the minute.
  clock.sleep(Math.max(0, firstStartMs() + minute * MILLISECONDS_IN_MINUTE - clock.nowMs() - 15_000));
  await app.pass(15_000);
}

/** A phone in use is awake every five minutes. */
export async function workUntilMinute(app: DriverApp, minute: number): Promise<void> {
  // From minute 2 to 14 the stops are 7, 12 and 14. The comparison below is strict because the
  // last call makes the final stop; with an equal minute included, that stop would be made twice
  // and cost 15 more seconds.
  const nextMinute = () => Math.round((app.phone.clock.nowMs() - firstStartMs()) / MILLISECONDS_IN_MINUTE) + 5;
  while (nextMinute() < minute) await untilMinute(app, nextMinute());
  await untilMinute(app, minute);
}

/** Tom has taken truck 22 with the first one. */
export async function takeTruckAndSignInBeside(): Promise<readonly [DriverApp, DriverApp]> {
  // The order makes the case: recording runs before the truck is claimed, and the first phone has
  // two minutes with it before the second one signs in as the same driver. The recording is handed
  // to the test's own clean-up.
  const first = await startDriverApp();
  onTestFinished(keepRecording(first.phone.clock));
  await first.signIn('tom');
  await claimVehicle(first, truck22);
  await untilMinute(first, 2);
  const second = await startDriverAppBeside(first);
  await second.signIn('tom');
  return [first, second];
}

/** Without a network: "Try later". */
export async function putOffSignOut(app: DriverApp): Promise<void> {
  // For a signed-in driver this action begins the sign-out. The button has to be on the alert
  // before it can be pressed, hence the wait for it.
  app.dispatch(driverStartNextAuthFlow());
  await app.answerSignOut(() => app.alertButtons.has('auth-network-error-cancel'));
  app.press('auth-network-error-cancel');
}

/**
 * The submit action takes no status and uses the one selected just before, so the two must stay in
 * this order.
 */
export function choose(app: DriverApp, dutyStatus: DutyStatusId): void {
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(dutyStatus));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit());
}

/** Of a day that has begun. */
export function editLog(app: DriverApp, dutyStatus: DutyStatusId, fromMinute: number, toMinute: number): void {
  // Edits start on whole minutes. With a start at 08:00:20, minute 3 is 08:03:00, which is 160
  // seconds later and reads as 3 in `formatLog`. Minute 0 would be 08:00:00, before the start, and
  // `formatLog` leaves it out.
  const startOf = (minute: number) => floorMinutes(firstStartMs()) + minute * MILLISECONDS_IN_MINUTE;
  app.dispatch(
    driverSetDutyStatusForTimeRange({
      startMs: startOf(fromMinute),
      endMs: startOf(toMinute),
      dutyStatus,
      driverId: app.select(selectDriverCurrentDriverId) ?? 0,
      orgId: app.select(selectDriverOrgId) ?? 0,
      groupId: app.select(selectDriverGroupId) ?? 0,
      createdAtMs: app.select(selectGlobalNowMsWithSecondsPrecision),
      annotation: 'Was not me',
      hasEnableEditingPreviouslyUnassignedTime: false,
    }),
  );
}

/** The office asks at once about a day that is certified. */
export function certifyToday(app: DriverApp): void {
  // The certify action names no day, so today has to be selected first.
  app.dispatch(driverSetHosLogSelectedDate(app.select(selectDriverHosTodayChartCivilDate)));
  app.dispatch(driverHosOnPressCertifyCharts());
}

/**
 * Minutes are floored as in `editLog`, so both can name the same range. The return value is read
 * from the cloud after the proposal; the phone has not been given time to hear of it.
 */
export function proposeDriving(name: DemoDriver, fromMinute: number, toMinute: number) {
  const startOf = (minute: number) => floorMinutes(firstStartMs()) + minute * MILLISECONDS_IN_MINUTE;
  hoursLevers.proposeCarrierEdit({
    driverId: demoDrivers[name],
    startMs: startOf(fromMinute),
    endMs: startOf(toMinute),
    dutyStatus: DutyStatusId.Driving,
    notes: 'Was it you?',
  });
  return hoursOf(demoDrivers[name]).pendingCarrierEdits;
}

/**
 * Looks at truck 22 alone and leaves out segments that began at or before the start. It is a
 * function so that it reads the cloud anew at each call.
 */
export const drivenByNobody = () => unassignedSegmentsOf(truck22).filter(({ startMs }) => startMs > firstStartMs());
/**
 * Moves no clock: the driving lasts as long as the test lets time pass before `stop`.
 */
export const drive = (vehicleId: number) => truckLevers.driveTruck({ vehicleId });
export const stop = (vehicleId: number) => truckLevers.stopTruck({ vehicleId });
