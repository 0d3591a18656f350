import { initialGlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import { initialGlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { initialFeedbackState } from '#alerts/feedback/feedback_state.ts';
import {
  initialDriverSystemMessagesState,
  initialGlobalSystemMessagesState,
} from '#alerts/system_messages/system_messages_state.ts';
import { globalInitialToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import { initialDriverBackendTimeState } from '#connection/backend_time/backend_time_state.ts';
import { initialGlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { initialGlobalNetInfoState } from '#connection/network_state/global_net_info_state.ts';
import { initialPendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { initialConnectionState } from '#connection/session/connection_state.ts';
import { initialDriverAssignmentsReviewState } from '#driver/assignments/driver_assignments_review_state.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverCookiesState } from '#driver/auth/driver_cookies_state.ts';
import { initialDriverAuthSignoutRatingFlowState } from '#driver/auth_flows/sign_out/rating/signout_rating_state.ts';
import { initialDriverCarrierAssignmentsState } from '#driver/carrier_assignments/driver_carrier_assignments_state.ts';
import { initialDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { initialDriverDispatchRoutesNotificationsState } from '#driver/dispatch/arrivals/arrival_notifications_state.ts';
import { initialDriverDispatchRoutesState } from '#driver/dispatch/driver_dispatch_routes_state.ts';
import { initialDriverDocumentsState } from '#driver/documents/driver_documents_state.ts';
import { initialDvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import { initialDriverDvirsState } from '#driver/dvirs/reports/driver_dvirs_state.ts';
import {
  initialDriverEuHosStatusState,
  initialDriverHosEuStatusChangeComponentState,
} from '#driver/eu_hos/driver_eu_hos_status_state.ts';
import { initialTachographAnswersState } from '#driver/eu_hos/tachograph_answers_state.ts';
import { initialDriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { initialDriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import { initialDriverHosEldCalculationState } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import { initialDriverHosCarrierEditsState } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_state.ts';
import { initialDriverHosDailyLogState } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';
import { driverInitialHosLogDateNavBarState } from '#driver/hos/days/log_date_nav_bar_state.ts';
import { initialDriverDrivingRestModePopupState } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import { initialDriverHosDutyStatusChangeComponentState } from '#driver/hos/duty_status_change/duty_status_change_state.ts';
import { initialDriverHosExemptionsState } from '#driver/hos/exemptions/exemptions_state.ts';
import { initialDriverHosGraphEditState } from '#driver/hos/graph_edit/driver_hos_graph_edit_state.ts';
import { initialDriverHosNotificationsState } from '#driver/hos/notifications/driver_hos_notifications_state.ts';
import { initialDriverHosOfflineAutoDutyState } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_state.ts';
import { initialDriverHosTeamDriverSwapState } from '#driver/hos/team_driving/team_driver_swap_state.ts';
import { initialDriverHosTransferLogsState } from '#driver/hos/transfer/driver_hos_transfer_logs_state.ts';
import { initialDriverUnassignedSegmentsListenerState } from '#driver/hos/unassigned_driving/unassigned_segments_listener_state.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { initialDriverMediaUploadState } from '#driver/media_uploads/queue/driver_media_upload_state.ts';
import { initialDriverMessagesState } from '#driver/messages/driver_messages_state.ts';
import { initialDriverAssignmentsPageState } from '#driver/odometer/driver_assignments_page_state.ts';
import { initialDriverOdometerEditPageState } from '#driver/odometer/driver_odometer_edit_page_state.ts';
import { initialDriverOrganizationState } from '#driver/organization/driver_organization_state.ts';
import { initialDriverAppPinnedVehicleState } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_state.ts';
import { initialDriverHosCanadaHosReportState } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import { initialDriverHosRoadsideInspectionLockScreenState } from '#driver/roadside_inspection/lock/lock_screen_state.ts';
import { initialDriverScoreDashboardPageState } from '#driver/safety/score_dashboard_state.ts';
import { initialDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { initialDriverSharedCredentialsState } from '#driver/shared_credentials/shared_credentials_state.ts';
import { initialDriverTrailerSelectionState } from '#driver/trailers/driver_trailer_selection_state.ts';
import { initialDriverTrailersState } from '#driver/trailers/driver_trailers_state.ts';
import {
  initialDriverTripsExportPageState,
  initialDriverTripsListState,
  initialDriverTripsState,
} from '#driver/trips/trips_state.ts';
import { initialDriverUpdateNotificationsState } from '#driver/update_notifications/update_notifications_state.ts';
import { initialDriverCurrentVehicleLocationState } from '#driver/vehicle_locations/driver_current_vehicle_location_state.ts';
import { initialDriverVehiclesLocationsState } from '#driver/vehicle_locations/driver_vehicles_locations_state.ts';
import { initialDriverVehiclesState } from '#driver/vehicles/driver_vehicles_state.ts';
import { initialVehicleSelectionState } from '#driver/vehicles/vehicle_selection_state.ts';
import { initialDriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import {
  initialFleetAlertsInboxFiltersState,
  initialFleetAlertsInboxState,
} from '#fleet/alerts_inbox/alerts_inbox_state.ts';
import { initialBottomSheetState } from '#fleet/bottom_sheet/bottom_sheet_state.ts';
import { initialFleetHosState } from '#fleet/driver_hours/fleet_hos_state.ts';
import { initialFleetDeviceState } from '#fleet/edit_device/device_state.ts';
import { initialFleetInstallerExperienceState } from '#fleet/installer/installer_state.ts';
import { initialFleetLanguageSwitcherState } from '#fleet/language/language_switcher_state.ts';
import { initialFleetLiveShareState } from '#fleet/live_share/live_share_state.ts';
import { initialMapState } from '#fleet/map/map_state.ts';
import { initialFleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import { initialFleetMessagesState } from '#fleet/messages/channel/message_channel_state.ts';
import { initialFleetMessagesComposeState } from '#fleet/messages/compose/messages_compose_state.ts';
import {
  initialFleetMessagesInboxSearchState,
  initialFleetMessagesInboxState,
} from '#fleet/messages/inbox/messages_inbox_state.ts';
import {
  initialFleetSafetyEventReviewActivitiesState,
  initialFleetSafetyEventReviewSafetyManagersState,
} from '#fleet/safety/comments/activities_state.ts';
import { initialSafetyEventsState } from '#fleet/safety/inbox/safety_inbox_state.ts';
import { initialFleetSafetyVideoPlayerState } from '#fleet/safety/review_page/video_layout_state.ts';
import {
  initialFleetActiveSafetyEventState,
  initialFleetSafetyHydratorState,
} from '#fleet/safety/review_state/active_event_state.ts';
import { initialFleetUserPreferencesState } from '#fleet/settings/user_preferences_state.ts';
import { initialFleetTagsState } from '#fleet/tags/tags_state.ts';
import { initialFleetTripHistoryState } from '#fleet/trip_history/trip_history_state.ts';
import { initialVideoRetrievalRequestCancelState } from '#fleet/video_retrieval/list/retrieval_cancel_state.ts';
import { initialVideoRetrievalRequestState } from '#fleet/video_retrieval/request/retrieval_request_state.ts';
import { initialAnimationState } from '#frame/animation/animation_state.ts';
import { initialGlobalAudioState } from '#frame/audio/audio_state.ts';
import { initialDriverSyncedClockLoggerState } from '#frame/clocks/clock_log_state.ts';
import { initialHeartbeatState } from '#frame/clocks/heartbeat_state.ts';
import { initialDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import { initialFleetFeaturesState } from '#frame/feature_flags/fleet_features_state.ts';
import { initialGlobalActiveInputFormState } from '#frame/forms/active_input_form_state.ts';
import { initialFormsState } from '#frame/forms/forms_state.ts';
import { initialFutureActionsState } from '#frame/future_actions/future_actions_state.ts';
import { initialSubscriptionsState } from '#frame/live_results/subscriptions_state.ts';
import { initialPersistenceState } from '#frame/persistence/persistence_state.ts';
import { initialAppLayoutListenerState } from '#frame/phone/app_layout_listener_state.ts';
import { initialAppStateListenerState } from '#frame/phone/app_state_listener_state.ts';
import { initialAppearanceListenerState } from '#frame/phone/appearance_listener_state.ts';
import { initialDeviceInfoState } from '#frame/phone/device_info_state.ts';
import { initialKeyboardListenerState } from '#frame/phone/keyboard_listener_state.ts';
import { initialTogglesState } from '#frame/toggles/toggles_state.ts';
import { initialManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { initialIndustrialVisionDeviceBluetoothConnectionState } from '#industrial/vision/device_connection_state.ts';
import { initialVisionListState } from '#industrial/vision/vision_list_state.ts';
import { initialInternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';
import { initialInternalMutationLogState } from '#internal/mutation_log/mutation_log_state.ts';
import { initialInternalSyncStoreDemoState } from '#internal/sync_store_demo/sync_store_demo_state.ts';
import { initialInternalTemplateState } from '#internal/template/template_state.ts';
import { initialNavigatorState } from '#navigation/navigator_state.ts';
import { initialOrganizationsState } from '#organizations/organizations_state.ts';
import { initialGlobalEventLoggerState } from '#platform/event_logger/event_logger_state.ts';
import {
  initialGlobalInteractionLatencyHistoryState,
  initialGlobalInteractionLatencyMetricsState,
  initialGlobalInteractionLatencyReportingState,
  initialGlobalInteractionLatencyStateMachineState,
} from '#platform/interaction_latency/interaction_latency_state.ts';
import { initialGlobalRemotePerfState } from '#platform/performance_measurement/remote_perf_state.ts';
import { initialPushNotificationsState } from '#platform/push_notifications/push_notifications_state.ts';
import { initialGlobalMobileAppCommandsState } from '#platform/remote_commands/mobile_app_commands_state.ts';
import { initialGlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import { initialWorkforceVideoActivitiesState } from '#workforce_video/activity/activity_state.ts';
import { initialWorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import { initialWorkforceVideoAuditLogState } from '#workforce_video/audit_log/audit_log_state.ts';
import { initialWorkforceVideoLinksState } from '#workforce_video/deep_links/links_state.ts';
import { initialWorkforceVideoSeamlessScrubberState } from '#workforce_video/streams/seamless/seamless_state.ts';
import { initialWorkforceVideoStreamsState } from '#workforce_video/streams/streams_state.ts';
import { initialWorkforceVideoConnectionState } from '#workforce_video/vision_server/vision_connection_state.ts';

/**
 * Every slice before anything has happened. Those of the apps that aren't installed stay so. The type of the store's state
 * follows from this table.
 */
export const defaultReduxState = {
  animation: initialAnimationState,
  appLayoutListener: initialAppLayoutListenerState,
  appStateListener: initialAppStateListenerState,
  appearanceListener: initialAppearanceListenerState,
  bottomSheet: initialBottomSheetState,
  connection: initialConnectionState,
  deviceInfo: initialDeviceInfoState,
  driverAppPinnedVehicle: initialDriverAppPinnedVehicleState,
  driverAssignmentsPage: initialDriverAssignmentsPageState,
  driverAssignmentsReview: initialDriverAssignmentsReviewState,
  driverAuth: initialDriverAuthState,
  driverAuthSignoutRatingFlow: initialDriverAuthSignoutRatingFlowState,
  driverBackendTime: initialDriverBackendTimeState,
  driverBorderCheck: initialDriverBorderCheckState,
  driverCarrierAssignments: initialDriverCarrierAssignmentsState,
  driverCookies: initialDriverCookiesState,
  driverCurrentDrivers: initialDriverCurrentDriversState,
  driverCurrentVehicleLocation: initialDriverCurrentVehicleLocationState,
  driverDispatchRoutes: initialDriverDispatchRoutesState,
  driverDispatchRoutesNotifications: initialDriverDispatchRoutesNotificationsState,
  driverDocuments: initialDriverDocumentsState,
  driverDrivingRestModePopup: initialDriverDrivingRestModePopupState,
  driverDvirForm: initialDvirFormState,
  driverDvirs: initialDriverDvirsState,
  driverEuHosStatus: initialDriverEuHosStatusState,
  driverEuHosStatusChangeComponent: initialDriverHosEuStatusChangeComponentState,
  driverFeatures: initialDriverFeaturesState,
  driverHosCanadaHosReport: initialDriverHosCanadaHosReportState,
  driverHosCarrierEdits: initialDriverHosCarrierEditsState,
  driverHosDailyLog: initialDriverHosDailyLogState,
  driverHosDutyStatusChangeComponent: initialDriverHosDutyStatusChangeComponentState,
  driverHosEld: initialDriverHosEldState,
  driverHosEldCalculations: initialDriverHosEldCalculationState,
  driverHosExemptions: initialDriverHosExemptionsState,
  driverHosGraphEdit: initialDriverHosGraphEditState,
  driverHosLogDateNavBar: driverInitialHosLogDateNavBarState,
  driverHosNotifications: initialDriverHosNotificationsState,
  driverHosOfflineAutoDuty: initialDriverHosOfflineAutoDutyState,
  driverHosRoadsideInspectionLockScreen: initialDriverHosRoadsideInspectionLockScreenState,
  driverHosTeamDriverSwap: initialDriverHosTeamDriverSwapState,
  driverHosTransferLogs: initialDriverHosTransferLogsState,
  driverMediaUpload: initialDriverMediaUploadState,
  driverMessages: initialDriverMessagesState,
  driverOdometerEditPage: initialDriverOdometerEditPageState,
  driverOrganization: initialDriverOrganizationState,
  driverScoreDashboardPage: initialDriverScoreDashboardPageState,
  driverSettings: initialDriverSettingsState,
  driverSharedCredentials: initialDriverSharedCredentialsState,
  driverSyncedClockLogger: initialDriverSyncedClockLoggerState,
  driverSystemMessages: initialDriverSystemMessagesState,
  driverTachographAnswers: initialTachographAnswersState,
  driverTrailerSelection: initialDriverTrailerSelectionState,
  driverTrailers: initialDriverTrailersState,
  driverTrips: initialDriverTripsState,
  driverTripsExportPage: initialDriverTripsExportPageState,
  driverTripsList: initialDriverTripsListState,
  driverUnassignedSegmentsListener: initialDriverUnassignedSegmentsListenerState,
  driverUpdateNotifications: initialDriverUpdateNotificationsState,
  driverVehicles: initialDriverVehiclesState,
  driverVehiclesLocations: initialDriverVehiclesLocationsState,
  driverVgDirectConnection: initialDriverVgDirectConnectionState,
  driverWizards: initialDriverWizardsState,
  /** Holds nothing: the slice sends analytics events. */
  eventDispatching: null,
  feedback: initialFeedbackState,
  fleetActiveSafetyEvent: initialFleetActiveSafetyEventState,
  fleetAlertsInbox: initialFleetAlertsInboxState,
  fleetAlertsInboxFilters: initialFleetAlertsInboxFiltersState,
  fleetDevice: initialFleetDeviceState,
  fleetFeatures: initialFleetFeaturesState,
  fleetHos: initialFleetHosState,
  fleetInstallerExperience: initialFleetInstallerExperienceState,
  fleetLanguageSwitcher: initialFleetLanguageSwitcherState,
  fleetLiveShare: initialFleetLiveShareState,
  fleetMessages: initialFleetMessagesState,
  fleetMessagesCompose: initialFleetMessagesComposeState,
  fleetMessagesInbox: initialFleetMessagesInboxState,
  fleetMessagesInboxSearch: initialFleetMessagesInboxSearchState,
  fleetOverviewSearch: initialFleetOverviewSearchState,
  fleetSafetyEventReviewActivities: initialFleetSafetyEventReviewActivitiesState,
  fleetSafetyEventReviewSafetyManagers: initialFleetSafetyEventReviewSafetyManagersState,
  fleetSafetyHydrator: initialFleetSafetyHydratorState,
  fleetSafetyVideoPlayer: initialFleetSafetyVideoPlayerState,
  fleetSafetyVideoRetrievalRequest: initialVideoRetrievalRequestState,
  fleetSafetyVideoRetrievalRequestCancel: initialVideoRetrievalRequestCancelState,
  fleetTags: initialFleetTagsState,
  fleetTripHistory: initialFleetTripHistoryState,
  fleetUserPreferences: initialFleetUserPreferencesState,
  forms: initialFormsState,
  futureActions: initialFutureActionsState,
  globalActiveInputForm: initialGlobalActiveInputFormState,
  globalAudio: initialGlobalAudioState,
  globalBlockingAlertManager: initialGlobalBlockingAlertManagerState,
  globalCodepush: initialGlobalCodepushState,
  globalCookie: initialGlobalCookieState,
  globalEventLogger: initialGlobalEventLoggerState,
  globalInteractionLatencyHistory: initialGlobalInteractionLatencyHistoryState,
  globalInteractionLatencyMetrics: initialGlobalInteractionLatencyMetricsState,
  globalInteractionLatencyReporting: initialGlobalInteractionLatencyReportingState,
  globalInteractionLatencyStateMachine: initialGlobalInteractionLatencyStateMachineState,
  globalMobileAppCommands: initialGlobalMobileAppCommandsState,
  globalModalDateTimePicker: initialGlobalModalDateTimePickerState,
  globalNetInfo: initialGlobalNetInfoState,
  globalRemotePerf: initialGlobalRemotePerfState,
  globalSystemMessages: initialGlobalSystemMessagesState,
  globalToastMessageManager: globalInitialToastMessageManagerState,
  heartbeat: initialHeartbeatState,
  industrialVisionDeviceBluetoothConnection: initialIndustrialVisionDeviceBluetoothConnectionState,
  internalFlowsTestState: initialInternalFlowsTestStateState,
  internalMutationLog: initialInternalMutationLogState,
  internalSyncStoreDemo: initialInternalSyncStoreDemoState,
  internalTemplate: initialInternalTemplateState,
  keyboardListener: initialKeyboardListenerState,
  manualEntry: initialManualEntryState,
  map: initialMapState,
  /** Holds nothing: the slice sends mutations. */
  mutations: null,
  navigator: initialNavigatorState,
  organizations: initialOrganizationsState,
  pendingActions: initialPendingActionsState,
  /** Holds nothing: the slice starts and stops recordings of timings. */
  perf: null,
  persistence: initialPersistenceState,
  pushNotifications: initialPushNotificationsState,
  safetyEvents: initialSafetyEventsState,
  /** Holds nothing: the slice tells crash reports who is signed in. */
  sentryMetadata: null,
  subscriptions: initialSubscriptionsState,
  toggles: initialTogglesState,
  vehicleSelection: initialVehicleSelectionState,
  visionList: initialVisionListState,
  workforceVideoActivities: initialWorkforceVideoActivitiesState,
  workforceVideoAuditLog: initialWorkforceVideoAuditLogState,
  workforceVideoCamerasAdd: initialWorkforceVideoCamerasAddState,
  workforceVideoConnection: initialWorkforceVideoConnectionState,
  workforceVideoLinks: initialWorkforceVideoLinksState,
  workforceVideoSeamlessScrubber: initialWorkforceVideoSeamlessScrubberState,
  workforceVideoStreams: initialWorkforceVideoStreamsState,
};
