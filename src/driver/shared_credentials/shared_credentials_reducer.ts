/*
 * Answers the request to write the shared credentials by attaching the write command as a silent
 * side effect. The state goes in unchanged, and an action that the guard doesn't recognise gets
 * the same state object back.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { driverWriteSharedCredentials } from '#driver/shared_credentials/shared_credentials_actions.ts';
import { driverWriteSharedCredentialsCommand } from '#driver/shared_credentials/shared_credentials_commands.ts';
import type { DriverSharedCredentialsState } from '#driver/shared_credentials/shared_credentials_state.ts';

export const driverSharedCredentialsReducer: Reducer<DriverSharedCredentialsState> = (state, action) =>
  driverWriteSharedCredentials.guard(action) ? withSilentSideEffect(state, driverWriteSharedCredentialsCommand) : state;
