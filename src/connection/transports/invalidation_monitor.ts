import type { SubscribeRequest, SubscriptionHandle } from '#connection/transports/operation_types.ts';
import type { WatchedDependencySet } from '#connection/wire_types.ts';
import { watchDependencySetQuery } from '#connection/wire_types.ts';

export const ErrorClosed = 'closed';

export interface InvalidationHandle {
  /** Completes when the data behind the token has changed. Fails only by being closed, with "closed". */
  readonly invalidated: Promise<void>;
  /** Whether the backend has the token and a socket to tell of a change. */
  isWatched(): boolean;
  close(): void;
}

/**
 * Tells when an answer is out of date. It asks for a state and not for an event, so that a change is noticed also when
 * it came while the socket was away.
 */
export class InvalidationStateClient {
  private readonly subscribe: (request: SubscribeRequest) => SubscriptionHandle;

  constructor(subscribe: (request: SubscribeRequest) => SubscriptionHandle) {
    this.subscribe = subscribe;
  }

  monitor(token: string): InvalidationHandle {
    let close: (() => void) | undefined;
    let isWatched = () => false;
    const invalidated = new Promise<void>((resolve, reject) => {
      const subscription = this.subscribe({
        query: watchDependencySetQuery,
        variables: { token },
        source: 'invalidationMonitor',
        observer: ({ state, value }) => {
          if (state !== 'subscribed' || !hasChanged(value)) return;
          subscription.close();
          resolve();
        },
      });
      isWatched = () => subscription.data().state === 'subscribed';
      close = () => {
        subscription.close();
        reject(new Error(ErrorClosed));
      };
    });
    // Closed before anybody waits for it: that is no error of its own.
    invalidated.catch(() => undefined);
    return { invalidated, isWatched: () => isWatched(), close: () => close?.() };
  }
}

function hasChanged(value: unknown): boolean {
  return (value as Partial<WatchedDependencySet> | null)?.dependencySet?.hasChanged === true;
}
