import { globalMutate, guardMutationFailure, guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { deviceRandom } from '#device/system/random.ts';
import { mutations } from '#documents/operations.ts';
import {
  fleetCreateAndShowLiveShareUrl,
  fleetLiveShareForceResetPending,
  fleetLiveShareResetDeviceAndShowError,
  fleetLiveShareSetDescription,
  fleetLiveShareSetExpirationAtMs,
  fleetLiveShareVehicle,
  liveShareErrorToastAction,
} from '#fleet/live_share/live_share_actions.ts';
import { fleetShowShareLiveShareUrlCreateCommand } from '#fleet/live_share/live_share_commands.ts';
import type { FleetLiveShareState } from '#fleet/live_share/live_share_state.ts';
import { initialFleetLiveShareState } from '#fleet/live_share/live_share_state.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalForgetPages, globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

const createToken = mutations.BrixFleetCreateFleetViewerToken;

export function fleetLiveShareReducer(state: FleetLiveShareState, action: Action): ReducerResult<FleetLiveShareState> {
  if (globalResetStateOnSignout.guard(action)) return initialFleetLiveShareState;
  if (fleetLiveShareVehicle.guard(action)) {
    const { deviceId: vehicleId, deviceName } = action.payload;
    const destination = makePath(KorvaneFleetPaths.fleetVehicleLiveShare, { vehicleId });
    return withActions(
      { ...initialFleetLiveShareState, description: deviceName },
      // The page of another vehicle, which a link has left open, would now share that one under this one's name.
      globalForgetPages([KorvaneFleetPaths.fleetVehicleLiveShare]),
      globalNavigate({ destination, direction: 'up' }),
    );
  }
  if (fleetLiveShareSetDescription.guard(action) || fleetLiveShareSetExpirationAtMs.guard(action)) {
    return { ...state, ...action.payload };
  }
  if (fleetCreateAndShowLiveShareUrl.guard(action)) {
    const { vehicleId, groupId, linkName, description, expirationAtMs } = action.payload;
    if (!vehicleId || !groupId) return state;
    const uuid = deviceRandom.current.uuid();
    const variables = {
      vehicleId,
      groupId,
      name: linkName,
      description,
      ...(expirationAtMs ? { expirationAtMs } : {}),
    };
    return withActions({ ...state, pendingLiveShareUID: uuid }, globalMutate(createToken.name, variables, uuid));
  }
  if (fleetLiveShareForceResetPending.guard(action)) return withoutRequest(state);
  if (fleetLiveShareResetDeviceAndShowError.guard(action) && action.payload.uuid === state.pendingLiveShareUID) {
    return withActions(withoutRequest(state), liveShareErrorToastAction());
  }
  if (guardMutationSuccess(createToken, action) && action.payload.uuid === state.pendingLiveShareUID) {
    const token = action.payload.result?.createFleetViewerTokenV2;
    if (token) return withSilentSideEffect(withoutRequest(state), fleetShowShareLiveShareUrlCreateCommand(token));
    return withActions(state, fleetLiveShareResetDeviceAndShowError({ uuid: action.payload.uuid }));
  }
  if (guardMutationFailure(createToken, action)) {
    return withActions(state, fleetLiveShareResetDeviceAndShowError({ uuid: action.payload.uuid }));
  }
  return state;
}

function withoutRequest(state: FleetLiveShareState): FleetLiveShareState {
  return state.pendingLiveShareUID ? { ...state, pendingLiveShareUID: '' } : state;
}
