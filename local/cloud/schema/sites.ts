/** A camera and its one stream are the same record. */
import type { OperationTypes } from '#documents/documents.generated.ts';
import { FRAME_MS } from '../../sites/picture/picture_format.ts';
import { closestStillMs, gapsIn, SEGMENT_STILL_PERIOD_MS, stillsSegmentsIn } from '../../sites/recordings.ts';
import { worldNowMs } from '../../world_clock.ts';
import { findCurrentUser } from '../access.ts';
import type { Organization } from '../demo/organizations.ts';
import type { SiteCamera, SiteGatewayRecord, SiteView } from '../demo/sites.ts';
import { siteCameras, siteGateways, siteViews, streamAuditEntries } from '../demo/sites.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { watchedNowMs } from '../map/position_notices.ts';
import { Refusal } from '../records.ts';
import { mayWatchSites, watchedCamerasOf, watchedGatewaysOf } from '../sites/site_access.ts';
import type { Period } from '../sites/site_footage.ts';
import {
  cloudStillsPath,
  eventsOfCamera,
  LOW_RESOLUTION,
  periodOfRange,
  rangeOfPeriod,
  recordingOf,
  searchActivities,
  streamPath,
} from '../sites/site_footage.ts';

/**
 * These searches hang below an Organization, which already tells the id, so their resolvers
 * receive no orgId.
 */
type SitesArgsOf<Name extends keyof OperationTypes> = Omit<ArgsOf<Name>, 'orgId'>;

const gatewayOf = ({ gatewayId }: SiteCamera) => siteGateways.get(gatewayId);
/**
 * Only null means online. An instant of 0 would still count as offline.
 */
const isOnline = ({ offlineSinceMs }: SiteGatewayRecord) => offlineSinceMs === null;

/** Streams of other organizations are left out. */
function streamsOf({ id }: Organization, ids: readonly number[], asker: Asker): SiteCamera[] {
  // The filter runs over the cameras that the asker may watch, not over the ids. Unknown ids
  // therefore vanish silently, an id given twice yields its camera once, and the order is that of
  // watchedCamerasOf.
  return watchedCamerasOf(id, asker).filter((camera) => ids.includes(camera.id));
}

export const resolvers = {
  Organization: {
    siteGateways: ({ id }: Organization, _: unknown, asker: Asker) => watchedGatewaysOf(id, asker),
    cameraDevices: ({ id }: Organization, _: unknown, asker: Asker) => watchedCamerasOf(id, asker),
    // An id that isn't among the watched cameras leaves the list empty, and the answer is
    // undefined rather than a refusal.
    cameraStream: (organization: Organization, { id }: { id: number }, asker: Asker) =>
      streamsOf(organization, [id], asker)[0],
    cameraStreams: (organization: Organization, { ids }: { ids: readonly number[] }, asker: Asker) =>
      streamsOf(organization, ids, asker),
    // Views have no check of their own in the store, so the right is asked for here. Without it
    // the list is empty.
    views: ({ id }: Organization, _: unknown, asker: Asker) =>
      mayWatchSites(id, asker) ? siteViews.all().filter(({ organizationId }) => organizationId === id) : [],
    searchEvents(organization: Organization, search: SitesArgsOf<'BrixWorkforceVideoSeamlessEvents'>, asker: Asker) {
      // The events come grouped by camera, in the order of streamsOf. They aren't sorted by time
      // across cameras.
      const events = streamsOf(organization, search.streamIds, asker).flatMap((camera) =>
        eventsOfCamera(camera, search.timeRanges, search.eventTypes),
      );
      return { edges: events.map((node) => ({ node })) };
    },
    activitiesConnection: (
      organization: Organization,
      search: SitesArgsOf<'BrixWorkforceVideoActivitiesConnection'>,
      asker: Asker,
    ) => searchActivities(streamsOf(organization, search.streamIds, asker), search),
  },
  SiteGateway: { showConnected: isOnline },
  CameraDevice: {
    orgId: (camera: SiteCamera) => gatewayOf(camera).organizationId,
    vmsId: ({ gatewayId }: SiteCamera) => gatewayId,
    device: gatewayOf,
    isVmsConnected: (camera: SiteCamera) => isOnline(gatewayOf(camera)),
    // The camera goes into the list as its own stream, so the CameraStream fields below get a
    // SiteCamera as their parent.
    cameraStreams: (camera: SiteCamera) => [camera],
  },
  CameraStream: {
    name: () => 'Main',
    cameraDeviceId: ({ id }: SiteCamera) => id,
    cameraDevice: (camera: SiteCamera) => camera,
    hlsUrl: ({ id, gatewayId }: SiteCamera) => `${streamPath(gatewayId, id)}/stream.m3u8`,
    // What remains of the arguments without eventTypes is the period, passed as a list of one
    // because eventsOfCamera takes several.
    events: (camera: SiteCamera, { eventTypes, ...period }: Period & { eventTypes: readonly number[] }) =>
      eventsOfCamera(camera, [period], eventTypes),
    // Callers speak in periods of start and duration, the recordings in ranges. The period is
    // converted on the way in, and each gap is converted back on the way out.
    unavailableFootagePeriods: (camera: SiteCamera, period: Period) =>
      gapsIn(recordingOf(camera, watchedNowMs()), rangeOfPeriod(period)).map(periodOfRange),
    // The comparison is with undefined, so a still at timestamp 0 would count as found. Null means
    // that the recording offers no still.
    closestStill(camera: SiteCamera, { targetTimeMs }: { targetTimeMs: number }) {
      const timestampMs = closestStillMs(recordingOf(camera, worldNowMs()), targetTimeMs);
      return timestampMs === undefined ? null : { timestampMs, resolution: LOW_RESOLUTION };
    },
    // A segment is a time lapse with one frame for each SEGMENT_STILL_PERIOD_MS. One that covers
    // ten such periods is displayed as all ten of them, but its file plays for only 10 * FRAME_MS.
    // The address carries the start and the displayed duration, so whatever serves these files
    // must read both numbers in the same order.
    stillsH264Playlist: (camera: SiteCamera, period: Period) =>
      stillsSegmentsIn(recordingOf(camera, watchedNowMs()), rangeOfPeriod(period))
        .map(periodOfRange)
        .map(({ startMs, durationMs }) => ({
          startTimeMs: startMs,
          displayedDurationMs: durationMs,
          actualDurationMs: (durationMs / SEGMENT_STILL_PERIOD_MS) * FRAME_MS,
          urlPathname: `${cloudStillsPath(gatewayOf(camera).organizationId, camera.id)}/segments/${startMs}-${durationMs}.mp4`,
        })),
  },
  SiteView: {
    uuid: ({ id }: SiteView) => id,
    // The rank is the position in streamIds, from 0, so the order of that list is the order in the
    // view. The uuid joins view and stream, and is unique only while a view lists a stream once.
    viewsStreams: ({ id, streamIds }: SiteView) =>
      streamIds.map((streamId, streamRank) => ({
        uuid: `${id}-${streamId}`,
        streamId,
        streamRank,
        cameraStream: siteCameras.find(streamId),
      })),
  },
  Mutation: {
    createStreamViewedAuditLog(
      _: unknown,
      { orgId, pageInfo }: ArgsOf<'BrixWorkforceVideoCreateStreamViewedAuditLog'>,
      asker: Asker,
    ) {
      const user = findCurrentUser(asker);
      // The user is needed as well as the right, since the entry names who watched.
      if (!user || !mayWatchSites(orgId, asker)) throw new Refusal('Not signed in to these sites', 'unauthorized');
      // Ids count upwards from 1: with three entries stored, the next is 4. This relies on entries
      // never being removed, or an id would be given out twice.
      const id = streamAuditEntries.all().length + 1;
      streamAuditEntries.put({ id, organizationId: orgId, userId: user.id, pageInfo, atMs: asker.nowMs() });
      return true;
    },
  },
} satisfies Resolvers;
