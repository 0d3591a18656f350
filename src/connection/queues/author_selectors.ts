import { selectDriverIsImpersonationMode } from '#accounts/driver_auth_selectors.ts';
import { selectDriverIdsOnPhone } from '#accounts/driver_current_drivers_selectors.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';

/**
 * The people who use the phone now, by the ids that their changes have. Support staff in a driver's place have another
 * id than he.
 */
export const selectAuthorsOnPhone = createSelector(
  'selectAuthorsOnPhone',
  selectDriverIdsOnPhone,
  selectDriverIsImpersonationMode,
  selectGlobalCurrentUserId,
  (driverIds, isVisit, userId): readonly string[] => [
    ...driverIds.map((driverId) => getPrincipalIdForPrincipal({ driverId, ...(isVisit && { isVisit }) })),
    ...(userId ? [getPrincipalIdForPrincipal({ userId })] : []),
  ],
);
