/*
 * Shows a camera icon and a short notice in a frame that stands in for the player while there is
 * nothing to play. The caller's overlay is drawn in the same kind of row as over the real videos,
 * so its items keep their look. The theme picks both the sheet and the color of icon and text.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { VideoOverlayRow } from '#safety_events/player/video_overlay_row.tsx';
import { AspectRatio } from '#safety_events/video/cameras.ts';

interface Props {
  /**
   * Unlike the player's overlay it gets no position, since no video is running.
   */
  readonly overlay?: (() => ReactNode) | undefined;
}

/** Takes the place of both videos while the dashcam still uploads them. */
function FleetSafetyEventReviewVideoPending({ overlay, theme }: Props & ThemedProps) {
  const styles = safetyEventReviewVideoPendingStyles[theme];
  const { gray800 } = themedColors[theme];
  // The notice is a string in braces because its \n must be a real line break; in plain JSX text
  // it would not be one. Without an overlay the row is simply empty.
  return (
    <GlobalViewComponent style={styles.frames} testID="fleet-safety-video-pending">
      <GlobalViewComponent style={styles.box}>
        <GlobalIconComponent color={gray800} name="videocam" set="MaterialIcon" size={24} />
        <GlobalTextComponent fontColor={gray800} fontSize="regular" textAlign="center">
          {'Video uploading, \nplease check back later...'}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <VideoOverlayRow>{overlay?.()}</VideoOverlayRow>
    </GlobalViewComponent>
  );
}

/**
 * Half the ratio means twice the height of one 16:9 video: at a width of 360 the frame is 405
 * high, as much as two videos of 202.5 stacked. The background comes from the second argument, not
 * from the theme's own colors.
 */
export const safetyEventReviewVideoPendingStyles = createThemedObject((_, day) =>
  StyleSheet.create({
    frames: {
      aspectRatio: AspectRatio.RATIO_16_BY_9 / 2,
      backgroundColor: day.neutral900,
      flexShrink: 1,
      width: '100%',
    },
    box: {
      ...centerContents,
      borderColor: day.gray900,
      borderRadius: borderRadii.large,
      borderWidth: borderWidths.small,
      gap: distances.xs,
      margin: distances.xxs,
    },
  }),
);

export const FleetSafetyEventReviewVideoPendingComponent = makeDumbComponent<Props>({
  name: 'FleetSafetyEventReviewVideoPending',
  component: withTheme(FleetSafetyEventReviewVideoPending),
  mocks: { overlay: [undefined] },
});
