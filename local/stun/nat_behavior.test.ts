/*
 * Runs `testNat` against simulated NATs, without a network, and reads one known STUN answer. Each
 * row of the table pairs the mapping of an address with the rule for who may answer, and its name
 * is the expected result.
 */
import { expect, test } from 'vitest';
import type { NatDependence, UdpAddress } from '#device/network/nat_protocol.ts';
import { testNat } from './nat_behavior.ts';
import { decodeBinding } from './stun_messages.ts';

const local = { host: '10.0.0.2', port: 5000 };
const server = { host: '192.0.2.1', port: 3478 };
const other = { host: '192.0.2.2', port: 3479 };
const oneMapping = () => ({ host: '198.51.100.1', port: 6000 });
/**
 * Gives 3488 for the server, 3498 for the other host at the same port and 3499 for the other
 * address, so each destination sees its own mapping.
 */
const aMappingEach = (to: UdpAddress) => ({ host: '198.51.100.1', port: to.port + Number(to.host.at(-1)) * 10 });
const anybody = () => true;
const knownHosts = (change: NatDependence) => !change.host;
const nobody = () => false;

test.each<[string, (to: UdpAddress) => UdpAddress | undefined, (change: NatDependence) => boolean]>([
  ['Blocked UDP', () => undefined, nobody],
  ['Open Internet', () => local, anybody],
  ['Symmetric Firewall', () => local, nobody],
  ['Full Cone NAT', oneMapping, anybody],
  ['Restricted Cone NAT', oneMapping, knownHosts],
  ['Port Restricted Cone NAT', oneMapping, nobody],
  ['Symmetric NAT', aMappingEach, nobody],
])('%s', async (name, mapFor, letsIn) => {
  const { type, label } = await testNat(local, server, async (to, change) => {
    // The filter matters only when an answer from elsewhere is asked for; silence stands for a
    // blocked packet.
    const mapped = mapFor(to);
    return mapped && (!change || letsIn(change)) ? { kind: 'success', transactionId: '', mapped, other } : undefined;
  });
  expect(type ?? label).toBe(name);
});

test('the sample answer of RFC 5769 is read, and a cut one does no harm', () => {
  const answer = Buffer.from(
    '0101003c2112a442b7e7a701bc34d686fa87dfae8022000b7465737420766563746f7220002000080001a147e112a643',
    'hex',
  );
  expect(decodeBinding(answer)?.mapped).toEqual({ host: '192.0.2.1', port: 32853 });
  // The mapped address comes last, so losing one byte cuts into it.
  expect(decodeBinding(answer.subarray(0, -1))?.mapped).toBeUndefined();
});
