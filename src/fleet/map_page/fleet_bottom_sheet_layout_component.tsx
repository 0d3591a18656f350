import { useContext } from 'react';
import type { RootState } from '#app/root_state.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { BottomSheetContext } from '#design_system/themes/bottom_sheet_context.tsx';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import { globalBottomSheetSnapped, globalSnapBottomSheet } from '#fleet/bottom_sheet/bottom_sheet_actions.ts';
import { NO_SNAP_TARGET } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import { FleetBottomSheetInset } from '#fleet/bottom_sheet/bottom_sheet_contexts.tsx';
import {
  selectFleetBottomSheetSnapPoint,
  selectFleetBottomSheetSnapTarget,
} from '#fleet/bottom_sheet/bottom_sheet_selectors.ts';
import type { FleetBottomSheetLayoutProps } from '#fleet/bottom_sheet/fleet_bottom_sheet_layout.tsx';
import { FleetBottomSheetLayout } from '#fleet/bottom_sheet/fleet_bottom_sheet_layout.tsx';
import {
  selectFleetBottomSheetIsDisabled,
  selectFleetMapViewIsLoading,
} from '#fleet/map_page/overview_sheet_selectors.ts';
import { selectFleetNeedsBottomNav } from '#fleet/navigation/bottom_nav_selectors.ts';
import { selectFleetMapOverviewModal } from '#fleet/navigation/fleet_route_selectors.ts';
import { globalRegisterAnimation } from '#frame/animation/animation_actions.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';

type SetHere = 'appHeight' | 'topInset' | 'bottomInset';

interface Props extends Omit<FleetBottomSheetLayoutProps, SetHere> {
  readonly appLayout: { readonly width: number; readonly height: number };
}

function FleetBottomSheet({ appLayout: { width, height }, ...sheet }: Props) {
  const { top } = useSafeAreaInsets();
  const bottomInset = useContext(FleetBottomSheetInset);
  if (height === 0) return null;
  return (
    <BottomSheetContext value>
      {/* Each change of layout sets the stored position anew, and only a new sheet starts from there. */}
      <FleetBottomSheetLayout
        {...sheet}
        appHeight={height}
        bottomInset={bottomInset}
        key={`${width} ${height}`}
        topInset={top}
      />
    </BottomSheetContext>
  );
}

export const FleetBottomSheetLayoutComponent = makeConnectedComponent({
  name: 'FleetBottomSheetLayout',
  component: withTheme(FleetBottomSheet),
  selectors: {
    appLayout: selectGlobalAppLayout,
    snapPoint: selectFleetBottomSheetSnapPoint,
    snapTarget: selectFleetBottomSheetSnapTarget,
    isDisabled: selectFleetBottomSheetIsDisabled,
    hasBottomNav: selectFleetNeedsBottomNav,
    isLoading: selectFleetMapViewIsLoading,
    isCovered: (state: RootState) => selectFleetMapOverviewModal(state) !== null,
  },
  mapDispatchToProps: {
    registerAnimation: globalRegisterAnimation,
    onSnapped: globalBottomSheetSnapped,
    requestSnap: globalSnapBottomSheet,
  },
  mocks: {
    appLayout: [{ width: 360, height: 400 }],
    snapPoint: [200, 0],
    snapTarget: [NO_SNAP_TARGET],
    isDisabled: [false, true],
    hasBottomNav: [false],
    isLoading: [false, true],
    isCovered: [true],
    children: [<GlobalPlaceholderComponent description="content" key="content" />],
  },
});
