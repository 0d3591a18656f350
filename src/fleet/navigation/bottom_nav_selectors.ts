/*
 * Decides which buttons the bottom bar has and whether the bar shows at all. Features and
 * permissions make up the set of buttons; the bar then shows if that set offers a choice and the
 * current page is one of the top pages.
 */
import { createSelector } from '#core/store/selectors.ts';
import { selectIsOnFleetPage } from '#fleet/navigation/fleet_route_selectors.ts';
import {
  selectFleetHasAlertsInbox,
  selectFleetHasMessaging,
  selectFleetHasMoreNavigation,
} from '#frame/feature_flags/fleet_features_selectors.ts';
import {
  selectFleetHasVideoRetrievalReadPermissions,
  selectFleetViewerCanBaseSafetyPagesRead,
  selectFleetViewerCanDriverRead,
  selectFleetViewerCanVgRead,
} from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { FleetBottomNavButtonType, KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { selectFleetGroupHasCameras } from '#organizations/current_org_selectors.ts';

/**
 * Takes three things together: access to the safety pages, at least one of the three read
 * permissions, and cameras in the group. `=== true` makes a null or undefined answer about the
 * cameras count as no.
 */
export const selectFleetShowSafetyInbox = createSelector(
  'selectFleetShowSafetyInbox',
  selectFleetViewerCanBaseSafetyPagesRead,
  selectFleetViewerCanDriverRead,
  selectFleetViewerCanVgRead,
  selectFleetHasVideoRetrievalReadPermissions,
  selectFleetGroupHasCameras,
  (maySeePages, mayReadDrivers, mayReadGateways, mayReadVideos, hasCameras) =>
    maySeePages && (mayReadDrivers || mayReadGateways || mayReadVideos) && hasCameras === true,
);

/**
 * The map is always in the set, and spreading an empty array leaves a button out. A Set keeps the
 * order of insertion, so the order here is the one in which callers iterate over the buttons.
 */
export const selectFleetBottomNavButtons = createSelector(
  'selectFleetBottomNavButtons',
  selectFleetShowSafetyInbox,
  selectFleetHasMessaging,
  selectFleetHasAlertsInbox,
  selectFleetHasMoreNavigation,
  (hasSafety, hasMessages, hasAlerts, hasMore): ReadonlySet<FleetBottomNavButtonType> =>
    new Set([
      FleetBottomNavButtonType.Map,
      ...(hasSafety ? [FleetBottomNavButtonType.Safety] : []),
      ...(hasMessages ? [FleetBottomNavButtonType.Messages] : []),
      ...(hasAlerts ? [FleetBottomNavButtonType.Alerts] : []),
      ...(hasMore ? [FleetBottomNavButtonType.More] : []),
    ]),
);

/**
 * The map alone makes a size of 1, which is no choice, so at least one more button is needed.
 */
export const selectFleetNeedsBottomNav = createSelector(
  'selectFleetNeedsBottomNav',
  selectFleetBottomNavButtons,
  (buttons) => buttons.size > 1,
);

/** A vehicle on the map has a path of its own, so `fleet` is the overview alone. */
const selectFleetIsOnTopPage = selectIsOnFleetPage(
  'selectFleetIsOnTopPage',
  KorvaneFleetPaths.fleet,
  KorvaneFleetPaths.safety,
  KorvaneFleetPaths.messagesInbox,
  KorvaneFleetPaths.alertsInbox,
  KorvaneFleetPaths.moreNavigation,
);

export const selectFleetShouldShowBottomNav = createSelector(
  'selectFleetShouldShowBottomNav',
  selectFleetNeedsBottomNav,
  selectFleetIsOnTopPage,
  (isNeeded, isOnTopPage) => isNeeded && isOnTopPage,
);
