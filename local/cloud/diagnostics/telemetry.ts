/** What the phones tell about themselves: to the backend, to the services of others, and to a developer's perf server. */
import { randomUUID } from 'node:crypto';
import { makeTable } from '../records.ts';

type Fields = Readonly<Record<string, unknown>>;

export interface ReceivedLogEvent {
  readonly eventType: string;
  readonly jsonParams: string;
  readonly happenedAtMs: number;
  readonly deviceId: string;
  readonly sessionUuid: string;
  readonly appInfo: string;
  readonly orgId?: number | null | undefined;
}

const KEPT_ENTRIES = 2000;

/** The latest entries, in the order of their arrival. One that comes again under its id takes its own place. */
function makeInbox<Entry>(name: string) {
  const table = makeTable<{ readonly id: string; readonly entry: Entry }>(name, undefined, { isUntold: true });
  return {
    add(entry: Entry, id: string = randomUUID()): void {
      table.put({ id, entry });
      for (const old of table.all().slice(0, -KEPT_ENTRIES)) table.remove(old.id);
    },
    all: (): readonly Entry[] => table.all().map(({ entry }) => entry),
  };
}

export const logEvents = makeInbox<ReceivedLogEvent>('log event');
export const latencyHistograms = makeInbox<{
  readonly appId: string;
  readonly key: string;
  readonly histogram: Fields;
}>('latency histogram');
export const deviceInfoEntries = makeInbox<Fields>('device info entry');
export const analyticsEvents = makeInbox<{ readonly event: string; readonly properties: Fields }>('analytics event');
export const receivedCrashReports = makeInbox<Fields>('crash report');
export const perfDumps = makeInbox<Fields>('perf dump');
export const perfLogLines = makeInbox<Fields>('perf log lines');
