/** The organization's cameras and their streams. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import { selectGlobalNowMsWithHoursPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import { cleanIpAddress } from '#workforce_video/streams/camera_addresses.ts';
import type { WorkforceVideoCameraDevice, WorkforceVideoCameraStream } from '#workforce_video/streams/streams_types.ts';
import { makeProximalStreamStillUrl, StillResolution } from '#workforce_video/streams/vision_server_urls.ts';

const selectDownloadedCameras = createSelector(
  'selectDownloadedCameras',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixWorkforceVideoAllCameraDevices?.value.organization?.cameraDevices,
);

/** The cameras that can be watched. Their stills are asked for when the list comes, and anew at every full hour. */
export const selectWorkforceVideoAllCameras = createSelector(
  'selectWorkforceVideoAllCameras',
  selectWorkforceVideoCurrentOrgId,
  selectDownloadedCameras,
  selectGlobalNowMsWithHoursPrecision,
  (orgId, cameras): readonly WorkforceVideoCameraDevice[] => {
    if (orgId === null || !cameras?.length) return EMPTY_ARRAY;
    const still = { orgId, timestampMs: now(), resolution: StillResolution.LowResolution };
    return cameras.flatMap(({ id, name, vmsId, device, ipAddress, isVmsConnected, model, cameraStreams }) => {
      if (!vmsId || !device || !ipAddress || cameraStreams.length === 0) return [];
      return {
        id,
        name,
        vmsId,
        device,
        ipAddress: cleanIpAddress(ipAddress),
        isVmsConnected: isVmsConnected ?? false,
        model: model || undefined,
        cameraStreams: cameraStreams.map((stream) => ({
          ...stream,
          stillUrl: { url: makeProximalStreamStillUrl({ ...still, streamId: stream.id }) },
        })),
      };
    });
  },
);

export const selectWorkforceVideoStreams = createSelector(
  'selectWorkforceVideoStreams',
  selectWorkforceVideoAllCameras,
  (cameras): readonly WorkforceVideoCameraStream[] => cameras.flatMap(({ cameraStreams }) => cameraStreams),
);

function indexById<T extends { readonly id: number }>(records: readonly T[]): ReadonlyMap<number, T> {
  return new Map(records.map((record) => [record.id, record]));
}

export const selectWorkforceVideoStreamsMap = createSelector(
  'selectWorkforceVideoStreamsMap',
  selectWorkforceVideoStreams,
  (streams) => indexById(streams),
);

export const selectWorkforceVideoCameraDevicesMap = createSelector(
  'selectWorkforceVideoCameraDevicesMap',
  selectWorkforceVideoAllCameras,
  (cameras) => indexById(cameras),
);
