import type { MobileAppCommand } from '#platform/remote_commands/mobile_app_command_types.ts';

export interface GlobalMobileAppCommandsState {
  /** In the backend's order. */
  readonly commands: readonly MobileAppCommand[];
  /** The storage is wiped once this completion has left its queue, which lies in the storage too. */
  readonly pendingClearStateMutationUuid?: string;
}

export const initialGlobalMobileAppCommandsState: GlobalMobileAppCommandsState = { commands: [] };
export const mockGlobalMobileAppCommandsState = initialGlobalMobileAppCommandsState;
