/*
 * Runs a real `Connection` against a fake phone whose sockets and clock the tests drive by hand.
 * Each test gets a fresh phone and connection, so ids start at '0' and one socket waits to be
 * accepted. Helpers read what went out on the newest socket and deliver the backend's messages to
 * it. Time moves only through `phone.clock`, which lets the tests check retry and reconnect delays
 * to the millisecond.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { SubscriptionData } from '#connection/transports/operation_types.ts';
import { Connection } from '#connection/transports/socket_connection.ts';
import type { ClientMessage, ServerMessage } from '#connection/wire_types.ts';
import type { FakeSocket } from '#device/testing/fake_network.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';

let phone: FakePhone;
let connection: Connection;

beforeEach(async () => {
  // The fake phone comes first, since the connection starts to connect in its constructor.
  phone = installFakePhone();
  connection = new Connection(async () => 'wss://cloud.example/graphql', { headers: { 'X-Korvane-Client': 'app' } });
  // The address is fetched asynchronously; without this wait there would be no socket yet for
  // `socket()` to return.
  await phone.clock.settle();
});

afterEach(() => {
  connection.close();
  phone.restore();
});

/**
 * The newest socket, so after a reconnect `sent` and `deliver` work on the new one and no longer
 * show what the old one sent.
 */
const socket = () => phone.sockets.opened.at(-1) as FakeSocket;
const sent = (): ClientMessage[] => socket().sent.map((text) => JSON.parse(String(text)));
const deliver = (message: ServerMessage) => socket().deliver(JSON.stringify(message));

/**
 * `seen` collects what the observer is told, in order; `data()` from the handle reads the present
 * state without waiting for a notice.
 */
function subscribe(query = 'query A { a }') {
  const seen: SubscriptionData[] = [];
  const handle = connection.subscribe({
    query,
    variables: {},
    source: 'test',
    observer: (data) => seen.push(data),
  });
  return { ...handle, seen };
}

describe('a subscription', () => {
  test('goes out with each socket, keeps its value without one, and follows the differences', async () => {
    const first = subscribe();
    subscribe('query B { b }');
    // Nothing has been sent at this point: the socket isn't accepted, so both subscriptions wait
    // for `handleOpen`.
    expect(first.data()).toMatchObject({ state: 'loading', valid: false });
    socket().accept();
    expect(socket().headers).toEqual({ 'X-Korvane-Client': 'app' });
    expect(sent().map((message) => 'id' in message && message.id)).toEqual(['0', '1']);

    deliver({ type: 'update', id: '0', message: { whole: { a: 1, b: 1 } } });
    // Only `a` is named, so `b` keeps its 1 from the whole value before.
    deliver({ type: 'update', id: '0', message: { fields: { a: { whole: 2 } } } });
    socket().close();
    expect(first.seen).toMatchObject([
      { state: 'subscribed', value: { a: 1, b: 1 }, valid: true },
      { state: 'subscribed', value: { a: 2, b: 1 }, valid: true },
      { state: 'cached', value: { a: 2, b: 1 }, valid: true },
    ]);
    // The lost socket had worked, so the next one opens at once.
    await phone.clock.advance(0);
    socket().accept();
    // Both subscriptions went out again on the new socket, under their old ids, which is why '0'
    // still reaches the first one.
    expect(sent()).toHaveLength(2);
    deliver({ type: 'update', id: '0', message: { whole: { a: 3 } } });
    expect(first.data()).toMatchObject({ state: 'subscribed', value: { a: 3 } });
  });

  test('that fails is sent again after 1, 2 and 4 s, until an update comes', async () => {
    socket().accept();
    const { seen, data } = subscribe();
    for (const waitMs of [1000, 2000, 4000]) {
      // Each failure doubles the next wait. The loop takes 7 s in all, well before the first ping
      // at 30 s, which would otherwise be counted in `sent()`.
      deliver({ type: 'error', id: '0', message: 'busy', metadata: { requestId: 'r', status: 's' } });
      const before = sent().length;
      await phone.clock.advance(waitMs - 1);
      expect(sent()).toHaveLength(before);
      await phone.clock.advance(1);
      expect(sent()).toHaveLength(before + 1);
    }
    expect(seen.at(-1)).toMatchObject({ state: 'error', valid: false, error: { message: 'busy', requestId: 'r' } });
    deliver({ type: 'update', id: '0', message: { whole: 1 } });
    // The update drops the error as well: `toEqual` would fail on an `error` that is still set.
    expect(data()).toEqual({ state: 'subscribed', value: 1, valid: true });
    const bounds = { threshold: 10, value: 11 };
    deliver({ type: 'error', id: '0', message: 'too dear', metadata: { boundingMetadata: bounds } });
    expect(seen.at(-1)?.error).toMatchObject({ boundingInfo: { boundingThreshold: 10, boundingMeasurement: 11 } });
    // After three failures the next wait would have been 8 s; the update in between has put it
    // back to 1 s.
    const before = sent().length;
    await phone.clock.advance(1000);
    expect(sent()).toHaveLength(before + 1);
  });

  test('that is closed leaves its value to the next one of the same query', () => {
    socket().accept();
    const first = subscribe();
    deliver({ type: 'update', id: '0', message: { whole: 'known' } });
    first.close();
    // The second close must do nothing, or two "unsubscribe" messages would go out.
    first.close();
    expect(sent().filter(({ type }) => type === 'unsubscribe')).toEqual([{ type: 'unsubscribe', id: '0' }]);
    deliver({ type: 'update', id: '0', message: { whole: 'late' } });
    expect(first.seen).toHaveLength(1);
    // The new subscription has id '1' and no answer yet; its value comes from the closed one. The
    // late update to '0' has not replaced it.
    expect(subscribe().data()).toEqual({ state: 'cached', value: 'known', valid: true });
  });
});

describe('a mutation', () => {
  const mutate = () => connection.mutate({ query: 'mutation M { m }', variables: {} });

  // The socket is never accepted here, so the mutation is rejected at once instead of waiting for
  // a connection.
  test('needs a socket', () => expect(mutate()).rejects.toThrow('not connected'));

  test.each<[string, () => void | Promise<void>, string]>([
    ['fails with the backend’s text', () => deliver({ type: 'error', id: '0', message: 'Refused' }), 'Refused'],
    ['fails with the socket', () => socket().close(), 'connection closed'],
    ['fails after 10 s', () => phone.clock.advance(10_000), 'mutation timed out'],
  ])('%s', async (_, happen, message) => {
    socket().accept();
    // The expectation is attached before the failure is set off, so the rejection never stands
    // unhandled.
    const outcome = expect(mutate()).rejects.toThrow(message);
    await happen();
    await outcome;
  });

  test('completes with the whole result', async () => {
    socket().accept();
    const outcome = mutate();
    deliver({ type: 'result', id: '0', message: { whole: { m: true } } });
    expect(await outcome).toEqual({ m: true });
  });
});

test('a one-shot waits for the backend, whatever is known, and then leaves', async () => {
  // Leaves 'old' among the kept values, so that a one-shot which took a kept value would show
  // itself by answering 'old'.
  socket().accept();
  const first = subscribe();
  deliver({ type: 'update', id: '0', message: { whole: 'old' } });
  first.close();
  const answer = connection.oneShot({ query: 'query A { a }', variables: {} });
  // Id '1', because the closed subscription had '0' and ids are not used twice.
  deliver({ type: 'update', id: '1', message: { whole: 'new' } });
  expect(await answer).toBe('new');
  expect(sent().at(-1)).toEqual({ type: 'unsubscribe', id: '1' });
  const late = connection.oneShot({ query: 'query B { b }', variables: {}, timeoutMs: 500 });
  const outcome = expect(late).rejects.toThrow('oneShot subscription timed out');
  await phone.clock.advance(500);
  await outcome;
});

describe('the socket', () => {
  test('is opened again after 10 s when it has brought nothing, and never after a close', async () => {
    socket().accept();
    // Accepted but without a message, so it counts as refused and the full 10 s apply. After a
    // message the wait would be 0.
    socket().close();
    await phone.clock.advance(9999);
    expect(phone.sockets.opened).toHaveLength(1);
    await phone.clock.advance(1);
    expect(phone.sockets.opened).toHaveLength(2);
    // By now the second socket is being opened; closing must stop that attempt and leave no timer
    // behind.
    connection.close();
    await phone.clock.advance(60_000);
    expect(phone.sockets.opened).toHaveLength(2);
    expect(phone.clock.waitingTimers).toBe(0);
  });

  test('is given up when it gives no sign of life', async () => {
    socket().accept();
    await phone.clock.advance(30_000);
    expect(sent()).toEqual([{ type: 'ping' }]);
    deliver({ type: 'pong' });
    await phone.clock.advance(30_000);
    expect(sent()).toHaveLength(2);
    // The second ping stays unanswered, and within 20 s another socket has been opened.
    await phone.clock.advance(20_000);
    expect(phone.sockets.opened).toHaveLength(2);
  });

  test('stays while it answers, also at once', async () => {
    socket().accept();
    // The answer arrives while the ping is still being sent, so the wait for it must cope with a
    // pong that comes that early.
    socket().onSent = () => deliver({ type: 'pong' });
    await phone.clock.advance(100_000);
    // Pings at 30, 60 and 90 s make three messages, all on the first socket.
    expect([phone.sockets.opened.length, sent().length]).toEqual([1, 3]);
  });

  test('ignores what makes no sense', () => {
    socket().accept();
    const { seen } = subscribe();
    // The last two are proper JSON: '7' names no subscription, and "news" is an unknown type for
    // the live id '0'.
    for (const text of ['no JSON', 'null', '5', '{"type":"update","id":"7"}', '{"type":"news","id":"0"}']) {
      socket().deliver(text);
    }
    expect(seen).toEqual([]);
  });
});
