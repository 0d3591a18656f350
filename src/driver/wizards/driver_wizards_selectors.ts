import { mapValues } from '#core/actions.ts';
import { createSelector, selectState } from '#core/selectors.ts';
import { selectDriverCurrentDriverId } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import type { DriverWizardState, DriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';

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

/** After a restart no page is a step of a wizard. */
export const selectDriverPersistableWizards = createSelector(
  'selectDriverPersistableWizards',
  selectDriverWizardsStateStore,
  ({ driverWizards }): DriverWizardsState => ({
    driverWizards: mapValues(({ currentWizardIsActive, ...kept }): DriverWizardState => kept, driverWizards),
  }),
);
