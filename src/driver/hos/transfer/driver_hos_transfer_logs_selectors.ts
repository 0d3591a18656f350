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

export const selectDriverHosTransferLogsState = createSelector(
  'selectDriverHosTransferLogsState',
  selectState,
  (state) => state.driverHosTransferLogs,
);

/** As it stands on the transfer page. */
export const selectDriverHosTransferLogsRequest = createSelector(
  'selectDriverHosTransferLogsRequest',
  selectDriverCurrentHosTransferLogsRequestType,
  selectDriverHosTransferLogsEmailFormText,
  selectDriverHosTransferLogsEmailSenderFormText,
  selectDriverHosTransferLogsCommentsFormText,
  (...fields) => JSON.stringify(fields),
);

/** One that still waits gives way to what the driver asks for instead: he may have mistyped the address. */
export const selectDriverHosTransferLogsIsPending = createSelector(
  'selectDriverHosTransferLogsIsPending',
  selectDriverHosTransferLogsState,
  selectDriverCurrentDriverId,
  selectDriverHosTransferLogsRequest,
  ({ waiting, pendingEmail }, driverId, request) =>
    pendingEmail !== '' || (waiting !== undefined && (waiting.driverId !== driverId || waiting.request === request)),
);

/** The driver's latest changes go first. */
export const selectDriverHosTransferLogsIsWaitingForChanges = createSelector(
  'selectDriverHosTransferLogsIsWaitingForChanges',
  selectDriverHosTransferLogsState,
  ({ waiting }) => waiting !== undefined,
);

export const selectDriverHosTransferLogsVettedErrorsIsPending = createSelector(
  'selectDriverHosTransferLogsVettedErrorsIsPending',
  selectDriverHosTransferLogsState,
  ({ isLoadingVettedErrors }) => isLoadingVettedErrors,
);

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
    if (isInCanada) return CANADA_LOG_TRANSFER_DAYS;
    return usesSevenDays ? FmcsaEldTransferNumDaysLookback : MAX_CYCLE_DAYS_UNITED_STATES;
  },
);
