import { deviceClock } from '#device/time/clock.ts';

/** A socket to phone_host, which also serves this page. */
export function openHostSocket(path: string): WebSocket {
  return new WebSocket(new URL(path, window.location.href.replace(/^http/, 'ws')));
}

const RECONNECT_MS = 2_000;

/**
 * Hears what phone_host says on a socket, and opens a new one whenever it is lost, as while phone_host restarts. The
 * returned function ends it.
 */
export function followHost<T>(
  path: string,
  onMessage: (message: T, reply: (answer: unknown) => void) => void,
  onLost?: () => void,
): () => void {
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
      if (!isOver) onMessage(JSON.parse(data), (answer) => socket.send(JSON.stringify(answer)));
    };
    socket.onclose = () => {
      if (isOver) return;
      onLost?.();
      reconnecting = deviceClock.current.setTimeout(open, RECONNECT_MS);
    };
  }

  open();
  return () => {
    isOver = true;
    deviceClock.current.clearTimeout(reconnecting);
    if (socket.readyState === WebSocket.OPEN) socket.close();
  };
}
