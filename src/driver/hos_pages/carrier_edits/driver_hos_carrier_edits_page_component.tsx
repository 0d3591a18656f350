/*
 * Shows the carrier's edits for the selected day in two tabs, the edited log and the original one,
 * and lets the driver answer and submit them. The page keeps no state of its own: the connected
 * component at the end feeds it from selectors and turns its callbacks into actions. An answer on
 * a row leaves through `onAnswer`, the button calls `submitAnswers`, and a new selected date in
 * the store then brings the next day's chart and logs. That new date also mounts a fresh shield
 * over the page.
 */
import { StyleSheet } from 'react-native';
import type { CivilDate } from '#core/time/civil_date.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import { ArrivalShield } from '#design_system/navigators/touch_shield.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  selectDriverHosAfterLogsForCarrierEditChart,
  selectDriverHosBeforeLogsForCarrierEditChart,
  selectDriverHosCarrierEditChartForSelectedDate,
} from '#driver/hos/carrier_edits/carrier_edit_chart_selectors.ts';
import type { CarrierEditChartRow } from '#driver/hos/carrier_edits/carrier_edit_chart_types.ts';
import {
  driverHosCarrierEditSetLogAsChecked,
  driverHosCarrierEditUpdateStateToNextPendingChartState,
} from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { selectDriverHosNextCivilDateWithCarrierEdits } from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { driverAcceptRejectCarrierEditsIntent } from '#driver/hos/chart_changes/chart_change_actions.ts';
import {
  selectDriverHosHoursForSelectedChartDate,
  selectDriverHosLogMaxEndMsForSelectedChartDate,
} from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import { selectDriverHosLogSelectedDate } from '#driver/hos/days/chart_date_selectors.ts';
import { DriverHosConnectivityWarningBannerComponent } from '#driver/hos/log_banners/driver_hos_connectivity_warning_banner_component.tsx';
import {
  mockCarrierEdit,
  sampleCarrierEditChart,
  sampleCarrierEditRows,
} from '#driver/hos/mocks/mock_carrier_edits.ts';
import { sampleDate, sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import type { AnswerCarrierEdit } from '#driver/hos_pages/carrier_edits/carrier_edit_log_row.tsx';
import type { DriverHosCarrierEditsProps } from '#driver/hos_pages/carrier_edits/driver_hos_carrier_edits_component.tsx';
import { DriverHosCarrierEditsComponent } from '#driver/hos_pages/carrier_edits/driver_hos_carrier_edits_component.tsx';
import {
  selectDriverHosEldIsInOldQueryWindow,
  selectDriverHosIsLoadingEldData,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverCurrentDriverIdxForCarrierEdits } from '#driver/routes/driver_route_params_selectors.ts';
import type { WizardStepProps } from '#driver/wizards/wizard_step.tsx';
import {
  makeWizardNavbarProps,
  wizardStepActions,
  wizardStepMocks,
  wizardStepSelectors,
} from '#driver/wizards/wizard_step.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

/**
 * The chart fields are picked from the props of the tab content, so the types of both stay in
 * step. The wizard's props are part of it because `makeWizardNavbarProps` is given the whole
 * object.
 */
interface Props
  extends Pick<DriverHosCarrierEditsProps, 'chart' | 'chartHours' | 'logMaxEndMs'>,
    WizardStepProps,
    TranslateProps {
  /**
   * Position in the `tabs` array below: 0 is the edited log, 1 the original. Reordering the tabs
   * changes what an existing path opens.
   */
  readonly currentTabIdx: number;
  readonly editedLogs: readonly CarrierEditChartRow[];
  readonly originalLogs: readonly CarrierEditChartRow[];
  /**
   * May be undefined; the navbar then has no subtitle and the shield no key.
   */
  readonly selectedDate: CivilDate | undefined;
  /** The next day on which edits wait. */
  readonly nextDate: CivilDate | undefined;
  /**
   * While true, a spinner stands in for both the tabs and the submit button, so nothing can be
   * answered or submitted before the logs are there.
   */
  readonly isLoading: boolean;
  /**
   * Independent of `isLoading`: the banner stands above the spinner as well as above the tabs.
   */
  readonly isInOldQueryWindow: boolean;
  /**
   * Handed to the edited log only. The original log gets no handler, as there is nothing in it to
   * answer.
   */
  readonly onAnswer: AnswerCarrierEdit;
  /**
   * Called by the navbar's right button, and only when `nextDate` is set.
   */
  readonly moveToDate: (date: CivilDate) => void;
  readonly submitAnswers: () => void;
  /**
   * Used outside a wizard only; within one the navbar props come from the wizard step.
   */
  readonly goBack: () => void;
}

/** The carrier's edits of one day after the other: nothing changes in the log without the driver's consent. */
export function DriverHosCarrierEditsPage(props: Props) {
  const { chart, chartHours, logMaxEndMs, nextDate, isInWizard, goBack, translate } = props;
  // Both tabs get the same chart, hours and end, so the two logs can be compared; only their rows
  // differ.
  const day = { chart, chartHours, logMaxEndMs };
  // Outside a wizard both buttons go back by default. The right one is given another handler below
  // as long as a further day waits.
  const navbar = isInWizard
    ? makeWizardNavbarProps(props, translate)
    : {
        leftButton: '<',
        leftButtonOnPress: goBack,
        rightButton: translate('reusable-verb-skip'),
        rightButtonOnPress: goBack,
      };
  // The order of the navbar's spreads matters: `nextDate` comes after `navbar` and replaces only
  // the right button's handler, in a wizard too, while the label stays. If May 30 is selected and
  // `nextDate` is May 29, the right button opens May 29; if `nextDate` is undefined, nothing is
  // replaced. The shield is keyed by the date's hash, so a new date remounts it. Without that key
  // the second press of a double tap could reach the submit button of the day that has just
  // appeared.
  return (
    <GlobalPageComponent testID="DriverHosCarrierEditsPage">
      <GlobalNavbarComponent
        {...navbar}
        {...(nextDate && { rightButtonOnPress: () => props.moveToDate(nextDate) })}
        subtitle={props.selectedDate?.format('LL')}
        title={translate('hos-prompt-reviewCarrierEdits')}
      />
      {props.isInOldQueryWindow && <DriverHosConnectivityWarningBannerComponent />}
      {props.isLoading ? (
        <GlobalViewComponent style={styles.loading}>
          <GlobalSpinnerComponent />
        </GlobalViewComponent>
      ) : (
        <>
          <GlobalTabViewComponent
            currentTabIdx={props.currentTabIdx}
            genTabRoute={routeOfTab}
            tabs={[
              {
                title: translate('hos-carrier-edits-editedLog'),
                element: <DriverHosCarrierEditsComponent {...day} logs={props.editedLogs} onPress={props.onAnswer} />,
              },
              {
                title: translate('hos-carrier-edits-originalLog'),
                element: <DriverHosCarrierEditsComponent {...day} logs={props.originalLogs} />,
              },
            ]}
          />
          <GlobalButtonDrawerComponent
            primary={{
              label: translate('hos-prompt-certifyAndSubmit'),
              onPress: props.submitAnswers,
              testID: 'driver-hos-carrier-edits-submit-button',
            }}
          />
        </>
      )}
      <ArrivalShield key={props.selectedDate?.hashCode()} />
    </GlobalPageComponent>
  );
}

/**
 * Gives each tab a path of its own, so that the choice of tab lives in the route and not in the
 * page.
 */
function routeOfTab(hosCarrierEditsTabIdx: number): string {
  // The shorthand makes the argument's name the name of the route parameter, so renaming the
  // argument would break the path.
  return makePath(KorvaneDriverPaths.hosCarrierEdits, { hosCarrierEditsTabIdx });
}

/**
 * In a row `justifyContent` works sideways, which puts the spinner in the middle of the page's
 * width.
 */
const styles = StyleSheet.create({
  loading: { flexDirection: 'row', justifyContent: 'center', marginTop: distances.xl },
});

/**
 * The wizard's selectors, actions and mocks are spread first, so an entry of the same name below
 * them would win. The mocked original log is a single entry from hour 0 to one millisecond before
 * hour 24, which fills the whole sample day.
 */
export const DriverHosCarrierEditsPageComponent = makeConnectedComponent({
  name: 'DriverHosCarrierEditsPage',
  component: withTranslate(DriverHosCarrierEditsPage),
  selectors: {
    ...wizardStepSelectors,
    currentTabIdx: selectDriverCurrentDriverIdxForCarrierEdits,
    editedLogs: selectDriverHosAfterLogsForCarrierEditChart,
    originalLogs: selectDriverHosBeforeLogsForCarrierEditChart,
    chart: selectDriverHosCarrierEditChartForSelectedDate,
    selectedDate: selectDriverHosLogSelectedDate,
    nextDate: selectDriverHosNextCivilDateWithCarrierEdits,
    chartHours: selectDriverHosHoursForSelectedChartDate,
    logMaxEndMs: selectDriverHosLogMaxEndMsForSelectedChartDate,
    isLoading: selectDriverHosIsLoadingEldData,
    isInOldQueryWindow: selectDriverHosEldIsInOldQueryWindow,
  },
  mapDispatchToProps: {
    ...wizardStepActions,
    onAnswer: driverHosCarrierEditSetLogAsChecked,
    moveToDate: driverHosCarrierEditUpdateStateToNextPendingChartState,
    // The wrapper drops whatever the button passes to its handler, so the intent is made without
    // arguments.
    submitAnswers: () => driverAcceptRejectCarrierEditsIntent(),
    goBack: popNavigationCallback,
  },
  mocks: {
    ...wizardStepMocks,
    currentTabIdx: [0, 1],
    editedLogs: [sampleCarrierEditRows],
    originalLogs: [[mockCarrierEdit({ startMs: sampleHour(0), endMs: sampleHour(24) - 1 })]],
    chart: [sampleCarrierEditChart],
    selectedDate: [sampleDate],
    nextDate: [undefined],
    chartHours: [sampleDay.hours],
    logMaxEndMs: [sampleDay.logMaxEndMs],
    isLoading: [false, true],
    isInOldQueryWindow: [false, true],
  },
});
