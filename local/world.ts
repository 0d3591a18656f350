/**
 * The world around the phones on one port of the loopback address: the pages, phone_host, the local cloud, and the
 * gateways of vehicles and of plants. A second port shows the pages of the latter.
 */
import type { IncomingMessage, Server } from 'node:http';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Options as MulticastOptions } from 'multicast-dns';
import { startCountingDownEtas } from './cloud/dispatch/dispatch_routes.ts';
import { startRecordingDriving } from './cloud/hours/auto_duty.ts';
import type { CloudRoutes } from './cloud/server.ts';
import { loadCloudRoutes, startCloud } from './cloud/server.ts';
import { answerFaults } from './fault_switches.ts';
import { answerCab } from './gateway/cab_reports.ts';
import { openVehicleGatewaySocket } from './gateway/gateway_server.ts';
import { announceGateways } from './industrial_gateway/announcements.ts';
import { findGatewayStandIn } from './industrial_gateway/stand_ins.ts';
import { answerAsGateway } from './industrial_gateway/web_pages.ts';
import { answerLever } from './levers/levers.ts';
import type { PageServer } from './page_server.ts';
import { startGatewayPages } from './phone_host/gateway_pages.ts';
import { hostnameOf, isOwnName, isPlayedByCloud, isVehicleGatewayHost } from './phone_host/hosts.ts';
import { startPhoneHost } from './phone_host/phone_host.ts';
import { thisMachine } from './phone_host/service_browser.ts';
import { forgetFormerWorld } from './phones.ts';
import { firstStartMs } from './world_clock.ts';

export interface WorldSettings {
  /** 0 takes a free one. */
  readonly port: number;
  readonly startPages: (server: Server) => Promise<PageServer>;
  /** Those of the folder `cloud/routes/` when left out. */
  readonly cloudRoutes?: CloudRoutes;
  /** Where the phones' cookies outlive the program. */
  readonly cookieFile?: string;
  /** Where phones look for services beside this machine. */
  readonly networks?: readonly MulticastOptions[];
}

export interface World {
  readonly port: number;
  close(): void;
}

const leversPath = '/local/levers/';
// An app's request travels in a header of its own, with cookies and tokens inside.
const MAX_HEADER_BYTES = 128 * 1024;
// The ports right after this one are for other copies of the program.
const GATEWAY_PAGES_OFFSET = 1000;

export async function startWorld(settings: WorldSettings): Promise<World> {
  const { port, startPages, cloudRoutes, cookieFile, networks = [] } = settings;
  // Callers end their idle connections themselves: one that the server ended could just then carry the next request.
  const server = createServer({ maxHeaderSize: MAX_HEADER_BYTES, keepAliveTimeout: 0 });
  const worldId = String(firstStartMs());
  const ownPort = () => (server.address() as AddressInfo).port;
  const gatewayPages = await startGatewayPages(ownPort, port && port + GATEWAY_PAGES_OFFSET);
  const stopAnnouncing = announceGateways();
  const stopRecording = startRecordingDriving();
  const stopCountingDown = startCountingDownEtas();
  const phoneHost = startPhoneHost({
    cloudPort: ownPort,
    gatewayPages,
    networks: [thisMachine, ...networks],
    cookieFile,
  });
  const pages = await startPages(server);
  const cloud = startCloud(cloudRoutes ?? (await loadCloudRoutes()));

  /** Every host leads here. The name that was called tells who is meant; on the page's own name, the path does. */
  function isForCloud(incoming: IncomingMessage): boolean {
    return isPlayedByCloud(hostnameOf(incoming.headers.host)) || cloud.hasPath(pathOf(incoming));
  }

  server.on('request', async (incoming, outgoing) => {
    const path = pathOf(incoming);
    const gateway = findGatewayStandIn(incoming.headers.host);
    try {
      if (gateway) answerAsGateway(gateway, incoming, outgoing);
      else if (isForCloud(incoming)) await cloud.answer(incoming, outgoing);
      else if (!isOwnName(hostnameOf(incoming.headers.host))) outgoing.writeHead(403).end('Not a name of this program');
      else if (path.startsWith('/phone_host/')) await phoneHost.answer(incoming, outgoing);
      else if (path === '/local/faults' && incoming.method === 'POST') await answerFaults(incoming, outgoing);
      else if (path === '/local/cab' && incoming.method === 'POST') await answerCab(incoming, outgoing);
      else if (path.startsWith(leversPath)) await answerLever(path.slice(leversPath.length), incoming, outgoing);
      else {
        forgetFormerWorld(incoming.headers, outgoing, ownPort(), worldId);
        await pages.answer(incoming, outgoing);
      }
    } catch (error) {
      // A page that is reloaded, or loses its network, hangs up in the middle of its request.
      if (incoming.destroyed && !incoming.complete) return;
      console.error(`${incoming.method} ${path}`, error);
      if (outgoing.headersSent) outgoing.destroy();
      else outgoing.writeHead(500).end('The program failed here: see its terminal');
    }
  });

  server.on('upgrade', async (incoming, connection, head) => {
    connection.on('error', () => connection.destroy());
    try {
      if (isVehicleGatewayHost(incoming.headers.host)) openVehicleGatewaySocket(incoming, connection, head);
      else if (isForCloud(incoming)) await cloud.openSocket(incoming, connection, head);
      else if (pathOf(incoming).startsWith('/phone_host/')) phoneHost.openSocket(incoming, connection, head);
      // Any other is the development server's own, which listens here too.
    } catch (error) {
      console.error(`Socket ${pathOf(incoming)}`, error);
      connection.destroy();
    }
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, '127.0.0.1', resolve);
  });
  return {
    port: ownPort(),
    close() {
      stopAnnouncing();
      stopRecording();
      stopCountingDown();
      gatewayPages.close();
      server.close();
      server.closeAllConnections();
    },
  };
}

/** All that may be printed of an address: its query can hold cookies and tokens. */
function pathOf({ url = '/' }: IncomingMessage): string {
  return url.split('?')[0] ?? '';
}
