import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { defaultReduxState } from '#app/default_state.ts';
import { selectGlobalUpdateDebounceMs } from '#connection/live_queries/active_subscriptions_selectors.ts';
import { debounce } from '#connection/live_queries/debounce.ts';
import type { SubscriptionSettings } from '#connection/live_queries/open_subscription.ts';
import { openSubscription } from '#connection/live_queries/open_subscription.ts';
import { subscriptionsReducer } from '#connection/live_queries/subscriptions_reducer.ts';
import { globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { FakeBackend } from '#connection/testing/fake_backend.ts';
import { installFakeBackend } from '#connection/testing/fake_backend.ts';
import { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import type { Action, StateWrappedAction } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import { globalReset, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { queries } from '#documents/operations.ts';
import {
  globalMarkQueryAsLoading,
  globalUpdateWithSubscribedState,
  guardSubscribedUpdateAction,
  guardUpdateAction,
} from '#frame/live_results/subscriptions_actions.ts';
import { initialSubscriptionsState } from '#frame/live_results/subscriptions_state.ts';

const query = queries.BrixInternalDemoGatewayName;

describe('the latest results', () => {
  const reduce = (actions: readonly (Action | StateWrappedAction)[]) =>
    actions.reduce((state, made) => {
      const action = typeof made === 'function' ? made({ ...defaultReduxState, subscriptions: state }) : made;
      return getReducedState(subscriptionsReducer(state, action));
    }, initialSubscriptionsState);
  const update = (name: string) => globalUpdateWithSubscribedState({ query, result: { device: { name } } });
  const success = (names: readonly string[]) =>
    globalMutationSuccess({ name: 'Any', uuid: 'u', result: {}, resubscribeToQueries: names });

  test('keep their value while fresh ones are on their way', () => {
    const state = reduce([
      update('a'),
      success([query.name, 'CurrentUser', 'Unheard']),
      globalMarkQueryAsLoading({ query }),
    ]);
    expect(state[query.name]).toEqual({ value: { device: { name: 'a' } }, state: 'loading', resubscribeKey: 1 });
    expect(state.CurrentUser).toBeUndefined();
    expect(reduce([globalMarkQueryAsLoading({ query })])).toBe(initialSubscriptionsState);
    expect(Object.keys(initialSubscriptionsState)).toHaveLength(101);
  });

  test('go with the sign-out; a reset spares the user and the organization', () => {
    const user = globalUpdateWithSubscribedState({ query: queries.CurrentUser, result: { currentUser: null } });
    const reset = reduce([update('a'), user, globalReset()]);
    expect([reset[query.name], reset.CurrentUser?.value]).toEqual([undefined, { currentUser: null }]);
    expect(reduce([user, globalResetStateOnSignout({})])).toBe(initialSubscriptionsState);
  });

  test('are recognised by the registry’s own record', () => {
    const action = update('a')(defaultReduxState);
    expect(guardUpdateAction(query, action)).toBe(true);
    expect(guardUpdateAction({ ...query }, action)).toBe(false);
    const cached = { ...action, payload: { ...(action.payload as object), state: 'cached' } };
    expect([guardUpdateAction(query, cached), guardSubscribedUpdateAction(query, cached)]).toEqual([true, false]);
  });
});

describe('an open subscription', () => {
  let phone: FakePhone;
  let backend: FakeBackend;
  let connection: StickyRoutingConnection;
  let told: unknown[];

  const settings: SubscriptionSettings = {
    currentApp: 'driver',
    isGqlTracingEnabled: false,
    isMeasuringPerf: false,
    debounceMs: 0,
    debounceMaxWaitMs: 0,
  };
  const open = (change: Partial<SubscriptionSettings> = {}) =>
    openSubscription(
      connection,
      { query, variables: { id: 1 } },
      {
        update: ({ result, state }) => told.push([state, result]),
        markAsLoading: () => told.push('loading'),
        onError: ({ queryKey }) => told.push(`error of ${queryKey}`),
      },
      { ...settings, ...change },
    );

  beforeEach(() => {
    phone = installFakePhone();
    backend = installFakeBackend(phone.http);
    connection = new StickyRoutingConnection(async () => 'ws://localhost:3000', { service: 'localhost' }, true);
    told = [];
  });

  afterEach(() => {
    connection.close();
    phone.restore();
  });

  test('asks for its query, and passes on what comes', async () => {
    backend.answer = () => ({ output: { device: null } });
    const subscription = open();
    await phone.clock.settle();
    expect(told).toEqual(['loading', ['subscribed', { device: null }]]);
    expect(backend.operations[0]).toMatchObject({
      name: query.name,
      variables: { id: 1 },
      extensions: { mobileAppId: 'driver' },
    });
    subscription.close();
  });

  test.each([
    ['driver', ['loading', ['subscribed', {}]]],
    ['admin', ['loading', ['cached', {}], ['subscribed', {}]]],
  ] as const)('in the app "%s" tells of what was known before: %j', async (currentApp, expected) => {
    const first = open();
    await phone.clock.settle();
    first.close();
    told = [];
    open({ currentApp });
    await phone.clock.settle();
    expect(told).toEqual(expected);
  });

  test('that found no network tries again after 10, 20, 40, and then every 60 s', async () => {
    backend.answer = () => undefined;
    open();
    const attempts: number[] = [];
    for (let second = 0; second < 200; second += 1) {
      const before = backend.operations.length;
      await phone.clock.advance(1000);
      if (backend.operations.length > before) attempts.push(second);
    }
    expect(attempts).toEqual([0, 9, 29, 69, 129, 189]);
    expect(new Set(told)).toEqual(new Set(['loading']));
    backend.answer = () => ({ output: {} });
    await phone.clock.advance(60_000);
    expect(told.at(-1)).toEqual(['subscribed', {}]);
  });

  test('does not wait once there is a network again', async () => {
    backend.answer = () => ({ error: 'Refused' });
    const subscription = open();
    await phone.clock.settle();
    expect(told).toEqual(['loading', `error of ${query.name}`]);
    backend.answer = () => ({ output: {} });
    subscription.retryNow();
    await phone.clock.settle();
    expect(told.at(-1)).toEqual(['subscribed', {}]);
    subscription.retryNow();
    await phone.clock.advance(5000);
    expect(backend.operations).toHaveLength(2);
  });

  test('lets a burst through once in a while', async () => {
    const calls: number[] = [];
    const debounced = debounce((call: number) => calls.push(call), 1000, 3000);
    for (let i = 0; i < 10; i += 1) {
      debounced(i);
      await phone.clock.advance(500);
    }
    await phone.clock.advance(1000);
    expect(calls).toEqual([5, 9]);
  });

  test.each([
    [DriverAuthStatus.signedIn, 1000],
    [DriverAuthStatus.signingIn, 0],
    [DriverAuthStatus.signingOut, 0],
  ])('of a driver who is "%s" holds results back for %i ms', (status, waitMs) => {
    const state = {
      ...defaultReduxState,
      driverFeatures: { ...defaultReduxState.driverFeatures, localOverrides: { hasDebouncedUpdates: true } },
      driverAuth: { ...defaultReduxState.driverAuth, status },
    };
    expect(selectGlobalUpdateDebounceMs(state)).toBe(waitMs);
  });

  test('may hold results back, and drops what it holds when it closes', async () => {
    const debounced = { debounceMs: 1000, debounceMaxWaitMs: 30_000 };
    const subscription = open(debounced);
    await phone.clock.advance(900);
    expect(told).toEqual(['loading']);
    await phone.clock.advance(200);
    expect(told).toEqual(['loading', ['subscribed', {}]]);
    subscription.close();
    told = [];
    const former = open(debounced);
    await phone.clock.advance(500);
    former.close();
    await phone.clock.advance(60_000);
    expect(told).toEqual(['loading']);
  });
});
