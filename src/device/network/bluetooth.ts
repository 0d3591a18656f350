import { makeListeners } from '#device/listeners.ts';
import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';
import { openHostSocket } from './host_socket.ts';
import type {
  BluetoothMessage,
  BluetoothRequest,
  Characteristic,
  NumberedBluetoothRequest,
  Peripheral,
} from './phone_host_protocol.ts';
import { bluetoothPath } from './phone_host_protocol.ts';

export type { Characteristic, Peripheral } from './phone_host_protocol.ts';

export interface ScanSettings {
  readonly seconds: number;
  readonly allowDuplicates: boolean;
  /** Android's: 2 ("sticky") tells of a peripheral once its signal is steady. */
  readonly matchMode: number;
}

/**
 * The phone as a Bluetooth Low Energy central. Every request fails where the phone or the peripheral refuses it, and after
 * 10 seconds without an answer: a peripheral that has gone out of range refuses nothing.
 */
export interface BluetoothCentral {
  /** Before anything else. */
  start(settings: { readonly showAlert: boolean; readonly forceLegacy: boolean }): Promise<void>;
  /** Android only: asks the user to switch Bluetooth on, and waits until it is. */
  enable(): Promise<void>;
  /** Done as soon as the scan has started; it ends by itself. An empty list of services means every peripheral. */
  scan(services: readonly string[], settings: ScanSettings): Promise<void>;
  /** Each peripheral that a scan finds, whoever asked for the scan. The returned function ends it. */
  onDiscover(listen: (peripheral: Peripheral) => void): () => void;
  connect(peripheralId: string): Promise<void>;
  isConnected(peripheralId: string, services: readonly string[]): Promise<boolean>;
  /** The peripheral's characteristics, in its own order. */
  retrieveServices(peripheralId: string): Promise<readonly Characteristic[]>;
  /** Done when the peripheral has confirmed it. One write carries up to 512 bytes; a longer one fails. */
  write(peripheralId: string, service: string, characteristic: string, bytes: readonly number[]): Promise<void>;
  disconnect(peripheralId: string): Promise<void>;
}

const PATIENCE_MS = 10_000;
const MAX_WRITE_BYTES = 512;

interface Waiting {
  readonly resolve: (result: unknown) => void;
  readonly reject: (error: Error) => void;
}

/** Browsers let a page see only devices that somebody picks one by one, so phone_host has the radio. */
function makeBrowserBluetooth(): BluetoothCentral {
  const discoveries = makeListeners<Peripheral>();
  const waiting = new Map<number, Waiting>();
  let isStarted = false;
  let radio: Promise<WebSocket> | undefined;
  let requests = 0;

  function openRadio(): Promise<WebSocket> {
    return new Promise((resolve, reject) => {
      const socket = openHostSocket(bluetoothPath(deviceIdentity.current.bundleId));
      socket.onopen = () => resolve(socket);
      socket.onmessage = ({ data }: MessageEvent<string>) => read(JSON.parse(data));
      socket.onclose = () => {
        radio = undefined;
        const error = new Error('Bluetooth is off');
        reject(error);
        for (const request of waiting.values()) request.reject(error);
        waiting.clear();
      };
    });
  }

  function read(message: BluetoothMessage): void {
    if (message.type === 'found') {
      discoveries.tell(message.peripheral);
      return;
    }
    const request = waiting.get(message.number);
    waiting.delete(message.number);
    if (message.type === 'done') request?.resolve(message.result);
    else request?.reject(new Error(message.message));
  }

  const ask = (request: BluetoothRequest) => withTimeLimit(send(request), PATIENCE_MS, 'The device does not answer');

  async function send(request: BluetoothRequest): Promise<unknown> {
    if (!isStarted) throw new Error('Bluetooth has not been started');
    // The connection to the radio may have been lost since the last request.
    radio ??= openRadio();
    const socket = await radio;
    requests += 1;
    const number = requests;
    return new Promise((resolve, reject) => {
      waiting.set(number, { resolve, reject });
      socket.send(JSON.stringify({ number, request } satisfies NumberedBluetoothRequest));
    });
  }

  return {
    async start() {
      isStarted = true;
      radio ??= openRadio();
      await radio;
    },
    // A played radio is never off.
    enable: async () => undefined,
    async scan(_services, { seconds, allowDuplicates }) {
      await ask({ do: 'scan', seconds, allowDuplicates });
    },
    onDiscover: discoveries.add,
    async connect(peripheralId) {
      try {
        await ask({ do: 'connect', peripheralId });
      } catch (error) {
        // The peripheral may still answer, and nobody would know of the connection.
        ask({ do: 'disconnect', peripheralId }).catch(() => undefined);
        throw error;
      }
    },
    isConnected: async (peripheralId) => (await ask({ do: 'isConnected', peripheralId })) === true,
    retrieveServices: async (peripheralId) =>
      (await ask({ do: 'listCharacteristics', peripheralId })) as readonly Characteristic[],
    async write(peripheralId, service, characteristic, bytes) {
      if (bytes.length > MAX_WRITE_BYTES) throw new Error(`One write carries up to ${MAX_WRITE_BYTES} bytes`);
      await ask({ do: 'write', peripheralId, service, characteristic, bytes });
    },
    async disconnect(peripheralId) {
      await ask({ do: 'disconnect', peripheralId });
    },
  };
}

export const bluetoothCentral = makeService<BluetoothCentral>(makeBrowserBluetooth);
