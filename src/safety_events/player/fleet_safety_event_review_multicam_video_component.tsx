/*
 * Keeps which of several camera streams is selected and feeds that one to the review player. The
 * selected stream fills the player's driver slot, and the forward slot is hidden, so playback
 * waits for one video. The strip of stills and the caller's children go in through the player's
 * render function, which places them between the picture and the timeline. Pressing a still
 * changes the position, and the next render passes the player another stream.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import roadByDay from '#design_system/images/road_by_day.webp';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii, distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import clip from '#design_system/video/sample_clip.mp4';
import type { ReviewVideoProps } from '#safety_events/player/fleet_safety_event_review_video_component.tsx';
import { FleetSafetyEventReviewVideoComponent } from '#safety_events/player/fleet_safety_event_review_video_component.tsx';
import { CameraStill } from '#safety_events/player/video_picture.tsx';
import type { CameraRotations, CameraStream } from '#safety_events/video/cameras.ts';
import { getCameraAspectRatio, HXS62_PRODUCT_ID, isDashcamCameraId } from '#safety_events/video/cameras.ts';

interface Props extends Pick<ReviewVideoProps, 'isSafetyEvent' | 'overlay' | 'videoTimeScale' | 'children'> {
  readonly streams: readonly CameraStream[] | undefined;
  /**
   * Looked up by stream id, both for the stills and for the player.
   */
  readonly cameraIdToRotationMap?: CameraRotations | undefined;
  readonly initialVideoTimeMs?: number | undefined;
}

/** Plays one stream at a time, and offers the others as stills. */
function FleetSafetyEventReviewMulticamVideo(props: Props) {
  const { streams = [], cameraIdToRotationMap: rotations, children } = props;
  // A place in the list, not a stream id: if the streams are reordered, the selection stays with
  // the place.
  const [position, setPosition] = useState(0);
  // When the list has shrunk below the position, the first stream is shown: position 2 in a list
  // of two falls back to 0.
  const selected = streams[position] ?? streams[0];
  if (!selected) return null;

  // A single stream gets no strip. The mark compares with the selected stream itself, not with the
  // position, so it is also right after the fallback to the first one. Ids serve as keys and must
  // differ within the list.
  const strip = streams.length > 1 && (
    <ScrollView contentContainerStyle={styles.stills} horizontal style={styles.strip}>
      {streams.map((stream, at) => (
        <GlobalTouchableComponent
          key={stream.id}
          aria-checked={stream === selected}
          onPress={() => setPosition(at)}
          role="radio"
          spokenName={`${at + 1}/${streams.length}`}
          style={[styles.thumbnail, { width: heights.xxl * getCameraAspectRatio(stream.cameraProductId) }]}
          testID={`fleet-safety-multicam-thumbnail-${stream.id}`}
        >
          {stream.stillUrl ? <CameraStill rotation={rotations?.[stream.id]} uri={stream.stillUrl} /> : null}
          {stream === selected && <GlobalViewComponent style={styles.frame} testID="fleet-safety-multicam-selection" />}
        </GlobalTouchableComponent>
      ))}
    </ScrollView>
  );
  // The player has no key, so a change of stream gives new props to the same instance, and its
  // loading times are reported once at most, not once per stream. A missing start time becomes 0,
  // which hides the clock.
  return (
    <FleetSafetyEventReviewVideoComponent
      aspectRatio={getCameraAspectRatio(selected.cameraProductId)}
      cameraRotationAngle={rotations?.[selected.id]}
      driverStillUrl={selected.stillUrl}
      driverVideoUrl={selected.videoUrl}
      hideForwardVideo
      initialVideoTime={props.initialVideoTimeMs ?? 0}
      isMulticamVideo={!isDashcamCameraId(selected.id)}
      isSafetyEvent={props.isSafetyEvent}
      overlay={props.overlay}
      videoTimeScale={props.videoTimeScale}
    >
      {(...playing) => (
        <>
          {strip}
          {children && <GlobalViewComponent style={styles.children}>{children(...playing)}</GlobalViewComponent>}
        </>
      )}
    </FleetSafetyEventReviewVideoComponent>
  );
}

/**
 * A ScrollView grows by default; the strip's zero flexGrow keeps it as high as its stills. The
 * thumbnail clips its still to the rounded corners, and the frame lies over it without taking up
 * space.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  stills: { gap: distances.small, padding: distances.small },
  thumbnail: {
    backgroundColor: colors.neutral700,
    borderRadius: borderRadii.large,
    height: heights.xxl,
    overflow: 'hidden',
  },
  frame: {
    borderColor: colors.gray100,
    borderRadius: borderRadii.large,
    borderWidth: distances.xxs,
    inset: 0,
    position: 'absolute',
  },
  children: { maxHeight: 100 },
});

/**
 * The copy below needs an id of its own, as ids are the keys of the strip.
 */
const mockStream = { id: 1, stillUrl: roadByDay, videoUrl: clip, cameraProductId: HXS62_PRODUCT_ID };

export const FleetSafetyEventReviewMulticamVideoComponent = makeConnectedComponent({
  name: 'FleetSafetyEventReviewMulticamVideo',
  component: FleetSafetyEventReviewMulticamVideo,
  selectors: {},
  mapDispatchToProps: {},
  mocks: {
    streams: [[mockStream, { ...mockStream, id: 2 }], [mockStream]],
    cameraIdToRotationMap: [undefined, { 2: 'ROTATE_180' }],
    isSafetyEvent: [true, false],
  },
});
