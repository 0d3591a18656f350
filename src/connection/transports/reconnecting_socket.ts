/*
 * Keeps one live socket behind a stable object: `reconnect` opens it, and a loss reported through
 * `onClose` sets a timer that calls `reconnect` again. Whether the lost socket had brought a
 * message decides the wait and is passed on to the connect function. `close` drops the socket and
 * the pending timer together, which is why `reconnect` starts with it.
 */
import type { ConnectFunction, SocketListener } from '#connection/transports/pinging_socket.ts';
import { PingingWebSocket } from '#connection/transports/pinging_socket.ts';
import type { ClientMessage } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deviceClock } from '#device/time/clock.ts';

export const reconnectDelayMs = 10 * MILLISECONDS_IN_SECOND;

/** Opens another socket whenever one is lost, until it is closed. */
export class ReconnectingWebSocket {
  private readonly connectFunction: ConnectFunction;
  private readonly listener: SocketListener;
  private socket: PingingWebSocket | undefined;
  private reconnectTimer: number | undefined;
  /**
   * Set by a message, not by opening: a socket that opens and is lost without a word counts as
   * refused.
   */
  private hadSuccess = false;

  constructor(connectFunction: ConnectFunction, listener: SocketListener) {
    this.connectFunction = connectFunction;
    this.listener = listener;
  }

  get state(): 'connecting' | 'connected' | 'waiting to reconnect' | 'closed' {
    const readyState = this.socket?.readyState;
    if (readyState === 'connecting') return 'connecting';
    if (readyState === 'open') return 'connected';
    // `close` clears both fields, so neither socket nor timer means closed.
    return readyState || this.reconnectTimer !== undefined ? 'waiting to reconnect' : 'closed';
  }

  reconnect(wasRefused = false): void {
    this.close();
    this.hadSuccess = false;
    this.socket = new PingingWebSocket(() => this.connectFunction(wasRefused), {
      onOpen: () => this.listener.onOpen(),
      onMessage: (message) => {
        this.hadSuccess = true;
        this.listener.onMessage(message);
      },
      onClose: () => {
        this.socket = undefined;
        // A socket that has worked was lost on the road. One that hasn't would be refused again.
        const wasRefused = !this.hadSuccess;
        const delayMs = wasRefused ? reconnectDelayMs : 0;
        // Set before the listener hears of the loss, so that `state` already reads 'waiting to
        // reconnect' then. Even a delay of 0 goes through the timer, which `close` can still
        // cancel.
        this.reconnectTimer = deviceClock.current.setTimeout(() => this.reconnect(wasRefused), delayMs);
        this.listener.onClose();
      },
    });
    this.socket.connect();
  }

  send(message: ClientMessage): void {
    this.socket?.send(message);
  }

  close(): void {
    this.socket?.close();
    this.socket = undefined;
    deviceClock.current.clearTimeout(this.reconnectTimer);
    this.reconnectTimer = undefined;
  }
}
