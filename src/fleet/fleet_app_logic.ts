/*
 * Gathers the parts of the fleet app that need no component into one record: the reducers by slice
 * name, the selectors of their stored forms, the subscriptions of the '/fleet' path and the page
 * that belongs to signing out. fleet_app.tsx spreads this record and adds the components to it. A
 * slice comes in one of two shapes, either a bare reducer or an object that pairs the reducer with
 * storedForms. Nothing runs here beyond building the object, so the reducers and selectors are
 * passed as references and are called by whoever reads the record.
 */
import { fleetSignOut } from '#connection/session/connection_actions.ts';
import { fleetAlertsInboxFiltersReducer } from '#fleet/alerts_inbox/alert_filters_reducer.ts';
import { fleetAlertsInboxReducer } from '#fleet/alerts_inbox/alerts_inbox_reducer.ts';
import { bottomSheetReducer } from '#fleet/bottom_sheet/bottom_sheet_reducer.ts';
import { selectFleetPersistableHos } from '#fleet/driver_hours/fleet_hos_selectors.ts';
import { fleetHosReducer } from '#fleet/drivers/fleet_hos_reducer.ts';
import { fleetDeviceReducer } from '#fleet/edit_device/device_reducer.ts';
import { fleetInstallerExperienceReducer } from '#fleet/installer/installer_reducer.ts';
import { selectFleetPersistableInstallerExperience } from '#fleet/installer/installer_selectors.ts';
import { fleetLanguageSwitcherReducer } from '#fleet/language/language_switcher_reducer.ts';
import { selectFleetActiveSubscriptions } from '#fleet/live_queries/fleet_active_subscriptions_selectors.ts';
import { fleetLiveShareReducer } from '#fleet/live_share/live_share_reducer.ts';
import { mapReducer } from '#fleet/map/map_reducer.ts';
import { selectFleetPersistableMap } from '#fleet/map/map_selectors.ts';
import { selectFleetPersistableTripHistory } from '#fleet/map/replay/trip_range_selectors.ts';
import { fleetOverviewSearchReducer } from '#fleet/map/search/overview_search_reducer.ts';
import { selectFleetPersistableFleetSearch } from '#fleet/map/search/overview_search_selectors.ts';
import { fleetMessagesReducer } from '#fleet/messages/channel/message_channel_reducer.ts';
import { fleetMessagesComposeReducer } from '#fleet/messages/compose/messages_compose_reducer.ts';
import { fleetMessagesInboxReducer } from '#fleet/messages/inbox/messages_inbox_reducer.ts';
import { fleetMessagesInboxSearchReducer } from '#fleet/messages/inbox/messages_search_reducer.ts';
import { fleetSafetyEventReviewActivitiesReducer } from '#fleet/safety/comments/activities_reducer.ts';
import { fleetSafetyEventReviewSafetyManagersReducer } from '#fleet/safety/comments/safety_managers_reducer.ts';
import { safetyEventsReducer } from '#fleet/safety/inbox/safety_inbox_reducer.ts';
import { fleetSafetyVideoPlayerReducer } from '#fleet/safety/review_page/video_layout_reducer.ts';
import { fleetActiveSafetyEventReducer } from '#fleet/safety/review_state/active_event_reducer.ts';
import { fleetSafetyHydratorReducer } from '#fleet/safety/review_state/safety_hydrator_reducer.ts';
import { fleetUserPreferencesReducer } from '#fleet/settings/user_preferences_reducer.ts';
import { selectFleetPersistableUserPreferences } from '#fleet/settings/user_preferences_selectors.ts';
import { fleetTagsReducer } from '#fleet/tags/tags_reducer.ts';
import { fleetTripHistoryReducer } from '#fleet/trip_history/trip_history_reducer.ts';
import { fleetSafetyVideoRetrievalRequestCancelReducer } from '#fleet/video_retrieval/list/retrieval_cancel_reducer.ts';
import { fleetSafetyVideoRetrievalRequestReducer } from '#fleet/video_retrieval/request/retrieval_request_reducer.ts';
import type { AppLogic } from '#frame/app_record_types.ts';
import { driverFeaturesReducer } from '#frame/feature_flags/driver_features_reducer.ts';
import { selectDriverPersistableFeatures } from '#frame/feature_flags/driver_features_selectors.ts';
import { fleetFeaturesReducer } from '#frame/feature_flags/fleet_features_reducer.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { workforceVideoConnectionReducer } from '#workforce_video/vision_server/vision_connection_reducer.ts';

/**
 * A slice's key is also where its state is found: the feedback test reads getState().fleetHos, so
 * renaming a key cuts off such readers. Where a slice has storedForms, the form's name repeats the
 * slice's name, and the two should be kept alike when a slice is added or renamed. The '/fleet'
 * key under subscriptions is the same path that fleet_app.tsx gives its root page, so a change to
 * one concerns the other. The sign-out page is keyed by the action's own acType, so the entry
 * follows if that type changes.
 */
export const fleetAppLogic: AppLogic = {
  slices: {
    bottomSheet: bottomSheetReducer,
    driverFeatures: {
      reducer: driverFeaturesReducer,
      storedForms: { driverFeatures: selectDriverPersistableFeatures },
    },
    fleetActiveSafetyEvent: fleetActiveSafetyEventReducer,
    fleetAlertsInbox: fleetAlertsInboxReducer,
    fleetAlertsInboxFilters: fleetAlertsInboxFiltersReducer,
    fleetDevice: fleetDeviceReducer,
    fleetFeatures: fleetFeaturesReducer,
    fleetHos: { reducer: fleetHosReducer, storedForms: { fleetHos: selectFleetPersistableHos } },
    fleetInstallerExperience: {
      reducer: fleetInstallerExperienceReducer,
      storedForms: { fleetInstallerExperience: selectFleetPersistableInstallerExperience },
    },
    fleetLanguageSwitcher: fleetLanguageSwitcherReducer,
    fleetLiveShare: fleetLiveShareReducer,
    fleetMessages: fleetMessagesReducer,
    fleetMessagesCompose: fleetMessagesComposeReducer,
    fleetMessagesInbox: fleetMessagesInboxReducer,
    fleetMessagesInboxSearch: fleetMessagesInboxSearchReducer,
    fleetOverviewSearch: {
      reducer: fleetOverviewSearchReducer,
      storedForms: { fleetOverviewSearch: selectFleetPersistableFleetSearch },
    },
    fleetSafetyEventReviewActivities: fleetSafetyEventReviewActivitiesReducer,
    fleetSafetyEventReviewSafetyManagers: fleetSafetyEventReviewSafetyManagersReducer,
    fleetSafetyHydrator: fleetSafetyHydratorReducer,
    fleetSafetyVideoPlayer: fleetSafetyVideoPlayerReducer,
    fleetSafetyVideoRetrievalRequest: fleetSafetyVideoRetrievalRequestReducer,
    fleetSafetyVideoRetrievalRequestCancel: fleetSafetyVideoRetrievalRequestCancelReducer,
    fleetTags: fleetTagsReducer,
    fleetTripHistory: {
      reducer: fleetTripHistoryReducer,
      storedForms: { fleetTripHistory: selectFleetPersistableTripHistory },
    },
    fleetUserPreferences: {
      reducer: fleetUserPreferencesReducer,
      storedForms: { fleetUserPreferences: selectFleetPersistableUserPreferences },
    },
    map: { reducer: mapReducer, storedForms: { map: selectFleetPersistableMap } },
    safetyEvents: safetyEventsReducer,
    workforceVideoConnection: workforceVideoConnectionReducer,
  },
  subscriptions: { '/fleet': selectFleetActiveSubscriptions },
  followsBackendClock: true,
  signOutPages: { [fleetSignOut.acType]: KorvaneFleetPaths.signoutWebview },
};
