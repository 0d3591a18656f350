import { afterEach, beforeEach, expect, test } from 'vitest';
import type { FakeBackend } from '#connection/testing/fake_backend.ts';
import { installFakeBackend } from '#connection/testing/fake_backend.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { queries } from '#documents/operations.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { internalSyncStoreDemoChangeDeviceName } from '#internal/sync_store_demo/sync_store_demo_actions.ts';
import type { RunningApp } from '../../../test/apps/running_app.ts';
import { startApp } from '../../../test/apps/running_app.ts';

let phone: FakePhone;
let backend: FakeBackend;
let app: RunningApp;

const shownName = () => app.store.getState().internalSyncStoreDemo;

async function download(name: string, askedAtMs?: number) {
  const result = { device: { name } };
  app.store.dispatch(
    globalUpdateWithSubscribedState({ query: queries.BrixInternalDemoGatewayName, result, askedAtMs }),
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
  const beforeMs = phone.clock.nowMs();

  backend.answer = () => undefined;
  app.store.dispatch(internalSyncStoreDemoChangeDeviceName('first'));
  app.store.dispatch(internalSyncStoreDemoChangeDeviceName('second'));
  await download('old');
  expect(shownName()).toBe('second');

  // Arrived, but this download had left the backend before.
  backend.answer = () => ({ output: {} });
  await phone.clock.advance(2000);
  expect(app.store.getState().pendingActions.queues.test?.queue).toEqual([]);
  await download('old');
  expect(shownName()).toBe('second');

  // So had this one, on a slow network.
  await phone.clock.advance(60_000);
  await download('old', beforeMs);
  expect(shownName()).toBe('second');

  // The next one is asked for at once, and knows better.
  await download('renamed by somebody else', phone.clock.nowMs());
  expect(shownName()).toBe('renamed by somebody else');
});

test('a clock that is set back lays no old change over a new download', async () => {
  await download('old');
  app.store.dispatch(internalSyncStoreDemoChangeDeviceName('mine'));
  await phone.clock.advance(10_000);
  phone.clock.setNowMs(phone.clock.nowMs() - 60_000);
  await download('renamed by somebody else', phone.clock.nowMs());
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
