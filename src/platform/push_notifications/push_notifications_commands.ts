import {
  selectDriverAuthId,
  selectDriverIsImpersonationMode,
  selectDriverOrgId,
} from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { globalMutate, globalMutationFailure } from '#connection/mutations/mutation_actions.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { guardPendingAction } from '#connection/queues/pending_action_types.ts';
import { globalDequeuePendingAction, globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { globalUnregisterPushNotificationsForAllOrgPrincipals } from '#connection/session/connection_actions.ts';
import type { Variables } from '#connection/wire_types.ts';
import { bundleIdsToMobileAppAppIds, isKnownApp, MobileAppAppId } from '#core/build/app_identity.ts';
import { isDevBundle } from '#core/build/build_info.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { pushClient } from '#device/notifications/push_client.ts';
import { scheduledNotifications } from '#device/notifications/scheduled_notifications.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { MutationName } from '#documents/operations.ts';
import { mutations } from '#documents/operations.ts';
import { futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { isFiniteNumber } from '#frame/persistence/restored_values.ts';
import { selectGlobalApp } from '#frame/phone/device_info_selectors.ts';
import { selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';
import type { PushNotificationPayload } from '#platform/push_notifications/push_notification_payload.ts';
import { makePushNotificationPayload } from '#platform/push_notifications/push_notification_payload.ts';
import {
  globalRegisteredPushNotificationsForOrgPrincipal,
  workforceVideoOnPushNotification,
} from '#platform/push_notifications/push_notifications_actions.ts';
import {
  selectGlobalPushNotificationsAllPrincipalsForOrg,
  selectGlobalPushNotificationsRegisteredPrincipalsForOrg,
} from '#platform/push_notifications/push_notifications_selectors.ts';
import type { PrincipalsForOrg, PushPrincipal } from '#platform/push_notifications/push_principals.ts';
import { hasPrincipal } from '#platform/push_notifications/push_principals.ts';

/** Counts the unregistrations: a token that was asked for before the last of them is nobody's. */
let unregistrations = 0;

/**
 * Ends as soon as the phone has been asked for a token. That comes at any later time, for the driver of this moment.
 */
export const driverConfigurePushNotificationsCommand = (cause: Action) =>
  makeCommand('driverConfigurePushNotificationsCommand', async (getState, dispatch) => {
    // While support staff are signed in in a driver's place, his messages go on coming to his own phone.
    if (selectDriverIsImpersonationMode(getState())) return;
    const orgId = selectDriverOrgId(getState());
    const driverId = selectDriverAuthId(getState());
    const askedAfter = unregistrations;
    pushClient.current.configure({
      async onRegister(record) {
        if (!record?.token) throw new Error(`no token found on ${String(record)}`);
        if (!orgId || !driverId) throw new Error(`missing one of ${JSON.stringify({ orgId, driverId })}`);
        const principal = { driverId };
        const state = getState();
        if (askedAfter !== unregistrations || !isOnPhone(state, driverId) || isRegistered(state, orgId, principal))
          return;
        const variables = makeRegistration(MobileAppAppId.driver, record.token, orgId, principal);
        dispatch(enqueue(state, cause, mutations.BrixGlobalRegisterPushToken.name, variables));
        dispatch(globalRegisteredPushNotificationsForOrgPrincipal({ orgId, principal }));
      },
    });
  });

function makeUserConfigureCommand(
  name: string,
  appId: MobileAppAppId,
  notify?: (payload: PushNotificationPayload) => Action,
) {
  const failure = `Push notification registration for ${appId}`;
  return makeCommand(name, async (getState, dispatch) => {
    const orgId = selectGlobalSelectedOrgId(getState());
    const userId = selectGlobalCurrentUserId(getState());
    const askedAfter = unregistrations;
    pushClient.current.configure({
      async onRegister(record) {
        if (!record?.token)
          throw new Error(`${failure} failed due to missing token field on ${JSON.stringify(record)}`);
        if (!orgId) throw new Error(`${failure} user ${userId} failed due to missing Org Id`);
        if (!userId) throw new Error(`${failure} on org ${orgId} failed due to missing User Id`);
        const principal = { userId };
        // A user may have left without a network and come back. His departure would then arrive after his new
        // registration, and he would have no messages.
        for (let leaving = findDeparture(getState(), userId); leaving; leaving = findDeparture(getState(), userId)) {
          await departureIsSettled(dispatch, leaving);
        }
        if (askedAfter !== unregistrations || isRegistered(getState(), orgId, principal)) return;
        const variables = makeRegistration(appId, record.token, orgId, principal);
        dispatch(globalMutate(mutations.BrixGlobalRegisterPushToken.name, variables, deviceRandom.current.uuid()));
        dispatch(globalRegisteredPushNotificationsForOrgPrincipal({ orgId, principal }));
      },
      onNotification: (notification) => notify && dispatch(notify(makePushNotificationPayload(notification))),
    });
  });
}

export const fleetConfigurePushNotificationsForCurrentOrgCommand = makeUserConfigureCommand(
  'fleetConfigurePushNotificationsForCurrentOrgCommand',
  MobileAppAppId.admin,
);

export const workforceVideoConfigurePushNotificationsForCurrentOrgCommand = makeUserConfigureCommand(
  'workforceVideoConfigurePushNotificationsForCurrentOrgCommand',
  MobileAppAppId.workforceVideo,
  workforceVideoOnPushNotification,
);

/**
 * Listens for taps after a restart, without registering: the user's registration holds, and his messages may come to
 * another phone by now.
 */
export const workforceVideoHearOfTapsCommand = makeCommand(
  'workforceVideoHearOfTapsCommand',
  async (_getState, dispatch) =>
    pushClient.current.configure({
      onRegister: async () => undefined,
      onNotification: (notification) =>
        dispatch(workforceVideoOnPushNotification(makePushNotificationPayload(notification))),
    }),
);

/**
 * Unregisters the phone for its former users: their messages would come to the next one. Who was registered may be all
 * that the phone still knows of them.
 */
export const unregisterFormerUsersCommand = makeCommand('unregisterFormerUsersCommand', async (getState, dispatch) => {
  const currentUserId = selectGlobalCurrentUserId(getState());
  const registered = Object.values(selectGlobalPushNotificationsAllPrincipalsForOrg(getState())).flat();
  const hasOthers = registered.some((principal) => 'userId' in principal && principal.userId !== currentUserId);
  if (currentUserId && hasOthers) dispatch(globalUnregisterPushNotificationsForAllOrgPrincipals());
});

/**
 * Unregisters the phone for everybody who isn't signed in on it any more, such as a driver of whom it has lost
 * everything else. Whoever is signed in now stays registered.
 */
export const unregisterFormerPrincipalsCommand = (cause: Action) =>
  makeCommand('unregisterFormerPrincipalsCommand', async (getState, dispatch) => {
    const state = getState();
    const currentUserId = selectGlobalCurrentUserId(state);
    if (!selectDriverAuthId(state) && !currentUserId) return;
    for (const [orgId, principals] of Object.entries(selectGlobalPushNotificationsAllPrincipalsForOrg(state))) {
      for (const principal of principals) {
        const isHere =
          'driverId' in principal ? isOnPhone(state, principal.driverId) : principal.userId === currentUserId;
        if (!isHere) dispatch(enqueueDeparture(state, cause, orgId, principal));
      }
    }
  });

/**
 * The system keeps a token and notifications even where the app's own storage was emptied, and then nobody knows any
 * more whose they are.
 */
export const dropNotificationsOfFormerUsersCommand = makeCommand('dropNotificationsOfFormerUsersCommand', async () => {
  pushClient.current.unregister();
  await scheduledNotifications.current.cancelAll();
});

export const globalUnregisterPushNotificationsForAllOrgPrincipalsCommand = (
  cause: Action,
  principalsForOrg: PrincipalsForOrg,
) =>
  makeCommand('globalUnregisterPushNotificationsForAllOrgPrincipalsCommand', async (getState, dispatch) => {
    unregistrations += 1;
    for (const [orgId, principals] of Object.entries(principalsForOrg)) {
      for (const principal of principals) dispatch(enqueueDeparture(getState(), cause, orgId, principal));
    }
    // This comes last: the slice has forgotten already who was registered, so a failure here must not cost the changes
    // above.
    pushClient.current.unregister();
  });

function enqueueDeparture(state: RootState, cause: Action, orgId: string, principal: PushPrincipal) {
  const app = selectGlobalApp();
  return enqueue(state, cause, mutations.BrixGlobalUnregisterPushToken.name, {
    appId: isKnownApp(app) ? bundleIdsToMobileAppAppIds[app] : app,
    orgId: Number(orgId),
    ...principal,
  });
}

/**
 * The waiting change by which this user leaves. One that the backend has refused is tried again, but nobody waits for
 * it.
 */
function findDeparture(state: RootState, userId: number): AnyPendingAction | undefined {
  return selectGlobalPendingActionsQueuesMap(state)[QueueId.pushTokens]?.find(
    (change) =>
      guardPendingAction('BrixGlobalUnregisterPushToken', change) &&
      change.mutation.variables.userId === userId &&
      !change.refusalCount,
  );
}

function departureIsSettled(dispatch: Dispatch, { uuid }: AnyPendingAction): Promise<Action> {
  return futureAction(
    dispatch,
    (action) =>
      (globalDequeuePendingAction.guard(action) && action.payload.uuid === uuid) ||
      (globalMutationFailure.guard(action) && action.payload.uuid === uuid && action.payload.reason === 'refused'),
  );
}

function isOnPhone(state: RootState, driverId: number): boolean {
  return selectDriverAuthId(state) === driverId || selectDriverAllDriverIds(state).includes(driverId);
}

function isRegistered(state: RootState, orgId: number, principal: PushPrincipal): boolean {
  return hasPrincipal(selectGlobalPushNotificationsRegisteredPrincipalsForOrg(state), orgId, principal);
}

function makeRegistration(appId: MobileAppAppId, pushToken: string, orgId: number, principal: PushPrincipal) {
  return {
    appId,
    pushToken,
    deviceType: deviceIdentity.current.operatingSystem,
    orgId,
    isDev: isDevBundle(),
    ...principal,
  };
}

/**
 * A change about a driver goes out in his own session, also when a sign-in that was cancelled has already forgotten
 * him. That a user has left is told by the phone itself, so it doesn't wait for his return.
 */
function enqueue(state: RootState, cause: Action, mutation: MutationName, variables: Variables) {
  const isVisit = selectDriverIsImpersonationMode(state);
  const uuid = deviceRandom.current.uuid();
  const { driverId } = variables;
  return globalEnqueuePendingAction({
    uuid,
    queueId: QueueId.pushTokens,
    triggeringSourceAction: cause,
    mutation: { uuid, mutation, variables },
    cookieMetadata: { principal: isFiniteNumber(driverId) ? { driverId, ...(isVisit && { isVisit: true }) } : {} },
  });
}
