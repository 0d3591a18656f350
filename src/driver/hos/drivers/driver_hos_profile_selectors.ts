/** What the hours pages need to know of the driver himself. */
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';

/**
 * Only an explicit true passes, so a driver who isn't there, or has no such field, counts as not
 * exempt.
 */
export const selectDriverIsEldExempt = createSelector(
  'selectDriverIsEldExempt',
  selectDriverCurrentDriver,
  (driver) => driver?.eldExempt === true,
);

/**
 * The units follow the place alone; no setting of the driver is read here.
 */
export const selectDriverHosUseMetricUnits = createSelector(
  'selectDriverHosUseMetricUnits',
  selectDriverHosCurrentlyInCanada,
  (isInCanada) => isInCanada,
);
