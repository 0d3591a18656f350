import type {
  DriverHosDriverState,
  IgnoredHosTimeRange,
  OperatingZoneChangedPromptEvent,
  PendingCarrierEdit,
  PendingTeamDriverSwap,
  VehicleAssignment,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import type { MalfunctionDiagnosticCodes } from '#hos_rules/eld_event_constants.ts';

/** All that is recorded of one driver's hours, in the phone's own shapes, so that the phone's functions can change it. */
export interface DriverHours
  extends Pick<
    DriverHosDriverState,
    'hosLogs' | 'hosCharts' | 'pendingCarrierEdits' | 'exemptionClaimEvents' | 'pendingCycleChanges'
  > {
  /** The driver's. */
  readonly id: number;
  /** Oldest first. */
  readonly sessions: readonly VehicleAssignment[];
  readonly pendingTeamDriverSwaps: readonly PendingTeamDriverSwap[];
  /** The carrier's edits of days that the driver hasn't certified yet: he gets them when he has. */
  readonly queuedCarrierEdits: readonly PendingCarrierEdit[];
  /** The driver's Canadian cycle, 1 or 2, from each instant on. Before the first it is 1. */
  readonly cycleChanges: readonly { readonly atMs: number; readonly cycleNumber: number }[];
  readonly ignoredHosTimeRanges: readonly IgnoredHosTimeRange[];
  readonly operatingZoneChangedPromptEvents: readonly OperatingZoneChangedPromptEvent[];
  /** Ascending. */
  readonly autoDutyEvents: readonly { readonly timeMs: number; readonly eventType: number }[];
  /** Ascending. */
  readonly malfunctionEvents: readonly MalfunctionEvent[];
}

export interface MalfunctionEvent {
  readonly timeMs: number;
  readonly code: (typeof MalfunctionDiagnosticCodes)[keyof typeof MalfunctionDiagnosticCodes];
  /** Whether the malfunction has begun; otherwise it is cleared. */
  readonly isLogged: boolean;
  readonly vehicleId: number;
}

export function makeEmptyHours(driverId: number): DriverHours {
  return {
    id: driverId,
    hosLogs: [],
    hosCharts: [],
    sessions: [],
    pendingCarrierEdits: [],
    queuedCarrierEdits: [],
    pendingTeamDriverSwaps: [],
    exemptionClaimEvents: [],
    pendingCycleChanges: [],
    cycleChanges: [],
    ignoredHosTimeRanges: [],
    operatingZoneChangedPromptEvents: [],
    autoDutyEvents: [],
    malfunctionEvents: [],
  };
}
