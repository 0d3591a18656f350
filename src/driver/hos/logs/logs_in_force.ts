import { countLeading } from '#core/values/lists.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

/**
 * Passes over the marks that the device sets hourly. A mark keeps the status of its time, also where the driver has
 * edited the log since.
 */
export function logInForceAt(logs: readonly HosLog[], atMs: number): HosLog | undefined {
  let index = countLeading(logs, ({ logAtMs }) => logAtMs <= atMs) - 1;
  for (let log = logs[index]; log && !isLogInForce(log); log = logs[index]) index -= 1;
  return logs[index];
}

export function statusAt(logs: readonly HosLog[], atMs: number): DutyStatusId {
  return logInForceAt(logs, atMs)?.dutyStatus ?? OFF_DUTY_ID;
}
