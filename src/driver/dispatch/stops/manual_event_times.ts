/** The time of an arrival or a departure that the driver records by hand. */

import type { BaseAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import type { DispatchJob } from '#driver/dispatch/dispatch_types.ts';

/** The time that the driver has picked for this kind of event, if any. */
export function findPickedTime(job: DispatchJob | undefined, isDeparting: boolean): number | undefined {
  return (isDeparting ? job?.manualDepartureTimeMs : job?.manualArrivalTimeMs) || undefined;
}

/** Why the time can't be right. For a departure, `earliestMs` is the time of the arrival. */
export function findTimeFault(
  timeMs: number,
  earliestMs: number | undefined,
  nowMs: number,
): Pick<BaseAlertContent, 'title' | 'subtitle'> | undefined {
  if (timeMs > nowMs) {
    return {
      title: { id: 'dispatch-prompt-cannotSelectFutureTimestamp' },
      subtitle: { id: 'dispatch-prompt-selectCurrentOrPastTimestamp' },
    };
  }
  if (earliestMs !== undefined && timeMs < earliestMs) {
    return {
      title: { id: 'dispatch-prompt-cannotDepartEarlierThanArrival' },
      subtitle: { id: 'dispatch-prompt-selectLaterThanArrivalTimestamp' },
    };
  }
  return undefined;
}
