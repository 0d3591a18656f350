/*
 * Gathers the driver app's logic in one record of the type `AppLogic`, which names the state
 * slices, their stored forms, the subscriptions, the answer to the back button, the edits of
 * wholes and a preparation step. The record holds references: building it calls none of the
 * reducers, selectors or commands listed in it. Control enters through `prepare`, which takes the
 * store, hands it on and then puts three engines into the holders imported from
 * `#driver/eld_engine`. Those holders are shared module objects, so what `prepare` does to them
 * concerns whoever else imports them.
 */
import { selectDriverPersistableCurrentDrivers } from '#accounts/driver_current_drivers_selectors.ts';
import { selectDriverPersistableSettings } from '#accounts/driver_settings_selectors.ts';
import { driverSystemMessagesReducer } from '#alerts/system_messages/system_messages_reducer.ts';
import { scheduledNotifications } from '#device/notifications/scheduled_notifications.ts';
import { driverAssignmentsPageReducer } from '#driver/assignments/driver_assignments_page_reducer.ts';
import { driverAssignmentsReviewReducer } from '#driver/assignments/driver_assignments_review_reducer.ts';
import { selectDriverPersistableAuth } from '#driver/auth/driver_auth_stored_form_selectors.ts';
import { driverCookiesReducer } from '#driver/auth/driver_cookies_reducer.ts';
import { driverAuthReducer } from '#driver/auth_flows/driver_auth_reducer.ts';
import { driverAuthSignoutRatingFlowReducer } from '#driver/auth_flows/sign_out/rating/signout_rating_reducer.ts';
import { driverCarrierAssignmentsReducer } from '#driver/carrier_assignments/driver_carrier_assignments_reducer.ts';
import { selectDriverPersistableCarrierAssignments } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import { driverCurrentDriversReducer } from '#driver/current_drivers/driver_current_drivers_reducer.ts';
import { driverDispatchRoutesNotificationsReducer } from '#driver/dispatch/arrivals/arrival_notifications_reducer.ts';
import { driverDispatchRoutesReducer } from '#driver/dispatch/driver_dispatch_routes_reducer.ts';
import { selectDriverPersistableDriverDispatchRoutes } from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { driverDocumentsReducer } from '#driver/documents/driver_documents_reducer.ts';
import { selectDriverPersistableDocuments } from '#driver/documents/driver_documents_selectors.ts';
import { dvirFormReducer } from '#driver/dvirs/form/dvir_form_reducer.ts';
import { selectDriverPersistableDvirDrafts } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { driverDvirsReducer } from '#driver/dvirs/reports/driver_dvirs_reducer.ts';
import { selectDriverPersistableDvirList } from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import { autoDutyBackend } from '#driver/eld_engine/auto_duty_backend.ts';
import { hosCalculationBackend } from '#driver/eld_engine/hos_calculation_backend.ts';
import { vehicleSessionsBackend } from '#driver/eld_engine/vehicle_sessions_backend.ts';
import {
  driverEuHosStatusChangeComponent,
  driverEuHosStatusReducer,
} from '#driver/eu_hos/driver_eu_hos_status_reducer.ts';
import { selectDriverPersistableEuHosStatus } from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import { tachographAnswersReducer } from '#driver/eu_hos/tachograph_answers_reducer.ts';
import { selectDriverPersistableTachographAnswers } from '#driver/eu_hos/tachograph_silence_selectors.ts';
import { driverVgDirectConnectionReducer } from '#driver/gateway_link/driver_vg_direct_connection_reducer.ts';
import { selectDriverPersistableWrongGatewayClock } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { selectDriverPersistableVehicleWays } from '#driver/gateway_link/vehicle_ways_selectors.ts';
import { driverBorderCheckReducer } from '#driver/hos/border_check/driver_border_check_reducer.ts';
import { driverHosEldCalculationsReducer } from '#driver/hos/calculations/driver_hos_eld_calculations_reducer.ts';
import { registerStoreForWebviewHosCalcs } from '#driver/hos/calculations/webview_hos_calcs_commands.ts';
import { driverHosCarrierEditsReducer } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_reducer.ts';
import { editLatestDayList } from '#driver/hos/chart_changes/day_lists_commands.ts';
import { certifyDaysAsSeen } from '#driver/hos/chart_changes/late_certifications_commands.ts';
import { driverHosDailyLogReducer } from '#driver/hos/daily_log/driver_hos_daily_log_reducer.ts';
import { driverHosLogDateNavBarReducer } from '#driver/hos/days/log_date_nav_bar_reducer.ts';
import { driverHosEldReducer } from '#driver/hos/download/driver_hos_eld_reducer.ts';
import { driverDrivingRestModePopupReducer } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_reducer.ts';
import { driverHosDutyStatusChangeComponentReducer } from '#driver/hos/duty_status_change/duty_status_change_reducer.ts';
import { driverHosExemptionsReducer } from '#driver/hos/exemptions/exemptions_reducer.ts';
import { driverHosGraphEditReducer } from '#driver/hos/graph_edit/driver_hos_graph_edit_reducer.ts';
import { driverHosNotificationsReducer } from '#driver/hos/notifications/driver_hos_notifications_reducer.ts';
import { selectDriverPersistableHosNotifications } from '#driver/hos/notifications/driver_hos_notifications_selectors.ts';
import { driverHosOfflineAutoDutyReducer } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_reducer.ts';
import { driverHosTeamDriverSwapReducer } from '#driver/hos/team_driving/team_driver_swap_reducer.ts';
import { driverHosTransferLogsReducer } from '#driver/hos/transfer/driver_hos_transfer_logs_reducer.ts';
import { driverUnassignedSegmentsListenerReducer } from '#driver/hos/unassigned_driving/unassigned_segments_listener_reducer.ts';
import { selectDriverPersistableHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverActiveSubscriptions } from '#driver/live_queries/driver_active_subscriptions_selectors.ts';
import { driverMediaUploadReducer } from '#driver/media_uploads/queue/driver_media_upload_reducer.ts';
import { selectDriverPersistableMediaUploads } from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';
import { findDriversWithUnsentFiles } from '#driver/media_uploads/unsent_media_commands.ts';
import { driverMessagesReducer } from '#driver/messages/driver_messages_reducer.ts';
import { selectDriverPersistableMessages } from '#driver/messages/driver_messages_selectors.ts';
import { driverOdometerEditPageReducer } from '#driver/odometer/driver_odometer_edit_page_reducer.ts';
import { driverOrganizationReducer } from '#driver/organization/driver_organization_reducer.ts';
import { selectDriverPersistableOrganization } from '#driver/organization/driver_organization_selectors.ts';
import { driverAppPinnedVehicleReducer } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_reducer.ts';
import { selectDriverAppPinnedVehicleState } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';
import { driverHosCanadaHosReportReducer } from '#driver/roadside_inspection/canada_report/canada_hos_report_reducer.ts';
import { driverHosRoadsideInspectionLockScreenReducer } from '#driver/roadside_inspection/lock/lock_screen_reducer.ts';
import { answerDriverBackButton } from '#driver/root/driver_back_button_actions.ts';
import { driverScoreDashboardPageReducer } from '#driver/safety/score_dashboard_reducer.ts';
import { driverSettingsReducer } from '#driver/settings/driver_settings_reducer.ts';
import { driverSharedCredentialsReducer } from '#driver/shared_credentials/shared_credentials_reducer.ts';
import { driverTrailerSelectionReducer } from '#driver/trailers/driver_trailer_selection_reducer.ts';
import { selectDriverPersistableTrailerSelection } from '#driver/trailers/driver_trailer_selection_selectors.ts';
import { driverTrailersReducer } from '#driver/trailers/driver_trailers_reducer.ts';
import { selectDriverPersistableTrailers } from '#driver/trailers/driver_trailers_selectors.ts';
import { keepLatestTrailers } from '#driver/trailers/latest_trailers_commands.ts';
import { driverTripsReducer } from '#driver/trips/details/trip_details_reducer.ts';
import { driverTripsExportPageReducer } from '#driver/trips/export/trips_export_reducer.ts';
import { selectDriverTripsEmailExportRememberedEmail } from '#driver/trips/export/trips_export_selectors.ts';
import { driverTripsListReducer } from '#driver/trips/list/trips_list_reducer.ts';
import { driverUpdateNotificationsReducer } from '#driver/update_notifications/update_notifications_reducer.ts';
import { driverCurrentVehicleLocationReducer } from '#driver/vehicle_locations/driver_current_vehicle_location_reducer.ts';
import { driverVehiclesLocationsReducer } from '#driver/vehicle_locations/driver_vehicles_locations_reducer.ts';
import { lookUpPlaceOnPhone } from '#driver/vehicle_locations/reverse_geolocator.ts';
import { vehicleSelectionReducer } from '#driver/vehicle_picker/vehicle_selection_reducer.ts';
import { driverVehiclesReducer } from '#driver/vehicles/driver_vehicles_reducer.ts';
import { selectDriverPersistableVehicles } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectDriverPersistableVehicleSelection } from '#driver/vehicles/vehicle_selection_selectors.ts';
import { driverWizardsReducer } from '#driver/wizard_flow/driver_wizards_reducer.ts';
import { selectDriverPersistableWizards } from '#driver/wizards/driver_wizards_selectors.ts';
import { makeAutoDutyOperations } from '#eld_recording/auto_duty.ts';
import { eldVehicleSessions } from '#eld_recording/vehicle_sessions.ts';
import type { AppLogic } from '#frame/app_record_types.ts';
import { driverFeaturesReducer } from '#frame/feature_flags/driver_features_reducer.ts';
import { selectDriverPersistableFeatures } from '#frame/feature_flags/driver_features_selectors.ts';
import { fleetFeaturesReducer } from '#frame/feature_flags/fleet_features_reducer.ts';
import * as hosEngine from '#hos_engine/hos_engine.ts';
import { globalMobileAppCommandsReducer } from '#platform/remote_commands/mobile_app_commands_reducer.ts';
import { selectGlobalPersistableDroppedChanges } from '#platform/remote_commands/mobile_app_commands_selectors.ts';
import { workforceVideoConnectionReducer } from '#workforce_video/vision_server/vision_connection_reducer.ts';

/**
 * A slice is written in one of two ways. A bare reducer, as for `driverTrips`, names no stored
 * form; an object with `reducer` and `storedForms` also names the selectors for what is to be
 * stored. A stored form has a name of its own, which need not be the slice's: `driverDvirForm`
 * gives `driverDvirDrafts`, and `driverVgDirectConnection` gives two, `driverVehicleWays` and
 * `driverWrongGatewayClock`. So renaming a slice does not rename its forms. The slice keys matter
 * to readers of the state too: the popup selectors take `driverDrivingRestModePopup` out of the
 * root state by exactly that key.
 */
export const driverAppLogic: AppLogic = {
  slices: {
    driverAppPinnedVehicle: {
      reducer: driverAppPinnedVehicleReducer,
      storedForms: { driverPinVehicle: selectDriverAppPinnedVehicleState },
    },
    driverAssignmentsPage: driverAssignmentsPageReducer,
    driverAssignmentsReview: driverAssignmentsReviewReducer,
    driverAuth: { reducer: driverAuthReducer, storedForms: { driverAuth: selectDriverPersistableAuth } },
    driverAuthSignoutRatingFlow: driverAuthSignoutRatingFlowReducer,
    driverBorderCheck: driverBorderCheckReducer,
    driverCarrierAssignments: {
      reducer: driverCarrierAssignmentsReducer,
      storedForms: { driverCarrierAssignments: selectDriverPersistableCarrierAssignments },
    },
    driverCookies: driverCookiesReducer,
    driverCurrentDrivers: {
      reducer: driverCurrentDriversReducer,
      storedForms: { driverCurrentDrivers: selectDriverPersistableCurrentDrivers },
    },
    driverCurrentVehicleLocation: driverCurrentVehicleLocationReducer,
    driverDispatchRoutes: {
      reducer: driverDispatchRoutesReducer,
      storedForms: { driverDispatchRoutes: selectDriverPersistableDriverDispatchRoutes },
    },
    driverDispatchRoutesNotifications: driverDispatchRoutesNotificationsReducer,
    driverDocuments: {
      reducer: driverDocumentsReducer,
      storedForms: { driverDocuments: selectDriverPersistableDocuments },
    },
    driverDrivingRestModePopup: driverDrivingRestModePopupReducer,
    driverDvirForm: { reducer: dvirFormReducer, storedForms: { driverDvirDrafts: selectDriverPersistableDvirDrafts } },
    driverDvirs: { reducer: driverDvirsReducer, storedForms: { driverDvirs: selectDriverPersistableDvirList } },
    driverEuHosStatus: {
      reducer: driverEuHosStatusReducer,
      storedForms: { driverEuHosStatus: selectDriverPersistableEuHosStatus },
    },
    driverEuHosStatusChangeComponent,
    driverFeatures: {
      reducer: driverFeaturesReducer,
      storedForms: { driverFeatures: selectDriverPersistableFeatures },
    },
    driverHosCanadaHosReport: driverHosCanadaHosReportReducer,
    driverHosCarrierEdits: driverHosCarrierEditsReducer,
    driverHosDailyLog: driverHosDailyLogReducer,
    driverHosDutyStatusChangeComponent: driverHosDutyStatusChangeComponentReducer,
    driverHosEld: { reducer: driverHosEldReducer, storedForms: { driverHosEld: selectDriverPersistableHosEld } },
    driverHosEldCalculations: driverHosEldCalculationsReducer,
    driverHosExemptions: driverHosExemptionsReducer,
    driverHosGraphEdit: driverHosGraphEditReducer,
    driverHosLogDateNavBar: driverHosLogDateNavBarReducer,
    driverHosNotifications: {
      reducer: driverHosNotificationsReducer,
      storedForms: { driverHosNotifications: selectDriverPersistableHosNotifications },
    },
    driverHosOfflineAutoDuty: driverHosOfflineAutoDutyReducer,
    driverHosRoadsideInspectionLockScreen: driverHosRoadsideInspectionLockScreenReducer,
    driverHosTeamDriverSwap: driverHosTeamDriverSwapReducer,
    driverHosTransferLogs: driverHosTransferLogsReducer,
    driverMediaUpload: {
      reducer: driverMediaUploadReducer,
      storedForms: { driverMediaUpload: selectDriverPersistableMediaUploads },
    },
    driverMessages: {
      reducer: driverMessagesReducer,
      storedForms: { driverMessages: selectDriverPersistableMessages },
    },
    driverOdometerEditPage: driverOdometerEditPageReducer,
    driverOrganization: {
      reducer: driverOrganizationReducer,
      storedForms: { driverOrganization: selectDriverPersistableOrganization },
    },
    driverScoreDashboardPage: driverScoreDashboardPageReducer,
    driverSettings: {
      reducer: driverSettingsReducer,
      storedForms: { driverSettings: selectDriverPersistableSettings },
    },
    driverSharedCredentials: driverSharedCredentialsReducer,
    driverSystemMessages: driverSystemMessagesReducer,
    driverTachographAnswers: {
      reducer: tachographAnswersReducer,
      storedForms: { driverTachographAnswers: selectDriverPersistableTachographAnswers },
    },
    driverTrailerSelection: {
      reducer: driverTrailerSelectionReducer,
      storedForms: { driverTrailerSelection: selectDriverPersistableTrailerSelection },
    },
    driverTrailers: {
      reducer: driverTrailersReducer,
      storedForms: { driverTrailers: selectDriverPersistableTrailers },
    },
    driverTrips: driverTripsReducer,
    driverTripsExportPage: {
      reducer: driverTripsExportPageReducer,
      storedForms: { driverTripsExportRememberedEmails: selectDriverTripsEmailExportRememberedEmail },
    },
    driverTripsList: driverTripsListReducer,
    driverUnassignedSegmentsListener: driverUnassignedSegmentsListenerReducer,
    driverUpdateNotifications: driverUpdateNotificationsReducer,
    driverVehicles: {
      reducer: driverVehiclesReducer,
      storedForms: { driverVehicles: selectDriverPersistableVehicles },
    },
    driverVehiclesLocations: driverVehiclesLocationsReducer,
    driverVgDirectConnection: {
      reducer: driverVgDirectConnectionReducer,
      storedForms: {
        driverVehicleWays: selectDriverPersistableVehicleWays,
        driverWrongGatewayClock: selectDriverPersistableWrongGatewayClock,
      },
    },
    driverWizards: { reducer: driverWizardsReducer, storedForms: { driverWizards: selectDriverPersistableWizards } },
    fleetFeatures: fleetFeaturesReducer,
    globalMobileAppCommands: {
      reducer: globalMobileAppCommandsReducer,
      storedForms: { droppedChanges: selectGlobalPersistableDroppedChanges },
    },
    vehicleSelection: {
      reducer: vehicleSelectionReducer,
      storedForms: { vehicleSelection: selectDriverPersistableVehicleSelection },
    },
    workforceVideoConnection: workforceVideoConnectionReducer,
  },
  subscriptions: { '/driver': selectDriverActiveSubscriptions },
  answerBackButton: answerDriverBackButton,
  editsOfWholes: {
    BrixDriverBatchCertifyHosCharts: certifyDaysAsSeen,
    BrixDriverHosChartsActions: editLatestDayList,
    BrixDriverSyncTrailerSelections: keepLatestTrailers,
  },
  findDriversWithUnsentFiles,
  // The steps run in the order written, and nothing here catches an error: if one throws, the
  // later ones do not run, and the engines not yet handed over stay out of their holders. The
  // method returns nothing and awaits nothing, so a caller cannot learn from it when work that a
  // step may have left running has ended. It does not remember an earlier run either; a second
  // call goes through all five steps again. Code that needs the registered store or the three
  // engines must therefore come after `prepare` has returned.
  prepare(store) {
    // The store itself is handed over, not a snapshot of its state. This is the one step that uses
    // the `store` parameter; the four below get no access to it from here. The registration does
    // not look at a feature flag, whereas the `Driver` component mounts
    // `DriverHosCalcWebviewComponent` only while `useWebviewFeatureFlag` is true. The two are thus
    // independent: the flag can turn on after the start without `prepare` having to run again for
    // the registration, and with the flag off the store is registered all the same.
    registerStoreForWebviewHosCalcs(store);
    // `current` is read at the moment of this call, so `resume` goes to the object that stands
    // there now; another one put in its place later would not be resumed by this line. Whatever
    // `resume` returns is dropped, and a failure that came later through a promise would not reach
    // `prepare`. The call stands before the three replacements below, so anything it does
    // synchronously meets the holders as they were before this run. Keep that in mind when moving
    // it or when giving the notifications work that needs an engine.
    scheduledNotifications.current.resume();
    // The engine is a whole module: `import * as hosEngine` gives an object whose members are the
    // module's exports, and that object is handed over as the backend. The names of those exports
    // are therefore part of what the holder receives, and renaming or removing one changes the
    // backend although this record mentions no single function. A module namespace cannot be
    // assigned to from outside, so exchanging one function means passing another object to
    // `replace`. The holder comes from `#driver/eld_engine` and the engine from `#hos_engine`;
    // this line joins the two.
    hosCalculationBackend.replace(hosEngine);
    // `eldVehicleSessions` is passed as it was imported, without a call that builds it here. Each
    // run of `prepare` hands over that same object, and other modules that import it get the same
    // one too. This differs from the next line, which makes a call to get its operations. The
    // holder receives these sessions only at this point, so a module imported above that read the
    // backend at its top level would come too early: static imports are evaluated before `prepare`
    // can be called.
    vehicleSessionsBackend.replace(eldVehicleSessions);
    // `makeAutoDutyOperations` gets the place lookup as an argument, and the result of the call
    // goes into the holder. `lookUpPlaceOnPhone` is passed without being called: the line hands
    // over the function, not a place found at the start. The choice of the lookup is thus made
    // here, and another one can be put in without touching the auto duty module. The argument is
    // evaluated first, so if the call throws, `replace` is not reached. The `Driver` component
    // dispatches `driverInitReverseGeolocator` separately, in an effect after its first render,
    // and this line does not wait for it.
    autoDutyBackend.replace(makeAutoDutyOperations(lookUpPlaceOnPhone));
  },
};
