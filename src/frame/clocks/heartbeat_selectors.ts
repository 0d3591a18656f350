import { isDriverApp } from '#core/build/app_identity.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { startOfDayMs } from '#core/time/date_time.ts';
import { chooseClock, followBackendClock, getSyncedClockInfoSubheaders } from '#core/time/synced_clock_rules.ts';
import { floorHours, floorMinutes, floorSeconds } from '#core/time/time_arithmetic.ts';
import {
  findGatewayErrorMs,
  selectDriverTrueVgTimeOffsetMs,
  selectDriverVgDirectConnection,
  selectDriverVgDirectConnectionVgTimeMs,
  selectDriverVgDirectConnectionVgTimeSyncedAtLocalMs,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { selectDriverUseSyncedClockInDriverApp } from '#frame/feature_flags/driver_features_selectors.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import { selectGlobalApp } from '#frame/phone/device_info_selectors.ts';

/** The store's view of the time. It moves once a second, with the heartbeat. */

export const selectGlobalHeartbeat = createSelector('selectGlobalHeartbeat', selectState, (state) => state.heartbeat);

export const selectDriverBackendTime = createSelector(
  'selectDriverBackendTime',
  selectState,
  (state) => state.driverBackendTime,
);

export const selectDriverBackendTimeOffsetMs = createSelector(
  'selectDriverBackendTimeOffsetMs',
  selectDriverBackendTime,
  (backendTime) => backendTime.backendTimeOffsetMs,
);

export const selectDriverBackendTimetMs = createSelector(
  'selectDriverBackendTimetMs',
  selectDriverBackendTime,
  (backendTime) => backendTime.backendMs,
);

/** Device time of the last measurement. The slice's own `syncedAtLocalMs` is that of the last attempt, which may have failed. */
export const selectDriverBackendTimeSyncedAtLocalMs = createSelector(
  'selectDriverBackendTimeSyncedAtLocalMs',
  selectDriverBackendTimetMs,
  selectDriverBackendTimeOffsetMs,
  (backendMs, offsetMs) => (backendMs === undefined || offsetMs === undefined ? undefined : backendMs - offsetMs),
);

export const selectGlobalBackendAnsweredAtMs = createSelector(
  'selectGlobalBackendAnsweredAtMs',
  selectDriverBackendTime,
  (backendTime) => backendTime.answeredAtMs,
);

export const selectGlobalLastChangeMs = createSelector(
  'selectGlobalLastChangeMs',
  selectDriverBackendTime,
  (backendTime) => backendTime.lastChangeMs,
);

/** What `now()` would choose at the last heartbeat. */
export const selectDriverSyncedClock = createSelector(
  'selectDriverSyncedClock',
  selectGlobalHeartbeat,
  selectDriverUseSyncedClockInDriverApp,
  selectDriverBackendTimeSyncedAtLocalMs,
  selectDriverBackendTimeOffsetMs,
  selectDriverBackendTimetMs,
  selectDriverVgDirectConnectionVgTimeSyncedAtLocalMs,
  selectDriverTrueVgTimeOffsetMs,
  selectDriverVgDirectConnectionVgTimeMs,
  chooseClock,
);

export const selectDriverSyncedNowMs = createSelector(
  'selectDriverSyncedNowMs',
  selectDriverSyncedClock,
  (clock) => clock.syncedNowMs,
);

/**
 * How far the phone's clock is off. An error of the gateway's clock is added: no entry is dated by it, but it is a
 * malfunction all the same.
 */
export const selectDriverClockDriftMs = createSelector(
  'selectDriverClockDriftMs',
  selectDriverSyncedClock,
  selectDriverVgDirectConnection,
  ({ source, syncedNowMs, localNowMs }, link) =>
    syncedNowMs - localNowMs + (source === 'vg-wifi' ? findGatewayErrorMs(link) : 0),
);

export const selectDriverSyncedClockDevToolsSubheaders = createSelector(
  'selectDriverSyncedClockDevToolsSubheaders',
  selectDriverSyncedClock,
  getSyncedClockInfoSubheaders,
);

/** The present time in every app but the driver's, which has a feature flag for its clock. */
const selectBackendNowMs = createSelector(
  'selectGlobalBackendNowMs',
  selectGlobalHeartbeat,
  selectDriverBackendTimeSyncedAtLocalMs,
  selectDriverBackendTimeOffsetMs,
  (heartbeatMs, syncedAtLocalMs, offsetMs) => {
    const { followsBackendClock = false } = installedLogic.current;
    return followsBackendClock ? followBackendClock(heartbeatMs, syncedAtLocalMs, offsetMs) : heartbeatMs;
  },
);

const selectGlobalNowMsWithMaximumPrecision = createSelector(
  'selectGlobalNowMsWithMaximumPrecision',
  selectGlobalApp,
  selectBackendNowMs,
  selectDriverSyncedNowMs,
  (app, backendNowMs, syncedNowMs) => (isDriverApp(app) ? syncedNowMs : backendNowMs),
);

// Each selector floors the one before it, so that what reads the hour is computed again once an hour.

export const selectGlobalNowMsWithSecondsPrecision = createSelector(
  'selectGlobalNowMsWithSecondsPrecision',
  selectGlobalNowMsWithMaximumPrecision,
  floorSeconds,
);

export const selectGlobalNowMsWithMinutesPrecision = createSelector(
  'selectGlobalNowMsWithMinutesPrecision',
  selectGlobalNowMsWithSecondsPrecision,
  floorMinutes,
);

export const selectGlobalNowMsWithHoursPrecision = createSelector(
  'selectGlobalNowMsWithHoursPrecision',
  selectGlobalNowMsWithMinutesPrecision,
  floorHours,
);

/**
 * Midnight in the phone's own zone. It is computed from the minute, not from the hour: where a zone's offset has half
 * an hour, the hour may begin before midnight.
 */
export const selectGlobalStartOfCurrentDayMs = createSelector(
  'selectGlobalStartOfCurrentDayMs',
  selectGlobalNowMsWithMinutesPrecision,
  (minuteMs) => startOfDayMs(minuteMs),
);
