/** Services that announce themselves on the local network, for a page that can't ask for them itself. */
import type { Options } from 'multicast-dns';
import makeMulticastDns from 'multicast-dns';
import type { WebSocket } from 'ws';
import { faultsOf } from '../faults.ts';
import type { Phone } from '../phones.ts';
import { makeServiceReader } from './service_records.ts';

const ASK_EVERY_MS = 10_000;

/** Stays on this machine. Without `bind` nothing is found, and no error says so. */
export const thisMachine: Options = { interface: '127.0.0.1', bind: '0.0.0.0' };

/** Asks for services of the type for as long as the page's socket is open, and tells the page of each answer. */
export function browseServices(phone: Phone, type: string, networks: readonly Options[], page: WebSocket): void {
  for (const network of networks) {
    const readAnswer = makeServiceReader(type);
    const multicast = makeMulticastDns(network);
    const ask = () => multicast.query([{ name: type, type: 'PTR' }]);
    multicast.on('response', ({ answers = [], additionals = [] }) => {
      if (faultsOf(phone).noNetwork) return;
      const { services, missing } = readAnswer([...answers, ...additionals]);
      for (const service of services) page.send(JSON.stringify(service));
      if (missing.length > 0) multicast.query([...missing]);
    });
    // Another program may hold the port for itself. The phone then finds nothing, as on a network without multicast.
    multicast.on('error', (error) => console.error(`No services are found on the local network: ${error.message}`));
    multicast.on('ready', ask);
    const asking = setInterval(ask, ASK_EVERY_MS);
    page.on('close', () => {
      clearInterval(asking);
      multicast.destroy();
    });
  }
}
