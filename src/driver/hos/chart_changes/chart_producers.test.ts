/*
 * Checks the functions that compute a new hours state from a chart change, an exemption claim or
 * an answer to the carrier's edits, by calling them directly without a store. States are built
 * from a short notation of a day's logs, such as 'OFF 00:00, ON 01:00', and results are turned
 * back into it for comparison. Several tests compare with `toBe`, since handing back the very same
 * object is how a producer shows that nothing has changed.
 */
import { describe, expect, test } from 'vitest';
import {
  pendingLogsFromPendingCarrierEdits,
  produceStateAfterAcceptReject,
} from '#driver/hos/chart_changes/carrier_edit_producers.ts';
import type { CarrierEditDecision } from '#driver/hos/chart_changes/chart_change_types.ts';
import {
  produceStateAfterDriverClaimsExemptionForChart,
  produceStateWithChartRecipeInsertingChartIfNotFound,
} from '#driver/hos/chart_changes/chart_producers.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { convertHosLogsToCommonHosLogEntries } from '#driver/hos/logs/hos_log_entry.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isProtectedDriving } from '#driver/hos/logs/log_type.ts';
import { sampleChart } from '#driver/hos/mocks/downloads/download_builders.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState, PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
} from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { atClock, firstDriver, formatDayLogs, hoursWithDay, readDayLogs, sampleDate } from '#test/hours/hours_day.ts';

const { driverId } = firstDriver;
/**
 * Builds the chart that lies `days` from the sample day, so -2 and 0 leave a gap at -1.
 */
const chartOn = (days: number, fields?: Partial<HosChart>) => sampleChart(sampleDate.addDays(days), fields);
const ofDriver = (state: DriverHosEldState) => state.stateByDriverId[driverId] as DriverHosDriverState;

test('a change of a chart inserts a missing day in order, and touches no other', () => {
  const hosCharts = [chartOn(-2), chartOn(0)];
  const state = hoursWithDay('', { hosCharts });
  // The target carries two things that the results must tell apart: 'shown' as its shipping ids,
  // and a `civilDate` that is the sample day's even for day -1.
  const name = (held: DriverHosEldState, days: number, id = driverId) =>
    produceStateWithChartRecipeInsertingChartIfNotFound(
      held,
      { ...chartOn(days, { shippingDocs: 'shown' }), civilDate: sampleDate },
      id,
      () => ({ trailerName: 'T7' }),
    );

  // The new chart takes its other fields from the target, hence 'shown', and stands between its
  // neighbours in order of time.
  expect(ofDriver(name(state, -1)).hosCharts).toEqual([
    hosCharts[0],
    chartOn(-1, { shippingDocs: 'shown', trailerName: 'T7' }),
    hosCharts[1],
  ]);
  const changed = name(state, 0);
  // A chart that is already held keeps its own fields: only the trailer is written, and 'shown' is
  // not copied in from the target.
  expect(ofDriver(changed).hosCharts).toEqual([hosCharts[0], chartOn(0, { trailerName: 'T7' })]);
  // Writing the same trailer again returns the same object, and so does a change for a driver who
  // isn't in the state.
  expect(name(changed, 0)).toBe(changed);
  expect(name(state, 0, driverId + 1)).toBe(state);
});

const shortHaul = {
  isLocationStartIneligible: false,
  isLocationEndIneligible: false,
  isLocationRadiusIneligible: false,
};
// The columns are the exemption's number, the chart's fields before the claim and those after it.
// The two rows for 5 differ in what is there already: with null, the metadata is built from the
// claim's type 2 and three false flags; with type 1 present, that type stays although the claim
// says 2. The unknown number 9 changes nothing.
test.each<[number, Partial<HosChart>, Partial<HosChart>]>([
  [0, {}, { bigDayEnabled: true }],
  [1, {}, { adverseWeatherEnabled: true }],
  [
    2,
    {},
    {
      deferOffDutyEnabled: true,
      deferralOffDutyMetadata: {
        dayOneConfirmationMs: 5,
        deferralDurationMs: null,
        dayTwoConfirmationMs: null,
        dayTwoPromptShown: false,
      },
    },
  ],
  [3, {}, { canadaAdverseDrivingEnabled: true }],
  [4, {}, { utilityExemptionEnabled: true }],
  [
    5,
    { usShortHaulMetadata: null },
    { usShortHaulMetadata: { ...shortHaul, hasDriverClaimedUsShortHaul: true, claimedRulesetType: 2 } },
  ],
  [
    5,
    { usShortHaulMetadata: { claimedRulesetType: 1 } },
    { usShortHaulMetadata: { claimedRulesetType: 1, hasDriverClaimedUsShortHaul: true } },
  ],
  [9, {}, {}],
])('claiming exemption %i on a chart with %o', (exemptionType, before, after) => {
  // The same claim serves all rows, with a short haul type and deferral metadata even where they
  // don't belong, so a row also fails if such a field gets into the wrong exemption.
  // `DayOneConfirmationMs` with a capital is the form in the claim; the chart stores it as
  // `dayOneConfirmationMs`.
  const claim = {
    driverId,
    chartData: { chart: chartOn(0, before) },
    exemptionType,
    enabled: true,
    shortHaulType: 2,
    deferralOffDutyMetadata: { DayOneConfirmationMs: 5 },
  };
  expect(ofDriver(produceStateAfterDriverClaimsExemptionForChart(hoursWithDay(''), claim)).hosCharts).toEqual([
    chartOn(0, after),
  ]);
});

describe("the answer to the carrier's edits", () => {
  // The former status is off duty unless a test overrides it, which decides what the logs return
  // to when an accepted edit ends.
  const edit = (
    from: string,
    to: string,
    pendingStatusCode: DutyStatusId,
    teamDriverSwapUuid?: string,
  ): PendingCarrierEdit => ({
    startMs: atClock(from),
    endMs: atClock(to),
    currentStatusCode: OFF_DUTY_ID,
    pendingStatusCode,
    notes: 'Loading',
    currentLogType: 18,
    pendingLogType: 18,
    teamDriverSwapUuid,
  });
  const decide = (accept: boolean) => (decided: PendingCarrierEdit) => ({
    ...decided,
    currentVehicleId: 0,
    pendingVehicleId: 0,
    accept,
  });
  // `sent` are the decisions in the input for the server, and `collapsed` those of a swap that are
  // given beside it. The request time 99 is what the swap test later finds as the time of
  // acceptance.
  const answer = (
    state: DriverHosEldState,
    sent: readonly CarrierEditDecision[],
    collapsed?: readonly CarrierEditDecision[],
  ) =>
    produceStateAfterAcceptReject(state, {
      ...firstDriver,
      input: { ...firstDriver, requestedAtMs: 99, pendingCarrierEdits: sent },
      collapsedTeamDriverSwapCarrierEdits: collapsed,
    });

  test('accepted ones reach the logs, rejected ones go, the others wait; again it changes nothing', () => {
    const edits = [
      edit('01:00', '02:00', ON_DUTY_ID),
      edit('02:00', '03:00', SLEEPER_ID),
      edit('04:00', '05:00', ON_DUTY_ID),
      edit('06:00', '07:00', ON_DUTY_ID),
    ];
    // The first two edits are accepted, the third is rejected and the fourth isn't mentioned. So
    // ON from 01:00 and SB from 02:00 enter the logs, OFF returns at 03:00, nothing shows at
    // 04:00, and the edit of 06:00 stays pending.
    const decisions = [...edits.slice(0, 2).map(decide(true)), ...edits.slice(2, 3).map(decide(false))];
    const answered = answer(hoursWithDay('OFF 00:00', { pendingCarrierEdits: edits }), decisions);
    expect(formatDayLogs(answered)).toBe('OFF 00:00, ON 01:00, SB 02:00, OFF 03:00');
    expect(ofDriver(answered).pendingCarrierEdits).toEqual(edits.slice(3));
    expect(answer(answered, decisions)).toEqual(answered);
  });

  test.each([true, false])('answered with %s, the logs that it leaves alone keep their readings', (accept) => {
    // Both logs carry a distance of 1000, so the sum must remain 2000 under either answer. A log
    // made for the accepted edit that copied the distance of the one it splits would raise it to
    // 3000 or more.
    const hosLogs = readDayLogs('D* 00:00, ON 05:00').map((log) => ({
      ...log,
      gpsDistanceMeters: 1000,
      engineSeconds: 60,
      createdAtMs: log.logAtMs,
    }));
    const edits = [edit('01:00', '02:00', ON_DUTY_ID)];
    const state = hoursWithDay('', { hosLogs, pendingCarrierEdits: edits });
    const after = ofDriver(answer(state, edits.map(decide(accept)))).hosLogs;
    expect([after[0], after.at(-1)]).toEqual(hosLogs);
    expect(after.reduce((sum, { gpsDistanceMeters = 0 }) => sum + gpsDistanceMeters, 0)).toBe(2000);
  });

  const hourlyMark = { logType: LOG_TYPE.IMPLICIT_INTERMEDIATE };
  const refused = { eventRecordStatus: BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REJECTED };
  // `fields` turns the log at 01:00 into an hourly mark or a refused change, neither of which
  // counts as a log in force. The edit must then take its surroundings from the driving log of
  // 00:00, whether it starts after 01:00 or ends exactly there.
  test.each<[string, Partial<HosLog>, string, string]>([
    ['follows an hourly mark', hourlyMark, '01:30', '01:45'],
    ['ends at an hourly mark', hourlyMark, '00:30', '01:00'],
    ['follows a refused change', refused, '01:30', '01:45'],
  ])('an edit that %s begins and ends in the logs that count', (_, fields, from, to) => {
    const hosLogs = readDayLogs('D* 00:00, D* 01:00, OFF 05:00').map((log, i) =>
      i === 1 ? { ...log, ...fields } : log,
    );
    const edits = [{ ...edit(from, to, PERSONAL_CONVEYANCE_ID), currentStatusCode: DRIVING_ID }];
    const answered = answer(hoursWithDay('', { hosLogs, pendingCarrierEdits: edits }), edits.map(decide(true)));
    const inForce = ofDriver(answered).hosLogs.filter(isLogInForce);
    // The entry at 01:00 has dropped out by the filter, unless the edit itself ends at that time.
    // Driving comes back at the end of the edit, and off duty follows at 05:00 as before.
    expect(formatDayLogs(hoursWithDay('', { hosLogs: inForce }))).toBe(`D* 00:00, PC ${from}, D ${to}, OFF 05:00`);
    // The device doesn't make the end of an edit anew, and what it has recorded stays recorded.
    expect(inForce.map(isProtectedDriving)).toEqual([true, true, true, false]);
  });

  // The columns are whether the driver accepts, when the other driver did (0 for not yet), the
  // expected logs, and the acceptance times of the answered swaps that remain. With the other
  // answer outstanding the logs don't move but the swap stays, stamped 99; a rejection removes it.
  test.each([
    ['both have accepted', true, 7, 'OFF 00:00, D 01:00, ON 02:00, OFF 03:00', [99]],
    ['the other has not answered', true, 0, 'OFF 00:00', [99]],
    ['the driver rejects it', false, 7, 'OFF 00:00', []],
  ])('a swap when %s', (_, accept, teamDriverAcceptedAtMs, logs, stamps) => {
    const edits = [edit('01:00', '02:00', DRIVING_ID, 'swap'), edit('02:00', '03:00', ON_DUTY_ID, 'swap')];
    const swap = {
      uuid: 'swap',
      startMs: atClock('01:00'),
      endMs: atClock('03:00'),
      currentDriverAcceptedAtMs: 0,
      teamDriverAcceptedAtMs,
      pendingCarrierEdits: edits,
    };
    // The second swap waits for its own answers, and holds up no other edit.
    const later = { ...swap, uuid: 'later', startMs: atClock('20:00'), endMs: atClock('21:00') };
    const pendingTeamDriverSwaps = [{ ...later, teamDriverAcceptedAtMs: 0, pendingCarrierEdits: [] }, swap];
    const decisions = edits.map(decide(accept));
    // The first edit is given as sent and the second as collapsed, yet both must be handled: they
    // reach the logs together in the first row, and none is left pending in any row.
    const answered = answer(
      hoursWithDay('OFF 00:00', { pendingCarrierEdits: edits, pendingTeamDriverSwaps }),
      decisions.slice(0, 1),
      decisions.slice(1),
    );
    expect(formatDayLogs(answered)).toBe(logs);
    expect(ofDriver(answered).pendingCarrierEdits).toEqual([]);
    const [untouched, ...answeredSwaps] = ofDriver(answered).pendingTeamDriverSwaps ?? [];
    // The swap that wasn't answered has to be the same object as before, and not merely an equal
    // one.
    expect(untouched).toBe(pendingTeamDriverSwaps[0]);
    expect(answeredSwaps.map((held) => held.currentDriverAcceptedAtMs)).toEqual(stamps);
  });

  // No log precedes 01:00, so nothing in the day says what to return to at 02:00. The edit's
  // `currentStatusCode`, off duty, fills in, and the sleeper log at 09:00 stays.
  test('an accepted edit before a driver’s first log ends with the status that it names as the former one', () => {
    const edits = [edit('01:00', '02:00', ON_DUTY_ID)];
    const state = hoursWithDay('SB 09:00', { pendingCarrierEdits: edits });
    expect(formatDayLogs(answer(state, edits.map(decide(true))))).toBe('ON 01:00, OFF 02:00, SB 09:00');
  });

  // The two entries have vehicles 7 and 8, which shows where the new one gets its vehicle: from
  // the entry before it, 7. The edit ends at 09:00, where an entry already begins, so no second
  // one is added there to bring back off duty.
  test('new entries inherit from the one before them, and one that stands at the end stays', () => {
    const entries = convertHosLogsToCommonHosLogEntries(
      readDayLogs('OFF 00:00, SB 09:00').map((log, i) => ({ ...log, vehicleId: 7 + i })),
    );
    expect(pendingLogsFromPendingCarrierEdits(entries, [edit('08:00', '09:00', ON_DUTY_ID)])).toEqual([
      { ...entries[0], pending: false },
      {
        ...entries[0],
        log_ms: atClock('08:00'),
        state: ON_DUTY_ID,
        prevState: OFF_DUTY_ID,
        notes: 'Loading',
        pending: true,
      },
      { ...entries[1], pending: false },
    ]);
  });
});
