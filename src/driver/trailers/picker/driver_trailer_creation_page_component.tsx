import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { deviceClock } from '#device/time/clock.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverNameOfTrailerToCreate } from '#driver/trailers/driver_trailer_selection_selectors.ts';
import { driverCreateTrailer, driverSignInToTrailer } from '#driver/trailers/driver_trailers_actions.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import { selectDriverNewlyCreatedTrailer } from '#driver/trailers/trailer_list_selectors.ts';
import { DriverQuestionPageComponent } from '#driver/vehicles/driver_question_page_component.tsx';
import { selectDriverHasCreateTrailerWithLicensePlate } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalPopNavigationTo, popNavigationCallback } from '#navigation/navigation_actions.ts';

const CREATION_TIMEOUT_MS = 20 * MILLISECONDS_IN_SECOND;

interface Props extends ThemedProps, TranslateProps {
  readonly currentPage: string;
  readonly name: string;
  /** A trailer of that name, once the backend lists one. */
  readonly created: DriverTrailerResult | undefined;
  readonly asksForPlate: boolean;
  readonly create: (licensePlate: string) => void;
  readonly onCreated: (result: DriverTrailerResult) => void;
  readonly onTimeout: (trailerName: string) => void;
  readonly onCancel: () => void;
}

function DriverTrailerCreationPage(props: Props) {
  const { name, created, onCreated, onTimeout, translate, theme } = props;
  const [licensePlate, setLicensePlate] = useState('');
  const [isCreating, setIsCreating] = useState(false);
  // The wait ends with the page: a trailer that arrives later is not signed into.
  const isWaiting = isCreating && props.currentPage === KorvaneDriverPaths.trailerCreation;

  useEffect(() => {
    if (!isWaiting) return;
    if (created) {
      setIsCreating(false);
      onCreated(created);
      return;
    }
    const timer = deviceClock.current.setTimeout(() => onTimeout(name), CREATION_TIMEOUT_MS);
    return () => deviceClock.current.clearTimeout(timer);
  }, [isWaiting, created, name, onCreated, onTimeout]);

  const create = () => {
    if (isCreating) return;
    setIsCreating(true);
    props.create(licensePlate);
  };
  const colors = themedColors[theme];
  return (
    <DriverQuestionPageComponent
      primary={{
        label: { id: isCreating ? 'hos-label-creatingWithEllipses' : 'hos-label-createAndSelect' },
        onPress: create,
        testID: 'vehiclePicker_confirmSelection_button',
      }}
      secondary={{
        label: { id: 'reusable-verb-cancel' },
        onPress: props.onCancel,
        testID: 'vehiclePicker_cancelSelection_button',
      }}
      testID="DriverTrailerCreationPage"
    >
      <GlobalTextComponent
        fontSize="large"
        fontWeight="medium"
        id="hos-prompt-confirmTrailerCreation"
        textAlign="center"
      />
      <GlobalTextComponent
        dangerouslyInjectUntranslatedText={name}
        fontColor={colors.blue}
        fontSize="xxxl"
        fontWeight="bold"
        textAlign="center"
      />
      {props.asksForPlate && (
        <GlobalViewComponent style={styles.plate}>
          <GlobalTextComponent fontSize="small" fontWeight="medium" id="hos-label-trailerLicensePlate" />
          <GlobalTextInputComponent
            autoCapitalize="characters"
            autoCorrect={false}
            editable={!isCreating}
            onChangeText={setLicensePlate}
            spokenName={translate('hos-label-trailerLicensePlate')}
            testID="driver-trailer-creation-license-plate"
            value={licensePlate}
          />
        </GlobalViewComponent>
      )}
      {isCreating && (
        <GlobalViewComponent style={styles.spinner}>
          <GlobalSpinnerComponent size={iconSizes.large} />
        </GlobalViewComponent>
      )}
      <GlobalTextComponent
        fontColor={colors.gray800}
        fontSize="regular"
        id="hos-warning-createTrailer"
        textAlign="center"
      />
    </DriverQuestionPageComponent>
  );
}

const styles = StyleSheet.create({ plate: { gap: distances.xs }, spinner: { alignItems: 'center' } });

export const DriverTrailerCreationPageComponent = makeConnectedComponent({
  name: 'DriverTrailerCreationPage',
  component: withTranslate(withTheme(DriverTrailerCreationPage)),
  selectors: {
    currentPage: selectDriverCurrentPath,
    name: selectDriverNameOfTrailerToCreate,
    created: selectDriverNewlyCreatedTrailer,
    asksForPlate: selectDriverHasCreateTrailerWithLicensePlate,
  },
  mapDispatchToProps: (dispatch: Dispatch) => ({
    create: (licensePlate: string) => dispatch(driverCreateTrailer({ licensePlate })),
    onCreated(result: DriverTrailerResult) {
      dispatch(driverSignInToTrailer(result));
      dispatch(globalPopNavigationTo(KorvaneDriverPaths.assignments));
    },
    onTimeout(trailerName: string) {
      dispatch(
        globalEnqueueBaseBlockingAlert({
          title: { id: 'hos-alert-creationTimedOut' },
          subtitle: { id: 'hos-alert-couldNotCreateTrailerPleaseRetry', variables: { trailerName } },
          primaryButtonText: { id: 'reusable-interjection-okSentenceCase' },
          dismissOnPressMask: true,
        }),
      );
      dispatch(popNavigationCallback());
    },
    onCancel: () => dispatch(popNavigationCallback()),
  }),
  mocks: { currentPage: [KorvaneDriverPaths.trailerCreation], name: ['Reefer 31'], asksForPlate: [true, false] },
});
