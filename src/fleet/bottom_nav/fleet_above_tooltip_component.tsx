/*
 * Wraps floating content and raises it by the height of the hint that the store currently shows
 * over "More". Once the hint is dismissed, the selector gives undefined and the content sinks
 * back.
 */
import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';
import { GlobalFloatingActionButtonComponent } from '#design_system/buttons/global_floating_action_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { MoreTooltip } from '#fleet/bottom_nav/more_tooltip_actions.ts';
import { hosTooltip, selectFleetMoreTooltip } from '#fleet/bottom_nav/more_tooltip_actions.ts';

interface Props {
  readonly tooltip: MoreTooltip | undefined;
  readonly style?: ViewStyle;
  readonly children?: ReactNode;
}

/** Lifts what floats in a tab's lower right corner, for as long as the hint over "More" lies there. */
function FleetAboveTooltip({ tooltip, style, children }: Props) {
  // The margin stands last in the list, so it replaces a `marginBottom` in the caller's style,
  // even when it is 0. With `hosTooltip` it is 52.
  return <GlobalViewComponent style={[style, { marginBottom: tooltip?.height ?? 0 }]}>{children}</GlobalViewComponent>;
}

export const FleetAboveTooltipComponent = makeConnectedComponent({
  name: 'FleetAboveTooltip',
  component: FleetAboveTooltip,
  selectors: { tooltip: selectFleetMoreTooltip },
  mapDispatchToProps: {},
  mocks: {
    tooltip: [undefined, hosTooltip],
    children: [<GlobalFloatingActionButtonComponent key="add" materialIcon="add" />],
  },
});
