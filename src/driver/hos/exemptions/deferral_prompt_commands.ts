/** On the day after a driver in Canada has deferred off-duty time, he is told once how much he owes. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { timeout } from '#core/time/waits.ts';
import { driverPerformHosEldCalculationsSuccess } from '#driver/hos/calculations/driver_hos_eld_calculations_actions.ts';
import { INVALIDATION_RATE } from '#driver/hos/calculations/driver_hos_eld_calculations_constants.ts';
import { selectDriverHosSummaryDeferredTimeYesterdayMs } from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { driverHosUpdateChartHosExemptionDeferralOffDutyPrompt } from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { DeferralOffDutyUpdate } from '#driver/hos/chart_changes/chart_change_types.ts';
import { makeRemarkId } from '#driver/hos/chart_changes/remark_id.ts';
import {
  selectDriverHosChartDetailForPrevDay,
  selectDriverHosChartDetailForToday,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverRequiredTotalOffDutyMs } from '#driver/hos/dials/gauge_limit_selectors.ts';
import { driverHosExemptionsConfirmDeferralOffDutyDayTwoPrompt } from '#driver/hos/exemptions/exemptions_actions.ts';
import { selectDriverHosShortHaulRulesetType } from '#driver/hos/exemptions/exemptions_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { firstToSettle, futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { ExemptionTypeDeferOffDuty } from '#hos_rules/exemption_constants.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';
import type { TranslationVariables } from '#localization/translate.ts';

/**
 * Waits for fresh hours, reads the state once, queues the alert and then marks today's chart, so
 * that a second run finds the mark and stops. It may therefore be dispatched more than once on the
 * same day.
 */
export function driverHosExemptionsShowDeferralOffDutyDayTwoPromptCommand(): Command {
  return makeCommand('driverHosExemptionsShowDeferralOffDutyDayTwoPromptCommand', async (getState, dispatch) => {
    // The day has just begun: the hours in the store are still yesterday's.
    await firstToSettle<unknown>((settled) => [
      futureAction(dispatch, driverPerformHosEldCalculationsSuccess.guard, settled),
      timeout(INVALIDATION_RATE),
    ]);
    // Read after the wait, never before it: a state taken earlier would still hold the hours of
    // yesterday. When the timeout settles first there may be no calculation yet, which is why the
    // times below are clamped at zero.
    const state = getState();
    const driverId = selectDriverCurrentDriverId(state);
    const today = selectDriverHosChartDetailForToday(state);
    // This is a length and not a flag, so a missing chart, missing metadata, null and 0 all count
    // as no deferral and end the command below.
    const hasDeferred = selectDriverHosChartDetailForPrevDay(state)?.deferralOffDutyMetadata?.deferralDurationMs;
    if (!today || !hasDeferred || today.deferralOffDutyMetadata?.dayTwoPromptShown || !driverId) return;

    // The title gives the off-duty time required today, the subtitle what was deferred yesterday.
    // A limit that is not known becomes 0 and reads as zero hours.
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        dismissOnPressMask: false,
        title: {
          id: 'hos-deferralOffDuty-dayTwoPromptTitle',
          variables: formatHoursAndMinutes(selectDriverRequiredTotalOffDutyMs(state) ?? 0),
        },
        subtitle: {
          id: 'hos-deferralOffDuty-dayTwoPromptBody',
          variables: formatHoursAndMinutes(selectDriverHosSummaryDeferredTimeYesterdayMs(state)),
        },
        buttons: [
          {
            testID: 'deferral_day_two_prompt_button',
            label: { id: 'reusable-interjection-okAllCaps' },
            color: 'primary',
            onPress() {
              // An alert outlasts a sign-out, and the next driver's chart would get this confirmation.
              if (selectDriverCurrentDriverId(getState()) !== driverId) return;
              // Goes through an action of its own, so that the time of confirmation is read when
              // the button is pressed and not when the alert was queued.
              dispatch(driverHosExemptionsConfirmDeferralOffDutyDayTwoPrompt());
            },
          },
        ],
      }),
    );
    // Written as soon as the alert is queued, without waiting for the button. If this waited for
    // the press, another run in the meantime would queue the same alert again.
    recordOnTodaysChart(state, dispatch, { DayTwoPromptShown: true });
  });
}

/**
 * Adds the time of the press to the mark that the prompt has already left. The state is read
 * afresh, since the alert may have stood for a long while.
 */
export function driverHosExemptionsConfirmDeferralOffDutyDayTwoPromptCommand(): Command {
  return makeCommand('driverHosExemptionsConfirmDeferralOffDutyDayTwoPromptCommand', async (getState, dispatch) => {
    const state = getState();
    recordOnTodaysChart(state, dispatch, {
      DayTwoPromptShown: true,
      DayTwoConfirmationMs: selectGlobalNowMsWithSecondsPrecision(state),
    });
  });
}

/**
 * Both commands write through here and pass only the metadata that they set themselves. Neither
 * makes a claim, hence the disabled exemption and the empty notes.
 */
function recordOnTodaysChart(
  state: RootState,
  dispatch: Dispatch,
  deferralOffDutyMetadata: DeferralOffDutyUpdate,
): void {
  // Chart, driver and time all come from the state that the caller passes in, so they belong to
  // the same moment.
  const chart = selectDriverHosChartDetailForToday(state);
  const driverId = selectDriverCurrentDriverId(state);
  // Without a chart for today or a driver nothing is dispatched, and no error is raised.
  if (!chart || !driverId) return;
  dispatch(
    driverHosUpdateChartHosExemptionDeferralOffDutyPrompt({
      dayStartMs: chart.startMs,
      driverId,
      chartData: { chart },
      exemptionType: ExemptionTypeDeferOffDuty,
      enabled: false,
      shortHaulType: selectDriverHosShortHaulRulesetType(state),
      remarkId: makeRemarkId(),
      notes: '',
      timeMs: selectGlobalNowMsWithSecondsPrecision(state),
      deferralOffDutyMetadata,
    }),
  );
}

/** Without a calculation the times are negative, and would read "-". */
function formatHoursAndMinutes(ms: number): TranslationVariables {
  // Eleven hours come back as "11:00" and split into hrs "11" and mins "00", which the title shows
  // as "11h 00m". A time of -1 is raised to 0 first.
  const [hrs, mins] = msToHoursMinutesString(Math.max(0, ms)).split(':');
  return { hrs, mins };
}
