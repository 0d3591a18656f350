/** Puts the records of multicast DNS answers together into services. What one answer leaves out may come with another. */
import type { ResponsePacket } from 'multicast-dns';
import type { AnnouncedService } from '#device/network/phone_host_protocol.ts';

export type DnsRecord = NonNullable<ResponsePacket['answers']>[number];

export interface MissingRecord {
  readonly name: string;
  readonly type: 'SRV' | 'A';
}

export interface ReadAnswer {
  /** Services that the answer is about, also those that were found before. */
  readonly services: readonly AnnouncedService[];
  /** What nobody has said yet, or may say otherwise now. */
  readonly missing: readonly MissingRecord[];
}

/** Names of the network don't tell capital letters from small ones. */
const keyOf = (name: string) => name.toLowerCase();

/** Reads answers about services of one type, such as "_printer._tcp.local". */
export function makeServiceReader(type: string): (records: readonly DnsRecord[]) => ReadAnswer {
  const instances = new Map<string, string>();
  const servers = new Map<string, { readonly host: string; readonly port: number }>();
  const addresses = new Map<string, readonly string[]>();

  return (records) => {
    const pointed = new Set<string>();
    const served = new Set<string>();
    const hosts = new Map<string, string[]>();
    for (const record of records) {
      const key = keyOf(record.name);
      if (record.type === 'PTR' && key === keyOf(type)) {
        const instance = keyOf(record.data);
        // A service that is switched off says goodbye by an answer that is over at once.
        if (record.ttl === 0) instances.delete(instance);
        else instances.set(instance, record.data);
        pointed.add(instance);
      } else if (record.type === 'SRV') {
        servers.set(key, { host: record.data.target, port: record.data.port });
        served.add(key);
      } else if (record.type === 'A' || record.type === 'AAAA') {
        hosts.set(key, [...(hosts.get(key) ?? []), record.data]);
      }
    }
    for (const [host, found] of hosts) addresses.set(host, found);

    const services: AnnouncedService[] = [];
    const missing: MissingRecord[] = [];
    for (const [instance, fullName] of instances) {
      const server = servers.get(instance);
      const host = server && keyOf(server.host);
      const [isPointed, isServed, isLocated] = [pointed.has(instance), served.has(instance), host && hosts.has(host)];
      if (!isPointed && !isServed && !isLocated) continue;
      const found = host && addresses.get(host);
      // Routers give out new addresses, and some services never say by themselves where they are.
      if (!server || (isPointed && !isServed)) missing.push({ name: fullName, type: 'SRV' });
      if (server && (!found || (isPointed && !isLocated))) missing.push({ name: server.host, type: 'A' });
      if (server && found) services.push({ fullName, addresses: found, port: server.port });
    }
    return { services, missing };
  };
}
