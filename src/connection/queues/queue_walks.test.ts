/**
 * Random walks of the queues alone, their reducer with its commands: two drivers share a phone that may die after any
 * step. The backend refuses for a while or for good, loses requests and answers, and ends sessions.
 */

import { expect, onTestFinished, test } from 'vitest';
import { globalSetCookieAndCsrfForPrincipal } from '#accounts/global_cookie_actions.ts';
import { defaultReduxState } from '#app/default_state.ts';
import {
  globalMutateFromQueue,
  globalMutationFailure,
  globalMutationSuccess,
} from '#connection/mutations/mutation_actions.ts';
import { mustFollow } from '#connection/queues/changed_records.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { pendingActionsReducer } from '#connection/queues/pending_actions_reducer.ts';
import { REFUSALS_UNTIL_OTHERS_PASS } from '#connection/queues/queue_constants.ts';
import { getReducedEffects, getReducedState, WithEffects } from '#core/store/commands.ts';
import type { Store } from '#core/store/store.ts';
import { makeStore } from '#core/store/store.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { FakeClock } from '#device/testing/fake_clock.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { seededRandom } from '#local/seeded_random.ts';

const WALKS = 1000;
const STEPS = 40;
/** At the end of a walk nothing goes wrong any more, and every change that can go has to arrive within these steps. */
const MOST_QUIET_STEPS = 400;

async function walk(seed: number, clock: FakeClock): Promise<readonly string[]> {
  const random = seededRandom(seed);
  const made: AnyPendingAction[] = [];
  const inCloud: AnyPendingAction[] = [];
  const refusalsLeft = new Map<AnyPendingAction, number>();
  /** By driver: the number of his latest session, 0 before his first. */
  const sessions = [0, 0, 0];
  const endedSessions = new Set([0]);
  const faults: string[] = [];
  let requests: { readonly change: AnyPendingAction; readonly session: number }[] = [];
  let store: Store;

  const sessionOf = ({ cookieMetadata }: AnyPendingAction) => sessions[cookieMetadata.principal.driverId ?? 0] ?? 0;
  const findLater = (change: AnyPendingAction) =>
    inCloud.find((later) => made.indexOf(later) > made.indexOf(change) && mustFollow(change, later));
  const queued = () => store.getState().pendingActions.queues.test?.queue ?? [];

  function start(stored: readonly AnyPendingAction[]): void {
    requests = [];
    const started = makeStore(
      (state, action) => {
        // The run before has died, and its commands with it.
        if (started !== store) return state;
        if (globalMutateFromQueue.guard(action)) send(action.payload);
        const result = pendingActionsReducer(state.pendingActions, action);
        return new WithEffects({ ...state, pendingActions: getReducedState(result) }, getReducedEffects(result));
      },
      { ...defaultReduxState, persistence: 'loaded' },
    );
    store = started;
    store.dispatch(globalLoaded(JSON.parse(JSON.stringify({ pendingActions: { test: stored } }))));
  }

  function send({ uuid, principal }: ReturnType<typeof globalMutateFromQueue>['payload']): void {
    const change = made.find((one) => one.uuid === uuid);
    if (!change) return;
    if (change.cookieMetadata.principal.driverId !== principal?.driverId) faults.push(`${uuid} has another's name`);
    // The queue sends a change again when its first request is lost.
    requests = [...requests.filter((request) => request.change !== change), { change, session: sessionOf(change) }];
  }

  function makeChange(): void {
    const driverId = random.integer(1, 2);
    const startMs = random.integer(0, 2);
    const uuid = `change ${made.length + 1}`;
    const input = { driverID: driverId, startMs, endMs: startMs + random.integer(0, 1) };
    const change: AnyPendingAction = {
      uuid,
      queueId: 'test',
      triggeringSourceAction: { type: 'EDIT', payload: {}, meta: { happenedAtMs: 0, happenedAtDeviceMs: 0 } },
      mutation: { uuid, mutation: 'BrixDriverHosSetDutyStatusForTimeRange', variables: { input } },
      cookieMetadata: { principal: { driverId } },
      // A walk is too short for ten refusals.
      refusalCount: random.pick([0, REFUSALS_UNTIL_OTHERS_PASS - 1]),
    };
    made.push(change);
    refusalsLeft.set(change, random.pick([0, 0, 0, 0, 2, Number.POSITIVE_INFINITY]));
    store.dispatch(globalEnqueuePendingAction(change));
  }

  function signIn(): void {
    const driverId = random.integer(1, 2);
    sessions[driverId] = Math.max(...sessions) + 1;
    const session = { cookie: 'session', csrfToken: 'token', place: { domain: null, cell: 'us' } };
    store.dispatch(globalSetCookieAndCsrfForPrincipal({ ...session, principal: { driverId } }));
  }

  function answer(fate: 'arrives' | 'is lost' | 'answer is lost'): void {
    const request = requests.shift();
    if (!request) return;
    const { change, session } = request;
    const outcome = { uuid: change.uuid, name: change.mutation.mutation };
    const isRepeat = inCloud.includes(change);
    const left = refusalsLeft.get(change) ?? 0;
    if (fate === 'is lost') {
      store.dispatch(globalMutationFailure({ ...outcome, result: 'Network request failed' }));
    } else if (endedSessions.has(session)) {
      // The driver may have signed in since: then the refusal says nothing of his new session.
      const reason = session === sessionOf(change) ? 'no session' : undefined;
      store.dispatch(globalMutationFailure({ ...outcome, result: 'Not signed in', reason }));
    } else if (left > 0 && !isRepeat) {
      refusalsLeft.set(change, left - 1);
      store.dispatch(globalMutationFailure({ ...outcome, result: 'No', reason: 'refused' }));
    } else {
      const undone = findLater(change);
      if (undone && !isRepeat) faults.push(`${change.uuid} undoes ${undone.uuid}`);
      inCloud.push(change);
      if (fate === 'arrives') store.dispatch(globalMutationSuccess({ ...outcome, result: {} }));
      else store.dispatch(globalMutationFailure({ ...outcome, result: 'Network request failed' }));
    }
  }

  async function pass(seconds: number): Promise<void> {
    await clock.advance(seconds * MILLISECONDS_IN_SECOND);
    store.dispatch(globalHeartbeat(clock.nowMs()));
  }

  start([]);
  for (let step = 0; step < STEPS; step += 1) {
    const dice = random.integer(1, 100);
    if (dice <= 30) makeChange();
    else if (dice <= 60) answer(random.pick(['arrives', 'arrives', 'arrives', 'is lost', 'answer is lost']));
    else if (dice <= 75) await pass(random.pick([1, 5, 60, 125]));
    else if (dice <= 80) signIn();
    else if (dice <= 86) endedSessions.add(random.pick(sessions));
    // Whatever the phone believed of sessions before, nobody's changes may wait for good.
    else if (dice <= 88) start(queued().map((change) => ({ ...change, lacksSession: true })));
    // Otherwise the next step comes in the same moment.
    if (dice <= 95) await clock.advance(0);
  }

  const isRefusedForGood = (change: AnyPendingAction) => refusalsLeft.get(change) === Number.POSITIVE_INFINITY;
  for (const change of made) if (!isRefusedForGood(change)) refusalsLeft.set(change, 0);
  const stuck = () =>
    made.filter(
      (change) =>
        queued().some(({ uuid }) => uuid === change.uuid) &&
        !isRefusedForGood(change) &&
        !findLater(change) &&
        !endedSessions.has(sessionOf(change)),
    );
  for (let step = 0; step < MOST_QUIET_STEPS && stuck().length > 0; step += 1) {
    if (requests.length === 0) await pass(5);
    else answer('arrives');
    await clock.advance(0);
  }
  const lost = made.filter((change) => !inCloud.includes(change) && !queued().some(({ uuid }) => uuid === change.uuid));
  return [...faults, ...stuck().map(({ uuid }) => `${uuid} never went`), ...lost.map(({ uuid }) => `${uuid} is lost`)];
}

test('every change that can go does, in its author’s name, and no older one undoes a newer one', async () => {
  const { clock, restore } = installFakePhone();
  onTestFinished(restore);
  const faults: string[] = [];
  for (let seed = 0; seed < WALKS; seed += 1) {
    faults.push(...(await walk(seed, clock)).map((fault) => `${seed}: ${fault}`));
  }
  expect(faults).toEqual([]);
});
