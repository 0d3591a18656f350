/*
 * Draws the root of the driver app as siblings: a webview for the HOS calculations if its flag is
 * set, the home page unless `navigationMountsPageHistory` is set, and the navigator. Selectors
 * supply the four flags, and an effect calls `initReverseGeolocator` once the root is mounted.
 */
import { useDeferredValue, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { DriverHomePageComponent } from '#driver/home/driver_home_page_component.tsx';
import { DriverHosCalcWebviewComponent } from '#driver/hos/calculations/driver_hos_calc_webview_component.tsx';
import { DriverNavigatorComponent } from '#driver/root/driver_navigator_component.tsx';
import { selectDriverIsHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { driverInitReverseGeolocator } from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import {
  selectDriverHasLibcWebviewFix,
  selectDriverNavigationMountsPageHistory,
  selectDriverUseWebviewHosCalculations,
} from '#frame/feature_flags/driver_features_selectors.ts';

interface Props {
  readonly isHomePageHidden: boolean;
  readonly navigationMountsPageHistory: boolean;
  readonly useWebviewFeatureFlag: boolean;
  readonly hasLibcWebviewFix: boolean;
  readonly initReverseGeolocator: () => void;
}

/** The root of the driver app. The home page is built once and then only hidden, so that a return to it costs nothing. */
function Driver(props: Props) {
  const { initReverseGeolocator } = props;
  // The effect runs after the first commit and again only if the prop's identity changes, so a
  // render must not pass a new function each time.
  useEffect(() => initReverseGeolocator(), [initReverseGeolocator]);
  // Where the app starts on another page, that one is drawn first.
  const hasHomePage = useDeferredValue(true, !props.isHomePageHidden);
  // If the app starts with the home page hidden, `hasHomePage` is first false and the hidden view
  // is empty; a deferred render then turns it true and fills the view. If it starts on the home
  // page, the value is true at once.
  return (
    <>
      {props.useWebviewFeatureFlag && (
        <DriverHosCalcWebviewComponent
          key="DriverHosCalcWebviewComponent"
          hasLibcWebviewFix={props.hasLibcWebviewFix}
        />
      )}
      {!props.navigationMountsPageHistory && (
        <GlobalViewComponent style={props.isHomePageHidden ? styles.hidden : styles.shown}>
          {hasHomePage && <DriverHomePageComponent />}
        </GlobalViewComponent>
      )}
      <DriverNavigatorComponent />
    </>
  );
}

/**
 * `display: 'none'` takes the view out of the layout but leaves its components mounted, with their
 * state.
 */
const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });

export const DriverComponent = makeConnectedComponent({
  name: 'Driver',
  component: Driver,
  selectors: {
    isHomePageHidden: selectDriverIsHomePageHidden,
    navigationMountsPageHistory: selectDriverNavigationMountsPageHistory,
    useWebviewFeatureFlag: selectDriverUseWebviewHosCalculations,
    hasLibcWebviewFix: selectDriverHasLibcWebviewFix,
  },
  mapDispatchToProps: { initReverseGeolocator: driverInitReverseGeolocator },
  mocks: {},
});
