/**
 * Which recorded entries the inputs can make anew. The phone may have linked up in the middle of a trip, or lost the
 * link: what was recorded there, by the backend or before a restart, it must take as it is.
 */

import { countLeading } from '#core/values/lists.ts';
import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import type { EldStateMachineHosLog, VehicleInput } from '#eld_recording/auto_duty_types.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { isMark } from '#hos_rules/log_type_constants.ts';

/** Inputs without a hole between them. */
interface Stretch {
  readonly fromMs: number;
  untilMs: number;
  firstMotionMs: number | undefined;
  lastMotionMs: number | undefined;
}

/** `inputs` are in the order of time. */
export function makeCoverage(inputs: readonly VehicleInput[]): (entry: EldStateMachineHosLog) => boolean {
  const stretches = findStretches(inputs);
  return ({ LogMs, StatusCode, LogType }) => {
    // The first inputs behind a hole show neither a change nor a way.
    const stretch = stretches[countLeading(stretches, ({ fromMs }) => fromMs < LogMs) - 1];
    if (!stretch) return false;
    const { fromMs, untilMs, firstMotionMs = Infinity, lastMotionMs = -Infinity } = stretch;
    // Behind a hole it takes a change, or as long as a stop takes, to know whether the vehicle counts as moving.
    const knownFromMs = Math.min(firstMotionMs, fromMs + STOP_MS);
    // And a stop in the last minutes is not known yet.
    const isStop = StatusCode === ON_DUTY_ID && !isMark(LogType);
    const knownUntilMs = isStop ? Math.max(lastMotionMs, untilMs - STOP_MS) : untilMs;
    return knownFromMs <= LogMs && LogMs <= knownUntilMs;
  };
}

/** A hole is a time without inputs that is long enough to hide a stop. */
function findStretches(inputs: readonly VehicleInput[]): Stretch[] {
  const stretches: Stretch[] = [];
  for (const { kind, timeMs } of inputs) {
    let stretch = stretches.at(-1);
    if (!stretch || timeMs - stretch.untilMs > STOP_MS) {
      stretch = { fromMs: timeMs, untilMs: timeMs, firstMotionMs: undefined, lastMotionMs: undefined };
      stretches.push(stretch);
    }
    stretch.untilMs = timeMs;
    if (kind === 'motion') {
      stretch.firstMotionMs ??= timeMs;
      stretch.lastMotionMs = timeMs;
    }
  }
  return stretches;
}
