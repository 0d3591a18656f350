import type { Page } from 'playwright-core';
import { buildPage, openBuiltPage } from '../built_page.ts';
import { ines } from '../web_users.ts';

/**
 * Without this permission and the browser's flag, a machine that has loopback alone gathers no candidate, and no offer
 * ever leaves.
 */
export function allowPeerConnections(page: Page): Promise<void> {
  return page.context().grantPermissions(['camera', 'microphone']);
}

/** Opens `livestream_page.tsx`, signed in as the haulier's administrator. */
export async function openLivestreamPage(page: Page): Promise<void> {
  await allowPeerConnections(page);
  await page.request.post('/signin', { form: { ...ines } });
  await openBuiltPage(page, await buildPage('fleet/livestream_page.tsx'));
}
