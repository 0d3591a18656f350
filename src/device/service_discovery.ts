import type { AnnouncedService } from '../../local/phone_host/protocol.ts';
import { servicesPath } from '../../local/phone_host/protocol.ts';
import { deviceClock } from './clock.ts';
import { openHostSocket } from './host_socket.ts';
import { deviceIdentity } from './identity.ts';
import { makeService } from './service.ts';

export type { AnnouncedService } from '../../local/phone_host/protocol.ts';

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

const RECONNECT_MS = 2_000;

/** A page can't listen to the network: phone_host does it for as long as a socket to it is open. */
function makeBrowserServiceDiscovery(): ServiceDiscovery {
  return {
    browse({ service, protocol, domain }, onResolved) {
      const path = servicesPath(
        deviceIdentity.current.bundleId,
        `_${service}._${protocol}.${domain.replace(/\.$/, '')}`,
      );
      let socket: WebSocket;
      let reconnecting: number | undefined;
      let isOver = false;

      function open(): void {
        socket = openHostSocket(path);
        // Browsers complain of a socket that is closed before it is open.
        socket.onopen = () => {
          if (isOver) socket.close();
        };
        socket.onmessage = ({ data }: MessageEvent<string>) => {
          if (!isOver) onResolved(JSON.parse(data));
        };
        socket.onclose = () => {
          if (!isOver) reconnecting = deviceClock.current.setTimeout(open, RECONNECT_MS);
        };
      }

      open();
      return () => {
        isOver = true;
        deviceClock.current.clearTimeout(reconnecting);
        if (socket.readyState === WebSocket.OPEN) socket.close();
      };
    },
  };
}

export const serviceDiscovery = makeService<ServiceDiscovery>(makeBrowserServiceDiscovery);
