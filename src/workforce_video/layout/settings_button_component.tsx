/*
 * Shows the three dots that open the settings drawer. A press turns on the
 * isShowingWorkforceSettings toggle in the store, and the app's root component, which reads that
 * state, opens the drawer and turns the toggle off again on closing.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { hitSlops, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';

const { small } = hitSlops;
/**
 * Widens the area that takes touches on all four sides without changing the layout. Standing
 * outside the component, it stays one object across renders.
 */
const hitSlop = { top: small, bottom: small, left: small, right: small };

function WorkforceVideoSettingsButton({ onPress, theme }: { readonly onPress: () => void } & ThemedProps) {
  return (
    <GlobalTouchableComponent hitSlop={hitSlop} onPress={onPress} testID="sites-settings">
      <GlobalIconComponent
        color={themedColors[theme].gray500}
        name="dots-three-horizontal"
        set="Entypo"
        size={iconSizes.large}
      />
    </GlobalTouchableComponent>
  );
}

/**
 * The wrapping arrow function drops whatever arguments the press passes. The toggle's name must
 * match the one the root component switches off.
 */
export const WorkforceVideoSettingsButtonComponent = makeConnectedComponent({
  name: 'WorkforceVideoSettingsButton',
  component: withTheme(WorkforceVideoSettingsButton),
  selectors: {},
  mapDispatchToProps: { onPress: () => globalToggleOn('isShowingWorkforceSettings') },
  mocks: { onPress: [() => {}] },
});
