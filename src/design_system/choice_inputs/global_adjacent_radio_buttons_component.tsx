/*
 * Draws two radio buttons side by side and holds no state: which one is chosen comes in through
 * the `selected` of each side's options. The theme arrives once, through `withTheme`, and is
 * handed on to both halves, which pick their colours by it. A press only calls the `onPress` of
 * its side, so the mark moves when the caller passes new options.
 */
import { StyleSheet } from 'react-native';
import type {
  AdjacentRadioButton,
  GlobalAdjacentRadioButtonsProps,
} from '#design_system/choice_inputs/choice_inputs_types.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

/** Two large buttons of which the caller marks the chosen one. */
function GlobalAdjacentRadioButtons({
  leftOptions,
  rightOptions,
  theme,
}: GlobalAdjacentRadioButtonsProps & ThemedProps) {
  // Nothing here makes the two exclude each other; if the caller sets `selected` on both sides,
  // both are drawn as chosen.
  return (
    <GlobalViewComponent style={layoutStyles.row}>
      <RadioButton {...leftOptions} theme={theme} />
      <RadioButton {...rightOptions} theme={theme} />
    </GlobalViewComponent>
  );
}

/**
 * An unselected button gets a falsy second style, which React Native skips, so `redOnSelected`
 * shows only together with `selected`. The chosen style comes after `button` in the list and
 * therefore wins over its colours.
 */
function RadioButton(props: AdjacentRadioButton & ThemedProps) {
  const { button, chosen, chosenInRed } = styles[props.theme];
  return (
    <GlobalViewComponent style={flexOne}>
      <GlobalTouchableComponent
        aria-checked={props.selected}
        onPress={props.onPress}
        role="radio"
        style={[button, props.selected && (props.redOnSelected ? chosenInRed : chosen)]}
        testID={props.testID}
      >
        <GlobalTextComponent id={props.textTranslatorId} textAlign="center" />
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

const layoutStyles = StyleSheet.create({
  row: {
    columnGap: distances.xs,
    flexDirection: 'row',
    marginBottom: distances.large,
    paddingHorizontal: distances.large,
  },
});

/**
 * The chosen styles change colours only. The border is equally wide in each state, so choosing a
 * button does not shift the layout.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    button: {
      backgroundColor: colors.white,
      borderColor: colors.gray200,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.large,
      flexGrow: 1,
      justifyContent: 'center',
      padding: distances.regular,
    },
    chosen: { backgroundColor: colors.blue100, borderColor: colors.blue },
    chosenInRed: { backgroundColor: colors.red100, borderColor: colors.red },
  }),
);

const onPress = () => {};

/**
 * The samples show both states at once: the left button unselected, the right one chosen in red.
 */
export const GlobalAdjacentRadioButtonsComponent = makeDumbComponent<GlobalAdjacentRadioButtonsProps>({
  name: 'GlobalAdjacentRadioButtons',
  component: withTheme(GlobalAdjacentRadioButtons),
  mocks: {
    leftOptions: [{ textTranslatorId: 'dvir-label-safeToDrive', onPress, selected: false }],
    rightOptions: [
      { textTranslatorId: 'reusable-adjectiveSentenceCase-unsafe', onPress, selected: true, redOnSelected: true },
    ],
  },
});
