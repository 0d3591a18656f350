/*
 * Checks that a service reader remembers between calls what it was told, and asks only for what is
 * missing or may be out of date. The records describe one pump, and each test feeds them to a
 * fresh reader. Within a test the order of the reads matters, as each builds on those before.
 */
import { expect, test } from 'vitest';
import type { DnsRecord } from './service_records.ts';
import { makeServiceReader } from './service_records.ts';

const type = '_korvane-hmi._tcp.local';
const fullName = `Pump.${type}`;
const pointer: DnsRecord = { name: type, type: 'PTR', ttl: 120, data: fullName };
/**
 * The capitals here and in the address's name must not matter, while the result keeps the
 * pointer's spelling.
 */
const server: DnsRecord = {
  name: fullName.toUpperCase(),
  type: 'SRV',
  ttl: 120,
  data: { port: 80, target: 'p.local' },
};
const address: DnsRecord = { name: 'P.local', type: 'A', ttl: 120, data: '10.0.0.7' };
const pump = { fullName, addresses: ['10.0.0.7'], port: 80 };

test('a service is put together from what several answers say, and told again at each', () => {
  const read = makeServiceReader(type);
  expect(read([pointer])).toEqual({ services: [], missing: [{ name: fullName, type: 'SRV' }] });
  expect(read([server])).toEqual({ services: [], missing: [{ name: 'p.local', type: 'A' }] });
  expect(read([address]).services).toEqual([pump]);
  expect(read([pointer]).services).toEqual([pump]);
  expect(read([{ ...address, name: 'printer.local' }]).services).toEqual([]);
});

test('a service that only says that it is there is asked where, since it may have moved', () => {
  const read = makeServiceReader(type);
  read([pointer, server, address]);
  const missing = [
    { name: fullName, type: 'SRV' },
    { name: 'p.local', type: 'A' },
  ];
  // The pump is still told with its old address while the new questions are out.
  expect(read([pointer])).toEqual({ services: [pump], missing });
  // Answers to that question raise no other.
  expect(read([server]).missing).toEqual([]);
  expect(read([{ ...address, data: '10.0.0.8' }])).toEqual({
    services: [{ ...pump, addresses: ['10.0.0.8'] }],
    missing: [],
  });
  expect(read([pointer, server, address]).missing).toEqual([]);
});

test('a service that says goodbye is gone', () => {
  const read = makeServiceReader(type);
  expect(read([pointer, server, address]).services).toEqual([pump]);
  // The pointer alone decides: server and address in the same answer don't bring the pump back.
  expect(read([{ ...pointer, ttl: 0 }, server, address]).services).toEqual([]);
});
