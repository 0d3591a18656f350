/** What the cloud knows of the cameras' recordings: their detections, and the paths that lead to them. */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { byStart, partsOutside, timeRangeDuration } from '#core/time/time_ranges.ts';
import type { Recording } from '../../sites/recordings.ts';
import { detectedIn } from '../../sites/recordings.ts';
import type { Happening } from '../../sites/schedule.ts';
import type { SiteCamera } from '../demo/sites.ts';
import { siteGateways } from '../demo/sites.ts';
import type { ArgsOf } from '../graphql_schema.ts';
import { watchedNowMs } from '../map/position_notices.ts';
import { pageOf } from '../pages.ts';
import { Refusal } from '../records.ts';

/**
 * A start with a length, where a TimeRange has a start and an end. The two converters below go
 * between them: startMs 1000 with durationMs 500 is the range from 1000 to 1500.
 */
export interface Period {
  readonly startMs: number;
  readonly durationMs: number;
}

type ActivitySearch = Omit<ArgsOf<'BrixWorkforceVideoActivitiesConnection'>, 'orgId' | 'streamIds'>;

export const LOW_RESOLUTION = 1;

export const rangeOfPeriod = ({ startMs, durationMs }: Period): TimeRange => ({ startMs, endMs: startMs + durationMs });
export const periodOfRange = (range: TimeRange): Period => ({
  startMs: range.startMs,
  durationMs: timeRangeDuration(range),
});

/**
 * The paths of streams and of scan stills are both built on this one, so a change here moves them
 * together.
 */
export function visionServerPath(gatewayId: number | string): string {
  return `/r/device/${gatewayId}/vision_server`;
}

/**
 * A camera's own id serves as the id of its stream unless another is given; detectionsOf below
 * equates the two as well.
 */
export function streamPath(gatewayId: number | string, cameraId: number | string, streamId = cameraId): string {
  return `${visionServerPath(gatewayId)}/rest/camera_devices/${cameraId}/streams/${streamId}`;
}

export function cloudStillsPath(organizationId: number | string, streamId: number | string): string {
  return `/r/organizations/${organizationId}/workforce/streams/${streamId}/stills`;
}

/**
 * The recording ends when the gateway went offline, or at nowMs while it is online. The gaps are
 * cut out: recorded from 0 to 100 with a gap from 40 to 60, it has the stretches 0 to 40 and 60 to
 * 100.
 */
export function recordingOf({ id, gatewayId, recordedSinceMs, gaps }: SiteCamera, nowMs: number): Recording {
  const whole = { startMs: recordedSinceMs, endMs: siteGateways.get(gatewayId).offlineSinceMs ?? nowMs };
  return { cameraId: id, stretches: partsOutside(whole, gaps), nowMs };
}

/** Each detection once, also where the periods overlap. */
function detectionsOf(camera: SiteCamera, periods: readonly Period[]) {
  // Built once for all periods, so they are all judged at the same moment.
  const recording = recordingOf(camera, watchedNowMs());
  const happenings = periods.flatMap((period) => detectedIn(recording, rangeOfPeriod(period)));
  // The start is the key: a happening found by two overlapping periods is kept once. This, like
  // stringKey, relies on no two happenings of one camera starting in the same millisecond.
  return [...new Map(happenings.map((happening) => [happening.startMs, happening])).values()].map((happening) => ({
    ...happening,
    ...periodOfRange(happening),
    stringKey: `${camera.id}-${happening.startMs}`,
    streamId: camera.id,
    cameraDeviceId: camera.id,
    vmsId: camera.gatewayId,
  }));
}

/**
 * A detection becomes one event for each of its types that is wanted: types 0 and 2 with both
 * wanted give two events. The type at the end of stringKey keeps those apart.
 */
export function eventsOfCamera(camera: SiteCamera, periods: readonly Period[], wantedTypes: readonly number[]) {
  return detectionsOf(camera, periods).flatMap((detection) =>
    detection.eventTypes
      .filter((eventType) => wantedTypes.includes(eventType))
      .map((eventType) => ({ ...detection, eventType, stringKey: `${detection.stringKey}-${eventType}` })),
  );
}

export function searchActivities(cameras: readonly SiteCamera[], search: ActivitySearch) {
  const { sortBy, sortOrder, timeRanges } = search;
  if (sortBy !== 'startMs' || !['asc', 'desc'].includes(sortOrder)) {
    throw new Refusal(`Activities can't be sorted by ${sortBy} ${sortOrder}`);
  }
  const activities = cameras
    .flatMap((camera) => detectionsOf(camera, timeRanges))
    .filter((activity) => hasEventTypes(activity, search) && wearsColors(activity, search))
    .map((activity) => ({ ...activity, still: { timestampMs: activity.startMs, resolution: LOW_RESOLUTION } }))
    .sort(byStart);
  // The paging comes last, so that pages are cut from the full sorted list, with stringKey to tell
  // the entries apart. reverse works in place, here on an array made just above.
  return pageOf(sortOrder === 'asc' ? activities : activities.reverse(), search, ({ stringKey }) => stringKey);
}

function hasEventTypes({ eventTypes }: Happening, search: ActivitySearch): boolean {
  const isThere = (eventType: number) => eventTypes.includes(eventType);
  // With no event types given, the intersection lets everything through and the other search finds
  // nothing.
  return search.findIntersectionOfEventTypes ? search.eventTypes.every(isThere) : search.eventTypes.some(isThere);
}

function wearsColors({ actor, upperColor, lowerColor }: Happening, { personDetectionParams }: ActivitySearch): boolean {
  // A missing or empty list makes no demand. As soon as a colour is wanted, happenings whose actor
  // isn't a person drop out, whatever their colour fields hold.
  const fits = (wanted: readonly number[] | null | undefined, worn: number) =>
    !wanted?.length || (actor === 'person' && wanted.includes(worn));
  return (
    fits(personDetectionParams?.clothingColorsUpper, upperColor) &&
    fits(personDetectionParams?.clothingColorsLower, lowerColor)
  );
}
