/*
 * Reads the hours kept in the store, mostly for the driver who is being viewed. Most selectors
 * start from the `driverHosEld` slice, pick the viewed driver's entry by the current driver id,
 * and replace missing data with a neutral value so that screens need not check for it. A second
 * path starts from the live subscription's last answer and bypasses that slice. The last selector
 * prepares the slice for storage by resetting the query window and its loading flag.
 */
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type {
  CodriverRecord,
  OperatingZoneChangedPromptEvent,
  PendingCycleChange,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/**
 * The root of everything here that reads the slice; the subscription selectors further down do not
 * pass through it.
 */
export const selectDriverHosEld = createSelector('selectDriverHosEld', selectState, ({ driverHosEld }) => driverHosEld);

/** False until the backend's data has come at least once since the installation. */
export const selectDriverHosHasDownloadedState = createSelector(
  'selectDriverHosHasDownloadedState',
  selectDriverHosEld,
  ({ hasDownloadedState }) => hasDownloadedState,
);

/**
 * The field is optional and the initial state leaves it out, so absence counts as false.
 */
export const selectDriverHosLacksOlderCharts = createSelector(
  'selectDriverHosLacksOlderCharts',
  selectDriverHosEld,
  ({ lacksOlderCharts }) => lacksOlderCharts ?? false,
);

/** Undefined while the window ends now. */
export const selectDriverHosEldQueryWindowEndMs = createSelector(
  'selectDriverHosEldQueryWindowEndMs',
  selectDriverHosEld,
  ({ queryWindowEndMs }) => queryWindowEndMs,
);

/**
 * Compares with undefined instead of testing for truth, so that an end of 0 would still count as a
 * set window.
 */
export const selectDriverHosEldIsInOldQueryWindow = createSelector(
  'selectDriverHosEldIsInOldQueryWindow',
  selectDriverHosEldQueryWindowEndMs,
  (endMs) => endMs !== undefined,
);

/**
 * A mapped download leaves the flag out, and that reads as not loading.
 */
export const selectDriverHosIsLoadingEldData = createSelector(
  'selectDriverHosIsLoadingEldData',
  selectDriverHosEld,
  ({ isLoadingEldData }) => isLoadingEldData ?? false,
);

/**
 * Holds every driver with downloaded hours, not just the viewed one. A lookup by id can give
 * undefined, although the record's type does not say so.
 */
export const selectDriverHosLogsStateByDriverId = createSelector(
  'selectDriverHosLogsStateByDriverId',
  selectDriverHosEld,
  ({ stateByDriverId }) => stateByDriverId,
);

/** The hours of the driver whose data the screens show; undefined before his first download. */
export const selectDriverHosLogsStateForViewingDriver = createSelector(
  'selectDriverHosLogsStateForViewingDriver',
  selectDriverHosLogsStateByDriverId,
  selectDriverCurrentDriverId,
  (stateByDriverId, driverId) => (driverId === undefined ? undefined : stateByDriverId[driverId]),
);

/**
 * Speaks of the viewed driver only: it can be false while `hasDownloadedState` is true, if the
 * downloads held no entry for him.
 */
export const selectDriverHasEldData = createSelector(
  'selectDriverHasEldData',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => driverState !== undefined,
);

/**
 * The shared empty array keeps the same identity from call to call; a new `[]` would look like a
 * change to whatever compares results by reference.
 */
export const selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver = createSelector(
  'selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  (driverState): readonly OperatingZoneChangedPromptEvent[] =>
    driverState?.operatingZoneChangedPromptEvent ?? EMPTY_ARRAY,
);

/**
 * Takes the last event in the list without comparing times, so it relies on the newest standing at
 * the end. Events at 100 and 200 give 200; no events give null, not undefined.
 */
export const selectDriverHosTimeMsOfLastOperatingZoneChangedEventPromptedToDriver = createSelector(
  'selectDriverHosTimeMsOfLastOperatingZoneChangedEventPromptedToDriver',
  selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver,
  (events) => events.at(-1)?.operatingZoneChangedAtMs ?? null,
);

/**
 * Looks only at the flags in the driver's own state. Neither `malfunctionsByDriverId` nor
 * `hasTimingMalfunctionElsewhere` is consulted, so false does not rule out what those two report.
 */
export const selectDriverHosHasActiveTimingMalfunctionForViewingDriver = createSelector(
  'selectDriverHosHasActiveTimingMalfunctionForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => driverState?.activeMalfunctionsAndDiagnostics?.hasActiveTimingMalfunction ?? false,
);

/**
 * An empty list can mean that nothing is pending or that the driver's hours have not come yet;
 * `selectDriverHasEldData` tells the two apart.
 */
export const selectDriverPendingCycleChangesForViewingDriver = createSelector(
  'selectDriverPendingCycleChangesForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  (driverState): readonly PendingCycleChange[] => driverState?.pendingCycleChanges ?? EMPTY_ARRAY,
);

/** A vehicle that says nothing of its engine counts as disconnected; a driver without a vehicle does not. */
export const selectDriverEngineIsDisconnectedForViewingDriver = createSelector(
  'selectDriverEngineIsDisconnectedForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => Boolean(driverState?.currentVehicle && !driverState.currentVehicle.engineIsConnected),
);

/**
 * These are the records on the driver's state; each vehicle assignment carries a list of its own,
 * which is not read here.
 */
export const selectDriverCodriversRecordsForViewingDriver = createSelector(
  'selectDriverCodriversRecordsForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  (driverState): readonly CodriverRecord[] => driverState?.codriverRecords ?? EMPTY_ARRAY,
);

/** The last answer as it came, without the driver's unsent changes. */
export const selectDriverHosEldSubscriptionResult = createSelector(
  'selectDriverHosEldSubscriptionResult',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixDriverHosEld?.value,
);

/**
 * Taken from the raw answer, so segments that the driver has just claimed or ignored may still be
 * in it until a new answer comes. Undefined if any step of the path is missing.
 */
export const selectDriverHosUnassignedReportForVehicle = createSelector(
  'selectDriverHosUnassignedReportForVehicle',
  selectDriverHosEldSubscriptionResult,
  (result) => result?.group?.hosUnassignedReportForVehicle,
);

/**
 * Follows the subscription's answer, whereas `unassignedVehicleId` in the slice belongs to the
 * download stored there; the two can differ for a while.
 */
export const selectDriverHosEldUnassignedVehicleId = createSelector(
  'selectDriverHosEldUnassignedVehicleId',
  selectDriverHosUnassignedReportForVehicle,
  (report) => report?.vehicleId,
);

/** A restart looks at the current logs again, whatever the driver was looking at. */
export const selectDriverPersistableHosEld = createSelector(
  'selectDriverPersistableHosEld',
  selectDriverHosEld,
  (hos): DriverHosEldState => ({
    ...hos,
    queryWindowEndMs: initialDriverHosEldState.queryWindowEndMs,
    isLoadingEldData: initialDriverHosEldState.isLoadingEldData,
  }),
);
