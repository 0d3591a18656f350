import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { driverSetTrailerToCreate } from '#driver/trailers/driver_trailer_selection_actions.ts';
import { selectDriverTrailerSelectionSearchQuery } from '#driver/trailers/driver_trailer_selection_selectors.ts';
import { driverConfirmCreateTrailer } from '#driver/trailers/driver_trailers_actions.ts';
import { DriverAssignmentAddItemRowComponent } from '#driver/trailers/picker/driver_assignment_add_item_row_component.tsx';
import { selectDriverHasAssignmentsPage } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToTrailerCreationPage } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends TranslateProps {
  readonly searchQuery: string;
  readonly hasAssignmentsPage: boolean;
  readonly confirmCreation: () => void;
  readonly setTrailerToCreate: (trailer: { readonly name: string }) => void;
  readonly openCreationPage: () => void;
}

/** Offers to create a trailer with the name that the search hasn't found. */
function DriverTrailerListAddTrailerItem(props: Props) {
  const { searchQuery, translate } = props;
  const openCreationPage = () => {
    props.setTrailerToCreate({ name: searchQuery });
    props.openCreationPage();
  };
  return (
    <DriverAssignmentAddItemRowComponent
      label={translate('trailerPicker-prompt-addSearchQuery', {
        searchQuery,
        assetName: translate('reusable-nounLowerCase-trailers'),
      })}
      onPress={props.hasAssignmentsPage ? openCreationPage : props.confirmCreation}
      testID="DriverTrailerAddTrailerItem"
    />
  );
}

export const DriverTrailerListAddTrailerItemComponent = makeConnectedComponent({
  name: 'DriverTrailerListAddTrailerItem',
  component: withTranslate(DriverTrailerListAddTrailerItem),
  selectors: {
    searchQuery: selectDriverTrailerSelectionSearchQuery,
    hasAssignmentsPage: selectDriverHasAssignmentsPage,
  },
  mapDispatchToProps: {
    confirmCreation: () => driverConfirmCreateTrailer(),
    setTrailerToCreate: driverSetTrailerToCreate,
    openCreationPage: navigateToTrailerCreationPage,
  },
  mocks: { searchQuery: ['Reefer 31'], hasAssignmentsPage: [true, false] },
});
