import { outsideHosts } from '#connection/hosts/deployment_constants.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';

/** The public document of incidents that are still open. */
export const APP_BANNERS_STATUS_PAGE = `https://${outsideHosts.statusPage}/api/v2/incidents/unresolved.json`;

/** The code under which the status page knows each app. */
export const StatusPagesByCode: Readonly<Partial<Record<MobileAppAppId, string>>> = {
  [MobileAppAppId.driver]: 'korvane-driver-app',
  [MobileAppAppId.admin]: 'korvane-fleet-app',
};

interface Incident {
  readonly id: string;
  readonly name: string;
  readonly updated_at: string;
  readonly incident_updates: readonly {
    readonly updated_at: string;
    readonly body: string;
    readonly affected_components: readonly { readonly code: string }[];
  }[];
}

export interface Outage {
  readonly id: string;
  readonly title: string;
  readonly description: string;
}

/**
 * The outage that concerns the app: only the incident that changed last counts, and of it what its latest update says.
 * Fails where the page can't be reached or read.
 */
export async function getMostRecentlyUpdatedIncident(appId: MobileAppAppId): Promise<Outage | undefined> {
  const answer = await fetchInTime(APP_BANNERS_STATUS_PAGE);
  const { incidents } = JSON.parse(await answer.text()) as { readonly incidents: readonly Incident[] };
  const incident = latest(incidents);
  if (!incident) return undefined;
  const update = latest(incident.incident_updates);
  const code = StatusPagesByCode[appId];
  if (!code || !update?.affected_components.some((component) => component.code === code)) return undefined;
  return { id: incident.id, title: String(incident.name), description: String(update.body) };
}

function latest<T extends { readonly updated_at: string }>(entries: readonly T[]): T | undefined {
  return [...entries].sort((a, b) => Date.parse(b.updated_at) - Date.parse(a.updated_at))[0];
}
