/*
 * Describes the state that the reducer writes and the selectors read: a link, its parsed data and
 * its status.
 */
import type { DeepLinkData } from '#platform/deep_links/deep_link_data.ts';

export interface WorkforceVideoDeepLink {
  readonly url: string;
  /**
   * Where this is undefined, the link is kept but openWaitingLink does nothing with it.
   */
  readonly data: DeepLinkData | undefined;
}

export interface WorkforceVideoDeepLinkAttempt extends WorkforceVideoDeepLink {
  /** "TRIGGERED" until it has been acted on. */
  readonly status: 'TRIGGERED' | 'NAVIGATED' | 'NOT_FOUND';
}

export interface WorkforceVideoLinksState {
  /** The latest link. */
  readonly deepLinkAttempt?: WorkforceVideoDeepLinkAttempt;
}

export const initialWorkforceVideoLinksState: WorkforceVideoLinksState = {};
