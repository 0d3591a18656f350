import { makeService } from '#device/service.ts';
import { eldEngineBackend } from '#driver/eld_engine/eld_engine_backend.ts';
import type { AutoDutyOperations } from '#eld_recording/auto_duty_types.ts';

/** Null: no engine is installed. */
export type AutoDutyBackend = {
  /**
   * Keeps the arguments of each operation but adds null to its result, so the compiler makes
   * callers deal with a missing engine.
   */
  readonly [Name in keyof AutoDutyOperations]: (
    ...args: Parameters<AutoDutyOperations[Name]>
  ) => ReturnType<AutoDutyOperations[Name]> | null;
};

/** The app's entry installs what records driving here. */
export const autoDutyBackend = makeService<AutoDutyBackend>(() => ({
  getVehicleMotionStatusChanges: (...args) => eldEngineBackend.getVehicleMotionStatusChanges?.(...args) ?? null,
  NewMotionStatusInput: (...args) => eldEngineBackend.NewMotionStatusInput?.(...args) ?? null,
  NewLocationEventInput: (...args) => eldEngineBackend.NewLocationEventInput?.(...args) ?? null,
  CreateEldStateMachineOptions: (...args) => eldEngineBackend.CreateEldStateMachineOptions?.(...args) ?? null,
  ReplayLogsAndInputs: (...args) => eldEngineBackend.ReplayLogsAndInputs?.(...args) ?? null,
}));
