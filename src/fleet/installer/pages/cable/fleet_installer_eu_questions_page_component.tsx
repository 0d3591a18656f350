/*
 * Asks one question about the vehicle at a time, as radio rows with a Next button, to find the
 * cable in an organization with tachographs. One component serves all the questions: the current
 * path picks the entry in `euQuestionsByPath`. A tap on a row only dispatches the answer; the
 * stored answer then comes back through `currentInstall`, marks the row and decides where Next
 * goes. The last step leads to the cable page or, when there are no recommendations, to the
 * account executive action.
 */
import { ScrollView } from 'react-native';
import { ownEntry } from '#core/values/own_keys.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { selectFleetInstallerCableRecommendations } from '#fleet/installer/device_details_selectors.ts';
import {
  fleetInstallerEuCablesContactAccountExecutive,
  fleetInstallerSetEuAnswer,
} from '#fleet/installer/installer_actions.ts';
import { installerHelpLinks } from '#fleet/installer/installer_help_constants.ts';
import { selectFleetInstallerCurrentInstall } from '#fleet/installer/installer_selectors.ts';
import type { CableRecommendation, EuAnswers } from '#fleet/installer/installer_types.ts';
import { HasFmsPort, VehicleMake, VehicleType, VehicleYearGroup } from '#fleet/installer/installer_types.ts';
import type { EuNextStep } from '#fleet/installer/pages/cable/eu_question_constants.ts';
import { euQuestionsByPath } from '#fleet/installer/pages/cable/eu_question_constants.ts';
import { HelpLink } from '#fleet/installer/pages/frame/help_link.tsx';
import { InstallerHeading } from '#fleet/installer/pages/frame/installer_heading.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import {
  navigateToInstallerCableVerify,
  navigateToInstallerEuCableQuestionsFmsPort,
  navigateToInstallerEuCableQuestionsMake,
  navigateToInstallerEuCableQuestionsYear,
} from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly currentInstall: EuAnswers;
  /** The path decides which question the page asks. */
  readonly currentPath: string;
  /**
   * Needed here just to choose between the two endings; the cables themselves are shown on another
   * page.
   */
  readonly cableRecommendations: readonly CableRecommendation[];
  /**
   * Gets an object with a single field, such as `{ vehicleMake: 'fiat-group' }`, so one action
   * serves every question.
   */
  readonly onAnswerQuestion: (answer: Partial<EuAnswers>) => void;
  readonly goToVehicleYearQuestion: () => void;
  readonly goToVehicleMakeQuestion: () => void;
  readonly goToVehicleFmsPortQuestion: () => void;
  readonly goToEuCableVerifyPage: () => void;
  readonly onEuEmptyCables: () => void;
  readonly onGoBack: () => void;
}

function FleetInstallerEuQuestionsPage(props: Props) {
  const { translate, theme } = props;
  // A path outside the table gives undefined, since the lookup counts own entries only. The page
  // then renders nothing, and the code below can rely on having a question.
  const question = ownEntry(euQuestionsByPath, props.currentPath);
  if (!question) return null;

  const { field, answers } = question;
  // The page keeps no copy of the answer, so coming back to an earlier question shows what the
  // store holds.
  const given = props.currentInstall[field];
  // Typed as a record over `EuNextStep`, so adding a step there fails to compile until it gets a
  // handler here. The ending is chosen on each render from the current recommendations, so a
  // change in the list before the press is taken into account.
  const nextSteps: Readonly<Record<EuNextStep, () => void>> = {
    year: props.goToVehicleYearQuestion,
    make: props.goToVehicleMakeQuestion,
    fmsPort: props.goToVehicleFmsPortQuestion,
    finish: props.cableRecommendations.length > 0 ? props.goToEuCableVerifyPage : props.onEuEmptyCables,
  };
  // Finds the tuple of the stored answer and takes its third item. On the vehicle type question a
  // stored 'passenger' gives 'year', so Next opens the year question; 'heavy-goods' gives
  // 'fmsPort'. If the stored value matches no answer of this question, the step falls back to
  // 'finish'.
  const next = answers.find(([value]) => value === given)?.[2] ?? 'finish';
  // An array, so that the link follows the sentence inside the same description. React wants a key
  // on elements in an array, which is why the link has one and the string doesn't. It is used on
  // the FMS port question alone.
  const fmsHelp = [
    `${translate('fleet-installer-euCableVerifyLearnMoreFms')} `,
    <HelpLink key="link" text={translate('reusable-adv-here')} theme={theme} url={installerHelpLinks.fmsPort} />,
  ];
  const common = fleetInstallerCommonStyles[theme];
  // Called as a function rather than rendered as a component: a component defined inside the page
  // would be a new type on each render, and React would remount the buttons every time.
  const renderButton = (labelKey: string, onPress: () => void, testID: string) => (
    <GlobalViewComponent style={common.navigationButton}>
      <GlobalButtonComponent color="primary" label={{ id: labelKey }} onPress={onPress} style="small" testID={testID} />
    </GlobalViewComponent>
  );

  // The lower Back button is left out on the vehicle type question, where the flow starts. The
  // navigation bar's back button stays on every question and calls the same handler.
  return (
    <GlobalPageComponent testID="fleet-installer-eu-vehicle-type-page">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        title={translate('fleet-installer-euCableConfirmNavbarConfirmCable')}
      />
      <ScrollView>
        <InstallerHeading
          description={field === 'hasFmsPort' ? fmsHelp : undefined}
          header={translate(question.questionKey)}
          theme={theme}
        />
        <GlobalViewComponent style={common.rowContainer}>
          {answers.map(([value, labelKey]) => (
            <GlobalSelectableRowComponent
              header={translate(labelKey)}
              key={value}
              onPress={() => props.onAnswerQuestion({ [field]: value })}
              selectState={value === given ? 'selected' : 'unselected'}
              style="radio"
              testID={`fleet-installer-eu-cables-${value}`}
            />
          ))}
        </GlobalViewComponent>
      </ScrollView>
      <GlobalViewComponent style={common.bottomNavigationContainer}>
        {renderButton('reusable-adverb-next', nextSteps[next], 'fleet-installer-eu-questions-next-button')}
        {field !== 'vehicleType' &&
          renderButton('reusable-verb-back', props.onGoBack, 'fleet-installer-eu-questions-back-button')}
      </GlobalViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * The mocked paths are read from the question table, so a question added there gets a mock without
 * a change here. The recommendations are mocked as empty, so in the mocks 'finish' runs
 * `onEuEmptyCables`.
 */
export const FleetInstallerEuQuestionsPageComponent = makeConnectedComponent({
  name: 'FleetInstallerEuQuestionsPage',
  component: withTranslate(withTheme(FleetInstallerEuQuestionsPage)),
  selectors: {
    currentInstall: selectFleetInstallerCurrentInstall,
    currentPath: selectFleetCurrentPath,
    cableRecommendations: selectFleetInstallerCableRecommendations,
  },
  mapDispatchToProps: {
    onAnswerQuestion: fleetInstallerSetEuAnswer,
    goToVehicleYearQuestion: navigateToInstallerEuCableQuestionsYear,
    goToVehicleMakeQuestion: navigateToInstallerEuCableQuestionsMake,
    goToVehicleFmsPortQuestion: navigateToInstallerEuCableQuestionsFmsPort,
    goToEuCableVerifyPage: navigateToInstallerCableVerify,
    onEuEmptyCables: fleetInstallerEuCablesContactAccountExecutive,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    currentInstall: [
      {
        vehicleType: VehicleType.heavyGoods,
        vehicleYearGroup: VehicleYearGroup.after2001,
        vehicleMake: VehicleMake.VWGroup,
        hasFmsPort: HasFmsPort.noFms,
      },
    ],
    currentPath: Object.keys(euQuestionsByPath),
    cableRecommendations: [[]],
  },
});
