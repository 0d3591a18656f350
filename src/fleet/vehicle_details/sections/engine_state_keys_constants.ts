import { ENGINE_STATE_IDLE, ENGINE_STATE_OFF, ENGINE_STATE_ON } from '#fleet/map/replay/engine_state_constants.ts';

/** The text of each engine state. */
export const engineStateKeys: ReadonlyMap<number, string> = new Map([
  [ENGINE_STATE_OFF, 'reusable-engineState-off'],
  [ENGINE_STATE_ON, 'reusable-engineState-running'],
  [ENGINE_STATE_IDLE, 'reusable-engineState-idling'],
]);
