import type { DriverHosNotificationType } from '#driver/hos/notifications/hos_notification_constants.ts';
import {
  DriverHosNotificationDisplayType,
  DriverHosNotificationId,
  HOS_NOTIFICATION_WARNING_INTERVAL_MS,
  hosNotificationStems,
} from '#driver/hos/notifications/hos_notification_constants.ts';

export function getViolationTimeMs(nowMs: number, remainingMs: number): number {
  return nowMs + remainingMs;
}

export function getWarningTimeMs(nowMs: number, remainingMs: number): number {
  return getViolationTimeMs(nowMs, remainingMs) - HOS_NOTIFICATION_WARNING_INTERVAL_MS;
}

/** The id of a notice that is set for later. A phone takes no id beyond 31 bits. */
export function getHosNotificationId(dueMs: number): string {
  return String(dueMs % 2 ** 31);
}

/** The id of a notice that is due already, and so shown at once. */
export function getFixedHosNotificationId(
  type: DriverHosNotificationType,
  display: DriverHosNotificationDisplayType,
): string {
  const ending = display === DriverHosNotificationDisplayType.Warning ? 'Warning' : 'Violation';
  return String(DriverHosNotificationId[`${hosNotificationStems[type]}${ending}`]);
}
