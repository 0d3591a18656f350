/*
 * Defines the actions that take a deep link through its life in the store, and turns a raw URL
 * into the first of them. workforceVideoReceiveLink parses the URL and puts it, together with its
 * data, into the triggered action. The navigated and not-found actions carry no payload, because
 * they only settle the link that the state already holds.
 */
import type { Action } from '#core/store/actions.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import { extractURLDeepLinkDataWithDefaults } from '#platform/deep_links/deep_link_data.ts';
import { WorkforceVideoDeepLinkType_Stream } from '#platform/deep_links/deep_link_paths_constants.ts';
import type { WorkforceVideoDeepLink } from '#workforce_video/deep_links/links_state.ts';

export const workforceVideoLinksSetDeepLinkTriggered = makeSimpleActionCreator<WorkforceVideoDeepLink>(
  'WORKFORCE_VIDEO_LINKS_SET_DEEP_LINK_TRIGGERED',
);
export const workforceVideoLinksSetDeepLinkNavigated = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_LINKS_SET_DEEP_LINK_NAVIGATED',
);
export const workforceVideoLinksSetDeepLinkNotFound = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_LINKS_SET_DEEP_LINK_NOT_FOUND',
);

/** A link that doesn't say what it is about is a stream's. */
export function workforceVideoReceiveLink(url: string): Action<WorkforceVideoDeepLink> {
  // The type is the sole default, so ids that the URL lacks stay absent and the link ends on "Page
  // not found".
  const data = extractURLDeepLinkDataWithDefaults(url, {
    decodedSearchParamData: { deepLinkType: WorkforceVideoDeepLinkType_Stream },
    pathData: {},
    searchParamData: {},
  });
  return workforceVideoLinksSetDeepLinkTriggered({ url, data });
}
