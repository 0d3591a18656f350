import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { globalMutationFailure } from '#connection/mutations/mutation_actions.ts';
import { findChangesMissingSince } from '#connection/queues/arrived_changes_selectors.ts';
import { fastStringHash } from '#connection/queues/fast_string_hash.ts';
import {
  globalDequeuePendingAction,
  globalEnqueuePendingAction,
  globalFlushPendingActionQueues,
  globalFlushPendingActionQueuesComplete,
} from '#connection/queues/pending_actions_actions.ts';
import { pendingActionsReducer } from '#connection/queues/pending_actions_reducer.ts';
import { initialPendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { msBetweenRetries, QueueId } from '#connection/queues/queue_constants.ts';
import type { FakeBackend, SeenOperation } from '#connection/testing/fake_backend.ts';
import { installFakeBackend } from '#connection/testing/fake_backend.ts';
import type { Action } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { futureAction } from '#frame/future_actions/future_actions_commands.ts';
import type { RunningApp } from '#test/apps/running_app.ts';
import { startApp } from '#test/apps/running_app.ts';

let phone: FakePhone;
let backend: FakeBackend;
let app: RunningApp;

const source: Action = { type: 'TEST_CHANGE', payload: {}, meta: { happenedAtMs: 0, happenedAtDeviceMs: 0 } };

function makeChange(uuid: string, queueId: string = QueueId.test) {
  const mutation = { uuid, mutation: 'BrixDriverViewedCarrierAssignment', variables: { uuid } };
  return { uuid, queueId, triggeringSourceAction: source, mutation };
}

function enqueue(...uuids: readonly string[]) {
  for (const uuid of uuids) app.store.dispatch(globalEnqueuePendingAction(makeChange(uuid)));
}

/** The event log goes up beside the queues, without a uuid. */
const arrived = () => backend.operations.flatMap(({ variables }) => variables?.uuid ?? []);
const queueOf = (queueId: string = QueueId.test) => app.store.getState().pendingActions.queues[queueId];
const waiting = (queueId?: string) => queueOf(queueId)?.queue.map(({ uuid }) => uuid);

beforeEach(async () => {
  phone = installFakePhone({ identity: { bundleId: 'com.korvane.admin' } });
  backend = installFakeBackend(phone.http);
  app = startApp();
  await phone.clock.advance(100);
});

afterEach(async () => {
  await app.kill();
  phone.restore();
});

async function restart() {
  await app.kill();
  app = startApp();
}

test('changes go up one after the other', async () => {
  enqueue('a', 'b', 'c');
  await phone.clock.advance(50);
  expect(arrived()).toEqual(['a', 'b', 'c']);
  expect(backend.operations[0]?.extensions.mobileQueueingUploaderMutation).toEqual({
    queueId: 'test',
    mutationUuid: 'a',
  });
  expect(app.store.getState().pendingActions.mutationDocuments).toEqual({});
});

test('a change waits for the one before it, and is tried again for as long as it takes', async () => {
  backend.answer = () => ({ status: 500 });
  enqueue('a', 'b');
  await phone.clock.advance(10 * 60_000);
  expect(new Set(arrived())).toEqual(new Set(['a']));
  expect(queueOf()?.uploader).toMatchObject({ state: 'failed', failedAttemptCount: 15, onlineFailureCount: 15 });
  backend.answer = () => ({ output: {} });
  await phone.clock.advance(61_000);
  expect(arrived().slice(-2)).toEqual(['a', 'b']);
  expect(waiting()).toEqual([]);
});

describe('a change that the backend refuses for good', () => {
  /** The backend refuses the change "refused", and takes all others. */
  const refuse = (operation: SeenOperation) =>
    operation.variables?.uuid === 'refused' ? { error: 'There is no such assignment' } : { output: {} };

  test('lets the others pass after ten refusals in a row, and is tried on', async () => {
    backend.answer = refuse;
    enqueue('refused', 'a', 'b');
    await phone.clock.advance(4 * 60_000);
    expect(arrived()).toEqual(Array.from({ length: 9 }, () => 'refused'));
    await phone.clock.advance(60_000);
    expect(arrived().slice(9, 12)).toEqual(['refused', 'a', 'b']);
    expect(waiting()).toEqual(['refused']);
    // A later change doesn't wait either, also after a restart.
    enqueue('c');
    await phone.clock.advance(50);
    expect(arrived()).toContain('c');
    await phone.clock.advance(4000);
    await restart();
    await phone.clock.advance(5000);
    enqueue('d');
    await phone.clock.advance(50);
    expect([arrived().includes('d'), waiting()]).toEqual([true, ['refused']]);
    backend.answer = () => ({ output: {} });
    await phone.clock.advance(61_000);
    expect(waiting()).toEqual([]);
  });

  test('keeps later ones of the same record behind it if it has no author: the next session may be right', async () => {
    backend.answer = refuse;
    enqueue('refused');
    const accept = makeChange('later');
    const sameRecord = { ...accept, mutation: { ...accept.mutation, variables: { uuid: 'refused' } } };
    app.store.dispatch(globalEnqueuePendingAction(sameRecord));
    enqueue('a');
    await phone.clock.advance(5 * 60_000);
    enqueue('b');
    await phone.clock.advance(50);
    expect(waiting()).toEqual(['refused', 'later']);
  });

  test('is not one that meets a broken network, a broken backend or an expired token', async () => {
    const failures = [{ status: 500 }, undefined, { status: 401, body: 'csrf' }, { status: 503 }];
    let attempts = 0;
    backend.answer = () => {
      attempts += 1;
      return failures[attempts % failures.length];
    };
    enqueue('a', 'b');
    await phone.clock.advance(30 * 60_000);
    expect([...new Set(arrived())]).toEqual(['a']);
  });
});

test('the waits between attempts', () => {
  expect([1, 2, 3, 4, 5, 6, 7, 8, 100].map(msBetweenRetries)).toEqual([
    1000, 2000, 4000, 8000, 16_000, 32_000, 60_000, 60_000, 60_000,
  ]);
});

test('an upload without an answer is sent again after two minutes, and its first answer settles it', async () => {
  let answerFirst: (answer: { output: object }) => void = () => undefined;
  backend.answer = ({ variables }) =>
    new Promise((resolve) => {
      if (variables?.uuid) answerFirst = resolve;
    });
  enqueue('a', 'b');
  await phone.clock.advance(119_000);
  expect(arrived()).toEqual(['a']);
  const answerToFirst = answerFirst;
  await phone.clock.advance(3000);
  expect(arrived()).toEqual(['a', 'a']);
  backend.answer = () => ({ output: {} });
  answerToFirst({ output: {} });
  await phone.clock.advance(10);
  expect(arrived()).toEqual(['a', 'a', 'b']);
});

describe('after a restart', () => {
  test('what was stored goes up before what is new, each with the document it was made for', async () => {
    backend.answer = () => undefined;
    enqueue('a', 'b');
    await phone.clock.advance(4000);
    expect(arrived().length).toBeGreaterThan(0);
    backend.operations.length = 0;
    backend.answer = () => ({ output: {} });
    await restart();
    // The stored queues have not been read yet.
    enqueue('c');
    expect(app.store.getState().persistence).toBe('loading');
    await phone.clock.advance(1000);
    expect(arrived()).toEqual(['a', 'b', 'c']);
    expect(waiting()).toEqual([]);
  });

  test('what was stored goes up first also when the disk could not be read for a minute', async () => {
    backend.answer = () => undefined;
    enqueue('a', 'b');
    await phone.clock.advance(4000);
    await app.kill();
    backend.operations.length = 0;
    backend.answer = () => ({ output: {} });
    phone.storage.findFault = () => new Error('broken');
    app = startApp();
    await phone.clock.advance(60_000);
    expect(app.store.getState().persistence).toBe('loaded');
    phone.storage.findFault = () => undefined;
    await phone.clock.advance(1000);
    enqueue('c');
    await phone.clock.advance(5000);
    expect(arrived()).toEqual(['a', 'b', 'c']);
    expect(JSON.parse(phone.storage.disk.get('STATE_pendingActions') ?? '').test).toEqual([]);
  });

  test('stored changes stay the older ones, though a new one has arrived before the disk could be read', async () => {
    backend.answer = () => undefined;
    enqueue('a', 'b');
    await phone.clock.advance(4000);
    await app.kill();
    phone.storage.findFault = () => new Error('broken');
    app = startApp();
    await phone.clock.advance(60_000);
    backend.answer = () => ({ output: {} });
    enqueue('new');
    await phone.clock.advance(100);
    expect([arrived().at(-1), waiting()]).toEqual(['new', []]);
    backend.answer = () => undefined;
    phone.storage.findFault = () => undefined;
    await phone.clock.advance(5000);
    const missing = findChangesMissingSince(app.store.getState().pendingActions, QueueId.test, 0);
    expect(missing.map(({ uuid }) => uuid)).toEqual(['a', 'b', 'new']);
  });

  test('with a new version, what waits goes up with the text that it was made with', async () => {
    await phone.clock.advance(4000);
    await app.kill();
    const documentString = 'mutation BrixDriverViewedCarrierAssignment { asTheVersionBeforeHadIt }';
    const hash = fastStringHash(documentString);
    const changes = ['a', 'b'].map((uuid) => ({ ...makeChange(uuid), mutationDocumentHash: hash }));
    phone.storage.disk.set('STATE_pendingActions', JSON.stringify({ test: changes }));
    phone.storage.disk.set('STATE_mutationDocuments', JSON.stringify({ [hash]: { documentString, queuedCount: 2 } }));
    app = startApp();
    enqueue('c');
    await phone.clock.advance(1000);
    const sent = backend.operations.filter(({ variables }) => variables?.uuid);
    expect(sent.map(({ variables, query }) => [variables?.uuid, query === documentString])).toEqual([
      ['a', true],
      ['b', true],
      ['c', false],
    ]);
  });

  test('a text is kept until the last change that was made with it has gone up', async () => {
    backend.answer = () => undefined;
    enqueue('a', 'b');
    await phone.clock.advance(4000);
    await restart();
    enqueue('c');
    for (const [arriving, kept] of [
      ['a', [{ queuedCount: 2 }]],
      ['b', [{ queuedCount: 1 }]],
      ['c', []],
    ] as const) {
      backend.answer = ({ variables }) => (variables?.uuid === arriving ? { output: {} } : undefined);
      await phone.clock.advance(3 * 60_000);
      expect(Object.values(app.store.getState().pendingActions.mutationDocuments)).toMatchObject(kept);
    }
  });

  test('an unknown queue goes up too, and a damaged entry blocks nothing', async () => {
    await phone.clock.advance(4000);
    await app.kill();
    const stored = {
      unheardOf: [makeChange('x', 'unheardOf')],
      test: [
        { ...makeChange('no variables'), mutation: { mutation: 'CurrentUser', uuid: 'no variables' } },
        null,
        makeChange('a'),
      ],
      driverHosEld: 'no list',
    };
    phone.storage.disk.set('STATE_pendingActions', JSON.stringify(stored));
    app = startApp();
    await phone.clock.advance(1000);
    expect(arrived()).toEqual(['a', 'x']);
    expect(phone.crashes).toEqual([
      {
        message: 'A stored change was damaged and is lost',
        extra: { queueId: 'test', mutation: 'CurrentUser', uuid: 'no variables' },
      },
      {
        message: 'A stored change was damaged and is lost',
        extra: { queueId: 'test', mutation: undefined, uuid: undefined },
      },
    ]);
  });
});

describe('when somebody sets the clock back', () => {
  test('failed and unanswered uploads do not wait until it has caught up', async () => {
    backend.answer = () => ({ error: 'Refused' });
    enqueue('a');
    await phone.clock.advance(100);
    phone.clock.setNowMs(phone.clock.nowMs() - 3_600_000);
    backend.answer = () => ({ output: {} });
    await phone.clock.advance(1100);
    expect(waiting()).toEqual([]);
  });
});

test('a failure for want of a connection is no online failure', () => {
  const enqueued = getReducedState(
    pendingActionsReducer(initialPendingActionsState, {
      ...source,
      type: 'GLOBAL_ENQUEUE_PENDING_ACTION',
      payload: { ...makeChange('a'), cookieMetadata: { principal: {} } },
    }),
  );
  const uploading = getReducedState(
    pendingActionsReducer(enqueued, {
      ...source,
      type: 'GLOBAL_PENDING_ACTION_ATTEMPT_UPLOAD_FOR_QUEUE',
      payload: { queueId: 'test', uploadAtMs: 1 },
    }),
  );
  const fail = (result: string) =>
    getReducedState(pendingActionsReducer(uploading, globalMutationFailure({ uuid: 'a', name: 'Any', result }))).queues
      .test?.uploader;
  expect(fail('not connected')).toMatchObject({ failedAttemptCount: 1, onlineFailureCount: 0 });
  expect(fail('mutation timed out')).toMatchObject({ failedAttemptCount: 1, onlineFailureCount: 0 });
  expect(fail('Csrf error: TypeError: Network request failed')).toMatchObject({
    failedAttemptCount: 1,
    onlineFailureCount: 0,
  });
  expect(fail('connection closed')).toMatchObject({ failedAttemptCount: 1, onlineFailureCount: 1 });
});

test('only the head can be taken out', async () => {
  backend.answer = () => undefined;
  enqueue('a', 'b', 'a');
  expect(waiting()).toEqual(['a', 'b']);
  app.store.dispatch(globalDequeuePendingAction({ queueId: 'test', uuid: 'b', isSuccessful: false }));
  expect(waiting()).toEqual(['a', 'b']);
  app.store.dispatch(globalDequeuePendingAction({ queueId: 'test', uuid: 'a', isSuccessful: false }));
  expect(waiting()).toEqual(['b']);
  expect(queueOf()?.recentlySucceededActions).toEqual([]);
  await phone.clock.advance(100);
  expect(arrived().at(-1)).toBe('b');
});

test('another text under the same hash is never sent in place of the own one', async () => {
  backend.answer = () => undefined;
  enqueue('a');
  await phone.clock.advance(100);
  const text = backend.operations[0]?.query ?? '';
  const hash = fastStringHash(text);
  await phone.clock.advance(5000);
  const documents = JSON.stringify({ [hash]: { documentString: 'mutation Other { other }', queuedCount: 1 } });
  await app.kill();
  phone.storage.disk.set('STATE_mutationDocuments', documents);
  phone.storage.disk.set('STATE_pendingActions', JSON.stringify({}));
  backend.operations.length = 0;
  app = startApp();
  await phone.clock.advance(500);
  enqueue('b');
  await phone.clock.advance(100);
  expect(backend.operations[0]?.query).toBe(text);
});

test.each([
  ['', 5381],
  ['abc', 193_415_941],
])('the hash of "%s"', (text, hash) => expect(fastStringHash(text)).toBe(hash));

describe('a flush', () => {
  const flush = (timeoutDuration: number) =>
    app.store.dispatch(globalFlushPendingActionQueues({ startAt: phone.clock.nowMs(), timeoutDuration }));

  test.each([
    ['ends at once when nothing waits', [], 10, { state: 'flushed' }],
    ['ends when the last change has arrived', ['a', 'b'], 200, { state: 'flushed' }],
  ])('%s', async (_, uuids, withinMs, payload) => {
    backend.answer = async () => ({ output: {} });
    const complete = futureAction(app.store.dispatch, globalFlushPendingActionQueuesComplete.guard);
    enqueue(...uuids);
    flush(5000);
    await phone.clock.advance(withinMs);
    expect((await complete).payload).toEqual(payload);
  });

  test('tells what is left when its time is up', async () => {
    backend.answer = () => undefined;
    const complete = futureAction(app.store.dispatch, globalFlushPendingActionQueuesComplete.guard);
    enqueue('a', 'b');
    flush(5000);
    await phone.clock.advance(6100);
    expect((await complete).payload).toMatchObject({
      state: 'not flushed',
      remainingActionCounts: { test: 2, driverAuth: 0 },
    });
  });
});

test('a sign-out keeps the changes; one that ends a visit of support staff drops what was queued in it', () => {
  backend.answer = () => undefined;
  enqueue('a');
  app.store.dispatch(globalResetStateOnSignout({}));
  const cookieMetadata = { principal: { driverId: 7, isVisit: true as const } };
  app.store.dispatch(globalEnqueuePendingAction({ ...makeChange('tried out'), cookieMetadata }));
  expect(waiting()).toEqual(['a', 'tried out']);
  app.store.dispatch(globalResetStateOnSignout({ wasImpersonation: true }));
  expect(waiting()).toEqual(['a']);
  expect(Object.values(app.store.getState().pendingActions.mutationDocuments)).toMatchObject([{ queuedCount: 1 }]);
});
