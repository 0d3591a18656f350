/*
 * Shows one dispatch route to the driver: its name and scheduled start, the trailer, the stops on
 * both sides of a heading, and the notes. The connected component near the end fills the props
 * from selectors, and the page spreads them on to two local parts, Trailer and Stops, which pick
 * out what they need. The selected route decides between this content and an empty state, while
 * the drawer for navigating depends on the next job alone. Opening a stop is left to the row
 * component.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import {
  makeIsOffPage,
  selectDriverCurrentDispatchRouteTrailerLastLocation,
  selectDriverDispatchJobNext,
  selectDriverDispatchRoute,
  selectDriverDispatchRouteJobItemData,
  selectDriverDispatchRouteStartLocationData,
} from '#driver/dispatch/current_route_selectors.ts';
import type {
  DispatchJobEntry,
  DispatchRoute,
  DispatchRouteJobItemData,
  DispatchTrailerLocation,
} from '#driver/dispatch/dispatch_types.ts';
import { mockDispatchRouteToday } from '#driver/dispatch/mock_dispatch_routes.ts';
import { formatScheduledStart } from '#driver/dispatch/route_rows.ts';
import { hasPosition } from '#driver/dispatch/route_rules.ts';
import { DriverDispatchRouteJobItemComponent } from '#driver/dispatch/stops/driver_dispatch_route_job_item_component.tsx';
import {
  selectDriverHasCoPilotLinkEnabled,
  selectDriverHasStartLocationJobProcessingEnabled,
} from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { routingNavigateToStop } from '#platform/map_links/map_links.ts';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Undefined switches the page to its empty state and leaves the navbar title blank.
   */
  readonly dispatchRoute: DispatchRoute | undefined;
  /**
   * Null means that no start row is drawn. A filled value is ignored too while
   * hasStartLocationJobProcessingEnabled is true.
   */
  readonly dispatchRouteStartLocationData: DispatchRouteJobItemData | null;
  /**
   * The stops arrive already split and are drawn in the order given; nothing here sorts them or
   * moves one between the lists.
   */
  readonly dispatchRouteJobItemData: Readonly<
    Record<'dispatchJobsPastAndCurrent' | 'dispatchJobsFuture', readonly DispatchRouteJobItemData[]>
  >;
  /**
   * Undefined leaves the trailer's name standing without a time or a link.
   */
  readonly dispatchRouteTrailerLastLocation: DispatchTrailerLocation | undefined;
  readonly dispatchJobNext: DispatchJobEntry | undefined;
  /**
   * Handed on as forceCoPilot by both navigation buttons, the one for the trailer and the one for
   * the next job.
   */
  readonly hasCoPilotLinkEnabled: boolean;
  readonly hasStartLocationJobProcessingEnabled: boolean;
  readonly onGoBack: () => void;
}

/**
 * The route is checked once, around the row, the trailer and the stops. Stops gets the checked
 * value as a prop of its own, because dispatchRoute within the spread props is still typed as
 * possibly undefined. The drawer stands outside that check, so it can appear whenever there is a
 * next job with a position.
 */
function DriverDispatchRouteDetailsPage(props: Props) {
  const { dispatchRoute: route, translate } = props;
  // The selector yields an entry that wraps the job, so a missing entry becomes undefined here.
  // The drawer asks hasPosition before it reads the coordinates, as a button without a destination
  // would be of no use. Note that routingNavigateToStop is called during the render and its result
  // becomes the onPress handler, so a press uses the coordinates of the latest render.
  const next = props.dispatchJobNext?.job;
  return (
    <GlobalPageComponent testID="DriverDispatchRouteDetailsPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={props.onGoBack} title={route?.name ?? ''} />
      {route ? (
        <>
          <GlobalRowComponent
            header={route.name}
            subheaders={[
              translate('dispatch-label-scheduledStart', { scheduledStart: formatScheduledStart(route, 'L LT z') }),
            ]}
            useHighlight={false}
          />
          <Trailer {...props} />
          <GlobalHorizontalDividerComponent section />
          <Stops {...props} route={route} />
        </>
      ) : (
        <GlobalEmptyStateComponent label={translate('dispatch-message-routeNoLongerAvailable')} />
      )}
      {next && hasPosition(next) && (
        <GlobalButtonDrawerComponent
          primary={{
            label: { id: 'dispatch-cta-navigateToNextJob', variables: { nextJobName: next.destinationName } },
            onPress: routingNavigateToStop({
              lat: next.destinationLat,
              lng: next.destinationLng,
              forceCoPilot: props.hasCoPilotLinkEnabled,
            }),
            testID: 'driver-route-navigate',
          }}
        />
      )}
    </GlobalPageComponent>
  );
}

/**
 * The name decides whether the block exists at all, and the location only adds to it: with a name
 * and no location there is one line of text, with both there is also the time of the last
 * connection and a link that navigates to that spot.
 */
function Trailer({
  dispatchRoute,
  dispatchRouteTrailerLastLocation: location,
  hasCoPilotLinkEnabled,
  theme,
  translate,
}: Props) {
  // A missing route, device or name, and an empty name, all end here, so a known location is not
  // shown without a name to go with it.
  const name = dispatchRoute?.trailerDevice?.name;
  if (!name) return null;
  const colors = themedColors[theme];
  return (
    <GlobalViewComponent style={styles.trailer}>
      <GlobalTextComponent
        fontSize="regular"
        fontWeight="medium"
      >{`${translate('reusable-noun-trailer')}: ${name}`}</GlobalTextComponent>
      {location && (
        <>
          <GlobalTextComponent
            fontColor={colors.gray800}
            fontSize="small"
            id="reusable-phrase-lastConnected"
            variables={{ dateTime: formatDateTime(location.time, 'L LT') }}
          />
          <GlobalTouchableComponent
            onPress={routingNavigateToStop({
              lat: location.latitude,
              lng: location.longitude,
              forceCoPilot: hasCoPilotLinkEnabled,
            })}
            style={styles.link}
            testID="driver-route-navigateToTrailer"
          >
            <GlobalTextComponent fontSize="regular" fontColor={colors.blue} id="dispatch-link-navigateToTrailer" />
          </GlobalTouchableComponent>
        </>
      )}
    </GlobalViewComponent>
  );
}

/** The heading stands between the stops behind the driver and those ahead. */
function Stops({ route, translate, ...props }: Props & { readonly route: DispatchRoute }) {
  // Either list may be empty. With one stop behind and two ahead the order is one row, the
  // heading, two rows; with none ahead a row saying so follows the heading instead.
  const { dispatchJobsPastAndCurrent, dispatchJobsFuture } = props.dispatchRouteJobItemData;
  // Holds false when the flag is on, null when there is no start, and otherwise the data for the
  // row. React draws nothing for the first two.
  const start = !props.hasStartLocationJobProcessingEnabled && props.dispatchRouteStartLocationData;
  // Shared by both lists, so a stop looks and behaves the same on either side of the heading. The
  // key is the job id, which must be unique within a list. The route id comes after the spread and
  // therefore wins over a field of that name. The start row above the lists leaves isTouchable out
  // and so cannot be pressed.
  const drawStop = (stop: DispatchRouteJobItemData) => (
    <DriverDispatchRouteJobItemComponent key={stop.dispatchJobId} {...stop} dispatchRouteId={route.id} isTouchable />
  );
  // Notes fall back with || rather than ??, so that an empty string also shows the text for no
  // notes instead of a blank row.
  return (
    <ScrollView>
      {start && <DriverDispatchRouteJobItemComponent {...start} dispatchRouteId={route.id} />}
      {dispatchJobsPastAndCurrent.map(drawStop)}
      <GlobalSectionHeaderComponent title={translate('reusable-noun-stops')} />
      {dispatchJobsFuture.length === 0 && (
        <GlobalRowComponent subheaders={[translate('reusable-label-noRemainingStops')]} useHighlight={false} />
      )}
      {dispatchJobsFuture.map(drawStop)}
      <GlobalSectionHeaderComponent title={translate('reusable-label-notes')} />
      <GlobalRowComponent subheaders={[route.notes || translate('reusable-label-noNotes')]} useHighlight={false} />
    </ScrollView>
  );
}

/**
 * Both wrappers are needed, since the page reads translate and theme from its props. The mocks
 * pair a route with undefined, and a next job with undefined, to cover the empty state and the
 * page without a drawer; their empty stop lists cover the row for no remaining stops.
 */
export const DriverDispatchRouteDetailsPageComponent = makeConnectedComponent({
  name: 'DriverDispatchRouteDetailsPage',
  component: withTranslate(withTheme(DriverDispatchRouteDetailsPage)),
  selectors: {
    dispatchRoute: selectDriverDispatchRoute,
    dispatchRouteStartLocationData: selectDriverDispatchRouteStartLocationData,
    dispatchRouteJobItemData: selectDriverDispatchRouteJobItemData,
    dispatchRouteTrailerLastLocation: selectDriverCurrentDispatchRouteTrailerLastLocation,
    dispatchJobNext: selectDriverDispatchJobNext,
    hasCoPilotLinkEnabled: selectDriverHasCoPilotLinkEnabled,
    hasStartLocationJobProcessingEnabled: selectDriverHasStartLocationJobProcessingEnabled,
  },
  mapDispatchToProps: { onGoBack: popNavigationCallback },
  shouldFreezeComponent: makeIsOffPage(KorvaneDriverPaths.dispatchRoute),
  mocks: {
    dispatchRoute: [mockDispatchRouteToday, undefined],
    dispatchRouteJobItemData: [{ dispatchJobsPastAndCurrent: [], dispatchJobsFuture: [] }],
    dispatchJobNext: [mockDispatchRouteToday.dispatchJobs[1], undefined],
  },
});

/**
 * Declared last, which works because the functions above read it only when they render. The link
 * aligns itself to the start so that its touch area does not stretch over the full width.
 */
const styles = StyleSheet.create({
  trailer: { paddingHorizontal: distances.xl, paddingBottom: distances.small },
  link: { alignSelf: 'flex-start', paddingVertical: distances.xs },
});
