/*
 * Reads the picked tags of each tag set from the store, and offers `selectForEachTagSet`, with
 * which other selectors can be built per set in the same way. Each set has an inner selector of
 * its own, and the outer one gathers their answers by the set's name.
 */
import type { RootState } from '#app/root_state.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { ByTagSet } from '#fleet/tags/tags_types.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';

export const selectFleetTagsStore = createSelector('selectFleetTagsStore', selectState, ({ fleetTags }) => fleetTags);

/** One answer for each tag set, which stays the same object while only another set changes. */
export function selectForEachTagSet<V>(
  name: string,
  makeSelector: (featureSet: FleetTagSetFeature) => (state: RootState) => V,
) {
  return createSelector(
    name,
    makeSelector(FleetTagSetFeature.MessagesPushNotifications),
    makeSelector(FleetTagSetFeature.EditDeviceDetails),
    makeSelector(FleetTagSetFeature.DriversListFilters),
    (MessagesPushNotifications, EditDeviceDetails, DriversListFilters): ByTagSet<V> => ({
      MessagesPushNotifications,
      EditDeviceDetails,
      DriversListFilters,
    }),
  );
}

/**
 * The store holds arrays, which keep the order of picking, and readers get a `Set` for quick
 * lookups. It is built anew only when that set's array changes.
 */
export const selectFleetTagsFeaturesTagSets = selectForEachTagSet('selectFleetTagsFeaturesTagSets', (featureSet) =>
  createSelector(
    `selectFleetTagSet.${featureSet}`,
    (state: RootState) => selectFleetTagsStore(state).tagSets[featureSet].tagIds,
    (tagIds): { readonly tagIds: ReadonlySet<number> } => ({ tagIds: new Set(tagIds) }),
  ),
);
