/*
 * Draws a small pill, an icon followed by a label, that floats centred near the top of its
 * container and passes a press on to its caller. The strip around the pill spans the container's
 * width but lets touches beside the pill through. Nothing is remembered between renders: icon,
 * label and handler come from the props, and the colors are fixed instead of themed.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { GlobalFloatingContentNotificationButtonProps } from '#design_system/notices/notices_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { distances, hitSlops, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { buttonShadow } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

/** The button looks the same by day and by night. */
function GlobalFloatingContentNotificationButton(props: GlobalFloatingContentNotificationButtonProps) {
  // The handler is optional by its type, and the pill is drawn alike without one.
  return (
    // The list beside the button stays within reach.
    <GlobalViewComponent pointerEvents="box-none" style={styles.strip}>
      <GlobalTouchableComponent
        hitSlop={hitSlop}
        onPress={props.onPress}
        style={styles.button}
        testID="global-floating-content-notification-button"
      >
        <GlobalIconComponent
          set="MaterialIcon"
          name={props.materialIcon}
          color={colors.white}
          size={iconSizes.medium}
          style={styles.icon}
        />
        <GlobalTextComponent fontColor={colors.white} fontSize="small" fontWeight="medium">
          {props.label}
        </GlobalTextComponent>
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

const { small } = hitSlops;
/**
 * Made once for the module, so each render hands over the same object.
 */
const hitSlop = { top: small, bottom: small, left: small, right: small };

/**
 * The strip is absolute, so it takes no room in the layout, and with `left` and `right` at 0 it is
 * as wide as its container, which lets `alignItems` centre the pill. `buttonShadow` is spread
 * first, so the button's own values, such as `elevation: 2`, win over those of the fragment.
 */
const styles = StyleSheet.create({
  strip: { alignItems: 'center', left: 0, position: 'absolute', right: 0, top: distances.xs, zIndex: 1 },
  button: {
    ...buttonShadow,
    alignItems: 'center',
    backgroundColor: colors.blue,
    borderRadius: 20,
    elevation: 2,
    flexDirection: 'row',
    justifyContent: 'center',
    paddingHorizontal: distances.regular,
    paddingVertical: distances.xs,
  },
  icon: { marginRight: distances.xs },
});

export const GlobalFloatingContentNotificationButtonComponent =
  makeDumbComponent<GlobalFloatingContentNotificationButtonProps>({
    name: 'GlobalFloatingContentNotificationButton',
    component: GlobalFloatingContentNotificationButton,
    doc: 'Tells that there is new content. A small pill with an icon and a label, which floats in front of all that the screen shows.',
    mocks: { onPress: [() => {}], materialIcon: ['arrow-upward'], label: ['1 new message', '12 new alerts'] },
  });
