/*
 * Assembles the record that describes the driver app to the frame around it. It takes the entries
 * of driverAppLogic and adds what needs components: the root page, the listeners, the alert views,
 * two selectors for the hours-of-service calculations and the loaders for offline use. Almost
 * everything is handed over by reference, so importing this module builds the record but does not
 * itself render a component or run a loader. The exception is the status page listener, which is
 * made here by a call with the driver app's id.
 */
import { makeStatuspageListener } from '#alerts/system_messages/global_statuspage_listener_component.tsx';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { fetchRareIcons } from '#design_system/icons/rare_icons.tsx';
import { loadBarcodeReader } from '#device/media/barcode_detector.ts';
import { KeepAwakeElement } from '#device/system/keep_awake.ts';
import { DriverDispatchRouteStopArrivalAlertComponent } from '#driver/dispatch/arrivals/driver_dispatch_route_stop_arrival_alert_component.tsx';
import { DriverDispatchRouteManualStartAlertComponent } from '#driver/dispatch/route_start/driver_dispatch_route_manual_start_alert_component.tsx';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { DriverComponent } from '#driver/driver_component.tsx';
import { fetchEldKit } from '#driver/eld_kit/eld_kit_files.ts';
import {
  DriverVgDirectConnectionAndCurrentVehicleChangeListenerComponent,
  DriverVgDirectConnectionStateChangeListenerComponent,
} from '#driver/gateway_link/driver_vg_direct_connection_listener_components.tsx';
import { selectDriverHosTimeSinceLastEldCalculationMs } from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { selectDriverWebviewIsActive } from '#driver/hos/calculations/webview_hos_calcs_selectors.ts';
import { DriverConfigurationAlertComponent } from '#driver/hos/prompts/driver_configuration_alert_component.tsx';
import { DriverHosAutoDutyPromptListenerComponent } from '#driver/hos/prompts/driver_hos_auto_duty_prompt_listener_component.tsx';
import {
  DriverDrivingRestModePopupListenerComponent,
  DriverHosCurrentDutyStatusChangeListenerComponent,
  DriverHosCustomizableOrgDriverAppFeaturesListenerComponent,
  DriverHosMidnightListenerComponent,
} from '#driver/hos/prompts/duty_status_listener_components.tsx';
import {
  DriverCertifyLogsOnSignInPromptListenerComponent,
  DriverClockDriftOnSignInPromptListenerComponent,
  DriverConfigurationSignInPromptListenerComponent,
  DriverEngineDisconnectedPromptListenerComponent,
} from '#driver/hos/prompts/sign_in_prompt_listener_components.tsx';
import { DriverUnassignedSegmentsListenerComponent } from '#driver/hos/unassigned_driving/driver_unassigned_segments_listener_component.tsx';
import { DriverCycleChangeAlertComponent } from '#driver/hos_pages/cycle_changes/driver_cycle_change_alert_component.tsx';
import { DriverOperatingZoneChangeAlertComponent } from '#driver/hos_pages/cycle_changes/driver_operating_zone_change_alert_component.tsx';
import { DriverHosTransferLogsOptionsAlertComponent } from '#driver/hos_pages/transfer/driver_hos_transfer_logs_options_alert_component.tsx';
import { loadCanadaHosReportCommands } from '#driver/roadside_inspection/canada_report/late_canada_hos_report_commands.ts';
import { driverPageLoaders } from '#driver/root/driver_pages.tsx';
import { DriverSignoutTooltipListenerComponent } from '#driver/update_notifications/driver_signout_tooltip_listener_component.tsx';
import { DriverUpdateNotificationListenerComponent } from '#driver/update_notifications/driver_update_notification_listener_component.tsx';
import { GlobalUpdateNotificationAlertComponent } from '#driver/update_notifications/global_update_notification_alert_component.tsx';
import { loadReverseGeolocator } from '#driver/vehicle_locations/reverse_geolocator.ts';
import { DriverWizardsPrereqListenerComponent } from '#driver/wizard_flow/driver_wizards_prereq_listener_component.tsx';
import type { AppRecord } from '#frame/app_record_types.ts';
import { loadCalendarTables } from '#hos_engine/hos_calendar.ts';
import { GlobalMobileAppCommandListenerComponent } from '#platform/remote_commands/global_mobile_app_command_listener_component.tsx';

/**
 * The spread comes first, so a key written below replaces the whole entry of the same name from
 * driverAppLogic; lists and objects are not merged. The status page listener is created once, as
 * the module loads, which gives React one stable component type; making it during a render would
 * remount it each time. The keys of alertViews tie an alert's name to its component, so renaming
 * one means renaming it wherever that alert is raised. Something that must work without a
 * connection and is loaded late needs its loader in offlineNeeds, where the page loaders are
 * spread in as single entries.
 */
export const driverApp: AppRecord = {
  ...driverAppLogic,
  rootPages: { '/driver': DriverComponent },
  listeners: [
    DriverDrivingRestModePopupListenerComponent,
    DriverCertifyLogsOnSignInPromptListenerComponent,
    DriverConfigurationSignInPromptListenerComponent,
    DriverHosMidnightListenerComponent,
    GlobalMobileAppCommandListenerComponent,
    DriverUnassignedSegmentsListenerComponent,
    DriverEngineDisconnectedPromptListenerComponent,
    DriverClockDriftOnSignInPromptListenerComponent,
    makeStatuspageListener(MobileAppAppId.driver),
    DriverHosAutoDutyPromptListenerComponent,
    KeepAwakeElement,
    DriverHosCurrentDutyStatusChangeListenerComponent,
    DriverVgDirectConnectionStateChangeListenerComponent,
    DriverVgDirectConnectionAndCurrentVehicleChangeListenerComponent,
    DriverSignoutTooltipListenerComponent,
    DriverUpdateNotificationListenerComponent,
    DriverHosCustomizableOrgDriverAppFeaturesListenerComponent,
    DriverWizardsPrereqListenerComponent,
  ],
  alertViews: {
    cycleChange: DriverCycleChangeAlertComponent,
    dispatchRouteManualStart: DriverDispatchRouteManualStartAlertComponent,
    driverConfiguration: DriverConfigurationAlertComponent,
    driverHosTransferLogs: DriverHosTransferLogsOptionsAlertComponent,
    operatingZoneChange: DriverOperatingZoneChangeAlertComponent,
    stopArrival: DriverDispatchRouteStopArrivalAlertComponent,
    updateNotification: GlobalUpdateNotificationAlertComponent,
  },
  hosCalculations: {
    // Boolean() reduces the selector's result to true or false, so undefined reads as an inactive
    // webview and the frame gets a plain flag. The time selector below is passed on unwrapped, so
    // its result reaches the frame unchanged, including any empty value it may give.
    selectWebviewIsActive: (state) => Boolean(selectDriverWebviewIsActive(state)),
    selectTimeSinceLastCalculationMs: selectDriverHosTimeSinceLastEldCalculationMs,
  },
  offlineNeeds: [
    ...driverPageLoaders,
    loadBarcodeReader,
    fetchRareIcons,
    loadReverseGeolocator,
    fetchEldKit,
    loadCalendarTables,
    loadCanadaHosReportCommands,
  ],
};
