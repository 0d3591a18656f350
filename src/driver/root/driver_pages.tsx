/** Which page shows each of the driver app's paths. */

import type { PageTable } from '#design_system/navigators/global_base_navigator_component.tsx';
import { makeLazyPage } from '#design_system/navigators/lazy_page.tsx';
import { DriverSigninPageComponent } from '#driver/auth_flows/sign_in/driver_signin_page_component.tsx';
import { DriverHomePageComponent } from '#driver/home/driver_home_page_component.tsx';
import type { ComponentWithoutProps } from '#frame/app_record_types.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { GlobalLoadingPageComponent } from '#platform/waiting_pages/global_loading_page_component.tsx';

/**
 * These are the names of the paths, not the path texts. Taking them from KorvaneDriverPaths makes
 * the compiler check the tables below: a new path without a loader in laterPages is a type error,
 * and so is a loader for a name that has no path.
 */
type PageKey = keyof typeof KorvaneDriverPaths;

/** What the first screens need. */
const firstPages = {
  home: DriverHomePageComponent,
  signin: DriverSigninPageComponent,
  loading: GlobalLoadingPageComponent,
};

/** Their code comes after the first screen, without being asked for: a driver opens them where there is no network. */
const laterPages: Readonly<Record<Exclude<PageKey, keyof typeof firstPages>, () => Promise<ComponentWithoutProps>>> = {
  // Each entry is a function, so building this table loads no page: the import starts when the
  // function is called. It hands back the component and not the module, as the type demands. A
  // second call for the same page gets the module that is already loaded, so loading ahead and
  // opening the page later don't run its code twice. If the import fails, the promise rejects, and
  // whoever called the loader has to deal with it.
  bulkAssignDrivingSegments: async () =>
    (await import('#driver/hos_pages/unassigned_driving/driver_bulk_assign_driving_segments_page_component.tsx'))
      .DriverBulkAssignDrivingSegmentsPageComponent,
  // The phone's back button has its own answer here: leaveActions in driver_back_button_actions.ts
  // maps this path to driverPressAssignmentsDone. That entry is reached only below the top of the
  // navigator stack and with no wizard active.
  assignments: async () =>
    (await import('#driver/assignments/pages/driver_assignments_page_component.tsx')).DriverAssignmentsPageComponent,
  assignmentsNotification: async () =>
    (await import('#driver/assignments/pages/driver_assignments_notification_page_component.tsx'))
      .DriverAssignmentsNotificationPageComponent,
  assignmentsReview: async () =>
    (await import('#driver/assignments/pages/driver_assignments_review_page_component.tsx'))
      .DriverAssignmentsReviewPageComponent,
  coachableEventDetail: async () =>
    (await import('#driver/safety/coaching/driver_coachable_event_detail_page_component.tsx'))
      .DriverCoachableEventDetailPageComponent,
  coachableEventList: async () =>
    (await import('#driver/safety/coaching/driver_coachable_events_list_page_component.tsx'))
      .DriverCoachableEventsListPageComponent,
  // Nothing in this table sets the devtools pages apart. Their loaders go into driverPageLoaders
  // and their paths into the table of pages like those of the pages around them.
  devtools: async () =>
    (await import('#driver/devtools/driver_devtools_page_component.tsx')).DriverDevtoolsPageComponent,
  devtoolsInteractionLatencyMetrics: async () =>
    (await import('#internal/devtools/perf/internal_interaction_latency_metrics_page_component.tsx'))
      .InternalInteractionLatencyMetricsPageComponent,
  devtoolsMediaUpload: async () =>
    (await import('#driver/devtools/internal_driver_media_upload_debug_page_component.tsx'))
      .InternalDriverMediaUploadDebugPageComponent,
  devtoolsPendingActions: async () =>
    (await import('#internal/devtools/queues/internal_pending_action_queues_page_component.tsx'))
      .InternalPendingActionQueuesPageComponent,
  devtoolsRambundle: async () =>
    (await import('#internal/devtools/misc/internal_rambundle_info_page_component.tsx'))
      .InternalRambundleInfoPageComponent,
  // The path's dispatchJobId is read here by selectDriverCurrentOutOfSequenceJob. The ordinary
  // selectDriverCurrentDriverDispatchJob doesn't list this page and reads -1 on it, even though
  // the parameter has the same name.
  dispatchConfirmOutOfSequenceArrival: async () =>
    (await import('#driver/dispatch/arrivals/driver_dispatch_confirm_out_of_sequence_arrival_page_component.tsx'))
      .DriverDispatchConfirmOutOfSequenceArrivalPageComponent,
  // Both the route and the job can be read from the path on this page. On dispatchRoute only the
  // route can: the job selector reads -1 there.
  dispatchJob: async () =>
    (await import('#driver/dispatch/stops/driver_dispatch_job_details_page_component.tsx'))
      .DriverDispatchJobDetailsPageComponent,
  dispatchRoute: async () =>
    (await import('#driver/dispatch/stops/driver_dispatch_route_details_page_component.tsx'))
      .DriverDispatchRouteDetailsPageComponent,
  dispatchRouteManualEvent: async () =>
    (await import('#driver/dispatch/stops/driver_dispatch_route_manual_event_page_component.tsx'))
      .DriverDispatchRouteManualEventPageComponent,
  dispatchRoutesList: async () =>
    (await import('#driver/dispatch/route_lists/driver_dispatch_routes_list_page_component.tsx'))
      .DriverDispatchRoutesListPageComponent,
  // The calendar has a tab parameter of its own, dispatchRoutesListCalendarTabIdx, so the tab
  // chosen in dispatchRoutesList doesn't carry over by itself. Its selector reads -1 away from
  // this page, where the list's selector reads 0.
  dispatchRoutesListCalendar: async () =>
    (await import('#driver/dispatch/route_lists/driver_dispatch_routes_list_calendar_page_component.tsx'))
      .DriverDispatchRoutesListCalendarPageComponent,
  dispatchRoutesListUnassigned: async () =>
    (await import('#driver/dispatch/unassigned/driver_dispatch_routes_list_unassigned_page_component.tsx'))
      .DriverDispatchRoutesListUnassignedPageComponent,
  // One entry serves all the steps. Which step and which part of a field are meant comes from
  // multiStepIndex and fieldSubIndex in the path, and a missing one reads 0.
  documentMultiStepInput: async () =>
    (await import('#driver/documents/steps/driver_document_multi_step_page_component.tsx'))
      .DriverDocumentMultiStepPageComponent,
  // Leaving this page with the phone's back button dispatches driverCancelDocumentSummary, so a
  // change to how the page cancels has to keep that action fit for both ways out.
  documentSummary: async () =>
    (await import('#driver/documents/summary/driver_document_summary_page_component.tsx'))
      .DriverDocumentSummaryPageComponent,
  documentTemplateSelect: async () =>
    (await import('#driver/documents/list/driver_document_template_select_page_component.tsx'))
      .DriverDocumentTemplateSelectPageComponent,
  documents: async () =>
    (await import('#driver/documents/list/driver_documents_list_page_component.tsx')).DriverDocumentsListPageComponent,
  drivingRestModePopup: async () =>
    (await import('#driver/hos_pages/driving_rest_mode_popup/driver_driving_rest_mode_popup_page_component.tsx'))
      .DriverDrivingRestModePopupPageComponent,
  driverDvirForm: async () =>
    (await import('#driver/dvirs/form_page/driver_dvir_form_page_component.tsx')).DriverDvirFormPageComponent,
  // This entry and the next import the same module and take different exports from it. The module
  // is evaluated once, so after either loader has finished, the other has no more code to fetch
  // for the page itself.
  dvirFormTrailerDefects: async () =>
    (await import('#driver/dvirs/checklist/driver_dvir_defects_page_components.tsx'))
      .DriverDvirFormTrailerDefectsPageComponent,
  dvirFormVehicleDefects: async () =>
    (await import('#driver/dvirs/checklist/driver_dvir_defects_page_components.tsx'))
      .DriverDvirFormVehicleDefectsPageComponent,
  dvirList: async () =>
    (await import('#driver/dvirs/pages/driver_dvir_list_page_component.tsx')).DriverDvirListPageComponent,
  dvirSelectTarget: async () =>
    (await import('#driver/dvirs/pages/driver_dvir_select_target_page_component.tsx'))
      .DriverDvirSelectTargetPageComponent,
  dvirShow: async () =>
    (await import('#driver/dvirs/pages/driver_dvir_show_page_component.tsx')).DriverDvirShowPageComponent,
  dvirSign: async () =>
    (await import('#driver/dvirs/pages/driver_dvir_sign_page_component.tsx')).DriverDvirSignPageComponent,
  eldKitPage: async () =>
    (await import('#driver/eld_kit/driver_eld_cab_kit_page_component.tsx')).DriverEldCabKitPageComponent,
  eldKitPdfPage: async () =>
    (await import('#driver/eld_kit/driver_eld_kit_pdf_page_component.tsx')).DriverEldKitPdfPageComponent,
  euHosStatusChange: async () =>
    (await import('#driver/eu_hos/status_pages/driver_eu_hos_status_change_page_component.tsx'))
      .DriverEuHosStatusChangePageComponent,
  euHours: async () =>
    (await import('#driver/eu_hos/live_tachograph/driver_eu_hours_page_component.tsx')).DriverEUHoursPageComponent,
  hosAddRemark: async () =>
    (await import('#driver/hos_pages/remarks/driver_hos_add_remark_page_component.tsx'))
      .DriverHosAddRemarkPageComponent,
  hosAdditionalHoursOptions: async () =>
    (await import('#driver/hos_pages/remarks/driver_hos_additional_hours_option_page_component.tsx'))
      .DriverHosAdditionalHoursOptionPageComponent,
  hosBorderCheck: async () =>
    (await import('#driver/hos/border_check/driver_hos_border_check_page_component.tsx'))
      .DriverHosBorderCheckPageComponent,
  // Its tab is read by selectDriverCurrentDriverIdxForCarrierEdits, which gives 0 both for the
  // first tab and away from this page. Code that must know whether the page is open can't tell it
  // from that number.
  hosCarrierEdits: async () =>
    (await import('#driver/hos_pages/carrier_edits/driver_hos_carrier_edits_page_component.tsx'))
      .DriverHosCarrierEditsPageComponent,
  // A single page covers both ways to certify. The path's certifyType chooses between 'single' and
  // 'bulk', and a missing or unknown value counts as 'single'.
  hosCertifyLog: async () =>
    (await import('#driver/hos_pages/certifying/driver_hos_certify_log_page_component.tsx'))
      .DriverHosCertifyLogPageComponent,
  hosCycleChange: async () =>
    (await import('#driver/hos_pages/cycle_changes/driver_hos_cycle_change_page_component.tsx'))
      .DriverHosCycleChangePageComponent,
  hosDailyLog: async () =>
    (await import('#driver/hos_pages/daily_log/driver_hos_daily_log_page_component.tsx'))
      .DriverHosDailyLogPageComponent,
  // The key and the component go by different names. Selectors go by the key:
  // selectDriverCurrentDriverIdxForGraphEditPage tests for hosDailyLogEdit, so a rename has to
  // follow both names.
  hosDailyLogEdit: async () =>
    (await import('#driver/hos_pages/graph_edit/driver_hos_graph_edit_page_component.tsx'))
      .DriverHosGraphEditPageComponent,
  hosDotInspection: async () =>
    (await import('#driver/roadside_inspection/us_page/driver_hos_dot_inspection_page_component.tsx'))
      .DriverHosDotInspectionPageComponent,
  hosDotInspectionCanada: async () =>
    (await import('#driver/roadside_inspection/canada_page/driver_hos_dot_inspection_canada_page_component.tsx'))
      .DriverHosDotInspectionCanadaPageComponent,
  hosDotInspectionLockScreenForgotPin: async () =>
    (
      await import(
        '#driver/roadside_inspection/lock/driver_hos_dot_inspection_lock_screen_forgot_pin_page_component.tsx'
      )
    ).DriverHosDotInspectionLockScreenForgotPinPageComponent,
  hosDotInspectionLockScreenOpen: async () =>
    (await import('#driver/roadside_inspection/lock/driver_hos_dot_inspection_lock_screen_open_page_component.tsx'))
      .DriverHosDotInspectionLockScreenOpenPageComponent,
  hosDotInspectionLockScreenSet: async () =>
    (await import('#driver/roadside_inspection/lock/driver_hos_dot_inspection_lock_screen_set_page_component.tsx'))
      .DriverHosDotInspectionLockScreenSetPageComponent,
  // A back press on this path dispatches driverHosDutyStatusChangeComponentCancel, which keeps the
  // abandoned remark out of the next status change. Another page for changing the status would
  // need its own entry in leaveActions, since the lookup goes by path.
  hosDutyStatusChange: async () =>
    (await import('#driver/hos_pages/duty_status/driver_hos_duty_status_change_page_component.tsx'))
      .DriverHosDutyStatusChangePageComponent,
  hosExemptionsClaimPage: async () =>
    (await import('#driver/hos_pages/exemptions/driver_hos_exemptions_claim_page_component.tsx'))
      .DriverHosExemptionsClaimPageComponent,
  hosGoOnDuty: async () =>
    (await import('#driver/hos_pages/duty_status/driver_hos_go_on_duty_page_component.tsx'))
      .DriverHosGoOnDutyPageComponent,
  hosHome: async () =>
    (await import('#driver/hos_pages/home/driver_hos_home_page_component.tsx')).DriverHosHomePageComponent,
  hosMalfunctions: async () =>
    (await import('#driver/hos_pages/home/driver_hos_eld_malfunction_page_component.tsx'))
      .DriverHosEldMalfunctionPageComponent,
  hosOldLogs: async () =>
    (await import('#driver/hos_pages/home/driver_hos_old_logs_page_component.tsx')).DriverHosOldLogsPageComponent,
  hosSettings: async () =>
    (await import('#driver/hos_pages/home/driver_hos_settings_component.tsx')).DriverHosSettingsComponent,
  hosTeamDriverSwapOptions: async () =>
    (await import('#driver/hos_pages/team_driving/driver_hos_create_team_driver_swap_options_component.tsx'))
      .DriverHosCreateTeamDriverSwapOptionsComponent,
  // The kind of request is read from requestType on this page only. On hosTransferLogsErrors the
  // same selector gives undefined, because that page is a separate key.
  hosTransferLogs: async () =>
    (await import('#driver/hos_pages/transfer/driver_hos_transfer_logs_page_component.tsx'))
      .DriverHosTransferLogsPageComponent,
  hosTransferLogsErrors: async () =>
    (await import('#driver/hos_pages/transfer/driver_hos_transfer_logs_errors_page_component.tsx'))
      .DriverHosTransferLogsErrorsPageComponent,
  inputFormNumber: async () =>
    (await import('#driver/input_pages/global_input_number_page_component.tsx')).GlobalInputNumberPageComponent,
  inputFormText: async () =>
    (await import('#driver/input_pages/global_input_text_page_component.tsx')).GlobalInputTextPageComponent,
  locationBasedVehicleSelectionFeedback: async () =>
    (await import('#driver/vehicle_picker/driver_location_based_vehicle_selection_feedback_page_component.tsx'))
      .DriverLocationBasedVehicleSelectionFeedbackPageComponent,
  messages: async () =>
    (await import('#driver/messages/driver_messages_page_component.tsx')).DriverMessagesPageComponent,
  mutexAlert: async () =>
    (await import('#driver/vehicle_picker/conflicts/driver_mutex_signed_out_alert_page_component.tsx'))
      .DriverMutexSignedOutAlertPageComponent,
  // Despite its name, this page serves more than vehicles: mutexType in the path may be 'vehicle',
  // 'trailer' or 'pinnedVehicle'. In driver_back_button_actions.ts the trailer's path has an entry
  // of its own, which also undoes the pick.
  mutexWarningVehicleConfirm: async () =>
    (await import('#driver/vehicle_picker/conflicts/driver_mutex_warning_confirm_page_component.tsx'))
      .DriverMutexWarningConfirmPageComponent,
  pinVehicle: async () =>
    (await import('#driver/pinned_vehicle/driver_pin_vehicle_page_component.tsx')).DriverPinVehiclePageComponent,
  settings: async () =>
    (await import('#driver/settings/driver_settings_page_component.tsx')).DriverSettingsPageComponent,
  settingsFeedback: async () =>
    (await import('#driver/auth_flows/sign_out/rating/driver_feedback_page_component.tsx')).DriverFeedbackPageComponent,
  settingsHelp: async () => (await import('#driver/help/driver_help_page_component.tsx')).DriverHelpPageComponent,
  settingsHelpQuestionAnswer: async () =>
    (await import('#driver/help/driver_question_answer_page_component.tsx')).DriverQuestionAnswerPageComponent,
  // The knowledge base has its own selector for questionAnswerId, which reads 0 when the path has
  // no id. The one for showing a question and its answer reads undefined in that case.
  settingsKnowledgeBase: async () =>
    (await import('#driver/help/driver_knowledge_base_page_component.tsx')).DriverKnowledgeBasePageComponent,
  settingsReleaseNotes: async () =>
    (await import('#driver/help/driver_release_notes_page_component.tsx')).DriverReleaseNotesPageComponent,
  settingsSelectLanguageOverride: async () =>
    (await import('#driver/settings/driver_settings_select_language_override_page_component.tsx'))
      .DriverSettingsSelectLanguageOverridePageComponent,
  settingsSelectTheme: async () =>
    (await import('#driver/settings/driver_settings_select_theme_page_component.tsx'))
      .DriverSettingsSelectThemePageComponent,
  signinWebview: async () =>
    (await import('#driver/auth_flows/sign_in/driver_signin_webview_component.tsx')).DriverSigninWebviewComponent,
  // A modal on this page is named by the path's modal parameter. The home page uses the same
  // parameter name, and each has a selector bound to its own page.
  leaderboard: async () =>
    (await import('#driver/safety/leaderboard/driver_leaderboard_page_component.tsx')).DriverLeaderboardPageComponent,
  // The tab here is a name and not a number: safetyWebviewTabName is read as text, and null stands
  // for a missing or empty one.
  safetyWebview: async () =>
    (await import('#driver/safety/driver_safety_webview_page_component.tsx')).DriverSafetyWebviewPageComponent,
  scoreDashboard: async () =>
    (await import('#driver/safety/dashboard/driver_score_dashboard_page_component.tsx'))
      .DriverScoreDashboardPageComponent,
  teamDriving: async () =>
    (await import('#driver/team_driving/driver_team_driving_page_component.tsx')).DriverTeamDrivingPageComponent,
  teamDrivingAddPassenger: async () =>
    (await import('#driver/auth_flows/co_drivers/driver_team_driving_add_passenger_page_component.tsx'))
      .DriverTeamDrivingAddPassengerPageComponent,
  trailerCreation: async () =>
    (await import('#driver/trailers/picker/driver_trailer_creation_page_component.tsx'))
      .DriverTrailerCreationPageComponent,
  trailerPicker: async () =>
    (await import('#driver/trailers/picker/driver_trailer_picker_page_component.tsx')).DriverTrailerPickerPageComponent,
  tripDetails: async () =>
    (await import('#driver/trips/details/driver_trip_details_page_component.tsx')).DriverTripDetailsPageComponent,
  tripsExport: async () =>
    (await import('#driver/trips/export/driver_trips_export_page_component.tsx')).DriverTripsExportPageComponent,
  // The key says picker, and the parameter tripsPickerTabIdx follows it, while the component is
  // the list of trips. Selectors find the page by the key.
  tripsPicker: async () =>
    (await import('#driver/trips/list/driver_trips_page_component.tsx')).DriverTripsPageComponent,
  vehicleConfirm: async () =>
    (await import('#driver/vehicle_picker/driver_vehicle_confirm_page_component.tsx'))
      .DriverVehicleConfirmPageComponent,
  vehicleOdometerEdit: async () =>
    (await import('#driver/odometer/driver_odometer_edit_page_component.tsx')).DriverOdometerEditPageComponent,
  // The back button's entries for this page are keyed by complete paths, one for the vehicles tab
  // and one for the trailers tab, and are looked up by the current path. A further tab would get
  // no answer there until it had its own entry.
  vehiclePicker: async () =>
    (await import('#driver/vehicle_picker/driver_vehicle_picker_page_component.tsx')).DriverVehiclePickerPageComponent,
  wizardFeedback: async () =>
    (await import('#driver/wizard_flow/driver_wizard_feedback_page_component.tsx')).DriverWizardFeedbackPageComponent,
};

/**
 * The very functions that the lazy pages are built from, without their names and in the order
 * written above. Calling one starts its import. The first pages are absent because they are
 * imported statically and come with this module.
 */
export const driverPageLoaders = Object.values(laterPages);

/**
 * Built once, when the module is evaluated, so each page keeps one component identity. Wrapping a
 * loader during a render instead would make a new component each time, and React would unmount the
 * page and lose its state. For example, hosHome becomes makeLazyPage('hosHome', load), while home
 * stays the plain DriverHomePageComponent. The index type is a plain string, so the compiler
 * doesn't check lookups by name here; the type of laterPages is what guarantees that each name is
 * present.
 */
const pages: Readonly<Record<string, ComponentWithoutProps>> = {
  ...firstPages,
  ...Object.fromEntries(Object.entries(laterPages).map(([key, load]) => [key, makeLazyPage(key, load)])),
};

/**
 * Turns the tables from names to path patterns, which is what the navigator is given. The home
 * entry, for instance, becomes a row from the pattern KorvaneDriverPaths.home to
 * DriverHomePageComponent. Patterns must differ from each other: if two names had the same one,
 * Object.fromEntries would keep the later row and the earlier page could no longer be reached.
 */
export const paths: PageTable = Object.fromEntries(
  Object.entries(KorvaneDriverPaths).map(([key, pattern]) => [pattern, pages[key]]),
);
