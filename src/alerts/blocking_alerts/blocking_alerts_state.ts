import type { BlockingAlert } from '#alerts/blocking_alerts/blocking_alert_types.ts';

export interface GlobalBlockingAlertManagerState {
  /** The first one is on the screen. Alerts hold handlers, so they end with the process. */
  readonly alertsQueue: readonly BlockingAlert[];
}

export const initialGlobalBlockingAlertManagerState: GlobalBlockingAlertManagerState = { alertsQueue: [] };
