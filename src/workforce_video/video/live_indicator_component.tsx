import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectWorkforceVideoOriginalOrSeamlessIsLive } from '#workforce_video/streams/seamless/seamless_selectors.ts';
import { workforceVideoSetStreamTime } from '#workforce_video/streams/streams_actions.ts';
import { LIVE_STREAM_TIME } from '#workforce_video/streams/streams_constants.ts';

interface Props {
  readonly isLive: boolean;
  readonly onGoLive: () => void;
}

/** Says that the picture is the present, or leads back there. */
export function WorkforceVideoLiveIndicator({ isLive, onGoLive }: Props) {
  return (
    <GlobalTouchableComponent
      onPress={isLive ? undefined : onGoLive}
      style={[styles.pill, isLive ? styles.live : styles.recorded]}
      testID={isLive ? 'stream-is-live' : 'stream-go-live'}
    >
      <GlobalViewComponent style={styles.iconSlot}>
        {isLive ? (
          <GlobalViewComponent style={styles.dot} />
        ) : (
          <GlobalIconComponent color={WHITE} name="ios-arrow-round-forward" set="IonIcons" size={iconSizes.medium} />
        )}
      </GlobalViewComponent>
      <GlobalTextComponent fontColor={WHITE} fontSize="small" fontWeight="medium">
        Live
      </GlobalTextComponent>
    </GlobalTouchableComponent>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    borderRadius: borderRadii.medium,
    flexDirection: 'row',
    height: distances.xxl,
    justifyContent: 'center',
    paddingRight: distances.xxs,
    width: 2 * distances.xxl,
  },
  live: { backgroundColor: colors.red },
  recorded: { borderColor: WHITE, borderWidth: borderWidths.small },
  iconSlot: { alignItems: 'center', width: iconSizes.medium },
  dot: { backgroundColor: WHITE, borderRadius: borderRadii.round, height: distances.xs, width: distances.xs },
});

export const WorkforceVideoLiveIndicatorComponent = makeConnectedComponent({
  name: 'WorkforceVideoLiveIndicator',
  component: WorkforceVideoLiveIndicator,
  selectors: { isLive: selectWorkforceVideoOriginalOrSeamlessIsLive },
  mapDispatchToProps: { onGoLive: () => workforceVideoSetStreamTime(LIVE_STREAM_TIME) },
  mocks: { isLive: [true, false] },
});
