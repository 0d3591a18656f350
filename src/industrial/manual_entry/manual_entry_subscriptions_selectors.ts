/*
 * Builds the live queries that manual entry needs from the organization in use and the start of
 * the current day. Without an organization both entries are undefined. When the day changes, the
 * second query gets a new end and thereby becomes a new subscription.
 */
import type { ActiveSubscriptions, Subscription } from '#connection/live_queries/active_subscription_types.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { createSelector } from '#core/store/selectors.ts';
import { addCalendarDays } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectGlobalStartOfCurrentDayMs } from '#frame/clocks/heartbeat_selectors.ts';
import { selectManualEntryCurrentOrgId } from '#organizations/organizations_selectors.ts';

/**
 * Counts today as one of the days, since the range ends at the next midnight.
 */
const SHOWN_DAYS = 30;

export const selectManualEntryCurrentOrgSubscription = createSelector(
  'selectManualEntryCurrentOrgSubscription',
  selectManualEntryCurrentOrgId,
  (orgId): Subscription | undefined => (orgId === null ? undefined : makeSubscription(queries.CurrentOrg, { orgId })),
);

/** The assets with their submissions of the last days, today included. */
export const selectManualEntrySubscriptions = createSelector(
  'selectManualEntrySubscriptions',
  selectManualEntryCurrentOrgId,
  selectGlobalStartOfCurrentDayMs,
  (orgId, startOfDayMs): Subscription | undefined => {
    if (orgId === null) return undefined;
    // 30 × 86,400,000 = 2,592,000,000 ms. This length is fixed, while `endMs` follows the
    // calendar.
    const durationMs = SHOWN_DAYS * MILLISECONDS_IN_DAY;
    // The next midnight isn't always 24 hours later: on the day of 25 hours the readings of its last one would be
    // missing.
    return makeSubscription(queries.BrixManualEntry, { orgId, durationMs, endMs: addCalendarDays(startOfDayMs, 1) });
  },
);

/**
 * Both keys are present even when their subscriptions are undefined.
 */
export const selectManualEntryActiveSubscriptions = createSelector(
  'selectManualEntryActiveSubscriptions',
  selectManualEntryCurrentOrgSubscription,
  selectManualEntrySubscriptions,
  (CurrentOrgQ, ManualEntrySubscriptions): ActiveSubscriptions => ({ CurrentOrgQ, ManualEntrySubscriptions }),
);
