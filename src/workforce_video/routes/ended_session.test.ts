/*
 * Signs a user in, clears her HTTP cookies, waits until the app shows the sign-in page by itself,
 * and checks that a second sign-in leads back to where she was.
 */
import '#test/apps/as_sites_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import { startSitesApp } from '#test/apps/sites_app.ts';

test('a user who has lost her session is asked to sign in, also where nothing changes that she looks at', async () => {
  const app = await startSitesApp();
  await app.signIn('vera');
  await app.pass(15_000);
  // Read before the cookies go, because app.page changes once the session has ended.
  const { page } = app;
  await cookieJars.current.clear('http');
  await app.until(() => app.page === KorvaneWorkforceVideoPaths.signinWebview, 6 * MILLISECONDS_IN_MINUTE);
  await app.signIn('vera');
  expect(app.page).toBe(page);
});
