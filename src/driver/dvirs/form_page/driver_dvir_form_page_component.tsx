/*
 * Puts together the DVIR form page from separately connected sections and decides what the Next
 * button does. The sections read and write the store themselves; the page only chooses which of
 * them appear and gives them refs. When the form state is ready for certification, Next dispatches
 * the submit action; otherwise it scrolls to the topmost section with an error. That lookup ties
 * three things together: the table of errors, the refs built from it, and the order in which
 * Inputs and Sections lay out the page.
 */
import type { RefObject } from 'react';
import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { ScrollView, StyleSheet } from 'react-native';
import { firstBy } from '#core/values/lists.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import type { GlobalNavbarProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent, globalViewCreateRef } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  selectDriverCanHaveTrailerDefects,
  selectDriverCanHaveVehicleDefects,
} from '#driver/dvirs/form/dvir_defects_selectors.ts';
import { driverAdvanceToDvirSign } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirFormStartTime } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { driverDvirExitForm } from '#driver/dvirs/form/dvir_leave_actions.ts';
import { selectDriverDvirShouldShowPrePost } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import { selectDriverDvirFormHasVehicleTarget } from '#driver/dvirs/form/dvir_target_selectors.ts';
import { selectDriverDvirFormErrors, selectDriverDvirFormState } from '#driver/dvirs/form/dvir_validation_selectors.ts';
import {
  DriverDvirFormTrailerDefectsComponent,
  DriverDvirFormVehicleDefectsComponent,
} from '#driver/dvirs/form_page/driver_dvir_form_defects_components.tsx';
import { DriverDvirFormGeneralInputsComponent } from '#driver/dvirs/form_page/driver_dvir_form_general_inputs_component.tsx';
import { DriverDvirFormIdentityComponent } from '#driver/dvirs/form_page/driver_dvir_form_identity_component.tsx';
import { DriverDvirFormInspectionTypeComponent } from '#driver/dvirs/form_page/driver_dvir_form_inspection_type_component.tsx';
import { DriverDvirFormPreviousDefectsComponent } from '#driver/dvirs/form_page/driver_dvir_form_previous_defects_component.tsx';
import { DriverDvirFormSafetyStatusComponent } from '#driver/dvirs/form_page/driver_dvir_form_safety_status_component.tsx';
import { DriverDvirFormVehicleVinComponent } from '#driver/dvirs/form_page/driver_dvir_form_vehicle_vin_component.tsx';
import { DriverDvirFormWalkaroundPhotosComponent } from '#driver/dvirs/form_page/driver_dvir_form_walkaround_photos_component.tsx';
import { useScrollPlace } from '#driver/dvirs/form_page/use_scroll_place.ts';
import { DriverDvirFormError, DvirFormStates } from '#driver/dvirs/model/dvir_constants.ts';
import { selectDriverDvirTargetHasPreviousDefects } from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import { selectDriverDvirWizardStep } from '#driver/dvirs/reports/dvir_wizard_selectors.ts';
import type { WizardStepProps } from '#driver/wizards/wizard_step.tsx';
import {
  makeWizardNavbarProps,
  wizardStepActions,
  wizardStepMocks,
  wizardStepSelectors,
} from '#driver/wizards/wizard_step.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends WizardStepProps, TranslateProps {
  /**
   * Used only as the second argument of useScrollPlace, next to the scroll view it concerns.
   */
  readonly startFormTime: number;
  readonly hasVehicle: boolean;
  readonly showPrePost: boolean;
  readonly hasPreviousDefects: boolean;
  readonly canHaveVehicleDefects: boolean;
  readonly canHaveTrailerDefects: boolean;
  /**
   * Tells where to scroll, but does not decide whether the form may go on; formState does that.
   */
  readonly formErrors: ReadonlySet<DriverDvirFormError>;
  readonly formState: DvirFormStates;
  /**
   * Only 'trailer' makes a difference on this page, and only inside the wizard, where it changes
   * the left button.
   */
  readonly wizardStep: 'vehicle' | 'trailer' | undefined;
  readonly onDismiss: () => void;
  readonly onSubmit: () => void;
}

/** Where each error is put right, from the top of the page to its bottom. */
const sectionsByError = [
  [DriverDvirFormError.trailerNameLength, 'trailerName'],
  [DriverDvirFormError.invalidVin, 'vin'],
  [DriverDvirFormError.missingLocation, 'location'],
  [DriverDvirFormError.missingLicensePlate, 'licensePlate'],
  [DriverDvirFormError.missingOdometer, 'odometer'],
  [DriverDvirFormError.missingPrePost, 'inspectionType'],
  [DriverDvirFormError.missingWalkaroundPhotos, 'walkaroundPhotos'],
  [DriverDvirFormError.missingVehicleDefectInspections, 'vehicleDefects'],
  [DriverDvirFormError.missingTrailerDefectInspections, 'trailerDefects'],
  [DriverDvirFormError.missingSafety, 'safetyStatus'],
] as const;

/**
 * Takes its keys from the second column of the table, so a new row there adds a ref here without
 * further typing. This relies on the table's "as const": without it the names would widen to plain
 * strings, and a misspelt section would go unnoticed.
 */
type SectionRefs = Readonly<Record<(typeof sectionsByError)[number][1], RefObject<View | null>>>;

/**
 * Object.fromEntries forgets the exact keys, hence the cast. It holds because the entries come
 * from the same table as the type. The refs start out empty and are filled when their sections
 * mount.
 */
function makeSectionRefs(): SectionRefs {
  return Object.fromEntries(sectionsByError.map(([, section]) => [section, globalViewCreateRef()])) as SectionRefs;
}

function DriverDvirFormPage(props: Props) {
  const scrollViewRef = useRef<ScrollView>(null);
  // Wraps all that scrolls, and so gives the sections one common origin to be measured from.
  const contentRef = useRef<View>(null);
  // The function is passed uncalled, so React runs it once per mount and the same refs survive
  // each render. Fresh refs on each render would make React detach and attach all the sections
  // again.
  const [sectionRefs] = useState(makeSectionRefs);
  // The hook gets the scroll view's ref and returns the handler that the ScrollView calls as it
  // moves.
  const rememberPlace = useScrollPlace(scrollViewRef, props.startFormTime);

  // Runs when Next is pressed before the form is ready. It changes no form data and only moves the
  // page. With errors for the location and the safety status, it goes to the location, as that row
  // comes first in the table.
  const onSubmitInvalid = () => {
    // The predicate returns the mounted view itself and not true, and firstBy hands that result
    // on, as measureLayout is called on it below. The operands must keep their order: swapped, the
    // result would be a boolean. An error whose section is not on the page has a null ref and is
    // passed over in favour of the next one.
    const section = firstBy(
      ([error, name]) => props.formErrors.has(error) && sectionRefs[name].current,
      sectionsByError,
    );
    // Does nothing when none of the errors has a section on the page, or when the content is not
    // mounted. Further down, subtracting distances.xs leaves a little room above the section, and
    // Math.max stops a section at the very top from giving a negative offset.
    if (!section || !contentRef.current) return;
    // Against the whole content: an input's offset in its own block would leave it below the edge of a small phone.
    section.measureLayout(contentRef.current, (_x, y) =>
      scrollViewRef.current?.scrollTo({ y: Math.max(0, y - distances.xs) }),
    );
  };

  // The title and the dismiss handler stand after the navbar spread, so they win over whatever the
  // wizard supplies. With taps set to "handled", a button among the sections reacts to the first
  // tap even while the keyboard is open. Next has no disabled state here: an unfinished form swaps
  // its handler, which is how the driver gets led to the error.
  return (
    <GlobalPageComponent testID="DriverDvirFormPage">
      <GlobalNavbarComponent
        {...makeNavbarProps(props)}
        leftButtonOnPress={props.onDismiss}
        title={props.translate('dvir-prompt-createDvir')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <ScrollView
          ref={scrollViewRef}
          keyboardShouldPersistTaps="handled"
          onScroll={rememberPlace}
          scrollEventThrottle={100}
        >
          <GlobalViewComponent forwardRef={contentRef}>
            <Inputs hasVehicle={props.hasVehicle} sectionRefs={sectionRefs} />
            <Sections {...props} sectionRefs={sectionRefs} />
          </GlobalViewComponent>
        </ScrollView>
      </GlobalKeyboardAvoidingViewComponent>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-adverb-next' },
          onPress: props.formState === DvirFormStates.readyForCertification ? props.onSubmit : onSubmitInvalid,
          testID: 'driver-dvir-next',
        }}
      />
    </GlobalPageComponent>
  );
}

/**
 * The later spread overrides the left button of the wizard's props; when the step is not 'trailer'
 * it spreads false, which adds nothing. Only the look of the button changes here, as the page sets
 * the same onDismiss in each case.
 */
function makeNavbarProps(props: Props): GlobalNavbarProps {
  if (!props.isInWizard) return { leftButton: 'x' };
  // A trailer's form lies over the list of the trailers, to which the driver may always return.
  return {
    ...makeWizardNavbarProps(props, props.translate),
    ...(props.wizardStep === 'trailer' && { leftButton: '<' }),
  };
}

/**
 * Passes the refs down to single fields, because several errors can lie within one section.
 * Without a vehicle the VIN field is absent and its ref stays null. The order from trailer name to
 * odometer has to agree with the error table, or Next would stop at a field that is not the
 * topmost.
 */
function Inputs({ hasVehicle, sectionRefs }: Pick<Props, 'hasVehicle'> & { readonly sectionRefs: SectionRefs }) {
  return (
    <>
      <GlobalSectionComponent>
        <GlobalViewComponent style={styles.inputs}>
          <DriverDvirFormIdentityComponent trailerNameRef={sectionRefs.trailerName} />
          {hasVehicle && <DriverDvirFormVehicleVinComponent forwardRef={sectionRefs.vin} />}
        </GlobalViewComponent>
      </GlobalSectionComponent>
      <GlobalSectionComponent>
        <GlobalViewComponent style={styles.inputs}>
          <DriverDvirFormGeneralInputsComponent
            licensePlateRef={sectionRefs.licensePlate}
            locationRef={sectionRefs.location}
            odometerRef={sectionRefs.odometer}
          />
        </GlobalViewComponent>
      </GlobalSectionComponent>
    </>
  );
}

/**
 * Here a ref belongs to a whole section, and a section that is hidden leaves its ref null. The
 * previous defects get no ref, since no error in the table points to them. The sections follow the
 * order of the error table, so moving one means moving its row as well.
 */
function Sections({ sectionRefs, ...props }: Props & { readonly sectionRefs: SectionRefs }) {
  return (
    <>
      {props.showPrePost && (
        <GlobalSectionComponent forwardRef={sectionRefs.inspectionType}>
          <DriverDvirFormInspectionTypeComponent />
        </GlobalSectionComponent>
      )}
      <GlobalSectionComponent forwardRef={sectionRefs.walkaroundPhotos}>
        <DriverDvirFormWalkaroundPhotosComponent />
      </GlobalSectionComponent>
      {props.hasPreviousDefects && (
        <GlobalSectionComponent>
          <DriverDvirFormPreviousDefectsComponent />
        </GlobalSectionComponent>
      )}
      {props.canHaveVehicleDefects && (
        <GlobalSectionComponent forwardRef={sectionRefs.vehicleDefects}>
          <DriverDvirFormVehicleDefectsComponent />
        </GlobalSectionComponent>
      )}
      {props.canHaveTrailerDefects && (
        <GlobalSectionComponent forwardRef={sectionRefs.trailerDefects}>
          <DriverDvirFormTrailerDefectsComponent />
        </GlobalSectionComponent>
      )}
      <GlobalSectionComponent forwardRef={sectionRefs.safetyStatus}>
        <DriverDvirFormSafetyStatusComponent />
      </GlobalSectionComponent>
    </>
  );
}

const styles = StyleSheet.create({ inputs: { marginTop: distances.large } });

/**
 * The shared wizard entries are spread first in each group, so an entry of the page's own with the
 * same name would replace them.
 */
export const DriverDvirFormPageComponent = makeConnectedComponent({
  name: 'DriverDvirFormPage',
  component: withTranslate(DriverDvirFormPage),
  selectors: {
    ...wizardStepSelectors,
    startFormTime: selectDriverDvirFormStartTime,
    hasVehicle: selectDriverDvirFormHasVehicleTarget,
    showPrePost: selectDriverDvirShouldShowPrePost,
    hasPreviousDefects: selectDriverDvirTargetHasPreviousDefects,
    canHaveVehicleDefects: selectDriverCanHaveVehicleDefects,
    canHaveTrailerDefects: selectDriverCanHaveTrailerDefects,
    formErrors: selectDriverDvirFormErrors,
    formState: selectDriverDvirFormState,
    wizardStep: selectDriverDvirWizardStep,
  },
  mapDispatchToProps: { ...wizardStepActions, onDismiss: driverDvirExitForm, onSubmit: driverAdvanceToDvirSign },
  mocks: {
    ...wizardStepMocks,
    startFormTime: [1],
    hasVehicle: [true, false],
    showPrePost: [true, false],
    hasPreviousDefects: [false],
    canHaveVehicleDefects: [true, false],
    canHaveTrailerDefects: [false, true],
    formErrors: [new Set([DriverDvirFormError.missingSafety])],
    formState: [DvirFormStates.incomplete],
    wizardStep: [undefined, 'trailer'],
  },
});
