/*
 * Turns the compose slice, the tag list and the driver list into what the compose flow reads: the
 * draft, the searched lists, and who is picked. Picked ids pass through onlyOffered before the
 * count and the names are made from them, so both leave out the same lost recipients. The count
 * then merges drivers picked by name with those reached through a tag.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { containsTyped } from '#core/texts/search_items.ts';
import { groupBy } from '#core/values/lists.ts';
import { selectFleetAllSearchableTags, selectFleetTags } from '#fleet/map/search/tag_list_selectors.ts';
import { selectFleetAllDrivers, selectFleetOfferedDriverIds } from '#fleet/messages/compose/all_drivers_selectors.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';

export const selectFleetMessagesCompose = createSelector(
  'selectFleetMessagesCompose',
  selectState,
  (state) => state.fleetMessagesCompose,
);

export const selectFleetMessagesIsBatchMessagePending = createSelector(
  'selectFleetMessagesIsBatchMessagePending',
  selectFleetMessagesCompose,
  (slice) => slice.pendingBatchMessageUuid !== null,
);

export const selectFleetMessagesCurrentBatchDraftText = createSelector(
  'selectFleetMessagesCurrentBatchDraftText',
  selectFleetMessagesCompose,
  (slice) => slice.draftBatchMessageText,
);

export const selectFleetMessagesRecipientsSearchQuery = createSelector(
  'selectFleetMessagesRecipientsSearchQuery',
  selectFleetMessagesCompose,
  (slice) => slice.recipientSearchQuery,
);

/**
 * Undefined as long as the tags are. onlyOffered treats that differently from an empty set, which
 * would drop every picked tag.
 */
const selectOfferedTagIds = createSelector(
  'selectOfferedTagIds',
  selectFleetTags,
  (tags): ReadonlySet<number> | undefined => tags && new Set(tags.map(({ id }) => id)),
);

/**
 * Narrows only what is read here. Ids no longer offered stay in the slice, so reading
 * selectedMessagesTagIds directly brings them back.
 */
export const selectFleetMessagesSelectedTagIds = createSelector(
  'selectFleetMessagesSelectedTagIds',
  selectFleetMessagesCompose,
  selectOfferedTagIds,
  (slice, offeredIds) => onlyOffered(slice.selectedMessagesTagIds, offeredIds),
);

export const selectFleetMessagesSelectedDriverIds = createSelector(
  'selectFleetMessagesSelectedDriverIds',
  selectFleetMessagesCompose,
  selectFleetOfferedDriverIds,
  // The driver of a vehicle was not picked from the list, which needn't offer him.
  ({ selectedMessagesDriverIds, flowSource }, offeredIds) =>
    flowSource === ComposeFlowSource.VehicleShow
      ? selectedMessagesDriverIds
      : onlyOffered(selectedMessagesDriverIds, offeredIds),
);

/**
 * Leaves out tags that were deleted meanwhile, and drivers who have left or are no longer the manager's. One recipient
 * who can't be reached would have the whole message refused, and no row is there to untick him.
 */
function onlyOffered(picked: ReadonlySet<number>, offeredIds: ReadonlySet<number> | undefined): ReadonlySet<number> {
  // With 324 and 7 picked and only 324 offered, 324 remains. While the offered ids are unknown,
  // the picked set itself is returned, so nothing is unticked merely because a list has yet to
  // load.
  return offeredIds ? new Set([...picked].filter((id) => offeredIds.has(id))) : picked;
}

export const selectFleetDriversFromMessagesRecipientsSearchQuery = createSelector(
  'selectFleetDriversFromMessagesRecipientsSearchQuery',
  selectFleetAllDrivers,
  selectFleetMessagesRecipientsSearchQuery,
  (drivers, query) => drivers.filter(({ name, isDeleted }) => !isDeleted && containsTyped(name, query)),
);

/**
 * An empty query hands back the same array, so no copy is made while nobody searches.
 */
export const selectFleetTagsFromMessagesRecipientsSearchQuery = createSelector(
  'selectFleetTagsFromMessagesRecipientsSearchQuery',
  selectFleetAllSearchableTags,
  selectFleetMessagesRecipientsSearchQuery,
  (tags, query) => (query === '' ? tags : tags.filter(({ label }) => containsTyped(label, query))),
);

/**
 * Makes one pair per driver and tag, then groups the pairs by tag. Driver 1001 with tags 324 and 7
 * is found under both; a driver without tags adds no pair.
 */
const selectDriverIdsByTagId = createSelector('selectDriverIdsByTagId', selectFleetAllDrivers, (drivers) =>
  groupBy(
    drivers.flatMap(({ id, tags }) => (tags ?? []).map((tag) => ({ tagId: tag.id, driverId: id }))),
    ({ tagId }) => tagId,
  ),
);

/** A selector of its own, so that ticking a driver doesn't walk through the whole fleet. */
const selectDriverIdsOfSelectedTags = createSelector(
  'selectDriverIdsOfSelectedTags',
  selectDriverIdsByTagId,
  selectFleetMessagesSelectedTagIds,
  (byTagId, tagIds): ReadonlySet<number> =>
    new Set([...tagIds].flatMap((id) => byTagId.get(id) ?? []).map(({ driverId }) => driverId)),
);

/** A driver who is picked by name and also by a tag counts once. */
export const selectFleetMessagesSelectionNumRecipients = createSelector(
  'selectFleetMessagesSelectionNumRecipients',
  selectDriverIdsOfSelectedTags,
  selectFleetMessagesSelectedDriverIds,
  (tagged, named) => tagged.size + [...named].filter((id) => !tagged.has(id)).length,
);

/**
 * Tags come first, then drivers, in the order of their lists and not in that of picking. Tag keys
 * are strings and picked ids numbers, so '324' has to become 324 before it can match.
 */
export const selectFleetMessagesSelectionNames = createSelector(
  'selectFleetMessagesSelectionNames',
  selectFleetAllSearchableTags,
  selectFleetMessagesSelectedTagIds,
  selectFleetAllDrivers,
  selectFleetMessagesSelectedDriverIds,
  (tags, tagIds, drivers, driverIds): readonly string[] => [
    ...tags.filter(({ key }) => tagIds.has(Number(key))).map(({ label }) => label),
    ...drivers.filter(({ id }) => driverIds.has(id)).map(({ name }) => name),
  ],
);
