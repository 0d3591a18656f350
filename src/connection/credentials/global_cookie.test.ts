/*
 * Checks how sessions are kept, looked through and forgotten. The reducer is fed with lists of
 * actions, without a running app. The command that forgets sessions is called by hand, with a
 * made-up state and a dispatch that only records, so its choice can be compared without being
 * carried out. The last test covers the reading of the expiry date.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import {
  globalClearCookieForPrincipalIds,
  globalSetCookieAndCsrfForPrincipal,
} from '#accounts/global_cookie_actions.ts';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { checkCookieIsValid } from '#connection/credentials/cookie_validity.ts';
import { globalClearIrrelevantPrincipalTokensCommand } from '#connection/credentials/global_cookie_commands.ts';
import { globalCookieReducer } from '#connection/credentials/global_cookie_reducer.ts';
import { initialGlobalCookieState } from '#connection/credentials/global_cookie_state.ts';
import { emptyPendingActionQueue } from '#connection/queues/pending_actions_state.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import { getReducedEffects, getReducedState } from '#core/store/commands.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { expectUnrestoredState } from '#frame/persistence/unrestored_state_commands.ts';

let phone: FakePhone;
beforeEach(() => {
  phone = installFakePhone();
});
afterEach(() => phone.restore());

/**
 * Feeds each action the state that the one before has left. Only the state is taken from each
 * result, so a heartbeat here marks the audit as done without running it.
 */
const reduce = (actions: readonly Action[], state = initialGlobalCookieState) =>
  actions.reduce((current, action) => getReducedState(globalCookieReducer(current, action)), state);
const place = { domain: 'eu', cell: 'prod' };
const signIn = (driverId: number, cookie: string, csrfToken: string) =>
  globalSetCookieAndCsrfForPrincipal({ principal: { driverId }, cookie, csrfToken, place });

test('keeps the latest session of each driver until it is cleared', () => {
  // Driver 1 signs in twice, the second time with an empty token: his cookie changes from a=1 to
  // a=3, while the token x stays.
  const kept = reduce([signIn(1, 'a=1', 'x'), signIn(2, 'a=2', 'y'), signIn(1, 'a=3', '')]);
  expect(kept.cookieForPrincipalId).toEqual({ 'driver:1': 'a=3', 'driver:2': 'a=2' });
  expect(kept.csrfForPrincipalId).toEqual({ 'driver:1': 'x', 'driver:2': 'y' });
  const cleared = reduce([globalClearCookieForPrincipalIds(['driver:1'])], kept);
  expect(cleared.cookieForPrincipalId).toEqual({ 'driver:2': 'a=2' });
  expect(cleared.csrfForPrincipalId).toEqual({ 'driver:2': 'y' });
  expect(cleared.placeForPrincipalId).toEqual({ 'driver:2': place });
  // Three kinds of damage: one entry of the wrong type, a whole table that is no record, and a
  // place without its cell.
  const damaged = {
    cookieForPrincipalId: { 'driver:3': 'a=3', 'driver:4': 4 },
    csrfForPrincipalId: 'none',
    placeForPrincipalId: { 'driver:3': place, 'driver:4': { domain: 'eu' } },
  };
  // Readable entries replace the former table as a whole, so drivers 1 and 2 are gone from the
  // cookies. The unreadable token table leaves the former one as it was.
  expect(reduce([globalLoaded({ globalCookie: damaged })], kept)).toEqual({
    ...kept,
    cookieForPrincipalId: { 'driver:3': 'a=3' },
    placeForPrincipalId: { 'driver:3': place },
  });
});

test('looks the sessions through with the first heartbeat, and then every 10 minutes', () => {
  const isAudited = (atMs: number, state = initialGlobalCookieState) =>
    getReducedEffects(globalCookieReducer(state, globalHeartbeat(atMs))).length > 0;
  const audited = reduce([globalHeartbeat(1_000_000)]);
  // The first heartbeat is 1,000,000 ms away from the initial 0, so it is due. Then exactly
  // 600,000 ms isn't enough yet, and 600,001 is.
  expect([isAudited(1_000_000), isAudited(1_600_000, audited), isAudited(1_600_001, audited)]).toEqual([
    true,
    false,
    true,
  ]);
});

test('forgets the sessions that nobody needs any more, and those that have run out', async () => {
  // The command reads nothing of a queued change but its principal, so the rest is left out.
  const queued = { cookieMetadata: { principal: { driverId: 3 } } } as never;
  // Drivers 1 to 3 are each needed for a different reason, and nobody needs driver 4. Driver 5 is
  // on the device, but his cookie ran out in 2015, long before the heartbeat of 2024.
  const cookieForPrincipalId = {
    'driver:1': 'a=viewing',
    'driver:2': 'a=on the device',
    'driver:3': 'a=still queued',
    'driver:4': 'a=gone',
    'driver:5': 'a=viewing; Expires=Wed, 21 Oct 2015 07:28:00 GMT',
  };
  const state: RootState = {
    ...defaultReduxState,
    heartbeat: Date.UTC(2024, 0, 1),
    driverAuth: { ...initialDriverAuthState, viewingDriverId: 1 },
    driverCurrentDrivers: { currentDrivers: [1, 2, 5].map((id) => ({ id, name: '', username: '' })) },
    globalCookie: { ...initialGlobalCookieState, cookieForPrincipalId },
    pendingActions: {
      ...defaultReduxState.pendingActions,
      queues: { driverHosEld: { ...emptyPendingActionQueue, queue: [queued] } },
    },
  };
  const dispatched: Dispatchable[] = [];
  // The recorded action never reaches the state, so both runs look at the same sessions.
  const audit = () =>
    globalClearIrrelevantPrincipalTokensCommand(
      () => state,
      (action) => dispatched.push(action),
    );
  // The device holds a sign-in that could not be read yet.
  expectUnrestoredState(() => undefined);
  await audit();
  expect(dispatched).toEqual([]);
  // Without an argument this ends the waiting, and the same audit now goes ahead.
  expectUnrestoredState();
  await audit();
  expect(dispatched).toMatchObject([{ payload: ['driver:4', 'driver:5'] }]);
});

// The date of 1970 parses to 0, which must count as a date that has passed, not as a missing one.
test.each([
  ['a=1; Path=/; HttpOnly', true],
  ['a=1; expires=Thu, 01 Jan 2099 00:00:00 GMT', true],
  ['a=1; Expires=Thu, 01 Jan 1970 00:00:00 GMT', false],
  ['', false],
])('the cookie "%s" is valid: %s', (text, isValid) => {
  expect(checkCookieIsValid(text, Date.UTC(2024, 0, 1))).toBe(isValid);
});
