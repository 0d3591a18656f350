/*
 * Takes the update service through its decisions and its proof of content. The earlier tests call
 * the exported functions directly, with plain values and a fixed time. The last one drives the
 * service itself over a faked network and an in-memory store: a package is offered, downloaded,
 * installed as waiting, and withdrawn before any start.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { buildRecord } from './build_record.ts';
import { deviceIdentity } from './identity.ts';
import { checkContent, mayOffer, packagesAtStart, updateService } from './update_service.ts';

// Vitest hoists this above the imports, so the service gets a map in place of the database.
// `closeAppDatabase` is left out: `runPackage` reaches it only when it has a package to run.
vi.mock('#device/storage/app_database.ts', () => {
  const rows = new Map<string, unknown>();
  const table = { put: (row: unknown, key: string) => rows.set(key, row) };
  return {
    readOne: async (_table: string, key: string) => rows.get(key),
    changeTable: async (_table: string, change: (store: typeof table) => void) => void change(table),
  };
});

const nowMs = 1_000_000_000;
const hourMs = 3_600_000;
const own = { rollbacks: {} };
const pkg = (packageHash: string, appVersion = '1.0') => ({ packageHash, appVersion, content: packageHash });
const started = (packageHash: string) => ({ ...pkg(packageHash), hasStarted: true });
const notStarted = (packageHash: string) => ({ ...pkg(packageHash), hasStarted: false });

// A waiting `b` becomes the running package but counts as not started, and `a` is kept as former
// because it had started well. If `b` is still unstarted next time, `a` returns marked as started
// and `b` gets its first rollback.
test.each([
  ['nothing was ever installed', own, own],
  [
    'a waiting package takes the place of the running one',
    { ...own, running: started('a'), waiting: pkg('b') },
    { ...own, running: notStarted('b'), former: started('a'), news: { status: 'updated', packageHash: 'b' } },
  ],
  ['a package that has started well stays', { ...own, running: started('a') }, { ...own, running: started('a') }],
  [
    'a package that never said that it has started gives way to the former',
    { ...own, running: notStarted('b'), former: pkg('a') },
    {
      running: started('a'),
      rollbacks: { b: { attempts: 1, lastAtMs: nowMs } },
      news: { status: 'rolledBack', packageHash: 'b' },
    },
  ],
  ['a new release of the app ends every package made for the last one', { ...own, running: pkg('a', '0.9') }, own],
])('at the start: %s', (_, before, after) => {
  const stored = before as Parameters<typeof packagesAtStart>[0];
  expect(packagesAtStart(stored, '1.0', nowMs)).toEqual(after);
});

test.each([
  ['a new package', own, true],
  ['the package that runs', { ...own, running: started('a') }, false],
  ['the package that waits for the restart', { ...own, waiting: pkg('a') }, false],
  ['a package rolled back an hour ago', { rollbacks: { a: { attempts: 1, lastAtMs: nowMs - hourMs } } }, true],
  ['a package rolled back just now', { rollbacks: { a: { attempts: 1, lastAtMs: nowMs - hourMs + 1 } } }, false],
  ['a package rolled back too often', { rollbacks: { a: { attempts: 3, lastAtMs: 0 } } }, false],
])('%s is offered: %s', (_, packages, expected) => {
  // The hour's limit is inclusive: 3,600,000 ms since the rollback is enough, 3,599,999 is not.
  // Two rollbacks would still pass `maxAttempts: 2`; the third ends the offers, however long ago
  // it was.
  expect(mayOffer(packages, 'a', { minIntervalHours: 1, maxAttempts: 2 }, nowMs)).toBe(expected);
});

test('only content that matches its hash, and its signature where there is a key, is accepted', async () => {
  const content = new TextEncoder().encode('a program');
  const toHex = (bytes: ArrayBuffer) => Buffer.from(bytes).toString('hex');
  const packageHash = toHex(await crypto.subtle.digest('SHA-256', content));
  // One object serves both calls: generating the key reads the curve, signing reads the hash.
  const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const { publicKey, privateKey } = await crypto.subtle.generateKey(algorithm, true, ['sign', 'verify']);
  const key = Buffer.from(await crypto.subtle.exportKey('spki', publicKey)).toString('base64');
  const signature = Buffer.from(await crypto.subtle.sign(algorithm, privateKey, content)).toString('base64');

  await checkContent(content, { packageHash });
  const changed = new TextEncoder().encode('a Program');
  await expect(checkContent(changed, { packageHash })).rejects.toThrow('does not match its hash');

  // From here on a matching hash is no longer enough. What `replace` returns runs when the test
  // ends.
  onTestFinished(buildRecord.replace({ ...buildRecord.current, updateSigningKey: key }));
  await checkContent(content, { packageHash, signature });
  await expect(checkContent(content, { packageHash })).rejects.toThrow('not signed');
  const otherHash = toHex(await crypto.subtle.digest('SHA-256', changed));
  // The hash fits the changed content, so only the signature, made over the original, can give it
  // away.
  await expect(checkContent(changed, { packageHash: otherHash, signature })).rejects.toThrow('not signed');
});

test('a package that is taken back while it waits for a start never runs', async () => {
  const service = updateService.current;
  const phone = installFakePhone();
  onTestFinished(() => phone.restore());
  const content = 'a program';
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(content));
  // An announcement for any other app version would be passed over, and nothing would be offered.
  const { nativeVersion: appVersion } = deviceIdentity.current;
  const update = { packageHash: Buffer.from(digest).toString('hex'), appVersion, downloadUrl: 'https://updates/a' };
  let latest: typeof update | null = update;
  // `latest` is read anew at each request, so setting it to null later changes the server's
  // answer.
  phone.http.answer = ({ url }) => ({
    body: url === update.downloadUrl ? content : JSON.stringify({ update: latest }),
  });
  const rollbackRetry = { minIntervalHours: 1, maxAttempts: 1 };
  service.configure({ checkUrl: 'https://updates/check', mandatoryInstallMode: 'onNextRestart', rollbackRetry });
  const found = await service.checkForUpdate('key');
  await (await found?.download(() => undefined))?.install('onNextRestart');
  // One that waits is not offered again.
  const offersWhileWaiting = await service.checkForUpdate('key');
  const isWaiting = [await service.isPackageWaiting()];
  latest = null;
  // With no update announced, the check itself removes the waiting package from the store.
  await service.checkForUpdate('key');
  isWaiting.push(await service.isPackageWaiting());
  // Nothing is left waiting or running, so `runPackage` answers false and the app's own program
  // would start.
  expect([offersWhileWaiting, isWaiting, await service.runPackage()]).toEqual([undefined, [true, false], false]);
});
