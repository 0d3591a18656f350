import { makeService } from '#device/service.ts';
import { eldEngineBackend } from '#driver/eld_engine/eld_engine_backend.ts';
import type { VehicleSessionOperations } from '#eld_recording/vehicle_session_types.ts';

/**
 * The app's entry installs the rules of sessions here. Without them a sign-in to a vehicle, or leaving it, would show only
 * with the backend's next download.
 */
export const vehicleSessionsBackend = makeService<VehicleSessionOperations>(() => ({
  newELD: (...args) => eldEngineBackend.newELD?.(...args) ?? null,
  signInDriver: (...args) => eldEngineBackend.signInDriver?.(...args) ?? null,
  signInPassenger: (...args) => eldEngineBackend.signInPassenger?.(...args) ?? null,
  signOut: (...args) => eldEngineBackend.signOut?.(...args) ?? null,
  changeDriver: (...args) => eldEngineBackend.changeDriver?.(...args) ?? null,
}));
