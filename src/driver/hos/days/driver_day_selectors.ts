import { createSelector } from '#core/store/selectors.ts';
import { startOfDayMs } from '#core/time/date_time.ts';
import { selectDriverHosHasDownloadedState } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverHosSettingsTimezone } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';

/** Midnight in the zone in which the driver's logs are kept; absent until it is known. */
export const selectGlobalStartOfCurrentDayMsInDriverTimezone = createSelector(
  'selectGlobalStartOfCurrentDayMsInDriverTimezone',
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverHosHasDownloadedState,
  selectDriverHosSettingsTimezone,
  (minuteMs, hasDownloadedState, timezone) =>
    hasDownloadedState && timezone ? startOfDayMs(minuteMs, timezone) : undefined,
);
