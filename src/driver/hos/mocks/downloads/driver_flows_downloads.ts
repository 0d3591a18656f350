/** Answers of `BrixDriverHosEld` for a scenario of one's own: a sample driver, changed as the options say. */

import { forEachCivilDateInRange, newCivilDateFromTime } from '#core/time/civil_date.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { newMaterializedDriverHosChartFragment } from '#driver/hos/days/hos_chart.ts';
import { numberToDayStartHour } from '#driver/hos/days/hos_day.ts';
import { testDriverCanada1DriverHosEldSubscriptionResult } from '#driver/hos/mocks/downloads/canada_downloads.ts';
import { CARRIED_OVER_LOG_TYPE } from '#driver/hos/mocks/downloads/download_builders.ts';
import { testDriverUnitedStatesDriverHosEldSubscriptionResult } from '#driver/hos/mocks/downloads/us_ruleset_downloads.ts';
import {
  mockActiveMalfunctionsAndDiagnostics,
  mockPersistedDriverHosLog,
  mockPersistedHosChart,
  mockPersistedPendingCarrierEdit,
  mockPersistedPendingTeamDriverSwap,
  mockPersistedVehicleAssignment,
} from '#driver/hos/mocks/mock_download_records.ts';
import { sampleLog } from '#driver/hos/mocks/mock_hos_logs.ts';
import { inCalgary } from '#driver/hos/mocks/mock_places.ts';
import { mockHosDriverRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import type { ActiveMalfunctionsAndDiagnostics, HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import type {
  DriverHosEldCurrentDriver,
  DriverHosEldSubscriptionResult,
  PersistedDriverHosLog,
  PersistedHosChart,
  PersistedPendingCarrierEdit,
  PersistedPendingTeamDriverSwap,
  PersistedUnassignedSegment,
  PersistedVehicleAssignment,
} from '#driver/hos_state/hos_download_types.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS } from '#hos_rules/hos_day_constants.ts';
import { getVehicleId1 } from '#mocks/mock_identities_constants.ts';
import { aug_10_2019_12am_Pdt } from '#mocks/test_instants_constants.ts';

type Driver = DriverHosEldCurrentDriver;

/** The lists of partial records are completed with the defaults of their builders. */
export interface DriverFlowsHosEldOptions {
  readonly isDriverInCanadaSouth?: boolean;
  readonly isDriverInCanadaNorth?: boolean;
  /** Stands in for the sample driver's answer. */
  readonly eldSubscriptionResultOverride?: DriverHosEldSubscriptionResult;
  readonly unassignedDrivingSegments?: readonly PersistedUnassignedSegment[];
  readonly canadaHosEnabled?: boolean;
  /** Certified charts for the six months up to yesterday. */
  readonly hasSubmittedAllCharts?: boolean;
  readonly serverDriverHosCharts?: readonly Partial<PersistedHosChart>[];
  readonly serverDriverHosLogs?: readonly Partial<PersistedDriverHosLog>[];
  readonly exemptionClaimEvents?: Driver['exemptionClaimEvents'];
  readonly driverHosPendingCarrierEdits?: readonly Partial<PersistedPendingCarrierEdit>[];
  readonly driverHosPendingTeamDriverSwaps?: readonly Partial<PersistedPendingTeamDriverSwap>[];
  readonly groupRulesets?: readonly Partial<HosRuleset>[];
  readonly historicalRulesets?: Driver['historicalHOSRulesets'];
  readonly eldAdverseWeatherExemptionEnabled?: boolean;
  readonly eldBigDayExemptionEnabled?: boolean;
  readonly eldDayStartHour?: number;
  readonly driverVehicleAssignments?: readonly Partial<PersistedVehicleAssignment>[];
  readonly pendingCycleChanges?: Driver['pendingCycleChangeEvents'];
  readonly eldExempt?: boolean | null;
  readonly eldYmUpdatedAtMs?: number | null;
  readonly eldPcUpdatedAtMs?: number | null;
  readonly hasDutyStatusYm?: boolean | null;
  readonly hasDutyStatusPc?: boolean | null;
  readonly shippingDocsRequired?: boolean;
  readonly activeMalfunctionsDiagnostics?: Partial<ActiveMalfunctionsAndDiagnostics> | null;
  readonly engineIsDisconnected?: boolean;
}

type UsOptions = Pick<DriverFlowsHosEldOptions, 'serverDriverHosLogs' | 'serverDriverHosCharts' | 'canadaHosEnabled'>;
type CanadaOptions = UsOptions &
  Pick<DriverFlowsHosEldOptions, 'driverVehicleAssignments' | 'historicalRulesets' | 'groupRulesets'>;

export function driverFlowsDefaultCanadaHosEldSubscriptionResult(
  options: CanadaOptions,
): DriverHosEldSubscriptionResult {
  const base = testDriverCanada1DriverHosEldSubscriptionResult();
  const given = { ...options, serverDriverHosCharts: nonEmpty(options.serverDriverHosCharts) };
  return { ...base, currentDrivers: base.currentDrivers.map((driver) => withRecords(driver, given)) };
}

/** Starts from the Canadian driver as well, whose logs lie in the United States. */
export function driverFlowsDefaultUSHosEldSubscriptionResult({
  serverDriverHosLogs,
  ...options
}: UsOptions): DriverHosEldSubscriptionResult {
  return driverFlowsDefaultCanadaHosEldSubscriptionResult({
    ...options,
    ...(serverDriverHosLogs?.length && { serverDriverHosLogs }),
  });
}

export function driverFlowsDefaultHosEldSubscriptionResult(
  options: DriverFlowsHosEldOptions,
): DriverHosEldSubscriptionResult {
  const isInCanada = options.isDriverInCanadaSouth || options.isDriverInCanadaNorth;
  const { currentDrivers, group } =
    options.eldSubscriptionResultOverride ??
    (isInCanada
      ? testDriverCanada1DriverHosEldSubscriptionResult()
      : testDriverUnitedStatesDriverHosEldSubscriptionResult());
  const report = group.hosUnassignedReportForVehicle;
  return {
    currentDrivers: currentDrivers.map((base) => {
      const serverDriverHosCharts = options.hasSubmittedAllCharts
        ? certifiedCharts(base, options)
        : options.serverDriverHosCharts;
      const driver = withSettings(
        withRecords({ ...base, vehicleAssignments: [] }, { ...options, serverDriverHosCharts }),
        options,
      );
      return isInCanada
        ? { ...driver, hosLogs: [...driver.hosLogs, logInCanada(driver.hosLogs.at(-1), options)] }
        : driver;
    }),
    group: {
      ...group,
      hosUnassignedReportForVehicle: report && { ...report, segments: options.unassignedDrivingSegments ?? [] },
    },
  };
}

type RecordOptions = Omit<DriverFlowsHosEldOptions, 'serverDriverHosCharts'> & {
  readonly serverDriverHosCharts: DriverFlowsHosEldOptions['serverDriverHosCharts'];
};

function withRecords(driver: Driver, options: RecordOptions): Driver {
  return {
    ...driver,
    canadaHosEnabled: options.canadaHosEnabled ?? driver.canadaHosEnabled,
    driverHosCharts: options.serverDriverHosCharts?.map(mockPersistedHosChart) ?? driver.driverHosCharts,
    hosLogs: options.serverDriverHosLogs?.map(mockPersistedDriverHosLog) ?? driver.hosLogs,
    exemptionClaimEvents: options.exemptionClaimEvents ?? driver.exemptionClaimEvents,
    pendingCarrierEdits:
      nonEmpty(options.driverHosPendingCarrierEdits)?.map(mockPersistedPendingCarrierEdit) ??
      driver.pendingCarrierEdits,
    pendingTeamDriverSwaps:
      nonEmpty(options.driverHosPendingTeamDriverSwaps)?.map(mockPersistedPendingTeamDriverSwap) ??
      driver.pendingTeamDriverSwaps,
    allGroupRulesets: options.groupRulesets?.map(mockHosDriverRuleset) ?? driver.allGroupRulesets,
    historicalHOSRulesets: options.historicalRulesets ?? driver.historicalHOSRulesets,
    vehicleAssignments:
      options.driverVehicleAssignments?.map(mockPersistedVehicleAssignment) ?? driver.vehicleAssignments,
    pendingCycleChangeEvents: options.pendingCycleChanges ?? driver.pendingCycleChangeEvents,
  };
}

function withSettings(driver: Driver, options: DriverFlowsHosEldOptions): Driver {
  const {
    hasDutyStatusYm = driver.hasDutyStatusYm,
    hasDutyStatusPc = driver.hasDutyStatusPc,
    activeMalfunctionsDiagnostics: flags,
  } = options;
  return {
    ...driver,
    eldAdverseWeatherExemptionEnabled:
      options.eldAdverseWeatherExemptionEnabled || driver.eldAdverseWeatherExemptionEnabled,
    eldBigDayExemptionEnabled: options.eldBigDayExemptionEnabled || driver.eldBigDayExemptionEnabled,
    eldDayStartHour: options.eldDayStartHour || driver.eldDayStartHour,
    forceReviewUnassignedHosEnabled: false,
    eldExempt: options.eldExempt ?? driver.eldExempt,
    eldYmUpdatedAtMs: options.eldYmUpdatedAtMs ?? 0,
    eldPcUpdatedAtMs: options.eldPcUpdatedAtMs ?? 0,
    hasDutyStatusYm: hasDutyStatusYm === true,
    hasDutyStatusPc: hasDutyStatusPc === true,
    shippingDocsRequired: options.shippingDocsRequired ?? driver.shippingDocsRequired,
    activeMalfunctionsAndDiagnostics:
      flags === undefined ? driver.activeMalfunctionsAndDiagnostics : mockActiveMalfunctionsAndDiagnostics(flags),
    currentVehicle: { id: getVehicleId1(), engineIsConnected: !options.engineIsDisconnected },
  };
}

function certifiedCharts(
  { timezone, eldDayStartHour }: Driver,
  options: DriverFlowsHosEldOptions,
): PersistedHosChart[] {
  if (options.serverDriverHosCharts?.length) {
    throw new Error('you cannot pass in custom server hos charts if hasSubmittedAllCharts is true');
  }
  const today = newCivilDateFromTime(now(), timezone);
  const charts: PersistedHosChart[] = [];
  forEachCivilDateInRange(
    today.addDays(-MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS),
    today.addDays(-1),
    'ASC',
    (date) => {
      const chart = newMaterializedDriverHosChartFragment(date, timezone, numberToDayStartHour(eldDayStartHour));
      charts.push({ ...chart, submitted: true, submittedMs: date.dayEndMs(timezone) - 100 });
    },
  );
  return charts;
}

/** The region follows from the latest log: from its province, and its side of the 60th parallel. */
function logInCanada(
  latest: PersistedDriverHosLog | undefined,
  options: DriverFlowsHosEldOptions,
): PersistedDriverHosLog {
  const place = { ...inCalgary(), ...(options.isDriverInCanadaNorth && { locLat: 61 }) };
  if (latest) return { ...latest, ...place, logMs: latest.logMs + MILLISECONDS_IN_DAY };
  return sampleLog(aug_10_2019_12am_Pdt, OFF_DUTY_ID, CARRIED_OVER_LOG_TYPE, {
    ...place,
    clientCreatedAtMs: aug_10_2019_12am_Pdt,
    gpsDistanceMeters: 756_271,
  });
}

function nonEmpty<Item>(list: readonly Item[] | undefined): readonly Item[] | undefined {
  return list?.length ? list : undefined;
}
