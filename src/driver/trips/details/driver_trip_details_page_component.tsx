/*
 * Shows one trip with its map, its addresses and the form in which the driver states its purpose
 * and a comment. The selectors supply the trip and the form's present values, the inputs dispatch
 * changes to the store, and the new values come back as props, so the page holds no form state of
 * its own. Until the trip is there, a loading view takes the place of the form, while the
 * navigation bar with its way back is shown in both cases.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverOrgLocaleIsGerman } from '#driver/organization/driver_organization_selectors.ts';
import { DriverAdditionalFieldsForWorkTripFormComponent } from '#driver/trips/details/driver_additional_fields_for_work_trip_form_component.tsx';
import { DriverTripCardComponent } from '#driver/trips/details/driver_trip_card_component.tsx';
import { DriverTripPurposeSelectionComponent } from '#driver/trips/details/driver_trip_purpose_selection_component.tsx';
import {
  selectDriverCurrentTripCommentText,
  selectDriverCurrentTripPurposeSelection,
  selectDriverTripDetails,
  selectDriverTripDetailsIsFormSaveable,
} from '#driver/trips/details/trip_details_selectors.ts';
import { DriverTripDisplayComponent } from '#driver/trips/driver_trip_display_component.tsx';
import { TripField, TripsLoading } from '#driver/trips/trip_parts.tsx';
import {
  driverTripDetailsChangeComment,
  driverTripPurposeAssignmentUpdate,
  driverTripPurposeSelection,
} from '#driver/trips/trips_actions.ts';
import { TripMapSize, TripPurpose } from '#driver/trips/trips_constants.ts';
import { mockDriverTripsState } from '#driver/trips/trips_state.ts';
import type { TripPurposeAssignment } from '#driver/trips/trips_types.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  /** Undefined while the trip loads. */
  readonly details: TripPurposeAssignment | undefined;
  /**
   * Decides two things: whether the commute is offered as a purpose, and whether a work trip asks
   * for the extra fields.
   */
  readonly isGerman: boolean;
  /**
   * A plain number, compared with TripPurpose.work to show the extra fields. It is the choice in
   * the form, whereas the card above shows the purpose of the assignment in details.
   */
  readonly tripPurpose: number;
  readonly comment: string;
  /**
   * Governs the save button alone; the fields stay open for input either way.
   */
  readonly isSaveable: boolean;
  /**
   * The width is handed on to the trip card for its map.
   */
  readonly appLayout: { readonly width: number };
  /**
   * Goes before the app's own language on the trip card. Where it is null or undefined, the card
   * gets the language from the translation props instead.
   */
  readonly driverLanguage: string | null | undefined;
  readonly onSelectPurpose: (tripPurpose: TripPurpose) => void;
  readonly onChangeComment: (text: string) => void;
  readonly onSave: () => void;
  readonly onBack: () => void;
}

function DriverTripDetailsPage(props: Props) {
  const { details, translate } = props;
  // The title is the start of the trip once it is known, and a general translated text until then.
  const title = details
    ? formatDateTime(details.trip.start.time, 'LLL')
    : translate('professionalMileageLogging-tripDetails-tripDetails');
  // The details are passed again after the spread although they are among the props: this check
  // has ruled out undefined, and TripDetails asks for a trip that is there.
  return (
    <GlobalPageComponent backgroundColor={themedColors[props.theme].gray100} testID="DriverTripDetails">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={props.onBack} title={title} />
      {details ? <TripDetails {...props} details={details} /> : <TripsLoading />}
    </GlobalPageComponent>
  );
}

/**
 * Gets a trip that is surely loaded, so it reads start and end without checks. The extra fields
 * need both a German organization and the purpose work; they are a connected form and get nothing
 * from here.
 */
function TripDetails(props: Props & { readonly details: TripPurposeAssignment }) {
  const { details, isGerman, tripPurpose, translate } = props;
  const { start, end } = details.trip;
  const own = styles[props.theme];
  // The save button stands outside the scroll view, so it stays in place while the form scrolls,
  // but inside the view that makes room for the keyboard. Letting handled taps through means that
  // a purpose can be picked with the keyboard open; by default the first tap would merely close
  // it.
  return (
    <GlobalKeyboardAvoidingViewComponent>
      <ScrollView contentContainerStyle={own.sheet} keyboardShouldPersistTaps="handled">
        <DriverTripCardComponent
          {...details}
          language={props.driverLanguage ?? props.language}
          mapSize={TripMapSize.lg}
          width={props.appLayout.width}
        />
        <GlobalViewComponent style={own.form}>
          <GlobalViewComponent>
            <DriverTripDisplayComponent
              endAddress={end.name}
              endTime={end.time}
              startAddress={start.name}
              startTime={start.time}
            />
          </GlobalViewComponent>
          <DriverTripPurposeSelectionComponent
            offersCommute={isGerman}
            onSelect={props.onSelectPurpose}
            tripPurpose={tripPurpose}
          />
          {isGerman && tripPurpose === TripPurpose.work && <DriverAdditionalFieldsForWorkTripFormComponent />}
          <TripField
            label={translate('reusable-noun-comment')}
            onChangeText={props.onChangeComment}
            placeholder={translate('professionalMileageLogging-tripDetails-addComment')}
            testID="driver-trip-details-comment"
            value={props.comment}
          />
        </GlobalViewComponent>
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-save' },
          isDisabled: !props.isSaveable,
          onPress: props.onSave,
          testID: 'driver-trip-details-page-save',
        }}
      />
    </GlobalKeyboardAvoidingViewComponent>
  );
}

/**
 * Made once for the module and read by theme, so the sheet's white is that of the current theme.
 */
const styles = createThemedObject(({ white }) =>
  StyleSheet.create({
    sheet: { backgroundColor: white },
    form: { gap: distances.regular, padding: distances.regular },
  }),
);

/**
 * The two wrappers supply the theme and the translation props, which is why neither appears among
 * the selectors. The mocks include undefined details, which covers the loading view too.
 */
export const DriverTripDetailsPageComponent = makeConnectedComponent({
  name: 'DriverTripDetailsPage',
  component: withTheme(withTranslate(DriverTripDetailsPage)),
  selectors: {
    details: selectDriverTripDetails,
    isGerman: selectDriverOrgLocaleIsGerman,
    tripPurpose: selectDriverCurrentTripPurposeSelection,
    comment: selectDriverCurrentTripCommentText,
    isSaveable: selectDriverTripDetailsIsFormSaveable,
    appLayout: selectGlobalAppLayout,
    driverLanguage: selectDriverLanguage,
  },
  mapDispatchToProps: {
    // The selection component hands over a bare purpose, while the action takes it inside an
    // object.
    onSelectPurpose: (tripPurpose: TripPurpose) => driverTripPurposeSelection({ tripPurpose }),
    onChangeComment: driverTripDetailsChangeComment,
    // The wrapper drops whatever the button's press passes along, so that it cannot end up as an
    // argument of the action. The page hands over no form values here either; they reached the
    // store through the change actions.
    onSave: () => driverTripPurposeAssignmentUpdate(),
    onBack: popNavigationCallback,
  },
  mocks: {
    details: [mockDriverTripsState.backend, undefined],
    isGerman: [true, false],
    tripPurpose: [TripPurpose.work, TripPurpose.unset],
    comment: [''],
    isSaveable: [true, false],
    appLayout: [{ width: 320 }],
    driverLanguage: ['de-de'],
  },
});
