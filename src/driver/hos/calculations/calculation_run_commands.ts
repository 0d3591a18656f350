/** One run of the hours engine, on the state as it is when the run begins. */

import type { RootState } from '#app/root_state.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { logsDetailedHistoryLegacy } from '#driver/eld_engine/eld_engine_facade.ts';
import { selectDriverHosEldCalculationsHosInputs } from '#driver/hos/calculations/current_calculation_inputs_selectors.ts';
import {
  driverPerformHosEldCalculationsFailure,
  driverPerformHosEldCalculationsSuccess,
} from '#driver/hos/calculations/driver_hos_eld_calculations_actions.ts';
import { DriverHosEldRecalculationTrigger } from '#driver/hos/calculations/driver_hos_eld_calculations_constants.ts';
import { selectDriverHosEldCalculationResultsForCurrentDriver } from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import type { DriverHosEldCalculationResult } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import { assertNoRivudiError, extractHosInputsCacheKey } from '#driver/hos/calculations/hos_calculation_inputs.ts';
import {
  incrementRpcSuccessCount,
  rivudiWebviewRpc,
  setWebviewHasThrownReason,
  setWebviewHasThrownToggle,
} from '#driver/hos/calculations/webview_hos_calcs_commands.ts';
import { selectDriverWebviewIsActive } from '#driver/hos/calculations/webview_hos_calcs_selectors.ts';
import { driverHosSetIsLoadingEldData } from '#driver/hos/download/query_window_actions.ts';
import { withPresentHoursOf } from '#driver/hos/drivers/driver_to_warn_selectors.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverDebugWebviewHosCalcs } from '#frame/toggles/toggles_selectors.ts';
import type { EngineArguments, LogsDetailedHistoryResult } from '#hos_engine/hos_engine_types.ts';

/**
 * Makes the command for one run for one driver. calculate either returns a result, which is spread
 * into the success action, or throws, which ends in the failure action. Driver, group and trigger
 * are fixed when the command is made; the state is read only when it runs.
 */
export function driverMakeHosEldCalculationsCommandForDriverIdAndGroupId(
  groupId: number,
  driverId: number,
  recalculationTriggerSource: DriverHosEldRecalculationTrigger,
): Command<void> {
  return makeCommand('driverMakeHosEldCalculationsCommandForDriverIdAndGroupId', async (getState, dispatch) => {
    // Being periodic matters twice: calculate skips the comparison with the last key, and a
    // failure leaves the loading mark alone.
    const isPeriodic = recalculationTriggerSource === DriverHosEldRecalculationTrigger.invalidationRate;
    try {
      // The state is read once for the whole run, so a change made while the engine is busy does
      // not get into this result.
      const result = await calculate(withPresentHoursOf(getState(), driverId), driverId, isPeriodic);
      dispatch(driverPerformHosEldCalculationsSuccess({ driverId, groupId, recalculationTriggerSource, ...result }));
    } catch (error) {
      // The 'cache hit' error lands here too: a run with nothing new to calculate ends as a
      // failure and, unless periodic, still takes the spinner away.
      dispatch(driverPerformHosEldCalculationsFailure({ driverId, groupId, message: messageOf(error), error }));
      // No other run follows a failed one by itself: the hours page would wait behind its spinner for ever.
      if (!isPeriodic) dispatch(driverHosSetIsLoadingEldData(false));
    }
  });
}

async function calculate(
  state: RootState,
  driverId: number,
  isPeriodic: boolean,
): Promise<DriverHosEldCalculationResult> {
  // This very object is stored with the result. Later checks compare it by identity with the
  // current record, and so notice a change that came during the run.
  const driverState = selectDriverHosLogsStateByDriverId(state)[driverId];
  if (!driverState) throw new Error('not enough information to perform hos calculations for viewing driver eld state.');
  const inputs = selectDriverHosEldCalculationsHosInputs(state);
  if (!inputs) throw new Error('not enough information to perform hos calculations for hos inputs.');

  // The key covers what extractHosInputsCacheKey picks out of the inputs. If it equals the last
  // result's key, a run that is not periodic stops before the engine is asked; a periodic run goes
  // on.
  const cacheKey = JSON.stringify(extractHosInputsCacheKey(inputs));
  // Before a driver's first result this is undefined, which equals no key text, so the first run
  // gets past the check.
  const lastKey = selectDriverHosEldCalculationResultsForCurrentDriver(state)?.resultForInputsCacheKeyStr;
  if (!isPeriodic && cacheKey === lastKey) throw new Error('cache hit');

  const answer = await wrappedLogsDetailedHistory(
    state,
    inputs.logs,
    inputs.rulesets,
    inputs.certifications,
    inputs.exemptionClaimEvents,
    inputs.operatingZoneChanges,
    inputs.codriverRecords,
    inputs.metadata,
  );
  assertNoRivudiError('detailed history', answer);
  // Both parts must be there. An answer with a Summary but no Detail ends the run as a failure, so
  // no half result is stored.
  if (!answer?.Summary || !answer.Detail) throw new Error('rivudi gave no answer while computing detailed history');
  // The result is dated with the time the engine was given, not the time it answered, so its age
  // counts from its inputs.
  return {
    resultForTimeMs: inputs.metadata.TimeNow,
    resultForInputsCacheKeyStr: cacheKey,
    resultForDriverHosState: driverState,
    currentStateSummary: answer.Summary,
    detailedHistory: answer.Detail,
  };
}

/** Asks the hidden page where it serves, and else the engine on this thread: a run never waits for the page to boot. */
export async function wrappedLogsDetailedHistory(
  state: RootState,
  ...args: EngineArguments
): Promise<LogsDetailedHistoryResult | null> {
  if (!selectDriverWebviewIsActive(state)) return logsDetailedHistoryLegacy(...args);
  // For debugging, both engines get the same arguments and must agree. This branch stands outside
  // the try below, so a failing page makes the run fail here instead of falling back.
  if (selectDriverDebugWebviewHosCalcs(state)) {
    const ofWebview = await logsDetailedHistoryInWebview(args);
    const inProcess = logsDetailedHistoryLegacy(...args);
    if (!deepEquals(ofWebview, inProcess)) {
      throw new Error("wrappedLogsDetailedHistory: rivudi doesn't match webview result!");
    }
    return inProcess;
  }
  try {
    // The await is needed: if the promise were returned as it is, a rejection would pass the catch
    // by, and the engine on this thread would not step in.
    return await logsDetailedHistoryInWebview(args);
  } catch (error) {
    // The failure is noted with its stack, or with its message where there is none. Then the same
    // arguments go to the engine on this thread, so the caller still gets an answer.
    setWebviewHasThrownToggle(true);
    setWebviewHasThrownReason((error instanceof Error && error.stack) || messageOf(error));
    return logsDetailedHistoryLegacy(...args);
  }
}

async function logsDetailedHistoryInWebview(args: EngineArguments): Promise<LogsDetailedHistoryResult | null> {
  // A rejected call leaves at this line, so only calls that were answered are counted.
  const answer = await rivudiWebviewRpc('logsDetailedHistory', ...args);
  incrementRpcSuccessCount();
  // The page runs this program's own engine.
  return (answer ?? null) as LogsDetailedHistoryResult | null;
}
