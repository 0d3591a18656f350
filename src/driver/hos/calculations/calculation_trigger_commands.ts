/** When the hours are calculated anew, and what follows a result. */

import { selectDriverAuthState, selectDriverGroupId } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectDriverAllDriverIds, selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { isDriverApp } from '#core/build/app_identity.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { timeout } from '#core/time/waits.ts';
import {
  driverChangeViewingDriverId,
  driverReplaceDriverAuthViewingDriver,
} from '#driver/current_drivers/co_driver_actions.ts';
import { driverSetBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_actions.ts';
import {
  driverPerformHosEldCalculationsForDriver,
  driverSetShouldPerformHosEldCalculation,
} from '#driver/hos/calculations/driver_hos_eld_calculations_actions.ts';
import {
  DriverHosEldRecalculationTrigger,
  INVALIDATION_RATE,
  LOCAL_CHANGE_DELAY_MS,
  pagesWithPeriodicCalculation,
} from '#driver/hos/calculations/driver_hos_eld_calculations_constants.ts';
import {
  selectDriverHosEldCalculationResultsForCurrentDriver,
  selectDriverHosEldCalculations,
  selectDriverHosEldCalculationsStateForCurrentDriver,
  selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver,
  selectDriverHosShouldPerformHosEldCalculation,
} from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import { driverHosUpdateChartHosExemption } from '#driver/hos/chart_changes/chart_change_actions.ts';
import {
  selectDriverHosLastCalculatedCivilDate,
  selectDriverHosTodayChartCivilDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import {
  driverHosResetHosEldQueryWindowEndMs,
  driverHosSetIsLoadingEldData,
} from '#driver/hos/download/query_window_actions.ts';
import { selectDriverIdToWarn } from '#driver/hos/drivers/driver_to_warn_selectors.ts';
import {
  driverRescheduleHosNotifications,
  driverResetHosNotifications,
} from '#driver/hos/notifications/driver_hos_notifications_actions.ts';
import { driverHosShowOperatingZoneChangedPrompt } from '#driver/hos/prompts/operating_zone_actions.ts';
import { driverReplaceHosEldState } from '#driver/hos_state/driver_hos_eld_actions.ts';
import {
  selectDriverHosEldIsInOldQueryWindow,
  selectDriverHosIsLoadingEldData,
  selectDriverHosLogsStateByDriverId,
  selectDriverHosLogsStateForViewingDriver,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverHasSelectivelyPerformMinutelyEldCalculationsInW6 } from '#frame/feature_flags/driver_features_selectors.ts';
import { firstToSettle, futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { selectGlobalCurrentApp, selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { allPathsMatcher } from '#navigation/path_matchers.ts';

const { hosStateChange, invalidationRate, onBoot } = DriverHosEldRecalculationTrigger;

/**
 * Actions that change what the engine is given without touching the driver's own record. Besides, the warnings that are
 * set on the phone may still be those of the driver who was viewed before: only another run sets this driver's.
 */
const changesBesideRecord: ReadonlySet<string> = new Set([
  driverChangeViewingDriverId.acType,
  driverReplaceDriverAuthViewingDriver.acType,
  driverSetBorderCheckRegion.acType,
  driverHosResetHosEldQueryWindowEndMs.acType,
  driverHosUpdateChartHosExemption.acType,
]);

/** The results are not stored: the first one comes from the stored logs, with or without a network. */
export const calculateOnBootCommand = makeCommand(
  'driverHosEldCalculationsReducer.globalLoaded',
  async (getState, dispatch) => startUnlessCalculating(getState(), dispatch, onBoot),
);

/** Never a driver's first run: without a result nothing has grown stale. */
export const recalculateWhenStaleCommand = makeCommand(
  'driverHosEldCalculationsReducer.globalHeartbeat',
  async (getState, dispatch) => {
    const state = getState();
    if (!isDriverApp(selectGlobalCurrentApp(state))) return;
    const resultMs = selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver(state);
    if (resultMs && (hasDayBegunSinceResult(state) || isTimeForPeriodicRun(state, resultMs))) {
      startUnlessCalculating(state, dispatch, invalidationRate);
    }
    recalculateForDriverAtTheWheel(state, dispatch);
  },
);

/**
 * While a co-driver is shown, no page shows the clocks of the driver at the wheel. The phone warns him of his limits
 * all the same.
 */
function recalculateForDriverAtTheWheel(state: RootState, dispatch: Dispatch): void {
  const driverId = selectDriverIdToWarn(state);
  if (driverId === undefined || driverId === selectDriverCurrentDriverId(state)) return;
  const { isCalculating, result } = selectDriverHosEldCalculations(state)[driverId] ?? {};
  const isFresh =
    result?.resultForDriverHosState === selectDriverHosLogsStateByDriverId(state)[driverId] &&
    isFreshAt(selectGlobalNowMsWithSecondsPrecision(state), result?.resultForTimeMs);
  const groupId = selectDriverGroupId(state);
  if (isCalculating || isFresh || !groupId) return;
  dispatch(
    driverPerformHosEldCalculationsForDriver({ driverId, groupId, recalculationTriggerSource: invalidationRate }),
  );
}

/**
 * A new day gives the driver hours back. The warnings that were set the day before are wrong then, whatever the page.
 */
function hasDayBegunSinceResult(state: RootState): boolean {
  const judged = selectDriverHosLastCalculatedCivilDate(state);
  const today = selectDriverHosTodayChartCivilDate(state);
  return judged !== undefined && today !== undefined && judged.utcDateStartMs < today.utcDateStartMs;
}

function isTimeForPeriodicRun(state: RootState, resultMs: number): boolean {
  const isPageWithoutHours =
    selectDriverHasSelectivelyPerformMinutelyEldCalculationsInW6(state) &&
    !selectDriverHosShouldPerformHosEldCalculation(state);
  return !isPageWithoutHours && !isFreshAt(selectGlobalNowMsWithSecondsPrecision(state), resultMs);
}

/** A result may also be from a later time than now: the clock may have been set back. */
function isFreshAt(nowMs: number, resultMs = 0): boolean {
  return Math.abs(nowMs - resultMs) <= INVALIDATION_RATE;
}

/** Notes whether the page that is on the screen now needs the periodic run. */
export function followPageCommand(cause: 'globalNavigate' | 'globalPopNavigation'): Command<void> {
  return makeCommand(`driverHosEldCalculationsReducer.${cause}`, async (getState, dispatch) => {
    const state = getState();
    const path = selectGlobalCurrentPath(state);
    if (!selectDriverHasSelectivelyPerformMinutelyEldCalculationsInW6(state) || path === undefined) return;
    dispatch(driverSetShouldPerformHosEldCalculation(pagesWithPeriodicCalculation.has(allPathsMatcher(path).path)));
  });
}

/**
 * Waits a moment for the download that follows the driver's change, since that starts a run of its own. A driver
 * without any clocks yet gets them at once.
 */
export function driverPerformHosEldCalculationsOnStateChangeAfterDelayCommand(actionType: string): Command<void> {
  return makeCommand('driverPerformHosEldCalculationsOnStateChangeAfterDelayCommand', async (getState, dispatch) => {
    if (!selectDriverHosEldCalculationResultsForCurrentDriver(getState())) {
      await driverPerformHosEldCalculationsOnStateChangeCommand(actionType)(getState, dispatch);
      return;
    }
    // biome-ignore lint/suspicious/noConfusingVoidType: a timeout settles with nothing
    const download = await firstToSettle<Action | void>((settled) => [
      futureAction(dispatch, driverReplaceHosEldState.guard, settled),
      timeout(LOCAL_CHANGE_DELAY_MS),
    ]);
    if (!download) await driverPerformHosEldCalculationsOnStateChangeCommand(actionType)(getState, dispatch);
  });
}

export function driverPerformHosEldCalculationsOnStateChangeCommand(actionType: string): Command<void> {
  return makeCommand('driverPerformHosEldCalculationsOnStateChangeCommand', async (getState, dispatch) => {
    const state = getState();
    if (!isDriverApp(selectGlobalCurrentApp(state))) return;
    if (!isResultUpToDate(state) || changesBesideRecord.has(actionType))
      startUnlessCalculating(state, dispatch, hosStateChange);
    // While another driver is shown, the one at the wheel may have parked: then he needs no more warnings.
    else if (selectDriverAllDriverIds(state).length > 1) dispatch(driverRescheduleHosNotifications());
  });
}

export function followUpCalculationCommand(trigger: DriverHosEldRecalculationTrigger): Command<void> {
  return makeCommand(
    'driverHosEldCalculationsReducer.driverPerformHosEldCalculationsSuccess',
    async (getState, dispatch) => {
      const status = selectDriverAuthState(getState());
      if (status === DriverAuthStatus.signedOut || status === DriverAuthStatus.signingOut) {
        dispatch(driverResetHosNotifications());
        return;
      }
      dispatch(driverRescheduleHosNotifications());
      if (trigger !== invalidationRate) dispatch(driverHosSetIsLoadingEldData(false));
      if (trigger === hosStateChange) {
        // Counts as a local change too, so the driver's record is looked at again shortly.
        dispatch(driverHosShowOperatingZoneChangedPrompt({}));
      } else if (!isResultUpToDate(getState()) || isWaitingForCurrentHours(getState())) {
        // A change that came during the run was turned away, and a page may be waiting for its hours behind its
        // spinner.
        startUnlessCalculating(getState(), dispatch, hosStateChange);
      }
    },
  );
}

/** The driver is back from his older logs. Every download has the last month too, so his clocks need no network. */
function isWaitingForCurrentHours(state: RootState): boolean {
  return selectDriverHosIsLoadingEldData(state) && !selectDriverHosEldIsInOldQueryWindow(state);
}

function isResultUpToDate(state: RootState): boolean {
  const result = selectDriverHosEldCalculationResultsForCurrentDriver(state);
  return result !== undefined && result.resultForDriverHosState === selectDriverHosLogsStateForViewingDriver(state);
}

function startUnlessCalculating(
  state: RootState,
  dispatch: Dispatch,
  recalculationTriggerSource: DriverHosEldRecalculationTrigger,
): void {
  const driverId = selectDriverCurrentDriverId(state);
  const groupId = selectDriverGroupId(state);
  if (!driverId || !groupId || selectDriverHosEldCalculationsStateForCurrentDriver(state).isCalculating) return;
  dispatch(driverPerformHosEldCalculationsForDriver({ driverId, groupId, recalculationTriggerSource }));
}
