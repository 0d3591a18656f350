/*
 * Draws the body of the driver's hours home page. Selectors at the end of the file feed it plain
 * values and the callbacks dispatch actions, so the body keeps no state of its own. While device
 * data is loading a spinner replaces everything. Otherwise the banners come first, outside the
 * scroll view, so they stay in place while the duty status, dials, cycle summary, shortcuts and
 * list of days scroll below them. Two nested lazy wrappers split that content, with the list of
 * days in the inner one.
 */
import { ScrollView, StyleSheet } from 'react-native';
import type { CivilDate } from '#core/time/civil_date.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectDriverBorderCheckEnabled } from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  selectDriverHosChartCivilDatesWithPendingCarrierEdits,
  selectDriverHosHasPendingCarrierEdits,
  selectDriverHosHasQueuedCarrierEdits,
} from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { selectDriverHasCertifiedLogs } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { DriverHosSizedDrivingDialsComponent } from '#driver/hos/dials/driver_hos_sized_driving_dials_component.tsx';
import type { DriverDrivingRestModePopupDisplayType } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_types.ts';
import { selectDriverDrivingRestModePopupDisplayType } from '#driver/hos/driving_rest_mode_popup/popup_display_selectors.ts';
import { DriverHosBorderCheckBannerComponent } from '#driver/hos/log_banners/driver_hos_border_check_banner_component.tsx';
import { DriverHosReviewCarrierEditsButtonComponent } from '#driver/hos/log_banners/driver_hos_review_carrier_edits_button_component.tsx';
import { spinnerContainerStyle } from '#driver/hos/log_chart/chart_placeholder.tsx';
import { DriverHosDutyStatusRowComponent } from '#driver/hos_pages/duty_status/driver_hos_duty_status_row_component.tsx';
import { DriverHosActionShortcutsRowComponent } from '#driver/hos_pages/home/driver_hos_action_shortcuts_row_component.tsx';
import { DriverHosChartListFooterComponent } from '#driver/hos_pages/home/driver_hos_chart_list_footer_component.tsx';
import { DriverHosChartsListComponent } from '#driver/hos_pages/home/driver_hos_charts_list_component.tsx';
import { DriverHosCycleSummaryRowComponent } from '#driver/hos_pages/home/driver_hos_cycle_summary_row_component.tsx';
import { DriverHosEldMalfunctionIndicatorComponent } from '#driver/hos_pages/home/driver_hos_eld_malfunction_indicator_component.tsx';
import { DriverHosQueuedCarrierEditsButtonComponent } from '#driver/hos_pages/home/driver_hos_queued_carrier_edits_button_component.tsx';
import { LoadingSpinner } from '#driver/hos_pages/home/loading_spinner.tsx';
import { selectDriverHosIsLoadingEldData } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverIsHosHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverCurrentVehicleInAobrdMode } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectDriverHasShowQueuedCarrierEditsInfoInDriverApp } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslationKey } from '#localization/translations/english.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToBulkCertifyHosLog,
  navigateToDrivingRestModePopupPage,
} from '#navigation/navigate_to_driver_actions.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

/**
 * Apart from the callbacks, these values come one to one from the selectors below. The component
 * does no fetching or caching, so a change on screen starts with a change in the store.
 */
interface Props {
  /**
   * Null means that there is no popup to go back to, and the link above the duty status row is
   * left out.
   */
  readonly drivingRestModePopupDisplayType: DriverDrivingRestModePopupDisplayType | null;
  readonly hasPendingCarrierEdits: boolean;
  /**
   * Read by a different selector than the flag above, so the two are not tied together by type.
   * The mocks even pair a true flag with an empty list, and the press handler has to cope with
   * that.
   */
  readonly pendingCarrierEditDates: readonly CivilDate[];
  readonly hasQueuedCarrierEdits: boolean;
  readonly hasShowQueuedCarrierEditsInfoEnabled: boolean;
  readonly hasCertifiedAllCharts: boolean;
  /**
   * Null and undefined count as not being in this mode, because the check below is a plain
   * negation. The malfunction indicator is therefore hidden only when the value is exactly true.
   */
  readonly isInAobrdMode: boolean | null | undefined;
  readonly hasHosBorderCheckEnabled: boolean;
  readonly isLoading: boolean;
  /**
   * The date is undefined when the list of pending dates is empty, so whatever is passed here must
   * accept a press without a day.
   */
  readonly onPressDriverHosReviewCarrierEdits: (date: CivilDate | undefined) => void;
  readonly onPressNavigateToDrivingRestModePopup: () => void;
  readonly onPressNavigateToBulkCertifyChartsPage: () => void;
}

/** Built in three steps, so that the page answers at once: the banners, then the dials, then the days. */
export function DriverHosHomePageContent(props: Props) {
  // The display type gets a short name because it is both the condition and the value of the link.
  // The pending flag is read twice below, once to show its own bar and once to suppress the other.
  const { drivingRestModePopupDisplayType: displayType, hasPendingCarrierEdits } = props;
  // Loading wins over everything else: even with pending edits or the border check enabled, no
  // banner is drawn until it ends.
  if (props.isLoading) return <LoadingSpinner />;
  // The carrier's edits of a day are shown to the driver only once he has certified it.
  const areEditsHeldBack =
    props.hasShowQueuedCarrierEditsInfoEnabled && props.hasQueuedCarrierEdits && !props.hasCertifiedAllCharts;
  // At most one of the two bars about edits appears. With pending and queued edits together the
  // review bar wins, and the bar leading to certification shows only when nothing is pending. The
  // review bar opens the last element of the date list: for June 2 followed by May 30, it passes
  // May 30. The order of that list therefore decides which day the driver lands on. The
  // interaction marker sits beside the list of days in the inner lazy wrapper, so it mounts
  // together with that list and not with the dials.
  return (
    <>
      {props.hasHosBorderCheckEnabled && <DriverHosBorderCheckBannerComponent />}
      {hasPendingCarrierEdits && (
        <DriverHosReviewCarrierEditsButtonComponent
          onPress={() => props.onPressDriverHosReviewCarrierEdits(props.pendingCarrierEditDates.at(-1))}
        />
      )}
      {!hasPendingCarrierEdits && areEditsHeldBack && (
        <DriverHosQueuedCarrierEditsButtonComponent onPress={props.onPressNavigateToBulkCertifyChartsPage} />
      )}
      <GlobalLazyComponent
        placeholder={
          <GlobalViewComponent style={spinnerContainerStyle}>
            <GlobalSpinnerComponent />
          </GlobalViewComponent>
        }
      >
        <ScrollView>
          {displayType && <PopupLink displayType={displayType} onPress={props.onPressNavigateToDrivingRestModePopup} />}
          <DriverHosDutyStatusRowComponent accessibilityLabel="driverHosHomePageContent_dutyStatusRow_button" />
          <GlobalViewComponent>
            <DriverHosSizedDrivingDialsComponent />
            {!props.isInAobrdMode && <DriverHosEldMalfunctionIndicatorComponent />}
          </GlobalViewComponent>
          <DriverHosCycleSummaryRowComponent />
          <DriverHosActionShortcutsRowComponent />
          <GlobalLazyComponent>
            <GlobalInteractableComponent interactionId={KorvaneDriverPaths.hosHome} />
            <DriverHosChartsListComponent />
            <DriverHosChartListFooterComponent />
          </GlobalLazyComponent>
        </ScrollView>
      </GlobalLazyComponent>
    </>
  );
}

/**
 * The satisfies clause makes the compiler demand a label for each display type, so a new type
 * without an entry here fails to build instead of showing an empty link. The const assertion keeps
 * the keys as literals.
 */
const popupLinkLabels = {
  driving: 'hos-inmotion-openDrivingScreen',
  restMode: 'hos-restMode-openRestModeScreen',
} as const satisfies Record<DriverDrivingRestModePopupDisplayType, TranslationKey>;

/**
 * The theme is supplied by the wrapper around the component, which is why the page passes just the
 * display type and the callback.
 */
interface PopupLinkProps extends ThemedProps {
  readonly displayType: DriverDrivingRestModePopupDisplayType;
  readonly onPress: () => void;
}

/**
 * Wrapping this small part alone lets the page body stay free of the theme. The tests render that
 * body directly, without having to hand it one.
 */
const PopupLink = withTheme(function PopupLink({ displayType, onPress, theme }: PopupLinkProps) {
  // One colour serves both the icon and the text, so they cannot drift apart between themes. Night
  // takes the 400 shade of blue, and any other theme takes the plain one.
  const color = theme === Theme.night ? colors.blue400 : colors.blue;
  return (
    <GlobalTouchableComponent onPress={onPress} style={styles.popupLink} testID="DriverHosHomePageRestModePopup">
      <GlobalIconComponent set="MaterialIcon" name="open-in-new" size={iconSizes.small} color={color} />
      <GlobalTextComponent
        allowFontScaling={false}
        fontColor={color}
        fontSize="small"
        fontWeight="medium"
        id={popupLinkLabels[displayType]}
      />
    </GlobalTouchableComponent>
  );
});

/**
 * The negative bottom margin cancels the top one. The link moves down by one extra small step and
 * the row after it moves up by the same amount, so in total the link takes up its height of one
 * xxl and no more.
 */
const styles = StyleSheet.create({
  popupLink: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: distances.xs,
    height: distances.xxl,
    marginTop: distances.xs,
    marginBottom: -distances.xs,
  },
});

/**
 * The keys under selectors and mapDispatchToProps have to match the prop names of the body. The
 * freeze selector is tied to the home page being hidden, so updates arriving while the driver is
 * elsewhere need not redraw this heavy tree. The mocks list sample values for each prop that comes
 * from a selector, including both sides of each flag.
 */
export const DriverHosHomePageContentComponent = makeConnectedComponent({
  name: 'DriverHosHomePageContent',
  component: DriverHosHomePageContent,
  selectors: {
    drivingRestModePopupDisplayType: selectDriverDrivingRestModePopupDisplayType,
    hasPendingCarrierEdits: selectDriverHosHasPendingCarrierEdits,
    pendingCarrierEditDates: selectDriverHosChartCivilDatesWithPendingCarrierEdits,
    hasQueuedCarrierEdits: selectDriverHosHasQueuedCarrierEdits,
    hasShowQueuedCarrierEditsInfoEnabled: selectDriverHasShowQueuedCarrierEditsInfoInDriverApp,
    hasCertifiedAllCharts: selectDriverHasCertifiedLogs,
    isInAobrdMode: selectDriverCurrentVehicleInAobrdMode,
    hasHosBorderCheckEnabled: selectDriverBorderCheckEnabled,
    isLoading: selectDriverHosIsLoadingEldData,
  },
  mapDispatchToProps: {
    onPressDriverHosReviewCarrierEdits: driverHosCarrierEditNavigateToPendingChart,
    onPressNavigateToDrivingRestModePopup: navigateToDrivingRestModePopupPage,
    onPressNavigateToBulkCertifyChartsPage: navigateToBulkCertifyHosLog,
  },
  shouldFreezeComponent: selectDriverIsHosHomePageHidden,
  mocks: {
    drivingRestModePopupDisplayType: [null, 'driving', 'restMode'],
    hasPendingCarrierEdits: [false, true],
    pendingCarrierEditDates: [[]],
    hasQueuedCarrierEdits: [false, true],
    hasShowQueuedCarrierEditsInfoEnabled: [true, false],
    hasCertifiedAllCharts: [false, true],
    isInAobrdMode: [false, true],
    hasHosBorderCheckEnabled: [false, true],
    isLoading: [false, true],
  },
});
