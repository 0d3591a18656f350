import { makeService } from '#device/service.ts';

/** A debugger beside the phone that shows each action with the state it led to. */
export interface StateInspector {
  connect(initialState: unknown): InspectorConnection | undefined;
}

interface InspectorConnection {
  send(action: { readonly type: string; readonly payload: unknown }, state: unknown): void;
}

interface InspectorExtension {
  connect(options: {
    name: string;
    actionsDenylist: readonly string[];
    maxAge: number;
  }): InspectorConnection & { init(state: unknown): void };
}

declare global {
  interface Window {
    /** Offered by the browser's extension for state debugging, where it is installed. */
    __REDUX_DEVTOOLS_EXTENSION__?: InspectorExtension;
  }
}

/** What happens every second would push everything else out of the history. */
const hiddenActions = ['HEARTBEAT', 'REPORT_DELAY', 'GLOBAL_REMOTE_LOG_EVENT'];

export const stateInspector = makeService<StateInspector>(() => ({
  connect(initialState) {
    if (typeof window === 'undefined') return undefined;
    const connection = window.__REDUX_DEVTOOLS_EXTENSION__?.connect({
      name: 'Brix',
      actionsDenylist: hiddenActions,
      maxAge: 100,
    });
    connection?.init(initialState);
    return connection;
  },
}));
