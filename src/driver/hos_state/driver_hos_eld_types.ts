import type { TimeRange } from '#core/time/time_ranges.ts';
import type { ResultOf } from '#documents/operations.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** Everything that the backend knows about the hours of one driver who is signed in on this phone. */
export interface DriverHosDriverState {
  readonly driverId: number;
  /** In ascending `logAtMs`. */
  readonly hosLogs: readonly HosLog[];
  /** By vehicle, start and end, joined by ":"; so are the ignored ranges. */
  readonly unassignedDrivingSegments: Readonly<Record<string, UnassignedDrivingSegment>>;
  readonly ignoredHosTimeRanges: Readonly<Record<string, IgnoredHosTimeRange>>;
  readonly pendingCarrierEdits: readonly PendingCarrierEdit[];
  readonly queuedCarrierEdits?: readonly TimeRange[] | undefined;
  readonly pendingTeamDriverSwaps?: readonly PendingTeamDriverSwap[] | undefined;
  readonly hosCharts: readonly HosChart[];
  readonly eldSettings: EldSettings;
  readonly rulesets: readonly HosRuleset[];
  readonly historicalRulesets: readonly HosRuleset[];
  readonly exemptionClaimEvents: readonly ExemptionClaimEvent[];
  readonly operatingZoneChangedPromptEvent: readonly OperatingZoneChangedPromptEvent[];
  readonly activeMalfunctionsAndDiagnostics: ActiveMalfunctionsAndDiagnostics;
  /**
   * Another phone of the driver's has told of a timing malfunction since this app was started, and it alone knows when
   * that is over.
   */
  readonly hasTimingMalfunctionElsewhere?: boolean | undefined;
  readonly pendingCycleChanges: readonly PendingCycleChange[];
  readonly currentVehicle?: HosCurrentVehicle | null | undefined;
  readonly autoDutyEvents: readonly AutoDutyEvent[];
  readonly codriverRecords?: readonly CodriverRecord[] | undefined;
}

/** The vehicle id of a driver who is in none. */
export const UNASSIGNED_VEHICLE_ID = 0;

/** A driver's time in a vehicle; open while it has no end. */
export interface VehicleAssignment {
  readonly orgId: number;
  readonly driverId: number;
  readonly vehicleId: number;
  readonly startMs: number;
  readonly endMs?: number | undefined;
  readonly isPassenger: boolean;
  readonly sessionUuid: string;
  readonly codriverRecords: readonly CodriverRecord[];
  readonly vehicle?: { readonly id: number; readonly name: string; readonly vehicleVin?: string | null } | undefined;
}

export interface CodriverRecord {
  readonly codriverId: number;
  readonly startMs: number;
  readonly endMs?: number | null | undefined;
  readonly username: string;
  readonly name: string;
}

/** Driving of the vehicle that no driver has claimed. */
export interface UnassignedDrivingSegment {
  readonly vehicleId: number;
  readonly startMs: number;
  readonly endMs: number;
  readonly statusCode?: DutyStatusId | undefined;
  readonly isSelected: boolean;
  readonly vehicleName?: string | undefined;
  readonly annotation?: string | undefined;
}

/** Unassigned driving that the driver has said was somebody else's. */
export interface IgnoredHosTimeRange {
  readonly orgId: number;
  readonly driverId: number;
  readonly vehicleId: number;
  readonly startMs: number;
  readonly endMs: number;
}

/** A change of the driver's log that the carrier proposes, and that only the driver can accept. */
export interface PendingCarrierEdit {
  readonly startMs: number;
  readonly endMs: number;
  readonly currentStatusCode: DutyStatusId;
  readonly pendingStatusCode: DutyStatusId;
  readonly currentVehicle?: { readonly id: number; readonly name: string } | null | undefined;
  readonly pendingVehicle?: { readonly id: number; readonly name: string } | null | undefined;
  readonly notes: string;
  readonly teamDriverSwapUuid?: string | undefined;
  readonly currentLogType: number;
  readonly pendingLogType: number;
}

export interface PendingTeamDriverSwap {
  readonly uuid: string;
  readonly startMs: number;
  readonly endMs: number;
  readonly currentDriverAcceptedAtMs?: number | null | undefined;
  readonly teamDriverAcceptedAtMs?: number | null | undefined;
  readonly pendingCarrierEdits: readonly PendingCarrierEdit[];
}

/** Names the rules that hold for a driver, each by its number in the rule tables. */
export interface HosRuleset {
  readonly name: string;
  /** '' for the default ruleset, else a US state code, "CS" or "CN". */
  readonly boundingUsState: string;
  readonly cycle: number;
  readonly shift: number;
  readonly restart: number;
  readonly restbreak: number;
  readonly restbreakModifiers: readonly number[];
  readonly dailyOffDuty: number;
  /** Absent or 0 for a ruleset of the whole group. */
  readonly driverId?: number | null | undefined;
  readonly usShortHaulRulesetType?: number | null | undefined;
  readonly createdAtMs?: number | null | undefined;
  readonly deleted?: boolean | null | undefined;
}

export interface EldSettings {
  readonly autoDutyEnabled?: boolean | undefined;
  readonly canadaHosEnabled?: boolean | undefined;
  readonly carrierAddress?: string | undefined;
  readonly carrierAddressOverride?: string | undefined;
  readonly carrierName?: string | undefined;
  readonly carrierNameOverride?: string | undefined;
  readonly carrierUsDotNumber?: number | undefined;
  readonly carrierUsDotNumberOverride?: number | undefined;
  readonly homeTerminalAddress?: string | undefined;
  readonly homeTerminalName?: string | undefined;
  readonly dayStartHour?: 0 | 12 | undefined;
  readonly eldAdverseWeatherExemptionEnabled?: boolean | undefined;
  readonly eldBigDayExemptionEnabled?: boolean | undefined;
  readonly eldCanadaAdverseDrivingExemptionEnabled?: boolean | undefined;
  readonly eldDeferOffDutyExemptionEnabled?: boolean | undefined;
  readonly eldExempt?: boolean | undefined;
  readonly eldExemptReason?: string | undefined;
  readonly eldUtilityExemptionEnabled?: boolean | undefined;
  readonly forceReviewUnassignedHosEnabled?: boolean | undefined;
  readonly hasDutyStatusPc?: boolean | undefined;
  readonly eldPcUpdatedAtMs?: number | undefined;
  readonly hasDutyStatusWt?: boolean | undefined;
  readonly hasDutyStatusYm?: boolean | undefined;
  readonly eldYmUpdatedAtMs?: number | undefined;
  readonly shippingDocsRequired?: boolean | undefined;
  readonly timezone?: string | undefined;
  readonly useBackendGeneratedHos?: boolean | undefined;
}

export interface ExemptionClaimEvent {
  readonly appliesAtMs: number;
  readonly clientCreatedAtMs: number;
  /** Set: the claim was withdrawn. */
  readonly clientDeletedAtMs?: number | undefined;
  readonly driverId: number;
  readonly exemptionTypeId: number;
  readonly orgId: number;
  readonly remark: string;
  readonly uuid: string;
}

export interface OperatingZoneChangedPromptEvent {
  readonly orgId: number;
  readonly driverId: number;
  readonly vehicleId: number;
  readonly operatingZoneChangedAtMs: number;
  readonly promptShownAtMs: number;
  readonly promptConfirmedAtMs?: number | undefined;
  readonly newGeolocation: string;
  readonly oldGeolocation: string;
  readonly locLatitude: number;
  readonly locLongitude: number;
  readonly driverAction: OperatingZoneChangeAnswer;
}

/** The driver's answer to the prompt. */
export const OPERATING_ZONE_CHANGE_PENDING = 1;
export const OPERATING_ZONE_CHANGE_ACCEPTED = 2;
export const OPERATING_ZONE_CHANGE_REJECTED = 3;
export type OperatingZoneChangeAnswer =
  typeof OPERATING_ZONE_CHANGE_PENDING | typeof OPERATING_ZONE_CHANGE_ACCEPTED | typeof OPERATING_ZONE_CHANGE_REJECTED;

/** A change of cycle by an administrator, which the driver has not answered yet. */
export interface PendingCycleChange {
  readonly orgId: number;
  readonly driverId: number;
  readonly boundingState: string;
  readonly newCycleNum: number;
  readonly serverCreatedAtMs: number;
}

/** Something that the automatic duty status did or wants to ask; lists are in the order of time. */
export interface AutoDutyEvent {
  readonly timeMs: number;
  /** One of `AutoDutyEventTypes`. */
  readonly eventType: number;
}

export interface HosCurrentVehicle {
  readonly id: number;
  readonly name?: string | null | undefined;
  readonly engineIsConnected?: boolean | null | undefined;
}

/** What is active, and the events of the last day, which the US report lists. */
export type DownloadedMalfunctions = NonNullable<ResultOf<'BrixDriverHosEldMalfunctionIndicator'>['currentDriver']>;

export interface ActiveMalfunctionsAndDiagnostics {
  readonly hasActivePowerDiagnostic: boolean;
  readonly hasActiveEngineSyncDiagnostic: boolean;
  readonly hasActiveDataTransferDiagnostic: boolean;
  readonly hasActiveDataRecordingDiagnostic: boolean;
  readonly hasActiveUnidentifiedDrivingDiagnostic: boolean;
  readonly hasActiveTimingMalfunction: boolean;
  readonly hasActivePowerMalfunction: boolean;
  readonly hasActivePositioningMalfunction: boolean;
  readonly hasActiveEngineSyncMalfunction: boolean;
  readonly hasActiveDataTransferMalfunction: boolean;
}
