/*
 * Lays out the page for the selected day: navigation bar, banners, the list with the date bar and
 * chart as its header, and the certify button at the foot. The store supplies the flags and dates
 * through selectors, and presses go back to it as actions, so the page keeps no state of its own.
 * Whether the day is submitted and whether the organization lets certified logs be edited together
 * decide if the edit button is offered. The list sits in a lazy wrapper whose placeholder already
 * shows the date bar.
 */
import { useMemo } from 'react';
import type { CivilDate } from '#core/time/civil_date.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { selectDriverBorderCheckEnabled } from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { selectDriverHosCarrierEditChartForSelectedDate } from '#driver/hos/carrier_edits/carrier_edit_chart_selectors.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { driverHosValidateChartThenNavigateToCertifyLogPage } from '#driver/hos/chart_changes/chart_change_actions.ts';
import {
  selectDriverHosChartsListEndDate,
  selectDriverHosChartsListStartDate,
} from '#driver/hos/charts/charts_list_selectors.ts';
import { selectDriverHosIsSubmittedForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import { driverHosEditBeginNew } from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import { DriverHosBorderCheckBannerComponent } from '#driver/hos/log_banners/driver_hos_border_check_banner_component.tsx';
import { DriverHosConnectivityWarningBannerComponent } from '#driver/hos/log_banners/driver_hos_connectivity_warning_banner_component.tsx';
import { DriverHosReviewCarrierEditsButtonComponent } from '#driver/hos/log_banners/driver_hos_review_carrier_edits_button_component.tsx';
import { sampleDate } from '#driver/hos/mocks/mock_log_day.ts';
import { DriverHosDailyLogChartBlockComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_chart_block_component.tsx';
import { DriverHosDailyLogListComponent } from '#driver/hos_pages/daily_log/driver_hos_daily_log_list_component.tsx';
import { DriverHosLogDateNavBarComponent } from '#driver/hos_pages/daily_log/driver_hos_log_date_nav_bar_component.tsx';
import { selectDriverHosEldIsInOldQueryWindow } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverOrgEditCertifiedHosLogsEnabled } from '#driver/organization/driver_organization_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * Everything except the translate props comes from the selectors and actions wired up at the end
 * of the file; a parent has no need to pass any of it.
 */
interface Props extends TranslateProps {
  /**
   * Either bound may be undefined, in which case the date bar shows its loading title with the
   * arrows disabled.
   */
  readonly startDate: CivilDate | undefined;
  readonly endDate: CivilDate | undefined;
  /**
   * Drives two things at once: the label and disabled state of the certify button, and, together
   * with hasEditCertifiedLogs, the lock on editing.
   */
  readonly chartSubmitted: boolean;
  /**
   * Undefined when there is no such chart for the selected date, and then the review button is not
   * drawn. Its civilDate is what a press on that button passes on.
   */
  readonly pendingCarrierEditsChart: { readonly civilDate: CivilDate } | undefined;
  readonly hasEditCertifiedLogs: boolean;
  readonly hasHosBorderCheckEnabled: boolean;
  readonly isInOldQueryWindow: boolean;
  readonly onPressBack: () => void;
  readonly onPressNewLogEdit: () => void;
  readonly onPressCertifyAndSubmit: () => void;
  /**
   * Takes the date of the pending chart, which the page fills in, so the banner button itself
   * needs no knowledge of it.
   */
  readonly onPressDriverHosReviewCarrierEdits: (date: CivilDate) => void;
}

/** One day of the driver's record: its chart, what is written on it, and the ways to change and certify it. */
function DriverHosDailyLogPage(props: Props) {
  const { chartSubmitted, pendingCarrierEditsChart, translate } = props;
  // Submission alone does not lock the day. Submitted with the setting off gives true and hides
  // the edit button; submitted with the setting on gives false, so Edit stays while the certify
  // button is still disabled. A day not yet submitted is never locked here.
  const isLocked = chartSubmitted && !props.hasEditCertifiedLogs;
  const { startDate, endDate } = props;
  // Used only inside the placeholder. It needs no memo, unlike the header below, because it is not
  // handed to the list. The date bar reads the selected date from the store itself, which is why
  // the memoized header can stay the same element while the day changes: only a new startDate or
  // endDate rebuilds it.
  const dateBar = <DriverHosLogDateNavBarComponent endDate={endDate} startDate={startDate} />;
  // The same for every day, or the list would draw all of its rows again before it turns to the next.
  const dateAndChart = useMemo(
    () => (
      <>
        <DriverHosLogDateNavBarComponent endDate={endDate} startDate={startDate} />
        <DriverHosDailyLogChartBlockComponent />
      </>
    ),
    [startDate, endDate],
  );
  // The banners stand outside the lazy wrapper, so they do not wait for the list. The certify
  // button tests chartSubmitted and not isLocked: a certified day that may still be edited keeps
  // the disabled "certified" label until its submitted state changes.
  return (
    <GlobalPageComponent testID="DriverHosDailyLogPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onPressBack}
        rightButton={isLocked ? '' : translate('reusable-verb-edit')}
        rightButtonDisabled={isLocked}
        rightButtonOnPress={props.onPressNewLogEdit}
        title={translate('hosDailyLogPage-noun-dailyLog')}
      />
      {props.isInOldQueryWindow && <DriverHosConnectivityWarningBannerComponent />}
      {props.hasHosBorderCheckEnabled && <DriverHosBorderCheckBannerComponent />}
      {pendingCarrierEditsChart && (
        <DriverHosReviewCarrierEditsButtonComponent
          onPress={() => props.onPressDriverHosReviewCarrierEdits(pendingCarrierEditsChart.civilDate)}
        />
      )}
      <GlobalLazyComponent placeholder={<GlobalViewComponent style={flexOne}>{dateBar}</GlobalViewComponent>}>
        <DriverHosDailyLogListComponent header={dateAndChart} />
      </GlobalLazyComponent>
      <GlobalButtonDrawerComponent
        primary={{
          label: translate(chartSubmitted ? 'hos-label-certified' : 'hos-prompt-certifyAndSubmit'),
          isDisabled: chartSubmitted,
          onPress: props.onPressCertifyAndSubmit,
          testID: 'hosDailyLogPage_certifyAndSubmit_button',
        }}
      />
    </GlobalPageComponent>
  );
}

/**
 * The keys under selectors and mapDispatchToProps must match the names in Props, since that is how
 * the values reach the component. The mocks give both values of each flag, so that locked and open
 * days, with and without banners, can be drawn without a store.
 */
export const DriverHosDailyLogPageComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogPage',
  component: withTranslate(DriverHosDailyLogPage),
  selectors: {
    startDate: selectDriverHosChartsListStartDate,
    endDate: selectDriverHosChartsListEndDate,
    chartSubmitted: selectDriverHosIsSubmittedForSelectedChart,
    pendingCarrierEditsChart: selectDriverHosCarrierEditChartForSelectedDate,
    hasEditCertifiedLogs: selectDriverOrgEditCertifiedHosLogsEnabled,
    hasHosBorderCheckEnabled: selectDriverBorderCheckEnabled,
    isInOldQueryWindow: selectDriverHosEldIsInOldQueryWindow,
  },
  mapDispatchToProps: {
    onPressBack: popNavigationCallback,
    // The wrapper drops whatever the button passes to its press handler, so the action creator is
    // called with no arguments. The same holds for the certify action below.
    onPressNewLogEdit: () => driverHosEditBeginNew(),
    onPressCertifyAndSubmit: () => driverHosValidateChartThenNavigateToCertifyLogPage(),
    onPressDriverHosReviewCarrierEdits: driverHosCarrierEditNavigateToPendingChart,
  },
  mocks: {
    startDate: [sampleDate],
    endDate: [sampleDate],
    chartSubmitted: [false, true],
    pendingCarrierEditsChart: [undefined, { civilDate: sampleDate }],
    hasEditCertifiedLogs: [false, true],
    hasHosBorderCheckEnabled: [false, true],
    isInOldQueryWindow: [false, true],
  },
});
