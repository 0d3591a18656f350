import { SHA } from '#core/build/build_info.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { deviceClock } from '#device/time/clock.ts';

/** Notes when the script bundle reached a point of its start; a crash report carries these notes. */
export function logRambundleInfo(label: string): void {
  const sinceStartMs = Math.round(deviceClock.current.monotonicMs());
  crashReports.current.addBreadcrumb({
    category: 'bundle',
    message: `${label}: ${SHA} after ${sinceStartMs} ms`,
    timestampMs: deviceClock.current.nowMs(),
    level: 'info',
  });
}
