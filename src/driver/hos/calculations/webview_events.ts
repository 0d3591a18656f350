/** How calls find their way to the hidden page and the page's replies back to the calls. */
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

type Listener<K extends keyof EventValues> = (value: EventValues[K]) => void;

const listeners: { readonly [K in keyof EventValues]: Set<Listener<K>> } = {
  rpcCall: new Set(),
  rpcReturn: new Set(),
};

/** The one emitter of the process. */
export const webviewEventEmitter = {
  emit<K extends keyof EventValues>(event: K, value: EventValues[K]): void {
    for (const listener of [...listeners[event]]) listener(value);
  },
  /** The returned function ends it. */
  on<K extends keyof EventValues>(event: K, listener: Listener<K>): () => void {
    listeners[event].add(listener);
    return () => {
      listeners[event].delete(listener);
    };
  },
};
