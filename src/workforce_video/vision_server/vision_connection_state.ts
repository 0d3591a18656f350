import type { Connection } from '#connection/transports/socket_connection.ts';

export interface WorkforceVideoConnectionState {
  readonly host: string | null;
  /** The connection to the vision server of the stream page that was opened last. No query goes over it. */
  readonly connection: Connection | null;
  /** A developer's switch: video comes from a vision server on his own machine. */
  readonly useVisionServerLocalhost: boolean;
}

export const initialWorkforceVideoConnectionState: WorkforceVideoConnectionState = {
  host: null,
  connection: null,
  useVisionServerLocalhost: false,
};
