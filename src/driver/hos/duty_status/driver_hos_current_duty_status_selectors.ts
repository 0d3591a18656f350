/*
 * Works out which duty status the driver is in now, since when and for how long. A stored status
 * is first mapped through the driver's features, so a log may count as another status than the one
 * written in it. The start of the stretch is found on the same basis, and the durations and their
 * text follow from that start and the heartbeat clock.
 */
import { createSelector } from '#core/store/selectors.ts';
import { floorSeconds } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { dutyStatusEntryForDutyStatusId } from '#design_system/duty_status/duty_status_entries.ts';
import { selectDriverHosDutyStatusFeatures } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { dutyStatusIdForDutyStatusFeatures } from '#driver/hos/duty_status/duty_status_features.ts';
import { selectDriverHosCurrentHosLog, selectDriverHosLogs } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { driverHosNotificationPossibleNotificationsByStatus } from '#driver/hos/notifications/hos_notification_constants.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { DRIVING_ID, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { msToHourMin } from '#localization/duration_texts.ts';

/**
 * Without a log the driver is off duty. Features that are off change the result: a driver with
 * neither personal conveyance nor waiting time is off duty after a log of either.
 */
export const selectDriverHosCurrentDutyStatusId = createSelector(
  'selectDriverHosCurrentDutyStatusId',
  selectDriverHosCurrentHosLog,
  selectDriverHosDutyStatusFeatures,
  (log, features) => dutyStatusIdForDutyStatusFeatures(log?.dutyStatus ?? OFF_DUTY_ID, features),
);

export const selectDriverHosCurrentDutyStatusEntry = createSelector(
  'selectDriverHosCurrentDutyStatusEntry',
  selectDriverHosCurrentDutyStatusId,
  dutyStatusEntryForDutyStatusId,
);

/** Yard moves and personal conveyance don't count. */
export const selectDriverCurrentDriverIsInDrivingStatus = createSelector(
  'selectDriverCurrentDriverIsInDrivingStatus',
  selectDriverHosCurrentDutyStatusId,
  (dutyStatus) => dutyStatus === DRIVING_ID,
);

/**
 * The table is read with the mapped status, so a status that the driver lacks uses the
 * notifications of the one that stands in for it.
 */
export const selectDriverPossibleNotificationTypesInCurrentDutyStatus = createSelector(
  'selectDriverPossibleNotificationTypesInCurrentDutyStatus',
  selectDriverHosCurrentDutyStatusId,
  (dutyStatus) => driverHosNotificationPossibleNotificationsByStatus[dutyStatus],
);

/** Logs in a row that show as one status are one stretch. 0 for a driver who has never been anything but off duty. */
export const selectDriverHosCurrentDutyStatusStartMs = createSelector(
  'selectDriverHosCurrentDutyStatusStartMs',
  selectDriverHosLogs,
  selectDriverHosDutyStatusFeatures,
  selectDriverHosCurrentDutyStatusId,
  (logs, features, current) => {
    if (!logs) return 0;
    // The stretch begins after the last log that shows as another status, which needs logs sorted
    // from old to new. With ON 00:00, OFF 09:00, PC 10:00, WT 11:00 and neither feature, that log
    // is at index 0, so the stretch starts at 09:00.
    const lastOther = logs.findLastIndex(
      ({ dutyStatus = OFF_DUTY_ID }) => dutyStatusIdForDutyStatusFeatures(dutyStatus, features) !== current,
    );
    // If no log differs, the index is -1 and the first log gives the start. An empty list, or a
    // last log that differs from the current status, finds nothing here and gives 0.
    return logs[lastOther + 1]?.logAtMs ?? 0;
  },
);

/**
 * Brought down to whole seconds to match the precision of the clock from which it is subtracted.
 */
export const selectDriverHosCurrentDutyStatusStartMsWithSecondsPrecision = createSelector(
  'selectDriverHosCurrentDutyStatusStartMsWithSecondsPrecision',
  selectDriverHosCurrentDutyStatusStartMs,
  floorSeconds,
);

/**
 * May be negative when a log is dated ahead of the phone's clock; only the text below holds it at
 * 0. With a start of 0 this is the whole time since the epoch, so check the start before showing
 * it.
 */
export const selectDriverHosDurationMsInCurrentDutyStatus = createSelector(
  'selectDriverHosDurationMsInCurrentDutyStatus',
  selectDriverHosCurrentDutyStatusStartMsWithSecondsPrecision,
  selectGlobalNowMsWithSecondsPrecision,
  (startMs, nowMs) => nowMs - startMs,
);

/** Rounded up. */
export const selectDriverHosDurationMsInCurrentDutyStatusWithMinutesPrecision = createSelector(
  'selectDriverHosDurationMsInCurrentDutyStatusWithMinutesPrecision',
  selectDriverHosDurationMsInCurrentDutyStatus,
  (durationMs) => Math.ceil(durationMs / MILLISECONDS_IN_MINUTE) * MILLISECONDS_IN_MINUTE,
);

/** "03:07" */
export const selectDriverHosDurationInCurrentDutyStatusString = createSelector(
  'selectDriverHosDurationInCurrentDutyStatusString',
  selectDriverHosCurrentDutyStatusStartMsWithSecondsPrecision,
  selectDriverHosDurationMsInCurrentDutyStatus,
  // The backend's clock may be a little ahead of the phone's.
  (startMs, durationMs) => (startMs === 0 ? '' : msToHourMin(Math.max(0, durationMs), true)),
);
