import { mockGlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/mock_blocking_alerts_actions.ts';
import { mockGlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { mockFeedbackState } from '#alerts/feedback/feedback_state.ts';
import {
  mockDriverSystemMessagesState,
  mockGlobalSystemMessagesState,
} from '#alerts/system_messages/system_messages_state.ts';
import { mockGlobalToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { mockDriverBackendTimeState } from '#connection/backend_time/backend_time_state.ts';
import { mockGlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { mockGlobalNetInfoState } from '#connection/network_state/global_net_info_state.ts';
import { mockPendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { mockConnectionState } from '#connection/session/connection_state.ts';
import { mockDriverAssignmentsReviewState } from '#driver/assignments/driver_assignments_review_state.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { mockDriverCookiesState } from '#driver/auth/driver_cookies_state.ts';
import { mockDriverCarrierAssignmentsState } from '#driver/carrier_assignments/driver_carrier_assignments_state.ts';
import { mockDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { mockDriverDispatchRoutesState } from '#driver/dispatch/mock_dispatch_state.ts';
import { mockDriverDvirsState } from '#driver/dvirs/reports/driver_dvirs_state.ts';
import {
  mockDriverEuHosStatusChangeComponentState,
  mockDriverEuHosStatusState,
} from '#driver/eu_hos/driver_eu_hos_status_state.ts';
import { mockTachographAnswersState } from '#driver/eu_hos/tachograph_answers_state.ts';
import { mockDriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { mockDriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import { mockDriverHosCarrierEditsState } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_state.ts';
import { mockDriverHosDailyLogState } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';
import { mockDriverHosLogDateNavBarState } from '#driver/hos/days/log_date_nav_bar_state.ts';
import { mockDriverHosDutyStatusChangeComponentState } from '#driver/hos/duty_status_change/duty_status_change_state.ts';
import { mockDriverHosExemptionsState } from '#driver/hos/exemptions/exemptions_state.ts';
import { mockDriverHosGraphEditState } from '#driver/hos/graph_edit/driver_hos_graph_edit_state.ts';
import {
  mockDriverOrganizationState,
  mockSubscriptionsState,
} from '#driver/hos/mocks/downloads/mock_subscriptions_state.ts';
import { mockDriverHosEldState } from '#driver/hos/mocks/mock_driver_hos_eld_state.ts';
import { mockDriverHosTeamDriverSwapState } from '#driver/hos/team_driving/team_driver_swap_state.ts';
import { mockDriverHosTransferLogsState } from '#driver/hos/transfer/driver_hos_transfer_logs_state.ts';
import { mockDriverUnassignedSegmentsListenerState } from '#driver/hos/unassigned_driving/unassigned_segments_listener_state.ts';
import { mockDriverMediaUploadState } from '#driver/media_uploads/queue/driver_media_upload_state.ts';
import { mockDriverAssignmentsPageState } from '#driver/odometer/driver_assignments_page_state.ts';
import { mockDriverOdometerEditPageState } from '#driver/odometer/driver_odometer_edit_page_state.ts';
import { mockDriverAppPinnedVehicleState } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_state.ts';
import { mockDriverHosCanadaHosReportState } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import { mockDriverHosRoadsideInspectionLockScreenState } from '#driver/roadside_inspection/lock/lock_screen_state.ts';
import { mockDriverScoreDashboardPageState } from '#driver/safety/score_dashboard_state.ts';
import { mockDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { mockDriverSharedCredentialsState } from '#driver/shared_credentials/shared_credentials_state.ts';
import { mockDriverTrailersState } from '#driver/trailers/mock_trailers.ts';
import { mockDriverTripsExportPageState, mockDriverTripsState } from '#driver/trips/trips_state.ts';
import { mockDriverUpdateNotificationsState } from '#driver/update_notifications/update_notifications_state.ts';
import { mockDriverCurrentVehicleLocationState } from '#driver/vehicle_locations/driver_current_vehicle_location_state.ts';
import { mockDriverVehiclesLocationsState } from '#driver/vehicle_locations/driver_vehicles_locations_state.ts';
import { mockVehicleSelectionState } from '#driver/vehicles/vehicle_selection_state.ts';
import { mockFleetAlertsInboxFiltersState, mockFleetAlertsInboxState } from '#fleet/alerts_inbox/alerts_inbox_state.ts';
import { mockBottomSheetState } from '#fleet/bottom_sheet/bottom_sheet_state.ts';
import { mockFleetHosState } from '#fleet/driver_hours/fleet_hos_state.ts';
import { mockFleetDeviceState } from '#fleet/edit_device/device_state.ts';
import { mockFleetLanguageSwitcherState } from '#fleet/language/language_switcher_state.ts';
import { mockFleetLiveShareState } from '#fleet/live_share/live_share_state.ts';
import { mockFleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import { mockFleetMessagesState } from '#fleet/messages/channel/message_channel_state.ts';
import { mockFleetMessagesComposeState } from '#fleet/messages/compose/messages_compose_state.ts';
import {
  mockFleetMessagesInboxSearchState,
  mockFleetMessagesInboxState,
} from '#fleet/messages/inbox/messages_inbox_state.ts';
import { mockFleetSafetyVideoPlayerState } from '#fleet/safety/review_page/video_layout_state.ts';
import { mockFleetUserPreferencesState } from '#fleet/settings/user_preferences_state.ts';
import { mockFleetTagsState } from '#fleet/tags/tags_state.ts';
import { mockAnimationState } from '#frame/animation/animation_state.ts';
import { mockGlobalAudioState } from '#frame/audio/audio_state.ts';
import { mockDriverSyncedClockLoggerState } from '#frame/clocks/clock_log_state.ts';
import { mockHeartbeatState } from '#frame/clocks/heartbeat_state.ts';
import { mockDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import { mockFleetFeaturesState } from '#frame/feature_flags/fleet_features_state.ts';
import { mockGlobalActiveInputFormState } from '#frame/forms/active_input_form_state.ts';
import { mockFormsState } from '#frame/forms/forms_state.ts';
import type { SubscriptionsState } from '#frame/live_results/subscriptions_state.ts';
import { mockPersistenceState } from '#frame/persistence/persistence_state.ts';
import { mockAppLayoutListenerState } from '#frame/phone/app_layout_listener_state.ts';
import { mockAppStateListenerState } from '#frame/phone/app_state_listener_state.ts';
import { mockAppearanceListenerState } from '#frame/phone/appearance_listener_state.ts';
import { mockDeviceInfoState } from '#frame/phone/device_info_state.ts';
import { mockKeyboardListenerState } from '#frame/phone/keyboard_listener_state.ts';
import { mockTogglesState } from '#frame/toggles/toggles_state.ts';
import { mockManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { mockIndustrialVisionDeviceBluetoothConnectionState } from '#industrial/vision/device_connection_state.ts';
import { mockVisionListState } from '#industrial/vision/vision_list_state.ts';
import { mockInternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';
import { mockInternalSyncStoreDemoState } from '#internal/sync_store_demo/sync_store_demo_state.ts';
import { mockInternalTemplateState } from '#internal/template/template_state.ts';
import { mockOrganizationsState } from '#organizations/organizations_state.ts';
import { mockGlobalEventLoggerState } from '#platform/event_logger/event_logger_state.ts';
import {
  mockGlobalInteractionLatencyHistoryState,
  mockGlobalInteractionLatencyMetricsState,
  mockGlobalInteractionLatencyReportingState,
  mockGlobalInteractionLatencyStateMachineState,
} from '#platform/interaction_latency/interaction_latency_state.ts';
import { mockGlobalRemotePerfState } from '#platform/performance_measurement/remote_perf_state.ts';
import { mockPushNotificationsState } from '#platform/push_notifications/push_notifications_state.ts';
import { mockGlobalMobileAppCommandsState } from '#platform/remote_commands/mobile_app_commands_state.ts';
import { mockGlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import { mockWorkforceVideoActivitiesState } from '#workforce_video/activity/activity_state.ts';
import { mockWorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import { mockWorkforceVideoSeamlessScrubberState } from '#workforce_video/streams/seamless/seamless_state.ts';
import { mockWorkforceVideoStreamsState } from '#workforce_video/streams/streams_state.ts';

/** The store's state with the sample of each slice that has one. A new slice with a sample gets its row here. */
export const mockState: RootState = {
  ...defaultReduxState,
  animation: mockAnimationState,
  appLayoutListener: mockAppLayoutListenerState,
  appStateListener: mockAppStateListenerState,
  appearanceListener: mockAppearanceListenerState,
  bottomSheet: mockBottomSheetState,
  connection: mockConnectionState,
  deviceInfo: mockDeviceInfoState,
  driverAppPinnedVehicle: mockDriverAppPinnedVehicleState,
  driverAssignmentsPage: mockDriverAssignmentsPageState,
  driverAssignmentsReview: mockDriverAssignmentsReviewState,
  driverAuth: mockDriverAuthState,
  driverBackendTime: mockDriverBackendTimeState,
  driverBorderCheck: mockDriverBorderCheckState,
  driverCarrierAssignments: mockDriverCarrierAssignmentsState,
  driverCookies: mockDriverCookiesState,
  driverCurrentDrivers: mockDriverCurrentDriversState,
  driverCurrentVehicleLocation: mockDriverCurrentVehicleLocationState,
  driverDispatchRoutes: mockDriverDispatchRoutesState,
  driverDvirs: mockDriverDvirsState,
  driverEuHosStatus: mockDriverEuHosStatusState,
  driverEuHosStatusChangeComponent: mockDriverEuHosStatusChangeComponentState,
  driverFeatures: mockDriverFeaturesState,
  driverHosCanadaHosReport: mockDriverHosCanadaHosReportState,
  driverHosCarrierEdits: mockDriverHosCarrierEditsState,
  driverHosDailyLog: mockDriverHosDailyLogState,
  driverHosDutyStatusChangeComponent: mockDriverHosDutyStatusChangeComponentState,
  driverHosEld: mockDriverHosEldState,
  driverHosExemptions: mockDriverHosExemptionsState,
  driverHosGraphEdit: mockDriverHosGraphEditState,
  driverHosLogDateNavBar: mockDriverHosLogDateNavBarState,
  driverHosRoadsideInspectionLockScreen: mockDriverHosRoadsideInspectionLockScreenState,
  driverHosTeamDriverSwap: mockDriverHosTeamDriverSwapState,
  driverHosTransferLogs: mockDriverHosTransferLogsState,
  driverMediaUpload: mockDriverMediaUploadState,
  driverOdometerEditPage: mockDriverOdometerEditPageState,
  driverOrganization: mockDriverOrganizationState,
  driverScoreDashboardPage: mockDriverScoreDashboardPageState,
  driverSettings: mockDriverSettingsState,
  driverSharedCredentials: mockDriverSharedCredentialsState,
  driverSyncedClockLogger: mockDriverSyncedClockLoggerState,
  driverSystemMessages: mockDriverSystemMessagesState,
  driverTachographAnswers: mockTachographAnswersState,
  driverTrailers: mockDriverTrailersState,
  driverTrips: mockDriverTripsState,
  driverTripsExportPage: mockDriverTripsExportPageState,
  driverUnassignedSegmentsListener: mockDriverUnassignedSegmentsListenerState,
  driverUpdateNotifications: mockDriverUpdateNotificationsState,
  driverVehiclesLocations: mockDriverVehiclesLocationsState,
  driverVgDirectConnection: mockDriverVgDirectConnectionState,
  feedback: mockFeedbackState,
  fleetAlertsInbox: mockFleetAlertsInboxState,
  fleetAlertsInboxFilters: mockFleetAlertsInboxFiltersState,
  fleetDevice: mockFleetDeviceState,
  fleetFeatures: mockFleetFeaturesState,
  fleetHos: mockFleetHosState,
  fleetLanguageSwitcher: mockFleetLanguageSwitcherState,
  fleetLiveShare: mockFleetLiveShareState,
  fleetMessages: mockFleetMessagesState,
  fleetMessagesCompose: mockFleetMessagesComposeState,
  fleetMessagesInbox: mockFleetMessagesInboxState,
  fleetMessagesInboxSearch: mockFleetMessagesInboxSearchState,
  fleetOverviewSearch: mockFleetOverviewSearchState,
  fleetSafetyVideoPlayer: mockFleetSafetyVideoPlayerState,
  fleetTags: mockFleetTagsState,
  fleetUserPreferences: mockFleetUserPreferencesState,
  forms: mockFormsState,
  globalActiveInputForm: mockGlobalActiveInputFormState,
  globalAudio: mockGlobalAudioState,
  globalBlockingAlertManager: mockGlobalBlockingAlertManagerState,
  globalCodepush: mockGlobalCodepushState,
  globalCookie: mockGlobalCookieState,
  globalEventLogger: mockGlobalEventLoggerState,
  globalInteractionLatencyHistory: mockGlobalInteractionLatencyHistoryState,
  globalInteractionLatencyMetrics: mockGlobalInteractionLatencyMetricsState,
  globalInteractionLatencyReporting: mockGlobalInteractionLatencyReportingState,
  globalInteractionLatencyStateMachine: mockGlobalInteractionLatencyStateMachineState,
  globalMobileAppCommands: mockGlobalMobileAppCommandsState,
  globalModalDateTimePicker: mockGlobalModalDateTimePickerState,
  globalNetInfo: mockGlobalNetInfoState,
  globalRemotePerf: mockGlobalRemotePerfState,
  globalSystemMessages: mockGlobalSystemMessagesState,
  globalToastMessageManager: mockGlobalToastMessageManagerState,
  heartbeat: mockHeartbeatState,
  industrialVisionDeviceBluetoothConnection: mockIndustrialVisionDeviceBluetoothConnectionState,
  internalFlowsTestState: mockInternalFlowsTestStateState,
  internalSyncStoreDemo: mockInternalSyncStoreDemoState,
  internalTemplate: mockInternalTemplateState,
  keyboardListener: mockKeyboardListenerState,
  manualEntry: mockManualEntryState,
  organizations: mockOrganizationsState,
  pendingActions: mockPendingActionsState,
  persistence: mockPersistenceState,
  pushNotifications: mockPushNotificationsState,
  // A query without a sample reads as one that has no result yet, and the samples name more fields than the apps ask for.
  subscriptions: mockSubscriptionsState as unknown as SubscriptionsState,
  toggles: mockTogglesState,
  vehicleSelection: mockVehicleSelectionState,
  visionList: mockVisionListState,
  workforceVideoActivities: mockWorkforceVideoActivitiesState,
  workforceVideoCamerasAdd: mockWorkforceVideoCamerasAddState,
  workforceVideoSeamlessScrubber: mockWorkforceVideoSeamlessScrubberState,
  workforceVideoStreams: mockWorkforceVideoStreamsState,
};
