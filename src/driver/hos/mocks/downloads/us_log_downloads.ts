/** Answers of `BrixDriverHosEld` for US drivers with weeks of logs. */

import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  sampleAssignment,
  sampleCarrier,
  sampleChart,
  sampleDownload,
  sampleTime,
} from '#driver/hos/mocks/downloads/download_builders.ts';
import {
  mockActiveMalfunctionsAndDiagnostics,
  mockPersistedPendingCarrierEdit,
} from '#driver/hos/mocks/mock_download_records.ts';
import { mockHosChart } from '#driver/hos/mocks/mock_hos_charts.ts';
import { sampleLog } from '#driver/hos/mocks/mock_hos_logs.ts';
import { nearAbilene, nearJoliet } from '#driver/hos/mocks/mock_places.ts';
import { sampleRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import type {
  DriverHosEldSubscriptionResult,
  HosDriverRuleset,
  PersistedDriverHosLog,
  PersistedHosChart,
} from '#driver/hos_state/hos_download_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
} from '#hos_rules/duty_status_constants.ts';
import {
  MAX_DISPLAYED_CHART_DAYS_WITHIN_ONE_MONTH,
  MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS,
} from '#hos_rules/hos_day_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { getVehicleId2, getVehicleName2 } from '#mocks/mock_identities_constants.ts';
import { jan_3_2019_12am_Pst } from '#mocks/test_instants_constants.ts';

/** Six months of certified charts, a month of logs, an old edit of the carrier and a history of rulesets. */
export function testUSInterstateDriverHosEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  const timezone = 'America/Chicago';
  const anchor = new CivilDate(2020, 10, 20);
  // Days count back from the anchor and hours run from the start of that day. Hours may be
  // fractions: 16 + 19 / 60 stands for 16:19.
  const at = (daysAgo: number, hours: number) => sampleTime(anchor.addDays(-daysAgo), hours, timezone);
  const chartCarrier = sampleCarrier('Prairie Express', '600 Canal Street');
  const chart = (daysAgo: number) =>
    mockHosChart(anchor.addDays(-daysAgo), timezone, 0, {
      ...chartCarrier,
      homeTerminalName: chartCarrier.carrierName,
      homeTerminalAddress: chartCarrier.carrierAddress,
      remarks: [{ id: 1, timeMs: at(daysAgo, 1), notes: 'test notes' }],
    });
  // Even hours are on duty; odd ones are driving when divisible by three and off duty otherwise.
  // Hours 0 to 9 thus give driving at 3 and 9 and off duty at 1, 5 and 7. The start time doubles
  // as the id, which is unique because no two logs share an hour. Ten units a day match the ten
  // logs a day, so readings do not repeat either: hour 9 of day 0 adds 9, and hour 0 of day 1 adds
  // 10.
  const log = (daysAgo: number, hour: number) => {
    const logMs = at(daysAgo, hour);
    const oddHourStatus = hour % 3 === 0 ? DRIVING_ID : OFF_DUTY_ID;
    return sampleLog(logMs, hour % 2 === 0 ? ON_DUTY_ID : oddHourStatus, LOG_TYPE.IMPLICIT_DUTY_CHANGE, {
      ...nearJoliet(),
      id: logMs,
      createdAtMs: logMs + 1000,
      clientCreatedAtMs: logMs + 2000,
      odometerMeters: 999_164_500 + 10 * daysAgo + hour,
      totalEngineHours: 15_522 + 10 * daysAgo + hour,
    });
  };
  // Builds new records on each call, so the group's, the driver's and the historical lists do not
  // share them. The given fields come last and can override the null.
  const rulesets = (fields?: Partial<HosDriverRuleset>) =>
    (['us60WithoutRestart', 'canadaSouth', 'canadaNorth'] as const).map((name) =>
      sampleRuleset(name, { usShortHaulRulesetType: null, ...fields }),
    );
  // Charts and days of logs run from the anchor backwards, while the hours within a day run
  // forwards. The edit, 70 days back, and the vehicle assignment, 31 days back, both lie before
  // the month that has logs.
  return sampleDownload(
    {
      ...sampleCarrier('Great Lakes Interstate', '1400 Lakeshore Drive'),
      timezone,
      hasDutyStatusYm: true,
      canadaHosEnabled: true,
      forceReviewUnassignedHosEnabled: true,
      driverHosCharts: upTo(MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS).map(chart),
      hosLogs: upTo(MAX_DISPLAYED_CHART_DAYS_WITHIN_ONE_MONTH).flatMap((daysAgo) =>
        upTo(10).map((hour) => log(daysAgo, hour)),
      ),
      pendingCarrierEdits: [
        mockPersistedPendingCarrierEdit({
          startMs: at(70, 0),
          endMs: at(70, 1),
          currentStatusCode: ON_DUTY_ID,
          pendingStatusCode: DRIVING_ID,
          pendingVehicle: { id: getVehicleId2(), name: getVehicleName2() },
        }),
      ],
      allGroupRulesets: rulesets(),
      historicalHOSRulesets: [
        ...rulesets({ createdAtMs: 1, deleted: false }),
        sampleRuleset('shortHaulPassenger', {
          name: 'Short Haul Passenger Ruleset',
          createdAtMs: jan_3_2019_12am_Pst,
          deleted: true,
        }),
      ],
      vehicleAssignments: [sampleAssignment(at(31, 6), at(31, 16 + 19 / 60))],
      activeMalfunctionsAndDiagnostics: mockActiveMalfunctionsAndDiagnostics(),
    },
    { driverRulesets: rulesets(), hosUnassignedReportForVehicle: { vehicleId: 0, segments: [] } },
  );
}

const rangeStart = LOG_TYPE.EXPLICIT_RANGE_START;
const rangeEnd = LOG_TYPE.EXPLICIT_RANGE_END;
/**
 * The bits of both types are set, for a log that begins a range where an earlier one has ended.
 */
const rangeAfterRange = rangeStart | rangeEnd;
/**
 * The builder below compares the whole value, not single bits, so a row counts as a placeholder
 * only with exactly this combination.
 */
const dayStartPlaceholder = rangeEnd | LOG_ATTRIBUTES.VIRTUAL;
/** The hour that stands for 23:59:59.999. */
const lastInstant = 24 - 1 / MILLISECONDS_IN_HOUR;

/**
 * The rows of a day must stand in order of time, since the edits of the carrier take the next
 * row's hour as their end. Notes left out become an empty string.
 */
type Row = readonly [hour: number, status: DutyStatusId, logType: number, notes?: string];

const idleDay: Row[] = [[0, OFF_DUTY_ID, dayStartPlaceholder]];
/**
 * Has no placeholder, because its own first range already starts at hour 0.
 */
const drivingDay: Row[] = [
  [0, DRIVING_ID, rangeStart, 'Delivery'],
  [lastInstant, OFF_DUTY_ID, rangeEnd],
];
/**
 * The placeholder comes first and fills the hours up to 8. Each later row lasts until the next
 * one, and the last until the day ends.
 */
const mixedDay: Row[] = [
  ...idleDay,
  [8, ON_DUTY_ID, rangeStart, 'Pre Trip Inspection'],
  [9, OFF_DUTY_ID, rangeEnd],
  [10, DRIVING_ID, rangeAfterRange, 'Delivery'],
  [12, OFF_DUTY_ID, rangeEnd],
  [13, SLEEPER_ID, rangeAfterRange, 'Rest Break'],
  [14, OFF_DUTY_ID, rangeEnd],
  [15, ON_DUTY_ID, rangeAfterRange, 'Pre Trip Inspection'],
  [16, OFF_DUTY_ID, rangeEnd],
  [17, DRIVING_ID, rangeAfterRange, 'Delivery'],
  [19, OFF_DUTY_ID, rangeEnd],
];
const afternoonDay: Row[] = [
  ...idleDay,
  [12, DRIVING_ID, rangeAfterRange, 'Delivery'],
  [lastInstant, OFF_DUTY_ID, rangeEnd],
];
/**
 * The second driving row ends the first and begins another range, so driving goes on from 2 to 10
 * as two logs.
 */
const nightDay: Row[] = [
  [0, ON_DUTY_ID, rangeAfterRange, 'Pre Trip Inspection'],
  [1, OFF_DUTY_ID, rangeEnd],
  [2, DRIVING_ID, rangeAfterRange, 'Delivery'],
  [9, DRIVING_ID, rangeAfterRange, 'Delivery'],
  [10, OFF_DUTY_ID, rangeEnd],
];
/**
 * Index 0 is day 1, so the two mixed days are days 6 and 7, and the night day is day 10. Days
 * beyond the list count as idle.
 */
const workedDays = [
  drivingDay,
  drivingDay,
  drivingDay,
  idleDay,
  idleDay,
  mixedDay,
  mixedDay,
  afternoonDay,
  idleDay,
  nightDay,
];

/** 24 days of logs, all entered by hand on the tenth; five charts and ten edits of the carrier. */
export function testDriverUnitedStatesWithLogsNoOverridesDriverHosEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  const dateOf = (day: number) => new CivilDate(2020, 5, day);
  const at = (day: number, hours: number) => sampleTime(dateOf(day), hours);

  // Shared by all the rows below and moved on as they are built, so the logs must be made in order
  // of days and rows. The sixteen range ends bring the last entry to 11:15, before the charts are
  // certified at 12:00.
  let enteredAtMs = at(10, 11);
  const hosLogs = upTo(24).flatMap((index) =>
    (workedDays[index] ?? idleDay).map(([hour, status, logType, notes = ''], row) => {
      // A placeholder was not entered by anyone: it gets id 0 and no client time. For the others
      // the id joins day and row, so row 3 of day 6 is 603; with at most 11 rows a day, ids cannot
      // collide.
      const isStored = logType !== dayStartPlaceholder;
      const log = sampleLog(at(index + 1, hour), status, logType, {
        id: isStored ? 100 * (index + 1) + row : 0,
        clientCreatedAtMs: isStored ? enteredAtMs : null,
        createdAtMs: at(25, 0),
        vehicleId: 0,
        notes,
      });
      // Moves on only after a plain end, so the rows of one range share a minute. A row that also
      // starts a range does not count: on the night day, hours 2, 9 and 10 are all entered
      // together.
      if (logType === rangeEnd) enteredAtMs += MILLISECONDS_IN_MINUTE;
      return log;
    }),
  );

  const carrier = sampleCarrier('Pacific Parcel', '35 Embarcadero Way');
  const terminal = { homeTerminalName: carrier.carrierName, homeTerminalAddress: carrier.carrierAddress };
  const certified = { ...terminal, submitted: true, submittedMs: at(10, 12) };
  // The fields come last, so a certified chart replaces the 0 with its own submission time.
  const chart = (day: number, fields?: Partial<PersistedHosChart>) =>
    sampleChart(dateOf(day), { ...carrier, submittedMs: 0, ...fields });

  // Turns each row of the mixed day that is not driving into an edit on day 7, which uses that
  // same list of rows. The row index counts driving rows too, so row + 1 is truly the next log:
  // the row at 9 ends at 10, where driving starts, and the row at 19 has no successor and runs to
  // the last instant.
  const toDriving = mixedDay.flatMap(([hour, currentStatusCode], row) =>
    currentStatusCode === DRIVING_ID
      ? []
      : mockPersistedPendingCarrierEdit({
          startMs: at(7, hour),
          endMs: at(7, mixedDay[row + 1]?.[0] ?? lastInstant),
          currentStatusCode,
          pendingStatusCode: DRIVING_ID,
          notes: row === 0 ? 'Driving carrier edit all day' : '',
        }),
  );
  // Day 9 is idle, so the current status over these two hours is off duty.
  const toOnDuty = mockPersistedPendingCarrierEdit({
    startMs: at(9, 12),
    endMs: at(9, 14),
    currentStatusCode: OFF_DUTY_ID,
    pendingStatusCode: ON_DUTY_ID,
    notes: 'On Duty No Vehicle',
  });

  // A function, so that the group's list and the driver's list do not share records.
  const rulesets = () => [sampleRuleset('us60'), sampleRuleset('canadaSouth'), sampleRuleset('canadaNorth')];
  return sampleDownload(
    {
      ...carrier,
      canadaHosEnabled: true,
      hosLogs,
      driverHosCharts: [chart(3, certified), chart(6, terminal), chart(7, certified), chart(9, certified), chart(10)],
      pendingCarrierEdits: [...toDriving, toOnDuty],
      vehicleAssignments: [sampleAssignment(at(10, 10.5))],
      allGroupRulesets: rulesets(),
    },
    { driverRulesets: rulesets() },
  );
}

/** Drives over midnight, then stays in personal conveyance for two weeks. */
export function testDriverUnitedStatesWithOvernightLogsDriverHosEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  const dateOf = (day: number) => new CivilDate(2020, 7, day);
  const at = (day: number, hours = 0) => sampleTime(dateOf(day), hours);
  // Fields passed in replace the default place near Abilene where they overlap.
  const stored = (logMs: number, status: DutyStatusId, logType: number, fields?: Partial<PersistedDriverHosLog>) =>
    sampleLog(logMs, status, logType, { ...nearAbilene(), ...fields });
  // Makes the log that opens a day: the virtual bit is added to the type given, and the creation
  // time is 0 unless the fields say otherwise.
  const atMidnight = (day: number, status: DutyStatusId, logType: number, fields?: Partial<PersistedDriverHosLog>) =>
    stored(at(day), status, logType | LOG_ATTRIBUTES.VIRTUAL, { createdAtMs: 0, ...fields });
  // Fractions of an hour again: 15.25 is 15:15, and 10.85 on the next day is 10:51.
  const drivesMs = at(1, 15.25);
  const goesPrivateMs = at(2, 10.85);
  const rulesets = () => [sampleRuleset('texas'), sampleRuleset('us70')];
  // The drive crosses midnight, so it is split into the stored log and a virtual one on day 2,
  // each with its own distance. The thirteen logs added at the end open days 3 to 15 and have no
  // distance set here. The first assignment lasts 32 seconds and ends 32 hours before day 1; the
  // second begins two seconds before the drive.
  return sampleDownload(
    {
      ...sampleCarrier('', '', 0),
      hasDutyStatusPc: true,
      hasDutyStatusYm: true,
      waitingTimeDutyStatusEnabled: true,
      allGroupRulesets: rulesets(),
      driverHosCharts: [sampleChart(dateOf(2), { submittedMs: 0 })],
      hosLogs: [
        atMidnight(1, OFF_DUTY_ID, LOG_TYPE.EXPLICIT_SIGNOUT, { vehicleId: 0 }),
        stored(drivesMs, DRIVING_ID, LOG_TYPE.IMPLICIT_DUTY_CHANGE, {
          id: 6201,
          createdAtMs: drivesMs + 14_000,
          gpsDistanceMeters: 185_000,
        }),
        atMidnight(2, DRIVING_ID, LOG_TYPE.IMPLICIT_DUTY_CHANGE, { gpsDistanceMeters: 230_000 }),
        stored(goesPrivateMs, PERSONAL_CONVEYANCE_ID, LOG_TYPE.EXPLICIT_DUTY_CHANGE, {
          id: 6202,
          clientCreatedAtMs: goesPrivateMs,
          createdAtMs: goesPrivateMs + 5000,
          notes: 'Personal',
          locOverride: nearAbilene().eldLocation,
        }),
        ...upTo(13).map((index) => atMidnight(index + 3, PERSONAL_CONVEYANCE_ID, LOG_TYPE.EXPLICIT_DUTY_CHANGE)),
      ],
      vehicleAssignments: [sampleAssignment(at(1, -32) - 32_000, at(1, -32)), sampleAssignment(drivesMs - 2000)],
    },
    { driverRulesets: rulesets() },
  );
}

/**
 * Counts from 0 and leaves out the length itself: upTo(3) gives 0, 1, 2, and upTo(0) an empty
 * list.
 */
function upTo(length: number): number[] {
  return Array.from({ length }, (_, index) => index);
}
