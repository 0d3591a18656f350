import { deviceClock } from '#device/time/clock.ts';
import type {
  DriverHosOfflineAutoDutyTriggeringSource,
  EldStateMachineTransitionLog,
} from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_types.ts';
import { makeJsonPatch } from '#driver/hos/offline_auto_duty/json_patch.ts';

const MAX_DIFF_LENGTH = 1024;

export function computeEldStateMachineStateTransitionLog(
  actionType: DriverHosOfflineAutoDutyTriggeringSource,
  oldState: object,
  newState: object,
  replayInputsDurationMs: number,
): EldStateMachineTransitionLog {
  const clock = deviceClock.current;
  const startMs = clock.monotonicMs();
  const patch = makeJsonPatch(oldState, newState);
  const comparedMs = clock.monotonicMs();
  const text = patch.length === 0 ? '' : JSON.stringify(patch);
  return {
    actionType,
    stateDiffLength: text.length,
    stateDiffString: text.slice(0, MAX_DIFF_LENGTH),
    isStateDiffStringTruncated: text.length > MAX_DIFF_LENGTH,
    replayInputsDurationMs,
    stateDiffDurationMs: comparedMs - startMs,
    stateDiffStringifyDurationMs: clock.monotonicMs() - comparedMs,
  };
}
