/** What managers do with an event, and the feed that tells of it. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { truthyGuard } from '#core/values/lists.ts';
import type { EventSafetyManager } from '#fleet/safety/comments/activities_types.ts';
import { COMMENT_ACTIVITY_TYPE } from '#fleet/safety/comments/activities_types.ts';
import { COACHING_STATES, NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { BaseLabelConfigsMap } from '#safety_events/labels/label_configs.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { safetyEventKey } from '#safety_events/safety_event_types.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import { makeDemoSafetyEvents, safetyCase } from '../demo/safety_events.ts';
import type { User } from '../demo/users.ts';
import { demoUsers, users } from '../demo/users.ts';
import { vehicles } from '../demo/vehicles.ts';
import { makeTable, Refusal } from '../records.ts';
import type { CloudSafetyEvent } from './event_kinds.ts';
import { safetyManagersOf } from './event_rights.ts';
import { putSafetyEvent } from './safety_events.ts';

export interface FeedEntry {
  readonly id: number;
  readonly eventKey: string;
  readonly activityTypeEnum: string;
  /** A comment has ids for its mentions. */
  readonly content: string;
  /**
   * Empty for a comment and for a label switched on. A label switched off has its name here and an
   * empty `content`.
   */
  readonly prevContent: string;
  readonly createdAtMs: number;
  readonly userId: number;
}

/** The e-mail to a manager whom a comment mentions. */
export interface MentionNotice {
  readonly id: number;
  readonly eventKey: string;
  readonly userId: number;
  readonly message: string;
}

/**
 * The demo entries are numbered from 1 without gaps, which `addToFeed` builds on when it counts
 * the table for the next id.
 */
const feedEntries = makeTable<FeedEntry>('activity of a safety event', makeDemoFeeds);
export const mentionNotices = makeTable<MentionNotice>('notice of a mention');

/** The oldest first. */
export function feedOf(event: SafetyEventId): readonly FeedEntry[] {
  const key = safetyEventKey(event);
  return feedEntries.all().filter(({ eventKey }) => eventKey === key);
}

/**
 * The order matters: a refusal or a repeated state must return before anything is written, so that
 * each feed entry stands for a real change.
 */
export function changeCoachingState(event: CloudSafetyEvent, coachingState: string, user: User): void {
  // The state has to be listed and also open to users. An unknown state and a listed one that
  // users can't set are refused alike.
  if (!COACHING_STATES.some((state) => state.value === coachingState && state.userCanTransitionEventTo)) {
    throw new Refusal(`A manager can't set the state "${coachingState}"`, 'invalid');
  }
  if (event.coachingState === coachingState) return;
  putSafetyEvent({ ...event, coachingState });
  // The put was given a new object, so `event` still holds the state from before the change.
  addToFeed(event, user, 'CoachingStateActivityType', coachingState, event.coachingState);
}

export function changeBehaviorLabel(event: CloudSafetyEvent, labelType: string, isWanted: boolean, user: User): void {
  const config = BaseLabelConfigsMap.get(labelType);
  if (!config?.mutateLabelValue) throw new Refusal(`A manager can't set the label "${labelType}"`, 'invalid');
  // A label that already is as wanted ends here, so sending the same request twice leaves one feed
  // entry.
  if (Boolean(config.getLabelEnabledWithSource(event.behaviorLabels)) === isWanted) return;
  // Taking out the label's type first means that switching it on can't leave two labels of one
  // type. Switching it off needs nothing more than this list.
  const others = event.behaviorLabels.filter((label) => label.labelType !== labelType);
  putSafetyEvent({
    ...event,
    behaviorLabels: isWanted ? [...others, { labelType, labelSource: 'CUSTOMER_USER' }] : others,
  });
  const name = config.eventLabelText;
  // Switching on writes the name as the new content, switching off writes it as the previous one.
  // The empty side tells the two apart.
  addToFeed(event, user, 'BehaviorLabelActivityType', isWanted ? name : '', isWanted ? '' : name);
}

export function addToFeed(
  event: CloudSafetyEvent,
  user: User,
  activityTypeEnum: string,
  content: string,
  prevContent = '',
): void {
  // With five entries the next id is 6. This holds only while ids run from 1 and no entry is ever
  // removed, or a new entry would take an id in use.
  const id = feedEntries.all().length + 1;
  feedEntries.put({
    id,
    eventKey: event.id,
    activityTypeEnum,
    content,
    prevContent,
    createdAtMs: worldNowMs(),
    userId: user.id,
  });
}

/** Writes to each mentioned manager once, and to nobody who may not see the event. */
export function noticeMentions(event: CloudSafetyEvent, userIds: readonly number[], message: string): void {
  // The loop runs over the managers, not over the given ids. If only user 7 of the two may see the
  // event, the ids 7, 7 and 99 give one notice.
  for (const { id: userId } of managersOfEvent(event).filter(({ id }) => userIds.includes(id))) {
    mentionNotices.put({ id: mentionNotices.all().length + 1, eventKey: event.id, userId, message });
  }
}

/**
 * Passing the device as well as its organization leaves out managers whose tags don't reach this
 * vehicle.
 */
export function managersOfEvent({ deviceId }: SafetyEventId): readonly (User & EventSafetyManager)[] {
  const device = vehicles.get(deviceId);
  return safetyManagersOf(device.organizationId, device).map((user) => ({ ...user, displayName: user.name }));
}

/** How each demo event came by its manager and its state, and one talk about an event. */
function makeDemoFeeds(): readonly FeedEntry[] {
  const { ines, vera } = demoUsers;
  const talk = [
    `@${vera} the car ahead had been braking for two seconds. Is this her first?`,
    'It is. I will go through it with her on Monday.',
  ];
  const talkedAbout = safetyCase('commented').id;
  const entries = makeDemoSafetyEvents().flatMap(({ id: eventKey, eventMs, managerId, coachingState }) => {
    // In the order in which they happened: assignment, state, talk. A missing manager or an event
    // still to be reviewed gives a falsy item, which the guard drops.
    const deeds = [
      managerId && ['SafetyManagerAssignmentActivityType', users.get(managerId).name, ''],
      coachingState !== NEEDS_REVIEW && ['CoachingStateActivityType', coachingState, NEEDS_REVIEW],
      ...(eventKey === talkedAbout ? talk.map((comment) => [COMMENT_ACTIVITY_TYPE, comment, '']) : []),
    ].filter(truthyGuard);
    // One part more than there are deeds keeps the last deed before the world's start. An event 30
    // minutes before it with two deeds gets gaps of 10 minutes, so they fall at 10 and 20; an
    // event days before it gets the full 20 minutes.
    const gapMs = Math.min(20 * MILLISECONDS_IN_MINUTE, Math.floor((firstStartMs() - eventMs) / (deeds.length + 1)));
    return deeds.map(([activityTypeEnum = '', content = '', prevContent = ''], index) => ({
      eventKey,
      activityTypeEnum,
      content,
      prevContent,
      createdAtMs: eventMs + (index + 1) * gapMs,
      userId: ines,
    }));
  });
  // Numbered only after all events are flattened into one list, so that ids are unique across
  // events and not just within one.
  return entries.map((entry, index) => ({ ...entry, id: index + 1 }));
}
