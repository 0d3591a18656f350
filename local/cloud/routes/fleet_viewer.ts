/** The page behind a shared link. It asks for no sign-in: the token is the right. */

import { formatDateTime } from '#core/time/date_time.ts';
import type { VehicleReading } from '../../fleet/legs.ts';
import { worldNowMs } from '../../world_clock.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';
import { formatPlace } from '../map/place_names.ts';
import { engineActivityOf, lastReportOf } from '../map/reports.ts';
import type { CloudRoute } from '../server.ts';
import type { ViewerToken } from '../vehicle_details/viewer_tokens.ts';
import { findViewerToken } from '../vehicle_details/viewer_tokens.ts';
import { answerWebPage, escapeHtml } from '../web_page.ts';

/**
 * The refresh header takes seconds. Each reload looks the token up again, so an open page turns
 * into the 404 page once its token is no longer found.
 */
const RELOAD_SECONDS = 30;

/**
 * The keys are the answers of engineActivityOf, the values what the reader sees.
 */
const activityNames = { on: 'Driving', idle: 'Idling', off: 'Parked' } as const;

export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: '/o/:orgId/fleet/viewer/:token',
    answer({ params, path }) {
      const token = findViewerToken(Number(params.orgId), params.token ?? '', worldNowMs());
      // Without a token there is no lookup. A token whose vehicle is not found ends in the same
      // 404 page as a wrong token, so the reader can't tell the cases apart.
      const vehicle = token && vehicles.find(token.vehicleId);
      if (!vehicle) {
        const html = '<p>It has expired, or was never right. Ask its sender for a new one.</p>';
        return { ...answerWebPage('This link shows nothing', html, path), status: 404 };
      }
      // An empty description falls back to the vehicle's name, hence "||" and not "??". The title
      // is escaped here, while describe returns finished markup whose names are already escaped.
      const page = answerWebPage(escapeHtml(token.description || vehicle.name), describe(vehicle, token), path);
      // The page's own headers are spread first and kept. The referrer policy stops the browser
      // from passing on this address, which contains the token.
      return {
        ...page,
        headers: { ...page.headers, refresh: String(RELOAD_SECONDS), 'referrer-policy': 'no-referrer' },
      };
    },
  },
];

/**
 * An expiration of null means that the link has no end, and the sentence about it is left out.
 */
function describe(vehicle: Vehicle, { expirationAtMs }: ViewerToken): string {
  const report = lastReportOf(vehicle, worldNowMs());
  const place = report ? describePlace(report) : '<p>It has not reported a position yet.</p>';
  const until = expirationAtMs === null ? '' : ` This link works until ${formatUtc(expirationAtMs)}.`;
  return `${place}<aside>The live location of ${escapeHtml(vehicle.name)}.${until}</aside>`;
}

function describePlace(report: VehicleReading): string {
  // A speed of 54.6 reads " at 55 mph"; at zero the text names the activity alone.
  const speed = report.speedMph > 0 ? ` at ${Math.round(report.speedMph)} mph` : '';
  return `<h2>${escapeHtml(formatPlace(report))}</h2>
    <p>${activityNames[engineActivityOf(report)]}${speed}</p>
    <p>${report.latitude.toFixed(5)}, ${report.longitude.toFixed(5)}</p>
    <p>Reported on ${formatUtc(report.atMs)}</p>`;
}

function formatUtc(ms: number): string {
  return formatDateTime(ms, 'MMM D, YYYY, HH:mm z', 'UTC');
}
