import type { ClientMessage } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { DeviceSocket, SocketEvents, SocketState } from '#device/network/sockets.ts';
import { deviceClock } from '#device/time/clock.ts';

/**
 * Finds out where to connect to, and gives back what opens a socket there. `wasRefused`: the last socket never said a
 * word, so its address may be out of date.
 */
export type ConnectFunction = (wasRefused: boolean) => Promise<(events: SocketEvents) => DeviceSocket>;

export type IncomingMessage = Readonly<Record<string, unknown>>;

export interface SocketListener {
  onOpen(): void;
  onMessage(message: IncomingMessage): void;
  onClose(): void;
}

const SILENCE_BEFORE_PING_MS = 30 * MILLISECONDS_IN_SECOND;
const ANSWER_LIMIT_MS = 10 * MILLISECONDS_IN_SECOND;

/**
 * One socket with records for messages. A phone that drives out of coverage isn't told that its line is dead, so a
 * silent one is asked for a sign of life, and given up without it.
 */
export class PingingWebSocket {
  private readonly connectFunction: () => ReturnType<ConnectFunction>;
  private readonly listener: SocketListener;
  private socket: DeviceSocket | undefined;
  private isOver = false;
  private timer: number | undefined;

  constructor(connectFunction: () => ReturnType<ConnectFunction>, listener: SocketListener) {
    this.connectFunction = connectFunction;
    this.listener = listener;
  }

  get readyState(): SocketState {
    if (this.isOver) return 'closed';
    return this.socket?.state ?? 'connecting';
  }

  connect(): void {
    void this.open();
  }

  send(message: ClientMessage): void {
    this.socket?.send(JSON.stringify(message));
  }

  /** The listener hears nothing of it. */
  close(): void {
    this.isOver = true;
    deviceClock.current.clearTimeout(this.timer);
    this.socket?.close();
  }

  private async open(): Promise<void> {
    try {
      const openSocket = await this.connectFunction();
      if (this.isOver) return;
      this.socket = openSocket({
        onOpen: () => {
          if (this.isOver) return;
          this.listenForLife();
          this.listener.onOpen();
        },
        onMessage: (text) => this.receive(text),
        onClose: () => this.end(),
      });
    } catch {
      // A connection without an address counts as a socket that couldn't be opened: the next attempt asks again.
      this.end();
    }
  }

  private receive(text: string | ArrayBuffer): void {
    if (this.isOver) return;
    this.listenForLife();
    const message = parseMessage(text);
    if (message && message.type !== 'pong') this.listener.onMessage(message);
  }

  private listenForLife(): void {
    const clock = deviceClock.current;
    clock.clearTimeout(this.timer);
    this.timer = clock.setTimeout(() => {
      // The answer may come before the call returns.
      this.timer = clock.setTimeout(() => this.end(), ANSWER_LIMIT_MS);
      this.send({ type: 'ping' });
    }, SILENCE_BEFORE_PING_MS);
  }

  private end(): void {
    if (this.isOver) return;
    this.close();
    this.listener.onClose();
  }
}

function parseMessage(text: string | ArrayBuffer): IncomingMessage | undefined {
  if (typeof text !== 'string') return undefined;
  try {
    const message: unknown = JSON.parse(text);
    return typeof message === 'object' && message !== null ? (message as IncomingMessage) : undefined;
  } catch {
    // Nobody can tell what it was meant for.
    return undefined;
  }
}
