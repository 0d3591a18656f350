import { StyleSheet } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';

const WIDTH = 150;

/** Hangs under the control that it is drawn in, and points up at it. */
export function SignoutMovedBubble() {
  return (
    <GlobalViewComponent pointerEvents="none" style={styles.frame} testID="driver-home-signoutMovedTooltip">
      <GlobalViewComponent style={styles.caret} />
      <GlobalViewComponent style={styles.bubble}>
        <GlobalTextComponent fontColor={colors.white} fontSize="small" textAlign="center">
          Signout has moved
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  // Mostly to the left of the control, which can be near the edge of the screen.
  frame: { position: 'absolute', top: '100%', right: -distances.xl, width: WIDTH },
  caret: {
    alignSelf: 'flex-end',
    marginRight: 38,
    marginBottom: -6,
    width: 12,
    height: 12,
    backgroundColor: colors.blue,
    transform: [{ rotate: '45deg' }],
  },
  bubble: { padding: distances.xs, borderRadius: borderRadii.medium, backgroundColor: colors.blue },
});
