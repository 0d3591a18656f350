/**
 * A state with something in every stored slice: a driver's day as his app has lived it, and what managers and operators
 * keep beside it. A field that a slice gains has to be filled here too.
 */

import './as_driver_app.ts';
import type { RootState } from '#app/root_state.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';
import type { DriverCarrierAssignmentsState } from '#driver/carrier_assignments/driver_carrier_assignments_state.ts';
import { driverDocumentStringFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import {
  driverSetDvirFormHasVehicleDefect,
  driverTogglePreviousDefectResolution,
} from '#driver/dvirs/form/dvir_form_actions.ts';
import { DvirInspectionType } from '#driver/dvirs/model/dvir_constants.ts';
import { mockDvirDefectRecord } from '#driver/dvirs/model/dvir_mocks.ts';
import type { DvirRecord } from '#driver/dvirs/model/dvir_report_types.ts';
import { driverEuHosReplaceState } from '#driver/eu_hos/driver_eu_hos_status_actions.ts';
import { mockDriverEuHosStatusState } from '#driver/eu_hos/driver_eu_hos_status_state.ts';
import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import { EuHosSource } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import type { WayOfVehicle } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { unknownWay } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { testDriverDriverHosEldMalfunctionIndicatorQuerySubscriptionResult } from '#driver/hos/mocks/downloads/malfunction_downloads.ts';
import {
  mockActiveMalfunctionsAndDiagnostics,
  mockPersistedHosChart,
} from '#driver/hos/mocks/mock_download_records.ts';
import {
  mockDriverHosExemptionClaimEvent,
  mockHosPendingCarrierEdit,
  mockHosPendingTeamDriverSwap,
} from '#driver/hos/mocks/mock_hos_records.ts';
import { mockIgnoredSegments, mockUnassignedSegments } from '#driver/hos/mocks/mock_unassigned_segments.ts';
import { hosNotificationTimeFields } from '#driver/hos/notifications/driver_hos_notifications_state.ts';
import { emptyHosStateForDriver } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';
import { OPERATING_ZONE_CHANGE_PENDING } from '#driver/hos_state/driver_hos_eld_types.ts';
import { driverMessagesUpdateNewMessageValue } from '#driver/messages/driver_messages_actions.ts';
import { driverPinAppToVehicle } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import { driverSettingActions } from '#driver/settings/driver_settings_actions.ts';
import { driverSetTrailerToCreate } from '#driver/trailers/driver_trailer_selection_actions.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { driverCancelledVehicleSelection } from '#driver/vehicles/vehicle_selection_actions.ts';
import type { FleetHosState } from '#fleet/driver_hours/fleet_hos_state.ts';
import type { FleetInstallerExperienceState } from '#fleet/installer/installer_state.ts';
import { newIndividualInstallState } from '#fleet/installer/installer_state.ts';
import { mockMapStates } from '#fleet/map/map_state.ts';
import { MapBaseLayer } from '#fleet/map/map_types.ts';
import { FleetOverviewSortStrategy } from '#fleet/map/search/overview_search_constants.ts';
import { mockFleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import type { FleetUserPreferencesState } from '#fleet/settings/user_preferences_state.ts';
import type { FleetTripHistoryState } from '#fleet/trip_history/trip_history_state.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { restoredToggles } from '#frame/toggles/toggles_state.ts';
import { AutoDutyEventTypes } from '#hos_rules/eld_event_constants.ts';
import { ExemptionTypeAdverseWeather } from '#hos_rules/exemption_constants.ts';
import { CanadaNorth, CanadaSouth } from '#hos_rules/jurisdiction_constants.ts';
import { mockManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { changeHours } from '#local/cloud/hours/driver_hours.ts';
import { makeEmptyHours } from '#local/cloud/hours/hours_types.ts';
import { dispatchLevers } from '#local/levers/dispatch_levers.ts';
import { mockOrganizationsState } from '#organizations/organizations_state.ts';
import { confirmVehicle, pressTrailer, untilSettled } from '../driver/driver_equipment.ts';
import { openDvirForm, signDvirForm } from '../driver/driver_inspections.ts';
import { beginDocument, editField, submitReceipt } from '../driver/driver_paperwork.ts';
import { giveWizard } from '../driver/driver_wizards.ts';
import { openDriverApp } from './driver_app.ts';

/**
 * Plays a driver's day through the running app, takes the state of its store, and lays the
 * constants from below over it for what the day doesn't bring about. Those constants are set while
 * the module loads, after this function is declared, so a call during loading would fail on them.
 * They go into each result uncopied: whoever changes one in place changes it for the next caller
 * too.
 */
export async function fillState(): Promise<RootState> {
  // Months count from 0, so this is 3 June 2024, 13:00, in the time zone of the machine that runs
  // it. The milliseconds therefore differ between zones, though the hour of the day doesn't.
  const { app, close } = openDriverApp(new Date(2024, 5, 3, 13).getTime());
  // The same id is the key of every map by driver that is laid over the state at the end; with
  // another one those entries would belong to somebody who isn't signed in.
  const driverId = demoDrivers.rosa;
  // From here on a failing step still closes the app. Opening it stays outside, since without an
  // app there is no `close` to call.
  try {
    await app.start();
    // Both this and the emptying of the hours come before the sign-in, so the driver's session
    // begins with them in place. The template named here is the one from which a document is begun
    // further down.
    giveWizard('rosa', [{ name: 'submitDocument', documentTemplateName: 'Fuel receipt' }, { name: 'certifyLogs' }]);
    // Warnings that are just being set belong to no stored state, and months of logs would be damaged one by one.
    changeHours(driverId, () => makeEmptyHours(driverId));
    await app.signIn('rosa');
    // One alert may follow another, so it presses until none is left. Nothing is awaited in
    // between: an alert that came back at each press would keep the loop going for ever.
    while (app.alert) app.press();
    // The report, the gateway's truck and the carrier assignment laid over the state at the end
    // name this same truck, as does the pinning below. Whoever picks another one here has to
    // change it there too, or the slices tell of different days.
    await confirmVehicle(app, demoVehicles.truck17);
    pressTrailer(app, 'T100');
    dispatchLevers.writeToDriver({ driverId, text: 'Call me' });
    // Neither the trailer nor the dispatcher's message was awaited. Both need the connection that
    // the next step takes away, so the app has to come to rest first.
    await untilSettled(app);

    // The connection isn't restored before the state is read. What the driver submits and signs
    // from here on is done without the cloud, so it can still be waiting to be sent when the state
    // is taken.
    app.goOffline();
    await submitReceipt(app, ['first', 'second']);
    await openDvirForm(app);
    // Whatever the signing leaves in `driverDvirs` is replaced at the end by a slice that holds
    // `reviewedReport`; only its traces in other slices last.
    await signDvirForm(app, 'safe');
    // The first form is signed, this second one stays open. The state so holds an inspection under
    // way, and the two defect actions below have a form to change.
    await openDvirForm(app);
    // Two documents are begun and neither is submitted. The edit stands between them, while the
    // fuel receipt is the latest, so the text goes into its first field, index 0, and not into the
    // proof of delivery.
    await beginDocument(app, 'Fuel receipt');
    await editField(app, 0, driverDocumentStringFieldUpdate('Joliet Fuel'));
    await beginDocument(app, 'Proof of delivery');
    // These go straight to the store in the order of the list, without a screen being worked. The
    // spread at its end makes one action for each entry of `restoredToggles`, so a toggle that
    // joins that list is switched on here by itself.
    for (const action of [
      driverSettingActions.enabledRestModeAutoPopup(false),
      driverSettingActions.enabledInMotionScreenAutoPopup(false),
      driverSettingActions.themePreference('night'),
      driverSettingActions.languageOverride('es-es'),
      driverSetDvirFormHasVehicleDefect({ key: '18', hasDefect: true }),
      driverTogglePreviousDefectResolution(2),
      driverMessagesUpdateNewMessageValue('On my w'),
      driverPinAppToVehicle(demoVehicles.truck17),
      driverSetTrailerToCreate({ name: 'T900' }),
      driverCancelledVehicleSelection(),
      driverEuHosReplaceState({ status: EuHosStatusType.DRIVING, setAtMs: 1, source: EuHosSource.Mobile }),
      ...restoredToggles.map(globalToggleOn),
    ]) {
      app.dispatch(action);
    }
    // Gives what the actions have set off with a shorter delay its turn before the state is read.
    await app.pass(1000);
    // Read once, after the last action. All that follows is built beside the store, which never
    // sees the additions, and no reducer has a say in them.
    const state = app.store.getState();
    // Each field gets a number of its own, from 1 up: the first 1, the second 2, the third 3. None
    // is 0, which could pass for a missing time, and two fields that were mixed up would show.
    const times = Object.fromEntries(hosNotificationTimeFields.map((field, index) => [field, index + 1]));
    const { driverHosEld, driverVehicles } = state;
    // `besideTheLog` has only some of the fields. Should the store hold nothing for the driver,
    // the empty hours supply the others.
    const hoursOfDriver = driverHosEld.stateByDriverId[driverId] ?? emptyHosStateForDriver(driverId);
    // Later entries win. A slice named here replaces the one from the store whole, unless it
    // spreads the old one first, as `driverVehicles` does to append a vehicle.
    // `isSchedulingShowingHosNotifications` comes after `times`, so that no number can take its
    // place. The gateway's offset is 3,600,000 + 5000 = 3,605,000 ms; less the 5000 ms of the
    // backend's offset, exactly the hour is left.
    return {
      ...state,
      driverCarrierAssignments,
      driverDvirs: {
        device: { id: demoVehicles.truck17, dvirs: [reviewedReport], unsafeDvirs: [], defects: [] },
        organization: null,
      },
      driverHosEld: {
        ...driverHosEld,
        stateByDriverId: { [driverId]: { ...hoursOfDriver, ...besideTheLog } },
        malfunctionsByDriverId: { [driverId]: { ...malfunctions, id: driverId } },
      },
      driverVehicles: { ...driverVehicles, vehicles: [...driverVehicles.vehicles, rentedVehicle] },
      driverCurrentDrivers: {
        currentDrivers: state.driverCurrentDrivers.currentDrivers.map((driver) => ({
          ...driver,
          isEligibleForRatingPrompt: true,
          tachographCardNumber: 'D1',
        })),
      },
      driverHosNotifications: { ...state.driverHosNotifications, ...times, isSchedulingShowingHosNotifications: false },
      driverVgDirectConnection: {
        ...state.driverVgDirectConnection,
        otherWays: [parkedTruck],
        // The gateway's clock is an hour ahead.
        vgTimeOffsetMs: MILLISECONDS_IN_HOUR + 5000,
        gatewayErrorMs: MILLISECONDS_IN_HOUR,
        backendTimeOffsetMs: 5000,
      },
      driverTachographAnswers: { statuses: { [driverId]: { status: mockDriverEuHosStatusState, heardAtMs: 1 } } },
      driverTripsExportPage: { ...state.driverTripsExportPage, rememberedEmails: { [driverId]: 'rosa@demo.example' } },
      ...keptByManagers,
    };
  } finally {
    // The result is complete before this runs, but the caller gets it only once the app has
    // closed. If closing fails, that error comes in place of the state.
    await close();
  }
}

/**
 * The id that the mock brings along gives way to the driver's own in `fillState`, so that the
 * record agrees with the key it is kept under.
 */
const { currentDriver: malfunctions } = testDriverDriverHosEldMalfunctionIndicatorQuerySubscriptionResult();

/** What the driver's hours hold once something has gone wrong, or others have had a hand in them. */
const besideTheLog = {
  unassignedDrivingSegments: mockUnassignedSegments,
  ignoredHosTimeRanges: mockIgnoredSegments,
  pendingCarrierEdits: [mockHosPendingCarrierEdit()],
  queuedCarrierEdits: [{ startMs: 1, endMs: 2 }],
  pendingTeamDriverSwaps: [mockHosPendingTeamDriverSwap({ pendingCarrierEdits: [mockHosPendingCarrierEdit()] })],
  hosCharts: [mockPersistedHosChart({ remarks: [{ id: 1, timeMs: 1, notes: 'Fuel' }] })],
  exemptionClaimEvents: [mockDriverHosExemptionClaimEvent(1, ExemptionTypeAdverseWeather)],
  operatingZoneChangedPromptEvent: [
    {
      orgId: 1,
      driverId: 1,
      vehicleId: 1,
      operatingZoneChangedAtMs: 1,
      promptShownAtMs: 2,
      newGeolocation: CanadaNorth,
      oldGeolocation: CanadaSouth,
      locLatitude: 60,
      locLongitude: -135,
      driverAction: OPERATING_ZONE_CHANGE_PENDING,
    },
  ],
  activeMalfunctionsAndDiagnostics: mockActiveMalfunctionsAndDiagnostics({ hasActivePowerDiagnostic: true }),
  pendingCycleChanges: [{ orgId: 1, driverId: 1, boundingState: CanadaSouth, newCycleNum: 2, serverCreatedAtMs: 1 }],
  autoDutyEvents: [{ timeMs: 1, eventType: AutoDutyEventTypes.STILL_DRIVING_PROMPT }],
  codriverRecords: [{ codriverId: 2, startMs: 1, endMs: 2, username: 'jo', name: 'Jo' }],
} satisfies Partial<DriverHosDriverState>;

/**
 * Used twice in `parkedTruck`: as it stands for the last movement, at 2 with 9 mph, and with a new
 * time and GPS speed for the standstill, at 3 with 0 mph. The other fields carry over, so
 * `ecuSpeedMph` is 9 in both.
 */
const lastSample = { happenedAtMs: 2, gpsSpeedMph: 9, ecuSpeedMph: 9, hasEcu: true, latitude: 41, longitude: -88 };

/** This truck isn't known yet to have stopped. */
const parkedTruck: WayOfVehicle = {
  ...unknownWay,
  vehicleId: demoVehicles.truck17,
  motionStatusChanges: [
    { InMotion: true, ChangedAtMs: 1, Location: { City: 'Joliet', State: 'IL', Lat: 41, Lng: -88 } },
  ],
  lastKnownMotion: { lastMoving: lastSample, standingSince: { ...lastSample, happenedAtMs: 3, gpsSpeedMph: 0 } },
  odometer: [[1, 0]],
};

/**
 * `Required` makes optional fields mandatory, so the compiler stops at a new one that is left out
 * here. It reaches one level deep: an optional field inside `vehicleInfo` or `deviceSettings` can
 * be missing unnoticed. The vehicle is appended without a look at the others, so its id has to
 * differ from theirs.
 */
const rentedVehicle: Required<DriverVehicle> = {
  id: 7,
  name: 'Rented',
  isNoVehicleELDDevice: true,
  isPinned: true,
  licensePlate: 'KV 7',
  gateway: { id: 7 },
  vehicleVin: '1KVAHHDR3RL000007',
  vehicleInfo: { make: 'Corvid', model: 'Longhaul 680', year: 2022 },
  aobrdMode: true,
  vehicleAssignments: [{ driverId: 1, startMs: 1, endMs: 2, isPassenger: true, sessionUuid: 'session' }],
  currentMonthWifiApUsageBytes: 1,
  dvirTemplateUuid: 'template',
  deviceSettings: { useGpsSpeedForAutoDuty: true, unregulatedVehicle: true },
  carrierNameOverride: 'Lender',
  carrierAddressOverride: '1 Canal Road',
  carrierUsDotNumberOverride: 9,
  isOemVehicle: true,
  vehicleEldIdentifier: 'QX4TKV',
  lastKnownLocation: { latitude: 41, longitude: -88 },
};

/** An unsafe report that a mechanic and the next driver have signed. */
const reviewedReport: Required<DvirRecord> = {
  id: 1,
  orgId: 1,
  vehicleId: demoVehicles.truck17,
  trailerId: 2,
  trailerName: 'T100',
  authorDriverId: 1,
  authorDriver: { name: 'Jo' },
  authorUser: { email: 'jo@demo.example' },
  logAtMs: 2,
  createdAtMs: 1,
  inspectionType: DvirInspectionType.preTrip,
  odometerMeters: 1,
  vin: '1KVAHHDR3RL000017',
  licensePlate: 'KV 017',
  address: 'Joliet, IL',
  dvirTemplateUuid: 'template',
  dvirTemplateVersion: 1,
  vehicleDefects: [{ ...mockDvirDefectRecord, resolved: true, defectPhotos: [{ uuid: 'photo', createdAtMs: 1 }] }],
  trailerDefects: [mockDvirDefectRecord],
  defectsNeedCorrection: true,
  defectsCorrected: true,
  defectsIgnored: true,
  safetyStatus: 2,
  mechanicNotes: 'New bulb',
  nextSafeDvirId: 3,
  nextSafeDvirSignedAtMs: 3,
  nextSafeDvirDriver: { name: 'Max' },
  nextSafeDvirUser: { email: 'max@demo.example' },
  nextDriverDvirId: 4,
  nextDriverSignedAtMs: 4,
  nextDriver: { name: 'Ann' },
  walkaroundPhotos: [{ uuid: 'photo', name: 'front', createdAtMs: '1' }],
};

/**
 * Made to have its fields filled, not to be a likely course of events: the assignment is accepted
 * at 2 and rejected at 3, and keeps both times.
 */
const driverCarrierAssignments: Required<DriverCarrierAssignmentsState> = {
  assignment: {
    uuid: 'assignment',
    vehicleId: demoVehicles.truck17,
    shippingDocs: 'BOL 1',
    trailerNames: ['T100'],
    firstSeenAt: 1,
    acceptedAt: 2,
    rejectedAt: 3,
  },
  currentShippingIds: {},
  droppedNames: [{ driverId: 1, name: 'T105', atMs: 1 }],
};

/**
 * Spread last in `fillState`, so each slice here replaces the store's whole. The outer `satisfies`
 * refuses a slice name that `RootState` doesn't have, which the spread alone would let through.
 * The inner ones with `Required` demand every field of their slice; those that start from a mock
 * rely on it for the fields they don't name.
 */
const keptByManagers = {
  fleetHos: {
    hosDetailsPageViews: 3,
    driverSearchQuery: 'ada',
    driverListFiltersDutyStatusIds: [1],
    feedbackRating: 4,
    hasSubmittedFeedback: true,
    hosTooltipHasBeenDismissed: true,
  } satisfies Required<FleetHosState>,
  fleetInstallerExperience: {
    hasSeenWelcomeScreen: true,
    hasSubmittedFeedback: true,
    feedbackRating: 4,
    tooltipOrderIds: [7],
    completedInstalls: 2,
    activeInstallIdx: 0,
    inProgressInstalls: [
      { ...newIndividualInstallState(), id: 'install', serial: 'GABC-123-DEF', userId: 1, orgId: 2 },
    ],
  } satisfies Required<FleetInstallerExperienceState>,
  fleetOverviewSearch: { ...mockFleetOverviewSearchState, sortStrategy: FleetOverviewSortStrategy.Alphabetically },
  fleetTripHistory: {
    timerangeSelectionStartMs: 1,
    timerangeSelectionEndMs: 2,
    tripHistoryTooltipHasBeenDismissed: true,
  } satisfies Required<FleetTripHistoryState>,
  fleetUserPreferences: {
    userPreferences: { messagePushNotifications: { enabled: true, tagIds: [1] } },
    hasSeenPnMessagesModal: true,
  } satisfies Required<FleetUserPreferencesState>,
  globalMobileAppCommands: { commands: [], droppedChanges: { 7: { uuid: 'stuck' } } },
  internalSyncStoreDemo: 'Truck 17',
  manualEntry: { ...mockManualEntryState, enteredAtMs: 1, isInterrupted: true },
  map: { ...mockMapStates.currentLocation, mapBaseLayer: MapBaseLayer.Satellite },
  organizations: { ...mockOrganizationsState, searchIsLoading: true, recentlySelectedIds: new OrderedMap([[1, 11]]) },
} satisfies Partial<RootState>;
