/*
 * Shows the statement by which a driver certifies logs, with a table of the open days when several
 * are certified at once, and sends the certification when the driver agrees. It works as a page of
 * its own, with a cancel button, or as a step of a wizard, with the wizard's navbar. In a wizard
 * without logs to certify it shows a spinner and keeps the agree button disabled. When logs turn
 * up, the same page changes to the statement and marks the sign-in prompt as shown.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { driverHosOnPressCertifyCharts } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverCertificationTextTranslationKey } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import type { UnsubmittedChartDayRow } from '#driver/hos/daily_log/certification_rows_selectors.ts';
import {
  selectDriverHosUnsubmittedCurrentChartDaysRowProps,
  selectDriverHosUnsubmittedOldChartDaysRowProps,
  selectDriverShouldReviewAndCertifyLogs,
} from '#driver/hos/daily_log/certification_rows_selectors.ts';
import {
  certifyTableHeaders,
  DriverHosCertifyLogTableComponent,
  mockCertifyTableRows,
} from '#driver/hos_pages/certifying/driver_hos_certify_log_table_component.tsx';
import { selectDriverCurrentCertifyTypeForCertifyHosLog } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverCurrentWizardIsLoading } from '#driver/wizards/driver_wizards_selectors.ts';
import type { WizardStepProps } from '#driver/wizards/wizard_step.tsx';
import {
  makeWizardNavbarProps,
  wizardStepActions,
  wizardStepMocks,
  wizardStepSelectors,
} from '#driver/wizards/wizard_step.tsx';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends WizardStepProps, TranslateProps {
  /** -1 while the route is another page's. */
  readonly certifyType: 'single' | 'bulk' | -1;
  /**
   * In a wizard this decides between the spinner and the statement. Outside one it changes nothing
   * on the page.
   */
  readonly hasLogsToCertify: boolean;
  /**
   * A translation key, not the text itself; it is passed as the `id` of the statement.
   */
  readonly statementKey: string;
  /**
   * The days of the first table, under column headers. If there are none, the table goes together
   * with its note on days in red.
   */
  readonly recentDays: readonly UnsubmittedChartDayRow[];
  /**
   * Shown in a second table without headers, and only if `hasSixMonthsOfLogs` is true as well.
   */
  readonly olderDays: readonly UnsubmittedChartDayRow[];
  readonly hasSixMonthsOfLogs: boolean;
  /**
   * Matters only for a required step that is still checking: it then takes away the navbar's right
   * button. Undefined counts as not loading.
   */
  readonly isWizardLoading: boolean | undefined;
  /**
   * Takes no dates: which days are certified is decided behind the action, not by the rows shown
   * here.
   */
  readonly certify: () => void;
  /**
   * A dependency of the effect below, so it should keep its identity between renders; a new
   * function each time would run the effect again.
   */
  readonly markSignInPromptShown: () => void;
  /**
   * Reached only outside a wizard, where the cancel button is shown.
   */
  readonly onPressCancel: () => void;
}

/** The driver declares the selected day, or all that are still open, true and correct. */
function DriverHosCertifyLogPage(props: Props) {
  const { isInWizard, hasLogsToCertify, markSignInPromptShown, translate } = props;
  // Runs after the first render and again when a dependency changes. If a wizard opens without
  // logs, nothing is marked; once `hasLogsToCertify` turns true, the effect runs again and marks
  // the prompt.
  useEffect(() => {
    // The prompt after a sign-in would ask the same again.
    if (isInWizard && hasLogsToCertify) markSignInPromptShown();
  }, [isInWizard, hasLogsToCertify, markSignInPromptShown]);

  // Outside a wizard this is false whatever `hasLogsToCertify` says, so the statement shows at
  // once and the button is enabled.
  const isChecking = isInWizard && !hasLogsToCertify;
  // Certifying comes before finishing the step, so that the certification is dispatched before the
  // wizard moves on. The step does not wait for an outcome: `certify` returns nothing.
  const agree = () => {
    props.certify();
    if (isInWizard) props.finishStep();
  };
  // Built on every render but used only outside a wizard; a wizard step is left through the
  // navbar.
  const cancelButton = {
    label: translate('reusable-prompt-notReadyCancel'),
    onPress: props.onPressCancel,
    testID: 'driver-hos-certify-log-cancel-button',
  };
  // The navbar's override has to follow the wizard's props, or they would put the right button
  // back. It applies only when all three conditions hold: a required step that is checking but no
  // longer loading keeps the button the wizard gave it. The warning that certifying cannot be
  // undone is left out during the check, when there is nothing to agree to. The agree button stays
  // in place then, but disabled.
  return (
    <GlobalPageComponent testID="DriverHosCertifyLogPage">
      {isInWizard && (
        <GlobalNavbarComponent
          {...makeWizardNavbarProps(props, translate)}
          {...(isChecking && props.isStepRequired && props.isWizardLoading && { rightButton: undefined })}
          title={translate('reusable-prompt-certify-logs')}
        />
      )}
      <ScrollView contentContainerStyle={styles.content}>
        {isChecking ? (
          <GlobalViewComponent style={styles.checking}>
            <GlobalSpinnerComponent />
            <GlobalTextComponent fontSize="regular" id="wizards-label-checkingForLogs" textAlign="center" />
          </GlobalViewComponent>
        ) : (
          <>
            <GlobalTextComponent fontSize="large" id={props.statementKey} lineHeight="large" textAlign="center" />
            {props.certifyType === 'bulk' && <Days {...props} />}
          </>
        )}
      </ScrollView>
      <GlobalHorizontalDividerComponent />
      {!isChecking && (
        <GlobalViewComponent style={styles.warning}>
          <GlobalTextComponent id="hos-message-logsCannotBeUndone" textAlign="center" />
        </GlobalViewComponent>
      )}
      <GlobalButtonDrawerComponent
        primary={{
          label: translate(isInWizard ? 'reusable-prompt-agree-and-certify' : 'reusable-prompt-agreeSubmit'),
          isDisabled: isChecking,
          onPress: agree,
          testID: 'driver-hos-certify-log-agree-button',
        }}
        secondary={isInWizard ? undefined : cancelButton}
      />
    </GlobalPageComponent>
  );
}

/**
 * Both tables depend on their own list, so either can show without the other. With two recent days
 * and one older day there are three rows, or two where `hasSixMonthsOfLogs` is false; with both
 * lists empty only the statement remains.
 */
function Days({ recentDays, olderDays, hasSixMonthsOfLogs }: Props) {
  return (
    <>
      {recentDays.length > 0 && (
        <GlobalViewComponent style={styles.days}>
          <DriverHosCertifyLogTableComponent headers={certifyTableHeaders} rowData={recentDays} />
          <GlobalTextComponent fontColor="red" id="hos-error-daysInRedViolations" textAlign="center" />
        </GlobalViewComponent>
      )}
      {hasSixMonthsOfLogs && olderDays.length > 0 && (
        <GlobalViewComponent style={styles.days}>
          <GlobalTextComponent
            fontSize="regular"
            fontWeight="bold"
            id="sixMonthCarrierEdit-certifyLogPage-title"
            textAlign="center"
          />
          <GlobalTextComponent id="sixMonthCarrierEdit-certifyLogPage-description" textAlign="center" />
          <DriverHosCertifyLogTableComponent rowData={olderDays} />
        </GlobalViewComponent>
      )}
    </>
  );
}

/**
 * `flexGrow` lets short content fill the scroll view, so that `justifyContent` can centre it;
 * longer content grows past the view and scrolls.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: distances.xl, padding: distances.xl },
  checking: { alignItems: 'center', gap: distances.regular },
  days: { gap: distances.xs },
  warning: { paddingHorizontal: distances.xl, paddingVertical: distances.regular },
});

/**
 * The selectors, actions and mocks of the wizard step are spread first, so the page's own entries
 * take precedence. The freeze rests on the same selector that supplies `certifyType`, so the page
 * holds still exactly when that prop would become -1 and close the table of a "bulk" page.
 */
export const DriverHosCertifyLogPageComponent = makeConnectedComponent({
  name: 'DriverHosCertifyLogPage',
  component: withTranslate(DriverHosCertifyLogPage),
  selectors: {
    ...wizardStepSelectors,
    certifyType: selectDriverCurrentCertifyTypeForCertifyHosLog,
    hasLogsToCertify: selectDriverShouldReviewAndCertifyLogs,
    statementKey: selectDriverCertificationTextTranslationKey,
    recentDays: selectDriverHosUnsubmittedCurrentChartDaysRowProps,
    olderDays: selectDriverHosUnsubmittedOldChartDaysRowProps,
    hasSixMonthsOfLogs: selectDriverCanHandleSixMonthsOfCarrierEdits,
    isWizardLoading: selectDriverCurrentWizardIsLoading,
  },
  mapDispatchToProps: {
    ...wizardStepActions,
    // The wrapper keeps arguments of the caller away from the action.
    certify: () => driverHosOnPressCertifyCharts(),
    // Binds the name of the toggle here, so the page need not know which one stands for the
    // prompt.
    markSignInPromptShown: () => globalToggleOn('hasShownReviewAndCertifyPromptOnSignIn'),
    onPressCancel: popNavigationCallback,
  },
  // The table stays while the page slides away.
  shouldFreezeComponent: (state) => selectDriverCurrentCertifyTypeForCertifyHosLog(state) === -1,
  mocks: {
    ...wizardStepMocks,
    certifyType: ['bulk', 'single'],
    hasLogsToCertify: [true, false],
    statementKey: ['drivingSegments-confirmation-certifyDataEntriesTrueAndCorrect'],
    recentDays: [mockCertifyTableRows],
    olderDays: [[{ values: ['Tue, Sep 29'] }], []],
    hasSixMonthsOfLogs: [true, false],
    isWizardLoading: [false, true],
  },
});
