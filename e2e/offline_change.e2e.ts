/*
 * Takes one rename made without a network through its whole life: on the page, on the disk, across
 * a restart and into the cloud. Two phones load the same built script in place of the app's own
 * and sign in as different people, then one of them loses its network and renames. The name must
 * reach the disk before the page is left, return when the app is opened again, and be missing from
 * the cloud until the network is back. At the end the second phone has to show it, and the cloud
 * must list it once.
 */
import type { APIRequestContext } from 'playwright-core';
import { beforeAll, expect } from 'vitest';
import { internalSyncStoreDemoDeviceId } from '#connection/live_queries/sync_store_demo_constants.ts';
import { App } from '#core/build/app_identity.ts';
import { buildPage } from './built_page.ts';
import type { DemoGateway } from './demo_gateway_page.tsx';
import type { TestPhone } from './phone.ts';
import { phoneTest } from './phone.ts';
import type { WebUser } from './web_users.ts';
import { ines, paul, signIn } from './web_users.ts';

/** What the page defines. */
declare const demoGateway: DemoGateway;

let script: string;
beforeAll(async () => {
  ({ script } = await buildPage('demo_gateway_page.tsx'));
});

/** Only a page that the program itself serves may open sockets to it, so its script is replaced and nothing else. */
async function openApp({ page, open }: TestPhone): Promise<void> {
  // The route has to stand before the page is opened, or the program's own script would load.
  // Opening a second time adds another handler, and Playwright takes the newer one, which serves
  // the same script.
  await page.route('**/assets/app-*.js', (route) => route.fulfill({ contentType: 'text/javascript', body: script }));
  await open(App.manualEntry);
  await page.waitForFunction(() => 'demoGateway' in globalThis);
}

async function signInAndLoad({ page }: TestPhone, user: WebUser): Promise<void> {
  await signIn(page, user);
  // Being signed in does not yet mean that a name has been loaded, and the test later compares
  // names.
  await page.waitForFunction(() => demoGateway.isSignedIn() && demoGateway.readName() !== null);
}

/** Asks the cloud itself, without a phone in between. */
async function readRenamings(request: APIRequestContext): Promise<readonly string[]> {
  // Requests of a page share their cookies with its browser context, so this sign-in carries over
  // to the two calls below. The test also calls this while the app's network is switched off.
  await request.post('/signin', { form: { ...ines } });
  const { csrf_token: token } = await (await request.get('/r/auth/csrf')).json();
  const query = 'query Renamings($id:int64!){device(id:$id){renamings{name}}}';
  const data = { query, variables: { id: internalSyncStoreDemoDeviceId }, extensions: {} };
  const answer = await request.post('/r/graphql', { data, headers: { 'X-Csrf-Token': token } });
  const { output } = await answer.json();
  return output.device.renamings.map(({ name }: { name: string }) => name);
}

/** Runs in the page: all that the app has stored. */
function readDisk(bundleId: string): Promise<string> {
  // Playwright sends this function to the page as source, so it can use nothing but its argument
  // and the page's globals.
  return new Promise((resolve) => {
    const opening = indexedDB.open(bundleId);
    opening.onsuccess = () => {
      const reading = opening.result.transaction('values').objectStore('values').getAll();
      reading.onsuccess = () => resolve(JSON.stringify(reading.result));
      // IndexedDB lets a running transaction finish before the connection closes, so the read
      // above still gets its answer.
      opening.result.close();
    };
  });
}

phoneTest(
  'a change made offline survives the app, arrives once, and another phone sees it without being touched',
  async ({ phone, otherPhone }) => {
    // The time sets this name apart from those of earlier runs, which a world that is kept may
    // still list.
    const name = `Truck ${Date.now()}`;
    await Promise.all([openApp(phone), openApp(otherPhone)]);
    await Promise.all([signInAndLoad(phone, ines), signInAndLoad(otherPhone, paul)]);

    await phone.setFaults(App.manualEntry, { noNetwork: true });
    // Renaming and reading happen in one turn of the page, so the new name must show at once,
    // without waiting for a disk or an answer.
    const shown = await phone.page.evaluate((given) => {
      demoGateway.rename(given);
      return demoGateway.readName();
    }, name);
    expect(shown).toBe(name);
    // Leaving the page before the name is stored would lose the change.
    await expect.poll(() => phone.page.evaluate(readDisk, App.manualEntry)).toContain(name);
    // The app is ended without a warning.
    await phone.page.goto('about:blank');
    await openApp(phone);
    await phone.page.waitForFunction((given) => demoGateway.readName() === given, name);
    expect(await readRenamings(phone.page.request)).not.toContain(name);

    await phone.setFaults(App.manualEntry, { noNetwork: false });
    // A live query rests for 10 seconds between two runs.
    await otherPhone.page.waitForFunction((given) => demoGateway.readName() === given, name);
    // Filtering instead of searching reveals a change that was sent twice: it would give two equal
    // names and fail.
    expect((await readRenamings(phone.page.request)).filter((renamed) => renamed === name)).toEqual([name]);
    expect(await phone.page.evaluate(() => demoGateway.readName())).toBe(name);
  },
);
