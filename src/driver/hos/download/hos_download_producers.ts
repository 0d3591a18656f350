/** Turns an answer of `BrixDriverHosEld` into the slice. The backend's zeroes and empty texts become absent fields. */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { notEmpty } from '#core/values/lists.ts';
import { chartsInPlace } from '#driver/hos/days/charts_in_place.ts';
import { numberToDayStartHour } from '#driver/hos/days/hos_day.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isVirtual } from '#driver/hos/logs/log_type.ts';
import { EmptyTeamDriverSwapUuid } from '#driver/hos/team_driving/team_driving_constants.ts';
import {
  mapGqlHosIgnoredDrivingSegments,
  mapGqlHosUnassignedDrivingSegments,
} from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { defaultActiveMalfunctionAndDiagnosticState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type {
  ActiveMalfunctionsAndDiagnostics,
  DriverHosDriverState,
  EldSettings,
  HosRuleset,
  OperatingZoneChangedPromptEvent,
  PendingCarrierEdit,
  VehicleAssignment,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  OPERATING_ZONE_CHANGE_ACCEPTED,
  OPERATING_ZONE_CHANGE_PENDING,
  OPERATING_ZONE_CHANGE_REJECTED,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DriverHosEldSubscriptionResult } from '#driver/hos_state/hos_download_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { toDutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { TIMEZONES } from '#hos_rules/hos_day_constants.ts';
import { RESTBREAK, RESTBREAK_MODIFIERS } from '#hos_rules/rest_break_constants.ts';

/** The backend promises numbers, not that this version knows them. */
type WithAnyCodes<T> = T extends number
  ? number
  : T extends object
    ? { readonly [K in keyof T]: WithAnyCodes<T[K]> }
    : T;
type Download = {
  readonly [K in keyof DriverHosEldSubscriptionResult]?: WithAnyCodes<DriverHosEldSubscriptionResult[K]> | null;
};
type DownloadedDriver = NonNullable<Download['currentDrivers']>[number];
type RowOf<List extends keyof DownloadedDriver> =
  NonNullable<DownloadedDriver[List]> extends readonly (infer Row)[] ? Row : never;

/** Without the query window and its loading flag, which are the phone's own. */
export function mapDownloadToState({ currentDrivers, group }: Download): DriverHosEldState {
  const ofGroup = {
    rulesets: mapRows(group?.driverRulesets, mapRuleset),
    unassignedDrivingSegments: mapGqlHosUnassignedDrivingSegments(
      rowsOf(group?.hosUnassignedReportForVehicle?.segments),
    ),
  };
  const byDriverId = <T>(map: (driver: DownloadedDriver) => T) =>
    Object.fromEntries(mapRows(currentDrivers, (driver) => [driver.id, map(driver)]));
  return {
    vehicleAssignments: byDriverId((driver) => mapRows(driver.vehicleAssignments, mapAssignment)),
    stateByDriverId: byDriverId((driver) => mapDriver(driver, ofGroup)),
    hasDownloadedState: true,
    groupId: group?.id,
  };
}

function mapDriver(
  driver: DownloadedDriver,
  ofGroup: Pick<DriverHosDriverState, 'rulesets' | 'unassignedDrivingSegments'>,
): DriverHosDriverState {
  // A virtual log only marks an edge, unless it carries distance.
  const hosLogs = mapRows(driver.hosLogs, mapLog).filter(
    ({ logType = 0, gpsDistanceMeters = 0 }) => !isVirtual(logType) || gpsDistanceMeters > 0,
  );
  return {
    driverId: driver.id,
    activeMalfunctionsAndDiagnostics: mapMalfunctions(driver.activeMalfunctionsAndDiagnostics),
    autoDutyEvents: rowsOf(driver.autoDutyEvents),
    hosLogs,
    unassignedDrivingSegments: ofGroup.unassignedDrivingSegments,
    ignoredHosTimeRanges: mapGqlHosIgnoredDrivingSegments(rowsOf(driver.ignoredHosTimeRanges)),
    pendingCarrierEdits: mapRows(driver.pendingCarrierEdits, mapCarrierEdit),
    queuedCarrierEdits: mapRows(driver.queuedCarrierEdits, (edit) => ({
      ...edit,
      statusCode: toDutyStatusId(edit.statusCode),
    })),
    pendingTeamDriverSwaps: mapRows(driver.pendingTeamDriverSwaps, (swap) => ({
      ...swap,
      pendingCarrierEdits: mapRows(swap.pendingCarrierEdits, mapCarrierEdit),
    })),
    hosCharts: chartsInPlace(
      rowsOf(driver.driverHosCharts),
      hosLogs,
      driver.timezone ?? undefined,
      numberToDayStartHour(driver.eldDayStartHour),
    ),
    rulesets: notEmpty(mapRows(driver.allGroupRulesets, mapRuleset)) ?? ofGroup.rulesets,
    historicalRulesets: mapRows(driver.historicalHOSRulesets, mapRuleset),
    eldSettings: mapSettings(driver),
    exemptionClaimEvents: mapRows(driver.exemptionClaimEvents, (claim) => ({
      ...claim,
      clientDeletedAtMs: claim.clientDeletedAtMs || undefined,
    })),
    operatingZoneChangedPromptEvent: mapRows(driver.operatingZoneChangedPromptEvents, mapZonePrompt),
    pendingCycleChanges: rowsOf(driver.pendingCycleChangeEvents),
    currentVehicle: driver.currentVehicle,
    codriverRecords: rowsOf(driver.vehicleAssignments)
      .flatMap(({ codriverRecords }) => rowsOf(codriverRecords))
      .filter(({ name, username }) => name && username)
      .sort((a, b) => b.startMs - a.startMs),
  };
}

function mapLog(log: RowOf<'hosLogs'>): HosLog {
  return {
    orgId: log.orgId,
    groupId: log.groupId,
    driverId: log.driverId,
    logAtMs: log.logMs,
    dutyStatus: toDutyStatusId(log.statusCode),
    logType: log.logType,
    annotation: log.notes || undefined,
    manualLocation: log.locOverride || undefined,
    vehicleId: log.vehicleId || undefined,
    clientCreatedAtMs: log.clientCreatedAtMs ?? undefined,
    vehicle: log.vehicle ?? undefined,
    id: log.id,
    eldLocation: log.eldLocation || undefined,
    eldLocationMetadata: log.eldLocationMetadata ?? undefined,
    locLat: log.locLat || undefined,
    locLng: log.locLng || undefined,
    locCity: log.locCity || undefined,
    locState: log.locState || undefined,
    gpsDistanceMeters: log.gpsDistanceMeters || undefined,
    gpsDistanceIsComplete: log.gpsDistanceIsComplete,
    odometerMeters: log.odometerMeters || undefined,
    gpsOdometerMeters: log.gpsOdometerMeters || undefined,
    totalEngineHours: log.totalEngineHours || undefined,
    engineSeconds: log.engineSeconds || undefined,
    createdAtMs: log.createdAtMs || undefined,
    eventRecordOrigin: log.eventRecordOrigin,
    eventRecordStatus: log.eventRecordStatus,
    metersSinceLastValidCoordinate: log.metersSinceLastValidCoordinate ?? undefined,
    originator: log.originator ?? undefined,
    notesUpdatedAtMs: log.notesUpdatedAtMs ?? undefined,
  };
}

function mapAssignment(assignment: RowOf<'vehicleAssignments'>): VehicleAssignment {
  return {
    ...assignment,
    endMs: assignment.endMs || undefined,
    codriverRecords: rowsOf(assignment.codriverRecords),
    vehicle: assignment.vehicle ?? undefined,
  };
}

function mapCarrierEdit(edit: RowOf<'pendingCarrierEdits'>): PendingCarrierEdit {
  return {
    ...edit,
    // Taken as they are, also `NO_DATA_ID`: the driver's answer names the edit by them.
    currentStatusCode: edit.currentStatusCode as DutyStatusId,
    pendingStatusCode: edit.pendingStatusCode as DutyStatusId,
    currentVehicle: edit.currentVehicle ?? undefined,
    pendingVehicle: edit.pendingVehicle ?? undefined,
    teamDriverSwapUuid: edit.teamDriverSwapUuid === EmptyTeamDriverSwapUuid ? undefined : edit.teamDriverSwapUuid,
  };
}

const restbreakModifiers: ReadonlyMap<number, readonly number[]> = new Map([
  [RESTBREAK.HAZMAT, [RESTBREAK_MODIFIERS.HAZMAT]],
  [RESTBREAK.NONE, [RESTBREAK_MODIFIERS.NONE]],
]);

function mapRuleset(ruleset: RowOf<'allGroupRulesets'>): HosRuleset {
  return { ...ruleset, restbreakModifiers: restbreakModifiers.get(ruleset.restbreak) ?? EMPTY_ARRAY };
}

function mapZonePrompt(event: RowOf<'operatingZoneChangedPromptEvents'>): OperatingZoneChangedPromptEvent {
  const { driverAction } = event;
  const isUnaccepted =
    driverAction === OPERATING_ZONE_CHANGE_PENDING || driverAction === OPERATING_ZONE_CHANGE_REJECTED;
  return {
    ...event,
    promptConfirmedAtMs: event.promptConfirmedAtMs || undefined,
    driverAction: isUnaccepted ? driverAction : OPERATING_ZONE_CHANGE_ACCEPTED,
  };
}

function mapMalfunctions(
  flags: DownloadedDriver['activeMalfunctionsAndDiagnostics'],
): ActiveMalfunctionsAndDiagnostics {
  const active = Object.entries(flags ?? {}).filter(([, isActive]) => isActive === true);
  return { ...defaultActiveMalfunctionAndDiagnosticState, ...Object.fromEntries(active) };
}

function mapSettings(driver: DownloadedDriver): EldSettings {
  return {
    autoDutyEnabled: false,
    canadaHosEnabled: driver.canadaHosEnabled,
    carrierAddress: driver.carrierAddress,
    carrierAddressOverride: driver.carrierAddressOverride || undefined,
    carrierName: driver.carrierName,
    carrierNameOverride: driver.carrierNameOverride || undefined,
    carrierUsDotNumber: driver.carrierUsDotNumber,
    carrierUsDotNumberOverride: driver.carrierUsDotNumberOverride || undefined,
    homeTerminalAddress: driver.homeTerminalAddress ?? '',
    homeTerminalName: driver.homeTerminalName ?? '',
    dayStartHour: numberToDayStartHour(driver.eldDayStartHour),
    eldAdverseWeatherExemptionEnabled: driver.eldAdverseWeatherExemptionEnabled,
    eldBigDayExemptionEnabled: driver.eldBigDayExemptionEnabled,
    eldCanadaAdverseDrivingExemptionEnabled: driver.eldCanadaAdverseDrivingExemptionEnabled,
    eldDeferOffDutyExemptionEnabled: driver.eldDeferOffDutyExemptionEnabled,
    eldExempt: driver.eldExempt,
    eldExemptReason: driver.eldExemptReason,
    eldUtilityExemptionEnabled: driver.eldUtilityExemptionEnabled,
    forceReviewUnassignedHosEnabled: driver.forceReviewUnassignedHosEnabled,
    hasDutyStatusPc: driver.hasDutyStatusPc,
    eldPcUpdatedAtMs: driver.eldPcUpdatedAtMs,
    hasDutyStatusWt: driver.waitingTimeDutyStatusEnabled,
    hasDutyStatusYm: driver.hasDutyStatusYm,
    eldYmUpdatedAtMs: driver.eldYmUpdatedAtMs,
    shippingDocsRequired: driver.shippingDocsRequired,
    timezone: driver.timezone || TIMEZONES[0],
    useBackendGeneratedHos: driver.useBackendGeneratedHos,
  };
}

/** A list that is missing counts as empty, and a row that is missing is passed over. */
function rowsOf<Row>(list: readonly Row[] | null | undefined): NonNullable<Row>[] {
  return (list ?? []).filter((row) => row != null);
}

function mapRows<Row, Mapped>(
  list: readonly Row[] | null | undefined,
  map: (row: NonNullable<Row>) => Mapped,
): Mapped[] {
  return rowsOf(list).map((row) => map(row));
}
