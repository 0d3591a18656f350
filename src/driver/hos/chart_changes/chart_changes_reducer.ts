/** The part of the hours' reducer that changes charts and answers the carrier's edits. */

import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command, ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { driverCreateBulkAcceptRejectCarrierEditsMutationCommand } from '#driver/hos/carrier_edits/carrier_edit_answer_commands.ts';
import { produceStateAfterAcceptReject } from '#driver/hos/chart_changes/carrier_edit_producers.ts';
import {
  driverHosOnPressCertifyChartsCommand,
  driverHosValidateChartThenNavigateToCertifyLogPageCommand,
} from '#driver/hos/chart_changes/chart_certification_commands.ts';
import {
  driverAcceptRejectCarrierEdits,
  driverAcceptRejectCarrierEditsIntent,
  driverHosAddShippingDocsToTodaysChartForAllDrivers,
  driverHosAddTrailerToTodaysChartForAllDrivers,
  driverHosCertifyAndSubmitCharts,
  driverHosCreateChartAdditionalHoursOption,
  driverHosCreateChartRemark,
  driverHosDeleteChartRemark,
  driverHosKeepChartCertified,
  driverHosOnPressCertifyCharts,
  driverHosUpdateChartHosExemption,
  driverHosUpdateChartHosExemptionDeferralOffDutyPrompt,
  driverHosUpdateChartShippingDocs,
  driverHosUpdateChartShippingDocs2,
  driverHosUpdateChartShippingDocs2OptimisticUpdate,
  driverHosUpdateChartShippingDocsOrTrailer,
  driverHosUpdateChartTrailer,
  driverHosUpdateChartTrailer2,
  driverHosUpdateChartTrailer2OptimisticUpdate,
  driverHosValidateChartThenNavigateToCertifyLogPage,
  driverOnPressAddAdditionalHoursOptionSave,
  driverOnPressAddRemarkSave,
  driverOnPressDeleteRemark,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import type {
  CarrierEditsAnswer,
  ChartChange,
  ChartShippingDocsUpdate,
  ChartsCertification,
  ChartTrailerUpdate,
} from '#driver/hos/chart_changes/chart_change_types.ts';
import {
  driverCreateAddShippingDocsToTodaysChartForAllDriversCommand,
  driverCreateAddTrailerToTodaysChartForAllDriversCommand,
  driverHosUpdateChartShippingDocsOrTrailerCommand,
} from '#driver/hos/chart_changes/chart_field_commands.ts';
import {
  produceStateAfterDriverClaimsExemptionForChart,
  produceStateWithChartRecipeInsertingChartIfNotFound,
  withChartRemark,
} from '#driver/hos/chart_changes/chart_producers.ts';
import {
  driverOnPressAddAdditionalHoursOptionSaveCommand,
  driverOnPressAddRemarkSaveCommand,
  driverOnPressDeleteRemarkCommand,
} from '#driver/hos/chart_changes/chart_remark_commands.ts';
import {
  driverCreateUpdateChartCommand,
  driverCreateUpdateChartShippingIdsCommand,
  driverCreateUpdateChartTrailerNameCommand,
} from '#driver/hos/chart_changes/chart_sync_commands.ts';
import { editDayList } from '#driver/hos/chart_changes/day_lists.ts';
import { DriverHosChartsSyncedActionType } from '#driver/hos/days/hos_chart_change_constants.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { hasDriverState, withDaysToCertify } from '#driver/hos/download/driver_state_producers.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';

/**
 * Undefined and an unchanged state mean different things here. Undefined says that the group
 * doesn't know the action, so the next group is asked; the same `state` says that the action was
 * recognized and has nothing to change.
 */
type Result = ReducerResult<DriverHosEldState> | undefined;

/** Undefined for any other action. */
export function reduceChartChanges(state: DriverHosEldState, action: Action): Result {
  // `??` goes on only past undefined, so the first group that returns a result ends the search. A
  // branch that recognizes its action but has nothing to do must therefore return `state`; with a
  // bare `return` the action would count as unknown here.
  return (
    reduceTrailer(state, action) ??
    reduceShippingDocs(state, action) ??
    reduceRemarks(state, action) ??
    reduceExemptions(state, action) ??
    reduceCertification(state, action)
  );
}

function reduceTrailer(state: DriverHosEldState, action: Action): Result {
  // The list changes in the state first, and the same payload is then queued for the server.
  // `withDayList` may run for a driver that isn't held, because it gives the state back as it was
  // and `sendChartChange` then attaches no command.
  if (driverHosUpdateChartTrailer.guard(action)) {
    const changed = withDayList(state, 'trailerName', action.payload);
    return sendChartChange(changed, action, DriverHosChartsSyncedActionType.updateChartTrailerName);
  }
  // This branch leaves the day's list alone and hands the whole action to a command. The stored
  // list changes when the `OptimisticUpdate` action below comes in, which in turn sends nothing,
  // so the two must stay separate or a change would be sent twice.
  if (driverHosUpdateChartTrailer2.guard(action)) {
    if (!hasDriverState(state, action.payload.driverId)) return state;
    return withSilentSideEffect(state, driverCreateUpdateChartTrailerNameCommand(action));
  }
  if (driverHosUpdateChartTrailer2OptimisticUpdate.guard(action)) {
    return withDayList(state, 'trailerName', action.payload);
  }
  // The command dispatches `driverHosUpdateChartTrailer2` for the drivers who have a chart date
  // for today, so each of those changes passes through the branch above with its own check of the
  // driver. No driver is checked here, since the action names none.
  if (driverHosAddTrailerToTodaysChartForAllDrivers.guard(action)) {
    return withSilentSideEffect(
      state,
      driverCreateAddTrailerToTodaysChartForAllDriversCommand(action.payload.newTrailerName),
    );
  }
  return undefined;
}

/**
 * Works as the trailers do, with one more entry point, the edit that can be for either field.
 */
function reduceShippingDocs(state: DriverHosEldState, action: Action): Result {
  if (driverHosUpdateChartShippingDocs.guard(action)) {
    const changed = withDayList(state, 'shippingDocs', action.payload);
    return sendChartChange(changed, action, DriverHosChartsSyncedActionType.updateChartShippingDocs);
  }
  if (driverHosUpdateChartShippingDocs2.guard(action)) {
    if (!hasDriverState(state, action.payload.driverId)) return state;
    return withSilentSideEffect(state, driverCreateUpdateChartShippingIdsCommand(action));
  }
  if (driverHosUpdateChartShippingDocs2OptimisticUpdate.guard(action)) {
    return withDayList(state, 'shippingDocs', action.payload);
  }
  // Takes a list of ids, where the branches above take the text of the whole field. The command
  // joins the list and marks each change as `appendOnly`, so the ids that a driver already has are
  // kept.
  if (driverHosAddShippingDocsToTodaysChartForAllDrivers.guard(action)) {
    return withSilentSideEffect(
      state,
      driverCreateAddShippingDocsToTodaysChartForAllDriversCommand(action.payload.newShippingDocs),
    );
  }
  // Nothing changes yet, since the command may first have to ask whether the whole team gets the
  // value. Whichever way it goes, the edit returns as one of the trailer or shipping actions
  // handled in this reducer.
  if (driverHosUpdateChartShippingDocsOrTrailer.guard(action)) {
    return withSilentSideEffect(state, driverHosUpdateChartShippingDocsOrTrailerCommand(action.payload));
  }
  return undefined;
}

/**
 * The `OnPress` actions leave the state to their commands, which may stop, ask or navigate before
 * a remark is touched. The create and delete actions do the change itself: edit the chart, take
 * the day's certification, then send.
 */
function reduceRemarks(state: DriverHosEldState, action: Action): Result {
  if (driverOnPressAddRemarkSave.guard(action)) return withSilentSideEffect(state, driverOnPressAddRemarkSaveCommand);
  if (driverHosCreateChartRemark.guard(action)) {
    const { remarkId, timeMs, notes } = action.payload;
    const changed = withChart(state, action.payload, (chart) =>
      withChartRemark(chart, { id: remarkId, timeMs, notes }),
    );
    // `toCertify` works on the state that already has the remark, so both changes come out in one
    // step. With `state` in place of `changed` the new remark would be dropped from the store and
    // yet be sent.
    return sendChartChange(toCertify(changed, action.payload), action, DriverHosChartsSyncedActionType.createRemark);
  }
  if (driverOnPressDeleteRemark.guard(action))
    return withSilentSideEffect(state, driverOnPressDeleteRemarkCommand(action));
  if (driverHosDeleteChartRemark.guard(action)) {
    // The comparison is strict, so 0 is an id like any other. An id that the chart doesn't hold
    // removes nothing, but the day still loses its certification and the change is still sent.
    const changed = withChart(state, action.payload, ({ remarks }) => ({
      remarks: remarks.filter(({ id }) => id !== action.payload.remarkId),
    }));
    return sendChartChange(toCertify(changed, action.payload), action, DriverHosChartsSyncedActionType.deleteRemark);
  }
  if (driverOnPressAddAdditionalHoursOptionSave.guard(action)) {
    return withSilentSideEffect(
      state,
      driverOnPressAddAdditionalHoursOptionSaveCommand(action.payload.additionalHoursOption),
    );
  }
  if (driverHosCreateChartAdditionalHoursOption.guard(action)) {
    const { additionalHoursOption } = action.payload;
    // The recipe ignores the chart it is given, because the new option replaces the former one
    // whatever that was.
    const changed = withChart(state, action.payload, () => ({ additionalHoursOption }));
    const type = DriverHosChartsSyncedActionType.updateChartAdditionalHoursOption;
    return sendChartChange(toCertify(changed, action.payload), action, type);
  }
  return undefined;
}

function reduceExemptions(state: DriverHosEldState, action: Action): Result {
  const type = DriverHosChartsSyncedActionType.updateChartHosExemption;
  if (driverHosUpdateChartHosExemption.guard(action)) {
    const { payload } = action;
    // `sendChartChange` would do this check, but the branch builds its own side effect to get a
    // message on success. Without the line, a claim for a driver who isn't held would still be
    // sent and confirmed.
    if (!hasDriverState(state, payload.driverId)) return state;
    // The message follows the direction of the change: `enabled` true gives
    // 'reusable-verb-claimed', false gives 'reusable-verb-unclaimed'.
    const title = { id: payload.enabled ? 'reusable-verb-claimed' : 'reusable-verb-unclaimed' };
    return withSideEffect(
      toCertify(produceStateAfterDriverClaimsExemptionForChart(state, payload), payload),
      driverCreateUpdateChartCommand(action, type, payload),
      { successActionCreator: () => globalCreateToastMessage({ icon: 'check', title }) },
    );
  }
  // Shares the producer and the synced type with the claim above, but leaves the day's
  // certification as it is and shows no message when it succeeds.
  if (driverHosUpdateChartHosExemptionDeferralOffDutyPrompt.guard(action)) {
    return sendChartChange(produceStateAfterDriverClaimsExemptionForChart(state, action.payload), action, type);
  }
  return undefined;
}

function reduceCertification(state: DriverHosEldState, action: Action): Result {
  if (driverHosValidateChartThenNavigateToCertifyLogPage.guard(action)) {
    return withSilentSideEffect(state, driverHosValidateChartThenNavigateToCertifyLogPageCommand);
  }
  if (driverHosOnPressCertifyCharts.guard(action))
    return withSilentSideEffect(state, driverHosOnPressCertifyChartsCommand);
  // Marks the day as submitted in the state and sends nothing.
  if (driverHosKeepChartCertified.guard(action)) return withChart(state, action.payload, () => ({ submitted: true }));
  if (driverHosCertifyAndSubmitCharts.guard(action)) {
    const { driverId } = action.payload;
    // Each step starts from the state that the step before returned, so three days end up as three
    // submitted charts in one new state. Starting from `state` each time would keep the last day
    // only. An empty list gives back `state` itself.
    const certified = action.payload.chartData.reduce(
      (current, chartData) => withChart(current, { driverId, chartData }, () => ({ submitted: true })),
      state,
    );
    // Called once after the loop, with the action that names all the days, and not once for each
    // day.
    return sendChartChange(certified, action, DriverHosChartsSyncedActionType.submitCharts);
  }
  // The intent changes nothing in the state; its command prepares the answer. The pending edits
  // are dealt with in the next branch, when `driverAcceptRejectCarrierEdits` arrives.
  if (driverAcceptRejectCarrierEditsIntent.guard(action)) {
    return withSilentSideEffect(state, driverCreateBulkAcceptRejectCarrierEditsMutationCommand(action));
  }
  // The logs and the pending edits are brought up to date at once, without waiting for the server.
  // The command reads the action and not the state, so it doesn't matter that the answered edits
  // may be gone by the time it runs.
  if (driverAcceptRejectCarrierEdits.guard(action)) {
    return withSilentSideEffect(produceStateAfterAcceptReject(state, action.payload), makeSendAnswerCommand(action));
  }
  return undefined;
}

/**
 * Takes the certification from the day. Trailers and shipping ids don't come here: those of a certified day are saved
 * with "Agree - Save and Re-certify".
 */
function toCertify(state: DriverHosEldState, { driverId, chartData: { chart } }: ChartTarget): DriverHosEldState {
  return withDaysToCertify(state, driverId, chart);
}

/**
 * The two fields that are enough to find a chart. Keeping to them lets the certification loop
 * build a target for each day of its list, which a full `ChartChange` would not allow so simply.
 */
type ChartTarget = Pick<ChartChange, 'driverId' | 'chartData'>;

/**
 * The recipe returns just the fields to change, and the rest of the chart is kept. A day that the
 * driver has no chart for is inserted from `chartData.chart`; a driver who isn't held leaves the
 * state as it was.
 */
function withChart(
  state: DriverHosEldState,
  { driverId, chartData }: ChartTarget,
  recipe: (chart: HosChart) => Partial<HosChart>,
): DriverHosEldState {
  return produceStateWithChartRecipeInsertingChartIfNotFound(state, chartData.chart, driverId, recipe);
}

function withDayList(
  state: DriverHosEldState,
  list: 'shippingDocs' | 'trailerName',
  change: ChartShippingDocsUpdate | ChartTrailerUpdate,
): DriverHosEldState {
  // `list` picks both the field that is edited and the key that is written, so the two can't drift
  // apart. The edit starts from the chart that the recipe receives, which is how an addition can
  // join what the day holds: 'A, B' with 'B, C' added becomes 'A, B, C'.
  return withChart(state, change, (chart) => ({ [list]: editDayList(list, chart, change) }));
}

/** Nothing is sent for a driver whose hours the slice doesn't hold. */
function sendChartChange(
  state: DriverHosEldState,
  action: Action<ChartChange | ChartsCertification>,
  type: DriverHosChartsSyncedActionType,
): ReducerResult<DriverHosEldState> {
  // `state` has already been changed by the caller, so what is returned without a command is that
  // state and not the one from before the action.
  if (!hasDriverState(state, action.payload.driverId)) return state;
  return withSilentSideEffect(state, driverCreateUpdateChartCommand(action, type, action.payload));
}

function makeSendAnswerCommand(action: Action<CarrierEditsAnswer>): Command {
  // `uuid` goes along as the identifier of the queued entry, while `input` is all that the
  // mutation carries. Other fields of the payload, such as the collapsed edits of a team swap,
  // serve the local state and stay out of the variables.
  const { uuid, input } = action.payload;
  return makeCommand('driverHosEldReducer.driverAcceptRejectCarrierEdits', async (_getState, dispatch) => {
    dispatch(
      enqueueHosMutation(
        action,
        {
          mutation: 'BrixDriverBulkAcceptRejectCarrierEdits',
          variables: { input },
          resubscribeToQueries: ['BrixDriverHosEld'],
        },
        uuid,
      ),
    );
  });
}
