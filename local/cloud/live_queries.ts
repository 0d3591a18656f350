/** One phone's socket: queries whose answers follow the records, and mutations. */
import type { WebSocket } from 'ws';
import { makeDelta } from '#connection/transports/deltas.ts';
import type { ClientMessage, QueuedMutationMetadata, ServerMessage, SocketOperation } from '#connection/wire_types.ts';
import { watchDependencySetQuery } from '#connection/wire_types.ts';
import type { Asker } from './graphql_schema.ts';
import { describeFailure, forgetAnswer, hasAnswerChanged, runMutation, runOperation } from './operations.ts';
import { onRecordsChanged } from './records.ts';

interface LiveQuery {
  readonly operation: SocketOperation;
  /** What the phone holds, as JSON. */
  sent?: string;
  /** Looks at the records again, after the look that is under way. */
  look: () => Promise<void>;
}

/**
 * Messages from the phone add, end or run operations, and each change of the records makes all
 * live queries look again. The map holds the queries that still count. Whatever finishes late
 * checks itself against it before it sends.
 */
export function serveSocket(socket: Pick<WebSocket, 'send' | 'on'>, asker: Asker): void {
  const liveQueries = new Map<string, LiveQuery>();
  const send = (message: ServerMessage) => socket.send(JSON.stringify(message));

  function fail(id: string, error: unknown): void {
    const { message, status } = describeFailure(error);
    // The metadata is left out altogether if the failure has no status.
    send({ type: 'error', id, message, ...(status && { metadata: { status } }) });
  }

  async function update(id: string, liveQuery: LiveQuery): Promise<void> {
    // Compares the object and not just the id, since the phone may have ended this query and used
    // its id for another while the look was waiting.
    if (liveQueries.get(id) !== liveQuery) return;
    try {
      const value = await readValue(liveQuery.operation, asker);
      // Checked again because the query may have ended during the read. An answer with the same
      // text as the last is not sent.
      if (liveQueries.get(id) !== liveQuery || value === liveQuery.sent) return;
      const current: unknown = JSON.parse(value);
      // The first answer goes out whole, and later ones as the difference from what was sent last.
      // That is why sent must change with each update: a delta from any other state wouldn't fit
      // what the phone holds.
      const delta = liveQuery.sent === undefined ? { whole: current } : makeDelta(JSON.parse(liveQuery.sent), current);
      liveQuery.sent = value;
      send({ type: 'update', id, message: delta });
    } catch (error) {
      // The phone subscribes again after a while.
      liveQueries.delete(id);
      fail(id, error);
    }
  }

  function subscribe(id: string, operation: SocketOperation): void {
    let lastLook = Promise.resolve();
    let willLook = false;
    const liveQuery: LiveQuery = {
      operation,
      // Looks of one query run one after another, so an older answer can't overtake a newer one.
      // If three changes come during a look, the first puts one more look in line and the other
      // two share it.
      look() {
        // A look that has not begun yet will see this change, too.
        if (willLook) return lastLook;
        willLook = true;
        lastLook = lastLook.then(() => {
          // Reset before the read begins, not after it: a change during the read may be missed by
          // it and has to ask for another look.
          willLook = false;
          return update(id, liveQuery);
        });
        return lastLook;
      },
    };
    // Must precede the first look, because update ignores a query that isn't in the map. A query
    // that had the same id is replaced and falls silent.
    liveQueries.set(id, liveQuery);
    void liveQuery.look();
  }

  async function mutate(id: string, operation: SocketOperation, queued?: QueuedMutationMetadata): Promise<void> {
    try {
      // The uuid is there only for a mutation from the phone's queue.
      const output = await runMutation(operation, asker, queued?.mutationUuid);
      send({ type: 'result', id, message: { whole: JSON.parse(output) } });
    } catch (error) {
      fail(id, error);
    }
  }

  function answer(message: ClientMessage): void {
    if (message.type === 'ping') {
      send({ type: 'pong' });
    } else if (message.type === 'subscribe') {
      subscribe(message.id, message.message);
    } else if (message.type === 'unsubscribe') {
      // Read before the deletion, as the token in its variables is needed afterwards to forget the
      // watched answer.
      const operation = liveQueries.get(message.id)?.operation;
      liveQueries.delete(message.id);
      if (operation?.query === watchDependencySetQuery) forgetAnswer(String(operation.variables.token));
    } else if (message.type === 'mutate') {
      const queued = message.extensions?.mobileQueueingUploaderMutation;
      void mutate(message.id, message.message, queued as QueuedMutationMetadata | undefined);
    }
  }

  // Doesn't ask which records changed. Queries that aren't touched read the same text again and
  // send nothing.
  const stopListening = onRecordsChanged(() => {
    for (const liveQuery of liveQueries.values()) void liveQuery.look();
  });
  socket.on('close', () => {
    // Without this the listener would go on looking for a closed socket. Clearing the map then
    // silences the looks that are still under way.
    stopListening();
    liveQueries.clear();
  });
  socket.on('message', (data) => {
    const message = readMessage(String(data));
    if (message) answer(message);
  });
}

function readMessage(text: string): ClientMessage | undefined {
  try {
    const message: unknown = JSON.parse(text);
    return isClientMessage(message) ? message : undefined;
  } catch {
    // Not ours: a phone that misspeaks mustn't end the program for the others.
    return undefined;
  }
}

/** Whoever isn't signed in may open a socket too: any page in a browser on this machine can say anything here. */
function isClientMessage(value: unknown): value is ClientMessage {
  if (typeof value !== 'object' || value === null) return false;
  const { type, message } = value as { readonly type?: unknown; readonly message?: Partial<SocketOperation> | null };
  // Other types carry no operation to check. Those that answer doesn't know pass through it
  // without effect.
  if (type !== 'subscribe' && type !== 'mutate') return true;
  // The test for null is needed because typeof null is 'object', too.
  return typeof message?.query === 'string' && typeof message.variables === 'object' && message.variables !== null;
}

/**
 * A watch asks only whether the answer behind its token has changed. It is returned as JSON text
 * like the others, so update can compare and send both kinds alike.
 */
async function readValue({ query, variables }: SocketOperation, asker: Asker): Promise<string> {
  if (query !== watchDependencySetQuery) return runOperation({ query, variables }, asker);
  const hasChanged = await hasAnswerChanged(String(variables.token));
  return JSON.stringify({ dependencySet: { hasChanged } });
}
