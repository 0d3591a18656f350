import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { greatestBy } from '#core/values/lists.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { selectWorkforceVideoSeamlessIsWaitingForVideo } from '#workforce_video/seamless/player/seamless_player_selectors.ts';
import { SegmentPlayer, unseenLayerStyle } from '#workforce_video/seamless/player/segment_player.tsx';
import { rangeOfSegment } from '#workforce_video/seamless/segments.ts';
import { TimeRangeCache } from '#workforce_video/seamless/time_range_cache.ts';
import { selectWorkforceVideoSeamlessSegmentCache } from '#workforce_video/seamless/timeline_selectors.ts';
import {
  selectWorkforceVideoSeamlessScrubberTimeMs,
  selectWorkforceVideoSeamlessSeekTimeMs,
} from '#workforce_video/streams/seamless/seamless_selectors.ts';
import type { SeamlessSegment } from '#workforce_video/streams/seamless/seamless_types.ts';
import { selectWorkforceVideoCurrentHttpsUrl } from '#workforce_video/vision_server/vision_host_selectors.ts';

interface Props {
  readonly hostUrl: string;
  readonly segments: TimeRangeCache<SeamlessSegment>;
  readonly scrubberTimeMs: number | undefined;
  readonly seekTimeMs: number | undefined;
  readonly isWaitingForVideo: boolean;
}

/**
 * Previews the instant under the scrubber, and keeps that picture until the video from there shows.
 *
 * A browser has six connections to a host, and the main video must never queue for one. So beside the segment that is
 * looked at only one loads at a time, the nearest to what is watched, and none while the main video is waited for.
 */
function WorkforceVideoSeamlessStills({ hostUrl, segments, scrubberTimeMs, seekTimeMs, isWaitingForVideo }: Props) {
  const isShown = scrubberTimeMs !== undefined || isWaitingForVideo;
  const [heldPath, setHeldPath] = useState<string>();
  const scrubbed = scrubberTimeMs ? segments.closest(scrubberTimeMs) : undefined;
  // The held picture is forgotten once the video has shown: a later stall must not bring back a picture of another
  // time.
  const visiblePath = isShown ? (scrubbed?.urlPathname ?? heldPath) : undefined;
  if (visiblePath !== heldPath) setHeldPath(visiblePath);

  const [settledPaths, setSettledPaths] = useState<readonly string[]>(EMPTY_ARRAY);
  const holdSettled = useCallback((path: string) => {
    setSettledPaths((paths) => [...paths, path]);
    return () => setSettledPaths((paths) => paths.filter((other) => other !== path));
  }, []);

  const all = segments.sortedTimedObjs.map(({ obj }) => obj);
  const missing = isWaitingForVideo ? [] : all.filter(({ urlPathname }) => !settledPaths.includes(urlPathname));
  const next = greatestBy(missing, ({ startTimeMs }) =>
    seekTimeMs === undefined ? startTimeMs : -Math.abs(startTimeMs - seekTimeMs),
  );
  const wantedPaths = [...settledPaths, visiblePath, next?.urlPathname];

  return (
    <GlobalViewComponent pointerEvents="none" style={isShown ? StyleSheet.absoluteFill : unseenLayerStyle}>
      {all
        .filter(({ urlPathname }) => wantedPaths.includes(urlPathname))
        .map((segment) => (
          <SegmentPlayer
            key={segment.urlPathname}
            holdSettled={holdSettled}
            hostUrl={hostUrl}
            isVisible={segment.urlPathname === visiblePath}
            segment={segment}
            timeMs={segment.urlPathname === visiblePath ? scrubberTimeMs : undefined}
          />
        ))}
    </GlobalViewComponent>
  );
}

export const WorkforceVideoSeamlessStillsComponent = makeConnectedComponent({
  name: 'WorkforceVideoSeamlessStills',
  component: WorkforceVideoSeamlessStills,
  selectors: {
    hostUrl: selectWorkforceVideoCurrentHttpsUrl,
    segments: selectWorkforceVideoSeamlessSegmentCache,
    scrubberTimeMs: selectWorkforceVideoSeamlessScrubberTimeMs,
    seekTimeMs: selectWorkforceVideoSeamlessSeekTimeMs,
    isWaitingForVideo: selectWorkforceVideoSeamlessIsWaitingForVideo,
  },
  mapDispatchToProps: {},
  mocks: {
    hostUrl: ['https://cloud.example'],
    segments: [new TimeRangeCache([], rangeOfSegment)],
    scrubberTimeMs: [undefined],
    seekTimeMs: [undefined],
    isWaitingForVideo: [false, true],
  },
});
