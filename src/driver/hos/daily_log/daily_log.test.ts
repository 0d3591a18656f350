/*
 * Checks the daily log page through its selectors: first the rows of the logs, then the sections
 * around them. Most cases build a state from a short description of days and read one selector;
 * the swap of drivers needs a running app, because the driver switches views and days. The shared
 * day is June 9, with June 10 as today, so it is a past day unless a case selects another.
 */
import { describe, expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { selectDriverHosDailyLogRowPropsForSelectedChartDate } from '#driver/hos/daily_log/daily_log_rows_selectors.ts';
import {
  selectDriverHosDailyLogPageAllSections,
  selectDriverHosDailyLogPageExemptionsSection,
  selectDriverHosDailyLogPageFormsSection,
  selectDriverHosDailyLogPageLogsSection,
  selectDriverHosDailyLogPageMoreSection,
} from '#driver/hos/daily_log/daily_log_sections_selectors.ts';
import { driverSetHosDailyLogPendingChangesView } from '#driver/hos/daily_log/driver_hos_daily_log_actions.ts';
import { DriverHosDailyLogPendingChangesView } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { TeamDriverType } from '#driver/hos/team_driving/team_driving_constants.ts';
import { lycheeTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import {
  assignment,
  at,
  between,
  carrierEdit,
  dateOf,
  describeLogs,
  makeDaysState,
  startDays,
  underCanadaEld,
} from '#test/driver/driver_days.ts';
import { sampleDriverOrganization } from '#test/driver/sample_organization.ts';

/**
 * The hours before 06:00 are not written and come out as off duty from midnight. Driving lasts
 * from 07:00 to 10:00, and the row tests look for it there.
 */
const log = ['2025-06-09: 06:00 ON, 07:00 D, 10:00 OFF'];
const certified = { charts: { '06-09': { submitted: true } } };
/**
 * Certified, and the carrier forbids edits after certification. `certified` alone leaves the day
 * open to changes.
 */
const frozen: DaysOptions = {
  ...certified,
  slices: {
    driverOrganization: {
      ...sampleDriverOrganization,
      settingsProto: { editCertifiedHosLogsEnabled: false, dvirSettings: null },
    },
  },
};
/**
 * Eli is aboard for the whole assignment, from 06:00 to 10:00, which covers all of the driving.
 */
const withEli = { assignments: [assignment('06:00', '10:00', [8, 'Eli', '06:00', '10:00'])] };
/**
 * Options come after the shared log, so a case can replace it. Missing rows become an empty list,
 * and the expectations then fail on content instead of on undefined.
 */
const rowsOf = (options: DaysOptions) =>
  selectDriverHosDailyLogRowPropsForSelectedChartDate(makeDaysState({ log, ...options })) ?? [];
/**
 * The time doubles as the id, so two logs of one test must not share a time.
 */
const logAt = (logAtMs: number, dutyStatus: DutyStatusId, more?: Partial<HosLog>): HosLog => ({
  id: logAtMs,
  logAtMs,
  dutyStatus,
  logType: LOG_TYPE.EXPLICIT_DUTY_CHANGE,
  ...more,
});

describe('the rows of the logs', () => {
  // The same three hours of driving as in the shared log, but marked as an unassigned segment, so
  // that only the origin of the driving differs between the cases.
  const unassigned = {
    hosLogs: [
      logAt(at('07:00'), DRIVING_ID, { logType: LOG_ATTRIBUTES.UNASSIGNED_SEGMENT }),
      logAt(at('10:00'), OFF_DUTY_ID),
    ],
  };

  // Expected flags are words in a fixed order: disabled, auto, remark. An empty text means a row
  // that can be edited freely. The cases build on each other, each adding one condition to an
  // earlier one.
  test.each<[string, DaysOptions, string]>([
    ['recorded driving is locked', {}, 'disabled auto'],
    ['or takes only a remark', { features: { hasHosRestrictedTimeRemarkEditDriver: true } }, 'auto remark'],
    ['or can be handed to the co-driver', { ...withEli, features: { hasEnableTeamDriverSwaps: true } }, 'auto'],
    ['but not without swaps', withEli, 'disabled auto'],
    ['unassigned driving is locked', unassigned, 'disabled auto'],
    ['unless it may be edited', { ...unassigned, features: { hasEnableEditingPreviouslyUnassignedTime: true } }, ''],
    [
      'also on a certified day',
      { ...unassigned, ...certified, features: { hasEnableEditingPreviouslyUnassignedTime: true } },
      '',
    ],
    [
      'if the carrier allows that',
      { ...unassigned, ...frozen, features: { hasEnableEditingPreviouslyUnassignedTime: true } },
      'disabled',
    ],
  ])('%s', (_, options, flags) => {
    const row = rowsOf(options).find(({ dutyStatus }) => dutyStatus?.Id === DRIVING_ID);
    // Guards the check below: without a driving row all flags would be missing, and the cases that
    // expect an empty text would pass.
    expect(row?.startTimeMs).toBe(at('07:00'));
    expect(
      [row?.editDisabled && 'disabled', row?.isAutoDutyLog && 'auto', row?.isRemarkOnlyLog && 'remark']
        .filter(Boolean)
        .join(' '),
    ).toBe(flags);
  });

  // A log of 1 ms gets no row, one of 2 ms does. With 1 ms the rows start at 00:00 and
  // 08:00:00.001, giving 0 and 1; with 2 ms they start at 00:00, 08:00 and 08:00:00.002, giving 0,
  // 0 and 2.
  test.each([
    [1, [0, 1]],
    [2, [0, 0, 2]],
  ])('a log of %i ms', (lengthMs, offsets) => {
    const hosLogs = [
      logAt(at('00:00'), SLEEPER_ID),
      logAt(at('08:00'), OFF_DUTY_ID),
      logAt(at('08:00') + lengthMs, ON_DUTY_ID),
    ];
    const rows = rowsOf({ hosLogs });
    // The remainder drops the whole hours and leaves the milliseconds that tell the rows apart.
    expect(rows.map(({ startTimeMs }) => startTimeMs % MILLISECONDS_IN_HOUR)).toEqual(offsets);
    // No gap may remain where a short log was dropped: each row ends where the next starts, and
    // the last ends 1 ms before midnight.
    expect(rows.map(({ endTimeMs }) => endTimeMs)).toEqual([
      ...rows.slice(1).map(({ startTimeMs }) => startTimeMs),
      at('06-10 00:00') - 1,
    ]);
  });

  test('tell the place, the remarks and who else was aboard', () => {
    // 3219 metres are 2.0 miles, the distance that the row shows.
    const eldLocationMetadata = {
      metersFromNearestCity: 3219,
      headingFromNearestCity: 'S',
      nearestCity: { city: 'Joliet', state: 'IL' },
    };
    // The first row is the time before the only log. The remark at 06:00 lies on the border of the
    // two rows and is expected in both; the log's own annotation belongs to the second alone and
    // precedes it.
    const [before, row] = rowsOf({
      ...withEli,
      hosLogs: [logAt(at('06:00'), ON_DUTY_ID, { annotation: 'Pre-trip', eldLocationMetadata })],
      charts: { '06-09': { remarks: [{ id: 1, timeMs: at('06:00'), notes: 'Fog' }] } },
    });
    // Eli boards at 06:00, so this row names no team role, and without a log of its own it has no
    // place either.
    expect(before).toMatchObject({
      remarks: ['Fog'],
      gpsLocation: undefined,
      testID: 'hosLogRow_0',
      teamDriverType: undefined,
    });
    expect(row).toMatchObject({
      remarks: ['Pre-trip', 'Fog'],
      location: '2.0 mi S Joliet, IL',
      gpsLocation: '2.0 mi S Joliet, IL',
      testID: 'hosLogRow_last',
      teamDriverType: TeamDriverType.Driver,
    });
  });

  test('show the day after a swap that waits for the co-driver, when the driver asks', async () => {
    // The edit would turn the driving between 08:00 and 09:00 into sleeper time.
    const edit = carrierEdit('08:00', '09:00', { currentStatusCode: DRIVING_ID, pendingStatusCode: SLEEPER_ID });
    // Accepted by the driver, with 0 for the co-driver, whose answer is still awaited.
    const swap = {
      uuid: 'u',
      ...between('08:00', '09:00'),
      currentDriverAcceptedAtMs: 1,
      teamDriverAcceptedAtMs: 0,
      pendingCarrierEdits: [edit],
    };
    const app = startDays({ log, features: { hasEnableTeamDriverSwaps: true }, pendingTeamDriverSwaps: [swap] });
    // Reads the app anew on each call, so the same helper serves before and after the switch of
    // views.
    const shown = () => describeLogs(app.select(selectDriverHosDailyLogPageLogsSection)?.data.map((row) => row.log));
    expect(app.select(selectDriverHosDailyLogPageLogsSection)?.header).toBe('pendingChanges');
    // The page opens with the day as it is now, though the header already announces pending
    // changes.
    expect(shown()).toBe('OFF 00:00, ON 06:00, D 07:00, OFF 10:00');
    await app.send(driverSetHosDailyLogPendingChangesView(DriverHosDailyLogPendingChangesView.After));
    // The driving from 07:00 to 10:00 falls into three: driving, an hour in the sleeper berth, and
    // driving again from 09:00.
    expect(shown()).toBe('OFF 00:00, ON 06:00, D 07:00, SB 08:00, D 09:00, OFF 10:00');
    // The swap touches June 9 only, so the day before has no header.
    await app.send(driverSetHosLogSelectedDate(dateOf('06-08')));
    expect(app.select(selectDriverHosDailyLogPageLogsSection)?.header).toBeUndefined();
  });
});

describe('the sections', () => {
  // The order of the keys is the order on the page. Twelve hours of driving, from 04:00 to 16:00,
  // put the violations first; without a selected day the logs are left out.
  test.each<[string, DaysOptions, string]>([
    ['a plain day', { log }, 'forms logs remarks exemptions more'],
    [
      'a day with violations',
      { log: ['2025-06-09: 04:00 D, 16:00 OFF'] },
      'violations forms logs remarks exemptions more',
    ],
    ['no day', { selected: null }, 'forms remarks exemptions more'],
  ])('of %s', (_, options, keys) => {
    expect(
      selectDriverHosDailyLogPageAllSections(makeDaysState(options))
        .map(({ key }) => key)
        .join(' '),
    ).toBe(keys);
  });

  // Only the named properties are compared, but the number of rows must match. An empty object
  // therefore demands a row without saying anything about it, as for the two rows ahead of the
  // vehicle's name.
  test.each<[string, DaysOptions, readonly object[]]>([
    [
      'an open day',
      { charts: { '06-09': { trailerName: 'T7' } } },
      [
        { key: 'trailer-edit', label: 'Trailer', value: 'T7', submitText: 'Save' },
        { key: 'shippingIds-edit', value: '', testID: 'driver-hos-daily-log-page-shippingId-button' },
      ],
    ],
    ['a certified day', certified, Array(2).fill({ submitText: 'Agree - Save and Re-certify' })],
    [
      'a day that may not be edited',
      frozen,
      [
        { key: 'trailer', subheaders: ['-'] },
        { key: 'shippingIds', header: 'Shipping IDs' },
      ],
    ],
    [
      'a driver in a vehicle in Canada',
      {
        ...underCanadaEld(),
        ...certified,
        assignments: [assignment('06:00')],
        slices: { driverVehicles: { vehicles: [{ ...lycheeTeaVehicle, id: 1 }] } },
      },
      [{}, {}, { type: 'vehicleName', value: 'Lychee Tea', submitText: 'Save' }],
    ],
  ])('have the forms of %s', (_, options, rows) => {
    expect(selectDriverHosDailyLogPageFormsSection(makeDaysState(options)).data).toMatchObject(rows);
  });

  // The same single row appears in both cases; only its wording depends on the certification.
  test.each<[DaysOptions, string]>([
    [{}, '(none available)'],
    [certified, 'None claimed'],
  ])('say that there is no exemption: %j', (options, header) => {
    expect(selectDriverHosDailyLogPageExemptionsSection(makeDaysState(options)).data).toEqual([
      { key: 'no-exemption-rows', header },
    ]);
  });

  // Both conditions must hold: today in Canada fails on the day, and the past day in the United
  // States on the country.
  test.each<[string, DaysOptions, boolean]>([
    ['a past day in Canada', underCanadaEld(), true],
    ['today', { ...underCanadaEld(), selected: '06-10' }, false],
    ['the United States', {}, false],
  ])('offer additional hours for %s', (_, options, isOffered) => {
    const keys = selectDriverHosDailyLogPageMoreSection(makeDaysState(options)).data.map(({ key }) => key);
    // Ruleset and timezone come first in every case, so the offer is the only difference.
    expect(keys).toEqual(['ruleset', 'timezone', ...(isOffered ? ['additionalHours'] : [])]);
  });
});
