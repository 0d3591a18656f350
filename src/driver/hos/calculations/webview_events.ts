/** How calls find their way to the hidden page and the page's replies back to the calls. */
import type { Listeners } from '#device/listeners.ts';
import { makeListeners } from '#device/listeners.ts';

export const WebviewEvents = { rpcCall: 'rpcCall', rpcReturn: 'rpcReturn' } as const;

export interface RivudiRequest {
  readonly funcName: string;
  readonly uuid: string;
  readonly args: readonly unknown[];
}

export interface RivudiReply {
  readonly uuid: string;
  readonly result?: unknown;
}

interface EventValues {
  readonly rpcCall: RivudiRequest;
  readonly rpcReturn: RivudiReply;
}

const listeners: { readonly [K in keyof EventValues]: Listeners<EventValues[K]> } = {
  rpcCall: makeListeners(),
  rpcReturn: makeListeners(),
};

/** The one emitter of the process. */
export const webviewEventEmitter = {
  emit<K extends keyof EventValues>(event: K, value: EventValues[K]): void {
    listeners[event].tell(value);
  },
  /** The returned function ends it. */
  on<K extends keyof EventValues>(event: K, listener: (value: EventValues[K]) => void): () => void {
    return listeners[event].add(listener);
  },
};
