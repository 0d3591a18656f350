import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

const selectSearchDriversResult = createSelector(
  'selectSearchDriversResult',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.SearchDrivers?.value,
);

/** Of the selected group, the deleted ones too. */
export const selectFleetAllDrivers = createSelector(
  'selectFleetAllDrivers',
  selectSearchDriversResult,
  (result) => result?.group?.drivers ?? EMPTY_ARRAY,
);

/** The drivers whom the list of recipients offers. Undefined until they are known. */
export const selectFleetOfferedDriverIds = createSelector(
  'selectFleetOfferedDriverIds',
  selectSearchDriversResult,
  (result): ReadonlySet<number> | undefined =>
    result?.group?.drivers && new Set(result.group.drivers.flatMap(({ id, isDeleted }) => (isDeleted ? [] : id))),
);
