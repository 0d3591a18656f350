import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import type { Tab } from '#design_system/navigation_bars/navigation_bars_types.ts';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { makeIsOffPage } from '#driver/dispatch/current_route_selectors.ts';
import type { DispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import { driverFetchOrgUnassignedRoutes } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import {
  selectDriverDispatchRoutesFuture,
  selectDriverDispatchRoutesToday,
  selectDriverOrgRouteSelfAssignmentEnabled,
} from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { mockDispatchRouteToday } from '#driver/dispatch/mock_dispatch_routes.ts';
import { DriverDispatchRoutesListItemComponent } from '#driver/dispatch/route_lists/driver_dispatch_routes_list_item_component.tsx';
import { selectDriverCurrentDriverIdxForDispatchRoutesList } from '#driver/routes/driver_route_params_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToDriverDispatchUnassignedRoutesListPage,
  navigateToHome,
} from '#navigation/navigate_to_driver_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly todaysRoutes: readonly DispatchRoute[];
  readonly futureRoutes: readonly DispatchRoute[];
  readonly currentTabIdx: number;
  readonly orgRouteSelfAssignmentEnabled: boolean;
  readonly goHome: () => void;
  readonly fetchUnassignedRoutes: () => void;
  readonly openUnassignedRoutes: () => void;
}

function DriverDispatchRoutesListPage({ theme, translate, ...props }: Props) {
  const findRoute = () => {
    props.fetchUnassignedRoutes();
    props.openUnassignedRoutes();
  };
  const makeTab = (titleId: string, routes: readonly DispatchRoute[], emptyId: string): Tab => ({
    title: translate(titleId),
    element: (
      <GlobalViewComponent style={styles[theme].tab}>
        {routes.length > 0 ? (
          <ScrollView contentContainerStyle={styles[theme].cards}>
            {routes.map((route) => (
              <DriverDispatchRoutesListItemComponent key={route.id} dispatchRoute={route} />
            ))}
          </ScrollView>
        ) : (
          <GlobalEmptyStateComponent icon={{ set: 'MaterialIcon', name: 'near-me' }} label={translate(emptyId)} />
        )}
        {props.orgRouteSelfAssignmentEnabled && (
          <GlobalButtonDrawerComponent
            primary={{
              label: { id: 'routes-prompt-selfAssignRoute' },
              color: routes.length > 0 ? 'default' : 'primary',
              onPress: findRoute,
              testID: 'driver-routes-selectRoute',
            }}
          />
        )}
      </GlobalViewComponent>
    ),
  });
  return (
    <GlobalPageComponent testID="DriverDispatchRoutesListPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.goHome}
        noborder
        title={translate('home-tile-routes')}
      />
      <GlobalTabViewComponent
        currentTabIdx={props.currentTabIdx}
        genTabRoute={(dispatchRoutesListTabIdx) =>
          makePath(KorvaneDriverPaths.dispatchRoutesList, { dispatchRoutesListTabIdx })
        }
        tabs={[
          makeTab('reusable-noun-today', props.todaysRoutes, 'routes-message-noTodayRoutes'),
          makeTab('reusable-adj-future', props.futureRoutes, 'routes-message-noFutureRoutes'),
        ]}
      />
    </GlobalPageComponent>
  );
}

export const DriverDispatchRoutesListPageComponent = makeConnectedComponent({
  name: 'DriverDispatchRoutesListPage',
  component: withTranslate(withTheme(DriverDispatchRoutesListPage)),
  selectors: {
    todaysRoutes: selectDriverDispatchRoutesToday,
    futureRoutes: selectDriverDispatchRoutesFuture,
    currentTabIdx: selectDriverCurrentDriverIdxForDispatchRoutesList,
    orgRouteSelfAssignmentEnabled: selectDriverOrgRouteSelfAssignmentEnabled,
  },
  mapDispatchToProps: {
    goHome: navigateToHome,
    fetchUnassignedRoutes: driverFetchOrgUnassignedRoutes,
    openUnassignedRoutes: navigateToDriverDispatchUnassignedRoutesListPage,
  },
  shouldFreezeComponent: makeIsOffPage(KorvaneDriverPaths.dispatchRoutesList),
  mocks: {
    todaysRoutes: [[mockDispatchRouteToday], []],
    futureRoutes: [[]],
    currentTabIdx: [0, 1],
    orgRouteSelfAssignmentEnabled: [true, false],
  },
});

const styles = createThemedObject((colors) =>
  StyleSheet.create({ tab: { flex: 1, backgroundColor: colors.background }, cards: { paddingTop: distances.small } }),
);
