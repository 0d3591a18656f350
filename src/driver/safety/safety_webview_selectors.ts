/*
 * Builds the address of the safety web page from the cloud's URL, the driver's organization, the
 * current tab and the period of the score dashboard. The period is passed as a length in seconds
 * and an end in milliseconds, so its start is only implied.
 */
import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectGlobalCloudHttpsUrl } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { selectDriverSafetyWebviewCurrentTabName } from '#driver/routes/driver_route_params_selectors.ts';
import { DEFAULT_WEBVIEW_SAFETY_SCORE_DURATION_SECOND } from '#driver/safety/safety_score_constants.ts';
import {
  selectDriverScoreDashboardEndDateMs,
  selectDriverScoreDashboardStartDateMs,
} from '#driver/safety/score_dashboard_selectors.ts';
import { selectGlobalNowMsWithHoursPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { DriverSafetyWebviewTabName } from '#navigation/driver_paths_constants.ts';

/** With a tab's name the page shows the dashboard's period, as far as it has passed; without one, the last seven days. */
export const selectDriverSafetyWebviewUrl = createSelector(
  'selectDriverSafetyWebviewUrl',
  selectGlobalCloudHttpsUrl,
  selectDriverOrgId,
  selectDriverSafetyWebviewCurrentTabName,
  selectGlobalNowMsWithHoursPrecision,
  selectDriverScoreDashboardStartDateMs,
  selectDriverScoreDashboardEndDateMs,
  (cloudURL, orgId, tabName, nowMs, startMs, periodEndMs) => {
    const sitePage = tabName === DriverSafetyWebviewTabName.inbox ? 'driver/inbox' : 'driver';
    // The dashboard's period ends with the last millisecond of a day, which for today still lies
    // ahead, so the end is cut at the clock.
    const endMs = tabName ? Math.min(periodEndMs, nowMs) : nowMs;
    // A custom period wholly in the future now ends before it starts, and the clamp turns that
    // negative length into 0. Rounding makes up for the period's missing last millisecond:
    // 259,199,999 ms gives 259,200 seconds.
    const seconds = tabName
      ? Math.max(0, Math.round((endMs - startMs) / MILLISECONDS_IN_SECOND))
      : DEFAULT_WEBVIEW_SAFETY_SCORE_DURATION_SECOND;
    return `${cloudURL}/o/${orgId}/${sitePage}?duration=${seconds}&end_ms=${endMs}`;
  },
);
