import { Fragment } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { makeIsOffPage } from '#driver/dispatch/current_route_selectors.ts';
import { DispatchRouteState } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import { driverFetchOrgUnassignedRoutes } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import {
  selectDriverCalendarDayToDispatchRoutes,
  selectDriverDispatchRoutesForCurrentDateSelected,
  selectDriverDispatchRoutesStatuses,
  selectDriverOrgRouteSelfAssignmentEnabled,
} from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { mockDispatchRouteToday } from '#driver/dispatch/mock_dispatch_routes.ts';
import { DriverDispatchCalendarTabViewComponent } from '#driver/dispatch/route_lists/driver_dispatch_calendar_tab_view_component.tsx';
import { DriverDispatchRoutesListCalendarItemComponent } from '#driver/dispatch/route_lists/driver_dispatch_routes_list_calendar_item_component.tsx';
import { selectDriverCurrentDriverIdxForDispatchRoutesListCalendar } from '#driver/routes/driver_route_params_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToDriverDispatchUnassignedRoutesListPage,
  navigateToHome,
} from '#navigation/navigate_to_driver_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly routesByDate: ReadonlyMap<number, readonly DispatchRoute[]>;
  readonly routesForCurrentDate: readonly DispatchRoute[];
  readonly currentTabIdx: number;
  readonly orgRouteSelfAssignmentEnabled: boolean;
  readonly routeStatuses: ReadonlyMap<number, DispatchRouteState>;
  readonly goHome: () => void;
  readonly fetchUnassignedRoutes: () => void;
  readonly openUnassignedRoutes: () => void;
}

const sections = [
  { state: DispatchRouteState.Live, titleId: 'reusable-label-live' },
  { state: DispatchRouteState.Scheduled, titleId: 'reusable-label-scheduled' },
  { state: DispatchRouteState.Completed, titleId: 'reusable-verb-completed' },
];

function DriverDispatchRoutesListCalendarPage(props: Props) {
  const { theme, translate } = props;
  const findRoute = () => {
    props.fetchUnassignedRoutes();
    props.openUnassignedRoutes();
  };
  const tabs = [...props.routesByDate].map(([date, routes]) => ({
    date,
    element: (
      <GlobalViewComponent style={styles[theme].day}>
        {routes.length > 0 ? <DayRoutes {...props} routes={routes} /> : <NoRoutes theme={theme} />}
        {routes.length === 0 && props.orgRouteSelfAssignmentEnabled && (
          <GlobalButtonDrawerComponent
            primary={{
              label: { id: 'dispatch-verb-addRoute' },
              onPress: findRoute,
              testID: 'driver-calendar-addRoute',
            }}
          />
        )}
      </GlobalViewComponent>
    ),
  }));
  return (
    <GlobalPageComponent testID="DriverDispatchRoutesListCalendarPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.goHome}
        noborder
        rightButton={props.routesForCurrentDate.length > 0 ? translate('dispatch-verb-addRoute') : ''}
        rightButtonOnPress={findRoute}
        title={translate('home-tile-routes')}
        titleEllipsizeMode="clip"
      />
      <DriverDispatchCalendarTabViewComponent
        currentTabIdx={props.currentTabIdx}
        genTabRoute={(dispatchRoutesListCalendarTabIdx) =>
          makePath(KorvaneDriverPaths.dispatchRoutesListCalendar, { dispatchRoutesListCalendarTabIdx })
        }
        tabs={tabs}
      />
    </GlobalPageComponent>
  );
}

function DayRoutes({ routes, routeStatuses, translate }: Props & { readonly routes: readonly DispatchRoute[] }) {
  return (
    <ScrollView>
      {sections.map(({ state, titleId }) => {
        const ofState = routes.filter(({ id }) => routeStatuses.get(id) === state);
        if (ofState.length === 0) return null;
        return (
          <Fragment key={state}>
            <GlobalSectionHeaderComponent backgroundColor="gray" title={translate(titleId)} />
            {ofState.map((route) => (
              <DriverDispatchRoutesListCalendarItemComponent key={route.id} dispatchRoute={route} />
            ))}
          </Fragment>
        );
      })}
    </ScrollView>
  );
}

function NoRoutes({ theme }: ThemedProps) {
  return (
    <GlobalViewComponent style={styles[theme].empty}>
      <GlobalIconComponent
        set="MaterialCommunityIcons"
        name="map-marker-distance"
        size={iconSizes.xxl}
        color={themedColors[theme].gray500}
      />
      <GlobalTextComponent fontSize="large" fontWeight="bold" id="routes-message-noRoutes" textAlign="center" />
    </GlobalViewComponent>
  );
}

export const DriverDispatchRoutesListCalendarPageComponent = makeConnectedComponent({
  name: 'DriverDispatchRoutesListCalendarPage',
  component: withTranslate(withTheme(DriverDispatchRoutesListCalendarPage)),
  selectors: {
    routesByDate: selectDriverCalendarDayToDispatchRoutes,
    routesForCurrentDate: selectDriverDispatchRoutesForCurrentDateSelected,
    currentTabIdx: selectDriverCurrentDriverIdxForDispatchRoutesListCalendar,
    orgRouteSelfAssignmentEnabled: selectDriverOrgRouteSelfAssignmentEnabled,
    routeStatuses: selectDriverDispatchRoutesStatuses,
  },
  mapDispatchToProps: {
    goHome: navigateToHome,
    fetchUnassignedRoutes: driverFetchOrgUnassignedRoutes,
    openUnassignedRoutes: navigateToDriverDispatchUnassignedRoutesListPage,
  },
  shouldFreezeComponent: makeIsOffPage(KorvaneDriverPaths.dispatchRoutesListCalendar),
  shouldCreateSnapshot: false,
  mocks: {
    routesByDate: [new Map([[mockDispatchRouteToday.scheduledStartMs, [mockDispatchRouteToday]]])],
    routesForCurrentDate: [[mockDispatchRouteToday]],
    currentTabIdx: [0],
    routeStatuses: [new Map([[mockDispatchRouteToday.id, DispatchRouteState.Live]])],
  },
});

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    day: { flex: 1, backgroundColor: colors.gray100 },
    empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: distances.small, padding: distances.xl },
  }),
);
