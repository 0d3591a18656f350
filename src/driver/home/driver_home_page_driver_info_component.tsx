/*
 * Shows the current vehicle and the signed-in trailers on the home page, or a button for choosing
 * a vehicle when there is none. Store values arrive through the selectors at the bottom, and
 * presses go back out through two mapped navigation actions. The vehicle part and the trailer part
 * are decided separately, so trailers can be listed below the button. Both kinds of name go
 * through Names, which gives them the same look and lets them shrink.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { vgDirectConnectionIconTestIdPrefix } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import { DriverVgDirectConnectionIconComponent } from '#driver/gateway_link/driver_vg_direct_connection_icon_component.tsx';
import { selectDriverVgDirectConnectionMaterialIconNameForCurrentVehicle } from '#driver/gateway_link/driver_vg_direct_connection_icon_selectors.ts';
import type { VgIconName } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { selectDriverIsHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverSignedInTrailerNames } from '#driver/trailers/driver_trailers_selectors.ts';
import { selectDriverCurrentVehicleName, selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { navigateToPinnedVehiclePage, navigateToVehiclePicker } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends ThemedProps {
  readonly hasVehicle: boolean;
  /**
   * Used only in the branch where hasVehicle is true. It comes from a selector of its own, so the
   * type still allows a missing name, which is passed to Names unchanged.
   */
  readonly vehicleName: string | null | undefined;
  /**
   * An empty list leaves the whole row out. One name gets the singular label; two, such as "Reefer
   * 4" and "Dry van 12", get the plural label and the text "Reefer 4, Dry van 12".
   */
  readonly trailerNames: readonly string[];
  /**
   * Null leaves the icon out. Otherwise the name also ends the test ID, so "wifi" gives the shared
   * prefix followed by "wifi" and a test can tell which icon is showing.
   */
  readonly connectionIconName: VgIconName | null;
  readonly openVehiclePicker: () => void;
  /**
   * Bound to a long press; the vehicle row sets no handler for a plain tap. The arrow around the
   * call keeps the press event from being passed on as an argument.
   */
  readonly openPinnedVehiclePage: () => void;
}

function DriverHomePageDriverInfo(props: Props) {
  const { trailerNames, connectionIconName } = props;
  const { gray800 } = themedColors[props.theme];
  return (
    <GlobalViewComponent style={styles.block}>
      {props.hasVehicle ? (
        <GlobalTouchableComponent
          onLongPress={() => props.openPinnedVehiclePage()}
          style={styles.row}
          testID="driver-home-vehicle"
        >
          <GlobalTextComponent fontColor={gray800} fontSize="regular" id="reusable-noun-vehicle" />
          <Names>{props.vehicleName}</Names>
          {connectionIconName ? (
            <DriverVgDirectConnectionIconComponent
              name={connectionIconName}
              testID={vgDirectConnectionIconTestIdPrefix + connectionIconName}
            />
          ) : null}
        </GlobalTouchableComponent>
      ) : (
        <GlobalButtonComponent
          color="primary"
          label={{ id: 'reusable-prompt-selectAVehicle' }}
          onPress={props.openVehiclePicker}
          testID="driver-home-selectVehicle"
        />
      )}
      {trailerNames.length > 0 && (
        <GlobalViewComponent style={styles.row} testID="driver-home-trailers">
          <GlobalTextComponent
            fontColor={gray800}
            fontSize="regular"
            id={trailerNames.length > 1 ? 'reusable-noun-trailers' : 'reusable-noun-trailer'}
          />
          <Names>{trailerNames.join(', ')}</Names>
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * Takes any node, since the vehicle name may be null or undefined while the trailers come as one
 * joined string.
 */
function Names({ children }: { readonly children: ReactNode }) {
  return (
    <GlobalTextComponent
      fontSize="regular"
      fontWeight="medium"
      styleOverrideDesignSystemWithDesignerApproval={styles.names}
    >
      {children}
    </GlobalTextComponent>
  );
}

/**
 * React Native does not shrink flex children by default. Without flexShrink a long name would run
 * past the row's edge and push the connection icon out instead of wrapping.
 */
const styles = StyleSheet.create({
  block: { gap: distances.xs, paddingHorizontal: distances.regular, paddingTop: distances.small },
  row: { flexDirection: 'row', alignItems: 'center', gap: distances.xs },
  names: { flexShrink: 1 },
});

/**
 * The theme is not among the selectors; it comes from withTheme, which therefore has to wrap the
 * component before it is connected.
 */
export const DriverHomePageDriverInfoComponent = makeConnectedComponent({
  name: 'DriverHomePageDriverInfo',
  component: withTheme(DriverHomePageDriverInfo),
  selectors: {
    hasVehicle: selectDriverHasVehicle,
    vehicleName: selectDriverCurrentVehicleName,
    trailerNames: selectDriverSignedInTrailerNames,
    connectionIconName: selectDriverVgDirectConnectionMaterialIconNameForCurrentVehicle,
  },
  mapDispatchToProps: {
    // Calls the navigation with 0 and drops whatever the button passes to its press handler.
    openVehiclePicker: () => navigateToVehiclePicker(0),
    openPinnedVehiclePage: navigateToPinnedVehiclePage,
  },
  shouldFreezeComponent: selectDriverIsHomePageHidden,
  mocks: {
    hasVehicle: [true, false],
    vehicleName: ['Truck 18'],
    trailerNames: [['Reefer 4', 'Dry van 12'], ['Reefer 4'], []],
    connectionIconName: ['wifi', null],
  },
});
