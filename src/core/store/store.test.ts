/*
 * Checks the order and failure contract of the store with real stores over tiny reducers. Most
 * tests build theirs through `storeOf`, where reducers, commands, subscribers and watchers push
 * lines into the shared `trace`, so one array comparison proves the order of everything that
 * happened. Tests that depend on queued actions or command outcomes await `turns()` before they
 * look; the others assert right after `dispatch`, since what they check is synchronous. Crash
 * reports, restarts and the state inspector are replaced by spies or a stub.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import {
  makePayloadlessActionCreator,
  makeSimpleActionCreator,
  makeStateWrappedActionCreator,
} from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withActions, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { combineSliceReducers, makeTryCatchReducer } from '#core/store/root_reducer.ts';
import { makeStore } from '#core/store/store.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { stateInspector } from '#device/diagnostics/state_inspector.ts';
import { updateService } from '#device/system/update_service.ts';

const submit = makePayloadlessActionCreator('TEST_SUBMIT');
const queued = makePayloadlessActionCreator('TEST_QUEUED');
const uploaded = makeSimpleActionCreator<string>('TEST_UPLOADED');
const note = makeSimpleActionCreator<string>('TEST_NOTE');

let trace: string[] = [];

beforeEach(() => {
  trace = [];
});

interface Slices {
  readonly a: string;
  readonly b: string;
  readonly internalFlowsTestState: { readonly storeId?: string };
}

function storeOf(reduceA: (state: string, action: Action) => ReducerResult<string>, storeId?: string) {
  const reducer = combineSliceReducers<Slices>({
    a: reduceA,
    // Logs each action that reaches it, so a missing "reduce" line means that no reduction got
    // this far. Keys are reduced in sorted order, hence `a` runs first and its commands start
    // before "second".
    b: (state, action) => {
      trace.push(`reduce ${action.type}`);
      if (note.guard(action)) return `${state}${action.payload}`;
      if (!submit.guard(action)) return state;
      return withSilentSideEffect(
        state,
        makeCommand('second', async () => trace.push('second starts')),
      );
    },
    // This slice must exist: each scheduled command reads `storeId` from it before running.
    // Without an id the command runs; with one, it must equal the current store's id.
    internalFlowsTestState: (state) => state,
  });
  const initial = { a: '', b: '', internalFlowsTestState: storeId ? { storeId } : {} };
  const store = makeStore(makeTryCatchReducer(reducer) as never, initial as unknown as RootState);
  return { ...store, slices: () => store.getState() as unknown as Slices };
}

/**
 * A zero timeout fires only after the pending promise callbacks have run, so queued actions and
 * the outcomes of already settled commands have been reduced by then.
 */
const turns = () => vi.waitFor(() => new Promise((resolve) => setTimeout(resolve, 0)));

test('commands start before dispatch returns, in slice order, and their outcomes follow in a promise turn', async () => {
  const upload = makeCommand('upload', async (getState, dispatch) => {
    trace.push('first starts');
    dispatch(queued());
    trace.push(`first goes on, ${(getState() as unknown as Slices).a}`);
    await Promise.resolve();
    return 'done';
  });
  const store = storeOf((state, action) => {
    if (submit.guard(action)) {
      // The effects are kept in the order [actions, run]. The notes still come after "first
      // starts", because a list of actions only books a promise turn while a command starts at
      // once.
      return withSideEffect(withActions('submitted', note('1'), note('2')), upload, {
        successActionCreator: uploaded,
      });
    }
    return queued.guard(action) ? 'queued' : state;
  });
  // Subscribers hear unchanged reductions too: TEST_UPLOADED alters no slice, yet ends the trace
  // with another "told queued".
  store.subscribe(() => trace.push(`told ${store.slices().a}`));

  store.dispatch(submit());
  trace.push('dispatch returned');
  await turns();

  expect(trace).toEqual([
    'reduce TEST_SUBMIT',
    'told submitted',
    'first starts',
    'reduce TEST_QUEUED',
    'told queued',
    'first goes on, queued',
    'second starts',
    'dispatch returned',
    'reduce TEST_NOTE',
    'told queued',
    'reduce TEST_NOTE',
    'told queued',
    'reduce TEST_UPLOADED',
    'told queued',
  ]);
  expect(store.slices().b).toBe('12');
});

test('a subscriber that throws stops neither the others nor the commands', () => {
  const captureException = vi.spyOn(crashReports.current, 'captureException').mockImplementation(() => {});
  const store = storeOf((state) => state);
  // Subscribed first on purpose, so that the loop has to get past the error to reach the second
  // listener.
  store.subscribe(() => {
    throw new Error('broken screen');
  });
  store.subscribe(() => trace.push('told'));
  store.dispatch(submit());
  expect(trace).toEqual(['reduce TEST_SUBMIT', 'told', 'second starts']);
  expect(captureException).toHaveBeenCalledOnce();
});

test('a command that fails becomes "GLOBAL_ERROR"; its state stays', async () => {
  const seen: Action[] = [];
  const store = storeOf((state, action) => {
    seen.push(action);
    if (!submit.guard(action)) return state;
    // Throws at once instead of returning a rejected promise; the async wrapper around each
    // scheduled command turns both into the same rejection. The error has no `type`, so the
    // payload falls back to "FromException".
    const failing = makeCommand('failing', () => {
      throw Object.assign(new Error('disk full'), { module: 'storage' });
    });
    return withSilentSideEffect('kept', failing);
  });
  store.dispatch(submit());
  await turns();
  expect(store.slices().a).toBe('kept');
  expect(seen.at(-1)).toMatchObject({
    type: 'GLOBAL_ERROR',
    payload: { message: 'disk full', type: 'FromException', module: 'storage' },
  });
});

test('a reducer that throws is reported once, restarts the app and leaves the state with no command started', () => {
  const captureException = vi.spyOn(crashReports.current, 'captureException').mockImplementation(() => {});
  const restartApp = vi.spyOn(updateService.current, 'restartApp').mockImplementation(() => {});
  // Slice `a` throws before `b` is reduced, which is why the trace stays empty. The restart is
  // reached only when `isDevBundle()` is false; otherwise the error is thrown again before it.
  const store = storeOf(() => {
    throw new Error('bad row');
  });
  const before = store.getState();
  store.dispatch(submit());
  expect(store.getState()).toBe(before);
  expect(trace).toEqual([]);
  expect([captureException.mock.calls.length, restartApp.mock.calls.length]).toEqual([1, 1]);
});

test('an action that changes nothing leaves the same root state; a function is resolved against the current one', () => {
  const store = storeOf((state, action) => (note.guard(action) ? state + action.payload : state));
  const before = store.getState();
  store.dispatch(queued());
  expect(store.getState()).toBe(before);

  const repeat = makeStateWrappedActionCreator({
    type: 'TEST_NOTE',
    // The inner function runs at dispatch, when `a` is "x": the payload becomes "x!", and the
    // reducer appends it to "x", giving "xx!".
    actionCreator: (mark: string) => (state: RootState) => ({
      type: 'TEST_NOTE',
      payload: `${(state as unknown as Slices).a}${mark}`,
    }),
  });
  store.dispatch(note('x'));
  store.dispatch(repeat('!'));
  expect(store.slices().a).toBe('xx!');
});

test('the debugger beside the phone sees actions and state, but no secrets', () => {
  const sent: unknown[] = [];
  // Must be in place before `makeStore`, which connects once and keeps that connection; restoring
  // right afterwards therefore doesn't cut it off. Each send adds two entries, the action and then
  // the state.
  const restore = stateInspector.replace({ connect: () => ({ send: (...shown) => void sent.push(...shown) }) });
  const signedIn = makeSimpleActionCreator<string>('TEST_GET_CSRF_TOKEN_SUCCESS');
  const connection = {
    csrfToken: 'c5f1',
    connectedUrl: 'wss://cloud.example/graphql?token=t0k3n&x=1',
    websocketConnection: new (class {
      latestAnswers = ['pa55phrase'];
    })(),
    cell: 'prod',
  };
  const globalCookie = { cookieForPrincipalId: { 'driver:1000': 'session=s3551' }, lastAuditMs: 7 };
  const sensor = { deviceId: 'VS-1', configProtoBytes: 'cGFzc3BocmFzZQ' };
  const store = makeStore((state) => state, { connection, globalCookie, sensor } as unknown as RootState);
  restore();
  store.dispatch(signedIn('c5f1'));
  expect(sent).toEqual([
    { type: signedIn.acType, payload: '[hidden]', meta: expect.anything() },
    {
      connection: {
        csrfToken: '[hidden]',
        connectedUrl: 'wss://cloud.example/graphql?token=[hidden]&x=1',
        websocketConnection: '[hidden]',
        cell: 'prod',
      },
      globalCookie: { cookieForPrincipalId: { 'driver:1000': '[hidden]' }, lastAuditMs: 7 },
      sensor: { deviceId: 'VS-1', configProtoBytes: '[hidden]' },
    },
  ]);
  // The same object, not just an equal one: masking applies to what is sent and must leave the
  // store's own state untouched.
  expect(store.getState().connection).toBe(connection);
});

test('a command scheduled by a former store does nothing', () => {
  // The counter starts at 1 and only rises, so this id never matches the current one. The
  // reduction still happens, but "second" is held back.
  const store = storeOf((state) => state, 'flows-store-0');
  store.dispatch(submit());
  expect(trace).toEqual(['reduce TEST_SUBMIT']);
});

test('watchers hear each update in order, once the outermost dispatch has started its commands', () => {
  const store = storeOf((state, action) => {
    if (!submit.guard(action)) return state;
    // Dispatches before its first wait, so note "1" is reduced inside the outer dispatch, ahead of
    // "second starts".
    const first = makeCommand('first', async (_getState, dispatch) => dispatch(note('1')));
    return withSilentSideEffect('submitted', first);
  });
  store.watch((state) => {
    const { b } = state as unknown as Slices;
    trace.push(`hears "${b}"`);
    // The watcher gets the state as of each update, so it first hears "" although `b` is already
    // "1". Its own note joins the end of the line and is told after "1". Without the condition,
    // each answer would cause another update and the telling would never end.
    if (b === '') store.dispatch(note('2'));
  });
  store.dispatch(submit());
  expect(trace).toEqual([
    'reduce TEST_SUBMIT',
    'reduce TEST_NOTE',
    'second starts',
    'hears ""',
    'reduce TEST_NOTE',
    'hears "1"',
    'hears "12"',
  ]);
});
