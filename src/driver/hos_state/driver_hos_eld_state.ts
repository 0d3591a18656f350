import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type {
  ActiveMalfunctionsAndDiagnostics,
  DownloadedMalfunctions,
  DriverHosDriverState,
  OperatingZoneChangedPromptEvent,
  VehicleAssignment,
} from '#driver/hos_state/driver_hos_eld_types.ts';

/**
 * The phone's copy of the hours of the drivers who are signed in: filled by downloads, changed at once by the driver.
 */
export interface DriverHosEldState {
  /** By driver id, oldest first: the last one is the current one while it has no end. */
  readonly vehicleAssignments: Readonly<Record<number, readonly VehicleAssignment[]>>;
  readonly stateByDriverId: Readonly<Record<number, DriverHosDriverState>>;
  /**
   * The malfunctions come by a live query of their own, which answers for the driver who is viewed: a download says
   * nothing of them.
   */
  readonly malfunctionsByDriverId?: Readonly<Record<number, DownloadedMalfunctions>> | undefined;
  readonly groupId?: number | undefined;
  /** Set while the driver looks at older logs; the window ends now otherwise. */
  readonly queryWindowEndMs?: number | undefined;
  /**
   * From a move of the window until the hours are calculated for it. A download, as it is mapped, says nothing of it.
   */
  readonly isLoadingEldData?: boolean | undefined;
  readonly hasDownloadedState: boolean;
  /** The download was asked for without the feature for six months, which may have been switched on since. */
  readonly lacksOlderCharts?: boolean | undefined;
  /** The vehicle whose unclaimed driving the download lists. */
  readonly unassignedVehicleId?: number | undefined;
}

export const initialDriverHosEldState: DriverHosEldState = {
  vehicleAssignments: {},
  stateByDriverId: {},
  groupId: 0,
  queryWindowEndMs: undefined,
  isLoadingEldData: false,
  hasDownloadedState: false,
};

export const defaultActiveMalfunctionAndDiagnosticState: ActiveMalfunctionsAndDiagnostics = {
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
};

export function emptyHosStateForDriver(driverId: number): DriverHosDriverState {
  return {
    driverId,
    hosLogs: [],
    unassignedDrivingSegments: {},
    ignoredHosTimeRanges: {},
    pendingCarrierEdits: [],
    hosCharts: [],
    eldSettings: {},
    rulesets: [],
    historicalRulesets: [],
    exemptionClaimEvents: [],
    operatingZoneChangedPromptEvent: [],
    activeMalfunctionsAndDiagnostics: defaultActiveMalfunctionAndDiagnosticState,
    pendingCycleChanges: [],
    currentVehicle: null,
    autoDutyEvents: [],
  };
}

export function makeEldStateWithLogs(driverId: number, hosLogs: readonly HosLog[]): DriverHosDriverState {
  return { ...emptyHosStateForDriver(driverId), hosLogs };
}

/** For sample states. */
export function makeEldStateWithOperatingZoneChangedPromptEvents(
  events: readonly OperatingZoneChangedPromptEvent[],
): DriverHosDriverState {
  return { ...emptyHosStateForDriver(1), operatingZoneChangedPromptEvent: events };
}
