/*
 * Declares the actions that add tags to a tag set, take them out or empty it. Each one names its
 * set in `featureSet`, by which the reducer finds the list to change.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';

interface TagSetChange {
  readonly featureSet: FleetTagSetFeature;
  /** Ids, or the keys of their nodes. */
  readonly tagIds: readonly (string | number)[];
}

/**
 * Used only in the named payloads below, and no default for callers.
 */
const featureSet = FleetTagSetFeature.DriversListFilters;

export const fleetTagSelectTagIds = makeSimpleActionCreator<TagSetChange>('FLEET_TAG_SELECT_TAG_IDS', {
  two: { featureSet, tagIds: ['1', '2'] },
});

export const fleetTagDeselectTagIds = makeSimpleActionCreator<TagSetChange>('FLEET_TAG_DESELECT_TAG_IDS', {
  one: { featureSet, tagIds: ['1'] },
});

export const fleetTagClearSelectedTagIds = makeSimpleActionCreator<Pick<TagSetChange, 'featureSet'>>(
  'FLEET_TAG_CLEAR_SELECTED_TAG_IDS',
  { clear: { featureSet } },
);
