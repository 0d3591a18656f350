import { createSelector } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import { selectGlobalNowMsWithHoursPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import type { WorkforceVideoViewWithStreams } from '#workforce_video/streams/views_types.ts';
import { chooseStillUrl, makeLatestStreamStillUrl } from '#workforce_video/streams/vision_server_urls.ts';

const selectDownloadedViews = createSelector(
  'selectDownloadedViews',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixWorkforceVideoViewsList?.value.organization?.views,
);

export const selectWorkforceVideoViewsList = createSelector(
  'selectWorkforceVideoViewsList',
  selectDownloadedViews,
  (views) => views?.filter(({ viewsStreams }) => viewsStreams.length > 0),
);

/** The streams' stills are asked for when the list comes, and anew at every full hour. */
export const selectWorkforceVideoViewsWithStreams = createSelector(
  'selectWorkforceVideoViewsWithStreams',
  selectWorkforceVideoCurrentOrgId,
  selectWorkforceVideoViewsList,
  selectWorkforceVideoFeatures,
  selectGlobalNowMsWithHoursPrecision,
  (orgId, views, features): readonly WorkforceVideoViewWithStreams[] | undefined => {
    if (orgId === null) return undefined;
    const timestampMs = now();
    return views?.map(({ name, uuid, viewsStreams }) => {
      const streams = viewsStreams.flatMap(({ streamId, cameraStream, ...place }) => {
        const camera = cameraStream?.cameraDevice;
        if (!cameraStream || !camera?.vmsId) return [];
        const { id, vmsId } = camera;
        const latestUrl = makeLatestStreamStillUrl({ vmsId, cameraDeviceId: id, streamId });
        return {
          id: streamId,
          uuid: place.uuid,
          streamRank: place.streamRank,
          hlsUrl: cameraStream.hlsUrl,
          cameraDevice: { id, name: camera.name, vmsId },
          stillUrl: chooseStillUrl(features, { orgId, streamId, timestampMs }, latestUrl),
        };
      });
      return { name, uuid, streams: streams.sort((a, b) => a.streamRank - b.streamRank) };
    });
  },
);
