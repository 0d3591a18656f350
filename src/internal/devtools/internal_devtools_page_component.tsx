/*
 * Assembles the devtools page from six tabs and lets the current path choose the one that shows.
 * selectInternalCurrentDevtoolsTab reads the index from the path, and each tab's route is built
 * from the same index, so the order of the tabs is part of their addresses. The app that shows the
 * page passes in its own sections as props.
 */
import type { ReactElement, ReactNode } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import type { FeatureFlagList } from '#frame/feature_flags/feature_flag_list_types.ts';
import { DevtoolsPageFrame } from '#internal/devtools/devtools_frames.tsx';
import { selectInternalCurrentDevtoolsTab } from '#internal/devtools/devtools_selectors.ts';
import { InternalDevtoolsInfoPageComponent } from '#internal/devtools/info/internal_devtools_info_page_component.tsx';
import { InternalDevtoolsMiscPageComponent } from '#internal/devtools/misc/internal_devtools_misc_page_component.tsx';
import { InternalDevtoolsLivestreamPageComponent } from '#internal/devtools/network/internal_devtools_livestream_page_component.tsx';
import { InternalDevtoolsPerfPageComponent } from '#internal/devtools/perf/internal_devtools_perf_page_component.tsx';
import { InternalDevtoolsTogglesPageComponent } from '#internal/devtools/toggles/internal_devtools_toggles_page_component.tsx';
import { SharedPaths } from '#navigation/app_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentAppPath } from '#navigation/navigator_selectors.ts';
import { makePath } from '#navigation/route_matching.ts';

/** What only an app knows. Each app that shows the devtools hands over those that it has. */
interface AppSections {
  /**
   * Without it the VG tab stays and shows an empty state, so the tabs after it keep their indexes.
   */
  readonly gatewayTab?: ReactElement;
  readonly livestreamSection?: ReactNode;
  readonly featureFlagLists: readonly FeatureFlagList[];
}

interface Props extends AppSections {
  readonly appPath: string | undefined;
  /**
   * Counts from 0, and is -1 while the current path is no devtools path.
   */
  readonly currentTabIdx: number;
  readonly dismiss: () => void;
}

/**
 * Must equal the position of the Livestream entry in `tabs`, counted from 0; moving that entry
 * means changing this number too.
 */
const LIVESTREAM_TAB = 4;

function InternalDevtoolsPage(props: Props) {
  const { gatewayTab, featureFlagLists, appPath, currentTabIdx, dismiss } = props;
  // The tabs beside the shown one stay mounted, and a livestream must end when its tab is left.
  const livestreamSection = currentTabIdx === LIVESTREAM_TAB ? props.livestreamSection : undefined;
  const tabs = [
    { title: 'Perf', element: <InternalDevtoolsPerfPageComponent /> },
    { title: 'Toggles', element: <InternalDevtoolsTogglesPageComponent featureFlagLists={featureFlagLists} /> },
    { title: 'Info', element: <InternalDevtoolsInfoPageComponent /> },
    { title: 'VG', element: gatewayTab ?? <GlobalEmptyStateComponent label="This app links to no gateway" /> },
    { title: 'Livestream', element: <InternalDevtoolsLivestreamPageComponent livestreamSection={livestreamSection} /> },
    { title: 'Misc', element: <InternalDevtoolsMiscPageComponent /> },
  ];
  // Puts the app's own prefix in place of '/internal': with an `appPath` of '/driver', a shared
  // path '/internal/devtools/2' would become '/driver/devtools/2'. Without an app path there is no
  // route, and the falsy value is returned as it is.
  const routeOf = (tab: number) => appPath && makePath(SharedPaths.devtools, { tab }).replace('/internal', appPath);
  return (
    <DevtoolsPageFrame goBack={dismiss} testID="DevtoolsPage" title="Devtools">
      <GlobalTabViewComponent currentTabIdx={currentTabIdx} genTabRoute={routeOf} scrollEnabled tabs={tabs} />
    </DevtoolsPageFrame>
  );
}

/**
 * The app's sections have no selector here, so they must come from whoever renders the page. The
 * mocked indexes run through all six tabs; a further tab needs its own.
 */
export const InternalDevtoolsPageComponent = makeConnectedComponent({
  name: 'InternalDevtoolsPage',
  component: InternalDevtoolsPage,
  selectors: { appPath: selectGlobalCurrentAppPath, currentTabIdx: selectInternalCurrentDevtoolsTab },
  mapDispatchToProps: { dismiss: popNavigationCallback },
  mocks: { featureFlagLists: [[]], appPath: [undefined], currentTabIdx: [0, 1, 2, 3, 4, 5] },
});
