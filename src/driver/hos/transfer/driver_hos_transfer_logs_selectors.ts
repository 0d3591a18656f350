import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverUseSevenDaysForTransferLogs } from '#frame/feature_flags/driver_features_selectors.ts';
import { MAX_CYCLE_DAYS_UNITED_STATES } from '#hos_rules/cycle_constants.ts';
import { CANADA_LOG_TRANSFER_DAYS, FmcsaEldTransferNumDaysLookback } from '#hos_rules/log_transfer_constants.ts';

export const selectDriverHosTransferLogsState = createSelector(
  'selectDriverHosTransferLogsState',
  selectState,
  (state) => state.driverHosTransferLogs,
);

export const selectDriverHosTransferLogsIsPending = createSelector(
  'selectDriverHosTransferLogsIsPending',
  selectDriverHosTransferLogsState,
  ({ waitingId, pendingEmail }) => waitingId !== '' || pendingEmail !== '',
);

/** The driver's latest changes go first. */
export const selectDriverHosTransferLogsIsWaitingForChanges = createSelector(
  'selectDriverHosTransferLogsIsWaitingForChanges',
  selectDriverHosTransferLogsState,
  ({ waitingId }) => waitingId !== '',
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
