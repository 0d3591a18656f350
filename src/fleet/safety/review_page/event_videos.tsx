import type { ReactNode } from 'react';
import { Screen } from '#design_system/tokens/screen_constants.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { FleetSafetyEventReviewGraphComponent } from '#fleet/safety/review_page/fleet_safety_event_review_graph_component.tsx';
import type { ActiveSafetyEvent } from '#fleet/safety/review_state/active_event_state.ts';
import { FleetSafetyEventReviewMulticamVideoComponent } from '#safety_events/player/fleet_safety_event_review_multicam_video_component.tsx';
import { FleetSafetyEventReviewVideoComponent } from '#safety_events/player/fleet_safety_event_review_video_component.tsx';
import { FleetSafetySpeedOverlayComponent } from '#safety_events/player/fleet_safety_speed_overlay_component.tsx';
import type { CameraRotations, CameraStream } from '#safety_events/video/cameras.ts';
import { DASHCAM_FORWARD_CAMERA_ID } from '#safety_events/video/cameras.ts';
import type { PlayerChildren } from '#safety_events/video/review_video_types.ts';
import type { VideoPriorityOptions } from '#safety_events/video/video_priority.ts';
import { useVideoPriority, withBlurredStreams } from '#safety_events/video/video_priority.ts';
import { extractVideoUrls } from '#safety_events/video/video_urls.ts';

interface Props {
  readonly event: ActiveSafetyEvent | null;
  readonly options: VideoPriorityOptions;
  /** Whether one stream is shown at a time. */
  readonly isFocused: boolean;
  readonly isDriverOnly: boolean;
  readonly streams: readonly CameraStream[];
  readonly cameraRotations: CameraRotations;
  readonly labelChip: ReactNode;
}

const LOWEST_SCREEN_WITH_GRAPH = 400;
const GRAPH_HEIGHTS = { underTwoVideos: 80, underOne: 100 };

function graphOfHeight(height: number): PlayerChildren {
  return (progress, onScrubStart, onScrubEnd, onScrub) => (
    <FleetSafetyEventReviewGraphComponent {...{ height, progress, onScrubStart, onScrubEnd, onScrub }} />
  );
}

/** An event's videos in either layout. The renditions that have failed stay ruled out when the layout changes. */
export function EventVideos({ event, options, isFocused, isDriverOnly, streams, cameraRotations, labelChip }: Props) {
  const footage = event?.dashcamEvent;
  const urls = extractVideoUrls(footage?.parsedUrls, footage?.driverBlurredVideoUrl, footage?.forwardBlurredVideoUrl);
  const [chosen, stepDriverDown, stepForwardDown] = useVideoPriority(urls, options);
  const startMs = footage?.startTime ?? event?.multicamAsset?.assetMs ?? 0;
  const speedAt = (positionMs: number) => (
    <FleetSafetySpeedOverlayComponent
      locations={footage?.locationsWithSpeedLimits}
      videoProgressMs={positionMs}
      videoStartMs={startMs}
    />
  );

  if (isFocused) {
    const offered = streams.filter(({ id }) => !isDriverOnly || id !== DASHCAM_FORWARD_CAMERA_ID);
    return (
      <FleetSafetyEventReviewMulticamVideoComponent
        cameraIdToRotationMap={cameraRotations}
        initialVideoTimeMs={startMs}
        isSafetyEvent
        overlay={speedAt}
        streams={withBlurredStreams(offered, urls, options)}
      >
        {graphOfHeight(GRAPH_HEIGHTS.underOne)}
      </FleetSafetyEventReviewMulticamVideoComponent>
    );
  }
  const showsGraph = deviceIdentity.current.operatingSystem === 'ios' && Screen.height >= LOWEST_SCREEN_WITH_GRAPH;
  return (
    <FleetSafetyEventReviewVideoComponent
      {...chosen}
      driverStillUrl={footage?.driverStillUrl}
      forwardStillUrl={footage?.forwardStillUrl}
      hideForwardVideo={isDriverOnly}
      initialVideoTime={startMs}
      isSafetyEvent
      onDriverVideoError={stepDriverDown}
      onForwardVideoError={stepForwardDown}
      overlay={(positionMs) => (
        <>
          {labelChip}
          {speedAt(positionMs)}
        </>
      )}
    >
      {showsGraph ? graphOfHeight(GRAPH_HEIGHTS.underTwoVideos) : undefined}
    </FleetSafetyEventReviewVideoComponent>
  );
}
