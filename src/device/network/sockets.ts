import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { openHostSocket } from './host_socket.ts';
import { socketOpenedMessage, socketRelayPath } from './phone_host_protocol.ts';

export type SocketState = 'connecting' | 'open' | 'closing' | 'closed';

export interface SocketEvents {
  onOpen(): void;
  onMessage(message: string | ArrayBuffer): void;
  /** A close follows it. */
  onError?(): void;
  /** Once for each socket: also when it never opened, and after its own `close`. */
  onClose(event: SocketClose): void;
}

export interface SocketClose {
  readonly code: number;
  readonly reason: string;
}

export interface DeviceSocket {
  readonly state: SocketState;
  /** Only an open socket sends; the message is dropped otherwise. */
  send(message: string | ArrayBuffer | Uint8Array<ArrayBuffer>): void;
  close(code?: number, reason?: string): void;
}

/** The phone's WebSocket client: unlike a browser's, it sends headers with the handshake, and the app's cookies. */
export interface DeviceSockets {
  open(url: string, headers: Readonly<Record<string, string>>, events: SocketEvents): DeviceSocket;
}

/** By the browser's numbers. "open" is told by the relay: its own socket opens before the target's. */
const states: readonly SocketState[] = ['connecting', 'connecting', 'closing', 'closed'];

function makeBrowserSockets(): DeviceSockets {
  return {
    open(url, headers, events) {
      const { bundleId } = deviceIdentity.current;
      const socket = openHostSocket(socketRelayPath({ bundleId, url, headers: Object.entries(headers) }));
      socket.binaryType = 'arraybuffer';
      let isOpen = false;
      socket.onmessage = ({ data }: MessageEvent<string | ArrayBuffer>) => {
        if (isOpen) {
          events.onMessage(data);
        } else if (data === socketOpenedMessage) {
          isOpen = true;
          events.onOpen();
        }
      };
      socket.onerror = () => events.onError?.();
      socket.onclose = ({ code, reason }) => {
        isOpen = false;
        events.onClose({ code, reason });
      };
      return {
        get state() {
          return isOpen && socket.readyState === WebSocket.OPEN ? 'open' : (states[socket.readyState] ?? 'closed');
        },
        send(message) {
          if (isOpen && socket.readyState === WebSocket.OPEN) socket.send(message);
        },
        close(code, reason) {
          socket.close(code, reason);
        },
      };
    },
  };
}

export const deviceSockets = makeService<DeviceSockets>(makeBrowserSockets);
