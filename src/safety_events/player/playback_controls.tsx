import { StyleSheet } from 'react-native';
import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { useStoreValue } from '#frame/store_binding.tsx';
import { FleetSafetyVideoSpinnerComponent } from '#safety_events/player/fleet_safety_video_spinner_component.tsx';
import type { Playback } from '#safety_events/player/playback.ts';

const PLAY_BUTTON_SIZE = 56;

/** Lies over the videos: a tap shows or hides the play button. */
export function PlaybackControls({ playback }: { readonly playback: Playback }) {
  const { isReady, isPaused, hasEnded, showsControls } = playback;
  const isOffline = useStoreValue(selectGlobalIsOffline);
  const icon = hasEnded ? 'refresh' : isPaused ? 'play-arrow' : 'pause';
  return (
    <GlobalViewComponent style={[styles.cover, showsControls && styles.dimmed]}>
      <GlobalTouchableComponent
        doNotDebounce
        onPress={playback.toggleControls}
        spokenId="reusable-label-videoControls"
        style={StyleSheet.absoluteFill}
        testID="fleet-safety-video-surface"
        withoutFeedback
      />
      {!isReady && (
        <GlobalViewComponent
          pointerEvents="none"
          style={showsControls && styles.spinnerBox}
          testID={isOffline ? 'fleet-safety-video-offline' : undefined}
        >
          {isOffline ? (
            <GlobalIconComponent
              color={showsControls ? colors.gray800 : colors.white}
              name="cloud-off"
              set="MaterialIcon"
              size={iconSizes.large}
            />
          ) : (
            <FleetSafetyVideoSpinnerComponent />
          )}
        </GlobalViewComponent>
      )}
      {isReady && showsControls && (
        <GlobalTouchableComponent
          doNotDebounce
          onPress={playback.pressPlayButton}
          testID={`fleet-safety-video-${icon}`}
        >
          <GlobalIconComponent color={colors.white} name={icon} set="MaterialIcon" size={PLAY_BUTTON_SIZE} />
        </GlobalTouchableComponent>
      )}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  cover: { alignItems: 'center', inset: 0, justifyContent: 'center', position: 'absolute' },
  dimmed: { backgroundColor: colors.backgroundDarkSemiTransparent },
  spinnerBox: { backgroundColor: colors.gray200, borderRadius: borderRadii.medium, padding: distances.small },
});
