import { makeService } from '#device/service.ts';

export interface TracerouteUpdate {
  /** All that the trace has printed so far. */
  readonly output: string;
  readonly done: boolean;
}

export interface TracerouteModule {
  /** Ends once the trace has started. */
  doTraceroute(host: string, protocol: string): Promise<void>;
  /** The returned function ends it. */
  onUpdate(listener: (update: TracerouteUpdate) => void): () => void;
}

/** The browser has none, and phone_host stands in for none: a typed host name must never reach a system command. */
export const traceroute = makeService<{ readonly module?: TracerouteModule }>(() => ({}));

let isInProgress = false;

/** One trace at a time in the whole app: the module's updates don't say which trace they belong to. */
export async function Traceroute(
  host: string,
  protocol: string,
  onUpdate: (update: TracerouteUpdate) => void,
): Promise<void> {
  const { module } = traceroute.current;
  if (!module) throw new Error('No traceroute module.');
  if (isInProgress) throw new Error('Traceroute in progress.');
  isInProgress = true;
  const stopListening = module.onUpdate((update) => {
    if (update.done) end();
    onUpdate(update);
  });
  function end() {
    isInProgress = false;
    stopListening();
  }
  try {
    await module.doTraceroute(host, protocol);
  } catch (error) {
    end();
    throw error;
  }
}
