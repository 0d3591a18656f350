/*
 * Draws a circular touchable with a single icon in its centre. The size name selects diameter,
 * glyph size and touch margin together, and the colours fall back to the theme. Presses go
 * straight to the touchable, without the logging and loading logic of the standard button.
 */
import type { GlobalFloatingActionButtonProps } from '#design_system/buttons/buttons_types.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { hitSlops } from '#design_system/tokens/spacing_constants.ts';
import { buttonShadow } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

/**
 * The glyph is half the diameter in both sizes: 24 in 48, and 32 in 64. `hitSlop` widens the touch
 * area beyond the visible circle. Keep the three values of a size in step when one changes.
 */
const sizes = {
  medium: { diameter: 48, icon: 24, hitSlop: hitSlops.small },
  large: { diameter: 64, icon: 32, hitSlop: hitSlops.regular },
} as const;

/** A round button in front of a screen's content. It doesn't place itself: its caller does. */
function GlobalFloatingActionButton(props: GlobalFloatingActionButtonProps & ThemedProps) {
  const { iconSet = 'MaterialIcon', materialIcon = '', size = 'medium', theme } = props;
  const { diameter, icon, hitSlop } = sizes[size];
  // A caller who sets only one of these colours gets the theme's value for the other, so the
  // contrast between circle and glyph is then the caller's concern.
  const { backgroundColor = themedColors[theme].white, labelColor = themedColors[theme].black } = props;
  // Half the diameter as the radius makes the square a circle: 24 for medium, 32 for large.
  // `buttonShadow` is spread first so that the fields after it win. `disabled` is left to the
  // touchable and changes no colour here.
  return (
    <GlobalTouchableComponent
      disabled={props.disabled}
      hitSlop={{ top: hitSlop, bottom: hitSlop, left: hitSlop, right: hitSlop }}
      onPress={props.onPress}
      spokenId={props.spokenId}
      style={{
        ...buttonShadow,
        alignItems: 'center',
        backgroundColor,
        borderRadius: diameter / 2,
        elevation: 2,
        height: diameter,
        justifyContent: 'center',
        width: diameter,
        zIndex: 0,
      }}
      testID={props.testID}
    >
      <GlobalIconComponent set={iconSet} name={materialIcon} size={icon} color={labelColor} />
    </GlobalTouchableComponent>
  );
}

/**
 * The undefined entries among the colours show the theme's fallback next to a chosen colour.
 */
export const GlobalFloatingActionButtonComponent = makeDumbComponent<GlobalFloatingActionButtonProps>({
  name: 'GlobalFloatingActionButton',
  figmaId: 'FAB',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalFloatingActionButton),
  doc: "Carries a screen's primary or most common action. It stands in front of all the screen's content and is usually a circle with an icon in its centre.",
  mocks: {
    materialIcon: ['add', 'my-location'],
    size: ['medium', 'large'],
    backgroundColor: [undefined, colors.blue],
    labelColor: [undefined, colors.white],
    onPress: [() => {}],
    disabled: [false, true],
  },
});
