/*
 * Reads what the disk kept of a driver's sign-in and decides how much of it is used after a start.
 * `restoreDriverAuth` builds the slice from a record of unknown shape, field by field, and
 * `holdsDriverData` tells whether a driver's data are still there, which matters when no sign-in
 * goes on.
 */
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { truthyMerge } from '#core/values/truthy_merge.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverSsoState } from '#driver/auth/driver_auth_state.ts';
import { positionAfterRestart } from '#driver/auth/driver_auth_stored_form_selectors.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isListOf,
  isOneOf,
  isRecord,
  isText,
  notRestored,
  readBy,
  restoreFields,
  restoreList,
  soundTableOf,
} from '#frame/persistence/restored_values.ts';
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';

/** Lays the stored copy over the slice. A sign-in goes on only where all that it goes on with is sound. */
export function restoreDriverAuth(state: DriverAuthState, stored: unknown): DriverAuthState {
  const nobody = { fleetId: '', username: '' };
  // The two typed texts are read apart from the rest because they are given back even when no
  // sign-in goes on: a record with fleet id "demo" and user name "maria" but no driver id still
  // yields these two.
  const typed = truthyMerge(state, restoreFields(nobody, stored, { fleetId: isText, username: isText }));
  if (!isRecord(stored) || stored.status !== DriverAuthStatus.signingIn || !isFiniteNumber(stored.driverId))
    return typed;

  // The stored driver id is the fallback for the viewing driver, so a record with driver 1002 and
  // no viewing driver gives 1002 for both. The password is not taken from the disk.
  const resumed = restoreFields<DriverAuthState>({ ...typed, viewingDriverId: stored.driverId }, stored, {
    status: notRestored,
    tasks: notRestored,
    hasReceivedHomePageQueryData: notRestored,
    hasReceivedDriverWizardData: soundTableOf(isOneOf([true] as const)),
    hasLandedOnPageAfterSignIn: isFlag,
    receivedQueryData: isListOf(isText),
    currentTask: notRestored,
    currentTaskStartedAtMs: notRestored,
    hasAttemptedCodepushFetch: isFlag,
    dutyStatusesAfterSignout: notRestored,
    stateToResetToOnSignoutNetworkFailure: notRestored,
    fleetId: isText,
    username: isText,
    password: notRestored,
    orgId: isFiniteNumber,
    groupId: isFiniteNumber,
    driverId: isFiniteNumber,
    viewingDriverId: isFiniteNumber,
    ssoState: readBy((sso) =>
      restoreFields(initialDriverSsoState, sso, {
        isSsoOrg: isFlag,
        orgSsoConnectionName: isText,
        inSsoFlow: notRestored,
      }),
    ),
    isImpersonationMode: isFlag,
  });
  // Spread last, the restart position wins over the restored record in every field that it names.
  return { ...resumed, ...positionAfterRestart };
}

/**
 * Whether the disk holds what a driver has downloaded. His token tells of him also where his own record had not arrived
 * yet, or had gone with his session.
 */
export function holdsDriverData({ driverCurrentDrivers, connection }: StoredRecord): boolean {
  // Anything but a record counts as an empty list of drivers.
  const drivers = isRecord(driverCurrentDrivers) ? restoreList(driverCurrentDrivers.currentDrivers, isRecord) : [];
  const hasDriversToken = selectGlobalIsKorvaneDriver() && isRecord(connection) && Boolean(connection.graphqlToken);
  return drivers.length > 0 || hasDriversToken;
}
