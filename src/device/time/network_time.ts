import { followHost } from '#device/network/host_socket.ts';
import type { NetworkTime } from '#device/network/phone_host_protocol.ts';
import { clockPath } from '#device/network/phone_host_protocol.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { browserClock } from '#device/time/clock.ts';

/** As a phone takes its time from the network, the browser's takes it from phone_host, where the world's clock can be moved. */
export function followNetworkTime(): void {
  if (window.__phone?.clockAheadMs === undefined) return;
  followHost<NetworkTime>(clockPath(deviceIdentity.current.bundleId), (time, reply) => {
    browserClock.current.setAhead(time.aheadMs);
    reply(time);
  });
}
