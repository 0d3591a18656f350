/** Samples of what the Sites app downloads, and of what its screens are given. */

import { UserRoles } from '#accounts/user_role_constants.ts';
import { MILLISECONDS_IN_MINUTE, SEPT_29_2020_12AM_EDT } from '#core/time/time_constants.ts';
import { getGroupId1, getOrgId1, getSiteGatewayId1, getSiteGatewayId2 } from '#mocks/mock_identities_constants.ts';

export const mockWorkforceVideoGroup = {
  id: getGroupId1(),
  deviceCount: 2,
  name: 'Sites',
  hasCameras: true,
  hasTractors: false,
  hasTrailers: false,
  hasUnpowered: false,
};

export const mockWorkforceVideoOrg = {
  id: getOrgId1(),
  name: 'Bluebird Freight',
  groups: [mockWorkforceVideoGroup],
  hasWorkforceApp: true,
  hasManualEntryApp: false,
  hasVision: false,
  viewerCanWriteFleetViewerToken: false,
  cellId: null,
  locale: { id: 'us', language: 'en-us', unitSystem: 'imperial', currency: 'USD' },
  capabilities: { tachograph: false },
};

/**
 * The role names its organization by id alone, and the full record stands in `organizations`. Both
 * ids come from `getOrgId1`, so the one can be found by the other.
 */
export const mockWorkforceVideoUser = {
  id: 71,
  name: 'Noor Haddad',
  email: 'noor@bluebird.example',
  languageOverride: null,
  userOrganizations: [{ roleId: UserRoles.admin.id, organization: { id: getOrgId1() } }],
  organizations: [mockWorkforceVideoOrg],
  regions: [],
};

/**
 * `as const` makes this a tuple, so that `makeCamera` can take the first gateway without a check
 * for undefined.
 */
export const mockWorkforceVideoSiteGateways = [
  { id: getSiteGatewayId1(), name: 'Harbor Road' },
  { id: getSiteGatewayId2(), name: 'Mill Lane' },
] as const;

/** A picture that needs no network. */
export const mockSiteStillUrl =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 16 9'%3E%3Cpath fill='%239db4c4' d='M0 0h16v9H0z'/%3E%3Cpath fill='%235d6167' d='M0 6h16v3H0zM3 2h4v4H3z'/%3E%3C/svg%3E";

/**
 * One id yields the rest: camera 81 gets an address ending in .81, stream 91, and a stream path
 * that contains both ids. The camera always belongs to the first gateway, whose id also serves as
 * `vmsId`.
 */
function makeCamera(id: number, name: string, model: string) {
  const [device] = mockWorkforceVideoSiteGateways;
  const camera = { id, ipAddress: `10.0.0.${id}`, model, name, vmsId: device.id, isVmsConnected: true, device };
  const streamId = id + 10;
  const hlsUrl = `/r/device/${device.id}/vision_server/rest/camera_devices/${id}/streams/${streamId}/stream.m3u8`;
  const stream = { id: streamId, name: 'Main', cameraDeviceId: id, hlsUrl, stillUrl: { url: mockSiteStillUrl } };
  return { ...camera, cameraStreams: [stream] as const };
}

const lobby = makeCamera(81, 'Front Lobby', 'LP40');
const dock = makeCamera(82, 'Loading Dock 2', 'LP45');

export const mockWorkforceVideoCamerasWithStreams = [lobby, dock] as const;
/**
 * The same two cameras with an empty list of streams; ids and names agree with the list above.
 */
export const mockWorkforceVideoCameras = [
  { ...lobby, cameraStreams: [] },
  { ...dock, cameraStreams: [] },
] as const;

/**
 * The rank is the index, so the lobby's stream 91 has rank 0 and the dock's stream 92 rank 1.
 */
export const mockWorkforceVideoViewStreams = mockWorkforceVideoCamerasWithStreams.map(
  ({ id, name, vmsId, cameraStreams: [stream] }, streamRank) => ({
    streamRank,
    uuid: `view-stream-${stream.id}`,
    streamId: stream.id,
    cameraStream: { hlsUrl: stream.hlsUrl, cameraDevice: { id, name, vmsId } },
  }),
);

export const mockWorkforceVideoView = {
  name: 'Entrances',
  uuid: '0b6f3c1e-52d4-4a7b-9c18-7e2d5a40f961',
  viewsStreams: mockWorkforceVideoViewStreams,
};

/** The backend's numbers of event types. */
const PERSON = 0;
const MOTION = 2;

/**
 * Times count back from one fixed instant, so the samples don't depend on the clock: with
 * `minutesAgo` 2 an activity starts 120,000 ms before it. The key joins stream id and start, so
 * two activities of one stream need different starts.
 */
function makeActivity(
  camera: typeof lobby,
  minutesAgo: number,
  durationMs: number,
  eventTypes: readonly (typeof PERSON | typeof MOTION)[],
) {
  const [stream] = camera.cameraStreams;
  const startMs = SEPT_29_2020_12AM_EDT - minutesAgo * MILLISECONDS_IN_MINUTE;
  return {
    key: `${stream.id}-${startMs}`,
    cameraName: camera.name,
    cameraDeviceId: camera.id,
    durationMs,
    eventTypes,
    startMs,
    streamId: stream.id,
    streamName: stream.name,
    vmsId: camera.vmsId,
    stillUrl: stream.stillUrl,
  };
}

/**
 * From the latest start to the earliest. Each ends before the instant from which they count, even
 * the one of 95 seconds that begins 9 minutes earlier.
 */
export const mockWorkforceVideoActivities = [
  makeActivity(lobby, 2, 14_000, [PERSON, MOTION]),
  makeActivity(dock, 9, 95_000, [MOTION]),
  makeActivity(dock, 21, 400, [PERSON]),
  makeActivity(lobby, 47, 31_000, [MOTION]),
] as const;
