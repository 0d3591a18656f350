import type { MobileAppCommand } from '#platform/remote_commands/mobile_app_command_types.ts';

export interface GlobalMobileAppCommandsState {
  /** In the backend's order. */
  readonly commands: readonly MobileAppCommand[];
  /**
   * What "drop_queue_head" has taken from its queue, by the id of the command, until the backend lists that as completed. It is
   * stored with the queues: run again after a restart, the command would destroy the next change, which is good.
   */
  readonly droppedChanges: Readonly<Record<string, unknown>>;
  /** The storage is wiped once this completion has left its queue, which lies in the storage too. */
  readonly pendingClearStateMutationUuid?: string;
}

export const initialGlobalMobileAppCommandsState: GlobalMobileAppCommandsState = { commands: [], droppedChanges: {} };
export const mockGlobalMobileAppCommandsState = initialGlobalMobileAppCommandsState;
