import { useLayoutEffect } from 'react';
import { ScrollView } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import {
  driverAssignmentsReviewInit,
  driverAssignmentsReviewOnAccept,
  driverAssignmentsReviewOnReject,
  driverAssignmentsReviewToggleShippingDoc,
  driverAssignmentsReviewToggleTrailer,
  driverAssignmentsReviewToggleVehicle,
} from '#driver/assignments/driver_assignments_review_actions.ts';
import {
  selectDriverAssignmentsReview,
  selectDriverAssignmentsReviewOfferKey,
} from '#driver/assignments/driver_assignments_review_selectors.ts';
import type { DriverAssignmentsReviewState } from '#driver/assignments/driver_assignments_review_state.ts';
import {
  mockDriverAssignmentsReviewState,
  numSelected,
  shippingDocSelectionStateAtIndex,
  trailerSelectionStateAtIndex,
} from '#driver/assignments/driver_assignments_review_state.ts';
import { AssignmentSection } from '#driver/assignments/pages/assignment_section.tsx';
import { DriverAssignmentsReviewRowComponent } from '#driver/assignments/pages/driver_assignments_review_row_component.tsx';
import { selectDriverCarrierAssignmentShippingDocs } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import { selectDriverOrgHasTrailerSelectionEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverTrailersForAssignmentsReview } from '#driver/trailers/driver_trailers_selectors.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import { mockDriverTrailersState } from '#driver/trailers/mock_trailers.ts';
import { selectDriverVehicleForAssignmentsReview } from '#driver/vehicles/driver_vehicles_selectors.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { mangoTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import { DriverWizardNavbarComponent } from '#driver/wizards/driver_wizard_navbar_component.tsx';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToAssignmentsPage } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends TranslateProps {
  readonly offerKey: string;
  readonly vehicle: DriverVehicle | undefined;
  readonly trailers: readonly DriverTrailerResult[];
  readonly showsTrailers: boolean;
  readonly shippingIds: readonly string[];
  readonly review: DriverAssignmentsReviewState;
  readonly isInWizard: boolean;
  readonly layOutTicks: (lengths: { readonly trailersLength: number; readonly shippingDocsLength: number }) => void;
  readonly onToggleVehicle: () => void;
  readonly onToggleTrailer: (place: { readonly index: number }) => void;
  readonly onToggleShippingId: (place: { readonly index: number }) => void;
  readonly onAccept: () => void;
  readonly onReject: () => void;
  readonly onCancel: () => void;
}

/** The driver ticks what is right of the carrier's assignment. */
function DriverAssignmentsReviewPage(props: Props) {
  const { offerKey, vehicle, trailers, shippingIds, review, layOutTicks, translate } = props;
  // Before the screen is painted, which would show the former ticks beside other items.
  // biome-ignore lint/correctness/useExhaustiveDependencies: as many other items need new ticks too
  useLayoutEffect(() => {
    layOutTicks({ trailersLength: trailers.length, shippingDocsLength: shippingIds.length });
  }, [offerKey, trailers.length, shippingIds.length, layOutTicks]);

  const title = translate('hos-label-reviewAssignments');
  return (
    <GlobalPageComponent testID="DriverAssignmentsReviewPage">
      {props.isInWizard ? (
        <DriverWizardNavbarComponent title={title} />
      ) : (
        <GlobalNavbarComponent
          leftButton={translate('reusable-verb-cancel')}
          leftButtonOnPress={props.onCancel}
          title={title}
        />
      )}
      <ScrollView>
        {vehicle && (
          <AssignmentSection title={translate('reusable-noun-vehicle')}>
            <DriverAssignmentsReviewRowComponent
              label={vehicle.name}
              onPress={props.onToggleVehicle}
              selected={review.vehicle}
            />
          </AssignmentSection>
        )}
        {props.showsTrailers && trailers.length > 0 && (
          <AssignmentSection title={translate('reusable-noun-trailers')}>
            {trailers.map(({ trailer }, index) => (
              <DriverAssignmentsReviewRowComponent
                key={trailer.id}
                label={trailer.name}
                onPress={() => props.onToggleTrailer({ index })}
                selected={trailerSelectionStateAtIndex(review, index)}
              />
            ))}
          </AssignmentSection>
        )}
        {shippingIds.length > 0 && (
          <AssignmentSection title={translate('hos-label-shippingIds')}>
            {shippingIds.map((shippingId, index) => (
              <DriverAssignmentsReviewRowComponent
                // biome-ignore lint/suspicious/noArrayIndexKey: an assignment may name an id twice
                key={index}
                label={shippingId}
                onPress={() => props.onToggleShippingId({ index })}
                selected={shippingDocSelectionStateAtIndex(review, index)}
              />
            ))}
          </AssignmentSection>
        )}
      </ScrollView>
      <Answers {...props} />
    </GlobalPageComponent>
  );
}

function Answers({ review, onAccept, onReject, translate }: Props) {
  const count = numSelected(review);
  const accept = {
    label: translate('reusable-verb-accept'),
    onPress: onAccept,
    testID: 'driver-assignments-review-accept',
  };
  if (count > 0) return <GlobalButtonDrawerComponent primary={{ ...accept, label: `${accept.label} (${count})` }} />;
  return (
    <GlobalButtonDrawerComponent
      primary={{ ...accept, isDisabled: true }}
      secondary={{
        label: { id: 'assignments-label-assignmentIsIncorrect' },
        color: 'danger',
        onPress: onReject,
        testID: 'driver-assignments-review-reject',
      }}
    />
  );
}

export const DriverAssignmentsReviewPageComponent = makeConnectedComponent({
  name: 'DriverAssignmentsReviewPage',
  component: withTranslate(DriverAssignmentsReviewPage),
  selectors: {
    offerKey: selectDriverAssignmentsReviewOfferKey,
    vehicle: selectDriverVehicleForAssignmentsReview,
    trailers: selectDriverTrailersForAssignmentsReview,
    showsTrailers: selectDriverOrgHasTrailerSelectionEnabled,
    shippingIds: selectDriverCarrierAssignmentShippingDocs,
    review: selectDriverAssignmentsReview,
    isInWizard: selectDriverCurrentWizardIsActive,
  },
  mapDispatchToProps: {
    layOutTicks: driverAssignmentsReviewInit,
    onToggleVehicle: driverAssignmentsReviewToggleVehicle,
    onToggleTrailer: driverAssignmentsReviewToggleTrailer,
    onToggleShippingId: driverAssignmentsReviewToggleShippingDoc,
    onAccept: driverAssignmentsReviewOnAccept,
    onReject: driverAssignmentsReviewOnReject,
    onCancel: navigateToAssignmentsPage,
  },
  mocks: {
    vehicle: [mangoTeaVehicle, undefined],
    trailers: [mockDriverTrailersState.results.slice(2, 4), []],
    showsTrailers: [true, false],
    shippingIds: [['BOL-4471', 'BOL-4472'], []],
    review: [
      mockDriverAssignmentsReviewState,
      { ...mockDriverAssignmentsReviewState, vehicle: true, trailers: [true, false] },
    ],
    isInWizard: [false, true],
  },
});
