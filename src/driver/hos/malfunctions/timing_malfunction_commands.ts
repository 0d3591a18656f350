import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { asSeenBy } from '#accounts/driver_current_drivers_selectors.ts';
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

interface Subject {
  readonly driverId: number | undefined;
}

export function driverHosRecordTimingMalfunctionCommand(action: Action<Subject>): Command {
  return makeCommand('driverHosRecordTimingMalfunctionCommand', async (getState, dispatch) => {
    const subject = readSubject(getState(), action.payload);
    if (!subject) return;
    // The backend spells it so.
    const variables = { ...subject, tiggeredAtMs: readTimeMs(getState()) };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverRecordTimingMalfunction', variables }));
  });
}

export function driverHosClearTimingMalfunctionCommand(action: Action<Subject>): Command {
  return makeCommand('driverHosClearTimingMalfunctionCommand', async (getState, dispatch) => {
    const subject = readSubject(getState(), action.payload);
    if (!subject) return;
    const variables = { ...subject, resolvedAtMs: readTimeMs(getState()) };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverClearTimingMalfunction', variables }));
  });
}

/**
 * The backend's time, where it is known: the synced clock may follow a gateway's, which may be the very one that is
 * wrong.
 */
function readTimeMs(state: RootState): number {
  const offsetMs = selectDriverBackendTimeOffsetMs(state);
  return offsetMs === undefined ? selectDriverSyncedNowMs(state) : selectGlobalHeartbeat(state) + offsetMs;
}

function readSubject(state: RootState, { driverId }: Subject) {
  const orgId = selectDriverOrgId(state);
  if (!driverId || !orgId) return undefined;
  return { driverId, orgId, vehicleId: selectDriverCurrentVehicleId(asSeenBy(state, driverId)) };
}
