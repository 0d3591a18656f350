/** What the backend can ask of one installed driver app, to find out what is wrong with it. */

/** By the type of a command: under what kind its result is filed. */
export const CommandDiagnosticTypes = {
  ping: 'unknown',
  clear_async_storage: 'unknown',
  drop_queue_head: 'async_storage',
  snapshot_async_storage: 'async_storage',
  snapshot_redux_state: 'redux_state',
} as const;

export interface MobileAppCommand {
  readonly id: number;
  /** ISO 8601. */
  readonly issuedAt: string;
  /** A newer backend may know more types than the table. */
  readonly commandType: string;
  readonly commandParamsJson: string;
  /** Milliseconds; without it the command is open. */
  readonly completedAt?: number | null;
  readonly completionResultKey?: string | null;
}

export interface MobileAppCommandResult {
  readonly command: MobileAppCommand;
  readonly status: 'success' | 'failure';
  /** The id of this run of the command, and of the completion that reports it. */
  readonly uuid: string;
  /** Synced time. */
  readonly capturedAtMs: number;
  readonly message?: unknown;
}

export interface MobileAppCommandCompletion {
  readonly commandDetails: {
    readonly completedAt: number;
    readonly commandId: number;
    /** Where the result was put, or why it could not be. */
    readonly completionResultKey: string;
  };
  readonly uuid: string;
}
