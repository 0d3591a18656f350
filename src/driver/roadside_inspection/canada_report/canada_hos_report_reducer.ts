/*
 * Moves the stored Canadian report through fetching, merging and reset. A fetch leaves the state
 * as it is and hands over queryCanadaHosReportCommand as a side effect, while a success action
 * replaces the whole state with its numbered payload. Engine activity, an offline fetch and a
 * replaced ELD state each hand over mergeCanadaHosReportCommand instead, so no merging happens in
 * the reducer itself.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import { driverReplaceHosEldState } from '#driver/hos_state/driver_hos_eld_actions.ts';
import {
  driverHosFetchCanadaHosReport,
  driverHosFetchCanadaHosReportOffline,
  driverHosFetchCanadaHosReportSuccess,
  driverSetEngineActivityData,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_actions.ts';
import { initialDriverHosCanadaHosReportState } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import type { DriverHosCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import {
  mergeCanadaHosReportCommand,
  queryCanadaHosReportCommand,
} from '#driver/roadside_inspection/canada_report/late_canada_hos_report_commands.ts';
import { assignSequenceNumbersTo } from '#driver/roadside_inspection/canada_report/sequence_number_producers.ts';

export const driverHosCanadaHosReportReducer: Reducer<DriverHosCanadaHosReport> = (state, action) => {
  // The initial state has no dayStartMs, so after a reset the ELD branch below stays idle until a
  // report with a day start is stored again.
  if (globalResetStateOnSignout.guard(action) || isChangeOfViewingDriver(action))
    return initialDriverHosCanadaHosReportState;
  if (driverHosFetchCanadaHosReport.guard(action)) return withSilentSideEffect(state, queryCanadaHosReportCommand);
  if (driverHosFetchCanadaHosReportSuccess.guard(action))
    return assignSequenceNumbersTo(action.payload, action.payload.dayStartMs ?? 0);
  if (driverSetEngineActivityData.guard(action)) {
    const { allEngineActivityForVehicles } = action.payload;
    // The new list enters the state in the same step that hands over the merge; the other fields
    // keep their values.
    return withSilentSideEffect(
      { ...state, allEngineActivityForVehicles },
      mergeCanadaHosReportCommand(action.payload),
    );
  }
  if (driverHosFetchCanadaHosReportOffline.guard(action)) {
    return withSilentSideEffect(state, mergeCanadaHosReportCommand(action.payload));
  }
  // While an officer reads it, the device records on, and the network may bring what the phone didn't know.
  if (driverReplaceHosEldState.guard(action) && state.dayStartMs !== undefined)
    return withSilentSideEffect(state, mergeCanadaHosReportCommand());
  return state;
};
