/** The buttons that the control bar has upright, and the overlay on a turned phone. */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { WHITE } from '#design_system/tokens/palette_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { useStore, useStoreValue } from '#frame/store_binding.tsx';
import {
  workforceVideoSetPaused,
  workforceVideoSetSeekFromCurrentVideoTime,
} from '#workforce_video/streams/streams_actions.ts';
import { JUMP_SECONDS } from '#workforce_video/streams/streams_constants.ts';
import { selectWorkforceVideoIsPaused } from '#workforce_video/streams/streams_selectors.ts';

interface Props {
  readonly size: number;
  readonly style?: StyleProp<ViewStyle>;
}

export function JumpButton({ direction, size, style }: Props & { readonly direction: 'back' | 'forward' }) {
  const { dispatch } = useStore();
  const isBack = direction === 'back';
  return (
    <GlobalTouchableComponent
      doNotDebounce
      onPress={() => dispatch(workforceVideoSetSeekFromCurrentVideoTime(isBack ? -JUMP_SECONDS : JUMP_SECONDS))}
      spokenName={isBack ? `Back ${JUMP_SECONDS} seconds` : `Forward ${JUMP_SECONDS} seconds`}
      style={style}
      testID={`stream-jump-${direction}`}
    >
      <GlobalIconComponent
        color={WHITE}
        name="refresh"
        set="MaterialIcon"
        size={size}
        style={isBack && styles.mirrored}
      />
    </GlobalTouchableComponent>
  );
}

export function PauseButton({ size, style }: Props) {
  const { dispatch } = useStore();
  const isPaused = useStoreValue(selectWorkforceVideoIsPaused);
  return (
    <GlobalTouchableComponent
      onPress={() => dispatch(workforceVideoSetPaused(!isPaused))}
      style={style}
      testID={isPaused ? 'stream-play' : 'stream-pause'}
    >
      <GlobalIconComponent color={WHITE} name={isPaused ? 'play-arrow' : 'pause'} set="MaterialIcon" size={size} />
    </GlobalTouchableComponent>
  );
}

const styles = StyleSheet.create({ mirrored: { transform: [{ scaleX: -1 }] } });
