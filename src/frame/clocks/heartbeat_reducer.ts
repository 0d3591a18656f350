import type { Action } from '#core/store/actions.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import type { HeartbeatState } from '#frame/clocks/heartbeat_state.ts';

export function heartbeatReducer(state: HeartbeatState, action: Action): HeartbeatState {
  return globalHeartbeat.guard(action) ? action.payload : state;
}
