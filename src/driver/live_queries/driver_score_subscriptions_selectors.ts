import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { createSelector } from '#core/store/selectors.ts';
import { queries } from '#documents/operations.ts';
import { createSubscriptionSelector } from '#driver/live_queries/subscription_selectors.ts';
import {
  selectDriverScoreDashboardDurationMs,
  selectDriverScoreDashboardEndDateMs,
} from '#driver/safety/score_dashboard_selectors.ts';
import { selectDriverHasScoreDashboard } from '#frame/feature_flags/driver_features_selectors.ts';

/** The dashboard's period, and the one of the same length that ends where it begins. */
const selectPeriods = createSelector(
  'selectDriverScorePeriods',
  selectDriverHasScoreDashboard,
  selectDriverScoreDashboardDurationMs,
  selectDriverScoreDashboardEndDateMs,
  (hasDashboard, durationMs, endMsLatest) =>
    hasDashboard ? { durationMs, endMsLatest, endMsPrevious: endMsLatest - durationMs } : undefined,
);

export const selectDriverSafetyScoreSubscription = createSubscriptionSelector(
  'selectDriverSafetyScoreSubscription',
  selectPeriods,
  (periods) => {
    if (!periods) return undefined;
    const { durationMs: duration, ...ends } = periods;
    return makeSubscription(queries.BrixDriverSafetyScore, { duration, ...ends });
  },
);

export const selectDriverEcoDrivingScoreSubscription = createSubscriptionSelector(
  'selectDriverEcoDrivingScoreSubscription',
  selectPeriods,
  selectDriverCurrentDriverId,
  (periods, driverId) =>
    periods && driverId
      ? makeSubscription(queries.BrixDriverEcoDrivingScore, { ...periods, driverId, sparkBackend: true })
      : undefined,
);
