/** Requests of the apps' HTTP client, with the cookies and headers that a browser would not let them have. */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';
import { wireHeaders } from '#connection/wire_types.ts';
import { App } from '#core/build/app_identity.ts';
import type { HttpRequestHead } from '#device/network/phone_host_protocol.ts';
import {
  decodeHeader,
  encodeHeader,
  httpAnswerHeader,
  httpRequestHeader,
} from '#device/network/phone_host_protocol.ts';
import { faultsOf } from '../faults.ts';
import type { CookieJars } from './cookie_jars.ts';
import { callGateway, findGateway, isGatewayAddress } from './gateway_addresses.ts';
import type { TargetRequest } from './targets.ts';
import { callTarget, headerRows } from './targets.ts';

const MAX_REDIRECTS = 20;
// These headers are meant for the host that the app called, not for one that it is sent on to.
const secretHeaders = ['cookie', 'authorization', wireHeaders.csrf.toLowerCase(), wireHeaders.csrfOverride];

export interface RelayContext {
  readonly browserId: string;
  readonly jars: CookieJars;
  readonly cloudPort: number;
}

export async function relayHttp(
  context: RelayContext,
  incoming: IncomingMessage,
  outgoing: ServerResponse,
): Promise<void> {
  const hangUp = new AbortController();
  outgoing.on('close', () => hangUp.abort());
  try {
    // Only the page's own code gets this far, and it is typed by the same record.
    const head = decodeHeader(String(incoming.headers[httpRequestHeader])) as HttpRequestHead;
    const { url, answer } = await followRedirects(context, head, await buffer(incoming), hangUp.signal);
    const { statusCode: status = 0, statusMessage: statusText = '' } = answer;
    outgoing.setHeader(httpAnswerHeader, encodeHeader({ url, status, statusText, headers: headerRows(answer) }));
    await pipeline(answer, outgoing);
  } catch {
    // The page learns of the failure by the missing header, or by a body that breaks off. It is the phone's network
    // that failed, and any status would be taken for an answer.
    if (outgoing.headersSent) outgoing.destroy();
    else outgoing.removeHeader(httpAnswerHeader);
    outgoing.end();
  }
}

async function followRedirects(
  { browserId, jars, cloudPort }: RelayContext,
  head: HttpRequestHead,
  body: Uint8Array,
  signal: AbortSignal,
): Promise<{ url: string; answer: IncomingMessage }> {
  const phone = { browserId, bundleId: head.bundleId };
  const usedJars = head.credentials === 'include' ? (['http'] as const) : [];
  let step = { url: head.url, method: head.method, headers: head.headers, body };
  for (let redirects = 0; redirects <= MAX_REDIRECTS; redirects += 1) {
    const cookies = jars.headerFor(phone, usedJars, step.url);
    // A "cookie" header of the app's own comes later in the list, and so replaces the jar's.
    const headers = cookies ? [['cookie', cookies] as const, ...step.headers] : step.headers;
    const call = { ...step, headers, phone, signal };
    // The other apps have no business on the local network.
    const isGateway = head.bundleId === App.igDiscovery && isGatewayAddress(step.url, cloudPort);
    const answer = await (isGateway ? probeGateway(cloudPort, call) : callTarget(cloudPort, call));
    jars.keep(phone, usedJars, step.url, answer.headers['set-cookie']);

    const { statusCode = 0, headers: answered } = answer;
    if (head.stopsAtRedirect) return { url: step.url, answer };
    if (!answered.location || ![301, 302, 303, 307, 308].includes(statusCode)) return { url: step.url, answer };
    answer.resume();
    step = redirected(step, statusCode, new URL(answered.location, step.url).href);
  }
  throw new Error(`${head.url} redirects without end`);
}

/** Nothing is sent along that tells the gateway which phone asks. */
function probeGateway(
  ownPort: number,
  { phone, url, method, headers, signal }: TargetRequest,
): Promise<IncomingMessage> {
  const gateway = faultsOf(phone).noNetwork ? undefined : findGateway(url, ownPort);
  if (!gateway) return Promise.reject(new Error(`${url} can't be reached`));
  const { pathname, search } = new URL(url);
  return callGateway(gateway, { method, path: pathname + search, headers: Object.fromEntries(headers), signal });
}

type Step = Pick<HttpRequestHead, 'url' | 'method' | 'headers'> & { readonly body: Uint8Array };

function redirected(step: Step, statusCode: number, url: string): Step {
  const isSameHost = new URL(url).host === new URL(step.url).host;
  const headers = step.headers.filter(([name]) => isSameHost || !secretHeaders.includes(name.toLowerCase()));
  const repeats = statusCode >= 307 || step.method === 'GET' || step.method === 'HEAD';
  return repeats ? { ...step, url, headers } : { url, headers, method: 'GET', body: new Uint8Array() };
}
