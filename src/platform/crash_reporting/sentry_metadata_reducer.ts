/*
 * Chooses the command that brings the crash reports up to date. The app's start sets the version,
 * a user record or a change of organization sets the user, and a driver record or loaded storage
 * sets the driver. The commands then read the ids from the state themselves.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalInit } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import {
  setDriverIdentityCommand,
  setUserIdentityCommand,
  setVersionContextCommand,
} from '#platform/crash_reporting/sentry_metadata_commands.ts';

/** Holds nothing: it tells the crash reports who is signed in. */
export const sentryMetadataReducer: Reducer<null> = (_state, action) => {
  if (globalInit.guard(action)) return withSilentSideEffect(null, setVersionContextCommand);
  if (guardUpdateAction(queries.CurrentUser, action) || globalChangeSelectedOrgId.guard(action)) {
    return withSilentSideEffect(null, setUserIdentityCommand);
  }
  // Loading counts too, since it can bring the driver's ids into the state without a query.
  if (guardUpdateAction(queries.BrixDriverCurrentDrivers, action) || globalLoaded.guard(action)) {
    return withSilentSideEffect(null, setDriverIdentityCommand);
  }
  return null;
};
