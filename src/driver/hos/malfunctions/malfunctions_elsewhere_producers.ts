import type { RootState } from '#app/root_state.ts';
import { selectGlobalPendingActionsState } from '#connection/queues/pending_actions_selectors.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';

/**
 * The backend knows a driver's malfunctions, but not on which phone they are. One that a download brings while the app
 * runs is another phone's. One that the first download brings may come from a phone that is gone. `root` is from before
 * the download.
 */
export function withMalfunctionsElsewhere(downloaded: DriverHosEldState, root: RootState): DriverHosEldState {
  const { downloadsAskedAtMs } = selectGlobalPendingActionsState(root);
  if (downloadsAskedAtMs[queries.BrixDriverHosEld.name] === undefined) return downloaded;
  const former = selectDriverHosEld(root).stateByDriverId;
  const isElsewhere = (driverState: DriverHosDriverState) => {
    const known = former[driverState.driverId];
    if (!known || !hasTimingMalfunction(driverState)) return false;
    return !hasTimingMalfunction(known) || Boolean(known.hasTimingMalfunctionElsewhere);
  };
  const entries = Object.entries(downloaded.stateByDriverId);
  if (!entries.some(([, driverState]) => isElsewhere(driverState))) return downloaded;
  const stateByDriverId = Object.fromEntries(
    entries.map(([id, driverState]) => [
      id,
      isElsewhere(driverState) ? { ...driverState, hasTimingMalfunctionElsewhere: true } : driverState,
    ]),
  );
  return { ...downloaded, stateByDriverId };
}

function hasTimingMalfunction({ activeMalfunctionsAndDiagnostics: flags }: DriverHosDriverState): boolean {
  return flags?.hasActiveTimingMalfunction ?? false;
}
