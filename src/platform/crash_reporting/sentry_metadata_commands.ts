/**
 * Crash reports name the person who had the phone. A sign-out takes nothing back: the last name stays until another
 * replaces it.
 */

import {
  selectDriverAuthId,
  selectDriverGroupId,
  selectDriverOrgId,
  selectDriverUsername,
} from '#accounts/driver_auth_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { crashRecorder } from '#device/diagnostics/crash_recorder.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { selectGlobalApp } from '#frame/phone/device_info_selectors.ts';
import { selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';
import { selectGlobalSelectedGroupId, selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

export const setVersionContextCommand = makeCommand('sentryMetadataReducer.globalInit', async () => {
  crashReports.current.setContext('version', { bundleId: selectGlobalApp() });
});

/**
 * Takes the ids from the state, not from the action that led here, so a new user record and a
 * change of organization can share it.
 */
export const setUserIdentityCommand = makeCommand('sentryMetadataReducer-CurrentUser', async (getState) => {
  const state = getState();
  const userId = selectGlobalCurrentUserId(state);
  const groupId = selectGlobalSelectedGroupId(state);
  const orgId = selectGlobalSelectedOrgId(state);
  // The context changes only when all three ids are there; if one is missing or 0, the former
  // context stays, while the tags below are still set for the ids present.
  if (userId && groupId && orgId) crashReports.current.setContext('user', { userId, groupId, orgId });
  setPresentTags({ userId, orgId });
});

export const setDriverIdentityCommand = makeCommand(
  'sentryMetadataReducer-BrixDriverCurrentDrivers',
  async (getState) => {
    const state = getState();
    const driverId = selectDriverAuthId(state);
    const groupId = selectDriverGroupId(state);
    const orgId = selectDriverOrgId(state);
    // The same rule of all three or none, here also for the crash recorder's user id.
    if (driverId && groupId && orgId) {
      setDriverContext(orgId, groupId, driverId, selectDriverUsername(state));
      crashReports.current.setContext('drivers', { driverId, groupId, orgId });
    }
    // `orgId` is the same tag that the user command sets, so whichever command ran last decides
    // it.
    setPresentTags({ driverId, orgId });
  },
);

export function setDriverContext(
  orgId: number,
  groupId: number,
  driverId: number,
  username: string | null | undefined,
): void {
  // `join` writes a missing username as nothing: organization 5, group 12 and driver 1001 give
  // `5:12:1001:`.
  crashRecorder.current.setUserId([orgId, groupId, driverId, username].join(':'));
}

function setPresentTags(ids: Readonly<Record<string, number | null | undefined>>): void {
  for (const [name, id] of Object.entries(ids)) {
    // Skips null, undefined and 0, so a tag never reads `null`.
    if (id) crashReports.current.setTag(name, String(id));
  }
}
