/*
 * Answers a cancelled sign-in by returning the state unchanged together with the command that
 * clears the cookies; after other actions the state comes back alone, with no side effect.
 */
import { driverCancelSigninFlow } from '#accounts/driver_auth_actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { driverClearCookiesCommand } from '#driver/auth/cookie_jar_commands.ts';
import type { DriverCookiesState } from '#driver/auth/driver_cookies_state.ts';

export const driverCookiesReducer: Reducer<DriverCookiesState> = (state, action) =>
  driverCancelSigninFlow.guard(action) ? withSilentSideEffect(state, driverClearCookiesCommand) : state;
