/*
 * Answers one page of an organization's safety inbox. Events of the last `duration` milliseconds
 * are narrowed by state, keys, rights and tags, then by text, and only then cut to a page, so the
 * total counts the matches of every page. A cursor is an event's id, read back as a place in the
 * newest-first order, so the text search must keep that order for paging to work.
 */
import { searchItems } from '#core/texts/search_items.ts';
import { countLeading } from '#core/values/lists.ts';
import { BaseLabelConfigsMap, getRiskFactorLabelConfigForLabelKey } from '#safety_events/labels/label_configs.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeTagFilter, tagIdsOfDevice, tagIdsOfDriver } from '../demo/tags.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { Asker } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { makeRightFilter } from '../rights.ts';
import type { CloudSafetyEvent } from './event_kinds.ts';
import { driverOfEvent } from './event_rights.ts';
import { newestFirst, safetyEventsBetween } from './safety_events.ts';

export interface InboxRequest {
  readonly duration: number;
  readonly sortBy: string;
  readonly sortOrder: string;
  readonly coachingStates: readonly string[];
  /**
   * Without it the page is empty, but the total is still counted.
   */
  readonly first?: number | null;
  readonly after?: string | null;
  readonly filterText?: string | null;
  /**
   * Keys of digits alone are managers' ids, all others are label types.
   */
  readonly filterKeys?: readonly string[] | null;
  readonly tagIds?: readonly number[] | null;
}

export function searchSafetyInbox(organizationId: number, request: InboxRequest, asker: Asker) {
  // Any other order is refused, because `countUpTo` finds a cursor's place by `newestFirst`.
  if (request.sortBy !== 'harshEventMs' || request.sortOrder !== 'desc') {
    throw new Refusal('The inbox is sorted by "harshEventMs", "desc"', 'invalid');
  }
  const isVisible = makeRightFilter('readSafety', organizationId, asker);
  const hasTag = makeTagFilter(request.tagIds);
  const nowMs = worldNowMs();
  const filtered = safetyEventsBetween(organizationId, { startMs: nowMs - request.duration, endMs: nowMs }).filter(
    (event) => {
      if (!request.coachingStates.includes(event.coachingState) || !hasKeys(event, request.filterKeys ?? []))
        return false;
      const deviceTagIds = tagIdsOfDevice(vehicles.get(event.deviceId));
      const driver = driverOfEvent(event);
      // The right to see an event goes by the vehicle's tags alone. The requested tags may match
      // the vehicle or its driver.
      return isVisible(deviceTagIds) && (hasTag(deviceTagIds) || (driver && hasTag(tagIdsOfDriver(driver))));
    },
  );
  const matches = searchItems(filtered, request.filterText ?? '', searchedTextsOf);
  const start = request.after ? countUpTo(matches, request.after) : 0;
  const page = matches.slice(start, start + Math.max(0, request.first ?? 0));
  return { totalCount: matches.length, edges: page.map((event) => ({ cursor: event.id, node: { event } })) };
}

/** A cursor is a place in the order, so it still holds when its event has gone to the other tab. */
function countUpTo(events: readonly CloudSafetyEvent[], cursor: string): number {
  const [, deviceId, eventMs] = /^(\d+)-(\d+)$/.exec(cursor) ?? [];
  if (!deviceId) throw new Refusal(`"${cursor}" is no cursor`, 'invalid');
  const place = { deviceId: Number(deviceId), eventMs: Number(eventMs) };
  // The cursor's own event counts as passed. After `7-1000`, the events `9-1000` and `7-1000` are
  // skipped and `5-1000` opens the page, since the higher device comes first within a millisecond.
  return countLeading(events, (event) => newestFirst(event, place) <= 0);
}

/**
 * One match is enough within the managers and within the labels, but both groups must match:
 * `Crash` with `12` asks for a crash that manager 12 looks after. An event without a manager fails
 * as soon as a manager is asked for.
 */
function hasKeys({ behaviorLabels, managerId }: CloudSafetyEvent, keys: readonly string[]): boolean {
  const managerIds = keys.filter((key) => /^\d+$/.test(key));
  const hasManager = managerIds.length === 0 || managerIds.includes(String(managerId));
  // Equal lengths mean that no key is a label, which also covers an empty list.
  const hasLabel =
    managerIds.length === keys.length || behaviorLabels.some(({ labelType }) => keys.includes(labelType));
  return hasManager && hasLabel;
}

/** Labels by both of their names. */
function searchedTextsOf(event: CloudSafetyEvent) {
  const labelNames = event.behaviorLabels.flatMap(({ labelType }) => [
    BaseLabelConfigsMap.get(labelType)?.eventLabelText,
    getRiskFactorLabelConfigForLabelKey(labelType).eventLabelText,
  ]);
  return [driverOfEvent(event)?.name, vehicles.get(event.deviceId).name, ...labelNames];
}
