/** Single records of the hours download, each with neutral defaults. What is given replaces its default whole. */

import { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';
import type { ActiveMalfunctionsAndDiagnostics } from '#driver/hos_state/driver_hos_eld_types.ts';
import type {
  PersistedDriverHosLog,
  PersistedHosChart,
  PersistedPendingCarrierEdit,
  PersistedPendingTeamDriverSwap,
  PersistedVehicleAssignment,
} from '#driver/hos_state/hos_download_types.ts';
import { NO_DATA_ID, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

/**
 * Null is accepted as well as undefined, since spreading either adds nothing. Both creation times
 * stay 0 when only `logMs` is given, as in `HosLogTemplateParser`; `sampleLog` sets them itself.
 */
export function mockPersistedDriverHosLog(fields?: Partial<PersistedDriverHosLog> | null): PersistedDriverHosLog {
  return {
    id: 0,
    orgId: 0,
    groupId: 0,
    driverId: 0,
    logMs: 0,
    statusCode: OFF_DUTY_ID,
    clientCreatedAtMs: 0,
    createdAtMs: 0,
    notes: '',
    locOverride: '',
    vehicleId: 0,
    vehicle: null,
    logType: 0,
    eldLocation: '',
    eldLocationMetadata: { nearestCity: { city: '', state: '' }, metersFromNearestCity: 0, headingFromNearestCity: '' },
    locLat: 0,
    locLng: 0,
    locCity: '',
    locState: '',
    gpsDistanceMeters: 0,
    gpsDistanceIsComplete: true,
    odometerMeters: 0,
    gpsOdometerMeters: 0,
    totalEngineHours: 0,
    engineSeconds: null,
    eventRecordOrigin: 0,
    eventRecordStatus: 0,
    metersSinceLastValidCoordinate: null,
    originator: null,
    notesUpdatedAtMs: null,
    ...fields,
  };
}

/**
 * All flags start false, so a test names only the diagnostic or malfunction it is about. Null is
 * the same as passing nothing.
 */
export function mockActiveMalfunctionsAndDiagnostics(
  flags?: Partial<ActiveMalfunctionsAndDiagnostics> | null,
): ActiveMalfunctionsAndDiagnostics {
  return {
    hasActivePowerDiagnostic: false,
    hasActiveEngineSyncDiagnostic: false,
    hasActiveDataTransferDiagnostic: false,
    hasActiveDataRecordingDiagnostic: false,
    hasActiveUnidentifiedDrivingDiagnostic: false,
    hasActiveTimingMalfunction: false,
    hasActivePowerMalfunction: false,
    hasActivePositioningMalfunction: false,
    hasActiveEngineSyncMalfunction: false,
    hasActiveDataTransferMalfunction: false,
    ...flags,
  };
}

/**
 * The chart counts as submitted unless told otherwise, so a test of an uncertified day must pass
 * `submitted: false`. The bounds of 1 and 2 merely give a span that is not empty; `mockHosChart`
 * replaces them with those of a real day.
 */
export function mockPersistedHosChart(fields?: Partial<PersistedHosChart>): PersistedHosChart {
  return {
    startMs: 1,
    submittedMs: 1,
    endMs: 2,
    utilityExemptionEnabled: false,
    submitted: true,
    timezone: '',
    shippingDocs: '',
    trailerName: '',
    carrierName: '',
    carrierAddress: '',
    carrierUsDotNumber: 0,
    homeTerminalName: '',
    homeTerminalAddress: '',
    remarks: [],
    bigDayEnabled: false,
    adverseWeatherEnabled: false,
    deferOffDutyEnabled: false,
    canadaAdverseDrivingEnabled: false,
    distanceOverrideMeters: -1,
    usShortHaulMetadata: null,
    deferralOffDutyMetadata: null,
    additionalHoursOption: AdditionalHoursOption.None,
    ...fields,
  };
}

/**
 * Current and pending sides start out equal, both with `NO_DATA_ID` and no vehicle, so the edit
 * describes no change until the caller sets one of them.
 */
export function mockPersistedPendingCarrierEdit(
  fields?: Partial<PersistedPendingCarrierEdit>,
): PersistedPendingCarrierEdit {
  return {
    startMs: 0,
    endMs: 0,
    currentStatusCode: NO_DATA_ID,
    pendingStatusCode: NO_DATA_ID,
    currentVehicle: null,
    pendingVehicle: null,
    notes: '',
    teamDriverSwapUuid: '',
    pendingLogType: 0,
    currentLogType: 0,
    ...fields,
  };
}

/**
 * Nothing here links the swap to its edits: a test that needs them to match must put the same uuid
 * in `uuid` and in the `teamDriverSwapUuid` of every edit it lists.
 */
export function mockPersistedPendingTeamDriverSwap(
  fields?: Partial<PersistedPendingTeamDriverSwap>,
): PersistedPendingTeamDriverSwap {
  return {
    uuid: '',
    startMs: 0,
    endMs: 0,
    currentDriverAcceptedAtMs: 0,
    teamDriverAcceptedAtMs: 0,
    pendingCarrierEdits: [],
    ...fields,
  };
}

/**
 * `vehicleId` and `vehicle` are independent, so giving the id leaves the vehicle null. The start
 * and the end are both 0, which makes a span of no length; pass both for a real one.
 */
export function mockPersistedVehicleAssignment(
  fields?: Partial<PersistedVehicleAssignment>,
): PersistedVehicleAssignment {
  return {
    orgId: 0,
    driverId: 0,
    vehicleId: 0,
    vehicle: null,
    codriverRecords: [],
    startMs: 0,
    endMs: 0,
    isPassenger: false,
    sessionUuid: '',
    ...fields,
  };
}
