/** What the US and the Canadian report share: everything around their heads and tables. */

import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CivilDate } from '#core/time/civil_date.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverBorderCheckEnabled } from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { selectDriverHosIsSubmittedForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import { driverSelectTransferButton } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { DriverHosBorderCheckBannerComponent } from '#driver/hos/log_banners/driver_hos_border_check_banner_component.tsx';
import { ChartPlaceholder } from '#driver/hos/log_chart/chart_placeholder.tsx';
import { DriverHosLogDateNavBarComponent } from '#driver/hos_pages/daily_log/driver_hos_log_date_nav_bar_component.tsx';
import { DriverHosDotInspectionChartComponent } from '#driver/roadside_inspection/driver_hos_dot_inspection_chart_component.tsx';
import { DriverHosDotInspectionSignatureComponent } from '#driver/roadside_inspection/driver_hos_dot_inspection_signature_component.tsx';
import {
  selectDriverHosDotInspectionPageEndDate,
  selectDriverHosDotInspectionPageStartDate,
} from '#driver/roadside_inspection/inspected_days_selectors.ts';
import { driverHosRoadsideInspectionNavigateAway } from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import { selectDriverHasHosRoadsideInspectionLockScreen } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { opens, popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The part of the props that `inspectionPageBindings` fills from the store. The names here and
 * there must match, so a prop added to one belongs in the other too.
 */
export interface InspectionPageProps {
  /**
   * Counted back from `endDate`, and undefined as long as that is. Both ends belong to the span:
   * with 7 past days the two dates enclose 8 days.
   */
  readonly startDate: CivilDate | undefined;
  readonly endDate: CivilDate | undefined;
  /**
   * Decides whether the signature is drawn below the tables, since the signature block makes no
   * such check itself.
   */
  readonly isSubmitted: boolean;
  readonly isBorderCheckEnabled: boolean;
  /**
   * Decides two things: which way the back button leaves the page, and whether the button for the
   * in-cab materials is there.
   */
  readonly hasLockScreen: boolean;
  readonly goBack: () => void;
  readonly navigateAway: () => void;
  readonly transfer: () => void;
  readonly openEldKit: () => void;
}

/**
 * What each report adds by itself: its test id, its head and its tables. `translate` comes from
 * `withTranslate`, so a caller doesn't pass it.
 */
interface Props extends InspectionPageProps, TranslateProps {
  readonly testID: string;
  /**
   * Drawn at once with the date bar, outside the lazy part, so it should stay cheap to draw.
   */
  readonly head: ReactNode;
  /** The tables: they are drawn after the rest, so that the page is there at once. */
  readonly children: ReactNode;
}

/**
 * Keeps the navigation bar and the border check banner outside the scroll view, so that they stay
 * in place while the officer scrolls. The chart and the tables wait inside the lazy component,
 * with a placeholder of the chart until then. The signature is outside it and doesn't wait for
 * them.
 */
function InspectionPageFrame({ hasLockScreen, translate, ...props }: Props) {
  return (
    <GlobalPageComponent testID={props.testID}>
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={hasLockScreen ? props.navigateAway : props.goBack}
        rightButton={translate('reusable-prompt-transfer')}
        rightButtonOnPress={props.transfer}
        title={translate('roadside-label-roadsideInspection')}
      />
      {props.isBorderCheckEnabled && <DriverHosBorderCheckBannerComponent />}
      <ScrollView contentContainerStyle={styles.page}>
        {hasLockScreen && (
          <GlobalViewComponent style={styles.block}>
            <GlobalButtonComponent
              color="default"
              label={{ id: 'eldCabKit-phrase-eldInCabMaterials' }}
              onPress={props.openEldKit}
              testID="roadside-eld-kit"
            />
          </GlobalViewComponent>
        )}
        <DriverHosLogDateNavBarComponent endDate={props.endDate} startDate={props.startDate} />
        <GlobalViewComponent style={styles.block}>{props.head}</GlobalViewComponent>
        <GlobalLazyComponent placeholder={<ChartPlaceholder />}>
          <GlobalViewComponent style={styles.chart}>
            <DriverHosDotInspectionChartComponent />
          </GlobalViewComponent>
          <GlobalViewComponent style={styles.block}>{props.children}</GlobalViewComponent>
        </GlobalLazyComponent>
        {props.isSubmitted && <DriverHosDotInspectionSignatureComponent />}
      </ScrollView>
    </GlobalPageComponent>
  );
}

/**
 * The frame reads its texts through `translate`, so this wrapped form is the one to use.
 */
export const InspectionPage = withTranslate(InspectionPageFrame);

/**
 * Has the shape that `makeConnectedComponent` takes, without name and component, so that both
 * reports can share one set of selectors and actions. A report with props of its own has to merge
 * them within `selectors`, `mapDispatchToProps` and `mocks`: spreading a second object of the same
 * shape over this one would replace those groups whole.
 */
export const inspectionPageBindings = {
  selectors: {
    startDate: selectDriverHosDotInspectionPageStartDate,
    endDate: selectDriverHosDotInspectionPageEndDate,
    isSubmitted: selectDriverHosIsSubmittedForSelectedChart,
    isBorderCheckEnabled: selectDriverBorderCheckEnabled,
    hasLockScreen: selectDriverHasHosRoadsideInspectionLockScreen,
  },
  mapDispatchToProps: {
    goBack: popNavigationCallback,
    navigateAway: driverHosRoadsideInspectionNavigateAway,
    transfer: driverSelectTransferButton,
    openEldKit: opens(KorvaneDriverPaths.eldKitPage),
  },
  mocks: {
    startDate: [new CivilDate(2019, 10, 30)],
    endDate: [new CivilDate(2019, 11, 6)],
    isSubmitted: [true, false],
    isBorderCheckEnabled: [false, true],
    hasLockScreen: [false, true],
  },
};

/**
 * The blocks carry a margin on all sides, while the chart has none and is only centred, which
 * leaves it the full width of the page. `alignItems: 'stretch'` on the page gives its children
 * that width.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'stretch', paddingBottom: distances.xl },
  block: { margin: distances.small },
  chart: { alignItems: 'center' },
});
