/** What sets off an alert, and what ends one. */

import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { alertsBetween, raiseAlert, resolveAlert } from '../cloud/alerts/alert_events.ts';
import type { AlertKind } from '../cloud/alerts/alert_rules.ts';
import { alertRules } from '../cloud/alerts/alert_rules.ts';
import { vehicles, vehiclesOf } from '../cloud/demo/vehicles.ts';
import { worldNowMs } from '../world_clock.ts';

export const alertLevers = {
  /** Those of the past week, the newest first, and what one can be raised with. */
  readAlerts({ organizationId }: { organizationId: number }) {
    const endMs = worldNowMs();
    return {
      kinds: Object.entries(alertRules).map(([id, { name }]) => ({ id, name })),
      trucks: vehiclesOf(organizationId).map(({ id, name }) => ({ id, name })),
      alerts: alertsBetween(organizationId, { startMs: endMs - 7 * MILLISECONDS_IN_DAY, endMs }).map((alert) => ({
        ...alert,
        summary: alertRules[alert.kind].summary,
        vehicleName: vehicles.get(alert.vehicleId).name,
      })),
    };
  },
  /** It happened now, unless told otherwise. */
  raiseAlert: ({ kind, vehicleId, happenedAtMs }: { kind: AlertKind; vehicleId: number; happenedAtMs?: number }) =>
    raiseAlert(kind, vehicleId, happenedAtMs),
  resolveAlert: ({ alertId }: { alertId: string }) => resolveAlert(alertId),
};
