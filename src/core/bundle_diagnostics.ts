import { SHA } from '#core/build_info.ts';
import { deviceClock } from '#device/clock.ts';
import { crashReports } from '#device/crash_reports.ts';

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
