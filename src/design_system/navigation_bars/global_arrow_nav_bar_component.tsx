/*
 * Draws a bar with a title between a left and a right arrow. The bar keeps no state: the owner
 * passes the title and the press handlers and decides when an end is reached. Both arrows come
 * from one helper that receives an already combined disabled flag, so that `disabled` switches off
 * the whole bar while the flag of one side stops that side alone. The exported component wraps
 * this in the theme and adds sample values for each prop.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { GlobalArrowNavBarProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

/** Steps through items such as days. */
function GlobalArrowNavBar(props: GlobalArrowNavBarProps & ThemedProps) {
  // `disabled` greys the title as well, whereas `disableLeftArrow` and `disableRightArrow` leave
  // its colour alone. With only `disableRightArrow` set, the title stays black and the left arrow
  // still works.
  const { title, disabled, theme } = props;
  const { black, gray300 } = themedColors[theme];
  return (
    <GlobalViewComponent style={barStyles[theme].bar}>
      <Arrow
        isDisabled={Boolean(disabled || props.disableLeftArrow)}
        onPress={props.onPressLeft}
        side="left"
        theme={theme}
      />
      <GlobalViewComponent style={styles.title}>
        <GlobalTextComponent
          accessibilityLabel="globalArrowNavBar_title_label"
          fontColor={disabled ? gray300 : black}
          fontSize="regular"
          fontWeight="medium"
          textAlign="center"
        >
          {title}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <Arrow
        isDisabled={Boolean(disabled || props.disableRightArrow)}
        onPress={props.onPressRight}
        side="right"
        theme={theme}
      />
    </GlobalViewComponent>
  );
}

/**
 * `isDisabled` is the final answer for this side: the bar has already joined its own flag with
 * that of the arrow. `onPress` may be undefined, as the bar's handlers are optional.
 */
interface ArrowProps extends ThemedProps {
  readonly side: 'left' | 'right';
  readonly isDisabled: boolean;
  readonly onPress: (() => void) | undefined;
}

function Arrow({ side, isDisabled, onPress, theme }: ArrowProps) {
  // The icon does not grey itself when the touchable is disabled, so its colour is chosen from the
  // same flag below.
  const { gray300, gray900 } = themedColors[theme];
  // For the left side this gives "globalArrowNavBar_left_button". Tests find the arrows by it, so
  // a new wording has to be carried over there.
  const id = `globalArrowNavBar_${side}_button`;
  return (
    <GlobalTouchableComponent accessibilityLabel={id} disabled={isDisabled} onPress={onPress} testID={id}>
      <GlobalIconComponent
        set="MaterialIcon"
        name={side === 'left' ? 'chevron-left' : 'chevron-right'}
        size={24}
        color={isDisabled ? gray300 : gray900}
        style={styles.arrow}
      />
    </GlobalTouchableComponent>
  );
}

/**
 * `flex: 1` gives the title all the width the arrows leave, which keeps them at the outer edges
 * and lets a long title wrap between them.
 */
const styles = StyleSheet.create({
  title: { flex: 1, alignItems: 'center', margin: distances.xxs },
  arrow: { margin: distances.small },
});

/**
 * Only styles with theme colours are built per theme; the ones above are shared by all themes.
 */
const barStyles = createThemedObject(({ white, lightGrayBorder }) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      margin: distances.xs,
      backgroundColor: white,
      borderColor: lightGrayBorder,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
    },
  }),
);

const noop = () => {};
/**
 * Both values of a switch, shared by the three flags in the mocks.
 */
const flags = [false, true];

export const GlobalArrowNavBarComponent = makeDumbComponent<GlobalArrowNavBarProps>({
  name: 'GlobalArrowNavBar',
  component: withTheme(GlobalArrowNavBar),
  mocks: {
    title: ['Monday, June 3', 'A title that is so long that it has to go on in the next line'],
    onPressLeft: [noop],
    onPressRight: [noop],
    disabled: flags,
    disableLeftArrow: flags,
    disableRightArrow: flags,
  },
});
