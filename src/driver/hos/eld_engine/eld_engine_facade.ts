/** Every call of the program into the engine that runs on its own thread passes here, and is timed. */
import { hosEnginePerf } from '#device/diagnostics/performance_timers.ts';
import type { HosCalculationBackend } from '#driver/hos/eld_engine/hos_calculation_backend.ts';
import { hosCalculationBackend } from '#driver/hos/eld_engine/hos_calculation_backend.ts';

type ArgumentsOf<K extends keyof HosCalculationBackend> = Parameters<HosCalculationBackend[K]>;

/** The same calculation as in the hidden page, for when that page can't serve. */
export function logsDetailedHistoryLegacy(...args: ArgumentsOf<'logsDetailedHistory'>) {
  return timed('logsDetailedHistory', () => hosCalculationBackend.current.logsDetailedHistory(...args));
}

export function getAvailableExemptionTypes(...args: ArgumentsOf<'getAvailableExemptionTypes'>) {
  return timed('getAvailableExemptionTypes', () => hosCalculationBackend.current.getAvailableExemptionTypes(...args));
}

export function shiftSettingForShiftTypeAndTimeMs(shiftType: number, timeMs: number) {
  return timed('shiftSettingForShiftTypeAndTimeMs', () =>
    hosCalculationBackend.current.shiftSettingForShiftTypeAndTimeMs(shiftType, timeMs),
  );
}

function timed<R>(operation: string, run: () => R): R {
  const stop = hosEnginePerf.start(operation);
  try {
    return run();
  } finally {
    stop();
  }
}
