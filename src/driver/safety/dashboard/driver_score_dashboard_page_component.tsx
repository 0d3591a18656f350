/*
 * Lays out the score dashboard: a navigation bar above a tab view with a summary, a safety and a
 * fuel efficiency tab. The open tab is not kept in the component; its index comes from a route
 * params selector, and the tab view is given a function that makes the route for an index. The tab
 * elements get no props here, so each connected tab reads its own data.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { selectDriverCurrentIdxForScoreDashboardPage } from '#driver/routes/driver_route_params_selectors.ts';
import { DriverScorePageEcoDrivingComponent } from '#driver/safety/dashboard/driver_score_page_eco_driving_component.tsx';
import { DriverScorePageSafetyComponent } from '#driver/safety/dashboard/driver_score_page_safety_component.tsx';
import { DriverScorePageSummaryComponent } from '#driver/safety/dashboard/driver_score_page_summary_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends TranslateProps {
  /**
   * Zero-based position in the tabs array below: 0 is the summary, 1 safety, 2 fuel efficiency.
   */
  readonly currentTabIdx: number;
  readonly onBack: () => void;
}

const routeOfTab = (scoreDashboardTabIdx: number) =>
  makePath(KorvaneDriverPaths.scoreDashboard, { scoreDashboardTabIdx });

function DriverScoreDashboardPage({ currentTabIdx, onBack, translate }: Props) {
  // The order is part of the contract: the summary tab's links navigate to indexes 1 and 2, so
  // moving an entry would send them to the wrong tab.
  const tabs = [
    { title: translate('reusable-label-myScores'), element: <DriverScorePageSummaryComponent /> },
    { title: translate('reusable-noun-safety'), element: <DriverScorePageSafetyComponent /> },
    { title: translate('reusable-phrase-fuelEfficiency'), element: <DriverScorePageEcoDrivingComponent /> },
  ];
  return (
    <GlobalPageComponent testID="DriverScoreDashboardPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={onBack} title={translate('reusable-label-myScores')} />
      <GlobalTabViewComponent currentTabIdx={currentTabIdx} genTabRoute={routeOfTab} tabs={tabs} />
    </GlobalPageComponent>
  );
}

export const DriverScoreDashboardPageComponent = makeConnectedComponent({
  name: 'DriverScoreDashboardPage',
  component: withTranslate(DriverScoreDashboardPage),
  selectors: { currentTabIdx: selectDriverCurrentIdxForScoreDashboardPage },
  mapDispatchToProps: { onBack: popNavigationCallback },
  mocks: { currentTabIdx: [0, 1, 2] },
});
