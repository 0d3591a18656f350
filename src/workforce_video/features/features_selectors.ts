/*
 * Layers the feature settings from defaults, the organization's answer and developer overrides,
 * and gives the rest of the app one complete object.
 */
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import type { WorkforceVideoFeatures } from '#workforce_video/features/features_constants.ts';
import {
  workforceVideoFeaturesDevOverrides,
  workforceVideoFeaturesInitial,
} from '#workforce_video/features/features_constants.ts';

/** The answer itself; the selector of the same name among the live queries asks for it. */
export const selectWorkforceVideoFeaturesSubscription = createSelector(
  'selectWorkforceVideoFeaturesSubscription',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixWorkforceVideoFeatures?.value,
);

/**
 * A later spread wins: a flag that is false at first and true for the organization ends up true,
 * unless a developer override names it. Before the answer arrives, spreading undefined adds
 * nothing. The result is compared by value because every run builds a new object.
 */
export const selectWorkforceVideoFeatures = createSelector(
  'selectWorkforceVideoFeatures',
  selectWorkforceVideoFeaturesSubscription,
  (download): WorkforceVideoFeatures => ({
    ...workforceVideoFeaturesInitial,
    ...download?.organization,
    ...workforceVideoFeaturesDevOverrides,
  }),
  { outputsAreEqual: deepEquals },
);
