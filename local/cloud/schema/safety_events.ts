/*
 * Answers what the safety inbox and the review of one event need, and takes in changes to an
 * event's coaching state, labels, comments and mentions. Reads of a single event go through
 * findVisibleEvent, which yields nothing where the asker may not see it; the mutations go through
 * assertMayChangeEvent before they touch the feed. The found event record is then the parent of
 * the SafetyEvent and HarshEvent fields, which derive vehicle, driver, place, footage and graph
 * from its device and instant. Footage and graph both count from LEAD_MS before the event, so they
 * line up only while they share that constant.
 */
import { MPH_PER_MILLIKNOT } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { COMMENT_ACTIVITY_TYPE } from '#fleet/safety/comments/activities_types.ts';
import { convertIdsToDisplayNames } from '#fleet/safety/comments/mentions.ts';
import type { HarshEventPoint } from '#safety_events/event_series.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import type { Driver } from '../demo/drivers.ts';
import type { Organization } from '../demo/organizations.ts';
import { users } from '../demo/users.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';
import { CLIP_SECONDS, clipMotionAt } from '../footage/clip_motion.ts';
import { dashcamFootageOf, recorderFootageOf } from '../footage/footage.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { may, mayForDevice, mayForDriver } from '../rights.ts';
import {
  addToFeed,
  changeBehaviorLabel,
  changeCoachingState,
  feedOf,
  managersOfEvent,
  noticeMentions,
} from '../safety/event_feeds.ts';
import type { CloudSafetyEvent } from '../safety/event_kinds.ts';
import {
  assertMayChangeEvent,
  driverOfEvent,
  isEventOf,
  mayChangeEvent,
  mayReadEvent,
  safetyManagersOf,
} from '../safety/event_rights.ts';
import type { InboxRequest } from '../safety/inbox_search.ts';
import { searchSafetyInbox } from '../safety/inbox_search.ts';
import { findSafetyEvent, watchForArrival } from '../safety/safety_events.ts';

/** How much of the clip lies before the event. */
const LEAD_MS = 5 * MILLISECONDS_IN_SECOND;
/** How far the gateway's measurements reach beyond both ends of the clip. */
const GRAPH_MARGIN_SECONDS = 5;

/**
 * Gives one point per second, from 5 seconds before the clip up to 4 seconds past its length.
 * Index 0 is second -5 and lies 10 seconds before the event; index 10 is second 5 and falls
 * exactly on eventMs. clipMotionAt is thus also asked about seconds outside the clip, negative
 * ones included.
 */
function graphPointsOf({ eventMs }: CloudSafetyEvent): readonly HarshEventPoint[] {
  return Array.from({ length: CLIP_SECONDS + 2 * GRAPH_MARGIN_SECONDS }, (_, index) => {
    const second = index - GRAPH_MARGIN_SECONDS;
    const { speedMph, isBraking, pedalPercent } = clipMotionAt(second);
    // The units change here: miles per hour become whole milliknots, and the pedal goes from
    // percent to tenths of a percent, so 40 becomes 400.
    return {
      timeMs: eventMs - LEAD_MS + second * MILLISECONDS_IN_SECOND,
      speed: Math.round(speedMph / MPH_PER_MILLIKNOT),
      brakeOn: isBraking,
      accelPedalPosition: pedalPercent * 10,
    };
  });
}

/**
 * A malformed request, a missing right and an unknown event all end in undefined, so callers can't
 * tell them apart. The order matters: mayReadEvent is asked only about a request that isEventOf
 * has accepted.
 */
function findVisibleEvent(request: Parameters<typeof isEventOf>[0], asker: Asker): CloudSafetyEvent | undefined {
  return isEventOf(request) && mayReadEvent(request, asker) ? findSafetyEvent(request) : undefined;
}

/**
 * Stored comments mention people by id. The ids are replaced by display names on each read, looked
 * up among the managers of this event, and the stored entry stays as it was.
 */
function describeFeed(event: CloudSafetyEvent) {
  const managers = managersOfEvent(event);
  return feedOf(event).map((entry) => {
    const author = users.get(entry.userId);
    const content = convertIdsToDisplayNames(entry.content, managers);
    return { ...entry, content, author, authorName: author.name, authorType: 'KORVANE_USER' };
  });
}

export const resolvers = {
  Query: {
    safetyEvent: (_: unknown, request: ArgsOf<'BrixFleetSafetyEventReview'>, asker: Asker) =>
      findVisibleEvent(request, asker),
    safetyActivityView(_: unknown, request: ArgsOf<'BrixFleetSafetyEventReviewActivity'>, asker: Asker) {
      const event = findVisibleEvent(request, asker);
      // The view is returned even where the event can't be seen. It then repeats the ids of the
      // request, with no activities and both permissions false.
      return {
        deviceId: request.deviceId,
        eventMs: request.eventMs,
        activities: event ? describeFeed(event) : [],
        hasReadPermission: event !== undefined,
        hasCreatePermissions: event !== undefined && mayChangeEvent(event, asker),
        shouldDisplayCoachingScripts: false,
      };
    },
  },
  Mutation: {
    updateCoachingState(_: unknown, request: ArgsOf<'BrixFleetUpdateCoachingState'>, asker: Asker) {
      const { event, user } = assertMayChangeEvent(request, asker);
      changeCoachingState(event, request.coachingState, user);
      return true;
    },
    updateBehaviorLabel(_: unknown, request: ArgsOf<'BrixFleetUpdateBehaviorLabel'>, asker: Asker) {
      const { event, user } = assertMayChangeEvent(request, asker);
      changeBehaviorLabel(event, request.labelType, request.newValue, user);
      return true;
    },
    createSafetyActivity(_: unknown, request: ArgsOf<'BrixFleetSafetyEventReviewAddComment'>, asker: Asker) {
      const { event, user } = assertMayChangeEvent(request, asker);
      // The right to change the event is checked first, so an asker without it gets that refusal
      // whatever type was sent.
      if (request.activityTypeEnum !== COMMENT_ACTIVITY_TYPE)
        throw new Refusal('Only comments can be written', 'invalid');
      addToFeed(event, user, COMMENT_ACTIVITY_TYPE, request.content);
      return true;
    },
    tagSafetyManagers(_: unknown, request: ArgsOf<'BrixFleetSafetyEventReviewTagSafetyManagers'>, asker: Asker) {
      // The assertion is evaluated as an argument, hence before noticeMentions runs: without the
      // right, nobody is notified.
      noticeMentions(assertMayChangeEvent(request, asker).event, request.userIds, request.customMessage);
      return true;
    },
  },
  Group: {
    safetyInboxConnection({ organization }: { organization: Organization }, request: InboxRequest, asker: Asker) {
      watchForArrival();
      return searchSafetyInbox(organization.id, request, asker);
    },
  },
  Organization: {
    // Null stands for a missing right, which keeps it apart from an organization whose list of
    // managers is empty.
    safetyManagers: ({ id }: Organization, _: unknown, asker: Asker) =>
      may('readSafety', id, asker) ? safetyManagersOf(id) : null,
    // Where the event isn't visible, the undefined of findVisibleEvent is itself the answer.
    safetyManagersForSafetyEvent: ({ id: orgId }: Organization, event: SafetyEventId, asker: Asker) =>
      findVisibleEvent({ orgId, ...event }, asker) && managersOfEvent(event),
  },
  SafetyEvent: {
    harshEventMs: ({ eventMs }: CloudSafetyEvent) => eventMs,
    device: ({ deviceId }: CloudSafetyEvent) => vehicles.get(deviceId),
    trip: (event: CloudSafetyEvent) => ({ driver: driverOfEvent(event) }),
    location: ({ deviceId, eventMs }: CloudSafetyEvent) => vehicleReadingAt(deviceId, eventMs),
    // The event is handed on as its own child, so the HarshEvent fields below receive the same
    // record.
    harshEvent: (event: CloudSafetyEvent) => event,
    dashcamEvent({ deviceId, eventMs, footage }: CloudSafetyEvent) {
      const device = vehicles.get(deviceId);
      // startMs comes after the spread and so wins over one in footage. An event without footage
      // settings spreads undefined, which adds nothing.
      return device.hasDashcam ? dashcamFootageOf(device, { ...footage, startMs: eventMs - LEAD_MS }) : null;
    },
    // Only an explicit 'nothing' suppresses the recordings. An event without footage settings goes
    // on to recorderFootageOf.
    multicamAsset: ({ deviceId, eventMs, footage }: CloudSafetyEvent) =>
      footage?.only === 'nothing' ? null : recorderFootageOf(vehicles.get(deviceId), eventMs - LEAD_MS),
  },
  HarshEvent: {
    timeMs: ({ eventMs }: CloudSafetyEvent) => eventMs,
    graphData: (event: CloudSafetyEvent) => ({ points: graphPointsOf(event) }),
  },
  Device: {
    viewerCanSafetyEventCoachingWrite: (device: Vehicle, _: unknown, asker: Asker) =>
      mayForDevice('writeSafety', device, asker),
  },
  Driver: {
    viewerCanDriverCoachingWrite: (driver: Driver, _: unknown, asker: Asker) =>
      mayForDriver('writeSafety', driver, asker),
  },
} satisfies Resolvers;
