/** Every call of the program into the engine that runs on its own thread passes here, and is timed. */
import { hosEnginePerf } from '#device/diagnostics/performance_timers.ts';
import type { AutoDutyBackend } from '#driver/eld_engine/auto_duty_backend.ts';
import { autoDutyBackend } from '#driver/eld_engine/auto_duty_backend.ts';
import type { HosCalculationBackend } from '#driver/eld_engine/hos_calculation_backend.ts';
import { hosCalculationBackend } from '#driver/eld_engine/hos_calculation_backend.ts';
import { vehicleSessionsBackend } from '#driver/eld_engine/vehicle_sessions_backend.ts';
import type { VehicleSessionOperations } from '#eld_recording/vehicle_session_types.ts';

/**
 * Takes the arguments from the backend's interface, so a changed signature there reaches the
 * wrappers without a second edit.
 */
type ArgumentsOf<K extends keyof HosCalculationBackend> = Parameters<HosCalculationBackend[K]>;

/** The same calculation as in the hidden page, for when that page can't serve. */
export function logsDetailedHistoryLegacy(...args: ArgumentsOf<'logsDetailedHistory'>) {
  // The backend is read through current at the time of the call, so an engine installed or
  // replaced after this module was loaded is the one that answers.
  return timed('logsDetailedHistory', () => hosCalculationBackend.current.logsDetailedHistory(...args));
}

export function getAvailableExemptionTypes(...args: ArgumentsOf<'getAvailableExemptionTypes'>) {
  return timed('getAvailableExemptionTypes', () => hosCalculationBackend.current.getAvailableExemptionTypes(...args));
}

/**
 * Null without an engine, so callers have to check before they read a limit from the setting.
 */
export function shiftSettingForShiftTypeAndTimeMs(shiftType: number, timeMs: number) {
  return timed('shiftSettingForShiftTypeAndTimeMs', () =>
    hosCalculationBackend.current.shiftSettingForShiftTypeAndTimeMs(shiftType, timeMs),
  );
}

/**
 * Typed as the operation itself, so arguments and result both follow the session types. Session
 * calls share one timer with the hours calculations and are told apart by operation name alone.
 */
export const newELD: VehicleSessionOperations['newELD'] = (...args) =>
  timed('newELD', () => vehicleSessionsBackend.current.newELD(...args));

export const signInDriver: VehicleSessionOperations['signInDriver'] = (...args) =>
  timed('signInDriver', () => vehicleSessionsBackend.current.signInDriver(...args));

export const signInPassenger: VehicleSessionOperations['signInPassenger'] = (...args) =>
  timed('signInPassenger', () => vehicleSessionsBackend.current.signInPassenger(...args));

export const signOut: VehicleSessionOperations['signOut'] = (...args) =>
  timed('signOut', () => vehicleSessionsBackend.current.signOut(...args));

export const changeDriver: VehicleSessionOperations['changeDriver'] = (...args) =>
  timed('changeDriver', () => vehicleSessionsBackend.current.changeDriver(...args));

/**
 * Borrows only the arguments from the backend type. The result is inferred and so includes the
 * null that stands for no engine.
 */
export function getVehicleMotionStatusChanges(...args: Parameters<AutoDutyBackend['getVehicleMotionStatusChanges']>) {
  return timed('getVehicleMotionStatusChanges', () => autoDutyBackend.current.getVehicleMotionStatusChanges(...args));
}

export function NewMotionStatusInput(...args: Parameters<AutoDutyBackend['NewMotionStatusInput']>) {
  return timed('NewMotionStatusInput', () => autoDutyBackend.current.NewMotionStatusInput(...args));
}

export function NewLocationEventInput(...args: Parameters<AutoDutyBackend['NewLocationEventInput']>) {
  return timed('NewLocationEventInput', () => autoDutyBackend.current.NewLocationEventInput(...args));
}

export function CreateEldStateMachineOptions(...args: Parameters<AutoDutyBackend['CreateEldStateMachineOptions']>) {
  return timed('CreateEldStateMachineOptions', () => autoDutyBackend.current.CreateEldStateMachineOptions(...args));
}

export function ReplayLogsAndInputs(...args: Parameters<AutoDutyBackend['ReplayLogsAndInputs']>) {
  return timed('ReplayLogsAndInputs', () => autoDutyBackend.current.ReplayLogsAndInputs(...args));
}

/**
 * Measures one synchronous call and hands its result on unchanged. The operation is a plain string
 * used as a label, so the compiler won't notice if it differs from the method called: keep the two
 * alike when adding a wrapper. If run returned a promise, only the time until it was returned
 * would count.
 */
function timed<R>(operation: string, run: () => R): R {
  const stop = hosEnginePerf.start(operation);
  try {
    return run();
  } finally {
    // Runs after an exception too, so a failed call doesn't leave its measurement open. The
    // exception still reaches the caller.
    stop();
  }
}
