/*
 * Carries out what the lock's reducer can't do itself: navigating, comparing a typed PIN, showing
 * a dialog, dropping alerts and holding back push messages. Each command reads the state when it
 * runs and acts through dispatch or a device service. None of them changes the PIN; a correct
 * attempt only dispatches the unlock action, and the reducer clears the PIN in answer to that.
 */
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { globalDismissBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { pushClient } from '#device/notifications/push_client.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import {
  driverNavToHosDotInspectionPageDate,
  driverSetHosLogSelectedDate,
} from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { selectDriverHosDotInspectionIsSelectedDateShown } from '#driver/roadside_inspection/inspected_days_selectors.ts';
import { driverHosRoadsideInspectionLockScreenUnlock } from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import {
  inspectionReportPages,
  selectDriverHosDotInspectionIsLocked,
  selectDriverHosDotInspectionLockScreenPin,
} from '#driver/roadside_inspection/lock/lock_screen_selectors.ts';
import { translate } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import { selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';

/**
 * Prefix for the names of the commands. What follows it is mostly the action that the reducer
 * answers with the command.
 */
const REDUCER = 'driverHosRoadsideInspectionLockScreenReducer';

export const leaveInspectionCommand = makeCommand(
  `${REDUCER}.driverHosRoadsideInspectionNavigateAway`,
  async (getState, dispatch) => {
    dispatch(
      selectDriverHosDotInspectionIsLocked(getState())
        ? globalNavigate(KorvaneDriverPaths.hosDotInspectionLockScreenOpen)
        : globalPopNavigationTo(KorvaneDriverPaths.hosHome),
    );
  },
);

export const returnToInspectionCommand = makeCommand(
  `${REDUCER}.driverHosRoadsideInspectionReturnToReport`,
  async (getState, dispatch) => {
    // This snapshot serves for the history and today's date. The check at the end calls getState()
    // again, because the dispatches in between may have changed the selected day.
    const state = getState();
    // Searches from the end of the history, so if both report pages are in it, the one nearest the
    // end is chosen.
    const report = selectGlobalNavigatorHistory(state)
      .keys()
      .findLast((path) => inspectionReportPages.includes(path));
    const today = selectDriverHosTodayChartCivilDate(state);
    // Pops to the report if the history has one, and otherwise opens it on today. With neither a
    // report nor a date, there is no navigation.
    if (report) dispatch(globalPopNavigationTo(report));
    else if (today) dispatch(driverNavToHosDotInspectionPageDate(today));
    // The officer reads on where he was. But the sign-out's "review" selects a day of its own, which may be older than
    // he may see.
    if (!selectDriverHosDotInspectionIsSelectedDateShown(getState())) dispatch(driverSetHosLogSelectedDate(today));
  },
);

/**
 * A function rather than a constant like the other commands, because the typed PIN comes with the
 * action.
 */
export function makeAttemptPinCommand(pin: string): Command {
  return makeCommand(`${REDUCER}.driverHosRoadsideInspectionLockScreenAttemptPin`, async (getState, dispatch) => {
    const state = getState();
    // Both sides are strings, so leading zeros count: '0123' and '123' are different.
    if (pin === selectDriverHosDotInspectionLockScreenPin(state))
      return dispatch(driverHosRoadsideInspectionLockScreenUnlock());
    // The language is looked up in the state because a command has no `translate` prop as a
    // component does.
    const language = selectDriverLanguage(state);
    alertDialogs.current.show({
      title: translate(language, 'roadside-error-incorrectPin'),
      message: translate(language, 'roadside-error-incorrectPinDetail'),
      returnsToField: true,
    });
  });
}

/**
 * The home page is not among the pages that show within the lock, so this relies on the reducer
 * clearing the PIN for the same action.
 */
export const unlockInspectionCommand = makeCommand(
  `${REDUCER}.driverHosRoadsideInspectionLockScreenUnlock`,
  async (_getState, dispatch) => dispatch(globalPopNavigationTo(KorvaneDriverPaths.hosHome)),
);

/** A message from the office would lie over the report, in full. */
export const holdBackPushMessagesCommand = makeCommand(`${REDUCER}.holdBackPushMessages`, async () =>
  pushClient.current.holdBack(),
);

/**
 * Passes true where the command for the sign-out passes false: here the driver is still the one
 * the messages were meant for.
 */
export const showPushMessagesCommand = makeCommand(`${REDUCER}.showPushMessages`, async () =>
  pushClient.current.endHoldingBack(true),
);

/**
 * The alerts behind the lock were meant for the driver who has gone. The last goes first, so that none comes to the
 * front and sounds.
 */
export const dropAlertsBehindLockCommand = makeCommand(
  `${REDUCER}.globalResetStateOnSignout`,
  async (getState, dispatch) => {
    // Keeps the alerts without a passesLockAs value. From a queue of A, B and C where only B has
    // one, A and C are left, and the loop dismisses C and then A.
    const waiting = selectGlobalBlockingAlertAlertsQueue(getState()).filter(({ passesLockAs }) => !passesLockAs);
    for (const { id } of waiting.toReversed()) dispatch(globalDismissBlockingAlert(id));
    pushClient.current.endHoldingBack(false);
  },
);
