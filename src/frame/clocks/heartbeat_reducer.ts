import type { Action } from '#core/store/actions.ts';
import { globalDeviceClockSet, globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import type { HeartbeatState } from '#frame/clocks/heartbeat_state.ts';

export function heartbeatReducer(state: HeartbeatState, action: Action): HeartbeatState {
  // The measured offsets move with the same action: together they go on telling the time.
  if (globalDeviceClockSet.guard(action)) return state + action.payload;
  return globalHeartbeat.guard(action) ? action.payload : state;
}
