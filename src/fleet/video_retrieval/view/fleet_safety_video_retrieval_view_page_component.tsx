/*
 * Shows one retrieved video with its menu and its modals. The outer component waits for the
 * priority options and shows an empty frame until they are there; the inner one then picks the
 * video files and one of two players. Recorder streams or the FOCUS layout lead to the multicam
 * player, other cases to the player for the driver and forward videos. The modal navigator is
 * mounted beside both, so a modal can open whether or not the video is ready.
 */
import type { ReactNode } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectFleetVideoRetrievalView } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import type { ViewedProps } from '#fleet/safety/review_page/video_page_frame.tsx';
import { useViewedStatistic, VideoPageFrame } from '#fleet/safety/review_page/video_page_frame.tsx';
import {
  selectFleetSafetyVideoPlayerLayoutType,
  selectFleetVideoPriorityOptions,
} from '#fleet/safety/review_page/video_settings_selectors.ts';
import { mockRetrievedVideoRecord } from '#fleet/video_retrieval/retrieval_mocks.ts';
import type { RetrievedVideoRecord } from '#fleet/video_retrieval/video_retrieval_types.ts';
import type { RetrievedVideoRoute } from '#fleet/video_retrieval/view/fleet_safety_video_retrieval_menu_component.tsx';
import { FleetSafetyVideoRetrievalMenuComponent } from '#fleet/video_retrieval/view/fleet_safety_video_retrieval_menu_component.tsx';
import { FleetSafetyVideoRetrievalModalNavigatorComponent } from '#fleet/video_retrieval/view/fleet_safety_video_retrieval_modal_navigator_component.tsx';
import {
  selectFleetSafetyVideoRetrievalCameraIdToRotationMap,
  selectFleetVideoRetrievalViewDeviceAndVideo,
} from '#fleet/video_retrieval/view/retrieved_video_selectors.ts';
import { navigateToSafetyVideoRetrievalViewPage } from '#navigation/navigate_to_fleet_actions.ts';
import { FleetSafetyEventReviewMulticamVideoComponent } from '#safety_events/player/fleet_safety_event_review_multicam_video_component.tsx';
import { FleetSafetyEventReviewVideoComponent } from '#safety_events/player/fleet_safety_event_review_video_component.tsx';
import { FleetSafetySpeedOverlayComponent } from '#safety_events/player/fleet_safety_speed_overlay_component.tsx';
import { dashcamStreamsOf } from '#safety_events/video/camera_streams.ts';
import type { CameraRotations } from '#safety_events/video/cameras.ts';
import { mockDashcamFootage, mockVideoPriorityOptions } from '#safety_events/video/footage_mocks.ts';
import { fleetSafetyVideoViewed } from '#safety_events/video/review_video_actions.ts';
import type { VideoPriorityOptions } from '#safety_events/video/video_priority.ts';
import { useVideoPriority, withBlurredStreams } from '#safety_events/video/video_priority.ts';
import { extractVideoUrls } from '#safety_events/video/video_urls.ts';

interface Props extends ViewedProps {
  readonly route: RetrievedVideoRoute | null;
  readonly video: RetrievedVideoRecord | undefined;
  readonly cameraRotations: CameraRotations;
  readonly options: VideoPriorityOptions | undefined;
  /**
   * Takes its type from the navigation action, so the parameters of the two can't drift apart.
   */
  readonly openModal: (route: Parameters<typeof navigateToSafetyVideoRetrievalViewPage>[0]) => void;
}

/**
 * Used for the empty frame and the filled one, so a test finds the page by the same id before and
 * after the options arrive.
 */
const TEST_ID = 'FleetSafetyVideoRetrievalViewPage';

/**
 * The key is made of device and event, so a route to another video remounts RetrievedVideo. Its
 * hooks then start afresh, and a step down to another file after an error in one video doesn't
 * carry over to the next. Going from event 7 to event 8 on device 17 changes the key from '17-7'
 * to '17-8'; opening a modal leaves it as it is.
 */
function FleetSafetyVideoRetrievalViewPage(props: Props) {
  const { route, options } = props;
  const menu = <FleetSafetyVideoRetrievalMenuComponent openModal={props.openModal} />;
  return (
    <>
      {options ? (
        // A link may open another video on this same page.
        <RetrievedVideo key={`${route?.deviceId}-${route?.eventId}`} {...props} menu={menu} options={options} />
      ) : (
        <VideoPageFrame menu={menu} showLayoutToggle={false} testID={TEST_ID} />
      )}
      <FleetSafetyVideoRetrievalModalNavigatorComponent />
    </>
  );
}

/**
 * A component of its own because its hooks need the options, and a hook can't be called
 * conditionally in the page above. The video may still be undefined here, so everything read from
 * it has a fallback.
 */
function RetrievedVideo(props: Props & { readonly options: VideoPriorityOptions; readonly menu: ReactNode }) {
  const { video, options } = props;
  const footage = video?.dashcamEvent;
  const urls = extractVideoUrls(footage?.parsedUrls, footage?.driverBlurredVideoUrl, footage?.forwardBlurredVideoUrl);
  // The step functions go to the player as its error handlers, one for each side, so a driver
  // video that fails leaves the forward side to its own handler.
  const [chosen, stepDriverDown, stepForwardDown] = useVideoPriority(urls, options);
  const dashcamStreams = dashcamStreamsOf(footage?.parsedUrls, footage?.device?.productId);
  const recorderStreams = video?.multicamStreams ?? [];
  // The toggle appears when the layout makes a difference: with recorder streams the multicam
  // player is used in either layout, and with one dashcam video there is nothing to lay out side
  // by side. Two dashcam URLs and no recorder streams give true; the same two URLs with one
  // recorder stream give false.
  const showLayoutToggle = recorderStreams.length === 0 && Boolean(chosen.driverVideoUrl && chosen.forwardVideoUrl);
  useViewedStatistic(showLayoutToggle, props);

  // Until the video is there, and where the request lacks these values, the players get a start of
  // 0 and a scale of 1.
  const startMs = video?.videoStartMs ?? 0;
  const videoTimeScale = video?.timeScale ?? 1;
  const speedAt = (positionMs: number) => (
    <FleetSafetySpeedOverlayComponent
      locations={footage?.locationsWithSpeedLimits}
      videoProgressMs={positionMs}
      videoStartMs={startMs}
    />
  );
  // The overlay is handed the player's position as it stands, without the time scale applied, so
  // it is left out for any scale above 1. A scale of null becomes 1 and keeps it.
  const playing = { isSafetyEvent: false, videoTimeScale, overlay: videoTimeScale > 1 ? undefined : speedAt };
  // In the multicam player the dashcam streams come first, after the blurring options are applied,
  // and the recorder streams follow. In FOCUS without recorder streams that leaves the dashcam
  // streams alone. The other player takes the two URLs chosen above, with still images from the
  // footage.
  return (
    <VideoPageFrame menu={props.menu} showLayoutToggle={showLayoutToggle} testID={TEST_ID}>
      {recorderStreams.length > 0 || props.videoLayoutType === 'FOCUS' ? (
        <FleetSafetyEventReviewMulticamVideoComponent
          {...playing}
          cameraIdToRotationMap={props.cameraRotations}
          initialVideoTimeMs={startMs}
          streams={[...withBlurredStreams(dashcamStreams, urls, options), ...recorderStreams]}
        />
      ) : (
        <FleetSafetyEventReviewVideoComponent
          {...playing}
          {...chosen}
          driverStillUrl={footage?.driverStillUrl}
          forwardStillUrl={footage?.forwardStillUrl}
          initialVideoTime={startMs}
          onDriverVideoError={stepDriverDown}
          onForwardVideoError={stepForwardDown}
        />
      )}
    </VideoPageFrame>
  );
}

/**
 * The page binds openModal here and passes it down to the menu. The mocks pair both layouts with a
 * present and a missing video, and leave the options out once for the empty frame.
 */
export const FleetSafetyVideoRetrievalViewPageComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalViewPage',
  component: FleetSafetyVideoRetrievalViewPage,
  selectors: {
    route: selectFleetVideoRetrievalView,
    video: selectFleetVideoRetrievalViewDeviceAndVideo,
    cameraRotations: selectFleetSafetyVideoRetrievalCameraIdToRotationMap,
    videoLayoutType: selectFleetSafetyVideoPlayerLayoutType,
    options: selectFleetVideoPriorityOptions,
  },
  mapDispatchToProps: { openModal: navigateToSafetyVideoRetrievalViewPage, onViewed: fleetSafetyVideoViewed },
  mocks: {
    video: [{ ...mockRetrievedVideoRecord, dashcamEvent: mockDashcamFootage }, undefined],
    options: [mockVideoPriorityOptions, undefined],
    cameraRotations: [{}],
    videoLayoutType: ['GRID', 'FOCUS'],
  },
});
