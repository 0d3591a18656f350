/** The alerts that have gone off: those that follow from the trucks' timetables, and those that a lever has raised. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timetableEndMs } from '../../fleet/simulation.ts';
import type { Shift } from '../../fleet/timetables.ts';
import { shiftsBetween } from '../../fleet/timetables.ts';
import { worldNowMs } from '../../world_clock.ts';
import { unitId } from '../demo/fleet_devices.ts';
import { haulage } from '../demo/organizations.ts';
import { vehicles } from '../demo/vehicles.ts';
import { makeTable, Refusal } from '../records.ts';
import type { AlertKind, AlertRule } from './alert_rules.ts';
import { alertRules } from './alert_rules.ts';

/**
 * An alert is built in one of two ways: raiseAlert stores it in a table, while alertIn derives it
 * from a shift whenever alerts are asked for.
 */
export interface CloudAlert {
  readonly id: string;
  readonly kind: AlertKind;
  /** The truck on whose way it happened, whatever it is about. */
  readonly vehicleId: number;
  readonly happenedAtMs: number;
  /**
   * Left out while the alert is open. It comes from the rule's lastsMinutes or from a resolution
   * by hand.
   */
  readonly resolvedAtMs?: number;
}

const raisedAlerts = makeTable<CloudAlert>('raised alert');
/**
 * Timetable alerts are worked out anew at each reading and have no record to change, so a
 * resolution is stored apart, under the alert's id. This works because such an id is made of kind,
 * vehicle and day, which come out the same each time.
 */
const resolutions = makeTable<{ readonly id: string; readonly atMs: number }>('resolution of an alert');

/** The newest first; both ends of the range count. */
export function alertsBetween(
  organizationId: number,
  { startMs, endMs }: TimeRange,
  kinds = Object.keys(alertRules) as readonly AlertKind[],
): readonly CloudAlert[] {
  // Keeps alerts whose time has not yet come out of the list when the range reaches into the
  // future.
  const untilMs = Math.min(endMs, worldNowMs());
  const raised = raisedAlerts
    .all()
    .filter(
      ({ kind, vehicleId }) => kinds.includes(kind) && vehicles.find(vehicleId)?.organizationId === organizationId,
    );
  // The time is checked on the joined list because raised alerts arrive here for all times, and a
  // shift in the range can hold an alert outside it.
  return [...raised, ...(organizationId === haulage ? timetableAlertsBetween(kinds, startMs, untilMs) : [])]
    .filter(({ happenedAtMs }) => startMs <= happenedAtMs && happenedAtMs <= untilMs)
    .map(withResolution)
    .sort((a, b) => b.happenedAtMs - a.happenedAtMs || b.id.localeCompare(a.id));
}

export function raiseAlert(kind: AlertKind, vehicleId: number, happenedAtMs = worldNowMs()): CloudAlert {
  // Object.hasOwn also turns down inherited names such as toString, which the in operator would
  // let through.
  if (!Object.hasOwn(alertRules, kind)) throw new Refusal(`There is no alert "${kind}"`, 'invalid');
  // The count so far becomes the number: first raised-000000, then raised-000001. The padding
  // keeps the order of the texts in step with the order of raising, which decides between alerts
  // of the same millisecond in alertsBetween.
  const id = `raised-${String(raisedAlerts.all().length).padStart(6, '0')}`;
  return raisedAlerts.put({ id, kind, vehicleId: vehicles.get(vehicleId).id, happenedAtMs });
}

export function resolveAlert(id: string): void {
  // A second call leaves the time of the first in place.
  if (!resolutions.find(id)) resolutions.put({ id, atMs: worldNowMs() });
}

function withResolution(alert: CloudAlert): CloudAlert {
  const resolvedAtMs = resolutions.find(alert.id)?.atMs;
  return alert.resolvedAtMs || !resolvedAtMs ? alert : { ...alert, resolvedAtMs };
}

function timetableAlertsBetween(kinds: readonly AlertKind[], startMs: number, untilMs: number): readonly CloudAlert[] {
  return kinds.flatMap((kind) =>
    alertRules[kind].units.flatMap((number) => {
      const { id: vehicleId, timetable } = vehicles.get(unitId(number));
      const shifts = timetable ? shiftsBetween(timetable, startMs, untilMs) : [];
      const alerts = shifts.flatMap((shift) => alertIn(shift, kind, vehicleId) ?? []);
      return alerts.filter(({ happenedAtMs }) => happenedAtMs < timetableEndMs(vehicleId));
    }),
  );
}

function alertIn({ day, steps }: Shift, kind: AlertKind, vehicleId: number): CloudAlert | undefined {
  const { during, afterMinutes, lastsMinutes = Infinity }: AlertRule = alertRules[kind];
  const step = steps.find(({ activity }) => activity === during);
  if (!step) return undefined;
  const happenedAtMs = step.startMs + afterMinutes * MILLISECONDS_IN_MINUTE;
  // An unload step that starts at 10:00 sets off idling at 10:30 and ends it at 10:40. Without
  // lastsMinutes the sum is Infinity, so resolvedAtMs stays out until somebody resolves the alert.
  const resolvedAtMs = happenedAtMs + lastsMinutes * MILLISECONDS_IN_MINUTE;
  return {
    id: `${kind}-${vehicleId}-${day}`,
    kind,
    vehicleId,
    happenedAtMs,
    ...(resolvedAtMs <= worldNowMs() && { resolvedAtMs }),
  };
}
