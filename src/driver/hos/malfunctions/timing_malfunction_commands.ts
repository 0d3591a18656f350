import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  selectDriverBackendTimeOffsetMs,
  selectDriverSyncedNowMs,
  selectGlobalHeartbeat,
} from '#frame/clocks/heartbeat_selectors.ts';

export function driverHosRecordTimingMalfunctionCommand(action: Action): Command {
  return makeCommand('driverHosRecordTimingMalfunctionCommand', async (getState, dispatch) => {
    const subject = readSubject(getState());
    if (!subject) return;
    // The backend spells it so.
    const variables = { ...subject, tiggeredAtMs: readTimeMs(getState()) };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverRecordTimingMalfunction', variables }));
  });
}

export function driverHosClearTimingMalfunctionCommand(action: Action): Command {
  return makeCommand('driverHosClearTimingMalfunctionCommand', async (getState, dispatch) => {
    const subject = readSubject(getState());
    if (!subject) return;
    const variables = { ...subject, resolvedAtMs: readTimeMs(getState()) };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverClearTimingMalfunction', variables }));
  });
}

/** The backend's, where it is known: the synced clock may follow the very one that is wrong, a gateway's. */
function readTimeMs(state: RootState): number {
  const offsetMs = selectDriverBackendTimeOffsetMs(state);
  return offsetMs === undefined ? selectDriverSyncedNowMs(state) : selectGlobalHeartbeat(state) + offsetMs;
}

function readSubject(state: RootState) {
  const driverId = selectDriverCurrentDriverId(state);
  const orgId = selectDriverOrgId(state);
  return driverId && orgId ? { driverId, orgId, vehicleId: selectDriverCurrentVehicleId(state) } : undefined;
}
