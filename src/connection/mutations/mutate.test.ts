import { afterEach, beforeEach, expect, test } from 'vitest';
import type { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import type { Principal } from '#accounts/principals.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import type { RootState } from '#app/root_state.ts';
import { initialGlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { futureMutationResult, globalMakeMutateCommand } from '#connection/mutations/mutate_commands.ts';
import type { MutatePayload } from '#connection/mutations/mutation_actions.ts';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import type { FakeBackend } from '#connection/testing/fake_backend.ts';
import { installFakeBackend } from '#connection/testing/fake_backend.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { mutations } from '#documents/operations.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import type { RunningApp } from '#test/apps/running_app.ts';
import { startApp } from '#test/apps/running_app.ts';

let phone: FakePhone;
let backend: FakeBackend;
let app: RunningApp;

beforeEach(async () => {
  phone = installFakePhone();
  backend = installFakeBackend(phone.http);
  app = startApp();
  await phone.clock.advance(10);
});

afterEach(async () => {
  await app.kill();
  phone.restore();
});

const accept = mutations.BrixDriverAcceptedCarrierAssignment.name;

interface Situation {
  readonly status?: DriverAuthStatus;
  readonly hasAuthedActions?: boolean;
  readonly cookies?: Readonly<Record<string, string>>;
}

/** Sends one mutation in a driver app in this situation; tells how it ended, and what was dispatched meanwhile. */
async function send(payload: Partial<MutatePayload>, situation: Situation) {
  const { status = 'signedIn', hasAuthedActions = false, cookies = {} } = situation;
  const state: RootState = {
    ...app.store.getState(),
    driverAuth: { ...initialDriverAuthState, status },
    driverFeatures: { ...initialDriverFeaturesState, localOverrides: { hasAuthedActions } },
    globalCookie: {
      ...initialGlobalCookieState,
      cookieForPrincipalId: cookies,
      csrfForPrincipalId: Object.fromEntries(Object.keys(cookies).map((id) => [id, `csrf of ${id}`])),
    },
  };
  const dispatched: Dispatchable[] = [];
  const command = globalMakeMutateCommand({ mutation: accept, variables: {}, uuid: 'u', ...payload });
  const outcome = command(
    () => state,
    (action) => dispatched.push(action),
  ).then(
    ({ result }) => result,
    (error: Error) => error.message,
  );
  return { outcome: await outcome, dispatched, request: backend.operations.at(-1) };
}

test.each<[string, Situation, string, unknown]>([
  ['signed out, a change is refused', { status: 'signedOut' }, accept, 'Not signed in.'],
  ['signed out, the log goes out', { status: 'signedOut' }, 'BrixGlobalCreateLogEvents', {}],
  ['signed out, a change with its own session goes out', { status: 'signedOut', hasAuthedActions: true }, accept, {}],
  ['while signing out everything goes out', { status: 'signingOut' }, accept, {}],
  ['an unknown name goes nowhere', {}, 'Unheard', 'mutation not found Unheard'],
])('%s', async (_, situation, mutation, outcome) => {
  expect((await send({ mutation }, situation)).outcome).toEqual(outcome);
});

test('a stored document is sent as it is, also under a name that is gone', async () => {
  const { request } = await send({ mutation: 'Unheard', documentStringOverride: 'mutation Unheard{old}' }, {});
  expect(request?.query).toBe('mutation Unheard{old}');
});

test.each<[string, Principal, Situation, string | null]>([
  ['the driver who made it', { driverId: 7 }, { hasAuthedActions: true, cookies: { 'driver:7': 'a=7' } }, 'a=7'],
  ['the driver who made it, without the flag', { driverId: 7 }, { cookies: { 'driver:7': 'a=7' } }, 'a=7'],
  [
    'the driver who made it, signed out',
    { driverId: 7 },
    { status: 'signedOut', cookies: { 'driver:7': 'a=7' } },
    'a=7',
  ],
  [
    'support staff in the driver’s place',
    { driverId: 7, isVisit: true },
    { cookies: { 'visit:7': 'a=8', 'driver:7': 'a=7' } },
    'a=8',
  ],
  ['whoever is signed in, when it has no author', {}, { hasAuthedActions: true }, null],
])('a change is sent for %s', async (_, principal, situation, cookie) => {
  const { request, dispatched } = await send({ principal }, situation);
  expect(request?.http.headers.get('cookie')).toBe(cookie);
  expect(request?.http.headers.get('x-csrf-token')).toBe(
    cookie ? `csrf of ${Object.keys(situation.cookies ?? {})[0]}` : 'token',
  );
  expect(dispatched).toEqual([]);
});

test.each<[string, Principal]>([
  ['a driver', { driverId: 7 }],
  ['a user', { userId: 5 }],
])('a change of %s who has no session isn’t sent', async (_, principal) => {
  const { outcome, dispatched, request } = await send({ principal }, { cookies: { 'driver:7': '' } });
  expect([outcome, dispatched.length, request]).toEqual(['Not signed in.', 1, undefined]);
});

test('whoever waits for a mutation hears of its next outcome, or that none came', async () => {
  const wait = () => futureMutationResult(app.store.dispatch, { name: accept, query: '' }, 1000);
  const waiting = [wait(), wait()];
  app.store.dispatch(globalMutate(accept, { uuid: 'a' }, 'u'));
  await phone.clock.advance(100);
  for (const outcome of await Promise.all(waiting)) {
    expect(outcome).toMatchObject({ status: 'failure', result: { payload: { uuid: 'u', result: 'Not signed in.' } } });
  }
  const late = wait();
  await phone.clock.advance(1000);
  expect(await late).toEqual({ status: 'timeout' });
});

test.each([
  [{ driverId: 1000 }, 'driver:1000'],
  [{ driverId: 0, userId: 5 }, 'user:5'],
  [{}, 'unknown'],
])('the principal %j has the id %s', (principal, id) => expect(getPrincipalIdForPrincipal(principal)).toBe(id));
