/*
 * Shows the page on which a driver picks a vehicle, a trailer or both, and sends away a driver who
 * has no access to it. Access is checked first: without it the page draws nothing, goes home and
 * asks for the pinned vehicle. Otherwise the content value chooses both the title and what stands
 * below it, which is two tabs, a single list or nothing. Back, done and sign-out are passed on as
 * actions, and the page keeps no state of its own.
 */
import { useEffect } from 'react';
import { driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { selectDriverCurrentDriverIdxForVehiclePicker } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { DriverTrailerListComponent } from '#driver/trailers/picker/driver_trailer_list_component.tsx';
import { selectDriverHasAccessToVehiclePickerPage } from '#driver/vehicle_picker/driver_page_access_selectors.ts';
import { DriverVehicleListComponent } from '#driver/vehicle_picker/driver_vehicle_list_component.tsx';
import { makeVehiclePickerPath } from '#driver/vehicle_picker/vehicle_picker_constants.ts';
import type { VehiclePickerContent } from '#driver/vehicle_picker/vehicle_picker_selectors.ts';
import { selectDriverVehiclePickerContent } from '#driver/vehicle_picker/vehicle_picker_selectors.ts';
import {
  driverPressVehiclePickerBack,
  driverPressVehiclePickerDone,
  driverReturnToPinnedVehicle,
} from '#driver/vehicles/vehicle_pages_actions.ts';
import { selectDriverVehicleSelectionCancellationCount } from '#driver/vehicles/vehicle_selection_selectors.ts';
import { DriverWizardNavbarComponent } from '#driver/wizards/driver_wizard_navbar_component.tsx';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { selectDriverHasRovenhillFF } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalPopNavigationTo } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly hasAccess: boolean;
  readonly content: VehiclePickerContent;
  readonly tabIdx: number;
  /**
   * Serves as the key of the tab view and nothing else. A list that is shown without tabs is not
   * restarted by it.
   */
  readonly cancellationCount: number;
  readonly isInWizard: boolean;
  /**
   * Has an effect in a wizard alone, since the plain navbar has a back button and no sign-out.
   */
  readonly offersSignOut: boolean;
  readonly goHome: () => void;
  readonly returnToPinnedVehicle: () => void;
  readonly onBack: () => void;
  readonly onDone: () => void;
  readonly onSignOut: () => void;
}

/**
 * With nothing to pick the page still needs a title and borrows the one for trailers. The
 * satisfies clause turns a content value without a title into a type error, while the keys keep
 * their literal types.
 */
const titles = {
  tabs: 'reusable-verb-select',
  vehicles: 'hos-label-selectVehicle',
  trailers: 'hos-label-selectTrailer',
  nothing: 'hos-label-selectTrailer',
} as const satisfies Record<VehiclePickerContent, TranslationKey>;

function DriverVehiclePickerPage(props: Props) {
  const { hasAccess, goHome, returnToPinnedVehicle } = props;
  // Going home comes first because returning to the pinned vehicle can open a page of its own,
  // such as the conflict warning, and going home afterwards would leave that page again. The
  // effect also runs when access is lost while the page is open. Both callbacks are dependencies,
  // so a change of their identity would repeat the whole redirect.
  useEffect(() => {
    if (hasAccess) return;
    goHome();
    // For a driver who has lost the pinned vehicle, or has left it to another, there is no other way into a vehicle.
    returnToPinnedVehicle();
  }, [hasAccess, goHome, returnToPinnedVehicle]);
  // Stands after the effect, since React needs the same hooks on each render and the effect is
  // what leads the driver away.
  if (!hasAccess) return null;

  const title = props.translate(titles[props.content]);
  return (
    <GlobalPageComponent testID="DriverVehiclePickerPage">
      {props.isInWizard ? (
        <DriverWizardNavbarComponent onSignOut={props.offersSignOut ? props.onSignOut : undefined} title={title} />
      ) : (
        <GlobalNavbarComponent leftButton="<" leftButtonOnPress={props.onBack} title={title} />
      )}
      <GlobalViewComponent style={flexOne}>
        <GlobalLazyComponent>
          <Lists {...props} />
        </GlobalLazyComponent>
      </GlobalViewComponent>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-adj-done' },
          onPress: props.onDone,
          accessibilityLabel: 'driverVehiclePickerPage_done_button',
          testID: 'driver-vehicle-picker-done',
        }}
      />
    </GlobalPageComponent>
  );
}

/**
 * The first three kinds of content return early, so the tab view is reached with 'tabs' alone.
 * There the selected tab comes from the route and not from local state, and makeVehiclePickerPath
 * makes the route for a tab.
 */
function Lists({ content, tabIdx, cancellationCount, translate }: Props) {
  if (content === 'nothing') return null;
  if (content === 'vehicles') return <DriverVehicleListComponent />;
  if (content === 'trailers') return <DriverTrailerListComponent />;
  // The order is part of the routes: index 0 is the vehicle list and index 1 the trailer list.
  // Swapping them would make existing paths open the other list.
  const tabs = [
    { title: translate('reusable-noun-vehicle'), element: <DriverVehicleListComponent /> },
    { title: translate('reusable-noun-trailer'), element: <DriverTrailerListComponent /> },
  ];
  // The key: after a cancelled pick the lists start afresh, without a search text and with new positions.
  return (
    <GlobalTabViewComponent
      key={cancellationCount}
      currentTabIdx={tabIdx}
      genTabRoute={makeVehiclePickerPath}
      tabs={tabs}
    />
  );
}

export const DriverVehiclePickerPageComponent = makeConnectedComponent({
  name: 'DriverVehiclePickerPage',
  component: withTranslate(DriverVehiclePickerPage),
  selectors: {
    hasAccess: selectDriverHasAccessToVehiclePickerPage,
    content: selectDriverVehiclePickerContent,
    tabIdx: selectDriverCurrentDriverIdxForVehiclePicker,
    cancellationCount: selectDriverVehicleSelectionCancellationCount,
    isInWizard: selectDriverCurrentWizardIsActive,
    offersSignOut: selectDriverHasRovenhillFF,
  },
  mapDispatchToProps: {
    // Binds the target path, so the effect can call it without arguments.
    goHome: () => globalPopNavigationTo(KorvaneDriverPaths.home),
    returnToPinnedVehicle: driverReturnToPinnedVehicle,
    onBack: driverPressVehiclePickerBack,
    onDone: driverPressVehiclePickerDone,
    onSignOut: driverStartNextAuthFlow,
  },
  // On any other page the tab reads 0, and this one would change its tab while it slides away.
  shouldFreezeComponent: (state) => selectDriverCurrentPath(state) !== KorvaneDriverPaths.vehiclePicker,
  mocks: {
    hasAccess: [true],
    content: ['tabs', 'vehicles', 'trailers', 'nothing'],
    tabIdx: [0, 1],
    cancellationCount: [0],
    isInWizard: [false, true],
    offersSignOut: [false, true],
  },
});
