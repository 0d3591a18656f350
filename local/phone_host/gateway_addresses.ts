/**
 * Industrial gateways speak plain HTTP on the local network. Phones reach them by address alone, in the ranges that no
 * public host has: this program is no way to anywhere else.
 */
import type { IncomingMessage, OutgoingHttpHeaders } from 'node:http';
import { request } from 'node:http';
import { findGatewayStandIn } from '../industrial_gateway/stand_ins.ts';

export interface Gateway {
  /** As its own pages call it: "192.168.1.7:8080". */
  readonly name: string;
  readonly host: string;
  readonly port: number;
}

/** Private and link-local ones. */
const localRange = /^(?:10\.|192\.168\.|169\.254\.|172\.(?:1[6-9]|2\d|3[01])\.)/;
const dottedAddress = /^\d+\.\d+\.\d+\.\d+$/;

/** Whether the address is a gateway's kind, not a host name or this program's own. */
export function isGatewayAddress(url: string, ownPort: number): boolean {
  // Anybody can ask for "999.1.1.1".
  if (!URL.canParse(url)) return false;
  // The parser writes an address in four decimal numbers, however it was spelt.
  const { protocol, hostname, port } = new URL(url);
  return protocol === 'http:' && dottedAddress.test(hostname) && Number(port) !== ownPort;
}

/** Undefined for an address to which no phone may go. */
export function findGateway(url: string, ownPort: number): Gateway | undefined {
  if (!isGatewayAddress(url, ownPort)) return undefined;
  const { hostname, port } = new URL(url);
  const name = `${hostname}:${port || 80}`;
  if (findGatewayStandIn(name)) return { name, host: '127.0.0.1', port: ownPort };
  return localRange.test(hostname) ? { name, host: hostname, port: Number(port || 80) } : undefined;
}

export interface GatewayRequest {
  readonly method: string;
  readonly path: string;
  readonly headers: OutgoingHttpHeaders;
  readonly body?: NodeJS.ReadableStream;
  readonly signal: AbortSignal;
}

export function callGateway({ name, host, port }: Gateway, call: GatewayRequest): Promise<IncomingMessage> {
  const { method, path, body, signal } = call;
  return new Promise((resolve, reject) => {
    const sent = request({ host, port, method, path, signal, headers: { ...call.headers, host: name } }, resolve);
    sent.on('error', reject);
    if (body) body.pipe(sent);
    else sent.end();
  });
}
