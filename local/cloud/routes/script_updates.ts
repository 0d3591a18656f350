/*
 * Tells an app whether a newer script has been published for it, and hands out that script. The
 * check finds the latest update for the app and organization in the deployment key, and answers
 * with a download address. That address leads back to the second route, which finds the script by
 * the update's id.
 */
import { BASE_DOMAIN } from '#connection/hosts/deployment_constants.ts';
import type { PublishedUpdate } from '../script_updates.ts';
import { publishedUpdates } from '../script_updates.ts';
import type { CloudRoute } from '../server.ts';

const basePath = '/r/brix/v0.1/public/codepush';

/** The key names an app and an organization as JSON; any other has no updates. */
function findLatestUpdate(deploymentKey: string): PublishedUpdate | undefined {
  // An empty key fails to parse, and the JSON text null fails to destructure; both end in the
  // catch.
  try {
    const { app, org_id } = JSON.parse(deploymentKey);
    // The last match wins, so the list must run from old to new. The comparison is strict: an
    // org_id of "7" doesn't match the number 7.
    return publishedUpdates.all().findLast(({ appId, organizationId }) => appId === app && organizationId === org_id);
  } catch {
    return undefined;
  }
}

export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: `${basePath}/update_check`,
    answer({ query }) {
      const latest = findLatestUpdate(query.get('deploymentKey') ?? '');
      // An app that already runs the latest update sends its id as packageHash and gets null, as
      // does one without updates.
      const update =
        latest && latest.id !== query.get('packageHash')
          ? {
              packageHash: latest.id,
              appVersion: query.get('appVersion'),
              downloadUrl: `https://cloud.${BASE_DOMAIN}${basePath}/packages/${latest.id}`,
            }
          : null;
      return { headers: { 'content-type': 'application/json' }, body: JSON.stringify({ update }) };
    },
  },
  {
    method: 'GET',
    path: `${basePath}/packages/:hash`,
    answer({ params: { hash = '' } }) {
      const body = publishedUpdates.find(hash)?.content;
      // Compared with undefined, so that an empty script would still be served.
      if (body === undefined) return { status: 404 };
      // The length counts bytes, not characters: "é" is one character but two bytes.
      return { headers: { 'content-type': 'text/javascript', 'content-length': Buffer.byteLength(body) }, body };
    },
  },
];
