import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import type { ProposedHosLog } from '#driver/hos/carrier_edits/proposed_logs.ts';
import { pendingLogsFromPendingCarrierEdits } from '#driver/hos/carrier_edits/proposed_logs.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import {
  selectDriverHosCollapsedLogsWithMaterializedLogsForSelectedChartDate,
  selectDriverHosLogMaxEndMsForSelectedChartDate,
} from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import { getHosDailyLogRowProps } from '#driver/hos/daily_log/daily_log_rows.ts';
import { selectDriverHosDailyLogPendingChangesView } from '#driver/hos/daily_log/driver_hos_daily_log_selectors.ts';
import { DriverHosDailyLogPendingChangesView } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';
import { selectDriverHosUseMetricUnits } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import {
  selectDriverHosTeamDriverDrivingSegmentsForSelectedChartDay,
  selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEditsForSelectedChartDate,
} from '#driver/hos/team_driving/team_driver_swap_selectors.ts';
import { selectDriverCurrentVehicleAssignments } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverOrgEditCertifiedHosLogsEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverVehicles } from '#driver/vehicles/driver_vehicles_selectors.ts';
import {
  selectDriverHasEnableEditingPreviouslyUnassignedTime,
  selectDriverHasEnableTeamDriverSwaps,
  selectDriverHasHosRestrictedTimeRemarkEditDriver,
  selectDriverHasSeparateDrivingLogsByTypeOnDriverApp,
} from '#frame/feature_flags/driver_features_selectors.ts';

/** The day has a swap that only waits for the co-driver, so the page offers a view of it before and after. */
export const selectDriverHosDailyLogPageShouldShowPendingChangesView = createSelector(
  'selectDriverHosDailyLogPageShouldShowPendingChangesView',
  selectDriverHasEnableTeamDriverSwaps,
  selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEditsForSelectedChartDate,
  (hasSwaps, edits) => hasSwaps && edits.length > 0,
);

export const selectDriverHosDailyLogPageLogs = createSelector(
  'selectDriverHosDailyLogPageLogs',
  selectDriverHosCollapsedLogsWithMaterializedLogsForSelectedChartDate,
  selectDriverHosDailyLogPageShouldShowPendingChangesView,
  selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEditsForSelectedChartDate,
  selectDriverHosDailyLogPendingChangesView,
  (logs, hasPendingChanges, edits, view): readonly ProposedHosLog[] | undefined =>
    hasPendingChanges && view === DriverHosDailyLogPendingChangesView.After
      ? pendingLogsFromPendingCarrierEdits(logs ?? EMPTY_ARRAY, edits)
      : logs?.map((log) => ({ ...log, pending: false })),
);

export const selectDriverHosDailyLogRowPropsForSelectedChartDate = createSelector(
  'selectDriverHosDailyLogRowPropsForSelectedChartDate',
  selectDriverHosDailyLogPageLogs,
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverVehicles,
  selectDriverOrgEditCertifiedHosLogsEnabled,
  selectDriverHosLogMaxEndMsForSelectedChartDate,
  selectDriverHosUseMetricUnits,
  selectDriverLanguage,
  selectDriverHasEnableEditingPreviouslyUnassignedTime,
  selectDriverHosTeamDriverDrivingSegmentsForSelectedChartDay,
  selectDriverHasEnableTeamDriverSwaps,
  selectDriverHasSeparateDrivingLogsByTypeOnDriverApp,
  selectDriverCurrentVehicleAssignments,
  selectDriverHasHosRestrictedTimeRemarkEditDriver,
  getHosDailyLogRowProps,
  // Each calculation makes a new chart detail, and nearly all leave the rows as they are.
  { outputsAreEqual: deepEquals },
);
