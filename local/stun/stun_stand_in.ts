import type { Socket } from 'node:dgram';
import type { UdpAddress } from '#device/network/nat_protocol.ts';
import { decodeBinding, encodeBinding } from './stun_messages.ts';
import { addressOfSocket, openUdpSocket } from './udp_sockets.ts';

export interface StunStandIn {
  readonly address: UdpAddress;
  close(): void;
}

/** A STUN server on loopback, with two ports on each of two addresses. Where a machine has one, it names no other. */
export async function startStunStandIn(): Promise<StunStandIn> {
  const first = await Promise.all([0, 0].map((port) => openUdpSocket({ host: '127.0.0.1', port })));
  const opened = await Promise.allSettled(
    first.map((socket) => openUdpSocket({ host: '127.0.0.2', port: addressOfSocket(socket).port })),
  );
  const second = opened.flatMap((outcome) => (outcome.status === 'fulfilled' ? [outcome.value] : []));
  // Of a socket's place here, 2 stands for the host and 1 for the port.
  const sockets = [...first, ...second];
  for (const [place, socket] of sockets.entries()) {
    socket.on('message', (bytes, { address: host, port }) => {
      const request = decodeBinding(bytes);
      if (request?.kind !== 'request') return;
      const other = sockets.length === 4 ? sockets[place ^ 3] : undefined;
      const answer = encodeBinding({
        kind: 'success',
        transactionId: request.transactionId,
        mapped: { host, port },
        other: other && addressOfSocket(other),
      });
      sockets[place ^ (request.change?.host ? 2 : 0) ^ (request.change?.port ? 1 : 0)]?.send(answer, port, host);
    });
  }
  return {
    address: addressOfSocket(first[0] as Socket),
    close() {
      for (const socket of sockets) socket.close();
    },
  };
}
