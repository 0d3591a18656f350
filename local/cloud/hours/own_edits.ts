/** The driver's own edits of his log. One to driving ends at a stop that he couldn't know of. */

import { withRangeEdited } from '#driver/hos/duty_status/duty_status_producers.ts';
import type { DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { asEndOfEdit } from '#driver/hos/offline_auto_duty/late_stop_producers.ts';
import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { motionChangesOf } from '../../fleet/motion.ts';
import { worldNowMs } from '../../world_clock.ts';
import { hoursOf } from './driver_hours.ts';
import type { MadeEditOf } from './edited_logs.ts';
import { editsOf } from './edited_logs.ts';
import { hoursSettingsOf } from './hours_settings.ts';
import { isOpenAt } from './log_lookups.ts';
import { isRegulated } from './vehicle_sessions.ts';

type Logs = readonly HosLog[];
type OwnEdit = MadeEditOf<'own'>;

export function withOwnEdit(logs: Logs, made: OwnEdit): Logs {
  const chosen = logs.find((log) => isLogInForce(log) && isChosenWith(made, log));
  return partsAtStop(made.edit)
    .reduce(withRangeEdited, logs)
    .map((log) => (chosen?.logAtMs === log.logAtMs ? chosen : log));
}

/** With an edit up to now, the driver has also chosen the status in which he goes on. */
function isChosenWith({ endMs, arrivedAtMs }: OwnEdit, { logAtMs, createdAtMs = 0 }: HosLog): boolean {
  return logAtMs === endMs && createdAtMs >= arrivedAtMs;
}

/** An edit to driving ends at a stop of which the driver couldn't know: from there on he was on duty. */
function partsAtStop(edit: DutyStatusRangeEdit): readonly DutyStatusRangeEdit[] {
  const stopMs = findUnknownStop(edit);
  if (stopMs === undefined) return [edit];
  const standsFromMs = Math.max(edit.startMs, stopMs);
  const standing = { ...edit, dutyStatus: ON_DUTY_ID, annotation: undefined, manualLocation: undefined };
  return [
    { ...edit, endMs: standsFromMs },
    { ...standing, startMs: standsFromMs },
  ].filter(({ startMs, endMs }) => startMs < endMs);
}

/** A driver who edited up to now doesn't drive on after such a stop either. `logs` are those under the edits. */
export function withChoicesEndedByStops(driverId: number, logs: Logs, fromMs: number): Logs {
  const ended = editsOf(driverId)
    .filter((made) => made.kind === 'own')
    .filter(({ endMs, edit }) => endMs >= fromMs && findUnknownStop(edit) !== undefined);
  const isEnded = (log: HosLog) => log.dutyStatus === DRIVING_ID && ended.some((made) => isChosenWith(made, log));
  return logs.some(isEnded) ? logs.map((log) => (isEnded(log) ? asEndOfEdit(log) : log)) : logs;
}

/**
 * A stop is known five minutes after it. An edit to driving that the driver made sooner only went on with the driving
 * that the stop has ended. A phone has the edit in its log, and finds it there: `findEditsUpToNow`.
 */
function findUnknownStop({ driverId, dutyStatus, endMs, createdAtMs }: DutyStatusRangeEdit): number | undefined {
  if (dutyStatus !== DRIVING_ID) return undefined;
  const session = hoursOf(driverId).sessions.findLast((held) => !held.isPassenger && isOpenAt(held, endMs - 1));
  if (!session || !isRegulated(session.vehicleId) || hoursSettingsOf(driverId).eldExempt) return undefined;
  const last = motionChangesOf(session.vehicleId, worldNowMs()).findLast(({ ChangedAtMs }) => ChangedAtMs <= endMs);
  const isUnknown = last && !last.InMotion && createdAtMs - last.ChangedAtMs < STOP_MS;
  return isUnknown ? last.ChangedAtMs : undefined;
}
