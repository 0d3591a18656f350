import { countLeading } from '#core/values/lists.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

export function logInForceAt(logs: readonly HosLog[], atMs: number): HosLog | undefined {
  return logs[countLeading(logs, ({ logAtMs }) => logAtMs <= atMs) - 1];
}

export function statusAt(logs: readonly HosLog[], atMs: number): DutyStatusId {
  return logInForceAt(logs, atMs)?.dutyStatus ?? OFF_DUTY_ID;
}
