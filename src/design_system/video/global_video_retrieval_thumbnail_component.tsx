/*
 * Draws a small still of a video with its length laid over the lower right corner. The picture and
 * the label both depend on the address: without one, only the themed frame remains. Sizes that no
 * theme changes are kept apart from the styles that are built for each theme.
 */
import { StyleSheet } from 'react-native';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import roadByDay from '#design_system/images/road_by_day.webp';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import type { GlobalVideoRetrievalThumbnailProps } from '#design_system/video/video_types.ts';

/**
 * Shared by the frame and the image, so the picture covers the frame exactly.
 */
const size = { width: 80, height: 45 } as const;

/** A still of a video, or a gray frame as long as there is none. */
function GlobalVideoRetrievalThumbnail(props: GlobalVideoRetrievalThumbnailProps & ThemedProps) {
  // A missing length counts as 0 and is labelled 00:00 if the label is asked for.
  const { uri, videoLength = 0, showVideoLength, testID, theme } = props;
  // Boolean matters around the address: an empty string would itself become the child, and React
  // Native allows no bare text outside a text element. The label stands before the frame in the
  // tree and needs its zIndex to lie above it.
  return (
    <GlobalViewComponent style={fixedStyles.still} testID={testID}>
      {Boolean(uri) && showVideoLength && (
        <GlobalViewComponent style={styles[theme].length}>
          <GlobalTextComponent
            dangerouslyInjectUntranslatedText={formatVideoLength(videoLength)}
            fontColor={themedColors[theme].white}
            fontSize="xxs"
            textAlign="center"
          />
        </GlobalViewComponent>
      )}
      <GlobalViewComponent style={styles[theme].frame}>
        {uri ? (
          <GlobalImageComponent
            {...size}
            borderRadius={borderRadii.small}
            resizeMode="cover"
            testID="global-video-retrieval-image"
            uri={uri}
          />
        ) : null}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/** "mm:ss"; videos of an hour and more don't occur, and would begin at 00:00 again. */
function formatVideoLength(lengthMs: number): string {
  // Each count is rounded down and then taken modulo 60. For 10,000 ms the minutes are 0.17, so 0,
  // and the seconds 10: "00:10". For 3,900,000 ms the minutes are 65, so 5, and the seconds 3900,
  // so 0: "05:00".
  return [lengthMs / MILLISECONDS_IN_MINUTE, lengthMs / MILLISECONDS_IN_SECOND]
    .map((count) => String(Math.floor(count) % 60).padStart(2, '0'))
    .join(':');
}

/**
 * Only the width is fixed; the height follows from the frame and its top margin.
 */
const fixedStyles = StyleSheet.create({ still: { width: size.width } });

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    frame: { ...size, backgroundColor: colors.gray500, borderRadius: borderRadii.small, marginTop: distances.xs },
    length: {
      alignItems: 'center',
      backgroundColor: colors.black,
      bottom: distances.xxs,
      padding: distances.xxs,
      position: 'absolute',
      right: distances.xxs,
      zIndex: 1,
    },
  }),
);

/**
 * The second length is 65 minutes, which shows the label past the hour.
 */
export const GlobalVideoRetrievalThumbnailComponent = makeDumbComponent<GlobalVideoRetrievalThumbnailProps>({
  name: 'GlobalVideoRetrievalThumbnail',
  component: withTheme(GlobalVideoRetrievalThumbnail),
  mocks: {
    uri: [roadByDay, undefined],
    videoLength: [10_000, 3_900_000],
    showVideoLength: [true, false],
    testID: ['global-video-retrieval-thumbnail'],
  },
});
