/** The hours as they come back from the disk. A damaged row costs only itself, and the next download brings it back. */

import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { EldDataDiagnosticFlags, EldMalfunctionFlags } from '#driver/hos/malfunctions/malfunction_types.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { emptyHosStateForDriver, initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type {
  ActiveMalfunctionsAndDiagnostics,
  AutoDutyEvent,
  CodriverRecord,
  DownloadedMalfunctions,
  DriverHosDriverState,
  EldSettings,
  ExemptionClaimEvent,
  HosCurrentVehicle,
  HosRuleset,
  IgnoredHosTimeRange,
  OperatingZoneChangedPromptEvent,
  PendingCarrierEdit,
  PendingCycleChange,
  PendingTeamDriverSwap,
  UnassignedDrivingSegment,
  VehicleAssignment,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import type { QueuedCarrierEdit } from '#driver/hos_state/hos_download_types.ts';
import {
  isFiniteNumber,
  isFlag,
  isListOf,
  isOneOf,
  isRecord,
  isText,
  notRestored,
  readBy,
  restoreFields,
  restoreList,
  restoreTable,
  soundListOf,
  soundTableOf,
} from '#frame/persistence/restored_values.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export function restoreDriverHosEld(stored: unknown): DriverHosEldState {
  return restoreFields(initialDriverHosEldState, stored, {
    vehicleAssignments: readBy((assignments) =>
      restoreByDriverId(assignments, (list) => restoreList(list, isAssignment)),
    ),
    stateByDriverId: readBy((states) => restoreByDriverId(restoreTable(states, isRecord), restoreDriverState)),
    malfunctionsByDriverId: readBy((answers) =>
      isRecord(answers) ? restoreByDriverId(answers, restoreMalfunctions) : undefined,
    ),
    groupId: isFiniteNumber,
    queryWindowEndMs: notRestored,
    isLoadingEldData: notRestored,
    hasDownloadedState: isFlag,
    lacksOlderCharts: isOneOf([true]),
    unassignedVehicleId: isFiniteNumber,
  });
}

function restoreByDriverId<T>(
  stored: unknown,
  restore: (value: unknown, driverId: number) => T,
): Readonly<Record<number, T>> {
  const entries = Object.entries(isRecord(stored) ? stored : {}).filter(([key]) => /^\d+$/.test(key));
  return Object.fromEntries(entries.map(([key, value]) => [key, restore(value, Number(key))]));
}

function restoreDriverState(value: unknown, driverId: number): DriverHosDriverState {
  return restoreFields(emptyHosStateForDriver(driverId), value, {
    driverId: notRestored,
    hosLogs: soundListOf(isLog),
    unassignedDrivingSegments: soundTableOf(rowWith<UnassignedDrivingSegment>('startMs', 'endMs')),
    ignoredHosTimeRanges: soundTableOf(rowWith<IgnoredHosTimeRange>('startMs', 'endMs')),
    pendingCarrierEdits: soundListOf(rowWith<PendingCarrierEdit>('startMs', 'endMs')),
    queuedCarrierEdits: optionalListOf(rowWith<QueuedCarrierEdit>('startMs', 'endMs')),
    pendingTeamDriverSwaps: optionalListOf(isSwap),
    hosCharts: soundListOf(isChart),
    eldSettings: rowWith<EldSettings>(),
    rulesets: soundListOf(isRuleset),
    historicalRulesets: soundListOf(isRuleset),
    exemptionClaimEvents: soundListOf(rowWith<ExemptionClaimEvent>('appliesAtMs', 'exemptionTypeId')),
    operatingZoneChangedPromptEvent: soundListOf(rowWith<OperatingZoneChangedPromptEvent>('operatingZoneChangedAtMs')),
    activeMalfunctionsAndDiagnostics: rowWith<ActiveMalfunctionsAndDiagnostics>(),
    // The other phone may be gone for good: a timing malfunction that is there at the start is this phone's to clear.
    hasTimingMalfunctionElsewhere: notRestored,
    pendingCycleChanges: soundListOf(rowWith<PendingCycleChange>('newCycleNum')),
    currentVehicle: rowWith<HosCurrentVehicle>('id'),
    autoDutyEvents: soundListOf(rowWith<AutoDutyEvent>('timeMs')),
    codriverRecords: optionalListOf(rowWith<CodriverRecord>('startMs')),
  });
}

function restoreMalfunctions(value: unknown, driverId: number): DownloadedMalfunctions {
  const none = { id: driverId, eldMalfunctions: [], dataDiagnostics: [], hosMalfunctionsAndDiagnosticsList: [] };
  return restoreFields<DownloadedMalfunctions>(none, value, {
    id: notRestored,
    eldMalfunctions: soundListOf(rowWith<EldMalfunctionFlags>()),
    dataDiagnostics: soundListOf(rowWith<EldDataDiagnosticFlags>()),
    hosMalfunctionsAndDiagnosticsList: soundListOf(isMalfunctionEvent),
  });
}

/** A list that isn't there says something else than an empty one. */
function optionalListOf<Row>(isRow: (row: unknown) => row is Row) {
  return readBy((list) => (list === undefined ? undefined : restoreList(list, isRow)));
}

/** A row counts as sound when it has the numbers by which it is sorted and found. */
function rowWith<Row>(...numbers: readonly (keyof Row & string)[]): (value: unknown) => value is Row {
  return (value): value is Row => isRecord(value) && numbers.every((field) => isFiniteNumber(value[field]));
}

/** The log of an event has no duty status. */
const dutyStatuses: readonly unknown[] = [undefined, ...Object.values(DutyStatusId)];

/** Checks only what the clocks and the log's pages read without asking. */
function isLog(value: unknown): value is HosLog {
  if (!rowWith<HosLog>('logAtMs')(value) || !dutyStatuses.includes(value.dutyStatus)) return false;
  const { logType = 0, locState, locCity } = value;
  return isFiniteNumber(logType) && [locState, locCity].every((text) => isText(text ?? ''));
}

function isRuleset(value: unknown): value is HosRuleset {
  if (!rowWith<HosRuleset>('cycle', 'shift')(value)) return false;
  const { restbreakModifiers = [] } = value;
  return isListOf(isFiniteNumber)(restbreakModifiers);
}

function isAssignment(value: unknown): value is VehicleAssignment {
  const isSound = rowWith<VehicleAssignment>('driverId', 'vehicleId', 'startMs')(value);
  return isSound && isListOf(isRecord)(value.codriverRecords);
}

function isChart(value: unknown): value is HosChart {
  return rowWith<HosChart>('startMs', 'endMs')(value) && isListOf(isRecord)(value.remarks);
}

type MalfunctionEvent = DownloadedMalfunctions['hosMalfunctionsAndDiagnosticsList'][number];

function isMalfunctionEvent(value: unknown): value is MalfunctionEvent {
  return (
    rowWith<MalfunctionEvent>('eventCode')(value) &&
    isText(value.malfunctionDiagnosticCode) &&
    rowWith<MalfunctionEvent['baseELDEvent']>('timeMs')(value.baseELDEvent)
  );
}

function isSwap(value: unknown): value is PendingTeamDriverSwap {
  return rowWith<PendingTeamDriverSwap>('startMs', 'endMs')(value) && isListOf(isRecord)(value.pendingCarrierEdits);
}
