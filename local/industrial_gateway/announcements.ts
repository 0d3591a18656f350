/** Tells this machine, and no other, of the gateways that the program plays. */
import makeMulticastDns from 'multicast-dns';
import { thisMachine } from '../phone_host/service_browser.ts';
import { gatewayStandIns } from './stand_ins.ts';

const serviceType = '_korvane-hmi._tcp.local';
const ttl = 120;

/** The returned function ends it. */
export function announceGateways(): () => void {
  const multicast = makeMulticastDns(thisMachine);
  multicast.on('query', ({ questions = [] }) => {
    if (!questions.some(({ name, type }) => name.toLowerCase() === serviceType && type === 'PTR')) return;
    for (const { name, address, port } of gatewayStandIns) {
      const fullName = `${name}.${serviceType}`;
      const host = `${name.toLowerCase().replaceAll(' ', '-')}.local`;
      multicast.respond({
        answers: [{ name: serviceType, type: 'PTR', ttl, data: fullName }],
        additionals: [
          { name: fullName, type: 'SRV', ttl, data: { port, target: host } },
          { name: host, type: 'AAAA', ttl, data: 'fe80::1' },
          { name: host, type: 'A', ttl, data: address },
        ],
      });
    }
  });
  // The port is taken by a program that doesn't share it: phones can still be given a gateway's address.
  multicast.on('error', (error) => console.error(`The gateways can't announce themselves: ${error.message}`));
  return () => multicast.destroy();
}
