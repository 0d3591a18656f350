import { makeListeners } from '#device/listeners.ts';
import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { followHost } from './host_socket.ts';
import type { PhoneEvent } from './phone_host_protocol.ts';
import { eventsPath } from './phone_host_protocol.ts';

export type ConnectionType = 'unknown' | 'none' | 'cellular' | 'wifi' | 'ethernet' | 'bluetooth' | 'other';

export interface NetworkReport {
  readonly connectionType: ConnectionType;
  /** Null while the phone doesn't know yet. */
  readonly isInternetReachable: boolean | null;
}

/** What the phone says about its network, without anybody trying it. */
export interface NetworkReports {
  read(): Promise<NetworkReport>;
  /** Every change from now on. The returned function ends it. */
  onChange(listen: (report: NetworkReport) => void): () => void;
}

/** Chromium on phones tells the kind of network; other browsers only whether there is one. */
interface NavigatorConnection extends EventTarget {
  readonly type?: string;
}

const connectionTypes: Readonly<Record<string, ConnectionType>> = {
  bluetooth: 'bluetooth',
  cellular: 'cellular',
  ethernet: 'ethernet',
  wifi: 'wifi',
  wimax: 'other',
  other: 'other',
};

function makeBrowserNetworkReports(): NetworkReports {
  const listeners = makeListeners<NetworkReport>();
  const connection = (navigator as Navigator & { connection?: NavigatorConnection }).connection;
  /** The phone's network can be switched off while the page itself still loads: phone_host says so. */
  let phoneNetwork: PhoneEvent | undefined;
  let lastReport: NetworkReport | undefined;
  let firstEvent: Promise<void> | undefined;

  function makeReport(): NetworkReport {
    if (!navigator.onLine || phoneNetwork?.isConnected === false)
      return { connectionType: 'none', isInternetReachable: false };
    return {
      connectionType: connectionTypes[connection?.type ?? ''] ?? 'wifi',
      isInternetReachable: phoneNetwork?.hasInternet ?? null,
    };
  }

  function report(): void {
    const next = makeReport();
    const isSame =
      next.connectionType === lastReport?.connectionType && next.isInternetReachable === lastReport.isInternetReachable;
    if (isSame) return;
    lastReport = next;
    listeners.tell(next);
  }

  /** While phone_host can't be reached, its last word holds. */
  function followPhone(onFirstEvent: () => void): void {
    const read = (event: PhoneEvent) => {
      if (event.type !== 'network') return;
      phoneNetwork = event;
      report();
      onFirstEvent();
    };
    followHost(eventsPath(deviceIdentity.current.bundleId), read, onFirstEvent);
  }

  function start(): Promise<void> {
    firstEvent ??= new Promise((resolve) => {
      window.addEventListener('online', report);
      window.addEventListener('offline', report);
      connection?.addEventListener('change', report);
      followPhone(resolve);
    });
    return firstEvent;
  }

  return {
    async read() {
      await start();
      lastReport ??= makeReport();
      return makeReport();
    },
    onChange(listen) {
      void start();
      return listeners.add(listen);
    },
  };
}

export const networkReports = makeService<NetworkReports>(makeBrowserNetworkReports);
