/** Answers of `BrixDriverHosEld` for US drivers, each with a ruleset or an exemption of its own. */

import { CivilDate } from '#core/time/civil_date.ts';
import { permissiveSettings } from '#driver/hos/mocks/downloads/canada_downloads.ts';
import type { SampleCarrier } from '#driver/hos/mocks/downloads/download_builders.ts';
import {
  CARRIED_OVER_LOG_TYPE,
  sampleAssignment,
  sampleCarrier,
  sampleChart,
  sampleDownload,
  sampleTime,
} from '#driver/hos/mocks/downloads/download_builders.ts';
import { sampleLog, sampleSignInLog } from '#driver/hos/mocks/mock_hos_logs.ts';
import { inReno, inSacramento } from '#driver/hos/mocks/mock_places.ts';
import { sampleRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import type {
  DriverHosEldCurrentDriver,
  DriverHosEldSubscriptionResult,
} from '#driver/hos_state/hos_download_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { UsShortHaulRulesetTypeEnum } from '#hos_rules/short_haul_constants.ts';
import {
  getDriverCarrierAddress1,
  getDriverCarrierName1,
  getDriverId1,
  getOrgId1,
  getVehicleId1,
  getVehicleId2,
  getVehicleName1,
} from '#mocks/mock_identities_constants.ts';
import { nov_3_2020_12am_Pst, nov_10_2020_4am_Pst, nov_10_2020_8am_Pst } from '#mocks/test_instants_constants.ts';

/**
 * Spread first wherever it is used, so any field listed after it wins. `satisfies` checks the flag
 * names and types but keeps each one a definite boolean; a `Partial` annotation would turn them
 * into possibly undefined values.
 */
const strictSettings = {
  hasDutyStatusYm: true,
  shippingDocsRequired: true,
  forceReviewUnassignedHosEnabled: true,
  eldDeferOffDutyExemptionEnabled: true,
  eldCanadaAdverseDrivingExemptionEnabled: true,
  eldUtilityExemptionEnabled: true,
} satisfies Partial<DriverHosEldCurrentDriver>;

/** Not an hour: it reads as midnight. */
const nonsenseDayStartHour = 4_817_203_659_114_027;

/**
 * The driver's own ruleset is us70 alone. The passenger short-haul ruleset shows up in two other
 * places: among the rulesets of the group, and as the claim on each of the four charts. Keep both
 * if you change the sample, because the claim names a ruleset type that the group's list has to
 * offer.
 */
export function testUsShortHaulPassengerDriverEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  const newestDay = new CivilDate(2020, 9, 17);
  // Builds one chart counted back from the newest day: 0 gives the 17th and 3 gives the 14th, so
  // the list runs newest first. Each chart claims the exemption, and none of the three
  // ineligibility flags is raised against it.
  const claimingChart = (daysAgo: number) =>
    sampleChart(newestDay.addDays(-daysAgo), {
      ...sampleCarrier('Valley Shuttle', '9 Depot Street', 73_105),
      submittedMs: 0,
      usShortHaulMetadata: {
        claimedRulesetType: UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_PASSENGER,
        hasDriverClaimedUsShortHaul: true,
        isLocationStartIneligible: false,
        isLocationEndIneligible: false,
        isLocationRadiusIneligible: false,
      },
    });
  // The group's rulesets go in the first argument and the driver's own in the second. The one
  // assignment is very short: hour 14 to hour 14.07 is a little over four minutes.
  return sampleDownload(
    {
      ...strictSettings,
      driverHosCharts: [0, 1, 2, 3].map(claimingChart),
      vehicleAssignments: [sampleAssignment(sampleTime(newestDay, 14), sampleTime(newestDay, 14.07))],
      allGroupRulesets: [sampleRuleset('shortHaulPassenger'), sampleRuleset('us70')],
    },
    { driverRulesets: [sampleRuleset('us70')] },
  );
}

/** Shows the shape of an answer with everything filled in; its values tell no story. */
export function testDriverUnitedStatesDriverHosEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  // The first of two charted days; the second chart is this day plus one. Hours passed to
  // `sampleTime` count on past 24, so hour 33 is 9 o'clock on the second day (24 + 9).
  const day = new CivilDate(2019, 6, 3);
  // A function and not a constant, so that each chart gets a list and objects of its own and a
  // change to one cannot leak into another. The logs below are derived from a further call.
  const remarks = () => [
    { id: 9101, timeMs: sampleTime(day, 9), notes: 'Fuel stop' },
    { id: 9102, timeMs: sampleTime(day, 33), notes: 'Scale' },
  ];
  // Called once per chart and spread first, so what a chart sets for itself wins. Both charts
  // carry both remarks, including the one whose time falls on the other day.
  const filledIn = () => ({
    shippingDocs: 'BOL 5521',
    trailerName: 'Reefer 12',
    homeTerminalName: 'North yard',
    homeTerminalAddress: '3 Mill Lane',
    distanceOverrideMeters: 182_000,
    remarks: remarks(),
    deferOffDutyEnabled: true,
    utilityExemptionEnabled: true,
  });
  // The flags are split over the two days: the big day and the Canadian adverse driving sit on the
  // first, adverse weather on the second. Only the first is explicitly submitted, at hour 25,
  // which is one hour after its day has ended.
  const charts = [
    sampleChart(day, {
      ...filledIn(),
      ...sampleCarrier(getDriverCarrierName1(), getDriverCarrierAddress1()),
      submitted: true,
      submittedMs: sampleTime(day, 25),
      bigDayEnabled: true,
      canadaAdverseDrivingEnabled: true,
    }),
    sampleChart(day.addDays(1), {
      ...filledIn(),
      ...sampleCarrier('Lone Star Lines', '77 Ranch Road'),
      adverseWeatherEnabled: true,
    }),
  ];
  // Takes its bounds from the charts, so each segment spans exactly one charted day and moves
  // along when `day` changes.
  const segments = charts.map(({ startMs, endMs }) => ({
    vehicleId: getVehicleId1(),
    startMs,
    endMs,
    annotation: 'Moved by the shop',
    statusCode: null,
    vehicle: { name: getVehicleName1() },
  }));
  // Each log repeats the id, time and notes of a remark, so log 9101 lies on the first day and
  // 9102 on the second. `index === 0` makes the GPS distance complete on the first log only, which
  // puts both values of that flag in the answer. The passenger assignments again follow the bounds
  // of the charts.
  return sampleDownload(
    {
      ...strictSettings,
      eldAdverseWeatherExemptionEnabled: true,
      eldExempt: true,
      eldExemptReason: 'Engine older than model year 2000',
      eldDayStartHour: nonsenseDayStartHour,
      driverHosCharts: charts,
      hosLogs: remarks().map(({ id, timeMs, notes }, index) =>
        sampleLog(timeMs, OFF_DUTY_ID, LOG_TYPE.EXPLICIT_DUTY_CHANGE, {
          ...inReno(),
          id,
          notes,
          locOverride: 'Reno, NV',
          gpsDistanceIsComplete: index === 0,
        }),
      ),
      vehicleAssignments: charts.map(({ startMs, endMs }) => sampleAssignment(startMs, endMs, { isPassenger: true })),
      allGroupRulesets: [sampleRuleset('texas'), sampleRuleset('us70')],
    },
    { hosUnassignedReportForVehicle: { vehicleId: getVehicleId1(), segments } },
  );
}

/** The latest log lies in California, for which the group has a ruleset. */
export function testCaliforniaStateOverrideEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  // Called once for the group and once for the driver, so the two lists have equal contents but
  // are separate arrays. The Canadian entry has its short-haul type set to null explicitly.
  const rulesets = () => [
    sampleRuleset('california'),
    sampleRuleset('us70'),
    sampleRuleset('canadaSouth', { usShortHaulRulesetType: null }),
  ];
  // The assignment starts four hours before the sign-in log, at 4am against 8am, so the driver
  // already has the vehicle when the log is made. The distance of 0 replaces the 1011 metres that
  // `sampleSignInLog` gives by default.
  return sampleDownload(
    {
      allGroupRulesets: rulesets(),
      hosLogs: [sampleSignInLog(nov_10_2020_8am_Pst, { ...inSacramento(), gpsDistanceMeters: 0 })],
      vehicleAssignments: [
        sampleAssignment(nov_10_2020_4am_Pst, 0, {
          vehicle: { name: getVehicleName1(), vehicleVin: '', id: getVehicleId1() },
        }),
      ],
      eldDayStartHour: nonsenseDayStartHour,
      eldExemptReason: 'Not exempt',
      eldUtilityExemptionEnabled: true,
      canadaHosEnabled: true,
      forceReviewUnassignedHosEnabled: true,
    },
    { driverRulesets: rulesets() },
  );
}

/** A week of certified days on duty; the 16-hour day is allowed. */
export function testDriverUnitedStatesWithBigDayEnabledEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  // Passes no settings, so the flags are those of `permissiveSettings` alone.
  return weekOnDuty(sampleCarrier('Big Day Carriers', '16 Long Haul Way'));
}

/**
 * The same week as the big day sample, with another carrier and the utility exemption switched on
 * over the permissive settings.
 */
export function testDriverUnitedStatesWithAllExemptionsEnabled(): DriverHosEldSubscriptionResult {
  return weekOnDuty(sampleCarrier('All Exemptions Carriers', '5 Waiver Street'), { eldUtilityExemptionEnabled: true });
}

/**
 * Shared by the two samples above. The charts run from the 10th back to the 4th, newest first,
 * each submitted and each with one on-duty log at its very start. The assignment begins on the
 * 3rd, before the oldest chart, so no log precedes it.
 */
function weekOnDuty(carrier: SampleCarrier, settings?: Partial<DriverHosEldCurrentDriver>) {
  const charts = [10, 9, 8, 7, 6, 5, 4].map((day) =>
    sampleChart(new CivilDate(2020, 11, day), { ...carrier, submitted: true }),
  );
  const vehicle = { name: 'Day cab 7', vehicleVin: '3AKJGLDR5LS940216', id: getVehicleId1() };
  // The order of the spreads matters: `settings` wins over the permissive flags and the carrier,
  // while the rulesets, charts, logs and assignment below win over `settings`. A caller can
  // therefore change flags but not the week itself.
  return sampleDownload({
    ...permissiveSettings,
    ...carrier,
    ...settings,
    allGroupRulesets: rulesetsWithoutRestart(),
    driverHosCharts: charts,
    hosLogs: charts.map(({ startMs }) => carriedOverLog(startMs, ON_DUTY_ID)),
    vehicleAssignments: [sampleAssignment(nov_3_2020_12am_Pst, 0, { vehicle })],
  });
}

/** Two edits of the carrier wait for the first day to be certified. */
export function testDriverUnitedStatesWithQueuedCarrierEditsEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  // `index > 0` leaves only the 22nd uncertified; the 23rd and 24th are submitted. Both edits must
  // stay on the 22nd for the sample to hold together.
  const carrier = sampleCarrier('Queued Edits Carriers', '2 Pending Place');
  const day = new CivilDate(2020, 8, 22);
  const charts = [0, 1, 2].map((index) => sampleChart(day.addDays(index), { ...carrier, submitted: index > 0 }));
  // Every edit lasts two hours: the one from hour 0 ends at hour 2, the one from hour 5 at hour 7,
  // so they do not overlap. A null vehicle stands for no change of vehicle.
  const edit = (fromHour: number, statusCode: DutyStatusId, vehicleId: number | null, notes: string) => ({
    orgId: getOrgId1(),
    driverId: getDriverId1(),
    vehicleId,
    startMs: sampleTime(day, fromHour),
    endMs: sampleTime(day, fromHour + 2),
    statusCode,
    notes,
  });
  // `createdAtMs` comes after the spread because `sampleLog` would otherwise set it to the time of
  // the log. Hour 80 is eight hours past the end of the third day (3 × 24 = 72), so all three logs
  // were created after the days they cover. The assignment starts 30 hours before the first day.
  return sampleDownload({
    ...permissiveSettings,
    ...carrier,
    allGroupRulesets: rulesetsWithoutRestart(),
    driverHosCharts: charts,
    hosLogs: charts.map(({ startMs }) => ({
      ...carriedOverLog(startMs, OFF_DUTY_ID),
      createdAtMs: sampleTime(day, 80),
    })),
    queuedCarrierEdits: [
      edit(0, DRIVING_ID, null, 'Driving, same vehicle'),
      edit(5, ON_DUTY_ID, getVehicleId2(), 'On duty, other vehicle'),
    ],
    vehicleAssignments: [sampleAssignment(sampleTime(day, -30))],
  });
}

/**
 * Returns a new list per call, so no two answers share one.
 */
function rulesetsWithoutRestart() {
  return [sampleRuleset('us60WithoutRestart'), sampleRuleset('canadaSouth'), sampleRuleset('canadaNorth')];
}

/**
 * The distance follows the place in the spread, so it holds whatever `inReno` brings. The creation
 * time stays equal to `logMs` unless the caller replaces it.
 */
function carriedOverLog(logMs: number, status: DutyStatusId) {
  return sampleLog(logMs, status, CARRIED_OVER_LOG_TYPE, { ...inReno(), gpsDistanceMeters: 1500 });
}

/** Nothing is recorded, and the zone and the hour at which a day starts are not valid. */
export const emptyHosEldSubscription = sampleDownload({
  ...strictSettings,
  ...sampleCarrier('Imogen Hale', 'Tobias Wren', 482_913),
  timezone: 'Nadia Ferro',
  eldDayStartHour: nonsenseDayStartHour,
  eldExempt: true,
  eldExemptReason: 'Felix Amari',
  eldAdverseWeatherExemptionEnabled: true,
});
