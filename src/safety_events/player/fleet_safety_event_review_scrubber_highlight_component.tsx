/*
 * Draws the short red bar that the review player lays in its scrubber for safety events. It takes
 * no position: centering alone puts it at the event, so it fits just those clips that have the
 * event halfway through.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';

/** A dashcam cuts its clip so that the event lies in the middle. */
function FleetSafetyEventReviewScrubberHighlight({ theme }: ThemedProps) {
  return <GlobalViewComponent style={styles[theme].highlight} testID="fleet-safety-scrubber-highlight" />;
}

/**
 * The color follows the theme, so there is one sheet per theme, and the render picks from them by
 * name.
 */
const styles = createThemedObject(({ red }) =>
  StyleSheet.create({
    highlight: {
      alignSelf: 'center',
      backgroundColor: red,
      borderRadius: borderRadii.large,
      height: distances.xxs,
      width: distances.xl,
    },
  }),
);

export const FleetSafetyEventReviewScrubberHighlightComponent = makeDumbComponent({
  name: 'FleetSafetyEventReviewScrubberHighlight',
  component: withTheme(FleetSafetyEventReviewScrubberHighlight),
  mocks: {},
});
