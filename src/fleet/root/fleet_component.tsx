/*
 * Lays out the frame of the fleet app: the navigator in a clipped area that takes the free height,
 * and the bottom navigation under it when the selector asks for it. The device's insets reach the
 * pages in two ways, as a safe area that allows for the bottom navigation and as a separate bottom
 * inset for the sheets. The navigator of the map's overview modal stands outside both providers
 * and outside the clipping.
 */
import { useMemo } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { clippedStyle } from '#device/screen/clipped_style.ts';
import { SafeAreaInsetsContext, useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import { FleetBottomNavComponent } from '#fleet/bottom_nav/fleet_bottom_nav_component.tsx';
import { FleetBottomSheetInset } from '#fleet/bottom_sheet/bottom_sheet_contexts.tsx';
import { FleetMapOverviewModalNavigatorComponent } from '#fleet/map/options/fleet_map_overview_modal_navigator_component.tsx';
import { selectFleetShouldShowBottomNav } from '#fleet/navigation/bottom_nav_selectors.ts';
import { FleetNavigatorComponent } from '#fleet/root/fleet_navigator_component.tsx';

function Fleet({ shouldShowBottomNav }: { readonly shouldShowBottomNav: boolean }) {
  // With a bottom inset of 34 and the navigation shown, pages read 0 while sheets still get 34.
  // Without the navigation both read 34.
  const insets = useSafeAreaInsets();
  // The bottom navigation covers the bottom inset itself.
  const pageInsets = useMemo(
    () => (shouldShowBottomNav ? { ...insets, bottom: 0 } : insets),
    [insets, shouldShowBottomNav],
  );
  return (
    <GlobalViewComponent style={flexOne}>
      <FleetMapOverviewModalNavigatorComponent />
      <GlobalViewComponent style={[flexOne, clippedStyle]}>
        <SafeAreaInsetsContext value={pageInsets}>
          <FleetBottomSheetInset value={insets.bottom}>
            <FleetNavigatorComponent />
          </FleetBottomSheetInset>
        </SafeAreaInsetsContext>
      </GlobalViewComponent>
      {shouldShowBottomNav && <FleetBottomNavComponent />}
    </GlobalViewComponent>
  );
}

export const FleetComponent = makeConnectedComponent({
  name: 'Fleet',
  component: Fleet,
  selectors: { shouldShowBottomNav: selectFleetShouldShowBottomNav },
  mapDispatchToProps: {},
  mocks: {},
});
