/*
 * Runs the app through restarts to check what becomes of links and push registrations. The first
 * test taps a notification after a restart, and the second lets one user's session end before
 * another signs in. Both move time on with app.pass, so work that is due has run before the next
 * step.
 */
import '#test/apps/as_sites_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import type { PushOptions } from '#device/notifications/push_client.ts';
import { deviceLinks } from '#device/system/links.ts';
import { pushRegistrations } from '#local/cloud/push_messages.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { watchIncomingLinks } from '#platform/deep_links/incoming_links_commands.ts';
import { mockCodepushRemotePackage } from '#platform/script_updates/codepush_state.ts';
import { startSitesApp } from '#test/apps/sites_app.ts';
import {
  workforceVideoLinksSetDeepLinkTriggered,
  workforceVideoReceiveLink,
} from '#workforce_video/deep_links/links_actions.ts';

test('after a restart a tapped message still opens, and all go on coming to the phone that has them', async () => {
  const app = await startSitesApp();
  const configurations: PushOptions[] = [];
  // Keeps each configuration the app gives and registers at once as 'tablet', so every start of
  // the app announces that token.
  app.phone.push.configure = (given) => {
    configurations.push(given);
    void given.onRegister({ token: 'tablet' });
  };
  await app.signIn('ines');
  const [own] = pushRegistrations.all();
  if (!own) throw new Error('The tablet has not registered');
  // The registration now belongs to another token, and the expectation at the end shows that the
  // restart doesn't take it back.
  pushRegistrations.put({ ...own, token: 'phone' });
  // Emptied so that the tap below goes to a handler configured after the restart, not to one from
  // before it.
  configurations.length = 0;
  await app.restart();
  await app.pass(15_000);
  // The link needn't be a real URL, as the test only follows its text into the triggered action.
  configurations.at(-1)?.onNotification?.({ userInteraction: true, data: { link: 'to a stream' } });
  await app.pass(0);
  expect(app.actions.findLast(workforceVideoLinksSetDeepLinkTriggered.guard)?.payload.url).toBe('to a stream');
  expect(pushRegistrations.all().map(({ token }) => token)).toEqual(['phone']);
});

test('the link of a user whose session has ended doesn’t open for the next one, whom an update restarts', async () => {
  const app = await startSitesApp();
  await app.signIn('ines');
  await app.pass(5000);
  endSession(lastSessionOf(app.line.id));
  // Plays the URL the app was opened with. It stays readable across restarts until
  // forgetInitialUrl clears it, hence the null expected at the end.
  let link: string | null = 'to a stream';
  const restore = deviceLinks.replace({
    ...deviceLinks.current,
    readInitialUrl: async () => link,
    forgetInitialUrl: () => {
      link = null;
    },
  });
  onTestFinished(restore);
  await app.restart();
  const receive = (url: string) => app.dispatch(workforceVideoReceiveLink(url));
  const stop = watchIncomingLinks(app.store, receive, (error) => {
    throw error;
  });
  await app.pass(10_000);
  // Offered just before paul signs in, so that the update's restart falls into his session. A link
  // still remembered then could be read again as his.
  app.phone.offeredPackage = {
    ...mockCodepushRemotePackage,
    download: async () => ({ ...mockCodepushRemotePackage, install: async () => undefined }),
  };
  await app.signIn('paul');
  await app.pass(10_000);
  stop();
  expect([app.phone.restarts, link]).toEqual([1, null]);
});
