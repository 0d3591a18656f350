/*
 * Multiplexes live queries, mutations and one-shot queries over one reconnecting socket, matching
 * answers to requests by id. Subscriptions sit in a map that outlives each socket: opening sends
 * them all, losing the socket marks their values as cached. Pending mutations belong to one socket
 * and fail with it. Updates are merged into the value held, and failures lead to a new "subscribe"
 * with growing delays. Values of closed subscriptions are kept for the next one of the same
 * operation.
 */
import { merge } from '#connection/transports/deltas.ts';
import {
  ErrorConnectionClosed,
  ErrorMutationTimeout,
  ErrorNotConnected,
  ErrorOneShotSubscriptionTimeout,
  GraphqlBoundingError,
  GraphqlError,
} from '#connection/transports/graphql_errors.ts';
import { LRUCache } from '#connection/transports/lru_cache.ts';
import type {
  MutateRequest,
  OneShotRequest,
  Operation,
  SubscribeRequest,
  SubscriptionData,
  SubscriptionHandle,
} from '#connection/transports/operation_types.ts';
import type { ConnectFunction, IncomingMessage } from '#connection/transports/pinging_socket.ts';
import { ReconnectingWebSocket } from '#connection/transports/reconnecting_socket.ts';
import type { SocketErrorMetadata } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deviceSockets } from '#device/network/sockets.ts';
import { deviceClock } from '#device/time/clock.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';

export const initialRetryDelay = MILLISECONDS_IN_SECOND;
export const maxRetryDelay = MILLISECONDS_IN_MINUTE;
const MUTATION_TIME_LIMIT_MS = 10 * MILLISECONDS_IN_SECOND;
const KEPT_VALUES = 100;

export interface SocketOptions {
  /** Sent with the handshake. */
  readonly headers?: Readonly<Record<string, string>>;
}

interface Subscription {
  readonly request: SubscribeRequest;
  state: SubscriptionData['state'];
  /**
   * `undefined` stands for no value yet; `null` counts as a value.
   */
  value: unknown;
  error: Error | undefined;
  /**
   * The wait before the next retry, already doubled for the failure after it.
   */
  retryDelay: number;
  retryHandle: number | undefined;
}

interface PendingMutation {
  readonly complete: (value: unknown) => void;
  readonly fail: (error: Error) => void;
}

/** Asked before each attempt to connect. */
export type GetSocketUrl = (...args: Parameters<ConnectFunction>) => Promise<string>;

/**
 * Works in two stages: the address is fetched anew for each attempt, and the function returned
 * then opens the socket with the caller's event handlers.
 */
export function makeConnectFunction(getUrl: GetSocketUrl, { headers = {} }: SocketOptions): ConnectFunction {
  return async (wasRefused) => {
    const url = await getUrl(wasRefused);
    return (events) => deviceSockets.current.open(url, headers, events);
  };
}

/**
 * GraphQL over one socket that stays open for as long as the connection lives. Live queries outlast a lost socket: they
 * keep their value, and are sent again with the next one.
 */
export class Connection {
  private readonly socket: ReconnectingWebSocket;
  /** By id, in the order of registration. */
  private readonly subscriptions = new Map<string, Subscription>();
  private readonly mutations = new Map<string, PendingMutation>();
  /** The last values of closed subscriptions. */
  private readonly past = new LRUCache<Operation, unknown>(KEPT_VALUES);
  private nextId = 0;

  constructor(getUrl: GetSocketUrl, socketOptions: SocketOptions = {}) {
    this.socket = new ReconnectingWebSocket(makeConnectFunction(getUrl, socketOptions), {
      onOpen: () => this.handleOpen(),
      onClose: () => this.handleClose(),
      onMessage: (message) => this.handleMessage(message),
    });
    // Connecting starts with construction; what is subscribed before the socket opens is sent by
    // `handleOpen`.
    this.socket.reconnect();
  }

  subscribe(request: SubscribeRequest): SubscriptionHandle {
    return this.register(request);
  }

  mutate(request: MutateRequest): Promise<unknown> {
    const id = this.makeId();
    // A mutation is never held back for a later socket: the caller learns at once that nothing was
    // sent.
    if (!this.isConnected) return Promise.reject(new Error(ErrorNotConnected));
    const { query, variables, timeoutMs, logTags, mobileQueueingUploaderMutation } = request;
    const outcome = new Promise((complete, fail) => {
      // Registered before sending, so that an answer finds it however soon it comes.
      this.mutations.set(id, { complete, fail });
      this.socket.send({
        type: 'mutate',
        id,
        message: { query, variables },
        extensions: { ...logTags, mobileQueueingUploaderMutation },
      });
    });
    // `||` makes a `timeoutMs` of 0 take the default of 10 s as well.
    return withTimeLimit(outcome, timeoutMs || MUTATION_TIME_LIMIT_MS, ErrorMutationTimeout);
  }

  /** The next answer of the backend, never one that is kept here. */
  oneShot({ query, variables, timeoutMs }: OneShotRequest): Promise<unknown> {
    const answer = new Promise((complete, fail) => {
      // Calls `register`, not `subscribe`, so a subclass that reroutes `subscribe` doesn't divert
      // it. A kept value does no harm: `register` tells the observer nothing, and the first notice
      // comes from an update or an error.
      const subscription = this.register({
        query,
        variables,
        source: 'oneShot',
        observer: ({ value, error }) => {
          // Closing before settling also cancels the retry that a failure has just scheduled, so
          // an error ends the one-shot.
          subscription.close();
          if (error) fail(error);
          else complete(value);
        },
      });
    });
    return timeoutMs ? withTimeLimit(answer, timeoutMs, ErrorOneShotSubscriptionTimeout) : answer;
  }

  /** For good. The observers hear nothing more. */
  close(): void {
    this.socket.close();
    // A retry timer would otherwise outlive the connection.
    for (const { retryHandle } of this.subscriptions.values()) deviceClock.current.clearTimeout(retryHandle);
  }

  private get isConnected(): boolean {
    return this.socket.state === 'connected';
  }

  private register(request: SubscribeRequest): SubscriptionHandle {
    const id = this.makeId();
    const key = { query: request.query, variables: request.variables };
    const value = this.past.find(key);
    const subscription: Subscription = {
      request,
      state: value === undefined ? 'loading' : 'cached',
      value,
      error: undefined,
      retryDelay: initialRetryDelay,
      retryHandle: undefined,
    };
    this.subscriptions.set(id, subscription);
    // Does nothing without an open socket; being in the map is enough to be sent later.
    this.sendSubscription(id, subscription);
    return {
      close: () => {
        // Only the first close finds the id, so repeated calls send nothing and don't store the
        // value again.
        if (!this.subscriptions.delete(id)) return;
        deviceClock.current.clearTimeout(subscription.retryHandle);
        if (subscription.value !== undefined) this.past.add(key, subscription.value);
        // Without a socket there is nothing to tell: the next one is only sent what is still in
        // the map.
        if (this.isConnected) this.socket.send({ type: 'unsubscribe', id });
      },
      data: () => describe(subscription),
    };
  }

  private makeId(): string {
    // Subscriptions and mutations draw on one counter, so the id of an error names just one of
    // them. It runs on across reconnects.
    const id = String(this.nextId);
    this.nextId += 1;
    return id;
  }

  private sendSubscription(id: string, { request }: Subscription): void {
    if (!this.isConnected) return;
    const { query, variables, source, logTags = {} } = request;
    this.socket.send({ type: 'subscribe', id, message: { query, variables }, source, extensions: logTags });
  }

  private handleOpen(): void {
    for (const [id, subscription] of this.subscriptions) {
      this.sendSubscription(id, subscription);
      // This socket has just been sent the query, so a retry still waiting from an earlier failure
      // would send it twice.
      deviceClock.current.clearTimeout(subscription.retryHandle);
    }
  }

  private handleClose(): void {
    // Iterates over a copy, since an observer may subscribe anew when notified, and a map would
    // also visit entries added during the loop.
    for (const subscription of [...this.subscriptions.values()]) {
      // Those still loading, failed or already cached lose nothing with the socket, and their
      // observers aren't disturbed.
      if (subscription.state !== 'subscribed') continue;
      subscription.state = 'cached';
      notify(subscription);
    }
    // Copied first, because `clear` empties the map before the loop runs.
    const pending = [...this.mutations.values()];
    this.mutations.clear();
    for (const { fail } of pending) fail(new Error(ErrorConnectionClosed));
  }

  private handleMessage({ type, id, message, metadata }: IncomingMessage): void {
    // Messages without an id, such as "pong", concern no request.
    if (typeof id !== 'string') return;
    const subscription = this.subscriptions.get(id);
    // An update that arrives after its subscription was closed finds no entry and is dropped.
    if (type === 'update' && subscription) this.update(id, subscription, message);
    // A result stands alone, so it is merged onto nothing. The merge runs inside `settleMutation`,
    // which turns an exception into a failed mutation.
    if (type === 'result') this.settleMutation(id, ({ complete }) => complete(merge(undefined, message)));
    if (type !== 'error') return;
    if (subscription) this.failSubscription(id, subscription, makeError(message, metadata));
    else this.settleMutation(id, ({ fail }) => fail(makeError(message, withoutBounds(metadata))));
  }

  private update(id: string, subscription: Subscription, delta: unknown): void {
    try {
      // If `merge` throws, the assignment doesn't happen and the last good value stays.
      subscription.value = merge(subscription.value, delta);
    } catch (error) {
      // The next differences would be laid over the wrong value: the subscription starts anew.
      this.failSubscription(id, subscription, error as Error);
      return;
    }
    // The first update after loading, a lost socket or an error clears the failure and puts the
    // retry delay back to 1 s.
    if (subscription.state !== 'subscribed') {
      subscription.state = 'subscribed';
      subscription.error = undefined;
      subscription.retryDelay = initialRetryDelay;
    }
    notify(subscription);
  }

  private failSubscription(id: string, subscription: Subscription, error: Error): void {
    subscription.state = 'error';
    subscription.error = error;
    // A second failure before the retry replaces the timer, so at most one is waiting for each
    // subscription.
    deviceClock.current.clearTimeout(subscription.retryHandle);
    subscription.retryHandle = deviceClock.current.setTimeout(
      () => this.sendSubscription(id, subscription),
      subscription.retryDelay,
    );
    // Starting at 1 s, the waits are 1, 2, 4, 8, 16, 32 and then 60 s, since 64 is over the limit.
    subscription.retryDelay = Math.min(maxRetryDelay, 2 * subscription.retryDelay);
    // Comes after the timer is set: an observer that closes the subscription now cancels that
    // timer too.
    notify(subscription);
  }

  private settleMutation(id: string, settle: (mutation: PendingMutation) => void): void {
    const mutation = this.mutations.get(id);
    if (!mutation) return;
    // Removed before settling, so a repeated answer to the same id finds nothing.
    this.mutations.delete(id);
    try {
      settle(mutation);
    } catch (error) {
      mutation.fail(error as Error);
    }
  }
}

function describe({ state, value, error }: Subscription): SubscriptionData {
  // After an error the old value is still passed along, but not as valid.
  const isValid = state === 'subscribed' || state === 'cached';
  return { state, value, ...(state === 'error' && { error }), valid: isValid };
}

function notify(subscription: Subscription): void {
  subscription.request.observer(describe(subscription));
}

function makeError(message: unknown, metadata: unknown): GraphqlError {
  // `metadata` may be absent or null; the error then carries the text alone.
  const { requestId, status, boundingMetadata } = (metadata ?? {}) as SocketErrorMetadata;
  const text = String(message);
  return boundingMetadata
    ? new GraphqlBoundingError(text, boundingMetadata.threshold, boundingMetadata.value, requestId)
    : new GraphqlError(text, requestId, status);
}

function withoutBounds(metadata: unknown): unknown {
  // `null` is an object to `typeof` too, but spreading it adds nothing. With the bounds blanked,
  // `makeError` gives a failed mutation a plain `GraphqlError`.
  return typeof metadata === 'object' ? { ...metadata, boundingMetadata: undefined } : undefined;
}
