import type { GlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import type { GlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import type { FeedbackState } from '#alerts/feedback/feedback_state.ts';
import type {
  DriverSystemMessagesState,
  GlobalSystemMessagesState,
} from '#alerts/system_messages/system_messages_state.ts';
import type { GlobalToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import type { DriverBackendTimeState } from '#connection/backend_time/backend_time_state.ts';
import type { GlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import type { GlobalNetInfoState } from '#connection/network_state/global_net_info_state.ts';
import type { PendingActionsState } from '#connection/queues/pending_actions_state.ts';
import type { ConnectionState } from '#connection/session/connection_state.ts';
import type { DriverAssignmentsReviewState } from '#driver/assignments/driver_assignments_review_state.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import type { DriverCookiesState } from '#driver/auth/driver_cookies_state.ts';
import type { DriverAuthSignoutRatingFlowState } from '#driver/auth_flows/sign_out/rating/signout_rating_state.ts';
import type { DriverCarrierAssignmentsState } from '#driver/carrier_assignments/driver_carrier_assignments_state.ts';
import type { DriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import type { DriverDispatchRoutesNotificationsState } from '#driver/dispatch/arrivals/arrival_notifications_state.ts';
import type { DriverDispatchRoutesState } from '#driver/dispatch/driver_dispatch_routes_state.ts';
import type { DriverDocumentsState } from '#driver/documents/driver_documents_state.ts';
import type { DvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import type { DriverDvirsState } from '#driver/dvirs/reports/driver_dvirs_state.ts';
import type {
  DriverEuHosStatusChangeComponentState,
  DriverEuHosStatusState,
} from '#driver/eu_hos/driver_eu_hos_status_state.ts';
import type { DriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type { DriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import type { DriverHosEldCalculationsState } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import type { DriverHosCarrierEditsState } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_state.ts';
import type { DriverHosDailyLogState } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';
import type { DriverHosLogDateNavBarState } from '#driver/hos/days/log_date_nav_bar_state.ts';
import type { DriverDrivingRestModePopupState } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_state.ts';
import type { DriverHosDutyStatusChangeComponentState } from '#driver/hos/duty_status_change/duty_status_change_state.ts';
import type { DriverHosExemptionsState } from '#driver/hos/exemptions/exemptions_state.ts';
import type { DriverHosGraphEditState } from '#driver/hos/graph_edit/driver_hos_graph_edit_state.ts';
import type { DriverHosNotificationsState } from '#driver/hos/notifications/driver_hos_notifications_state.ts';
import type { DriverHosOfflineAutoDutyState } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_state.ts';
import type { DriverHosTeamDriverSwapState } from '#driver/hos/team_driving/team_driver_swap_state.ts';
import type { DriverHosTransferLogsState } from '#driver/hos/transfer/driver_hos_transfer_logs_state.ts';
import type { DriverUnassignedSegmentsListenerState } from '#driver/hos/unassigned_driving/unassigned_segments_listener_state.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverMediaUploadQueueState } from '#driver/media_uploads/queue/driver_media_upload_state.ts';
import type { DriverMessagesState } from '#driver/messages/driver_messages_state.ts';
import type { DriverAssignmentsPageState } from '#driver/odometer/driver_assignments_page_state.ts';
import type { DriverOdometerEditPageState } from '#driver/odometer/driver_odometer_edit_page_state.ts';
import type { DriverOrganizationState } from '#driver/organization/driver_organization_state.ts';
import type { DriverAppPinnedVehicleState } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_state.ts';
import type { DriverHosCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import type { DriverHosRoadsideInspectionLockScreenState } from '#driver/roadside_inspection/lock/lock_screen_state.ts';
import type { DriverScoreDashboardPageState } from '#driver/safety/score_dashboard_state.ts';
import type { DriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import type { DriverSharedCredentialsState } from '#driver/shared_credentials/shared_credentials_state.ts';
import type { DriverTrailerSelectionState } from '#driver/trailers/driver_trailer_selection_state.ts';
import type { DriverTrailersState } from '#driver/trailers/driver_trailers_state.ts';
import type { DriverTripsExportPageState, DriverTripsListState, DriverTripsState } from '#driver/trips/trips_state.ts';
import type { DriverUpdateNotificationsState } from '#driver/update_notifications/update_notifications_state.ts';
import type { DriverCurrentVehicleLocationState } from '#driver/vehicle_locations/driver_current_vehicle_location_state.ts';
import type { DriverVehiclesLocationsState } from '#driver/vehicle_locations/driver_vehicles_locations_state.ts';
import type { DriverVehiclesState } from '#driver/vehicles/driver_vehicles_state.ts';
import type { VehicleSelectionState } from '#driver/vehicles/vehicle_selection_state.ts';
import type { DriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import type { FleetAlertsInboxFiltersState, FleetAlertsInboxState } from '#fleet/alerts_inbox/alerts_inbox_state.ts';
import type { BottomSheetState } from '#fleet/bottom_sheet/bottom_sheet_state.ts';
import type { FleetHosState } from '#fleet/driver_hours/fleet_hos_state.ts';
import type { FleetDeviceState } from '#fleet/edit_device/device_state.ts';
import type { FleetInstallerExperienceState } from '#fleet/installer/installer_state.ts';
import type { FleetLanguageSwitcherState } from '#fleet/language/language_switcher_state.ts';
import type { FleetLiveShareState } from '#fleet/live_share/live_share_state.ts';
import type { MapState } from '#fleet/map/map_state.ts';
import type { FleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import type { FleetMessagesState } from '#fleet/messages/channel/message_channel_state.ts';
import type { FleetMessagesComposeState } from '#fleet/messages/compose/messages_compose_state.ts';
import type {
  FleetMessagesInboxSearchState,
  FleetMessagesInboxState,
} from '#fleet/messages/inbox/messages_inbox_state.ts';
import type { FleetSafetyEventReviewActivitiesState } from '#fleet/safety/comments/activities_state.ts';
import type { EventSafetyManager } from '#fleet/safety/comments/activities_types.ts';
import type { SafetyEventsState } from '#fleet/safety/inbox/safety_inbox_state.ts';
import type { FleetSafetyVideoPlayerState } from '#fleet/safety/review_page/video_layout_state.ts';
import type {
  FleetActiveSafetyEventState,
  FleetSafetyHydratorState,
} from '#fleet/safety/review_state/active_event_state.ts';
import type { FleetUserPreferencesState } from '#fleet/settings/user_preferences_state.ts';
import type { FleetTagsState } from '#fleet/tags/tags_state.ts';
import type { FleetTripHistoryState } from '#fleet/trip_history/trip_history_state.ts';
import type { VideoRetrievalRequestCancelState } from '#fleet/video_retrieval/list/retrieval_cancel_state.ts';
import type { VideoRetrievalRequestState } from '#fleet/video_retrieval/request/retrieval_request_state.ts';
import type { AnimationState } from '#frame/animation/animation_state.ts';
import type { GlobalAudioState } from '#frame/audio/audio_state.ts';
import type { DriverSyncedClockLoggerState } from '#frame/clocks/clock_log_state.ts';
import type { HeartbeatState } from '#frame/clocks/heartbeat_state.ts';
import type { DriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import type { FleetFeaturesState } from '#frame/feature_flags/fleet_features_state.ts';
import type { ActiveInputFormState } from '#frame/forms/active_input_form_state.ts';
import type { FormsState } from '#frame/forms/forms_state.ts';
import type { FutureActionsState } from '#frame/future_actions/future_actions_state.ts';
import type { SubscriptionsState } from '#frame/live_results/subscriptions_state.ts';
import type { PersistenceState } from '#frame/persistence/persistence_state.ts';
import type { AppLayoutListenerState } from '#frame/phone/app_layout_listener_state.ts';
import type { AppStateListenerState } from '#frame/phone/app_state_listener_state.ts';
import type { AppearanceListenerState } from '#frame/phone/appearance_listener_state.ts';
import type { DeviceInfoState } from '#frame/phone/device_info_state.ts';
import type { KeyboardListenerState } from '#frame/phone/keyboard_listener_state.ts';
import type { TogglesState } from '#frame/toggles/toggles_state.ts';
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import type { IndustrialVisionDeviceBluetoothConnectionState } from '#industrial/vision/device_connection_state.ts';
import type { VisionListState } from '#industrial/vision/vision_list_state.ts';
import type { InternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';
import type { InternalMutationLogState } from '#internal/mutation_log/mutation_log_state.ts';
import type { InternalSyncStoreDemoState } from '#internal/sync_store_demo/sync_store_demo_state.ts';
import type { InternalTemplateState } from '#internal/template/template_state.ts';
import type { NavigatorState } from '#navigation/navigator_state.ts';
import type { OrganizationsState } from '#organizations/organizations_state.ts';
import type { GlobalEventLoggerState } from '#platform/event_logger/event_logger_state.ts';
import type {
  GlobalInteractionLatencyHistoryState,
  GlobalInteractionLatencyMetricsState,
  GlobalInteractionLatencyReportingState,
  GlobalInteractionLatencyStateMachineState,
} from '#platform/interaction_latency/interaction_latency_state.ts';
import type { GlobalRemotePerfState } from '#platform/performance_measurement/remote_perf_state.ts';
import type { PushNotificationsState } from '#platform/push_notifications/push_notifications_state.ts';
import type { GlobalMobileAppCommandsState } from '#platform/remote_commands/mobile_app_commands_state.ts';
import type { GlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import type { WorkforceVideoActivitiesState } from '#workforce_video/activity/activity_state.ts';
import type { WorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import type { WorkforceVideoAuditLogState } from '#workforce_video/audit_log/audit_log_state.ts';
import type { WorkforceVideoLinksState } from '#workforce_video/deep_links/links_state.ts';
import type { WorkforceVideoSeamlessScrubberState } from '#workforce_video/streams/seamless/seamless_state.ts';
import type { WorkforceVideoStreamsState } from '#workforce_video/streams/streams_state.ts';
import type { WorkforceVideoConnectionState } from '#workforce_video/vision_server/vision_connection_state.ts';

/**
 * The store's state: one slice a line, in the character order of the keys. The file names every feature's state and is
 * imported by type alone, so that it never becomes part of an import loop.
 */
export interface RootState {
  readonly animation: AnimationState;
  readonly appLayoutListener: AppLayoutListenerState;
  readonly appStateListener: AppStateListenerState;
  readonly appearanceListener: AppearanceListenerState;
  readonly bottomSheet: BottomSheetState;
  readonly connection: ConnectionState;
  readonly deviceInfo: DeviceInfoState;
  readonly driverAppPinnedVehicle: DriverAppPinnedVehicleState;
  readonly driverAssignmentsPage: DriverAssignmentsPageState;
  readonly driverAssignmentsReview: DriverAssignmentsReviewState;
  readonly driverAuth: DriverAuthState;
  readonly driverAuthSignoutRatingFlow: DriverAuthSignoutRatingFlowState;
  readonly driverBackendTime: DriverBackendTimeState;
  readonly driverBorderCheck: DriverBorderCheckState;
  readonly driverCarrierAssignments: DriverCarrierAssignmentsState;
  readonly driverCookies: DriverCookiesState;
  readonly driverCurrentDrivers: DriverCurrentDriversState;
  readonly driverCurrentVehicleLocation: DriverCurrentVehicleLocationState;
  readonly driverDispatchRoutes: DriverDispatchRoutesState;
  readonly driverDispatchRoutesNotifications: DriverDispatchRoutesNotificationsState;
  readonly driverDocuments: DriverDocumentsState;
  readonly driverDrivingRestModePopup: DriverDrivingRestModePopupState;
  readonly driverDvirForm: DvirFormState;
  readonly driverDvirs: DriverDvirsState;
  readonly driverEuHosStatus: DriverEuHosStatusState;
  readonly driverEuHosStatusChangeComponent: DriverEuHosStatusChangeComponentState;
  readonly driverFeatures: DriverFeaturesState;
  readonly driverHosCanadaHosReport: DriverHosCanadaHosReport;
  readonly driverHosCarrierEdits: DriverHosCarrierEditsState;
  readonly driverHosDailyLog: DriverHosDailyLogState;
  readonly driverHosDutyStatusChangeComponent: DriverHosDutyStatusChangeComponentState;
  readonly driverHosEld: DriverHosEldState;
  readonly driverHosEldCalculations: DriverHosEldCalculationsState;
  readonly driverHosExemptions: DriverHosExemptionsState;
  readonly driverHosGraphEdit: DriverHosGraphEditState;
  readonly driverHosLogDateNavBar: DriverHosLogDateNavBarState;
  readonly driverHosNotifications: DriverHosNotificationsState;
  readonly driverHosOfflineAutoDuty: DriverHosOfflineAutoDutyState;
  readonly driverHosRoadsideInspectionLockScreen: DriverHosRoadsideInspectionLockScreenState;
  readonly driverHosTeamDriverSwap: DriverHosTeamDriverSwapState;
  readonly driverHosTransferLogs: DriverHosTransferLogsState;
  readonly driverMediaUpload: DriverMediaUploadQueueState;
  readonly driverMessages: DriverMessagesState;
  readonly driverOdometerEditPage: DriverOdometerEditPageState;
  readonly driverOrganization: DriverOrganizationState;
  readonly driverScoreDashboardPage: DriverScoreDashboardPageState;
  readonly driverSettings: DriverSettingsState;
  readonly driverSharedCredentials: DriverSharedCredentialsState;
  readonly driverSyncedClockLogger: DriverSyncedClockLoggerState;
  readonly driverSystemMessages: DriverSystemMessagesState;
  readonly driverTrailerSelection: DriverTrailerSelectionState;
  readonly driverTrailers: DriverTrailersState;
  readonly driverTrips: DriverTripsState;
  readonly driverTripsExportPage: DriverTripsExportPageState;
  readonly driverTripsList: DriverTripsListState;
  readonly driverUnassignedSegmentsListener: DriverUnassignedSegmentsListenerState;
  readonly driverUpdateNotifications: DriverUpdateNotificationsState;
  readonly driverVehicles: DriverVehiclesState;
  readonly driverVehiclesLocations: DriverVehiclesLocationsState;
  readonly driverVgDirectConnection: DriverVgDirectConnectionState;
  readonly driverWizards: DriverWizardsState;
  /** Holds nothing: the slice sends analytics events. */
  readonly eventDispatching: null;
  readonly feedback: FeedbackState;
  readonly fleetActiveSafetyEvent: FleetActiveSafetyEventState;
  readonly fleetAlertsInbox: FleetAlertsInboxState;
  readonly fleetAlertsInboxFilters: FleetAlertsInboxFiltersState;
  readonly fleetDevice: FleetDeviceState;
  readonly fleetFeatures: FleetFeaturesState;
  readonly fleetHos: FleetHosState;
  readonly fleetInstallerExperience: FleetInstallerExperienceState;
  readonly fleetLanguageSwitcher: FleetLanguageSwitcherState;
  readonly fleetLiveShare: FleetLiveShareState;
  readonly fleetMessages: FleetMessagesState;
  readonly fleetMessagesCompose: FleetMessagesComposeState;
  readonly fleetMessagesInbox: FleetMessagesInboxState;
  readonly fleetMessagesInboxSearch: FleetMessagesInboxSearchState;
  readonly fleetOverviewSearch: FleetOverviewSearchState;
  readonly fleetSafetyEventReviewActivities: FleetSafetyEventReviewActivitiesState;
  readonly fleetSafetyEventReviewSafetyManagers: readonly EventSafetyManager[];
  readonly fleetSafetyHydrator: FleetSafetyHydratorState;
  readonly fleetSafetyVideoPlayer: FleetSafetyVideoPlayerState;
  readonly fleetSafetyVideoRetrievalRequest: VideoRetrievalRequestState;
  readonly fleetSafetyVideoRetrievalRequestCancel: VideoRetrievalRequestCancelState;
  readonly fleetTags: FleetTagsState;
  readonly fleetTripHistory: FleetTripHistoryState;
  readonly fleetUserPreferences: FleetUserPreferencesState;
  readonly forms: FormsState;
  readonly futureActions: FutureActionsState;
  readonly globalActiveInputForm: ActiveInputFormState;
  readonly globalAudio: GlobalAudioState;
  readonly globalBlockingAlertManager: GlobalBlockingAlertManagerState;
  readonly globalCodepush: GlobalCodepushState;
  readonly globalCookie: GlobalCookieState;
  readonly globalEventLogger: GlobalEventLoggerState;
  readonly globalInteractionLatencyHistory: GlobalInteractionLatencyHistoryState;
  readonly globalInteractionLatencyMetrics: GlobalInteractionLatencyMetricsState;
  readonly globalInteractionLatencyReporting: GlobalInteractionLatencyReportingState;
  readonly globalInteractionLatencyStateMachine: GlobalInteractionLatencyStateMachineState;
  readonly globalMobileAppCommands: GlobalMobileAppCommandsState;
  readonly globalModalDateTimePicker: GlobalModalDateTimePickerState;
  readonly globalNetInfo: GlobalNetInfoState;
  readonly globalRemotePerf: GlobalRemotePerfState;
  readonly globalSystemMessages: GlobalSystemMessagesState;
  readonly globalToastMessageManager: GlobalToastMessageManagerState;
  readonly heartbeat: HeartbeatState;
  readonly industrialVisionDeviceBluetoothConnection: IndustrialVisionDeviceBluetoothConnectionState;
  readonly internalFlowsTestState: InternalFlowsTestStateState;
  readonly internalMutationLog: InternalMutationLogState;
  readonly internalSyncStoreDemo: InternalSyncStoreDemoState;
  readonly internalTemplate: InternalTemplateState;
  readonly keyboardListener: KeyboardListenerState;
  readonly manualEntry: ManualEntryState;
  readonly map: MapState;
  /** Holds nothing: the slice sends mutations. */
  readonly mutations: null;
  readonly navigator: NavigatorState;
  readonly organizations: OrganizationsState;
  readonly pendingActions: PendingActionsState;
  /** Holds nothing: the slice starts and stops recordings of timings. */
  readonly perf: null;
  readonly persistence: PersistenceState;
  readonly pushNotifications: PushNotificationsState;
  readonly safetyEvents: SafetyEventsState;
  /** Holds nothing: the slice tells crash reports who is signed in. */
  readonly sentryMetadata: null;
  readonly subscriptions: SubscriptionsState;
  readonly toggles: TogglesState;
  readonly vehicleSelection: VehicleSelectionState;
  readonly visionList: VisionListState;
  readonly workforceVideoActivities: WorkforceVideoActivitiesState;
  readonly workforceVideoAuditLog: WorkforceVideoAuditLogState;
  readonly workforceVideoCamerasAdd: WorkforceVideoCamerasAddState;
  readonly workforceVideoConnection: WorkforceVideoConnectionState;
  readonly workforceVideoLinks: WorkforceVideoLinksState;
  readonly workforceVideoSeamlessScrubber: WorkforceVideoSeamlessScrubberState;
  readonly workforceVideoStreams: WorkforceVideoStreamsState;
}
