import type { Socket } from 'node:dgram';
import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import type { UdpAddress } from '#device/network/nat_protocol.ts';

/** Port 0 takes a free one. */
export async function openUdpSocket({ host, port }: UdpAddress): Promise<Socket> {
  const socket = createSocket('udp4');
  try {
    await once(socket.bind(port, host), 'listening');
  } catch (error) {
    socket.close();
    throw error;
  }
  // A datagram that can't be sent is one that gets no answer, which is what the tests are about.
  return socket.on('error', () => {});
}

export function addressOfSocket(socket: Socket): UdpAddress {
  const { address, port } = socket.address();
  return { host: address, port };
}

/** The address from which this machine would reach the server. Nothing is sent. */
export async function findOwnHostTowards(server: UdpAddress): Promise<string> {
  const probe = createSocket('udp4');
  try {
    probe.connect(server.port, server.host);
    await once(probe, 'connect');
    return probe.address().address;
  } finally {
    probe.close();
  }
}
