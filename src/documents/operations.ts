import type { OperationTypes } from '#documents/documents.generated.ts';
import { documentTexts } from '#documents/documents.generated.ts';

type DocumentFiles = { readonly [Name in keyof OperationTypes]?: string };

/**
 * Every operation that the program sends to the backend, by name. The texts stand in one `.graphql` file each, named in
 * the second column; the build turns them into `documents.generated.ts` (npm run documents). A row without its file
 * is a type error.
 */
const queryFiles = {
  CurrentDriverApp: 'current_driver_app',
  CurrentOrg: 'current_org',
  CurrentUser: 'current_user',
  BrixDriverCarrierAssignments: 'driver_carrier_assignments',
  BrixDriverCoachingEvents: 'driver_coaching_events',
  BrixDriverCurrentDrivers: 'driver_current_drivers',
  BrixDriverCurrentVehicleLocationWithoutNewCanadaCitiesList:
    'driver_current_vehicle_location_without_new_canada_cities_list',
  BrixDriverCurrentVehicleLocation: 'driver_current_vehicle_location',
  BrixDriverDispatchRoutesUnassigned: 'driver_dispatch_routes_unassigned',
  BrixDriverDispatchRoutes: 'driver_dispatch_routes',
  BrixDriverDriverDocuments: 'driver_documents',
  DriverDvirList: 'driver_dvir_list',
  DriverDvirOdometerValueQuery: 'driver_dvir_odometer_value',
  BrixDriverEcoDrivingScore: 'driver_eco_driving_score',
  BrixDriverEuHosCurrentStatus: 'driver_eu_hos_current_status',
  BrixDriverFeatures: 'driver_features',
  BrixDriverHosCanadaHosReport: 'driver_hos_canada_hos_report',
  BrixDriverHosEldMalfunctionIndicator: 'driver_hos_eld_malfunction_indicator',
  BrixDriverHosEld: 'driver_hos_eld',
  BrixDriverHosTransferLogsVetErrors: 'driver_hos_transfer_logs_vet_errors',
  BrixDriverLaunchDarklyFeatures: 'driver_launch_darkly_features',
  BrixDriverLeaderboard: 'driver_leaderboard',
  BrixDriverLiveTachographDurations: 'driver_live_tachograph_durations',
  BrixDriverLiveTachographTimestamps: 'driver_live_tachograph_timestamps',
  BrixDriverLiveTachograph: 'driver_live_tachograph',
  DriverMediaUpload: 'driver_media_upload',
  BrixDriverDriverMessages: 'driver_messages',
  DriverOrganization: 'driver_organization',
  BrixDriverSafetyScoreV3: 'driver_safety_score_v3',
  BrixDriverSafetyScore: 'driver_safety_score',
  BrixDriverSearchOrgVehicles: 'driver_search_org_vehicles',
  DriverSettings: 'driver_settings',
  DriverAppSystemMessagesQuery: 'driver_system_messages',
  BrixDriverTrailerDvirList: 'driver_trailer_dvir_list',
  BrixDriverTrailers: 'driver_trailers',
  BrixDriverTripDetails: 'driver_trip_details',
  BrixDriverTrips: 'driver_trips',
  BrixDriverUnseenUpdateNotifications: 'driver_update_notifications',
  BrixDriverVehicleById: 'driver_vehicle_by_id',
  BrixDriverVehicleKorvaneOdometer: 'driver_vehicle_korvane_odometer',
  BrixDriverVehicleList: 'driver_vehicle_list',
  BrixDriverVehiclesLastKnownLocations: 'driver_vehicles_location',
  BrixDriverWizards: 'driver_wizards',
  BrixFleetAlertsFilters: 'fleet_alerts_filters',
  BrixFleetAlertsInboxNewest: 'fleet_alerts_inbox_newest',
  BrixFleetAlertsInboxPaginated: 'fleet_alerts_inbox_paginated',
  BrixFleetDeviceInstallStatus: 'fleet_device_install_status',
  BrixFleetDriverHosDetails: 'fleet_driver_hos_details',
  BrixFleetDriversList: 'fleet_drivers_list',
  BrixFleetFeatures: 'fleet_features',
  BrixFleetInstallerCableVerify: 'fleet_installer_cable_verify',
  BrixFleetInstallerDeviceDetails: 'fleet_installer_device_details',
  BrixFleetInstallerDiscovery: 'fleet_installer_discovery',
  BrixFleetInstallerVehicleSearch: 'fleet_installer_vehicle_search',
  BrixFleetMessageChannelListNewest: 'fleet_message_channel_list_newest',
  BrixFleetMessageChannelListPaginated: 'fleet_message_channel_list_paginated',
  BrixFleetMessageChannelListSearch: 'fleet_message_channel_list_search',
  BrixFleetMessageChannel: 'fleet_message_channel',
  BrixFleetOrgPermissionCheck: 'fleet_org_permission_check',
  BrixFleetListPageDetailedClusters: 'fleet_overview_clusters',
  BrixFleetOverviewSearch: 'fleet_overview_search',
  BrixFleetPermissions: 'fleet_permissions',
  BrixFleetIsEligibleForRatingPrompt: 'fleet_rating_eligible',
  BrixFleetSafetyEventReviewActivity: 'fleet_safety_event_review_activity',
  BrixFleetSafetyEventReview: 'fleet_safety_event_review',
  BrixFleetSafetyInvestigatedActiveViewEvents: 'fleet_safety_investigated_active_view_events',
  BrixFleetSafetyInvestigatedIncomingEvents: 'fleet_safety_investigated_incoming_events',
  BrixFleetSafetyInvestigatedEventsTotalCount: 'fleet_safety_investigated_total_count',
  BrixFleetSafetyManagers: 'fleet_safety_managers',
  BrixFleetSafetyNeedsReviewActiveViewEvents: 'fleet_safety_needs_review_active_view_events',
  BrixFleetSafetyNeedsReviewIncomingEvents: 'fleet_safety_needs_review_incoming_events',
  BrixFleetSafetyNeedsReviewEventsTotalCount: 'fleet_safety_needs_review_total_count',
  BrixFleetSafetyRetrievalRequestValidation: 'fleet_safety_retrieval_request_validation',
  BrixFleetSafetyVideoRetrievalView: 'fleet_safety_video_retrieval_view',
  BrixFleetSafetyVideoRetrieval: 'fleet_safety_video_retrieval',
  BrixFleetUserPreferences: 'fleet_user_preferences',
  BrixFleetVehicleShowAttachedToTractor: 'fleet_vehicle_show_attached_to_tractor',
  BrixFleetVehicleShowDiagnostics: 'fleet_vehicle_show_diagnostics',
  BrixFleetVehicleShowFaultCodes: 'fleet_vehicle_show_fault_codes',
  BrixFleetVehicleShow: 'fleet_vehicle_show',
  BrixFleetVehicleTripHistory: 'fleet_vehicle_trip_history',
  BrixGlobalMobileAppCommands: 'global_mobile_app_commands',
  BrixGlobalSearchOrgs: 'global_org_search',
  BrixGlobalServerTime: 'global_server_time',
  BrixInternalDemoGatewayName: 'internal_demo_gateway_name',
  BrixManualEntry: 'manual_entry',
  SearchDrivers: 'search_drivers',
  SearchTags: 'search_tags',
  VisionDevicesList: 'vision_devices_list',
  BrixWorkforceVideoActivitiesConnection: 'workforce_video_activities_connection',
  BrixWorkforceVideoAllCameraDevices: 'workforce_video_all_camera_devices',
  BrixWorkforceVideoAuthCameras: 'workforce_video_auth_cameras',
  BrixWorkforceVideoDiscoverCameras: 'workforce_video_discover_cameras',
  BrixWorkforceVideoFeatures: 'workforce_video_features',
  BrixWorkforceVideoScrubberEvents: 'workforce_video_scrubber_events',
  BrixWorkforceVideoScrubberStill: 'workforce_video_scrubber_still',
  BrixWorkforceVideoSeamlessEvents: 'workforce_video_seamless_events',
  BrixWorkforceVideoSeamlessSegments: 'workforce_video_seamless_segments',
  BrixWorkforceVideoSiteGateways: 'workforce_video_site_gateways',
  BrixWorkforceVideoUnavailableFootagePeriods: 'workforce_video_unavailable_footage_periods',
  BrixWorkforceVideoViewsList: 'workforce_video_views_list',
} as const satisfies DocumentFiles;

/** They wait on the phone until they can be sent. Each has its row in `mutation_facts_constants.ts` as well. */
const queuedMutationFiles = {
  BrixDriverAcceptRejectPendingCycleChange: 'driver_accept_reject_pending_cycle_change',
  BrixDriverAcceptedCarrierAssignment: 'driver_accepted_carrier_assignment',
  BrixDriverBulkAcceptRejectCarrierEdits: 'driver_bulk_accept_reject_carrier_edits',
  BrixDriverChangeSteeringWheelDriver: 'driver_change_steering_wheel_driver',
  BrixDriverChangeViewingDriver: 'driver_change_viewing_driver',
  BrixDriverClearTimingMalfunction: 'driver_clear_timing_malfunction',
  BrixDriverCreateDispatchManualEvent: 'driver_create_dispatch_manual_event',
  BrixDriverCreateTrailer: 'driver_create_trailer',
  BrixDriverCreateDriverDocument: 'driver_document_create_driver_document',
  BrixDriverUpdateDriverDocument: 'driver_document_update_driver_document',
  BrixDriverEuHosSetStatus: 'driver_eu_hos_set_status',
  BrixDriverHosAssignUnassignedSegments: 'driver_hos_assign_unassigned_segments',
  BrixDriverBatchCertifyHosCharts: 'driver_hos_batch_certify_hos_charts',
  BrixDriverHosChartsActions: 'driver_hos_chart_actions',
  BrixDriverHosDismissAutoDutyStillDrivingPrompt: 'driver_hos_dismiss_auto_duty_still_driving_prompt',
  BrixDriverHosDismissAutoDutyStillInPCPrompt: 'driver_hos_dismiss_auto_duty_still_in_pc_prompt',
  BrixDriverHosDismissAutoDutyStillInYMPrompt: 'driver_hos_dismiss_auto_duty_still_in_ym_prompt',
  BrixDriverHosExemptionClaimEvent: 'driver_hos_exemption_claim_event',
  BrixDriverHosExemptionUnclaimEvent: 'driver_hos_exemption_unclaim_event',
  BrixDriverHosIgnoreUnassignedSegments: 'driver_hos_ignore_unassigned_segments',
  BrixDriverHosSetCurrentDutyStatus: 'driver_hos_set_current_duty_status',
  BrixDriverHosSetDutyStatusForTimeRange: 'driver_hos_set_duty_status_for_time_range',
  BrixDriverHosUnignoreDrivingSegments: 'driver_hos_unignore_driving_segments',
  BrixDriverLeaveVehicle: 'driver_leave_vehicle',
  BrixDriverUpdateDriverReadReceipt: 'driver_messages_update_driver_read_receipt',
  BrixOperatingZoneChangedPromptConfirmedByDriver: 'driver_operating_zone_changed_prompt_confirmed',
  BrixOperatingZoneChangedPromptShownToDriver: 'driver_operating_zone_changed_prompt_shown',
  BrixDriverRecordDataRecordingMalfunction: 'driver_record_data_recording_malfunction',
  BrixDriverRecordTimingMalfunction: 'driver_record_timing_malfunction',
  BrixDriverRejectedCarrierAssignment: 'driver_rejected_carrier_assignment',
  BrixDriverSetRulesetCycle: 'driver_set_ruleset_cycle',
  BrixDriverSignOutFromVehicle: 'driver_sign_out_from_vehicle',
  BrixDriverSignInPassengerToVehicle: 'driver_signin_passenger_to_vehicle',
  BrixDriverSignInToVehicle: 'driver_signin_to_vehicle',
  BrixDriverSubmitDvirsByDriver: 'driver_submit_dvir',
  BrixDriverSyncTrailerSelections: 'driver_sync_trailer_selections',
  BrixDriverUpdateTripPurposeAssignment: 'driver_update_trip_purpose_assignment',
  BrixDriverUpdateVehicleName: 'driver_update_vehicle_name',
  BrixDriverViewedCarrierAssignment: 'driver_viewed_carrier_assignment',
  BrixDriverViewedUpdateNotifications: 'driver_viewed_update_notifications',
  BrixFleetUpdateMessageChannelOrgLastRead: 'fleet_messages_update_last_read',
  BrixFleetSafetyEventReviewAddComment: 'fleet_safety_event_review_add_comment',
  BrixFleetSafetyEventReviewTagSafetyManagers: 'fleet_safety_event_review_tag_safety_managers',
  BrixFleetUpdateBehaviorLabel: 'fleet_safety_update_behavior_label',
  BrixFleetUpdateCoachingState: 'fleet_safety_update_coaching_state',
  BrixFleetUpdateUserPreferences: 'fleet_update_user_preferences',
  BrixGlobalCompleteMobileAppCommand: 'global_complete_mobile_app_command',
  BrixGlobalCreateDeviceInfoEntry: 'global_create_device_info_entry',
  BrixGlobalInteractionLatencyReportingReportHistograms: 'global_interaction_latency_reporting_report_histograms',
  BrixGlobalRegisterPushToken: 'global_register_push_token',
  BrixGlobalUnregisterPushToken: 'global_unregister_push_token',
  BrixInternalDemoUpdateGatewayName: 'internal_demo_update_gateway_name',
  BrixManualEntryCreateAssetManualEntrySubmission: 'manual_entry_create_asset_manual_entry_submission',
  UpdateDriverBooleanSetting: 'update_driver_boolean_setting',
  UpdateDriverStringSetting: 'update_driver_string_setting',
  ChangeDeviceName: 'update_gateway',
} as const satisfies DocumentFiles;

/** Sent at once, or not at all. */
const mutationFiles = {
  CreateAdminAppFeedback: 'create_admin_app_feedback',
  CreateDriverAppFeedback: 'create_driver_app_feedback',
  CreateDriverMediaUpload: 'create_driver_media_upload',
  DeleteDriverMediaUpload: 'delete_driver_media_upload',
  BrixDriverCreateTeamDriverSwap: 'driver_create_team_driver_swap',
  BrixDriverHosTransferLogsEmail: 'driver_hos_transfer_logs_email',
  BrixDriverHosTransferLogs: 'driver_hos_transfer_logs',
  BrixDriverCreateDriverMessageChannel: 'driver_messages_create_driver_message_channel',
  BrixDriverCreateDriverMessage: 'driver_messages_create_message',
  BrixDriverRecordRatingAction: 'driver_record_rating_action',
  BrixDriverSendMileageReport: 'driver_send_mileage_report',
  BrixDriverSubmitManualOdometer: 'driver_submit_manual_odometer',
  BrixDriverUpdateDispatchRouteDriverAssignment: 'driver_update_dispatch_route_driver_assignment',
  BrixFleetActivateGateway: 'fleet_activate_gateway',
  BrixFleetAppRatingAction: 'fleet_app_rating_action',
  BrixFleetCaptureStillImageFromDevice: 'fleet_capture_still_image_from_device',
  BrixFleetCreateFleetViewerToken: 'fleet_create_fleet_viewer_token',
  BrixFleetCreateMessageBatch: 'fleet_create_message_batch',
  BrixFleetInstallerTriggerDashcamRecording: 'fleet_installer_trigger_dashcam_recording',
  BrixFleetCancelVideoRetrieval: 'fleet_safety_cancel_video_retrieval',
  BrixFleetSafetyStartDashcamLivestream: 'fleet_safety_start_dashcam_livestream',
  BrixFleetSafetyVideoRetrievalRequest: 'fleet_safety_video_retrieval_request',
  BrixFleetSetGatewayVin: 'fleet_set_gateway_vin',
  BrixFleetUpdateDevice: 'fleet_update_device',
  BrixFleetUpdateUserLanguageOverride: 'fleet_update_user_language_override',
  BrixGlobalCreateLogEvent: 'global_create_log_event',
  BrixGlobalCreateLogEvents: 'global_create_log_events',
  BrixGlobalMobileAppCommandPresignMobileAppDiagnosticSnapshotUrl:
    'global_mobile_app_command_presign_diagnostic_snapshot_url',
  UpdateDriverMediaUploadState: 'update_driver_media_upload',
  BrixWorkforceVideoCreateCameras: 'workforce_video_create_cameras',
  BrixWorkforceVideoCreateStreamViewedAuditLog: 'workforce_video_create_stream_viewed_audit_log',
} as const satisfies DocumentFiles;

/**
 * One record for each operation. Callers compare records by identity, so a record is never copied. `VariablesOf` and
 * `ResultOf` know by its name what the backend takes and answers.
 */
export interface GraphqlOperation<Name extends string = string> {
  /** The key of the document, see `graphqlDocumentsByPath`. */
  readonly query: string;
  readonly name: Name;
}

export type QueryName = keyof typeof queryFiles;
export type QueuedMutationName = keyof typeof queuedMutationFiles;
export type MutationName = QueuedMutationName | keyof typeof mutationFiles | 'MockTestMutation';

/** What the operation is sent with. */
export type VariablesOf<Name> = Name extends keyof OperationTypes ? OperationTypes[Name]['variables'] : unknown;
/** The data that the backend answers with. */
export type ResultOf<Name> = Name extends keyof OperationTypes ? OperationTypes[Name]['result'] : unknown;

function makeRecords<Files extends Readonly<Record<string, string>>>(
  files: Files,
): { readonly [Name in keyof Files & string]: GraphqlOperation<Name> } {
  const records = Object.entries(files).map(([name, file]) => [name, { query: `documents/${file}.graphql`, name }]);
  return Object.fromEntries(records);
}

export const queries = makeRecords(queryFiles);

export const mutations = {
  ...makeRecords(queuedMutationFiles),
  ...makeRecords(mutationFiles),
  /** Stands in examples and samples only; its key names no document. */
  MockTestMutation: {
    query: 'MOCK TEST MUTATION -- NOT A REAL DOCUMENT',
    name: 'MockTestMutation',
  } as GraphqlOperation<'MockTestMutation'>,
};

/** For names that come from the disk or the network. */
export function findMutation(name: string): GraphqlOperation | undefined {
  return Object.hasOwn(mutations, name) ? mutations[name as MutationName] : undefined;
}

export function findQuery(name: string): GraphqlOperation | undefined {
  return Object.hasOwn(queries, name) ? queries[name as QueryName] : undefined;
}

/** The text that is sent, by document key: the operation, then its fragments. */
export const graphqlDocumentsByPath: ReadonlyMap<string, string> = new Map(
  Object.entries(documentTexts).map(([name, text]) => [(findQuery(name) ?? findMutation(name))?.query ?? name, text]),
);

export function documentOf({ query, name }: GraphqlOperation): string {
  const text = graphqlDocumentsByPath.get(query);
  if (!text) throw new Error(`${name} has no document`);
  return text;
}
