import { afterEach, beforeEach, expect, test } from 'vitest';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { selectUnconfirmedChanges } from '#connection/queues/unconfirmed_changes_selectors.ts';
import type { FakeBackend } from '#connection/testing/fake_backend.ts';
import { installFakeBackend } from '#connection/testing/fake_backend.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { queries } from '#documents/operations.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { internalSyncStoreDemoChangeDeviceName } from '#internal/sync_store_demo/sync_store_demo_actions.ts';
import type { RunningApp } from '#test/apps/running_app.ts';
import { startApp } from '#test/apps/running_app.ts';

let phone: FakePhone;
let backend: FakeBackend;
let app: RunningApp;

const shownName = () => app.store.getState().internalSyncStoreDemo;

async function download(name: string, askedAtUptimeMs?: number) {
  const result = { device: { name } };
  app.store.dispatch(
    globalUpdateWithSubscribedState({ query: queries.BrixInternalDemoGatewayName, result, askedAtUptimeMs }),
  );
  await phone.clock.settle();
}

beforeEach(async () => {
  phone = installFakePhone({ identity: { bundleId: 'com.korvane.admin' } });
  backend = installFakeBackend(phone.http);
  app = startApp();
  await phone.clock.advance(10);
});

afterEach(async () => {
  await app.kill();
  phone.restore();
});

test('a download never takes back what the phone has changed', async () => {
  await download('old');
  expect(shownName()).toBe('old');
  const beforeMs = phone.clock.monotonicMs();

  backend.answer = () => undefined;
  app.store.dispatch(internalSyncStoreDemoChangeDeviceName('first'));
  app.store.dispatch(internalSyncStoreDemoChangeDeviceName('second'));
  await download('old');
  expect(shownName()).toBe('second');

  // The changes have arrived, but the next two downloads were asked for before that, however late they come.
  backend.answer = () => ({ output: {} });
  await phone.clock.advance(60_000);
  expect(app.store.getState().pendingActions.queues.test?.queue).toEqual([]);
  await download('old', beforeMs);
  expect(shownName()).toBe('second');
  await phone.clock.advance(1000);
  await download('old', beforeMs + 1);
  expect(shownName()).toBe('second');

  // The next download is asked for now, and holds what others have changed, also when somebody has set the clock back.
  phone.clock.setNowMs(phone.clock.nowMs() - 600_000);
  await download('renamed by somebody else');
  expect(shownName()).toBe('renamed by somebody else');
});

test('a download that changes nothing replaces nothing', async () => {
  await download('same');
  const before = app.store.getState();
  const types: unknown[] = [];
  const stop = app.store.subscribe(() => types.push(app.store.getState().internalSyncStoreDemo));
  await download('same');
  stop();
  expect(types).toEqual(['same']);
  expect(app.store.getState().internalSyncStoreDemo).toBe(before.internalSyncStoreDemo);
});

test('a change that no download has shown outlives a restart, and the others are forgotten in the end', async () => {
  const held = () => app.store.getState().pendingActions.queues.test?.recentlySucceededActions.length;
  const unconfirmed = () =>
    selectUnconfirmedChanges(app.store.getState(), QueueId.test, queries.BrixInternalDemoGatewayName).length;
  app.store.dispatch(internalSyncStoreDemoChangeDeviceName('mine'));
  await phone.clock.advance(5000);
  await app.kill();
  app = startApp();
  await phone.clock.advance(5000);
  expect([held(), unconfirmed()]).toEqual([1, 1]);

  await download('mine');
  await phone.clock.advance(5000);
  expect([held(), unconfirmed()]).toEqual([1, 0]);
  await app.kill();
  app = startApp();
  await phone.clock.advance(5000);
  expect(held()).toBe(0);

  for (const name of ['a', 'b', 'c']) {
    app.store.dispatch(internalSyncStoreDemoChangeDeviceName(name));
    await phone.clock.advance(5000);
    await download(name);
    await phone.clock.advance(700_000);
  }
  expect(held()).toBe(1);
});
