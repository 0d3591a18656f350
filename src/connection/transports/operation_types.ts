import type { QueuedMutationMetadata, Variables } from '#connection/wire_types.ts';

/** What a connection is asked for, and what it answers with, over either transport. */

/** The state of a live query. */
export interface SubscriptionData {
  readonly state: 'loading' | 'cached' | 'subscribed' | 'error';
  /** The latest value, also while there is an error. */
  readonly value?: unknown;
  readonly error?: Error | undefined;
  /** The value counts: "subscribed" or "cached". */
  readonly valid: boolean;
}

export interface SubscriptionHandle {
  close(): void;
  data(): SubscriptionData;
  /** The uptime (`monotonicMs`) at which the latest value was asked for: what was changed since may not be in it. */
  askedAtUptimeMs?(): number | undefined;
}

/** A document with what it takes: the key under which answers are kept. */
export interface Operation {
  readonly query: string;
  readonly variables: Variables;
}

type LogTags = Readonly<Record<string, unknown>>;

/** Sent as query parameters over HTTP. */
interface RequestFlags {
  readonly superuserWrite?: boolean | undefined;
  readonly impersonationWriteModeEnabled?: boolean | undefined;
  readonly authzTraceMode?: boolean | undefined;
}

export interface SubscribeRequest extends Operation, RequestFlags {
  /** What asks for the data, for the backend's logs. */
  readonly source: string;
  /** Never called before `subscribe` has returned: read `data()` for the first state. */
  readonly observer: (data: SubscriptionData) => void;
  readonly queryName?: string | undefined;
  readonly logTags?: LogTags | undefined;
}

export interface MutateRequest extends Operation, RequestFlags {
  readonly queryName?: string | undefined;
  readonly logTags?: LogTags | undefined;
  /** Only over the socket. */
  readonly timeoutMs?: number | undefined;
  readonly mobileQueueingUploaderMutation?: QueuedMutationMetadata | undefined;
  /** The session of another principal than the phone's own, over HTTP. Both count, or neither. */
  readonly cookieOverride?: string | undefined;
  readonly csrfOverride?: string | undefined;
  /** Where the other session counts, if not where the phone's own does. */
  readonly originOverride?: string | undefined;
}

export interface OneShotRequest extends Operation {
  readonly timeoutMs?: number | undefined;
}

export interface RoutingOptions {
  readonly useHttp?: boolean | undefined;
  readonly useTrace?: boolean | undefined;
  readonly traceables?: string | undefined;
}
