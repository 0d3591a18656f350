/** What the sample answers of `BrixDriverHosEld` are put together from. Every call makes new records. */

import type { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { mockPersistedVehicleAssignment } from '#driver/hos/mocks/mock_download_records.ts';
import { mockHosChart, mockTimezone } from '#driver/hos/mocks/mock_hos_charts.ts';
import { sampleRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import type {
  DriverHosEldCurrentDriver,
  DriverHosEldGroup,
  DriverHosEldSubscriptionResult,
  PersistedHosChart,
  PersistedVehicleAssignment,
} from '#driver/hos_state/hos_download_types.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import {
  getDriverCarrierAddress1,
  getDriverCarrierName1,
  getDriverCarrierUsDotNumber1,
  getDriverId1,
  getGroupId1,
  getOrgId1,
  getVehicleId1,
  getVehicleName1,
} from '#mocks/mock_identities_constants.ts';

export type SampleCarrier = Pick<DriverHosEldCurrentDriver, 'carrierName' | 'carrierAddress' | 'carrierUsDotNumber'>;

export const sampleCarrier = (
  carrierName: string,
  carrierAddress: string,
  carrierUsDotNumber = getDriverCarrierUsDotNumber1(),
): SampleCarrier => ({
  carrierName,
  carrierAddress,
  carrierUsDotNumber,
});

/** The first sample driver, with nothing recorded and every setting off but for what is given. */
export function sampleDownload(
  driver: Partial<DriverHosEldCurrentDriver>,
  group?: Partial<DriverHosEldGroup>,
): DriverHosEldSubscriptionResult {
  const currentDriver: DriverHosEldCurrentDriver = {
    id: getDriverId1(),
    hosLogs: [],
    driverHosCharts: [],
    pendingCarrierEdits: [],
    queuedCarrierEdits: [],
    pendingTeamDriverSwaps: [],
    vehicleAssignments: [],
    allGroupRulesets: [],
    historicalHOSRulesets: [],
    exemptionClaimEvents: [],
    ignoredHosTimeRanges: [],
    operatingZoneChangedPromptEvents: [],
    pendingCycleChangeEvents: [],
    autoDutyEvents: [],
    activeMalfunctionsAndDiagnostics: null,
    ...sampleCarrier(getDriverCarrierName1(), getDriverCarrierAddress1()),
    carrierNameOverride: null,
    carrierAddressOverride: null,
    carrierUsDotNumberOverride: null,
    homeTerminalName: null,
    homeTerminalAddress: null,
    timezone: mockTimezone,
    eldDayStartHour: 0,
    eldExempt: false,
    eldExemptReason: '',
    hasDutyStatusYm: false,
    hasDutyStatusPc: false,
    eldYmUpdatedAtMs: 0,
    eldPcUpdatedAtMs: 0,
    waitingTimeDutyStatusEnabled: false,
    useBackendGeneratedHos: true,
    shippingDocsRequired: false,
    canadaHosEnabled: false,
    forceReviewUnassignedHosEnabled: false,
    eldAdverseWeatherExemptionEnabled: false,
    eldBigDayExemptionEnabled: false,
    eldDeferOffDutyExemptionEnabled: false,
    eldCanadaAdverseDrivingExemptionEnabled: false,
    eldUtilityExemptionEnabled: false,
    currentVehicle: null,
    ...driver,
  };
  return {
    currentDrivers: [currentDriver],
    group: {
      id: getGroupId1(),
      driverRulesets: [sampleRuleset('us60')],
      hosUnassignedReportForVehicle: { vehicleId: getVehicleId1(), segments: [] },
      ...group,
    },
  };
}

/** An uncertified day, from midnight to midnight. */
export function sampleChart(day: CivilDate, fields?: Partial<PersistedHosChart>): PersistedHosChart {
  const { civilDate: _, ...chart } = mockHosChart(day, mockTimezone, 0, {
    submitted: false,
    submittedMs: null,
    ...fields,
  });
  return chart;
}

/** A session in the first sample vehicle; an end of 0 leaves it open. */
export function sampleAssignment(
  startMs: number,
  endMs = 0,
  fields?: Partial<PersistedVehicleAssignment>,
): PersistedVehicleAssignment {
  return mockPersistedVehicleAssignment({
    orgId: getOrgId1(),
    driverId: getDriverId1(),
    vehicleId: getVehicleId1(),
    vehicle: { name: getVehicleName1(), vehicleVin: '1XKYD49X2KJ281734', id: getVehicleId1() },
    startMs,
    endMs,
    sessionUuid: `5b1d0c7e-92aa-4f36-8d04-${startMs.toString(16).padStart(12, '0').slice(-12)}`,
    ...fields,
  });
}

/** The instant that lies this many hours into the day. */
export function sampleTime(day: CivilDate, hours = 0, timezone = mockTimezone): number {
  return day.dayStartMs(timezone) + Math.round(hours * MILLISECONDS_IN_HOUR);
}

/**
 * The type of a log that repeats, at midnight, a status that the vehicle has set. The mapping keeps such a log only if
 * it has a distance.
 */
export const CARRIED_OVER_LOG_TYPE = LOG_TYPE.IMPLICIT_DUTY_CHANGE | LOG_ATTRIBUTES.VIRTUAL;
