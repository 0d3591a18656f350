import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { followHost } from './host_socket.ts';
import type { AnnouncedService } from './phone_host_protocol.ts';
import { servicesPath } from './phone_host_protocol.ts';

export type { AnnouncedService } from './phone_host_protocol.ts';

export interface ServiceType {
  readonly service: string;
  readonly protocol: 'tcp' | 'udp';
  /** "local." is the network that the phone is in. */
  readonly domain: string;
}

/** Finds what announces itself on the local network (zeroconf). */
export interface ServiceDiscovery {
  /** Tells of a service each time that it answers, which it is asked to every 10 seconds. The returned function ends it. */
  browse(type: ServiceType, onResolved: (service: AnnouncedService) => void): () => void;
}

/** A page can't listen to the network: phone_host does it for as long as a socket to it is open. */
function makeBrowserServiceDiscovery(): ServiceDiscovery {
  return {
    browse({ service, protocol, domain }, onResolved) {
      const type = `_${service}._${protocol}.${domain.replace(/\.$/, '')}`;
      return followHost(servicesPath(deviceIdentity.current.bundleId, type), onResolved);
    },
  };
}

export const serviceDiscovery = makeService<ServiceDiscovery>(makeBrowserServiceDiscovery);
