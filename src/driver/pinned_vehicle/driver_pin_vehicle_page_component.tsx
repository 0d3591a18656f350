/*
 * Shows a switch that pins the device to the vehicle the driver is in, or releases it. The
 * connected component at the end feeds the page from the store and turns its callbacks into
 * dispatched actions; the page keeps no state of its own. A press therefore changes the pin in the
 * store first, and the switch moves when the new id comes back as a prop.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { selectDriverCurrentDriverHasPermanentVehicleAssignment } from '#accounts/driver_current_drivers_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  driverPinAppToVehicle,
  driverUnpinAppFromVehicle,
} from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import { selectDriverAppOrDriverPinnedVehicleId } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';
import { selectDriverCurrentVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { mangoTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly vehicle: DriverVehicle | undefined;
  /**
   * The merged id from the selectors, so it may come from the driver's record and not from the
   * device; 0 without a pin.
   */
  readonly pinnedVehicleId: number;
  /** The office has given the driver his vehicle, and only the office changes that. */
  readonly hasPermanentAssignment: boolean;
  readonly onPin: (vehicleId: number) => void;
  readonly onUnpin: () => void;
  readonly onBack: () => void;
}

/**
 * The navbar stays outside the content, so the driver can go back from the two empty states as
 * well.
 */
function DriverPinVehiclePage(props: Props) {
  return (
    <GlobalPageComponent testID="DriverPinVehiclePage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={props.onBack} title="" />
      <Content {...props} />
    </GlobalPageComponent>
  );
}

/**
 * The order of the checks matters: without a vehicle there is no id to pin and no name to show,
 * and a permanent assignment must end here before the switch is offered.
 */
function Content({ vehicle, pinnedVehicleId, hasPermanentAssignment, onPin, onUnpin, theme, translate }: Props) {
  if (!vehicle) return <GlobalEmptyStateComponent label={translate('vehiclePin-message-mustHaveVehicleSelected')} />;
  if (hasPermanentAssignment)
    return <GlobalEmptyStateComponent label={translate('vehiclePin-message-contactFleetManager')} />;
  // Compares with the vehicle the driver is in now. With a pin on 5 and the driver in 8 the switch
  // is off, and a press pins 8 in place of 5, since the state has room for one id. Unpinning is
  // thus offered only from within the pinned vehicle.
  const isPinned = vehicle.id === pinnedVehicleId;
  // Both texts receive the vehicle's name, so either translation may mention it.
  const explanation = isPinned
    ? 'vehiclePin-message-deviceLockedToVehicle'
    : 'vehiclePin-prompt-associateDeviceWithSelectedVehicle';
  return (
    <ScrollView>
      <GlobalSelectableRowComponent
        header={translate('vehiclePin-prompt-lockDevice')}
        onPress={() => (isPinned ? onUnpin() : onPin(vehicle.id))}
        selectState={isPinned ? 'selected' : 'unselected'}
        style="switch"
        subheaders={[translate(explanation, { vehicleName: vehicle.name })]}
        testID="driver-pin-vehicle-switch"
      />
      <GlobalHorizontalDividerComponent />
      <GlobalViewComponent style={styles.note}>
        <GlobalTextComponent
          fontColor={themedColors[theme].gray800}
          fontSize="small"
          id="pinVehicle-message-canBeClaimed"
        />
      </GlobalViewComponent>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ note: { padding: distances.xl } });

/**
 * The mocks cover each branch of the content: no vehicle, a permanent assignment, and the switch
 * both off, with id 0, and on, with the id of the mock vehicle.
 */
export const DriverPinVehiclePageComponent = makeConnectedComponent({
  name: 'DriverPinVehiclePage',
  component: withTranslate(withTheme(DriverPinVehiclePage)),
  selectors: {
    vehicle: selectDriverCurrentVehicle,
    pinnedVehicleId: selectDriverAppOrDriverPinnedVehicleId,
    hasPermanentAssignment: selectDriverCurrentDriverHasPermanentVehicleAssignment,
  },
  mapDispatchToProps: {
    onPin: driverPinAppToVehicle,
    onUnpin: driverUnpinAppFromVehicle,
    onBack: popNavigationCallback,
  },
  mocks: {
    vehicle: [mangoTeaVehicle, undefined],
    pinnedVehicleId: [0, mangoTeaVehicle.id],
    hasPermanentAssignment: [false, true],
  },
});
