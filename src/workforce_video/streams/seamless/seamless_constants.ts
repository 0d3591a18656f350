import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { JUMP_SECONDS } from '#workforce_video/streams/streams_constants.ts';

export const JUMP_DIRECTION_MS = {
  backward: -JUMP_SECONDS * MILLISECONDS_IN_SECOND,
  forward: JUMP_SECONDS * MILLISECONDS_IN_SECOND,
} as const;
export type JumpDirection = keyof typeof JUMP_DIRECTION_MS;

/** The scrubber has a block for each hour. */
export const SHOWN_HOURS = 36;
