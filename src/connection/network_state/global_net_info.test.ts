import { afterEach, beforeEach, expect, test } from 'vitest';
import { globalMutationFailure, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import type { RunningApp } from '#test/apps/running_app.ts';
import { startApp } from '#test/apps/running_app.ts';

let phone: FakePhone;
let app: RunningApp;

beforeEach(async () => {
  phone = installFakePhone();
  app = startApp();
  await phone.clock.advance(10);
});

afterEach(async () => {
  await app.kill();
  phone.restore();
});

const state = () => app.store.getState().globalNetInfo;
const checks = () => phone.http.requests.filter(({ url }) => url.endsWith('/generate_204')).length;
const fail = () => app.store.dispatch(globalMutationFailure({ name: 'Any', uuid: 'u', result: 'down' }));
const succeed = () => app.store.dispatch(globalMutationSuccess({ name: 'Any', uuid: 'u', result: {} }));

test('believes the phone, and tries the internet itself where a mutation says otherwise', async () => {
  expect(state()).toMatchObject({ connectionType: 'wifi', isInternetReachable: true });
  phone.network.report({ connectionType: 'cellular' });
  expect(state().connectionType).toBe('cellular');

  await phone.clock.advance(11_000);
  succeed();
  expect(checks()).toBe(0);
  fail();
  await phone.clock.advance(1);
  expect([checks(), state().isInternetReachable]).toEqual([1, false]);

  phone.http.answer = () => ({ status: 503 });
  await phone.clock.advance(9000);
  succeed();
  expect(checks()).toBe(1);
  await phone.clock.advance(1000);
  succeed();
  await phone.clock.advance(1);
  expect([checks(), state().isInternetReachable]).toEqual([2, true]);
});
