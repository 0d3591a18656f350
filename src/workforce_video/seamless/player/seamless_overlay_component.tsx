/*
 * Draws the layer over the video: a spinner while video is waited for, otherwise the jump and
 * pause buttons, or nothing. It holds no state; what shows comes from store selectors, and a press
 * dispatches an action whose effect comes back through them. Waiting goes before the rest, so the
 * spinner replaces the controls even if isShown is true. A press beside the buttons hides the
 * controls, and showing them again is the player's part.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { BLACK, hexToRGB, NEUTRAL_400, WHITE } from '#design_system/tokens/palette_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectWorkforceVideoSeamlessIsWaitingForVideo } from '#workforce_video/seamless/player/seamless_player_selectors.ts';
import {
  workforceVideoSeamlessJumpSeek,
  workforceVideoSeamlessSetOverlayIsShown,
  workforceVideoSeamlessSetVideoIsPaused,
} from '#workforce_video/streams/seamless/seamless_actions.ts';
import type { JumpDirection } from '#workforce_video/streams/seamless/seamless_constants.ts';
import {
  selectWorkforceVideoSeamlessOverlayIsShown,
  selectWorkforceVideoSeamlessVideoIsLive,
  selectWorkforceVideoSeamlessVideoIsPaused,
} from '#workforce_video/streams/seamless/seamless_selectors.ts';
import { VideoSpinner } from '#workforce_video/video/video_covers.tsx';

interface Props {
  readonly isWaitingForVideo: boolean;
  readonly isShown: boolean;
  readonly isLive: boolean;
  readonly isPaused: boolean;
  readonly jump: (direction: JumpDirection) => void;
  /**
   * Takes the state that is wanted, not a toggle: the button passes the opposite of isPaused.
   */
  readonly setPaused: (isPaused: boolean) => void;
  readonly hide: () => void;
}

/** Over the video: the spinner, or the controls. */
function WorkforceVideoSeamlessOverlay({ isWaitingForVideo, isShown, isLive, isPaused, jump, setPaused, hide }: Props) {
  if (isWaitingForVideo) {
    return (
      <GlobalViewComponent style={styles.layer}>
        <VideoSpinner />
      </GlobalViewComponent>
    );
  }
  // With nothing drawn here, presses reach the video below, whose own handler shows the controls.
  if (!isShown) return null;
  // The hide area fills the layer and comes first, so the buttons lie over it. Their row is
  // box-none: it takes no presses itself, and one between two buttons falls through to the hide
  // area. While the video is live, pause and forward are disabled and only the jump back works.
  return (
    <GlobalViewComponent style={styles.layer}>
      <GlobalTouchableComponent onPress={hide} style={flexOne} testID="seamless-overlay" withoutFeedback />
      <GlobalViewComponent pointerEvents="box-none" style={styles.buttons}>
        <OverlayButton icon="refresh" isMirrored onPress={() => jump('backward')} testID="seamless-jump-backward" />
        <OverlayButton
          icon={isPaused ? 'play-arrow' : 'pause'}
          isDisabled={isLive}
          onPress={() => setPaused(!isPaused)}
          testID={isPaused ? 'seamless-play' : 'seamless-pause'}
        />
        <OverlayButton
          icon="refresh"
          isDisabled={isLive}
          onPress={() => jump('forward')}
          testID="seamless-jump-forward"
        />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

interface ButtonProps {
  readonly icon: 'refresh' | 'play-arrow' | 'pause';
  readonly isMirrored?: boolean;
  readonly isDisabled?: boolean;
  readonly onPress: () => void;
  readonly testID: string;
}

/**
 * With doNotDebounce quick presses in a row count one by one, as for several jumps back. A
 * disabled button is greyed as well as blocked.
 */
function OverlayButton({ icon, isMirrored, isDisabled, onPress, testID }: ButtonProps) {
  return (
    <GlobalTouchableComponent disabled={isDisabled} doNotDebounce onPress={onPress} testID={testID}>
      <GlobalIconComponent
        color={isDisabled ? NEUTRAL_400 : WHITE}
        name={icon}
        set="MaterialIcon"
        size={iconSizes.xl}
        style={isMirrored && styles.mirrored}
      />
    </GlobalTouchableComponent>
  );
}

/**
 * The row of buttons takes the middle half of the layer's width: from 80 to 240 on 320 points.
 */
const styles = StyleSheet.create({
  layer: { backgroundColor: hexToRGB(BLACK, 0.5), inset: 0, position: 'absolute' },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    left: '25%',
    position: 'absolute',
    top: '40%',
    width: '50%',
  },
  mirrored: { transform: [{ scaleX: -1 }] },
});

export const WorkforceVideoSeamlessOverlayComponent = makeConnectedComponent({
  name: 'WorkforceVideoSeamlessOverlay',
  component: WorkforceVideoSeamlessOverlay,
  selectors: {
    isWaitingForVideo: selectWorkforceVideoSeamlessIsWaitingForVideo,
    isShown: selectWorkforceVideoSeamlessOverlayIsShown,
    isLive: selectWorkforceVideoSeamlessVideoIsLive,
    isPaused: selectWorkforceVideoSeamlessVideoIsPaused,
  },
  mapDispatchToProps: {
    jump: workforceVideoSeamlessJumpSeek,
    setPaused: workforceVideoSeamlessSetVideoIsPaused,
    // Drops whatever the touchable passes to onPress, so that the action gets false and nothing
    // else.
    hide: () => workforceVideoSeamlessSetOverlayIsShown(false),
  },
  mocks: { isWaitingForVideo: [false, true], isShown: [true], isLive: [false, true], isPaused: [false, true] },
});
