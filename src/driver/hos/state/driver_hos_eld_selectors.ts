import { createSelector, selectState } from '#core/selectors.ts';
import { selectDriverCurrentDriverId } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import type { DriverHosEldState } from '#driver/hos/state/driver_hos_eld_state.ts';
import { initialDriverHosEldState } from '#driver/hos/state/driver_hos_eld_state.ts';

export const selectDriverHosEld = createSelector('selectDriverHosEld', selectState, ({ driverHosEld }) => driverHosEld);

/** False until the backend's data has come at least once since the installation. */
export const selectDriverHosHasDownloadedState = createSelector(
  'selectDriverHosHasDownloadedState',
  selectDriverHosEld,
  ({ hasDownloadedState }) => hasDownloadedState,
);

export const selectDriverHosLogsStateByDriverId = createSelector(
  'selectDriverHosLogsStateByDriverId',
  selectDriverHosEld,
  ({ stateByDriverId }) => stateByDriverId,
);

/** The hours of the driver whose data the screens show; undefined before his first download. */
export const selectDriverHosLogsStateForViewingDriver = createSelector(
  'selectDriverHosLogsStateForViewingDriver',
  selectDriverHosLogsStateByDriverId,
  selectDriverCurrentDriverId,
  (stateByDriverId, driverId) => (driverId === undefined ? undefined : stateByDriverId[driverId]),
);

export const selectDriverHosEldSettingsForViewingDriver = createSelector(
  'selectDriverHosEldSettingsForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => driverState?.eldSettings,
);

/** '' without settings. */
export const selectDriverHosSettingsTimezone = createSelector(
  'selectDriverHosSettingsTimezone',
  selectDriverHosEldSettingsForViewingDriver,
  (settings) => settings?.timezone ?? '',
);

export const selectDriverHosSettingsCanadaHosEnabled = createSelector(
  'selectDriverHosSettingsCanadaHosEnabled',
  selectDriverHosEldSettingsForViewingDriver,
  (settings) => Boolean(settings?.canadaHosEnabled),
);

/** A restart looks at the current logs again, whatever the driver was looking at. */
export const selectDriverPersistableHosEld = createSelector(
  'selectDriverPersistableHosEld',
  selectDriverHosEld,
  (hos): DriverHosEldState => ({
    ...hos,
    queryWindowEndMs: initialDriverHosEldState.queryWindowEndMs,
    isLoadingEldData: initialDriverHosEldState.isLoadingEldData,
  }),
);
