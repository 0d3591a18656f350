/*
 * Builds a store state out of duty logs, carrier settings, features and chart flags, then checks
 * which exemption rows the daily log shows for it. In the table of cases each row is boiled down
 * to a short string, so that key, claim, disabling and subheader are compared together and in
 * order. Later tests read single fields of the rows, and the last one calls the builder of the
 * deferral's row directly, without a state.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest';
import { updateMomentLocale } from '#core/time/date_time.ts';
import { hosCalculationBackend } from '#driver/eld_engine/hos_calculation_backend.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosExemptionRow } from '#driver/hos/exemption_eligibility/exemption_rows.ts';
import { makeDeferralExemptionRow } from '#driver/hos/exemption_eligibility/exemption_rows.ts';
import { selectDriverHosDailyLogExemptionRowsInfo } from '#driver/hos/exemption_eligibility/exemption_rows_selectors.ts';
import * as hosEngine from '#hos_engine/hos_engine.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import { at, makeDaysState, noon, underCanadaEld } from '#test/driver/driver_days.ts';
import { DRIVER_ID, usRuleset } from '#test/driver/driver_hours_state.ts';

// Whatever replace returns goes on to Vitest, which awaits a promise and runs a returned function
// as cleanup.
beforeEach(() => hosCalculationBackend.replace(hosEngine));

const oneShift = ['2025-06-09: 06:00 D, 10:00 OFF'];
/**
 * The 13 hours off duty from 05:00 to 18:00 exceed the 10 that end a shift, so the day holds two.
 */
const twoShifts = ['2025-06-09: 02:00 D, 05:00 OFF, 18:00 D, 20:00 OFF'];
const adverse = { log: oneShift, eldSettings: { eldAdverseWeatherExemptionEnabled: true } };
/**
 * Three equal days put an earlier shift of the same cycle at 7 June, where a claim can use up the
 * 16-hour day of 9 June.
 */
const bigDay = {
  log: ['2025-06-07..2025-06-09: 06:00 D, 10:00 OFF'],
  eldSettings: { eldBigDayExemptionEnabled: true },
  features: {
    hasDriverCanOnlyClaimBigDayExemptionOncePerCycleEnabled: true,
    hasShiftBasedBigDayExemptionEnabled: true,
  },
};
/**
 * Short haul needs no carrier setting: the ruleset and the feature are enough to have it shown.
 */
const shortHaul = {
  log: oneShift,
  rulesets: [usRuleset(), usRuleset({ shift: 2, usShortHaulRulesetType: 2 })],
  features: { hasUsShortHaulEnabled: true },
};
const canada = {
  ...underCanadaEld(),
  eldSettings: {
    canadaHosEnabled: true,
    eldDeferOffDutyExemptionEnabled: true,
    eldCanadaAdverseDrivingExemptionEnabled: true,
  },
};
/**
 * A bare clock time falls on 9 June, while '06-10 11:00' names its day. With clientDeletedAtMs
 * left undefined the claim stands; a number there marks it as withdrawn.
 */
const claimed = (exemptionTypeId: number, time: string, clientDeletedAtMs?: number) => ({
  exemptionClaimEvents: [
    {
      exemptionTypeId,
      appliesAtMs: at(time),
      clientCreatedAtMs: 1,
      clientDeletedAtMs,
      driverId: DRIVER_ID,
      orgId: 1,
      remark: '',
      uuid: 'u',
    },
  ],
});
const flagged = (fields: Partial<HosChart>, day = '06-09') => ({ charts: { [day]: fields } });
/**
 * A claim's key ends in its time in milliseconds, 13 digits for present dates, which becomes T.
 * Keys without a time end in 0 and stay as they are, and parts that are false or undefined drop
 * out.
 */
const describeRow = ({ rowKey, subheader, hasClaimed, isRowDisabled }: HosExemptionRow) =>
  [rowKey.replace(/\d{13}/, 'T'), hasClaimed && 'claimed', isRowDisabled && 'disabled', subheader && `"${subheader}"`]
    .filter(Boolean)
    .join(' ');

// With two shifts and a claim at 03:00, adverse driving is on one shift only, so the claim's row
// is followed by an offer for the other. With the 16-hour day claimed on 7 June, one claim time
// meets one shift: the offer goes, and the earlier date stands there disabled.
test.each<[string, DaysOptions, readonly string[]]>([
  ['the carrier allows none', { log: oneShift }, []],
  ['adverse driving is offered', adverse, ['1-not-legacy0']],
  [
    'claimed for the only shift',
    { ...adverse, ...claimed(1, '07:00'), ...flagged({ adverseWeatherEnabled: true }) },
    ['1-not-legacyT claimed "Claimed: 09 Jun 2025 07:00 am"'],
  ],
  [
    'claimed for one of two shifts',
    { ...adverse, log: twoShifts, ...claimed(1, '03:00') },
    ['1-not-legacyT claimed "Claimed: 09 Jun 2025 03:00 am"', '1-not-legacy0'],
  ],
  ['withdrawn', { ...adverse, ...claimed(1, '07:00', 2) }, ['1-not-legacy0']],
  ["claimed at the next day's first instant", { log: oneShift, ...claimed(1, '06-10 00:00') }, []],
  [
    'claimed in the morning of a day from noon',
    { ...noon, ...claimed(1, '06-10 11:00') },
    ['1-not-legacyT claimed "Claimed: 10 Jun 2025 11:00 am"'],
  ],
  [
    'flagged, although the carrier no longer allows it',
    { log: oneShift, ...flagged({ adverseWeatherEnabled: true }) },
    ['1-legacy0 claimed "Claimed"'],
  ],
  ['the utility flag needs its feature', { log: oneShift, ...flagged({ utilityExemptionEnabled: true }) }, []],
  ['a 16-hour day is offered', bigDay, ['0-not-legacy0']],
  ['on a day without a shift by a row of the chart', { ...bigDay, log: [] }, ['0-legacy0']],
  [
    'the cycle has had it',
    { ...bigDay, ...claimed(0, '06-07 07:00') },
    ['0-legacyT claimed disabled "Claimed: 07 Jun 2025 07:00 am"'],
  ],
  [
    'this day is the one',
    { ...bigDay, ...claimed(0, '07:00') },
    ['0-not-legacyT claimed "Claimed: 09 Jun 2025 07:00 am"'],
  ],
  ['short haul counts as claimed', shortHaul, ['5-legacy0 claimed "Claimed"']],
  [
    'until it is withdrawn',
    { ...shortHaul, ...flagged({ usShortHaulMetadata: { hasDriverClaimedUsShortHaul: false } }) },
    ['5-not-legacy0'],
  ],
  ['Canada offers two', canada, ['3-not-legacy0', '2-legacy0']],
  [
    'the first day of a deferral',
    { ...canada, ...flagged({ deferOffDutyEnabled: true }) },
    ['2-legacy0 claimed "Claimed (Day 1)"'],
  ],
  [
    'the second',
    { ...canada, ...flagged({ deferOffDutyEnabled: true }, '06-08') },
    ['2-legacy0 claimed disabled "Day 2"'],
  ],
  ['no deferral before another', { ...canada, ...flagged({ deferOffDutyEnabled: true }, '06-10') }, ['3-not-legacy0']],
  [
    'no deferral before adverse driving',
    { ...canada, ...flagged({ canadaAdverseDrivingEnabled: true }, '06-10') },
    ['3-not-legacy0'],
  ],
])('%s', (_, options, rows) => {
  expect(selectDriverHosDailyLogExemptionRowsInfo(makeDaysState(options)).map(describeRow)).toEqual(rows);
});

test('the time of a claim is written in English, whatever the language of dates', () => {
  updateMomentLocale('fr');
  // The locale is global to the module, so it is restored even when the expectation below fails.
  onTestFinished(() => updateMomentLocale('en-us'));
  const [row] = selectDriverHosDailyLogExemptionRowsInfo(makeDaysState({ ...adverse, ...claimed(1, '08:00') }));
  expect(row?.subheader).toBe('Claimed: 09 Jun 2025 08:00 am');
});

test('short haul is named by its kind', () => {
  // Matching against an array also fixes its length, so this state must give exactly one row.
  expect(selectDriverHosDailyLogExemptionRowsInfo(makeDaysState(shortHaul))).toMatchObject([
    { headerKey: 'hos-label-usShortHaulWithType', headerVariable: '150/Property' },
  ]);
});

test('a split of the sleeper berth blocks a deferral, but not its withdrawal', () => {
  // The block is set in both calls. The builder looks at day one before the block, so a deferral
  // already claimed keeps an enabled row.
  const rowOf = (isDayOne: boolean) =>
    describeRow(makeDeferralExemptionRow('en-us', { isDayOne, isDayTwo: false, isBlocked: true }));
  expect(rowOf(false)).toBe('2-legacy0 disabled "May not be claimed while using the Split Sleeper Berth provision"');
  expect(rowOf(true)).toBe('2-legacy0 claimed "Claimed (Day 1)"');
});
