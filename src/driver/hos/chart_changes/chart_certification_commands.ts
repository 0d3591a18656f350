/** The way from the daily log's button to the driver's signature: 49 CFR 395.30(b). */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { makeCommand } from '#core/store/commands.ts';
import { driverHosCertifyAndSubmitCharts } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { requireSelectedChart } from '#driver/hos/chart_changes/chart_sync_commands.ts';
import { describeSignedDay } from '#driver/hos/chart_changes/signed_day_commands.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import {
  selectDriverHosUnsubmittedChartsInPastSixMonths,
  selectDriverHosUnsubmittedDisplayedCharts,
} from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import type { DatedHosChart } from '#driver/hos/days/hos_chart_types.ts';
import { warnOfMissingVehicle } from '#driver/hos/vehicle_sessions/missing_vehicle_commands.ts';
import { selectDriverHosShippingDocsRequired } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCurrentCertifyTypeForCertifyHosLog } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';
import { navigateToSingleCertifyHosLog } from '#navigation/navigate_to_driver_actions.ts';

export const driverHosValidateChartThenNavigateToCertifyLogPageCommand = makeCommand(
  'driverHosValidateChartThenNavigateToCertifyLogPageCommand',
  async (getState, dispatch) => {
    const state = getState();
    const { shippingDocs } = requireSelectedChart(state);
    if (shippingDocs || !selectDriverHosShippingDocsRequired(state)) return dispatch(navigateToSingleCertifyHosLog());
    dispatch(
      globalEnqueueBaseBlockingAlert({
        dismissOnPressMask: true,
        title: { id: 'hos-alerts-missingShippingIds' },
        subtitle: { id: 'hos-label-enterShippingIds' },
        primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
      }),
    );
  },
);

export const driverHosOnPressCertifyChartsCommand = makeCommand(
  'driverHosOnPressCertifyChartsCommand',
  async (getState, dispatch) => {
    const state = getState();
    warnOfMissingVehicle(state, dispatch);
    const driverId = selectDriverCurrentDriverId(state);
    const charts = chartsOnCertifyPage(state);
    if (driverId === undefined || !charts) return;
    dispatch(
      driverHosCertifyAndSubmitCharts({
        driverId,
        dayStartMsList: charts.map(({ startMs }) => startMs),
        chartData: charts.map((chart) => describeSignedDay(state, driverId, chart)),
      }),
    );
  },
);

function chartsOnCertifyPage(state: RootState): readonly DatedHosChart[] | undefined {
  if (selectDriverCurrentCertifyTypeForCertifyHosLog(state) !== 'bulk') {
    const selected = selectDriverHosChartDetailForSelectedChartDate(state);
    return selected && [selected];
  }
  return selectDriverCanHandleSixMonthsOfCarrierEdits(state)
    ? selectDriverHosUnsubmittedChartsInPastSixMonths(state)
    : selectDriverHosUnsubmittedDisplayedCharts(state);
}
