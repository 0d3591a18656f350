/** Stand-ins for the analytics service, the crash reports' service and a developer's perf server. */

import { parseJsonOrNothing } from '#core/values/json_texts.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import { isRecord, isText } from '#frame/persistence/restored_values.ts';
import { analyticsToken, crashReportsKey, crashReportsPath } from '../diagnostics/service_settings.ts';
import { analyticsEvents, perfDumps, perfLogLines, receivedCrashReports } from '../diagnostics/telemetry.ts';
import type { CloudAnswer, CloudRequest, CloudRoute } from '../server.ts';

/**
 * Both handlers answer with this when the sent data is no record of the expected shape.
 */
const unreadable: CloudAnswer = { status: 400, body: 'This is no JSON record' };

/**
 * The table can name `track` and `receive` before their declarations because function declarations
 * are hoisted.
 */
export const routes: readonly CloudRoute[] = [
  { method: 'GET', path: '/track', answer: track },
  {
    method: 'POST',
    path: crashReportsPath,
    // The key is compared before the body is read, so a wrong or missing header stores nothing.
    // `add` is handed over as a bare function here and below, so it has to work without its
    // `this`.
    answer: (request) =>
      request.headers['x-report-key'] === crashReportsKey
        ? receive(request, receivedCrashReports.add)
        : { status: 403, body: 'No project has this key' },
  },
  { method: 'GET', path: '/ping', answer: () => ({ body: 'pong' }) },
  { method: 'POST', path: '/receive-perf-dump', answer: (request) => receive(request, perfDumps.add) },
  { method: 'POST', path: '/receive-log-lines', answer: (request) => receive(request, perfLogLines.add) },
];

function track({ query }: CloudRequest): CloudAnswer {
  // The Base64 comes as it is, and a query reads its plus signs as blanks.
  const data = (query.get('data') ?? '').replaceAll(' ', '+');
  // Buffer skips characters that are no Base64 instead of throwing, so garbled data fails at the
  // parse or the shape check.
  const tracked = parseJsonOrNothing(Buffer.from(data, 'base64').toString());
  if (!isRecord(tracked) || !isText(tracked.event) || !isRecord(tracked.properties)) return unreadable;
  // The token lies inside the properties, so the shape has to be checked first: 400 comes before
  // 403.
  if (tracked.properties.token !== analyticsToken) return { status: 403, body: 'No project has this token' };
  analyticsEvents.add({ event: tracked.event, properties: tracked.properties });
  return { body: '1' };
}

/**
 * `keep` picks the list that grows, and it runs only once the whole body is read and has proved to
 * be a record.
 */
async function receive(request: CloudRequest, keep: (entry: StoredRecord) => void): Promise<CloudAnswer> {
  const entry = parseJsonOrNothing(String(await request.readBody()));
  if (!isRecord(entry)) return unreadable;
  keep(entry);
  return {};
}
