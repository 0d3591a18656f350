/*
 * Answers one request to switch faults: it turns away foreign pages, finds the browser's id,
 * applies the body and sends back the resulting faults as JSON.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { json } from 'node:stream/consumers';
import { readFaultsRequest, setFaults } from './faults.ts';
import { isFromOwnPage } from './phone_host/phone_host.ts';
import { ensureBrowserId } from './phones.ts';

/** Switches faults of the asking browser's own phones, and tells which are on. */
export async function answerFaults(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
  if (!isFromOwnPage(incoming)) return void outgoing.writeHead(403).end('Only pages of this program may call here');
  const browserId = ensureBrowserId(incoming.headers, outgoing);
  try {
    const { bundleId, faults } = readFaultsRequest(await json(incoming));
    // The browser comes from the request's headers and not from its body, which names only the
    // app.
    const now = setFaults({ browserId, bundleId }, faults);
    outgoing.setHeader('content-type', 'application/json').end(JSON.stringify(now));
  } catch (error) {
    // A body that isn't JSON ends here too.
    outgoing.writeHead(400).end(error instanceof Error ? error.message : '');
  }
}
