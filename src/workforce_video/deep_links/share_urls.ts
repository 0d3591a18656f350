/** Links to the web dashboard. On a phone that has the app, those to a stream open there. */

import { encodeDeepLinkSearchParamData } from '#platform/deep_links/deep_link_data.ts';
import {
  DEEP_LINK_URL_SEARCH_PARAM_KEY,
  WorkforceVideoDeepLinkType_Stream,
} from '#platform/deep_links/deep_link_paths_constants.ts';
import type { ShareQueryParams } from '#workforce_video/deep_links/share_query.ts';
import { QUERY_PARAM_SCRUB_TIME_MS, writeQueryParams } from '#workforce_video/deep_links/share_query.ts';
import { PRODUCTION_WEB_ORIGIN } from '#workforce_video/streams/vision_server_urls.ts';

interface SharedPage {
  readonly orgId: number;
  readonly queryParams: ShareQueryParams;
}

/**
 * The page makers differ only in the path they pass. They leave out the host and so get the
 * production origin, while constructShareDeepLinkUrl names its own.
 */
function makeShareUrl({ orgId, queryParams }: SharedPage, path: string, hostUrl = PRODUCTION_WEB_ORIGIN): URL {
  // The path begins with a slash, so only the origin of hostUrl counts and a path in it would be
  // replaced.
  const url = new URL(`/o/${orgId}/workforce/${path}`, hostUrl);
  // An empty query leaves no question mark behind.
  url.search = String(writeQueryParams(queryParams));
  return url;
}

export function makeShareDeviceUrl(page: SharedPage & { readonly deviceId: number }): string {
  return makeShareUrl(page, `devices/${page.deviceId}`).href;
}

export function makeShareStreamUrl(page: SharedPage & { readonly streamId: number }): string {
  return makeShareUrl(page, `streams/${page.streamId}`).href;
}

export function makeShareViewUrl(page: SharedPage & { readonly viewUuid: string }): string {
  return makeShareUrl(page, `views/${page.viewUuid}`).href;
}

export function makeShareSiteStreamsUrl(page: SharedPage & { readonly siteUuid: string }): string {
  return makeShareUrl(page, `sites/${page.siteUuid}`).href;
}

/** A link to the host in use, without its cell: the receiver may be served by another one. */
export function constructShareDeepLinkUrl(moment: {
  readonly hostUrl: string;
  readonly orgId: number;
  readonly streamId: number;
  readonly seekTimeMs: number;
}): string {
  const { hostUrl, orgId, streamId, seekTimeMs } = moment;
  const url = makeShareUrl(
    { orgId, queryParams: { [QUERY_PARAM_SCRUB_TIME_MS]: seekTimeMs } },
    `streams/${streamId}`,
    hostUrl,
  );
  const labels = url.hostname.split('.');
  // For us2.cloud.korvane.example the label "cloud" has index 1, so the host becomes
  // cloud.korvane.example. A host without that label gives -1, which Math.max raises to 0 to keep
  // the whole name; slice(-1) would keep just the last label. Setting the hostname leaves the port
  // alone, so localhost:3050 stays as it is.
  url.hostname = labels.slice(Math.max(0, labels.indexOf('cloud'))).join('.');
  const type = encodeDeepLinkSearchParamData({ deepLinkType: WorkforceVideoDeepLinkType_Stream });
  // Set after the query has been written, so it stands behind the time.
  url.searchParams.set(DEEP_LINK_URL_SEARCH_PARAM_KEY, type);
  return url.href;
}
