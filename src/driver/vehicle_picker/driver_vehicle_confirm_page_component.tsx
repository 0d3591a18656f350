import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { truthyGuard } from '#core/values/lists.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import {
  selectDriverPendingVehicleHotspotWarning,
  selectDriverPendingVehicleIsDoubtful,
} from '#driver/vehicle_picker/vehicle_picker_selectors.ts';
import { DriverClosePageComponent } from '#driver/vehicles/close_page_component.tsx';
import { DriverQuestionPageComponent } from '#driver/vehicles/driver_question_page_component.tsx';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { mockVehicleFull, mockVehicleMinimal } from '#driver/vehicles/mock_vehicles.ts';
import { driverCancelPendingVehicle, driverConfirmPendingVehicle } from '#driver/vehicles/vehicle_pages_actions.ts';
import { selectDriverPendingSelectedVehicle } from '#driver/vehicles/vehicle_selection_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

interface Props extends ThemedProps {
  readonly currentPage: string;
  readonly vehicle: Pick<DriverVehicle, 'name' | 'vehicleInfo'> | undefined;
  readonly hotspotWarning: ReturnType<typeof selectDriverPendingVehicleHotspotWarning>;
  readonly isDoubtful: boolean;
  readonly onConfirm: () => void;
  readonly onCancel: () => void;
}

function DriverVehicleConfirmPage(props: Props) {
  const { vehicle, hotspotWarning, theme } = props;
  if (!vehicle) return <DriverClosePageComponent page={KorvaneDriverPaths.vehicleConfirm} />;
  const colors = themedColors[theme];
  const { make, model, year } = vehicle.vehicleInfo;
  return (
    <DriverQuestionPageComponent
      primary={{
        label: { id: 'reusable-verb-confirm' },
        onPress: props.onConfirm,
        accessibilityLabel: 'vehiclePicker_confirmSelection_button',
        testID: 'driver-vehicle-confirm',
      }}
      secondary={{
        label: { id: 'reusable-verb-cancel' },
        onPress: props.onCancel,
        accessibilityLabel: 'vehiclePicker_cancelSelection_button',
        testID: 'driver-vehicle-cancel',
      }}
      testID="DriverVehicleConfirmPage"
    >
      <GlobalInteractableComponent interactionId={KorvaneDriverPaths.vehicleConfirm} />
      <GlobalTextComponent
        fontSize="large"
        fontWeight="medium"
        id="vehiclePicker-prompt-confirmSelection"
        textAlign="center"
      />
      <GlobalTextComponent
        dangerouslyInjectUntranslatedText={vehicle.name}
        fontColor={colors.blue}
        fontSize="xxxl"
        fontWeight="bold"
        textAlign="center"
      />
      {make !== '' && model !== '' && (
        <GlobalViewComponent style={styles.makeAndModel}>
          <GlobalTextComponent
            fontColor={colors.gray800}
            fontSize="small"
            id="reusable-noun-makeModel"
            textAlign="center"
          />
          <GlobalTextComponent fontSize="regular" textAlign="center">
            {[year, make, model].filter(truthyGuard).join(' ')}
          </GlobalTextComponent>
        </GlobalViewComponent>
      )}
      {hotspotWarning && (
        <GlobalViewComponent style={bannerStyles[theme].hotspot} testID="driver-vehicle-hotspot-banner">
          <GlobalTextComponent fontSize="small" {...hotspotWarning} />
        </GlobalViewComponent>
      )}
      {props.isDoubtful ? (
        <GlobalViewComponent style={styles.doubt}>
          <GlobalIconComponent color={colors.orange} name="warning" set="MaterialIcon" size={iconSizes.large} />
          <GlobalTextComponent fontSize="regular" id="confirm-select-nonSuggested-vehicle" textAlign="center" />
        </GlobalViewComponent>
      ) : (
        <>
          <GlobalHorizontalDividerComponent />
          <GlobalTextComponent
            fontColor={colors.gray800}
            fontSize="regular"
            id="vehiclePicker-warning-inaccurateDrivingLogs"
            textAlign="center"
          />
        </>
      )}
    </DriverQuestionPageComponent>
  );
}

/** The pending vehicle goes while the page slides away, which keeps what it showed. */
const isLeaving = (_: Props, { currentPage }: Props) => currentPage !== KorvaneDriverPaths.vehicleConfirm;

const styles = StyleSheet.create({
  makeAndModel: { gap: distances.xxs },
  doubt: { alignItems: 'center', gap: distances.xs, marginTop: distances.regular },
});

const bannerStyles = createThemedObject((colors) =>
  StyleSheet.create({
    hotspot: { backgroundColor: colors.amber100, borderRadius: borderRadii.medium, padding: distances.regular },
  }),
);

export const DriverVehicleConfirmPageComponent = makeConnectedComponent({
  name: 'DriverVehicleConfirmPage',
  component: withTheme(memo(DriverVehicleConfirmPage, isLeaving)),
  selectors: {
    currentPage: selectDriverCurrentPath,
    vehicle: selectDriverPendingSelectedVehicle,
    hotspotWarning: selectDriverPendingVehicleHotspotWarning,
    isDoubtful: selectDriverPendingVehicleIsDoubtful,
  },
  mapDispatchToProps: { onConfirm: driverConfirmPendingVehicle, onCancel: driverCancelPendingVehicle },
  mocks: {
    currentPage: [KorvaneDriverPaths.vehicleConfirm],
    vehicle: [mockVehicleMinimal, mockVehicleFull],
    hotspotWarning: [
      undefined,
      { id: 'vehiclePicker-warning-almostOutOfHotspotData', variables: { remainingData: 50 } },
      { id: 'vehiclePicker-warning-outOfHotspotData' },
    ],
    isDoubtful: [false, true],
  },
});
