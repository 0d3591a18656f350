/** The web site's two pages for a driver, which his app shows in a web view. */

import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { msToHourMinDuration } from '#localization/duration_texts.ts';
import { findCurrentDriver } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { vehicles } from '../demo/vehicles.ts';
import { hoursSettingsOf } from '../hours/hours_settings.ts';
import { countedEventsOf, safetyReportOf } from '../scores/safety_reports.ts';
import type { CloudRoute } from '../server.ts';
import { findSession } from '../sessions.ts';
import { answerWebPage, escapeHtml } from '../web_page.ts';

const LONGEST_PERIOD_MS = 366 * MILLISECONDS_IN_DAY;

/**
 * The frame that both pages share: it checks the driver, then the period, and only then asks
 * `describe` for the content. What `describe` returns goes into the page as HTML, so it must
 * escape its own texts, as `section` does.
 */
function makePage(
  path: string,
  title: string,
  describe: (driver: Driver, range: TimeRange, timezone: string) => string,
): CloudRoute {
  return {
    method: 'GET',
    path,
    answer(request) {
      const answer = (html: string) => answerWebPage(title, html, path);
      const driver = findCurrentDriver({ session: findSession(request.headers.cookie), nowMs: request.nowMs });
      // A driver sees the pages of his own organization only. The id in the path is text, hence
      // the conversion; a wrong organization gets the same answer as no sign-in.
      if (!driver || String(driver.organizationId) !== request.params.orgId)
        return { ...answer('<p role="alert">Sign in to see this page.</p>'), status: 403 };
      // A missing end becomes 0 and is refused below, while a missing duration becomes an empty
      // period, which is allowed.
      const endMs = Number(request.query.get('end_ms'));
      const durationMs = Number(request.query.get('duration')) * MILLISECONDS_IN_SECOND;
      // The conditions are negated as a whole because a duration that is no number fails every
      // comparison, and so is refused too.
      if (!(Number.isSafeInteger(endMs) && endMs > 0 && durationMs >= 0 && durationMs <= LONGEST_PERIOD_MS)) {
        return { ...answer('<p role="alert">That is no period.</p>'), status: 400 };
      }
      // An `end_ms` of 1700000000000 with a duration of 604800 seconds, seven days, starts at
      // 1699395200000.
      const range = { startMs: endMs - durationMs, endMs };
      const { timezone } = hoursSettingsOf(driver.id);
      const days = [range.startMs, endMs].map((ms) => formatDateTime(ms, 'll', timezone)).join(' – ');
      return answer(`<p>${escapeHtml(driver.name)}<br>${days}</p>${describe(driver, range, timezone)}`);
    },
  };
}

/**
 * Escapes both texts, so callers pass plain text and never markup.
 */
function section(heading: string, text: string): string {
  return `<aside style="margin-top: 16px; padding-top: 16px"><h2>${escapeHtml(heading)}</h2>${escapeHtml(text)}</aside>`;
}

function describeScore(driver: Driver, range: TimeRange): string {
  const report = safetyReportOf(driver, range);
  if (report.drivingTimeMs === 0) return section('No score', 'You did not drive in this period.');
  return [
    section('Safety score', `${report.safetyPercent} of 100`),
    section('Safety events', String(report.displayedTotalHarshEvents)),
    section('Over the speed limit', msToHourMinDuration(report.overSpeedLimitMs)),
    section('Driven', msToHourMinDuration(report.drivingTimeMs)),
  ].join('');
}

/**
 * The events come for the whole organization and are narrowed to this driver. A label such as
 * "HarshBrake" is shown as "Harsh Brake": a space goes between a small letter and the capital
 * after it.
 */
function describeInbox(driver: Driver, range: TimeRange, timezone: string): string {
  const rows = countedEventsOf(driver.organizationId, range)
    .filter(({ driverId }) => driverId === driver.id)
    .map(({ behaviorLabels, eventMs, deviceId }) =>
      section(
        behaviorLabels.map(({ labelType }) => labelType.replace(/(?<=[a-z])(?=[A-Z])/g, ' ')).join(', '),
        `${formatDateTime(eventMs, 'lll', timezone)}, ${vehicles.get(deviceId).name}`,
      ),
    );
  // Without events the joined text is empty, and the notice takes its place.
  return rows.join('') || section('No events', 'There were none in this period.');
}

export const routes: readonly CloudRoute[] = [
  makePage('/o/:orgId/driver', 'My safety', describeScore),
  makePage('/o/:orgId/driver/inbox', 'My events', describeInbox),
];
