/** The socket of the gateway in a phone's cab. */
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import type { WebSocket } from 'ws';
import { WebSocketServer } from 'ws';
import { webSocketUrl } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import { aheadMsOf, untilPhones, worldNowMsFor } from '../phone_host/phone_clocks.ts';
import type { Phone } from '../phones.ts';
import { readPhoneHeader } from '../phones.ts';
import { cabOf } from './cabs.ts';
import type { GatewayLine } from './gateway_line.ts';
import { openGatewayLine } from './gateway_line.ts';
import { gatewayOf } from './gateway_settings.ts';

const LOOK_EVERY_MS = 200;

const { pathname } = new URL(webSocketUrl);
const socketServer = new WebSocketServer({ noServer: true });

interface OpenLine {
  readonly phone: Phone;
  readonly socket: WebSocket;
  readonly line: GatewayLine;
  /** While the phone's clock still stands there, its pings are from before the pong that announced a move. */
  settledAheadMs: number | undefined;
  unansweredPings: number;
}

const openLines = new Set<OpenLine>();

export function openVehicleGatewaySocket(incoming: IncomingMessage, connection: Duplex, head: Buffer): void {
  const phone = incoming.url === pathname ? readPhoneHeader(incoming.headers) : undefined;
  const vehicleId = phone && findGatewayInReach(phone);
  if (phone && vehicleId)
    socketServer.handleUpgrade(incoming, connection, head, (socket) => serve(socket, phone, vehicleId));
  else connection.destroy();
}

/**
 * Called before the world's clock skips. A ping that is on its way then would time out, and the phone would hang up on
 * all the samples of the skipped time. So the phone gets a pong, after which it doesn't ping for some seconds. The pong
 * to its own ping would reach it after the skip, and pass for the answer to the next one: the phone would take its
 * clock for wrong. So would this pong, if it still stood behind an hour of samples then: the socket's own ping is
 * answered when all before it has been read.
 */
export async function settleGatewayLines(): Promise<void> {
  for (const open of openLines) {
    open.settledAheadMs = aheadMsOf(open.phone);
    open.line.pong();
    open.unansweredPings += 1;
    open.socket.ping();
  }
  await untilPhones(() => [...openLines].every(({ unansweredPings }) => unansweredPings === 0));
}

/** The skip is over, also for a phone that slept through it. */
export function releaseGatewayLines(): void {
  for (const open of openLines) open.settledAheadMs = undefined;
}

function findGatewayInReach(phone: Phone): number | undefined {
  const vehicleId = cabOf(phone);
  return vehicleId && gatewayOf(vehicleId).isLinkOn ? vehicleId : undefined;
}

function serve(socket: WebSocket, phone: Phone, vehicleId: number): void {
  const line = openGatewayLine(
    vehicleId,
    () => worldNowMsFor(phone),
    (text) => socket.send(text),
  );
  const look = () => (findGatewayInReach(phone) === vehicleId ? line.speak() : socket.terminate());
  const looking = setInterval(look, LOOK_EVERY_MS).unref();
  const open: OpenLine = { phone, socket, line, settledAheadMs: undefined, unansweredPings: 0 };
  openLines.add(open);
  socket.on('pong', () => {
    open.unansweredPings -= 1;
  });
  socket.on('close', () => {
    clearInterval(looking);
    openLines.delete(open);
  });
  socket.on('error', () => socket.terminate());
  socket.on('message', (data) => line.hear(String(data), aheadMsOf(phone) === open.settledAheadMs));
  look();
}
