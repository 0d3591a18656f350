import type { PendingActionQueue, PendingActionsFlushState } from '#connection/queues/pending_actions_state.ts';
import { msBetweenRetries, UPLOAD_ATTEMPT_TTL } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';

/** What a heartbeat finds to do. Some times are kept in device time and some in synced time: each has its own now. */
export interface Clocks {
  readonly deviceMs: number;
  readonly syncedMs: number;
}

/** A stored time that lies further ahead is from before somebody set the clock back. */
const MAX_MS_AHEAD = 2 * MILLISECONDS_IN_MINUTE;

export function readClocks({ payload: deviceMs, meta }: Action<number>): Clocks {
  return { deviceMs, syncedMs: deviceMs + meta.happenedAtMs - meta.happenedAtDeviceMs };
}

export function isUploadDue({ queue, uploader }: PendingActionQueue, { deviceMs, syncedMs }: Clocks): boolean {
  if (queue.length === 0) return false;
  if (uploader.state === 'failed') {
    return isOver(uploader.uploadFailedAt, msBetweenRetries(uploader.failedAttemptCount), syncedMs);
  }
  return uploader.state === 'uploading' && isOver(uploader.uploadStartedAt, UPLOAD_ATTEMPT_TTL, deviceMs);
}

export function isFlushOver(flush: PendingActionsFlushState, { deviceMs }: Clocks): boolean {
  return flush.state === 'flushing' && isOver(flush.startedFlushingAt, flush.timeoutDuration, deviceMs);
}

function isOver(sinceMs: number, waitMs: number, nowMs: number): boolean {
  return nowMs >= sinceMs + waitMs || sinceMs > nowMs + MAX_MS_AHEAD;
}
