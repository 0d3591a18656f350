/*
 * Derives the Vision app's live queries from the current organization's id. The id goes through
 * one selector per query, and the results meet in a single record, which visionAppLogic registers
 * for '/vision'. While the id is null, both entries are undefined.
 */
import type { ActiveSubscriptions, Subscription } from '#connection/live_queries/active_subscription_types.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { createSelector } from '#core/store/selectors.ts';
import { queries } from '#documents/operations.ts';
import { selectIndustrialVisionCurrentOrgId } from '#organizations/organizations_selectors.ts';

export const selectIndustrialVisionCurrentOrgSubscription = createSelector(
  'selectIndustrialVisionCurrentOrgSubscription',
  selectIndustrialVisionCurrentOrgId,
  (orgId): Subscription | undefined => (orgId === null ? undefined : makeSubscription(queries.CurrentOrg, { orgId })),
);

/**
 * Follows the same null rule, so the sensors are not asked for before an organization is known.
 */
export const selectIndustrialVisionDevicesListSubscription = createSelector(
  'selectIndustrialVisionDevicesListSubscription',
  selectIndustrialVisionCurrentOrgId,
  (orgId): Subscription | undefined =>
    orgId === null ? undefined : makeSubscription(queries.VisionDevicesList, { orgId }),
);

/**
 * `VisionDevicesList` is also the name under which selectIndustrialVisionList reads the live
 * result.
 */
export const selectIndustrialVisionActiveSubscriptions = createSelector(
  'selectIndustrialVisionActiveSubscriptions',
  selectIndustrialVisionCurrentOrgSubscription,
  selectIndustrialVisionDevicesListSubscription,
  (CurrentOrgQ, VisionDevicesList): ActiveSubscriptions => ({ CurrentOrgQ, VisionDevicesList }),
);
