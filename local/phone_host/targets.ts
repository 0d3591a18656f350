/** One request to a host that the settings name, made as the phone would make it. */
import type { IncomingMessage } from 'node:http';
import { request } from 'node:http';
import type { HeaderRow } from '#device/network/phone_host_protocol.ts';
import { faultsOf, hasInternet } from '../faults.ts';
import type { Phone } from '../phones.ts';
import { phoneHeader, phoneKey } from '../phones.ts';
import { hostnameOf, isOwnName, isPlayedByCloud, isVehicleGatewayHost } from './hosts.ts';

export interface TargetRequest {
  readonly phone: Phone;
  readonly method: string;
  readonly url: string;
  readonly headers: readonly HeaderRow[];
  readonly body: Uint8Array;
  readonly signal: AbortSignal;
}

// They describe one connection, not the message, and this is another connection.
const connectionHeaders = ['host', 'connection', 'content-length', 'transfer-encoding', 'accept-encoding', 'upgrade'];

/** Whether a phone can reach the host now. */
export function isReachable(phone: Phone, url: string): boolean {
  const { host } = new URL(url);
  if (isVehicleGatewayHost(host)) return !faultsOf(phone).noNetwork;
  const hostname = hostnameOf(host);
  return hasInternet(phone) && (isPlayedByCloud(hostname) || isOwnName(hostname));
}

/** The headers for a target, which leads back to this very program under the target's name. */
export function headersFor(phone: Phone, url: string, rows: readonly HeaderRow[]): Record<string, string> {
  const headers: Record<string, string> = {};
  for (const [name, value] of rows) {
    const lowerCase = name.toLowerCase();
    if (!connectionHeaders.includes(lowerCase)) headers[lowerCase] = value;
  }
  return { ...headers, host: new URL(url).host, [phoneHeader]: phoneKey(phone) };
}

/** Fails where the target can't be reached: a made-up answer would count as being online. */
export function callTarget(cloudPort: number, call: TargetRequest): Promise<IncomingMessage> {
  const { phone, method, url, signal } = call;
  if (!isReachable(phone, url)) return Promise.reject(new Error(`${url} can't be reached`));
  const { pathname, search } = new URL(url);
  const headers = { ...headersFor(phone, url, call.headers), 'content-length': call.body.byteLength };
  return new Promise((resolve, reject) => {
    request({ host: '127.0.0.1', port: cloudPort, method, path: pathname + search, headers, signal }, resolve)
      .on('error', reject)
      .end(call.body);
  });
}

/** Rows as they came, "set-cookie" once for each cookie. */
export function headerRows(answer: IncomingMessage): HeaderRow[] {
  const rows: HeaderRow[] = [];
  for (let at = 0; at < answer.rawHeaders.length; at += 2) {
    rows.push([(answer.rawHeaders[at] ?? '').toLowerCase(), answer.rawHeaders[at + 1] ?? '']);
  }
  return rows;
}
