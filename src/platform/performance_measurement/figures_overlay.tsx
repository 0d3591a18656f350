import { StyleSheet, View } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';

interface Props {
  readonly lines: readonly (string | number)[];
  readonly testID: string;
}

/** A developer's figures, over the top right corner of whatever page shows. Touches go through it. */
export function FiguresOverlay({ lines, testID }: Props) {
  const { top } = useSafeAreaInsets();
  // A plain view: while perf is debugged ours change their colour, and the figures could not be read.
  return (
    <View style={[styles.overlay, { top }]} testID={testID}>
      <GlobalTextComponent fontColor={colors.white} fontSize="small" textAlign="right">
        {lines.join('\n')}
      </GlobalTextComponent>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    position: 'absolute',
    pointerEvents: 'none',
    right: 0,
    padding: distances.xs,
    opacity: 0.5,
    backgroundColor: colors.black,
  },
});
