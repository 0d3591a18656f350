/** Which page shows each of the fleet app's paths. */

import type { PageTable } from '#design_system/navigators/global_base_navigator_component.tsx';
import { makeLazyPage } from '#design_system/navigators/lazy_page.tsx';
import { installerPages } from '#fleet/installer/pages/installer_pages.tsx';
import { FleetOfflinePageComponent } from '#fleet/root/fleet_offline_page_component.tsx';
import type { ComponentWithoutProps } from '#frame/app_record_types.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { FleetLoadingSplashComponent } from '#platform/waiting_pages/fleet_loading_splash_component.tsx';
import { GlobalSigninWebviewComponent } from '#platform/web_sign_in/global_signin_webview_component.tsx';
import { GlobalSignoutWebviewComponent } from '#platform/web_sign_in/global_signout_webview_component.tsx';

type PageKey = keyof typeof KorvaneFleetPaths;

/** What the gate shows before anybody is signed in, or without a network. */
const firstPages = {
  loading: FleetLoadingSplashComponent,
  offline: FleetOfflinePageComponent,
  signinWebview: GlobalSigninWebviewComponent,
  signoutWebview: GlobalSignoutWebviewComponent,
};

const loadMapPage = async () => (await import('#fleet/map_page/fleet_map_page_component.tsx')).FleetMapPageComponent;

/**
 * The code of these pages comes after the first screen. Paths that name the same function share one page, which stays
 * mounted.
 */
const laterPages: Readonly<Record<Exclude<PageKey, keyof typeof firstPages>, () => Promise<ComponentWithoutProps>>> = {
  alertsInbox: async () =>
    (await import('#fleet/alerts_inbox/fleet_alerts_inbox_page_component.tsx')).FleetAlertsInboxPageComponent,
  alertsInboxFilters: async () =>
    (await import('#fleet/alerts_inbox/fleet_alerts_inbox_filters_page_component.tsx'))
      .FleetAlertsInboxFiltersPageComponent,
  devtools: async () => (await import('#fleet/root/fleet_devtools_page_component.tsx')).FleetDevtoolsPageComponent,
  driverHosDetails: async () =>
    (await import('#fleet/drivers/details/fleet_hos_details_page_component.tsx')).FleetHosDetailsPageComponent,
  driverHosFeedbackRating: async () =>
    (await import('#fleet/drivers/feedback/fleet_driver_hos_feedback_rating_page_component.tsx'))
      .FleetDriverHosFeedbackRatingPageComponent,
  driverHosFeedbackText: async () =>
    (await import('#fleet/drivers/feedback/fleet_driver_hos_feedback_text_component.tsx'))
      .FleetDriverHosFeedbackTextComponent,
  driverList: async () =>
    (await import('#fleet/drivers/list/fleet_drivers_list_page_component.tsx')).FleetDriversListPageComponent,
  driverListFilterTagSelect: async () =>
    (await import('#fleet/drivers/list/fleet_driver_list_filters_tag_select_component.tsx'))
      .FleetDriverListFiltersTagSelectComponent,
  driverListFilters: async () =>
    (await import('#fleet/drivers/list/fleet_drivers_list_filters_page_component.tsx'))
      .FleetDriversListFiltersPageComponent,
  editDeviceDetails: async () =>
    (await import('#fleet/edit_device/fleet_edit_device_details_component.tsx')).FleetEditDeviceDetailsComponent,
  editDeviceDetailsTagSelect: async () =>
    (await import('#fleet/edit_device/fleet_edit_device_details_tag_select_component.tsx'))
      .FleetEditDeviceDetailsTagSelectComponent,
  feedback: async () => (await import('#fleet/feedback/fleet_feedback_page_component.tsx')).FleetFeedbackPageComponent,
  fleetVehicleLiveShare: async () =>
    (await import('#fleet/live_share/fleet_vehicle_show_live_share_page_component.tsx'))
      .FleetVehicleShowLiveSharePageComponent,
  fleet: loadMapPage,
  fleetMapOptions: async () =>
    (await import('#fleet/map/options/fleet_map_options_page_component.tsx')).FleetMapOptionsPageComponent,
  fleetSearch: async () => (await import('#fleet/map/search/fleet_search_page_component.tsx')).FleetSearchPageComponent,
  fleetTagSelect: async () =>
    (await import('#fleet/tags/fleet_tag_select_page_component.tsx')).FleetTagSelectPageComponent,
  ...installerPages,
  languageSwitcher: async () =>
    (await import('#fleet/language/fleet_language_switcher_page_component.tsx')).FleetLanguageSwitcherPageComponent,
  lightbox: async () => (await import('#fleet/root/global_lightbox_page_component.tsx')).GlobalLightboxPageComponent,
  messageChannel: async () =>
    (await import('#fleet/messages/channel/fleet_message_channel_page_component.tsx')).FleetMessageChannelPageComponent,
  messagesCompose: async () =>
    (await import('#fleet/messages/compose/fleet_messages_compose_page_component.tsx'))
      .FleetMessagesComposePageComponent,
  messagesInbox: async () =>
    (await import('#fleet/messages/inbox/fleet_messages_inbox_page_component.tsx')).FleetMessagesInboxPageComponent,
  messagesInboxSearch: async () =>
    (await import('#fleet/messages/inbox/fleet_messages_inbox_search_page_component.tsx'))
      .FleetMessagesInboxSearchPageComponent,
  messagesRecipientSelect: async () =>
    (await import('#fleet/messages/compose/fleet_messages_select_recipients_page_component.tsx'))
      .FleetMessagesSelectRecipientsPageComponent,
  messagesSettingsTagSelection: async () =>
    (await import('#fleet/settings/fleet_settings_messages_tag_select_component.tsx'))
      .FleetSettingsMessagesTagSelectComponent,
  moreNavigation: async () =>
    (await import('#fleet/more/fleet_more_navigation_page_component.tsx')).FleetMoreNavigationPageComponent,
  noOrgsLanding: async () =>
    (await import('#fleet/root/fleet_no_orgs_landing_page_component.tsx')).FleetNoOrgsLandingPageComponent,
  orgSwitcher: async () =>
    (await import('#platform/org_switcher/global_org_switcher_page_component.tsx')).GlobalOrgSwitcherPageComponent,
  referenceCustomers: async () =>
    (await import('#fleet/more/fleet_reference_customers_page_component.tsx')).FleetReferenceCustomersPageComponent,
  safety: async () =>
    (await import('#fleet/safety/inbox/fleet_safety_inbox_page_component.tsx')).FleetSafetyInboxPageComponent,
  safetyEventReviewComments: async () =>
    (await import('#fleet/safety/comments/fleet_safety_event_review_comment_component.tsx'))
      .FleetSafetyEventReviewCommentComponent,
  safetyEventReviewLabelOptions: async () =>
    (await import('#fleet/safety/label_options/fleet_safety_behavior_label_options_page_component.tsx'))
      .FleetSafetyBehaviorLabelOptionsPageComponent,
  safetyFilters: async () =>
    (await import('#fleet/safety/inbox/fleet_safety_inbox_filter_page_component.tsx'))
      .FleetSafetyInboxFilterPageComponent,
  safetySearch: async () =>
    (await import('#fleet/safety/inbox/fleet_safety_inbox_search_page_component.tsx'))
      .FleetSafetyInboxSearchPageComponent,
  safetyEventReview: async () =>
    (await import('#fleet/safety/review_page/fleet_safety_event_review_page_component.tsx'))
      .FleetSafetyEventReviewPageComponent,
  safetyVideoRetrievalRequest: async () =>
    (await import('#fleet/video_retrieval/request/fleet_safety_video_retrieval_request_page_component.tsx'))
      .FleetSafetyVideoRetrievalRequestPageComponent,
  safetyVideoRetrievalView: async () =>
    (await import('#fleet/video_retrieval/view/fleet_safety_video_retrieval_view_page_component.tsx'))
      .FleetSafetyVideoRetrievalViewPageComponent,
  settings: async () => (await import('#fleet/settings/fleet_settings_page_component.tsx')).FleetSettingsPageComponent,
  vehicleShow: loadMapPage,
  vehicleShowDriver: loadMapPage,
  vehicleShowTripHistory: loadMapPage,
};

export const fleetPageLoaders = [...new Set(Object.values(laterPages))];

const lazyPages = new Map(Object.entries(laterPages).map(([key, load]) => [load, makeLazyPage(key, load)]));

const pages: PageTable = {
  ...firstPages,
  ...Object.fromEntries(Object.entries(laterPages).map(([key, load]) => [key, lazyPages.get(load)])),
};

export const paths: PageTable = Object.fromEntries(
  Object.entries(KorvaneFleetPaths).map(([key, pattern]) => [pattern, pages[key]]),
);
