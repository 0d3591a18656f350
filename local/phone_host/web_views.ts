/**
 * Web pages inside an app. A frame can't take cookies from the app's jars or show a host that this machine only plays,
 * so its pages come through here, under the page's own origin. Pages of the local cloud link to each other by relative
 * addresses: those stay inside.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';
import type { HeaderRow } from '#device/network/phone_host_protocol.ts';
import {
  webViewAddress,
  webViewFailureAttribute,
  webViewPath,
  webViewSandbox,
} from '#device/network/phone_host_protocol.ts';
import type { RelayContext } from './http_relay.ts';
import { callTarget } from './targets.ts';

const passedUp = ['accept', 'accept-language', 'content-type', 'user-agent'];
const passedDown = ['content-type', 'cache-control', 'content-disposition'];

/** As a phone's own web view would say it. */
const failurePage = `<!doctype html>
<html lang="en" ${webViewFailureAttribute}>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>Page not loaded</title>
  <p style="margin: 4rem 1.5rem; font: 16px/1.5 system-ui, sans-serif; text-align: center; color: #4b5a67">
    This page can’t be loaded. Check your internet connection.
  </p>
</html>`;

export async function relayWebView(
  { browserId, jars, cloudPort }: RelayContext,
  incoming: IncomingMessage,
  outgoing: ServerResponse,
): Promise<void> {
  const address = webViewAddress(incoming.url ?? '');
  if (!address) return void outgoing.writeHead(404).end();
  const { bundleId, url, sharesCookies } = address;
  const phone = { browserId, bundleId };
  const usedJars = sharesCookies ? (['http', 'web'] as const) : (['web'] as const);
  const hangUp = new AbortController();
  outgoing.on('close', () => hangUp.abort());
  try {
    const headers: HeaderRow[] = [['cookie', jars.headerFor(phone, usedJars, url)]];
    for (const name of passedUp) headers.push([name, String(incoming.headers[name] ?? '')]);
    const answer = await callTarget(cloudPort, {
      phone,
      url,
      method: incoming.method ?? 'GET',
      headers: headers.filter(([, value]) => value !== ''),
      body: await buffer(incoming),
      signal: hangUp.signal,
    });
    jars.keep(phone, usedJars, url, answer.headers['set-cookie']);
    for (const name of passedDown) {
      const value = answer.headers[name];
      if (value !== undefined) outgoing.setHeader(name, value);
    }
    if (answer.headers.location) {
      const next = new URL(answer.headers.location, url);
      // Anything else, an app's own scheme for one, is for the frame's owner to see.
      const isPage = next.protocol === 'https:' || next.protocol === 'http:';
      outgoing.setHeader('location', isPage ? webViewPath({ ...address, url: next.href }) : next.href);
    }
    outgoing.setHeader('content-security-policy', `sandbox ${webViewSandbox}`);
    outgoing.writeHead(answer.statusCode ?? 500);
    await pipeline(answer, outgoing);
  } catch {
    if (outgoing.headersSent) return void outgoing.destroy();
    // Status 200, since the browser reports any other in its console, as if the program had failed.
    outgoing.writeHead(200, { 'content-type': 'text/html; charset=utf-8' });
    outgoing.end(failurePage);
  }
}
