/*
 * Draws the bar above the videos, with a back button, the page's own controls and a toggle between
 * grid and focus. The toggle keeps no state of its own: it shows the layout held in the store and
 * dispatches the opposite one, which the reducer saves and the selector brings back. The choice
 * therefore outlives the page and is shared by the pages that use this header.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { fleetSafetyVideoSetLayout } from '#fleet/safety/review_page/video_layout_actions.ts';
import type { FleetSafetyVideoPlayerState } from '#fleet/safety/review_page/video_layout_state.ts';
import { mockFleetSafetyVideoPlayerState } from '#fleet/safety/review_page/video_layout_state.ts';
import { selectFleetSafetyVideoPlayerLayoutType } from '#fleet/safety/review_page/video_settings_selectors.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import type { VideoLayoutType } from '#safety_events/video/review_video_types.ts';

interface Props extends ThemedProps {
  /**
   * Hides only the button. The stored layout stays as it is and is still passed to the page.
   */
  readonly showLayoutToggle: boolean;
  /** Controls of the page's own, before the toggle. */
  readonly children?: ReactNode;
  readonly videoLayoutType: VideoLayoutType;
  readonly goBack: () => void;
  /**
   * Takes the state object, not the bare layout, because the action's payload has the shape of the
   * reducer's state.
   */
  readonly setVideoLayoutType: (layout: FleetSafetyVideoPlayerState) => void;
}

function FleetSafetyVideoHeader(props: Props) {
  const { showLayoutToggle, videoLayoutType, goBack, setVideoLayoutType, theme } = props;
  // The styles are declared further down the module. That works because this line runs at render,
  // when the whole module has been evaluated.
  const styles = safetyEventReviewBackButtonStyles[theme];
  // Any value other than 'FOCUS' counts as the grid. With 'GRID' the icon is dark on a white
  // ground, as switched on, and a press sends 'FOCUS'. With 'FOCUS' the icon is white without a
  // ground, and a press sends 'GRID'.
  const isFocused = videoLayoutType === 'FOCUS';
  return (
    <GlobalViewComponent style={styles.header}>
      <GlobalTouchableComponent onPress={goBack} style={styles.back} testID="fleet-safety-video-header-back-button">
        <GlobalIconComponent color={colors.white} name="arrow-back" set="MaterialIcon" size={iconSizes.large} />
      </GlobalTouchableComponent>
      <GlobalViewComponent style={styles.controls}>
        {props.children}
        {showLayoutToggle && (
          <GlobalTouchableComponent
            onPress={() => setVideoLayoutType({ layoutType: isFocused ? 'GRID' : 'FOCUS' })}
            style={!isFocused && styles.switchedOn}
            testID="fleet-safety-video-header-layout-toggle"
          >
            <GlobalIconComponent
              color={isFocused ? colors.white : colors.neutral900}
              name="grid"
              set="Entypo"
              size={iconSizes.large}
            />
          </GlobalTouchableComponent>
        )}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * Ignores the first palette and uses the second for every theme, so the bar stays dark by night as
 * well. The white icons rely on this: on a ground that followed the theme they could lose their
 * contrast. The switched-on style inverts the pair, which is why the toggle's icon changes color
 * along with it.
 */
export const safetyEventReviewBackButtonStyles = createThemedObject((_, day) =>
  StyleSheet.create({
    header: {
      alignItems: 'center',
      backgroundColor: day.neutral900,
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingHorizontal: distances.small,
      paddingVertical: distances.xs,
    },
    back: { backgroundColor: day.neutral700, borderRadius: borderRadii.round, padding: distances.xxs },
    controls: { alignItems: 'center', flexDirection: 'row', gap: distances.regular },
    switchedOn: { backgroundColor: day.white, borderRadius: borderRadii.small },
  }),
);

/**
 * The parent passes showLayoutToggle and any children, while the layout and both actions come from
 * the store.
 */
export const FleetSafetyVideoHeaderComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoHeader',
  component: withTheme(FleetSafetyVideoHeader),
  selectors: { videoLayoutType: selectFleetSafetyVideoPlayerLayoutType },
  mapDispatchToProps: { goBack: popNavigationCallback, setVideoLayoutType: fleetSafetyVideoSetLayout },
  mocks: { showLayoutToggle: [true, false], videoLayoutType: [mockFleetSafetyVideoPlayerState.layoutType, 'FOCUS'] },
});
