/*
 * Assembles the page on which one safety event is reviewed: header, videos, menu and modals. Its
 * data and actions all come from the store, and the page derives from the streams whether a choice
 * of layout makes sense. A pending event shows a notice in place of the videos. Otherwise the
 * videos wait for the priority options, and until these arrive the frame gets no child and shows
 * its spinner.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectFleetCurrentSafetyEventReview } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { EventVideos } from '#fleet/safety/review_page/event_videos.tsx';
import { FleetSafetyEventReviewMenuComponent } from '#fleet/safety/review_page/fleet_safety_event_review_menu_component.tsx';
import { FleetSafetyEventReviewModalNavigatorComponent } from '#fleet/safety/review_page/fleet_safety_event_review_modal_navigator_component.tsx';
import { mockReviewedEvent } from '#fleet/safety/review_page/review_page_mocks.tsx';
import type { ViewedProps } from '#fleet/safety/review_page/video_page_frame.tsx';
import { useViewedStatistic, VideoPageFrame } from '#fleet/safety/review_page/video_page_frame.tsx';
import {
  selectFleetSafetyVideoPlayerLayoutType,
  selectFleetVideoPriorityOptions,
} from '#fleet/safety/review_page/video_settings_selectors.ts';
import {
  selectFleetSafetyEventCoachingStateDisabled,
  selectFleetSafetyEventReviewActiveEvent,
  selectFleetSafetyEventReviewActiveEventIsPending,
  selectFleetSafetyEventReviewActiveEventOnlyDriverVideo,
  selectFleetSafetyEventReviewCameraIdToRotationMap,
  selectFleetSafetyEventReviewMulticamFocusViewStreams,
} from '#fleet/safety/review_state/active_event_selectors.ts';
import type { ActiveSafetyEvent } from '#fleet/safety/review_state/active_event_state.ts';
import { selectFleetHasMulticamAdminAppDisplay } from '#frame/feature_flags/fleet_features_selectors.ts';
import {
  navigateToSafetyEventReviewLabelOptionsPage,
  navigateToSafetyEventReviewPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import { GlobalSafetyEventLabelComponent } from '#safety_events/labels/global_safety_event_label_component.tsx';
import { FleetSafetyEventReviewVideoPendingComponent } from '#safety_events/player/fleet_safety_event_review_video_pending_component.tsx';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { dashcamStreamsOf } from '#safety_events/video/camera_streams.ts';
import type { CameraRotations, CameraStream } from '#safety_events/video/cameras.ts';
import { isDashcamCameraId } from '#safety_events/video/cameras.ts';
import { mockDashcamFootage, mockVideoPriorityOptions } from '#safety_events/video/footage_mocks.ts';
import { fleetSafetyVideoViewed } from '#safety_events/video/review_video_actions.ts';
import type { VideoPriorityOptions } from '#safety_events/video/video_priority.ts';

interface Props extends ViewedProps {
  /**
   * Names the event that the page is open for. It comes from navigation and can be present while
   * the event itself is still null.
   */
  readonly route: SafetyEventId | null;
  readonly event: ActiveSafetyEvent | null;
  readonly pendingEvent: boolean;
  readonly isDriverOnly: boolean;
  readonly streams: readonly CameraStream[];
  readonly cameraRotations: CameraRotations;
  /**
   * Undefined until the features of the current organization are known. The videos must not be
   * mounted before that, because the options decide which rendition is chosen.
   */
  readonly options: VideoPriorityOptions | undefined;
  readonly hasMulticamAdminAppDisplay: boolean;
  readonly coachingStateDisabled: boolean;
  /**
   * The type is taken from the navigation action itself, so the menu's modal routes stay in step
   * with what that action accepts.
   */
  readonly openModal: (route: Parameters<typeof navigateToSafetyEventReviewPage>[0]) => void;
  readonly openLabelOptions: (route: SafetyEventId) => void;
}

function FleetSafetyEventReviewPage(props: Props) {
  const { route, event, pendingEvent, isDriverOnly, streams, options } = props;
  // True as soon as one stream comes from a camera that is not part of the dashcam. An empty list
  // gives false.
  const hasMulticamStreams = streams.some(({ id }) => !isDashcamCameraId(id));
  // The toggle is offered only if neither condition rules it out. A driver-only event hides it,
  // and so does a single stream from outside the dashcam, whatever layout is stored.
  const showLayoutToggle = !isDriverOnly && !hasMulticamStreams;
  // Being a hook, this must run on every render, so no early return may be put before it. It needs
  // the flag from the line above, and reads the layout and the callback from the props.
  useViewedStatistic(showLayoutToggle, props);

  // Undefined without an event or without a harsh event, and then no chip is made. In the mock
  // event it is 'haBraking'.
  const triggerType = event?.harshEvent?.accelType;
  // Built once here because both branches below use it: the pending notice as an overlay, the
  // videos as a prop. Missing behavior labels become an empty list, while the mock's single label
  // gives ['Braking'].
  const labelChip = triggerType ? (
    <GlobalViewComponent style={styles.chip} testID="fleet-safety-event-review-label-chip">
      <GlobalSafetyEventLabelComponent
        behaviorTypes={event.behaviorLabels?.map(({ labelType }) => labelType) ?? []}
        behaviorsInSingleString={false}
        enableBackground
        getAdditionalBehaviorNum
        getTriggerBehaviorOnly
        triggerHarshAccelType={triggerType}
      />
    </GlobalViewComponent>
  ) : null;
  // Needs the event, the route and an enabled coaching state. If one of them is missing the
  // expression is null or false, which React renders as nothing, so the header simply has no such
  // button.
  const labelsButton = event && route && !props.coachingStateDisabled && (
    <GlobalTouchableComponent
      onPress={() => props.openLabelOptions(route)}
      testID="fleet-safety-event-review-labels-button"
    >
      <GlobalIconComponent color={colors.white} name="label" set="MaterialIcon" size={iconSizes.large} />
    </GlobalTouchableComponent>
  );

  // The pending check comes first, so a pending event shows its notice even while the options are
  // undefined. The videos are focused either by the stored layout or, where the feature is on, by
  // the presence of further cameras: a stored 'GRID' with one such stream gives true with the
  // feature and false without it. A new route changes the key, so React mounts the videos afresh
  // and no state of the previous event is carried over. The modal navigator stands beside the
  // frame, not inside it.
  return (
    <>
      <VideoPageFrame
        headerControl={labelsButton}
        menu={
          <FleetSafetyEventReviewMenuComponent event={event} openModal={props.openModal} pendingEvent={pendingEvent} />
        }
        showLayoutToggle={showLayoutToggle}
        testID="FleetSafetyEventReviewPage"
      >
        {pendingEvent ? (
          <FleetSafetyEventReviewVideoPendingComponent overlay={() => labelChip} />
        ) : (
          options && (
            <EventVideos
              // A link may open another event on this same page.
              key={`${route?.deviceId}-${route?.eventMs}`}
              cameraRotations={props.cameraRotations}
              event={event}
              isDriverOnly={isDriverOnly}
              isFocused={props.videoLayoutType === 'FOCUS' || (props.hasMulticamAdminAppDisplay && hasMulticamStreams)}
              labelChip={labelChip}
              options={options}
              streams={streams}
            />
          )
        )}
      </VideoPageFrame>
      <FleetSafetyEventReviewModalNavigatorComponent />
    </>
  );
}

/**
 * React Native views do not shrink by default, so without this a long label would keep its full
 * width where room is short.
 */
const styles = StyleSheet.create({ chip: { flexShrink: 1 } });

/**
 * Every prop of the page is filled by a selector or an action, so it can be rendered without
 * passing any. The videoLayoutType and onViewed are there for the viewing statistic as well as for
 * the layout.
 */
export const FleetSafetyEventReviewPageComponent = makeConnectedComponent({
  name: 'FleetSafetyEventReviewPage',
  component: FleetSafetyEventReviewPage,
  selectors: {
    route: selectFleetCurrentSafetyEventReview,
    event: selectFleetSafetyEventReviewActiveEvent,
    pendingEvent: selectFleetSafetyEventReviewActiveEventIsPending,
    isDriverOnly: selectFleetSafetyEventReviewActiveEventOnlyDriverVideo,
    streams: selectFleetSafetyEventReviewMulticamFocusViewStreams,
    cameraRotations: selectFleetSafetyEventReviewCameraIdToRotationMap,
    videoLayoutType: selectFleetSafetyVideoPlayerLayoutType,
    options: selectFleetVideoPriorityOptions,
    hasMulticamAdminAppDisplay: selectFleetHasMulticamAdminAppDisplay,
    coachingStateDisabled: selectFleetSafetyEventCoachingStateDisabled,
  },
  mapDispatchToProps: {
    openModal: navigateToSafetyEventReviewPage,
    openLabelOptions: navigateToSafetyEventReviewLabelOptionsPage,
    onViewed: fleetSafetyVideoViewed,
  },
  mocks: {
    event: [mockReviewedEvent, null],
    pendingEvent: [false, true],
    options: [mockVideoPriorityOptions, undefined],
    streams: [dashcamStreamsOf(mockDashcamFootage.parsedUrls, null), []],
    cameraRotations: [{}],
    videoLayoutType: ['GRID', 'FOCUS'],
  },
});
