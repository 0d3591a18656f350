import type { RootState } from '#app/root_state.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverOrgId } from '#driver/auth/driver_auth_selectors.ts';
import { selectDriverDvirDesiredPrevDvirCount } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { createSubscriptionSelector } from '#driver/live_queries/subscription_selectors.ts';
import {
  selectDriverSignedInTrailerIds,
  selectDriverSignedInTrailerNames,
} from '#driver/trailers/driver_trailers_selectors.ts';
import { selectDriverCurrentVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';

export const selectDriverDvirsSubscription = createSubscriptionSelector(
  'selectDriverDvirsSubscription',
  selectDriverOrgId,
  (state: RootState) => selectDriverCurrentVehicle(state)?.id,
  selectDriverSignedInTrailerNames,
  selectDriverDvirDesiredPrevDvirCount,
  (orgId, vehicleId, trailerNames, limit) =>
    orgId && vehicleId
      ? makeSubscription(queries.DriverDvirList, { vehicleId, trailerNames, limit, orgId })
      : undefined,
);

export const selectDriverTrailerDvirsSubscription = createSubscriptionSelector(
  'selectDriverTrailerDvirsSubscription',
  selectDriverOrgId,
  selectDriverSignedInTrailerIds,
  selectDriverDvirDesiredPrevDvirCount,
  (orgId, trailerIds, limit) =>
    orgId && trailerIds.length > 0
      ? makeSubscription(queries.BrixDriverTrailerDvirList, { trailerIds, limit, orgId })
      : undefined,
);
