/**
 * The records of the live query `BrixDriverHosEld`, before they are mapped into the slice. They keep the backend's
 * forms of absence: '' for no text, null for no record, 0 for no vehicle, no instant or an open end.
 */
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { EldLocationMetadata, HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type {
  ActiveMalfunctionsAndDiagnostics,
  CodriverRecord,
  DriverHosDriverState,
  ExemptionClaimEvent,
  HosCurrentVehicle,
  HosRuleset,
  IgnoredHosTimeRange,
  OperatingZoneChangedPromptEvent,
  PendingCycleChange,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/**
 * One result carries the records of the drivers and, beside them, those of the group, whose
 * rulesets and unassigned segments hang under no single driver.
 */
export interface DriverHosEldSubscriptionResult {
  readonly currentDrivers: readonly DriverHosEldCurrentDriver[];
  readonly group: DriverHosEldGroup;
}

export interface DriverHosEldGroup {
  readonly id: number;
  /** These rulesets hold for a driver who has none in `allGroupRulesets`. */
  readonly driverRulesets: readonly HosDriverRuleset[];
  /**
   * Null says that there is no report, which is not the same as a report whose list of segments is
   * empty.
   */
  readonly hosUnassignedReportForVehicle: {
    readonly vehicleId: number;
    readonly segments: readonly PersistedUnassignedSegment[];
  } | null;
}

export interface DriverHosEldCurrentDriver {
  readonly id: number;
  readonly hosLogs: readonly PersistedDriverHosLog[];
  readonly driverHosCharts: readonly HosChart[];
  readonly pendingCarrierEdits: readonly PersistedPendingCarrierEdit[];
  readonly queuedCarrierEdits: readonly QueuedCarrierEdit[];
  readonly pendingTeamDriverSwaps: readonly PersistedPendingTeamDriverSwap[];
  /**
   * Once mapped, these must stand in the order of their starts:
   * `getDriverCurrentVehicleIdFromAssignments` looks at the last entry only, and
   * `getDriverVehicleAssignmentAtTime` searches from the end. With starts at 100 and 200, both
   * open, the one from 200 is current; in reverse order the older session would win.
   */
  readonly vehicleAssignments: readonly PersistedVehicleAssignment[];
  /** The group's and the driver's own. */
  readonly allGroupRulesets: readonly HosDriverRuleset[];
  /**
   * The same shape as the current rulesets, so `restbreakModifiers` may be absent here too.
   */
  readonly historicalHOSRulesets: readonly HosDriverRuleset[];
  readonly exemptionClaimEvents: readonly PersistedExemptionClaimEvent[];
  readonly ignoredHosTimeRanges: readonly IgnoredHosTimeRange[];
  readonly operatingZoneChangedPromptEvents: readonly PersistedOperatingZoneChangedPromptEvent[];
  readonly pendingCycleChangeEvents: readonly PendingCycleChange[];
  /**
   * The type is taken from the slice, so a change of `autoDutyEvents` there changes what is
   * expected of the download as well.
   */
  readonly autoDutyEvents: DriverHosDriverState['autoDutyEvents'];
  readonly activeMalfunctionsAndDiagnostics: ActiveMalfunctionsAndDiagnostics | null;
  readonly carrierName: string;
  readonly carrierAddress: string;
  readonly carrierUsDotNumber: number;
  /**
   * The three overrides may be null, while the carrier's name, address and number above may not. A
   * reader has to settle null before using one in their place.
   */
  readonly carrierNameOverride: string | null;
  readonly carrierAddressOverride: string | null;
  readonly carrierUsDotNumberOverride: number | null;
  readonly homeTerminalName: string | null;
  readonly homeTerminalAddress: string | null;
  readonly timezone: string;
  /** 12 is noon, any other number midnight. */
  readonly eldDayStartHour: number;
  readonly eldExempt: boolean;
  readonly eldExemptReason: string;
  readonly hasDutyStatusYm: boolean;
  readonly hasDutyStatusPc: boolean;
  /**
   * As 0 stands for no instant, a plain comparison would take a missing time for one earlier than
   * every real one.
   */
  readonly eldYmUpdatedAtMs: number;
  readonly eldPcUpdatedAtMs: number;
  readonly waitingTimeDutyStatusEnabled: boolean;
  readonly useBackendGeneratedHos: boolean;
  readonly shippingDocsRequired: boolean;
  readonly canadaHosEnabled: boolean;
  readonly forceReviewUnassignedHosEnabled: boolean;
  readonly eldAdverseWeatherExemptionEnabled: boolean;
  readonly eldBigDayExemptionEnabled: boolean;
  readonly eldDeferOffDutyExemptionEnabled: boolean;
  readonly eldCanadaAdverseDrivingExemptionEnabled: boolean;
  readonly eldUtilityExemptionEnabled: boolean;
  readonly currentVehicle: HosCurrentVehicle | null;
}

/**
 * One entry of the log. Absence differs from field to field: `vehicleId` says it with 0 and
 * `vehicle` with null, so neither test can be used for the other.
 */
export interface PersistedDriverHosLog {
  readonly id: number;
  readonly orgId: number;
  readonly groupId: number;
  readonly driverId: number;
  readonly logMs: number;
  readonly statusCode: DutyStatusId;
  /**
   * May be null, whereas `createdAtMs` is a number on each log. Code that orders or compares logs
   * by this time needs an answer for null.
   */
  readonly clientCreatedAtMs: number | null;
  readonly createdAtMs: number;
  readonly notes: string;
  /** The place as the driver typed it. */
  readonly locOverride: string;
  readonly vehicleId: number;
  readonly vehicle: { readonly name: string } | null;
  readonly logType: number;
  readonly eldLocation: string;
  readonly eldLocationMetadata: EldLocationMetadata | null;
  readonly locLat: number;
  readonly locLng: number;
  readonly locCity: string;
  readonly locState: string;
  readonly gpsDistanceMeters: number;
  readonly gpsDistanceIsComplete: boolean;
  readonly odometerMeters: number;
  readonly gpsOdometerMeters: number;
  readonly totalEngineHours: number | null;
  readonly engineSeconds: number | null;
  readonly eventRecordOrigin: number;
  readonly eventRecordStatus: number;
  readonly metersSinceLastValidCoordinate: number | null;
  readonly originator: HosLog['originator'] | null;
  readonly notesUpdatedAtMs: number | null;
}

/**
 * An interface may narrow an inherited property but not widen it. So `clientDeletedAtMs` is first
 * taken out and then declared anew, with null and a missing key allowed; all other fields follow
 * the slice's type.
 */
export interface PersistedExemptionClaimEvent extends Omit<ExemptionClaimEvent, 'clientDeletedAtMs'> {
  readonly clientDeletedAtMs?: number | null | undefined;
}

export interface PersistedOperatingZoneChangedPromptEvent
  extends Omit<OperatingZoneChangedPromptEvent, 'promptConfirmedAtMs'> {
  /**
   * Null, undefined and a missing key are all accepted here, so a test against only one of them
   * would let the others through.
   */
  readonly promptConfirmedAtMs?: number | null | undefined;
}

/** A chart is stored as it is downloaded. */
export type PersistedHosChart = HosChart;

export interface PersistedPendingCarrierEdit {
  readonly startMs: number;
  readonly endMs: number;
  /** A duty status, or `NO_DATA_ID`; so is the next. */
  readonly currentStatusCode: number;
  readonly pendingStatusCode: number;
  /**
   * Unlike a log or a session, an edit has no separate `vehicleId`: when this is null, there is no
   * id to fall back on.
   */
  readonly currentVehicle: { readonly id: number; readonly name: string } | null;
  readonly pendingVehicle: { readonly id: number; readonly name: string } | null;
  readonly notes: string;
  readonly teamDriverSwapUuid: string;
  readonly currentLogType: number;
  readonly pendingLogType: number;
}

export interface PersistedPendingTeamDriverSwap {
  readonly uuid: string;
  readonly startMs: number;
  readonly endMs: number;
  /**
   * 0 is no instant, so a swap that only one of the two has accepted holds a time in one of these
   * fields and 0 in the other.
   */
  readonly currentDriverAcceptedAtMs: number;
  readonly teamDriverAcceptedAtMs: number;
  readonly pendingCarrierEdits: readonly PersistedPendingCarrierEdit[];
}

/** An edit of the carrier that the driver gets to see only after certifying its day. */
export interface QueuedCarrierEdit {
  readonly orgId: number;
  readonly driverId: number;
  /** Null: the vehicle stays. */
  readonly vehicleId: number | null;
  readonly startMs: number;
  readonly endMs: number;
  readonly statusCode: DutyStatusId;
  readonly notes: string;
}

export interface PersistedVehicleAssignment {
  readonly orgId: number;
  readonly driverId: number;
  readonly vehicleId: number;
  /**
   * Null leaves the session without a name for its vehicle, but `vehicleId` still tells which one
   * it is, and sessions are matched by that id.
   */
  readonly vehicle: { readonly id: number; readonly name: string; readonly vehicleVin: string | null } | null;
  readonly startMs: number;
  /**
   * Exclusive, and 0 for an open end, as `assignmentCovers` reads it in the mapped session. From
   * 1000 to 2000 covers 1999 but not 2000; from 1000 to 0 covers every time from 1000 on. A bare
   * `timeMs < endMs` would count each open session as over.
   */
  readonly endMs: number;
  /**
   * Several drivers may have sessions in one vehicle at the same time. This flag alone tells who
   * drives: `wasDrivenAt` and the search for the driver at the wheel pass over sessions where it
   * is true.
   */
  readonly isPassenger: boolean;
  readonly sessionUuid: string;
  /**
   * For a driver who is also signed in on this phone, `withTeamOnPhone` drops these records and
   * works them out anew from his sessions. For any other codriver they are the source.
   */
  readonly codriverRecords: readonly CodriverRecord[];
}

export interface PersistedUnassignedSegment {
  readonly vehicleId: number;
  readonly startMs: number;
  readonly endMs: number;
  readonly annotation: string | null;
  /**
   * Null where the segment has no duty status, so it must be checked before it is used as a
   * `DutyStatusId`.
   */
  readonly statusCode: DutyStatusId | null;
  readonly vehicle: { readonly name: string } | null;
}

/** The download has no modifiers: the mapping derives them from `restbreak`. */
export type HosDriverRuleset = Omit<HosRuleset, 'restbreakModifiers'> & Partial<Pick<HosRuleset, 'restbreakModifiers'>>;
