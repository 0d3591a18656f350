import { makeService } from '#device/service.ts';
import { eldEngineBackend } from '#driver/eld_engine/eld_engine_backend.ts';
import type { EngineArguments, LogsDetailedHistoryResult, ShiftRecord } from '#hos_engine/hos_engine_types.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';

type Logs = EngineArguments[0];
type Rulesets = EngineArguments[1];
type Certifications = EngineArguments[2];
type ExemptionClaims = EngineArguments[3];
type OperatingZoneChanges = EngineArguments[4];
type CodriverRecords = EngineArguments[5];
type Metadata = EngineArguments[6];

/** What the hours engine does inside the program. Null: no engine is installed. */
export interface HosCalculationBackend {
  logsDetailedHistory(...args: EngineArguments): LogsDetailedHistoryResult | null;
  getAvailableExemptionTypes(
    ...args: [
      logs: Logs,
      rulesets: Rulesets,
      certifications: Certifications,
      exemptionClaims: ExemptionClaims,
      operatingZoneChanges: OperatingZoneChanges,
      metadata: Metadata,
      shifts: readonly ShiftRecord[],
      codriverRecords: CodriverRecords,
      chartStartMs: number,
    ]
  ): readonly number[] | null;
  shiftSettingForShiftTypeAndTimeMs(shiftType: number, timeMs: number): ShiftSetting | null;
}

/**
 * The app's entry installs the engine here. Without it a driver who starts offline would see no clocks, and one call
 * that timed out in the hidden page would freeze them until a restart.
 */
export const hosCalculationBackend = makeService<HosCalculationBackend>(() => ({
  logsDetailedHistory: (...args) => eldEngineBackend.logsDetailedHistory?.(...args) ?? null,
  getAvailableExemptionTypes: (...args) => eldEngineBackend.getAvailableExemptionTypes?.(...args) ?? null,
  shiftSettingForShiftTypeAndTimeMs: (...args) => eldEngineBackend.shiftSettingForShiftTypeAndTimeMs?.(...args) ?? null,
}));
