/** The mapping and filtering tests of RFC 5780, sections 4.3 and 4.4. */
import { randomBytes } from 'node:crypto';
import type { Socket } from 'node:dgram';
import { deepEquals } from '#core/values/deep_equality.ts';
import type { NatBehavior, NatDependence, NatRequest, UdpAddress } from '#device/network/nat_protocol.ts';
import type { BindingMessage } from './stun_messages.ts';
import { decodeBinding, encodeBinding } from './stun_messages.ts';
import { addressOfSocket, findOwnHostTowards, openUdpSocket } from './udp_sockets.ts';

/** One binding request from the one local socket; undefined when no answer comes. */
export type AskBinding = (to: UdpAddress, change?: NatDependence) => Promise<BindingMessage | undefined>;

/**
 * Used for mapping and filtering alike: the behavior is the same whatever host or port is on the
 * other side.
 */
const independent = { host: false, port: false };

export async function discoverNatBehavior(request: NatRequest): Promise<NatBehavior> {
  // Port 0 lets the system choose. The socket is bound to the host that faces the server, so that
  // its address can be compared with the mapped one.
  const socket = await openUdpSocket({ host: await findOwnHostTowards(request.server), port: 0 });
  try {
    // Without the `await` the socket would be closed while the tests still need it.
    return await testNat(addressOfSocket(socket), request.server, askThrough(socket, request));
  } finally {
    socket.close();
  }
}

export async function testNat(local: UdpAddress, server: UdpAddress, ask: AskBinding): Promise<NatBehavior> {
  const answer = await ask(server);
  if (!answer) return { local, server, type: 'Blocked UDP' };
  const { mapped, other } = answer;
  if (!mapped) throw new Error('The STUN server named no mapped address');
  // The server sees the very address of the socket, so nothing translates on the way.
  const isDirect = deepEquals(mapped, local);
  // Without another address to ask or to be answered from, neither test is possible, and the
  // result has no type.
  if (!other) return { local, public: mapped, server };
  // Filtering first: asking the other address would open the NAT for it.
  const filtering = await testFiltering(server, ask);
  const mapping = isDirect ? independent : await testMapping(server, other, mapped, ask);
  return {
    local,
    public: mapped,
    server,
    other_address: other,
    mapping,
    filtering,
    ...classify(isDirect, mapping, filtering),
  };
}

/**
 * Silence is a finding here, not a failure: it means that the answer was filtered. An error has to
 * throw, or it would count as an answer that got through.
 */
async function testFiltering(server: UdpAddress, ask: AskBinding): Promise<NatDependence> {
  const passes = async (change: NatDependence) => {
    const answer = await ask(server, change);
    if (answer?.kind === 'error') throw new Error('The STUN server refuses to answer from its other address');
    return answer !== undefined;
  };
  if (await passes({ host: true, port: true })) return independent;
  // Reached only when an answer from another host and port was lost. If one from the same host and
  // another port arrives, only the host matters.
  return { host: true, port: !(await passes({ host: false, port: true })) };
}

/**
 * Compares what one socket is mapped to for up to three destinations. Silence throws here, since
 * it would say nothing about the mapping.
 */
async function testMapping(
  server: UdpAddress,
  other: UdpAddress,
  mapped: UdpAddress,
  ask: AskBinding,
): Promise<NatDependence> {
  const mappedFor = async (to: UdpAddress) => {
    const answer = await ask(to);
    if (!answer?.mapped) throw new Error('The other address of the STUN server does not answer');
    return answer.mapped;
  };
  // Changes the host alone. If the mapping stays the same, the port needs no test; otherwise the
  // next request changes the port too and is compared with this one.
  const forOtherHost = await mappedFor({ host: other.host, port: server.port });
  if (deepEquals(forOtherHost, mapped)) return independent;
  return { host: true, port: !deepEquals(await mappedFor(other), forOtherHost) };
}

function classify(
  isDirect: boolean,
  mapping: NatDependence,
  filtering: NatDependence,
): Pick<NatBehavior, 'type' | 'label'> {
  if (isDirect) return filtering.host ? { label: 'Symmetric Firewall' } : { type: 'Open Internet' };
  if (mapping.host) return { type: 'Symmetric NAT' };
  // Has to come before the host: filtering by port always comes with filtering by host, and would
  // otherwise pass for a Restricted Cone NAT.
  if (filtering.port) return { type: 'Port Restricted Cone NAT' };
  return { type: filtering.host ? 'Restricted Cone NAT' : 'Full Cone NAT' };
}

function askThrough(socket: Socket, { sendCount, timeoutMs }: NatRequest): AskBinding {
  return async (to, change) => {
    // Repeats share one id, so a late answer to the first sending still counts during the second.
    // Each question has a new one, which keeps a late answer from being taken for that of the next
    // test.
    const request: BindingMessage = { kind: 'request', transactionId: randomBytes(12).toString('hex'), change };
    for (let sent = 0; sent < sendCount; sent += 1) {
      socket.send(encodeBinding(request), to.port, to.host);
      // Silence takes `sendCount` times `timeoutMs`: 3 sendings of 500 ms are given up after 1.5
      // seconds.
      const answer = await waitForAnswer(socket, request.transactionId, timeoutMs);
      if (answer) return answer;
    }
    return undefined;
  };
}

function waitForAnswer(socket: Socket, transactionId: string, timeoutMs: number): Promise<BindingMessage | undefined> {
  return new Promise((resolve) => {
    // The timer calls `end` without an answer, which resolves to undefined.
    const timer = setTimeout(end, timeoutMs);
    socket.on('message', hear);

    function hear(bytes: Buffer) {
      const message = decodeBinding(bytes);
      if (message?.transactionId === transactionId && message.kind !== 'request') end(message);
    }
    function end(answer?: BindingMessage) {
      clearTimeout(timer);
      // The socket outlives this wait, so a listener left on it would pile up with those of later
      // requests.
      socket.off('message', hear);
      resolve(answer);
    }
  });
}
