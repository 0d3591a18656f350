/*
 * Shows the alerts of the past week, with a pill for new ones and a button that leads to the
 * filters. Mounting tells the reducer the synced time, which begins the list or keeps a recent
 * one; the subscriptions follow from that state, and their answers return through the selectors as
 * items. Reaching the end asks for the next page, and useNewRowsAbove ties the count of new alerts
 * to the list.
 */
import { useCallback, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { now } from '#core/time/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { useNewRowsAbove } from '#design_system/lists/new_rows_above.ts';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalFloatingContentNotificationButtonComponent } from '#design_system/notices/global_floating_content_notification_button_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { selectFleetAlertsInboxNumberOfFilters } from '#fleet/alerts_inbox/alert_filters_selectors.ts';
import {
  fleetAlertsInboxDidMount,
  fleetAlertsInboxLoadMoreItems,
  fleetAlertsInboxMarkAlertsAsSeen,
} from '#fleet/alerts_inbox/alerts_inbox_actions.ts';
import {
  selectFleetAlertsInboxEvents,
  selectFleetAlertsInboxIsLoading,
  selectFleetAlertsInboxNumNewElements,
} from '#fleet/alerts_inbox/alerts_inbox_selectors.ts';
import type { FleetAlertItem } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { AlertConditionType, AlertObjectType } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { FleetAlertsInboxItemComponent } from '#fleet/alerts_inbox/fleet_alerts_inbox_item_component.tsx';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToSafetyEventReviewPage } from '#navigation/navigate_to_fleet_actions.ts';
import { opens } from '#navigation/navigation_actions.ts';

/**
 * Null is an edge that no card could be made from. It keeps its place in the list but draws
 * nothing.
 */
type Entry = FleetAlertItem | null;

interface Props extends ThemedProps, TranslateProps {
  readonly isLoading: boolean;
  readonly alertEvents: readonly Entry[];
  readonly numNewElements: number;
  readonly numFilters: number;
  readonly onShow: () => void;
  /**
   * Gets the alert's objectId as the device, along with the time at which the alert happened.
   */
  readonly onOpenHarshEvent: (deviceId: number, eventMs: number) => void;
  readonly onOpenVehicle: (id: number) => void;
  readonly onLoadMore: () => void;
  readonly onMarkSeen: () => void;
  readonly onOpenFilters: () => void;
}

function FleetAlertsInboxPage(props: Props) {
  const { isLoading, alertEvents, numNewElements, numFilters, onShow, onOpenHarshEvent, onOpenVehicle, translate } =
    props;
  const colors = themedColors[props.theme];
  // The age of the list is counted from paginatedEndMs, when it was begun, not from when the page
  // was left. A list begun at 12:00 is kept on a mount at 12:04 and begun again on one at 12:06.
  // The effect runs again whenever onShow is a new function, so its identity matters.
  useEffect(() => onShow(), [onShow]);
  // The list below is given no rows or keys other than through listProps, so the rows handed over
  // here are the ones to change. The reducer answers onSeen by setting the count to 0, and returns
  // the same state if it is 0 already.
  const { showsPill, scrollToTop, listProps } = useNewRowsAbove({
    rows: alertEvents,
    keyOf,
    newCount: numNewElements,
    onSeen: props.onMarkSeen,
  });
  // Kept between renders so that the list isn't handed a new renderItem whenever the count or the
  // loading flag changes. The spread fills the card's props of the same name; the card calls the
  // summary descriptionLabel, so that one is passed by itself.
  const drawAlert = useCallback(
    ({ item }: { readonly item: Entry }) =>
      item && (
        <FleetAlertsInboxItemComponent
          {...item}
          descriptionLabel={item.summary}
          onPress={makeOnPress(item, { onOpenHarshEvent, onOpenVehicle })}
        />
      ),
    [onOpenHarshEvent, onOpenVehicle],
  );
  // Since listProps is spread first, the props written after it win over any of the same name. It
  // does no harm if onLoadMore is dispatched repeatedly near the end: the reducer ignores it while
  // a page is awaited.
  return (
    <GlobalPageComponent testID="FleetAlertsInboxPage">
      <GlobalNavbarComponent
        rightButton={
          numFilters > 0 ? translate('reusable-label-numFilters', { numFilters }) : translate('reusable-label-filter')
        }
        rightButtonOnPress={props.onOpenFilters}
        title={translate('reusable-noun-alerts')}
      />
      <GlobalViewComponent style={[flexOne, { backgroundColor: colors.gray200 }]}>
        {showsPill && (
          <GlobalFloatingContentNotificationButtonComponent
            label={translate(numNewElements === 1 ? 'alerts-label-newAlertsSingular' : 'alerts-label-newAlertsPlural', {
              numNewAlerts: numNewElements,
            })}
            materialIcon="arrow-upward"
            onPress={scrollToTop}
          />
        )}
        <GlobalFlatListComponent
          {...listProps}
          emptyDataDisplayText={translate('alerts-label-noNewAlerts')}
          headerComponent={
            // The header keeps its height while a page loads, or the cards would jump.
            <GlobalViewComponent style={styles.header}>
              {!isLoading && (
                <GlobalTextComponent
                  fontColor={colors.gray800}
                  fontSize="small"
                  id="alerts-label-alertsPastWeek"
                  textAlign="center"
                />
              )}
            </GlobalViewComponent>
          }
          isLoading={isLoading}
          onEndReached={props.onLoadMore}
          onEndReachedThreshold={0.5}
          perfMeasurementId="FleetAlertsInboxPage"
          renderItem={drawAlert}
          testID="fleet-alerts-inbox-list"
        />
      </GlobalViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * The id lets a card keep its identity when alerts are put in front of it. A null entry has no id
 * and takes its index, so with two rows added above, empty-3 becomes empty-5.
 */
const keyOf = (item: Entry, index: number) => (item ? `alert-${item.id}` : `empty-${index}`);

/**
 * Picks the page that a card opens. The condition is tested first: a harsh event on a device
 * matches both tests, and it has to open the event's review, not the vehicle. With condition 10 on
 * a device, as in mockAlert, the vehicle opens; with the same condition on a driver the result is
 * undefined, and the card gets no handler.
 */
function makeOnPress(
  alert: FleetAlertItem,
  open: Pick<Props, 'onOpenHarshEvent' | 'onOpenVehicle'>,
): (() => void) | undefined {
  if (alert.conditionType === AlertConditionType.HarshEvent)
    return () => open.onOpenHarshEvent(alert.objectId, alert.happenedAtMs);
  return alert.objectType === AlertObjectType.Device ? () => open.onOpenVehicle(alert.objectId) : undefined;
}

const mockAlert: FleetAlertItem = {
  id: 'idling',
  isResolved: false,
  occurrenceTimeLabel: 'Today, 9:41 AM',
  recipientLabel: 'Sent to Ines Carter',
  entityLabel: 'Source: Unit 102',
  summary: 'Engine idling for more than 30 minutes',
  viewable: true,
  objectType: AlertObjectType.Device,
  objectId: 102,
  happenedAtMs: 1_717_419_600_000,
  conditionType: 10,
};

export const FleetAlertsInboxPageComponent = makeConnectedComponent({
  name: 'FleetAlertsInboxPage',
  component: withTranslate(withTheme(FleetAlertsInboxPage)),
  selectors: {
    isLoading: selectFleetAlertsInboxIsLoading,
    alertEvents: selectFleetAlertsInboxEvents,
    numNewElements: selectFleetAlertsInboxNumNewElements,
    numFilters: selectFleetAlertsInboxNumberOfFilters,
  },
  mapDispatchToProps: {
    // The clock is read at each dispatch, not when the component is set up, so the payload is the
    // time of this mount. The reducer uses it to judge the age of the list, but takes a new list's
    // end from the action's own time.
    onShow: () => fleetAlertsInboxDidMount(now()),
    // Turns the plain arguments of the prop into the object that the navigation action takes.
    onOpenHarshEvent: (deviceId: number, eventMs: number) => navigateToSafetyEventReviewPage({ deviceId, eventMs }),
    onOpenVehicle: (id: number) => fleetNavigateToVehicleShow({ id, source: 'alerts-inbox', waitForLocation: true }),
    onLoadMore: fleetAlertsInboxLoadMoreItems,
    onMarkSeen: fleetAlertsInboxMarkAlertsAsSeen,
    onOpenFilters: opens(KorvaneFleetPaths.alertsInboxFilters),
  },
  mocks: {
    isLoading: [false, true],
    alertEvents: [[mockAlert, { ...mockAlert, id: 'resolved', isResolved: true }], []],
    numNewElements: [0],
    numFilters: [0, 2],
  },
});

const styles = StyleSheet.create({
  header: { justifyContent: 'center', height: heights.small, marginVertical: distances.xxs },
});
