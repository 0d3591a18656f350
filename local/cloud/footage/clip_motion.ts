/** How the truck moves in the clip of a safety event: the pictures, the graph and the speed over them all follow this. */

export const CLIP_SECONDS = 10;
export const CLIP_MS = CLIP_SECONDS * 1000;

export interface ClipMotion {
  readonly speedMph: number;
  readonly isBraking: boolean;
  readonly pedalPercent: number;
}

const CRUISING_MPH = 58;
const BRAKING = { fromSecond: 5, untilSecond: 7.5, mphPerSecond: 13 };
const REGAINED_MPH_PER_SECOND = 2;

/** It cruises, brakes hard, and picks up again. Also for the seconds before the clip and after it. */
export function clipMotionAt(seconds: number): ClipMotion {
  const { fromSecond, untilSecond, mphPerSecond } = BRAKING;
  if (seconds < fromSecond) return { speedMph: CRUISING_MPH, isBraking: false, pedalPercent: 34 };
  const lostMph = (Math.min(seconds, untilSecond) - fromSecond) * mphPerSecond;
  if (seconds < untilSecond) return { speedMph: CRUISING_MPH - lostMph, isBraking: true, pedalPercent: 0 };
  const regainedMph = Math.min(lostMph, (seconds - untilSecond) * REGAINED_MPH_PER_SECOND);
  return { speedMph: CRUISING_MPH - lostMph + regainedMph, isBraking: false, pedalPercent: 48 };
}
