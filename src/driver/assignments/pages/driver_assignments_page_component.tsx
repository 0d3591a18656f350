import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import {
  driverPressAddShippingIds,
  driverPressAssignmentsDone,
  driverPressRemoveShippingId,
} from '#driver/assignments/driver_assignments_page_actions.ts';
import type { AssignmentsPageMode } from '#driver/assignments/driver_assignments_page_selectors.ts';
import { selectDriverAssignmentsPageMode } from '#driver/assignments/driver_assignments_page_selectors.ts';
import { AssignmentSection } from '#driver/assignments/pages/assignment_section.tsx';
import { DriverAssignmentRowComponent } from '#driver/assignments/pages/driver_assignment_row_component.tsx';
import { SvgAssignment } from '#driver/assignments/pages/svg_assignment.tsx';
import { driverCheckForNewAssignments } from '#driver/carrier_assignments/driver_carrier_assignments_actions.ts';
import { selectDriverHasReviewedCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import { selectDriverCurrentShippingIds } from '#driver/hos/charts/chart_shipping_ids_selectors.ts';
import { selectDriverAssignmentsShouldShowShippingIds } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { DriverOdometerRowComponent } from '#driver/odometer/driver_odometer_row_component.tsx';
import { selectDriverOrgHasTrailerSelectionEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverAppOrDriverPinnedVehicleId } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';
import { driverSetTrailerIsPending } from '#driver/trailers/driver_trailers_actions.ts';
import { selectDriverTrailersToSignIn } from '#driver/trailers/driver_trailers_selectors.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import { mockDriverTrailersState } from '#driver/trailers/mock_trailers.ts';
import { DriverAssignmentAddItemRowComponent } from '#driver/trailers/picker/driver_assignment_add_item_row_component.tsx';
import { selectDriverMaySelectAnotherTrailer } from '#driver/trailers/trailer_list_selectors.ts';
import { VehiclePickerTab } from '#driver/vehicle_picker/vehicle_picker_constants.ts';
import { selectDriverCurrentVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { mangoTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import { DriverWizardNavbarComponent } from '#driver/wizards/driver_wizard_navbar_component.tsx';
import { selectDriverHasProfessionalMileageLogging } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToAssignmentsReviewPage,
  navigateToTrailerPickerPage,
  navigateToVehiclePicker,
} from '#navigation/navigate_to_driver_actions.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly mode: AssignmentsPageMode;
  readonly hasReviewedAssignment: boolean;
  readonly vehicle: DriverVehicle | undefined;
  readonly pinnedVehicleId: number;
  readonly showsOdometer: boolean;
  readonly showsTrailers: boolean;
  readonly trailers: readonly DriverTrailerResult[];
  readonly mayAddTrailer: boolean;
  readonly showsShippingIds: boolean;
  readonly shippingIds: readonly string[];
  readonly checkForNewAssignments: () => void;
  readonly onReview: () => void;
  readonly onSelectVehicle: () => void;
  readonly onAddTrailer: () => void;
  readonly onRemoveTrailer: (trailerId: number) => void;
  readonly onAddShippingId: () => void;
  readonly onRemoveShippingId: (index: number) => void;
  readonly onDone: () => void;
}

/** Everything that belongs to the trip: the vehicle with its odometer, the trailers and the shipping ids. */
function DriverAssignmentsPage(props: Props) {
  const { mode, checkForNewAssignments, translate } = props;
  useEffect(() => checkForNewAssignments(), [checkForNewAssignments]);
  const isWhole = mode === 'whole';
  return (
    <GlobalPageComponent testID="DriverAssignmentsPage">
      <GlobalInteractableComponent interactionId={KorvaneDriverPaths.assignments} />
      {isWhole ? (
        <GlobalNavbarComponent title={translate('hos-label-assignments')} />
      ) : (
        <DriverWizardNavbarComponent
          title={translate(mode === 'trailersStep' ? 'hos-label-addTrailers' : 'hos-label-addShippingIds')}
        />
      )}
      <ScrollView>
        {isWhole && !props.hasReviewedAssignment && <NewAssignmentBanner {...props} />}
        {isWhole && <Vehicle {...props} />}
        {isWhole && props.showsOdometer && (
          <AssignmentSection title={translate('reusable-noun-odometer')}>
            <DriverOdometerRowComponent />
          </AssignmentSection>
        )}
        {props.showsTrailers && (isWhole || mode === 'trailersStep') && <Trailers {...props} />}
        {props.showsShippingIds && (isWhole || mode === 'shippingIdsStep') && <ShippingIds {...props} />}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{ label: { id: 'reusable-adj-done' }, onPress: props.onDone, testID: 'driver-assignments-done' }}
      />
    </GlobalPageComponent>
  );
}

function NewAssignmentBanner({ onReview, theme }: Props) {
  const { blue } = themedColors[theme];
  return (
    <GlobalTouchableComponent
      onPress={onReview}
      style={styles[theme].banner}
      testID="driver-assignments-new-assignment"
    >
      <SvgAssignment height={iconSizes.xl} width={iconSizes.xl} />
      <GlobalTextComponent
        fontColor={blue}
        fontSize="regular"
        fontWeight="medium"
        id="assignments-label-newAssignment"
        styleOverrideDesignSystemWithDesignerApproval={flexOne}
      />
      <GlobalIconComponent color={blue} name="chevron-right" set="MaterialIcon" size={iconSizes.medium} />
    </GlobalTouchableComponent>
  );
}

function Vehicle({ vehicle, pinnedVehicleId, onSelectVehicle, translate }: Props) {
  const testID = 'driver-assignments-vehicle';
  return (
    <AssignmentSection title={translate('reusable-noun-vehicle')}>
      {vehicle ? (
        <GlobalNavRowComponent
          disabled={vehicle.id === pinnedVehicleId}
          header={vehicle.name}
          onPress={onSelectVehicle}
          testID={testID}
        />
      ) : (
        <DriverAssignmentAddItemRowComponent
          label={translate('hos-label-selectVehicle')}
          onPress={onSelectVehicle}
          testID={testID}
        />
      )}
    </AssignmentSection>
  );
}

function Trailers({ mode, trailers, mayAddTrailer, onAddTrailer, onRemoveTrailer, translate }: Props) {
  return (
    <AssignmentSection title={mode === 'whole' ? translate('reusable-noun-trailers') : undefined}>
      {trailers.map(({ trailer }) => (
        <DriverAssignmentRowComponent
          key={trailer.id}
          label={trailer.name}
          onPress={() => onRemoveTrailer(trailer.id)}
        />
      ))}
      {mayAddTrailer && (
        <DriverAssignmentAddItemRowComponent
          label={`+ ${translate('hos-label-addTrailer')}`}
          onPress={onAddTrailer}
          testID="driver-assignments-add-trailer"
        />
      )}
    </AssignmentSection>
  );
}

function ShippingIds({ mode, shippingIds, onAddShippingId, onRemoveShippingId, translate }: Props) {
  return (
    <AssignmentSection title={mode === 'whole' ? translate('hos-label-shippingIds') : undefined}>
      {shippingIds.map((shippingId, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list may hold an id twice
        <DriverAssignmentRowComponent key={index} label={shippingId} onPress={() => onRemoveShippingId(index)} />
      ))}
      <DriverAssignmentAddItemRowComponent
        label={`+ ${translate('hos-label-addShippingId')}`}
        onPress={onAddShippingId}
        testID="driver-assignments-add-shipping-id"
      />
    </AssignmentSection>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    banner: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: distances.regular,
      backgroundColor: colors.blue100,
      paddingHorizontal: distances.xl,
      paddingVertical: distances.small,
    },
  }),
);

export const DriverAssignmentsPageComponent = makeConnectedComponent({
  name: 'DriverAssignmentsPage',
  component: withTranslate(withTheme(DriverAssignmentsPage)),
  selectors: {
    mode: selectDriverAssignmentsPageMode,
    hasReviewedAssignment: selectDriverHasReviewedCarrierAssignment,
    vehicle: selectDriverCurrentVehicle,
    pinnedVehicleId: selectDriverAppOrDriverPinnedVehicleId,
    showsOdometer: selectDriverHasProfessionalMileageLogging,
    showsTrailers: selectDriverOrgHasTrailerSelectionEnabled,
    trailers: selectDriverTrailersToSignIn,
    mayAddTrailer: selectDriverMaySelectAnotherTrailer,
    showsShippingIds: selectDriverAssignmentsShouldShowShippingIds,
    shippingIds: selectDriverCurrentShippingIds,
  },
  mapDispatchToProps: {
    checkForNewAssignments: driverCheckForNewAssignments,
    onReview: navigateToAssignmentsReviewPage,
    onSelectVehicle: () => navigateToVehiclePicker(VehiclePickerTab.vehicles),
    onAddTrailer: navigateToTrailerPickerPage,
    onRemoveTrailer: (trailerId: number) => driverSetTrailerIsPending([trailerId, false]),
    onAddShippingId: driverPressAddShippingIds,
    onRemoveShippingId: (index: number) => driverPressRemoveShippingId({ index }),
    onDone: driverPressAssignmentsDone,
  },
  mocks: {
    mode: ['whole', 'trailersStep', 'shippingIdsStep'],
    hasReviewedAssignment: [false, true],
    vehicle: [mangoTeaVehicle, undefined],
    pinnedVehicleId: [0, mangoTeaVehicle.id],
    showsOdometer: [true, false],
    showsTrailers: [true, false],
    trailers: [mockDriverTrailersState.results.slice(0, 2), []],
    mayAddTrailer: [true, false],
    showsShippingIds: [true, false],
    shippingIds: [['BOL-4471', 'BOL-4472'], []],
  },
});
