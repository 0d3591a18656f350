/*
 * Derives what the transfer page needs to know: whether a transfer is under way, whether it still
 * waits for changes, what the check of the file found and how many days the file holds. The
 * request on the page is condensed into one JSON string, so that it can be compared by value with
 * the one stored in a waiting transfer. Changing the order or number of its fields changes that
 * string, and a transfer that waits would no longer be recognised as the same.
 */
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverCurrentHosTransferLogsRequestType } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverUseSevenDaysForTransferLogs } from '#frame/feature_flags/driver_features_selectors.ts';
import {
  selectDriverHosTransferLogsCommentsFormText,
  selectDriverHosTransferLogsEmailFormText,
  selectDriverHosTransferLogsEmailSenderFormText,
} from '#frame/forms/forms_selectors.ts';
import { MAX_CYCLE_DAYS_UNITED_STATES } from '#hos_rules/cycle_constants.ts';
import { CANADA_LOG_TRANSFER_DAYS, FmcsaEldTransferNumDaysLookback } from '#hos_rules/log_transfer_constants.ts';
import { DriverTransferLogsRequestType } from '#navigation/driver_paths_constants.ts';

export const selectDriverHosTransferLogsState = createSelector(
  'selectDriverHosTransferLogsState',
  selectState,
  (state) => state.driverHosTransferLogs,
);

/** The request as it stands on the transfer page. */
export const selectDriverHosTransferLogsRequest = createSelector(
  'selectDriverHosTransferLogsRequest',
  selectDriverCurrentHosTransferLogsRequestType,
  selectDriverHosTransferLogsEmailFormText,
  selectDriverHosTransferLogsEmailSenderFormText,
  selectDriverHosTransferLogsCommentsFormText,
  (...fields) => JSON.stringify(fields),
);

/**
 * A transfer that still waits gives way to what the driver asks for instead: he may have mistyped the address. But a
 * mail to anybody doesn't take the place of what an authority is to get.
 */
export const selectDriverHosTransferLogsIsPending = createSelector(
  'selectDriverHosTransferLogsIsPending',
  selectDriverHosTransferLogsState,
  selectDriverCurrentDriverId,
  selectDriverHosTransferLogsRequest,
  selectDriverCurrentHosTransferLogsRequestType,
  ({ waiting, pendingEmail }, driverId, request, requestType) => {
    // With nothing waiting, a transfer that was sent is known by `pendingEmail`, which holds an
    // address or, for an authority, the type of transfer.
    if (!waiting) return pendingEmail !== '';
    const { emailToCustomRecipient } = DriverTransferLogsRequestType;
    const isForAuthority = waiting.requestType !== emailToCustomRecipient;
    // While one waits, a corrected address gives a different request, so the page isn't pending
    // and the new request may take over; the unchanged page stays pending. Another driver's
    // waiting transfer counts as pending whatever this driver enters, and so does a waiting one
    // for an authority when the page is set to mail a custom recipient.
    return (
      waiting.driverId !== driverId ||
      waiting.request === request ||
      (isForAuthority && requestType === emailToCustomRecipient)
    );
  },
);

/** The driver's latest changes go first. */
export const selectDriverHosTransferLogsIsWaitingForChanges = createSelector(
  'selectDriverHosTransferLogsIsWaitingForChanges',
  selectDriverHosTransferLogsState,
  ({ waiting }) => waiting !== undefined,
);

/**
 * True from the start of the check until its errors arrive, even if the list that arrives is
 * empty.
 */
export const selectDriverHosTransferLogsVettedErrorsIsPending = createSelector(
  'selectDriverHosTransferLogsVettedErrorsIsPending',
  selectDriverHosTransferLogsState,
  ({ isLoadingVettedErrors }) => isLoadingVettedErrors,
);

/**
 * The list is also empty while the check runs, so an empty one means "no errors" only once the
 * selector above is false.
 */
export const selectDriverHosTransferLogsVettedErrors = createSelector(
  'selectDriverHosTransferLogsVettedErrors',
  selectDriverHosTransferLogsState,
  ({ vettedErrors }) => vettedErrors,
);

/** How many days a transfer holds. */
export const selectDriverHosTransferLogsDuration = createSelector(
  'selectDriverHosTransferLogsDuration',
  selectDriverHosCurrentlyInCanada,
  selectDriverUseSevenDaysForTransferLogs,
  (isInCanada, usesSevenDays): number => {
    // Canada is decided first, so the seven-day feature flag has no effect there.
    if (isInCanada) return CANADA_LOG_TRANSFER_DAYS;
    return usesSevenDays ? FmcsaEldTransferNumDaysLookback : MAX_CYCLE_DAYS_UNITED_STATES;
  },
);
