/** Where a stream's video and stills are: at the cloud, or behind it at the vision server of the site's gateway. */

import { CLOUD_WEB_HOST, LOCALHOST_BASE_URL } from '#connection/hosts/deployment_constants.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { getClientInfo } from '#device/system/client_info.ts';
import type { WorkforceVideoFeatures } from '#workforce_video/features/features_constants.ts';
import { isHistorical } from '#workforce_video/streams/stream_times.ts';
import type { WorkforceVideoStillUrl } from '#workforce_video/streams/streams_types.ts';

export const StillResolution = { UnknownResolution: 0, LowResolution: 1 } as const;

export const DEFAULT_PROXIMITY_LIMIT = MILLISECONDS_IN_HOUR;

export const PRODUCTION_WEB_ORIGIN = `https://${CLOUD_WEB_HOST}`;

interface GatewayStream {
  readonly vmsId: number;
  readonly cameraDeviceId: number;
  readonly streamId: number;
}

export interface TimedStill extends GatewayStream {
  readonly timestampMs: number;
  readonly resolution: number;
}

interface CloudStream {
  readonly orgId: number;
  readonly streamId: number;
}

/** The host of stills. On a phone it is always the production host, whichever cell the connection uses. */
function stillsBase(): string {
  const cell = getClientInfo()?.cell;
  if (!cell) return PRODUCTION_WEB_ORIGIN;
  return cell === 'dev' ? `http://${LOCALHOST_BASE_URL}` : `https://${cell}.${CLOUD_WEB_HOST}`;
}

export function makeVisionServerPath(vmsId: number): string {
  return `/r/device/${vmsId}/vision_server/`;
}

export function makeVisionServerURL(vmsId: number): string {
  return stillsBase() + makeVisionServerPath(vmsId);
}

function makeGatewayStillsUrl({ vmsId, cameraDeviceId, streamId }: GatewayStream): string {
  return `${makeVisionServerURL(vmsId)}rest/camera_devices/${cameraDeviceId}/streams/${streamId}/stills`;
}

export function makeStreamStillUrl(still: TimedStill): string {
  return `${makeGatewayStillsUrl(still)}?time_ms=${still.timestampMs}&resolution=${still.resolution}`;
}

export function makeLatestStreamStillUrl(stream: GatewayStream): string {
  return `${makeGatewayStillsUrl(stream)}/latest`;
}

function makeCloudStillsPath({ orgId, streamId }: CloudStream): string {
  return `/r/organizations/${orgId}/workforce/streams/${streamId}/stills`;
}

/** The cloud's still that is nearest to an instant. */
export function makeProximalStreamStillUrl(
  still: CloudStream & { readonly timestampMs: number; readonly resolution: number; readonly proximityLimit?: number },
): string {
  const { timestampMs, resolution, proximityLimit } = still;
  const limit = proximityLimit ? `&proximity_limit=${proximityLimit}` : '';
  const query = `timestamp_ms=${Math.round(timestampMs)}&resolution=${resolution}${limit}`;
  return `${stillsBase()}${makeCloudStillsPath(still)}/proximal?${query}`;
}

/** The cloud's still with the gateway's behind it, or the gateway's alone where the cloud keeps none. */
export function chooseStillUrl(
  { hasBackendStills }: WorkforceVideoFeatures,
  inCloud: CloudStream & { readonly timestampMs: number },
  gatewayUrl: string,
): WorkforceVideoStillUrl {
  if (!hasBackendStills) return { url: gatewayUrl };
  const url = makeProximalStreamStillUrl({ ...inCloud, resolution: StillResolution.LowResolution });
  return { url, fallbackUrl: gatewayUrl };
}

export function makeSeamlessStillsHlsUrlPath(stream: CloudStream): string {
  return `${makeCloudStillsPath(stream)}/stream.m3u8`;
}

export function setSeamlessStillsHlsUrlQueryParams(playlist: {
  readonly url: string;
  readonly startTimeMs: number;
  readonly durationMs: number;
}): string {
  return `${playlist.url}?start_ms=${Math.round(playlist.startTimeMs)}&duration_ms=${Math.round(playlist.durationMs)}`;
}

interface Playback {
  readonly hostUrl: string;
  /** Taken as a path, whatever the text holds: the sign-in's cookies go to no other host. */
  readonly hlsUrl: string;
  readonly seekTimeMs?: number | undefined;
  readonly hasLowresHistorical?: boolean;
}

export function constructAbsoluteHlsUrlFromStream({
  hostUrl,
  hlsUrl,
  seekTimeMs,
  hasLowresHistorical,
}: Playback): string {
  const url = new URL(hostUrl);
  url.pathname = hlsUrl;
  if (isHistorical(seekTimeMs)) url.searchParams.set('seek_time_ms', String(seekTimeMs));
  url.searchParams.set('res', isHistorical(seekTimeMs) && !hasLowresHistorical ? 'full' : 'low');
  return url.href;
}
