/** The rights to see and to change a safety event. Whoever may see a vehicle's events sees each of them. */

import { byName } from '#core/values/lists.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { findCurrentUser } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers } from '../demo/drivers.ts';
import { organizations } from '../demo/organizations.ts';
import { makeTagFilter, tagIdsOfDevice } from '../demo/tags.ts';
import type { Membership, User } from '../demo/users.ts';
import { users } from '../demo/users.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { Asker } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { mayForDevice, mayForDriver, roleHasRight } from '../rights.ts';
import type { CloudSafetyEvent } from './event_kinds.ts';
import { getSafetyEvent } from './safety_events.ts';

export function mayReadEvent({ deviceId }: SafetyEventId, asker: Asker): boolean {
  const device = vehicles.find(deviceId);
  return device !== undefined && mayForDevice('readSafety', device, asker);
}

export function mayChangeEvent(event: CloudSafetyEvent, asker: Asker): boolean {
  const driver = driverOfEvent(event);
  const mayCoachDriver = driver !== undefined && mayForDriver('writeSafety', driver, asker);
  return (
    mayReadEvent(event, asker) && (mayCoachDriver || mayForDevice('writeSafety', vehicles.get(event.deviceId), asker))
  );
}

export function driverOfEvent({ driverId }: CloudSafetyEvent): Driver | undefined {
  return driverId === undefined ? undefined : drivers.find(driverId);
}

/** Whether its vehicle is of the organization, or the group, that the request names. */
export function isEventOf(request: SafetyEventId & { readonly orgId?: number; readonly groupId?: number }): boolean {
  const device = vehicles.find(request.deviceId);
  if (!device) return false;
  const { id, groups } = organizations.get(device.organizationId);
  const { orgId = id, groupId } = request;
  return orgId === id && (groupId === undefined || groups.some((group) => group.id === groupId));
}

/** The event that a mutation names, and who changes it. */
export function assertMayChangeEvent(request: Parameters<typeof isEventOf>[0], asker: Asker) {
  const user = findCurrentUser(asker);
  const event = isEventOf(request) && mayReadEvent(request, asker) ? getSafetyEvent(request) : undefined;
  if (!user || !event || !mayChangeEvent(event, asker))
    throw new Refusal('This needs the right "writeSafety"', 'unauthorized');
  return { event, user };
}

/** The organization's users who see safety events; with a device, those who see its events. By name. */
export function safetyManagersOf(organizationId: number, device?: Vehicle): readonly User[] {
  const tagIds = device && tagIdsOfDevice(device);
  const seesIt = (membership: Membership) =>
    membership.organizationId === organizationId &&
    roleHasRight(membership.roleId, 'readSafety') &&
    (!tagIds || !membership.tagIds || (membership.tagIds.length > 0 && makeTagFilter(membership.tagIds)(tagIds)));
  return users
    .all()
    .filter(({ memberships }) => memberships.some(seesIt))
    .sort(byName);
}
