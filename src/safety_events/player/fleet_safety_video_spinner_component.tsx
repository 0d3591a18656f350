/*
 * Draws a blue spinner icon whose motion comes entirely from a shared style, so it needs no state
 * or timer of its own.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { turningStyle } from '#device/screen/turning_style.ts';

interface Props {
  readonly size?: number | undefined;
}

function FleetSafetyVideoSpinner({ size = 28 }: Props) {
  // The box is exactly as large as the icon and centers it, so that the icon turns about its own
  // middle instead of swinging around another point.
  return (
    <GlobalViewComponent
      style={[styles.box, turningStyle, { height: size, width: size }]}
      testID="fleet-safety-video-spinner"
    >
      <GlobalIconComponent color={colors.blue} name="spinner-3" set="EvilIcon" size={size} />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });

/**
 * Covers the default size and a small one.
 */
export const FleetSafetyVideoSpinnerComponent = makeDumbComponent<Props>({
  name: 'FleetSafetyVideoSpinner',
  component: FleetSafetyVideoSpinner,
  mocks: { size: [undefined, distances.small] },
});
