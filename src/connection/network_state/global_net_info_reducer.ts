import { globalMutationFailure, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import {
  globalGotNetInfo,
  globalInternetCheckFailed,
  globalInternetCheckPassed,
} from '#connection/network_state/global_net_info_actions.ts';
import {
  globalCheckInternetReachabilityCommand,
  globalSubscribeToNetInfoCommand,
} from '#connection/network_state/global_net_info_commands.ts';
import type { GlobalNetInfoState } from '#connection/network_state/global_net_info_state.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { globalInit } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';

const MS_BETWEEN_CHECKS = 10 * MILLISECONDS_IN_SECOND;

/** The phone's network, as the phone reports it; where a mutation's outcome contradicts that, the internet is tried. */
export const globalNetInfoReducer: Reducer<GlobalNetInfoState> = (state, action) => {
  if (globalInit.guard(action)) return withSilentSideEffect(state, globalSubscribeToNetInfoCommand);
  if (globalGotNetInfo.guard(action)) return { ...state, ...action.payload };
  if (globalInternetCheckPassed.guard(action)) return { ...state, isInternetReachable: true };
  if (globalInternetCheckFailed.guard(action)) return { ...state, isInternetReachable: false };
  const hasArrived = globalMutationSuccess.guard(action);
  if (!hasArrived && !globalMutationFailure.guard(action)) return state;

  const nowMs = action.meta.happenedAtDeviceMs;
  const isAsBelieved = hasArrived === Boolean(state.isInternetReachable);
  // A time that lies ahead is from before somebody set the clock back.
  const wasJustChecked = Math.abs(nowMs - state.lastCheckedAtMs) <= MS_BETWEEN_CHECKS;
  if (isAsBelieved || wasJustChecked) return state;
  return withSideEffect({ ...state, lastCheckedAtMs: nowMs }, globalCheckInternetReachabilityCommand, {
    successActionCreator: globalInternetCheckPassed,
    failActionCreator: globalInternetCheckFailed,
  });
};
