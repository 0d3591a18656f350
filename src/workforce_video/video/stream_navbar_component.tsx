import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_900, WHITE } from '#design_system/tokens/palette_constants.ts';
import { baseDistance, borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { StatusBar } from '#device/screen/status_bar.tsx';
import { selectGlobalDeviceOrientation } from '#frame/phone/device_info_selectors.ts';
import { LANDSCAPE_ORIENTATION, PORTRAIT_ORIENTATION } from '#frame/phone/orientation_constants.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { WorkforceVideoLiveIndicatorComponent } from '#workforce_video/video/live_indicator_component.tsx';

interface Props {
  readonly title: string | undefined;
  readonly hideOnLandscape?: boolean;
  readonly orientation: string;
  readonly onBack: () => void;
  readonly onMore: () => void;
}

/** The top of the dark pages that play video. */
function WorkforceVideoStreamNavbar({ title, hideOnLandscape, orientation, onBack, onMore }: Props) {
  if (hideOnLandscape && orientation === LANDSCAPE_ORIENTATION) return null;
  return (
    <GlobalViewComponent style={styles.navbar}>
      <StatusBar barStyle="light-content" />
      <GlobalViewComponent style={styles.row}>
        <GlobalTouchableComponent onPress={onBack} style={styles.button} testID="stream-back">
          <GlobalIconComponent color={WHITE} name="arrow-back" set="MaterialIcon" size={iconSizes.medium} />
        </GlobalTouchableComponent>
        <GlobalTouchableComponent onPress={onMore} style={styles.button} testID="sites-settings">
          <GlobalIconComponent color={WHITE} name="dots-three-horizontal" set="Entypo" size={iconSizes.medium} />
        </GlobalTouchableComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.row}>
        <GlobalViewComponent style={flexOne}>
          <GlobalTextComponent
            ellipsizeMode="tail"
            fontColor={WHITE}
            fontSize="large"
            fontWeight="bold"
            numberOfLines={1}
          >
            {title}
          </GlobalTextComponent>
        </GlobalViewComponent>
        <WorkforceVideoLiveIndicatorComponent />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  navbar: { gap: distances.small, margin: distances.large },
  row: { alignItems: 'center', flexDirection: 'row', gap: distances.small, justifyContent: 'space-between' },
  button: {
    alignItems: 'center',
    backgroundColor: NEUTRAL_900,
    borderRadius: borderRadii.xl,
    height: distances.xxl,
    justifyContent: 'center',
    width: 11.5 * baseDistance,
  },
});

export const WorkforceVideoStreamNavbarComponent = makeConnectedComponent({
  name: 'WorkforceVideoStreamNavbar',
  component: WorkforceVideoStreamNavbar,
  selectors: { orientation: selectGlobalDeviceOrientation },
  mapDispatchToProps: { onBack: popNavigationCallback, onMore: () => globalToggleOn('isShowingWorkforceSettings') },
  mocks: {
    title: ['Loading Dock'],
    hideOnLandscape: [false, true],
    orientation: [PORTRAIT_ORIENTATION, LANDSCAPE_ORIENTATION],
  },
});
