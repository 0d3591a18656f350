/*
 * Records by organization who is registered for push notifications on this phone, and answers
 * loading, sign-in, sign-out and configuring with the matching commands. The reducer itself only
 * returns the next state, wrapped with a command or with further actions. A registration arrives
 * as an action and joins the table of this run; when the app loads its stored data, both stored
 * tables are merged into the restored one. Unregistering reads the two tables together before it
 * empties them.
 */
import {
  driverExecuteNextAuthTask,
  driverSignoutFlowUnregisterPushNotifications,
} from '#accounts/driver_auth_actions.ts';
import {
  globalSignIn,
  globalUnregisterPushNotificationsForAllOrgPrincipals,
} from '#connection/session/connection_actions.ts';
import { App } from '#core/build/app_identity.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import {
  globalLoaded,
  globalLoadedUnsentChanges,
  globalPersistenceVersionChange,
} from '#frame/persistence/persistence_actions.ts';
import {
  isFiniteNumber,
  isListOf,
  isRecord,
  notRestored,
  readBy,
  restoreFields,
  restoreTable,
} from '#frame/persistence/restored_values.ts';
import { selectGlobalApp } from '#frame/phone/device_info_selectors.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import {
  driverConfigurePushNotifications,
  fleetConfigurePushNotificationsForCurrentOrg,
  globalRegisteredPushNotificationsForOrgPrincipal,
  workforceVideoConfigurePushNotificationsForCurrentOrg,
} from '#platform/push_notifications/push_notifications_actions.ts';
import {
  driverConfigurePushNotificationsCommand,
  dropNotificationsOfFormerUsersCommand,
  fleetConfigurePushNotificationsForCurrentOrgCommand,
  globalUnregisterPushNotificationsForAllOrgPrincipalsCommand,
  unregisterFormerPrincipalsCommand,
  unregisterFormerUsersCommand,
  workforceVideoConfigurePushNotificationsForCurrentOrgCommand,
  workforceVideoHearOfTapsCommand,
} from '#platform/push_notifications/push_notifications_commands.ts';
import { selectGlobalPushNotificationsAllPrincipalsForOrg } from '#platform/push_notifications/push_notifications_selectors.ts';
import type { PushNotificationsState } from '#platform/push_notifications/push_notifications_state.ts';
import { initialPushNotificationsState } from '#platform/push_notifications/push_notifications_state.ts';
import type { PushPrincipal } from '#platform/push_notifications/push_principals.ts';
import { mergePrincipals } from '#platform/push_notifications/push_principals.ts';

/** The slice outlives the reset of a sign-out: only unregistering empties it. */
export const pushNotificationsReducer: Reducer<PushNotificationsState> = (state, action) => {
  if (globalLoaded.guard(action)) {
    const restored = withRestored(state, action.payload.globalPushNotifications);
    // Asks the restored state and not the one before: with an empty slice at the start of a run,
    // the check would miss the registrations that have just been read from storage.
    const hearsOfTaps = selectGlobalApp() === App.workforceVideo && hasRegistrations(restored);
    return hearsOfTaps ? withSilentSideEffect(restored, workforceVideoHearOfTapsCommand) : restored;
  }
  if (globalLoadedUnsentChanges.guard(action)) {
    const restored = withRestored(state, action.payload.globalPushNotifications);
    // The stored registrations enter the slice with the same action that starts the command, so
    // earlier runs' principals are not left out of the state returned here.
    return withSilentSideEffect(restored, unregisterFormerPrincipalsCommand(action));
  }
  // Only a change from 'unset' starts the command. A change from another version leaves the slice
  // alone and starts nothing.
  if (globalPersistenceVersionChange.guard(action))
    return action.payload.from === 'unset' ? withSilentSideEffect(state, dropNotificationsOfFormerUsersCommand) : state;
  if (globalRegisteredPushNotificationsForOrgPrincipal.guard(action)) {
    const { orgId, principal } = action.payload;
    // Registering the same principal again adds nothing: with { 7: [{ userId: 3 }] } in the state,
    // another { userId: 3 } for organization 7 leaves one entry, while { userId: 4 } is appended.
    return {
      ...state,
      registeredPrincipalsForOrg: mergePrincipals(state.registeredPrincipalsForOrg, { [orgId]: [principal] }),
    };
  }
  if (globalUnregisterPushNotificationsForAllOrgPrincipals.guard(action)) {
    // The reducer has only its own slice, not the root state, so it calls the selector's result
    // function directly. The principals have to be read here, before the initial state replaces
    // them, because the command gets them as an argument.
    const principals = selectGlobalPushNotificationsAllPrincipalsForOrg.resultFunc(state);
    return withSilentSideEffect(
      initialPushNotificationsState,
      globalUnregisterPushNotificationsForAllOrgPrincipalsCommand(action, principals),
    );
  }
  if (globalSignIn.guard(action) || globalChangeSelectedOrgId.guard(action)) {
    // Only the workforce video app configures itself on these two actions; the driver and fleet
    // apps have configure actions of their own below.
    const configured =
      selectGlobalApp() === App.workforceVideo
        ? withActions(state, workforceVideoConfigurePushNotificationsForCurrentOrg())
        : state;
    // A change of organization keeps the same user, so only a sign-in goes on to unregister former
    // users.
    return globalSignIn.guard(action) ? withSilentSideEffect(configured, unregisterFormerUsersCommand) : configured;
  }
  if (driverSignoutFlowUnregisterPushNotifications.guard(action)) {
    // The next auth task is an action beside the unregistering, not its success action, so the
    // sign-out flow does not hang on the outcome of the unregistering.
    return withActions(
      state,
      globalUnregisterPushNotificationsForAllOrgPrincipals(),
      driverExecuteNextAuthTask(driverSignoutFlowUnregisterPushNotifications.acType),
    );
  }
  if (driverConfigurePushNotifications.guard(action)) {
    const command = driverConfigurePushNotificationsCommand(action);
    // A rollback ends here: it neither unregisters former principals nor moves the auth flow on to
    // its next task.
    if (action.payload?.isRollback) return withSilentSideEffect(state, command);
    // Two effects are stacked on one state. The inner one is silent, and the outer one continues
    // the auth flow once configuring has succeeded.
    return withSideEffect(withSilentSideEffect(state, unregisterFormerPrincipalsCommand(action)), command, {
      successActionCreator: () => driverExecuteNextAuthTask(driverConfigurePushNotifications.acType),
    });
  }
  if (fleetConfigurePushNotificationsForCurrentOrg.guard(action))
    return withSilentSideEffect(state, fleetConfigurePushNotificationsForCurrentOrgCommand);
  if (workforceVideoConfigurePushNotificationsForCurrentOrg.guard(action))
    return withSilentSideEffect(state, workforceVideoConfigurePushNotificationsForCurrentOrgCommand);
  return state;
};

function hasRegistrations(state: PushNotificationsState): boolean {
  return Object.keys(selectGlobalPushNotificationsAllPrincipalsForOrg.resultFunc(state)).length > 0;
}

function withRestored(state: PushNotificationsState, stored: unknown): PushNotificationsState {
  if (!isRecord(stored)) return state;
  const restore = (table: unknown) => restoreTable(table, isListOf(isPushPrincipal));
  // Stored { registered: { 7: [{ userId: 1 }] }, restored: { 7: [{ userId: 2 }] } } becomes a
  // restored table of { 7: [{ userId: 2 }, { userId: 1 }] }. The registered table is not filled
  // from storage, since it stands for this run alone.
  return restoreFields(state, stored, {
    registeredPrincipalsForOrg: notRestored,
    restoredPrincipalsForOrg: readBy((restored, { registeredPrincipalsForOrg }) =>
      mergePrincipals(restore(restored), restore(registeredPrincipalsForOrg)),
    ),
  });
}

function isPushPrincipal(value: unknown): value is PushPrincipal {
  // A missing or null driverId falls through to userId. { userId: 5 } passes, {} does not, and
  // neither does a driverId that is text, even beside a valid userId.
  return isRecord(value) && isFiniteNumber(value.driverId ?? value.userId);
}
