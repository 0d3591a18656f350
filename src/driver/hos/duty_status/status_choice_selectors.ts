/*
 * Decides which statuses the viewing driver may not take at present, and whether an edit of a time
 * range amounts to taking one. A caller can use the second answer to know when the first applies
 * to an edit. Both read the store and change nothing.
 */
import { selectDriverAuthViewingDriverId } from '#accounts/driver_auth_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_OBJECT } from '#core/store/selectors.ts';
import type { DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import { goesOnWithRecordedDriving, shouldRevertToOriginalDutyStatus } from '#driver/hos/logs/log_range_edit.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverHosSettingsDayStartHour,
  selectDriverHosSettingsTimezone,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import {
  selectDriverIsPassengerOfAnotherPhone,
  selectDriverSteeringWheelDriverId,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { DRIVING_STATES } from '#hos_rules/duty_status_constants.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

/**
 * The statuses that the viewing driver may not choose as his present one, each with the text that tells him why. Every
 * way to a new status asks here.
 */
export const selectDriverHosStatusesBarredNow = createSelector(
  'selectDriverHosStatusesBarredNow',
  selectDriverAuthViewingDriverId,
  selectDriverSteeringWheelDriverId,
  selectDriverIsPassengerOfAnotherPhone,
  (driverId, wheelDriverId, isPassengerOfAnotherPhone): Readonly<Record<number, TranslationKey>> => {
    // A known driver at the wheel settles it: with driver 5 at the wheel, driver 8 rides along and
    // driver 5 does not. The other phone counts only while no one is known to be at the wheel
    // here.
    const ridesAlong = wheelDriverId === undefined ? isPassengerOfAnotherPhone : driverId !== wheelDriverId;
    // The shared empty object keeps the same identity, so readers that compare by reference see no
    // change.
    if (!ridesAlong) return EMPTY_OBJECT;
    return Object.fromEntries(
      DRIVING_STATES.map((status) => [status, 'hos-label-teamDrivingDutyStatusMutex'] as const),
    );
  },
);

/** Whether an edit reaches up to now, so that its status goes on. */
export function isChoiceOfPresentStatus(
  state: RootState,
  edit: Pick<DutyStatusRangeEdit, 'driverId' | 'dutyStatus' | 'endMs'>,
): boolean {
  const endsInThePast = shouldRevertToOriginalDutyStatus({
    endMs: edit.endMs,
    timezone: selectDriverHosSettingsTimezone(state),
    hosDayStartHour: selectDriverHosSettingsDayStartHour(state),
    nowMs: selectGlobalNowMsWithSecondsPrecision(state),
  });
  // A driver without state counts as one without logs.
  const logs = selectDriverHosEld(state).stateByDriverId[edit.driverId]?.hosLogs ?? [];
  // Reaching up to now is not enough: where recorded driving goes on after the edit, the edit's
  // status is not the one that lasts.
  return !endsInThePast && !goesOnWithRecordedDriving(logs, edit);
}
