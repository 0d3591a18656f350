import '../../../test/apps/as_sites_app.ts';
import { expect, test } from 'vitest';
import type { PushOptions } from '#device/notifications/push_client.ts';
import { workforceVideoLinksSetDeepLinkTriggered } from '#workforce_video/deep_links/links_actions.ts';
import { pushRegistrations } from '../../../local/cloud/push_messages.ts';
import { startSitesApp } from '../../../test/apps/sites_app.ts';

test('after a restart a tapped message still opens, and all go on coming to the phone that has them', async () => {
  const app = await startSitesApp();
  const configurations: PushOptions[] = [];
  app.phone.push.configure = (given) => {
    configurations.push(given);
    void given.onRegister({ token: 'tablet' });
  };
  await app.signIn('ines');
  const [own] = pushRegistrations.all();
  if (!own) throw new Error('The tablet has not registered');
  pushRegistrations.put({ ...own, token: 'phone' });
  configurations.length = 0;
  await app.restart();
  await app.pass(15_000);
  configurations.at(-1)?.onNotification?.({ userInteraction: true, data: { link: 'to a stream' } });
  await app.pass(0);
  expect(app.actions.findLast(workforceVideoLinksSetDeepLinkTriggered.guard)?.payload.url).toBe('to a stream');
  expect(pushRegistrations.all().map(({ token }) => token)).toEqual(['phone']);
});
