/**
 * These selectors read the time only when one of their inputs changes. With the heartbeat as an input they would
 * subscribe anew every second.
 */

import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetDriversListIsInNavHistory } from '#fleet/driver_hours/fleet_hos_selectors.ts';
import { selectFleetHosDetailsPageDriverId } from '#fleet/drivers/details/hos_details_selectors.ts';
import {
  selectFleetDriversListTagIds,
  selectFleetHosDriverListFiltersDutyStatusIds,
  selectFleetHosDriverSearchQuery,
} from '#fleet/drivers/list/drivers_list_selectors.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

/**
 * Both queries take these spans beside an end time read from the clock: 120 hours for cycles, 24
 * hours for violations.
 */
const durations = { durationMsHosCycles: 120 * MILLISECONDS_IN_HOUR, durationMsViolations: MILLISECONDS_IN_DAY };

/**
 * Trimming has a selector of its own so that going from "Wal" to "Wal " gives an equal string, and
 * the list subscription below is not built again with a new end time.
 */
const selectFilterText = createSelector('selectFilterText', selectFleetHosDriverSearchQuery, (query) => query.trim());

export const selectFleetDriverListSubscription = createSelector(
  'selectFleetDriverListSubscription',
  selectFleetDriversListIsInNavHistory,
  selectGlobalSelectedOrgId,
  selectFilterText,
  selectFleetHosDriverListFiltersDutyStatusIds,
  selectFleetDriversListTagIds,
  (isOpen, orgId, filterText, dutyStatusIds, tagIds) => {
    if (!isOpen || orgId === null) return undefined;
    // A blank search sends '' with null for its fields, and no chosen tag sends null, whereas no
    // chosen duty status sends an empty array.
    return makeSubscription(queries.BrixFleetDriversList, {
      orgId,
      filterText,
      filterTextFields: filterText ? ['name'] : null,
      dutyStatusIds: [...dutyStatusIds],
      tagIds: tagIds.length > 0 ? tagIds : null,
      endMs: now(),
      ...durations,
    });
  },
);

/**
 * The driver id is the sole input, so the end time stays as first read until another driver's page
 * is opened. The list query calls its end time endMs, this one endMsHosCycles.
 */
export const selectFleetDriverHosDetailsSubscription = createSelector(
  'selectFleetDriverHosDetailsSubscription',
  selectFleetHosDetailsPageDriverId,
  (driverId) =>
    driverId === undefined
      ? undefined
      : makeSubscription(queries.BrixFleetDriverHosDetails, { driverId, endMsHosCycles: now(), ...durations }),
);

/**
 * Neither selector looks at the other, so the list and a driver's details can both be subscribed
 * at the same time.
 */
export const selectFleetHosActiveSubscriptions = selectSubscriptionsOf('selectFleetHosActiveSubscriptions', {
  FleetDriverList: selectFleetDriverListSubscription,
  FleetDriverHosDetails: selectFleetDriverHosDetailsSubscription,
});
