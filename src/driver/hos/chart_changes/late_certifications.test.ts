import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import type { AskForAuthor } from '#connection/queues/edits_of_wholes_types.ts';
import {
  MILLISECONDS_IN_DAY,
  MILLISECONDS_IN_HOUR,
  MILLISECONDS_IN_MINUTE,
  MILLISECONDS_IN_SECOND,
} from '#core/time/time_constants.ts';
import {
  driverHosCertifyAndSubmitCharts,
  driverHosOnPressCertifyCharts,
  driverHosUpdateChartHosExemption,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { SignedLog } from '#driver/hos/chart_changes/chart_change_types.ts';
import { findDaysAsSeen } from '#driver/hos/chart_changes/late_certifications_commands.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { mockPersistedHosChart } from '#driver/hos/mocks/mock_download_records.ts';
import { selectDriverHosCurrentlyVisibleDrivingSegments } from '#driver/hos/unassigned_driving/segment_review_selectors.ts';
import {
  driverCreateToggleUnassignedSegmentSelection,
  driverShowClaimUnassignedSegmentsConfirmationPrompt,
} from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { ExemptionTypeAdverseWeather } from '#hos_rules/exemption_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles, vehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { keepRecording, loseInternet, putAppInCab } from '#test/driver/cab.ts';
import { describeDay, openDay } from '#test/driver/driver_app_days.ts';
import { claimVehicle, confirmVehicle, untilSettled } from '#test/driver/driver_equipment.ts';

const { tom } = demoDrivers;
const { truck22, truck23 } = demoVehicles;

/** Tom signs the day before, and the network comes back later. */
async function signYesterday(app: DriverApp, laterMs = 10 * MILLISECONDS_IN_MINUTE): Promise<HosChartDetail> {
  const day = await openDay(app, 1);
  app.dispatch(driverHosOnPressCertifyCharts());
  await app.pass(laterMs);
  app.goOnline();
  await untilSettled(app);
  await app.pass(MILLISECONDS_IN_MINUTE);
  return day;
}

async function certifyLate(app: DriverApp): Promise<void> {
  const seen = app.select(selectDriverHosLogsStateByDriverId)[tom];
  const day = await signYesterday(app);
  expect(describeDay(hoursOf(tom), day)).toMatchObject({ submitted: true, logs: describeDay(seen, day).logs });
}

/** Tom drives, and then rests until after midnight. */
async function driveAndRest(app: DriverApp): Promise<void> {
  truckLevers.driveTruck({ vehicleId: truck22 });
  await app.pass(20 * MILLISECONDS_IN_MINUTE);
  truckLevers.stopTruck({ vehicleId: truck22 });
  await app.pass(10 * MILLISECONDS_IN_MINUTE);
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(OFF_DUTY_ID));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit());
  app.phone.clock.sleep(MILLISECONDS_IN_HOUR);
  await app.pass(MILLISECONDS_IN_MINUTE);
}

function claimExemption({ startMs, ...chart }: HosChartDetail) {
  return driverHosUpdateChartHosExemption({
    ...{ driverId: tom, dayStartMs: startMs, chartData: { chart: { ...chart, startMs } } },
    ...{ exemptionType: ExemptionTypeAdverseWeather, enabled: true, shortHaulType: 0 },
    ...{ remarkId: 1, timeMs: startMs + MILLISECONDS_IN_HOUR, notes: 'Snow' },
  });
}

// The backend writes the same entries on its own, and only after the driver has signed.

test('a late certification counts for driving in a truck that the driver has chosen without a network', async () => {
  const app = await startDriverApp({ nowMs: Date.UTC(2024, 5, 4, 4) });
  putAppInCab(app, truck22);
  await app.signIn('tom');
  await loseInternet(app);
  await claimVehicle(app, truck22);
  await driveAndRest(app);
  await certifyLate(app);
});

test('a late certification counts for the driving and the exemption that the driver has claimed without a network', async () => {
  const app = await startDriverApp();
  vehicles.put({ ...vehicles.get(truck23), hasUnassignedDriving: true });
  await app.signIn('tom');
  await confirmVehicle(app, truck23);
  await untilSettled(app);
  app.goOffline();
  app.dispatch(
    driverCreateToggleUnassignedSegmentSelection(app.select(selectDriverHosCurrentlyVisibleDrivingSegments)),
  );
  app.dispatch(driverShowClaimUnassignedSegmentsConfirmationPrompt());
  app.press('reusable-verb-certify');
  app.dispatch(claimExemption(await openDay(app, 1)));
  await certifyLate(app);
});

test.each<[string, number, (app: DriverApp) => unknown]>([
  ['minutes before the network comes back', 10 * MILLISECONDS_IN_MINUTE, () => undefined],
  ['seconds before', 5 * MILLISECONDS_IN_SECOND, () => undefined],
  [
    'as soon as the app has started, on a slow network',
    0,
    async (app) => {
      await app.kill();
      app.goOnline();
      app.line.delayMs = 5 * MILLISECONDS_IN_SECOND;
      await app.start();
    },
  ],
])(
  'a certification doesn’t count for driving that the driver’s phone couldn’t see: %s',
  async (_, laterMs, prepare) => {
    const app = await startDriverApp({ nowMs: Date.UTC(2024, 5, 4, 4) });
    onTestFinished(keepRecording(app.phone.clock));
    await app.signIn('tom');
    await claimVehicle(app, truck22);
    await untilSettled(app);
    app.goOffline();
    await driveAndRest(app);
    await prepare(app);
    const day = await signYesterday(app, laterMs);
    expect(describeDay(hoursOf(tom), day)).toMatchObject({
      submitted: false,
      logs: expect.stringContaining('D 23:00'),
    });
  },
);

/** Whether a signature counts that arrives an hour after the end of its day. */
async function countsLate(signedLogs: readonly SignedLog[], hosLogs: readonly object[], failure?: Error) {
  const dayEndMs = dayStartMs + MILLISECONDS_IN_DAY;
  const chart = mockPersistedHosChart({ startMs: dayStartMs, endMs: dayEndMs, timezone: 'UTC' });
  const payload = { driverId: tom, dayStartMsList: [dayStartMs], chartData: [{ chart, signedLogs }] };
  const meta = { happenedAtMs: dayEndMs + MILLISECONDS_IN_HOUR, happenedAtDeviceMs: 0 };
  const certification = { type: driverHosCertifyAndSubmitCharts.acType, payload, meta };
  const ask = async (_: unknown, { visibleWindowStartMs: startMs, visibleWindowEndMs: endMs }: TimeRangeAsked) => {
    if (failure) throw failure;
    const inWindow = (hosLogs as readonly { logMs: number }[]).filter(({ logMs }) => startMs <= logMs && logMs < endMs);
    return { currentDrivers: [{ id: tom, hosLogs: inWindow, driverHosCharts: [] }] };
  };
  return (
    (await findDaysAsSeen(certification, [dayStartMs], { timezone: 'UTC', orgId: 1 }, ask as unknown as AskForAuthor))
      .length > 0
  );
}

type TimeRangeAsked = Readonly<Record<'visibleWindowStartMs' | 'visibleWindowEndMs', number>>;

const dayStartMs = Date.UTC(2024, 5, 3);
const hours = (count: number) => Math.round(dayStartMs + count * MILLISECONDS_IN_HOUR);
/** A log that the backend may have known before the driver signed. */
const inBackend = (hour: number, statusCode: DutyStatusId, notes = '') => ({
  ...{ logMs: hours(hour), clientCreatedAtMs: hours(hour), statusCode, notes },
});

test.each<[string, number, DutyStatusId, string, boolean]>([
  ['the driving that the driver’s phone had recorded', 20.01, DRIVING_ID, '', true],
  ['another status in place of it', 20, OFF_DUTY_ID, '', false],
  ['a day without it', 6, OFF_DUTY_ID, '', false],
  ['a remark on it', 20, DRIVING_ID, 'Fog', false],
])('a certification waits, and meets %s: counts', async (_, hour, statusCode, notes, counts) => {
  // Of its oldest day a phone doesn't hold the first hours.
  const signedLogs = [
    { logAtMs: hours(6), dutyStatus: OFF_DUTY_ID },
    { logAtMs: hours(20), dutyStatus: DRIVING_ID },
  ];
  const hosLogs = [inBackend(0, DRIVING_ID), inBackend(6, OFF_DUTY_ID), inBackend(hour, statusCode, notes)];
  expect(await countsLate(signedLogs, hosLogs)).toBe(counts);
});

test.each<[string, number, DutyStatusId, boolean]>([
  ['off duty since the evening before', -3, OFF_DUTY_ID, true],
  ['off duty for weeks', -20 * 24, OFF_DUTY_ID, true],
  ['at the wheel, as the backend knows it', -3, DRIVING_ID, false],
])('a late certification of a day that the driver began %s: counts', async (_, hour, statusCode, counts) => {
  const signedLogs = [
    { logAtMs: hours(0), dutyStatus: OFF_DUTY_ID },
    { logAtMs: hours(20), dutyStatus: DRIVING_ID },
  ];
  expect(await countsLate(signedLogs, [inBackend(hour, statusCode), inBackend(20, DRIVING_ID)])).toBe(counts);
});

test('a late certification goes as it is where the backend doesn’t answer what it knows', async () => {
  const signedLogs = [{ logAtMs: hours(0), dutyStatus: OFF_DUTY_ID }];
  expect(await countsLate(signedLogs, [inBackend(0, DRIVING_ID)], new Error('timeout'))).toBe(true);
});
