import { createSelector, selectState } from '#core/selectors.ts';
import { selectDriverCurrentDriverId } from '#driver/current_drivers/driver_current_drivers_selectors.ts';

export const selectDriverWizardsStateStore = createSelector(
  'selectDriverWizardsStateStore',
  selectState,
  ({ driverWizards }) => driverWizards,
);

/** The record of the driver whose data the app shows. */
export const selectDriverWizardsState = createSelector(
  'selectDriverWizardsState',
  selectDriverWizardsStateStore,
  selectDriverCurrentDriverId,
  ({ driverWizards }, driverId) => (driverId === undefined ? undefined : driverWizards[driverId]),
);

export const selectDriverCurrentWizardIsActive = createSelector(
  'selectDriverCurrentWizardIsActive',
  selectDriverWizardsState,
  (wizard) => Boolean(wizard?.currentWizardIsActive),
);
