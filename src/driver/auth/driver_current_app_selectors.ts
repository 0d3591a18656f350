import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/** This installation as the backend knows it. */
export const selectDriverCurrentAppSubscriptionResult = createSelector(
  'selectDriverCurrentAppSubscriptionResult',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.CurrentDriverApp?.value.currentDriverApp ?? undefined,
  { outputsAreEqual: deepEquals },
);

export const selectDriverCurrentAppAppId = createSelector(
  'selectDriverCurrentAppAppId',
  selectDriverCurrentAppSubscriptionResult,
  (app) => app?.appId ?? null,
);

/** Changes of the log tell the backend by this id which installation made them. */
export const selectDriverCurrentAppId = createSelector(
  'selectDriverCurrentAppId',
  selectDriverCurrentAppSubscriptionResult,
  (app) => app?.id ?? null,
);
