import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { floorSeconds } from '#core/time/time_arithmetic.ts';
import {
  selectDriverHosSummaryCycleTimeRemainingMs,
  selectDriverHosSummaryCycleTwoTimeRemainingMs,
  selectDriverHosSummaryDailyDriveTimeRemainingMs,
  selectDriverHosSummaryDailyOnDutyTimeRemainingMs,
  selectDriverHosSummaryDailyRemainingUntilStartOfOffDutyRemainingMs,
  selectDriverHosSummaryDayTwoConsecutiveRestTimeRemainingMs,
  selectDriverHosSummaryDriveTimeRemainingMs,
  selectDriverHosSummaryOnDutyTimeRemainingMs,
  selectDriverHosSummaryShiftTimeRemainingMs,
  selectDriverHosSummaryTimeRemainingMsUntilCycleMandatoryConsecutiveRest,
  selectDriverHosSummaryTimeUntilBreakMs,
  selectDriverHosSummaryTwoDayDriveTimeRemainingMs,
  selectDriverHosSummaryTwoDayRestTimeRemainingMs,
  selectDriverHosTimeSinceLastEldCalculationMs,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { selectDriverHosRestbreakEveryNDaysEnabled } from '#driver/hos/calculations/hos_calculation_inputs_selectors.ts';
import {
  selectDriverHosCurrentDutyStatusId,
  selectDriverPossibleNotificationTypesInCurrentDutyStatus,
} from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverHosUtilityExemptionEnabledForTodayChart } from '#driver/hos/exemption_eligibility/claimed_exemptions_selectors.ts';
import type { DriverHosNotificationsState } from '#driver/hos/notifications/driver_hos_notifications_state.ts';
import {
  hosNotificationTimeFields,
  noShownViolations,
} from '#driver/hos/notifications/driver_hos_notifications_state.ts';
import type { DriverHosNotificationDisplayType } from '#driver/hos/notifications/hos_notification_constants.ts';
import {
  DriverHosNotificationType,
  hosNotificationTypes,
} from '#driver/hos/notifications/hos_notification_constants.ts';
import { getViolationTimeMs, getWarningTimeMs } from '#driver/hos/notifications/hos_notification_times.ts';
import { selectDriverHosRestbreakEnabled } from '#driver/hos/rules/rest_break_selectors.ts';
import { selectDriverHosEldIsInOldQueryWindow } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverHosSettingsEldExempt } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverOrgHasHosEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverHasDisableDriverAppHOSViolationWarningNotifications } from '#frame/feature_flags/driver_features_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';

export const selectDriverHosNotificationsState = createSelector(
  'selectDriverHosNotificationsState',
  selectState,
  (state) => state.driverHosNotifications,
);

/** A violation that still holds is shown once more after a restart. */
export const selectDriverPersistableHosNotifications = createSelector(
  'selectDriverPersistableHosNotifications',
  selectDriverHosNotificationsState,
  (slice): DriverHosNotificationsState => ({ ...slice, ...noShownViolations }),
);

export const selectDriverIsShowingHosNotifications = createSelector(
  'selectDriverIsShowingHosNotifications',
  selectDriverHosNotificationsState,
  (slice) => slice.isSchedulingShowingHosNotifications,
);

export const selectDriverHasStoredHosNotifications = createSelector(
  'selectDriverHasStoredHosNotifications',
  selectDriverHosNotificationsState,
  (slice) => hosNotificationTimeFields.some((field) => slice[field] !== null),
);

const restingStatuses: readonly DutyStatusId[] = [OFF_DUTY_ID, SLEEPER_ID, PERSONAL_CONVEYANCE_ID];
const leavingStatuses: readonly DriverAuthStatus[] = [DriverAuthStatus.signingOut, DriverAuthStatus.signedOut];

export const selectDriverShouldShowHosNotifications = createSelector(
  'selectDriverShouldShowHosNotifications',
  selectDriverHasDisableDriverAppHOSViolationWarningNotifications,
  selectDriverOrgHasHosEnabled,
  selectDriverHosCurrentDutyStatusId,
  selectDriverHosSettingsEldExempt,
  selectDriverHosUtilityExemptionEnabledForTodayChart,
  selectDriverHosEldIsInOldQueryWindow,
  selectDriverAuthState,
  (isDisabled, hasHos, dutyStatus, isEldExempt, isUtilityExempt, isInOldWindow, authStatus) =>
    Boolean(hasHos) &&
    !(isDisabled || isEldExempt || isUtilityExempt || isInOldWindow) &&
    !restingStatuses.includes(dutyStatus) &&
    !leavingStatuses.includes(authStatus),
);

interface Clock {
  readonly selectRemainingMs: (state: RootState) => number | undefined;
  readonly selectIsEnabled: (state: RootState) => unknown;
}

const general = (selectRemainingMs: Clock['selectRemainingMs']): Clock => ({
  selectRemainingMs,
  selectIsEnabled: () => true,
});
const canadian = (selectRemainingMs: Clock['selectRemainingMs']): Clock => ({
  selectRemainingMs,
  selectIsEnabled: selectDriverHosRestbreakEveryNDaysEnabled,
});
/**
 * A clock whose selector stands still between two calculations. Counted from now, its end would move with each wait for
 * the phone, and a warning that has shown already would show again.
 */
const canadianStanding = (selectStoredMs: Clock['selectRemainingMs']) =>
  canadian((state) => {
    const storedMs = selectStoredMs(state);
    if (storedMs === undefined || storedMs < 0) return storedMs;
    return Math.max(storedMs - selectDriverHosTimeSinceLastEldCalculationMs(state), 0);
  });

const Type = DriverHosNotificationType;
const clocks: Readonly<Record<DriverHosNotificationType, Clock>> = {
  [Type.RestbreakEveryNDays]: canadianStanding(selectDriverHosSummaryTimeRemainingMsUntilCycleMandatoryConsecutiveRest),
  [Type.Restbreak]: {
    selectRemainingMs: selectDriverHosSummaryTimeUntilBreakMs,
    selectIsEnabled: selectDriverHosRestbreakEnabled,
  },
  [Type.ShiftDriving]: general(selectDriverHosSummaryDriveTimeRemainingMs),
  [Type.Shift]: general(selectDriverHosSummaryShiftTimeRemainingMs),
  [Type.ShiftOnDuty]: canadian(selectDriverHosSummaryOnDutyTimeRemainingMs),
  [Type.Cycle]: general(selectDriverHosSummaryCycleTimeRemainingMs),
  [Type.CycleTwo]: canadianStanding(selectDriverHosSummaryCycleTwoTimeRemainingMs),
  [Type.DailyOnDuty]: canadian(selectDriverHosSummaryDailyOnDutyTimeRemainingMs),
  [Type.DailyDrive]: canadian(selectDriverHosSummaryDailyDriveTimeRemainingMs),
  [Type.DailyOffDuty]: canadianStanding(selectDriverHosSummaryDailyRemainingUntilStartOfOffDutyRemainingMs),
  [Type.TwoDayRest]: canadianStanding(selectDriverHosSummaryTwoDayRestTimeRemainingMs),
  [Type.TwoDayDrive]: canadianStanding(selectDriverHosSummaryTwoDayDriveTimeRemainingMs),
  [Type.DayTwoConsecutiveRest]: canadianStanding(selectDriverHosSummaryDayTwoConsecutiveRestTimeRemainingMs),
};

/**
 * When the warning and the violation of one clock are due. Either time may lie in the past, and is null where there is
 * nothing to tell.
 */
export interface HosDueTimes extends Readonly<Record<DriverHosNotificationDisplayType, number | null>> {
  readonly remainingMs: number | undefined;
}

export const selectDriverNewHosDueTimes = createSelector(
  'selectDriverNewHosDueTimes',
  selectState,
  (state): ReadonlyMap<DriverHosNotificationType, HosDueTimes> =>
    new Map(hosNotificationTypes.map((type) => [type, readDueTimes(state, type)])),
);

function readDueTimes(state: RootState, type: DriverHosNotificationType): HosDueTimes {
  const { selectRemainingMs, selectIsEnabled } = clocks[type];
  const remainingMs = selectRemainingMs(state);
  const nowMs = selectGlobalNowMsWithSecondsPrecision(state);
  const isRunning = selectIsEnabled(state) && selectDriverPossibleNotificationTypesInCurrentDutyStatus(state).has(type);
  // A clock that has run out stands at 0. Below that, its rule doesn't apply.
  if (!isRunning || !nowMs || remainingMs === undefined || remainingMs < 0) {
    return { remainingMs, warning: null, violation: null };
  }
  const wholeMs = floorSeconds(remainingMs);
  return {
    remainingMs,
    warning: remainingMs > 0 ? getWarningTimeMs(nowMs, wholeMs) : null,
    violation: getViolationTimeMs(nowMs, wholeMs),
  };
}
