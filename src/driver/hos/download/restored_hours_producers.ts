/** The hours as they come back from the disk. A damaged row costs only itself, and the next download brings it back. */

import { EMPTY_OBJECT } from '#core/store/selectors.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { emptyHosStateForDriver, initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type {
  ActiveMalfunctionsAndDiagnostics,
  AutoDutyEvent,
  CodriverRecord,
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
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isListOf,
  isRecord,
  restoreFields,
  restoreList,
  restoreTable,
  restoreValue,
} from '#frame/persistence/restored_values.ts';

export function restoreDriverHosEld(stored: unknown): DriverHosEldState {
  if (!isRecord(stored)) return initialDriverHosEldState;
  return {
    ...restoreFields(initialDriverHosEldState, stored, { groupId: isFiniteNumber, hasDownloadedState: isFlag }),
    ...(stored.lacksOlderCharts === true && { lacksOlderCharts: true }),
    vehicleAssignments: restoreByDriverId(stored.vehicleAssignments, (list) =>
      restoreList(list, rowWith<VehicleAssignment>('driverId', 'vehicleId', 'startMs')),
    ),
    stateByDriverId: restoreByDriverId(restoreTable(stored.stateByDriverId, isRecord), restoreDriverState),
  };
}

function restoreByDriverId<T>(
  stored: unknown,
  restore: (value: unknown, driverId: number) => T,
): Readonly<Record<number, T>> {
  const entries = Object.entries(isRecord(stored) ? stored : {}).filter(([key]) => /^\d+$/.test(key));
  return Object.fromEntries(entries.map(([key, value]) => [key, restore(value, Number(key))]));
}

function restoreDriverState(value: unknown, driverId: number): DriverHosDriverState {
  const stored = restoreValue(value, isRecord, EMPTY_OBJECT as StoredRecord);
  const isRuleset = rowWith<HosRuleset>('cycle', 'shift');
  const optionalList = <T>(list: unknown, isRow: (row: unknown) => row is T) =>
    list === undefined ? undefined : restoreList(list, isRow);
  return {
    ...restoreFields(emptyHosStateForDriver(driverId), stored, {
      eldSettings: rowWith<EldSettings>(),
      activeMalfunctionsAndDiagnostics: rowWith<ActiveMalfunctionsAndDiagnostics>(),
      currentVehicle: rowWith<HosCurrentVehicle>('id'),
    }),
    hosLogs: restoreList(stored.hosLogs, rowWith<HosLog>('logAtMs')),
    hosCharts: restoreList(stored.hosCharts, isChart),
    unassignedDrivingSegments: restoreTable(
      stored.unassignedDrivingSegments,
      rowWith<UnassignedDrivingSegment>('startMs', 'endMs'),
    ),
    ignoredHosTimeRanges: restoreTable(stored.ignoredHosTimeRanges, rowWith<IgnoredHosTimeRange>('startMs', 'endMs')),
    pendingCarrierEdits: restoreList(stored.pendingCarrierEdits, rowWith<PendingCarrierEdit>('startMs', 'endMs')),
    queuedCarrierEdits: optionalList(stored.queuedCarrierEdits, rowWith<QueuedCarrierEdit>('startMs', 'endMs')),
    pendingTeamDriverSwaps: optionalList(stored.pendingTeamDriverSwaps, isSwap),
    rulesets: restoreList(stored.rulesets, isRuleset),
    historicalRulesets: restoreList(stored.historicalRulesets, isRuleset),
    exemptionClaimEvents: restoreList(
      stored.exemptionClaimEvents,
      rowWith<ExemptionClaimEvent>('appliesAtMs', 'exemptionTypeId'),
    ),
    operatingZoneChangedPromptEvent: restoreList(
      stored.operatingZoneChangedPromptEvent,
      rowWith<OperatingZoneChangedPromptEvent>('operatingZoneChangedAtMs'),
    ),
    pendingCycleChanges: restoreList(stored.pendingCycleChanges, rowWith<PendingCycleChange>('newCycleNum')),
    autoDutyEvents: restoreList(stored.autoDutyEvents, rowWith<AutoDutyEvent>('timeMs')),
    codriverRecords: optionalList(stored.codriverRecords, rowWith<CodriverRecord>('startMs')),
  };
}

/** A row counts as sound when it has the numbers by which it is sorted and found. */
function rowWith<Row>(...numbers: readonly (keyof Row & string)[]): (value: unknown) => value is Row {
  return (value): value is Row => isRecord(value) && numbers.every((field) => isFiniteNumber(value[field]));
}

function isChart(value: unknown): value is HosChart {
  return rowWith<HosChart>('startMs', 'endMs')(value) && isListOf(isRecord)(value.remarks);
}

function isSwap(value: unknown): value is PendingTeamDriverSwap {
  return rowWith<PendingTeamDriverSwap>('startMs', 'endMs')(value) && isListOf(isRecord)(value.pendingCarrierEdits);
}
