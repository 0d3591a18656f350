/** The way to the sites' vision servers, and the stills that the cloud keeps itself. All of it needs a user of the site. */

import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { Recording } from '../../sites/recordings.ts';
import { camerasOnNetworkOf, getStandInCamera } from '../../sites/stand_in_cameras.ts';
import { worldNowMs } from '../../world_clock.ts';
import type { SiteGatewayRecord } from '../demo/sites.ts';
import { siteCameras } from '../demo/sites.ts';
import type { Asker } from '../graphql_schema.ts';
import { serveSocket } from '../live_queries.ts';
import type { CloudAnswer, CloudRequest, CloudRoute, CloudSocketRoute } from '../server.ts';
import { findSession } from '../sessions.ts';
import { scanStillPath } from '../sites/camera_setup.ts';
import { findWatchedGateway, mayAddCameras, mayWatchSites, watchedCamerasOf } from '../sites/site_access.ts';
import { cloudStillsPath, rangeOfPeriod, recordingOf, streamPath, visionServerPath } from '../sites/site_footage.ts';
import { visionLines } from '../sites/vision_lines.ts';

/**
 * This import is of the type alone and is erased, so it doesn't load the module.
 */
type VisionServer = typeof import('../../sites/vision_server.ts');
/**
 * What a route does once access is settled: it gets the loaded server and the recording of a
 * camera that the asker may watch, and has only the rest of the address to read.
 */
type FootageAnswer = (
  server: VisionServer,
  recording: Recording,
  request: CloudRequest,
) => CloudAnswer | Promise<CloudAnswer>;

/** It brings a canvas and a video packer, which a world without viewers doesn't need. */
const loadVisionServer = (): Promise<VisionServer> => import('../../sites/vision_server.ts');

/**
 * The functions that build real addresses get the parameter names here, so the route patterns and
 * the addresses handed out keep the same shape.
 */
const stream = streamPath(':gatewayId', ':cameraId', ':streamId');
const cloudStills = cloudStillsPath(':organizationId', ':streamId');

const forbidden: CloudAnswer = { status: 403, body: 'Not signed in to this site' };
const unknownStream: CloudAnswer = { status: 404, body: 'There is no such stream' };
const offline: CloudAnswer = { status: 503, body: 'The site gateway is offline' };
const garbled: CloudAnswer = { status: 400, body: 'A time in this address is no whole number' };

/**
 * Most routes differ only in how they read their times; atGateway and inCloud do the checks before
 * them. A time that can't be read is answered with "garbled" before the vision server is asked.
 */
export const routes: readonly CloudRoute[] = [
  atGateway(`${stream}/stream.m3u8`, (server, recording, { query }) => {
    // The seek time may be missing, and the playlist is then made without one. One that is present
    // but unreadable, such as "abc", is refused rather than ignored.
    const seekTimeMs = readWhole(query.get('seek_time_ms'));
    return query.has('seek_time_ms') && seekTimeMs === undefined
      ? garbled
      : server.answerPlaylist(recording, seekTimeMs);
  }),
  atGateway(`${stream}/head.mp4`, (server, recording) => server.answerStreamHead(recording)),
  atGateway(`${stream}/pieces/:file`, (server, recording, { params }) => {
    const numbers = readFileName(params.file, 'm4s');
    return numbers ? server.answerPiece(recording, ...numbers) : garbled;
  }),
  atGateway(`${stream}/stills`, (server, recording, { query }) => {
    const timeMs = readWhole(query.get('time_ms'));
    // At the gateway the limit for a still is fixed at a second; the cloud's route below takes it
    // from the address.
    return timeMs === undefined ? garbled : server.answerStill(recording, timeMs, MILLISECONDS_IN_SECOND);
  }),
  atGateway(`${stream}/stills/latest`, (server, { cameraId, nowMs }) =>
    server.answerPresentStill(getStandInCamera(cameraId), nowMs),
  ),
  atGateway(
    `${visionServerPath(':gatewayId')}/rest/download/camera_devices/:cameraId/streams/:streamId/:file`,
    async (server, recording, { params }) => {
      const range = readFileRange(params.file);
      // The real answer is made first, because one of the faults cuts it short.
      return range ? withDownloadFault(await server.answerDownload(recording, range)) : garbled;
    },
  ),
  inCloud(`${cloudStills}/proximal`, (server, recording, { query }) => {
    const timeMs = readWhole(query.get('timestamp_ms'));
    // An absent or unreadable limit is passed on as undefined, while an unreadable timestamp is
    // refused.
    const limitMs = readWhole(query.get('proximity_limit'));
    return timeMs === undefined ? garbled : server.answerStill(recording, timeMs, limitMs);
  }),
  inCloud(`${cloudStills}/segments/:file`, (server, recording, { params }) => {
    const range = readFileRange(params.file);
    return range ? server.answerStillsSegment(recording, range) : garbled;
  }),
  {
    method: 'GET',
    path: scanStillPath(':gatewayId', ':cameraId'),
    async answer(request) {
      const gateway = findGatewayOf(request);
      // Watching the site isn't enough here: the asker must also be allowed to add cameras.
      if (!gateway || !mayAddCameras(gateway.organizationId, askerOf(request))) return forbidden;
      // The search runs over the cameras on the gateway's network and not over siteCameras, so a
      // camera that hasn't been added yet can be shown.
      const camera = camerasOnNetworkOf(gateway.id).find(({ id }) => String(id) === request.params.cameraId);
      return camera ? (await loadVisionServer()).answerPresentStill(camera, worldNowMs()) : unknownStream;
    },
  },
];

export const sockets: readonly CloudSocketRoute[] = [
  {
    path: `${visionServerPath(':gatewayId')}/graphql`,
    // The comparison with null refuses two cases at once: an offline gateway has a time here, and
    // one that the asker may not watch gives undefined.
    isAllowed: (request) => findGatewayOf(request)?.offlineSinceMs === null,
    open(socket, request) {
      // The count is shared with other modules. Each opened socket adds one and its close takes
      // one away, so the two lines must stay a pair.
      visionLines.openSockets += 1;
      socket.on('close', () => {
        visionLines.openSockets -= 1;
      });
      serveSocket(socket, askerOf(request));
    },
  },
];

/**
 * Wraps a footage answer in the checks of a gateway: the asker may watch it, it is online, and the
 * camera hangs on it. The order matters, as only those who may watch the gateway learn that it is
 * offline.
 */
function atGateway(path: string, answer: FootageAnswer): CloudRoute {
  return {
    method: 'GET',
    path,
    async answer(request) {
      const gateway = findGatewayOf(request);
      if (!gateway) return forbidden;
      if (gateway.offlineSinceMs !== null) return offline;
      const { cameraId, streamId } = request.params;
      const camera = siteCameras.find(Number(cameraId));
      // An unknown camera has no gatewayId and fails the same comparison as one of another
      // gateway. A camera has a single stream here, which bears the camera's own id.
      if (camera?.gatewayId !== gateway.id || streamId !== cameraId) return unknownStream;
      // The vision server is loaded only now, so refused requests never bring in its heavy
      // modules.
      return answer(await loadVisionServer(), recordingOf(camera, worldNowMs()), request);
    },
  };
}

/**
 * The counterpart of atGateway for stills that the cloud keeps. It asks for rights in the
 * organization instead of a gateway, and has no offline check, so these stills can be seen while
 * the gateway is away.
 */
function inCloud(path: string, answer: FootageAnswer): CloudRoute {
  return {
    method: 'GET',
    path,
    async answer(request) {
      const organizationId = Number(request.params.organizationId);
      const asker = askerOf(request);
      if (!mayWatchSites(organizationId, asker)) return forbidden;
      // The search covers only the cameras that this asker may watch, so any other gets the same
      // 404 as one that doesn't exist.
      const camera = watchedCamerasOf(organizationId, asker).find(({ id }) => String(id) === request.params.streamId);
      return camera ? answer(await loadVisionServer(), recordingOf(camera, worldNowMs()), request) : unknownStream;
    },
  };
}

function askerOf({ headers, phone, nowMs }: CloudRequest): Asker {
  return { session: findSession(headers.cookie), phone, nowMs };
}

/**
 * Gives undefined both for an unknown gateway and for one that the asker may not watch, so callers
 * can't tell which it was.
 */
function findGatewayOf(request: CloudRequest): SiteGatewayRecord | undefined {
  return findWatchedGateway(Number(request.params.gatewayId), askerOf(request));
}

/**
 * Plays the fault that is switched on in visionLines. With null the answer passes unchanged, with
 * 'refused' it becomes a 503, and any other value cuts the body: of 1000 bytes 500 are sent, under
 * headers that still describe the whole.
 */
function withDownloadFault(answer: CloudAnswer): CloudAnswer {
  const { headers, body = '' } = answer;
  if (visionLines.downloadFault === 'refused') return { status: 503, body: 'The site gateway is busy' };
  if (visionLines.downloadFault === null) return answer;
  // The line closes when half of the promised length has been sent.
  return { ...answer, headers: { ...headers, connection: 'close' }, body: body.slice(0, body.length / 2) };
}

/**
 * Fifteen digits stay below the largest integer that a number holds exactly. "0" gives 0 and "007"
 * gives 7, while "", "-5" and "1.5" give undefined. Callers must compare with undefined, since 0
 * is a valid time.
 */
function readWhole(text: string | null | undefined): number | undefined {
  return text && /^\d{1,15}$/.test(text) ? Number(text) : undefined;
}

/** "12-34.mp4" */
function readFileName(file: string | undefined, extension: string): [number, number] | undefined {
  // A name that doesn't match leaves all parts undefined, so the extension check below refuses it
  // too. "12-34.mp4" gives [12, 34] when mp4 is asked for, and undefined for m4s.
  const [, first, second, found] = /^(\d{1,15})-(\d{1,15})\.(\w+)$/.exec(file ?? '') ?? [];
  return found === extension ? [Number(first), Number(second)] : undefined;
}

/**
 * The second number is a duration and not an end: "5000-2000.mp4" starts at 5000 ms and lasts 2000
 * ms.
 */
function readFileRange(file: string | undefined): TimeRange | undefined {
  const numbers = readFileName(file, 'mp4');
  return numbers && rangeOfPeriod({ startMs: numbers[0], durationMs: numbers[1] });
}
