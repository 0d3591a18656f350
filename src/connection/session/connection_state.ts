import type { RegionalDomain } from '#connection/hosts/service_hosts.ts';
import { DEFAULT_CELL, DEFAULT_DOMAIN } from '#connection/hosts/service_hosts.ts';
import type { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';

/** What the app needs to talk to the backend. */
export interface ConnectionState {
  /** Counts the connections, so that live queries move to a new one. */
  readonly connectionId: number;
  readonly websocketConnection: StickyRoutingConnection | null;
  /** The connection that a command is having built, for the others who need one meanwhile. */
  readonly connectionMutex: Promise<StickyRoutingConnection | null> | null;
  /** The socket's address, token included. */
  readonly connectedUrl: string | null;
  readonly csrfToken: string | null;
  readonly graphqlToken: string | null;
  /** For developers: a backend on their own machine. */
  readonly useLocalhost: boolean;
  readonly domain: RegionalDomain;
  readonly cell: string;
  readonly wasSignedIn: boolean;
  /**
   * The user who was signed in last, in the apps with the web sign-in page. The data and the changes on the phone are
   * his.
   */
  readonly userId: number | null;
  /** The search for an update of the app that every sign-in starts. */
  readonly codepushCheckStatus: 'unstarted' | 'fetching' | 'downloading' | 'done';
}

export const initialConnectionState: ConnectionState = Object.freeze({
  connectionId: 1,
  websocketConnection: null,
  connectionMutex: null,
  connectedUrl: null,
  csrfToken: null,
  graphqlToken: null,
  useLocalhost: false,
  domain: DEFAULT_DOMAIN,
  cell: DEFAULT_CELL,
  wasSignedIn: false,
  userId: null,
  codepushCheckStatus: 'unstarted',
});

export const defaultConnectionState = initialConnectionState;

export const mockConnectionState: ConnectionState = {
  ...initialConnectionState,
  csrfToken: 'mock-csrf-token',
  graphqlToken: 'mock-graphql-token',
  codepushCheckStatus: 'done',
};
