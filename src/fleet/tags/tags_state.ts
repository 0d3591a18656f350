/*
 * Keeps the picked tag ids apart for each tag set. Each set starts empty, and the mock state is
 * that same object.
 */
import type { ByTagSet } from '#fleet/tags/tags_types.ts';

export interface FleetTagsState {
  /** In the order in which they were picked. */
  readonly tagSets: ByTagSet<{ readonly tagIds: readonly number[] }>;
}

export const initialFleetTagsState: FleetTagsState = {
  tagSets: {
    MessagesPushNotifications: { tagIds: [] },
    EditDeviceDetails: { tagIds: [] },
    DriversListFilters: { tagIds: [] },
  },
};

export const mockFleetTagsState = initialFleetTagsState;
