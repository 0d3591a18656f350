/*
 * Runs the subscribing component in a started app against a fake backend and a clock that moves by
 * hand. The first test counts how often the backend is asked. The other two change the store from
 * within the backend's answer, while the component still shows the former state, and check which
 * results reach the store. The phone has to be installed before the backend and the app, which
 * build on it.
 */
import { act, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { GlobalActiveSubscriptionsComponent } from '#connection/live_queries/global_active_subscriptions_component.tsx';
import { globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { fleetGotCookie, globalResetWebsocketConnection } from '#connection/session/connection_actions.ts';
import type { FakeBackend } from '#connection/testing/fake_backend.ts';
import { installFakeBackend } from '#connection/testing/fake_backend.ts';
import { globalReset } from '#core/store/global_actions.ts';
import { createSelector } from '#core/store/selectors.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { queries } from '#documents/operations.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { selectFleetFeedbackFormText } from '#frame/forms/forms_selectors.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import type { RunningApp } from '#test/apps/running_app.ts';
import { startApp } from '#test/apps/running_app.ts';

let phone: FakePhone;
let backend: FakeBackend;
let app: RunningApp;

beforeEach(async () => {
  // The current-user query is not wanted in the driver app, so the phone carries another app's
  // identity.
  phone = installFakePhone({ identity: { bundleId: 'com.korvane.admin' } });
  backend = installFakeBackend(phone.http);
  backend.answer = () => ({ output: { currentUser: { id: 1, organizations: [] } } });
  app = startApp();
  await phone.clock.advance(10);
});

afterEach(async () => {
  await app.kill();
  phone.restore();
});

/**
 * Wrapped in act, so that React has finished the renders and effects caused by the timers before
 * anything is checked.
 */
const advance = (ms: number) => act(() => phone.clock.advance(ms));
const currentUser = () => app.store.getState().subscriptions.CurrentUser;
const runs = () => backend.operations.filter(({ name }) => name === 'CurrentUser').length;

test('subscribes the active queries on each new connection, and afresh when a mutation asks for it', async () => {
  render(
    <StoreProvider store={app.store}>
      <GlobalActiveSubscriptionsComponent />
    </StoreProvider>,
  );
  await advance(1000);
  // Nobody has signed in yet, so there is no token and the query isn't wanted.
  expect(runs()).toBe(0);

  app.store.dispatch(fleetGotCookie());
  await advance(300);
  expect(currentUser()).toMatchObject({ value: { currentUser: { id: 1 } }, state: 'subscribed', resubscribeKey: 0 });
  // The first result has created an entry with key 0. The further second shows that this didn't
  // lead to a second run.
  await advance(1000);
  expect(runs()).toBe(1);
  // Empties the backend's own list in place. The counts below start from here: one run after the
  // mutation, two after the new connection.
  backend.operations.length = 0;

  // The name must be that of the query, since the component looks up the key by it. The key goes
  // from 0 to 1, which closes the subscription and opens it again.
  const resubscribeToQueries = ['CurrentUser'];
  app.store.dispatch(globalMutationSuccess({ name: 'Any', uuid: 'u', result: {}, resubscribeToQueries }));
  await advance(300);
  expect([runs(), currentUser()?.resubscribeKey]).toEqual([1, 1]);

  app.store.dispatch(globalResetWebsocketConnection());
  await advance(300);
  expect(runs()).toBe(2);
});

test('an answer that is overtaken by a reset is dropped', async () => {
  backend.answer = () => {
    const isFirst = runs() <= 1;
    // The reset happens before this answer is returned. The store is then ahead of the component,
    // which follows it at most every 100 ms, so answer 1 arrives for a connection that is no
    // longer current.
    if (isFirst) app.store.dispatch(globalReset());
    return { output: { currentUser: { id: isFirst ? 1 : 2, organizations: [] } } };
  };
  const seenIds = new Set<unknown>();
  app.store.subscribe(() => {
    // With the same variables the new subscription begins on the connection's cached value.
    if (currentUser()?.state === 'subscribed') seenIds.add(currentUser()?.value.currentUser?.id);
  });
  render(
    <StoreProvider store={app.store}>
      <GlobalActiveSubscriptionsComponent />
    </StoreProvider>,
  );
  app.store.dispatch(fleetGotCookie());
  // Each step lets React finish its pending work, so that closing, opening and answering get their
  // turns.
  for (let step = 0; step < 4; step += 1) await advance(300);
  expect([...seenIds]).toEqual([2]);
});

test('an answer is dropped when the app has begun to ask for something else', async () => {
  // An empty form text gives organization 1, so typing 2 changes the variables while the label
  // stays the same.
  const selectSubscriptions = createSelector('selectSubscriptions', selectFleetFeedbackFormText, (text) => ({
    CurrentOrg: makeSubscription(queries.CurrentOrg, { orgId: Number(text || 1) }),
  }));
  const subscriptions = { '/fleet': selectSubscriptions };
  onTestFinished(installedLogic.replace({ ...installedLogic.current, subscriptions }));
  backend.answer = ({ name, variables }) => {
    // The component answers to the first change at once, and to the second a moment later.
    for (const value of variables?.orgId === 1 ? ['1', '2'] : []) {
      // Writing 1 leaves the wanted set equal but uses up the component's immediate update.
      // Writing 2 then changes the set while the component still holds the subscription for
      // organization 1, whose answer must be dropped.
      app.store.dispatch(globalChangeField({ field: 'feedback.text', value }));
    }
    return { output: name === 'CurrentOrg' ? { organization: { id: variables?.orgId } } : {} };
  };
  const seenIds = new Set<unknown>();
  app.store.subscribe(() => seenIds.add(app.store.getState().subscriptions.CurrentOrg?.value.organization?.id));
  render(
    <StoreProvider store={app.store}>
      <GlobalActiveSubscriptionsComponent />
    </StoreProvider>,
  );
  for (let step = 0; step < 4; step += 1) await advance(300);
  // Undefined stands for the time before a result. An id of 1 between the two would mean that the
  // outdated answer got into the store.
  expect([...seenIds]).toEqual([undefined, 2]);
});
