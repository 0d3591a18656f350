/*
 * Draws a change of cycle as two lines, each a preposition followed by the name of a cycle. One
 * local function builds both lines, so they differ only in key, colour and style.
 */
import type { TextStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

interface Props extends ThemedProps {
  /** Keys of texts. Without one the line has only its preposition. */
  readonly fromKey: string | undefined;
  /**
   * A translation key like `fromKey`, and undefined is handled in the same way.
   */
  readonly toKey: string | undefined;
  /** Begins the test ids of the four texts. */
  readonly testID: string;
}

/**
 * With "x" as `testID`, the ids are "x-from-text", "x-from-cycle-text", "x-to-text" and
 * "x-to-cycle-text".
 */
function Lines({ fromKey, toKey, testID, theme }: Props) {
  const { neutral600, neutral900 } = themedColors[theme];
  // A plain function that returns elements, not a component: defined as a component in here, it
  // would be a new type on each render and remount its texts.
  const line = (side: 'from' | 'to', key: string | undefined, color: string, style: TextStyle) => (
    <GlobalViewComponent style={styles.line}>
      <GlobalTextComponent
        fontColor={neutral600}
        fontSize="small"
        id={side === 'from' ? 'reusable-uppercasePreposition-from' : 'reusable-uppercasePreposition-to'}
        styleOverrideDesignSystemWithDesignerApproval={styles.preposition}
        testID={`${testID}-${side}-text`}
      />
      <GlobalTextComponent
        fontColor={color}
        fontSize="regular"
        fontWeight="medium"
        id={key}
        styleOverrideDesignSystemWithDesignerApproval={style}
        testID={`${testID}-${side}-cycle-text`}
      />
    </GlobalViewComponent>
  );
  // The old cycle shares the muted colour of the prepositions, so the new one stands out.
  return (
    <>
      {line('from', fromKey, neutral600, styles.oldCycle)}
      {line('to', toKey, neutral900, styles.newCycle)}
    </>
  );
}

/**
 * The minimum width lets both names start at the same edge as long as neither preposition is wider
 * than 48. Only the names may shrink, so a long one gives way and not its preposition.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'baseline', gap: distances.xs, marginTop: distances.small },
  preposition: { minWidth: 48, flexShrink: 0 },
  oldCycle: { flexShrink: 1, textDecorationLine: 'line-through' },
  newCycle: { flexShrink: 1 },
});

/** The old cycle, struck through, above the new one. */
export const CycleChangeLines = withTheme(Lines);
