/** The rights of the person who asks: a query answers a stranger with empty data, a mutation refuses him. */

import { UserRoles } from '#accounts/user_role_constants.ts';
import type { Driver } from './demo/drivers.ts';
import { drivers, hasWorkedFor } from './demo/drivers.ts';
import type { Membership, User } from './demo/users.ts';
import { users } from './demo/users.ts';
import type { Asker } from './graphql_schema.ts';
import { Refusal } from './records.ts';
import { latestOf, sessionsOfSameDrivers } from './sessions.ts';

export function findCurrentUser({ session }: Asker): User | undefined {
  return session.userId === undefined ? undefined : users.find(session.userId);
}

/**
 * The drivers on the device, in the order in which they signed in. The session's cookie stays theirs after the
 * sign-out.
 */
export function findCurrentDrivers({ session }: Asker): readonly Driver[] {
  return (latestOf(session).driverIds ?? []).flatMap((id) => drivers.find(id) ?? []);
}

/** The driver on the device. Where a team is on it, the one whose data it shows. */
export function findCurrentDriver(asker: Asker): Driver | undefined {
  const { viewingDriverId } = latestOf(asker.session);
  const onDevice = findCurrentDrivers(asker);
  return onDevice.find(({ id }) => id === viewingDriverId) ?? onDevice[0];
}

/** For a mutation that names no driver. */
export function getCurrentDriver(asker: Asker): Driver {
  const driver = findCurrentDriver(asker);
  if (!driver) throw new Refusal('No driver is signed in', 'unauthorized');
  return driver;
}

/**
 * Whether the driver is signed in on the device that asks, or was when the device queued the change that it sends now.
 * A phone keeps one cookie for each driver: changes that a team left waiting are sent with the new session of whichever
 * of them has signed in there again. Only for changes that wait in a queue: reads, and changes that are sent at once,
 * ask `isOnDevice`.
 */
export function mayActFor(driverId: number, asker: Asker): boolean {
  return (
    isOnDevice(driverId, asker) ||
    sessionsOfSameDrivers(asker.session).earlier.some(({ driverIds }) => driverIds?.includes(driverId))
  );
}

export function isOnDevice(driverId: number, asker: Asker): boolean {
  return findCurrentDrivers(asker).some(({ id }) => id === driverId);
}

export function assertMayActFor(driverId: number, asker: Asker): Driver {
  if (!mayActFor(driverId, asker)) throw new Refusal(`Driver ${driverId} is not signed in here`, 'unauthorized');
  return drivers.get(driverId);
}

export function assertIsOnDevice(driverId: number, asker: Asker): void {
  if (!isOnDevice(driverId, asker)) throw new Refusal(`Driver ${driverId} is not signed in here`, 'unauthorized');
}

/** The user's roles in an organization. The maker's staff may enter every one, as its administrator. */
export function membershipsIn(organizationId: number, asker: Asker): readonly Membership[] {
  const user = findCurrentUser(asker);
  if (user?.isStaff) return [{ organizationId, roleId: UserRoles.admin.id }];
  return user?.memberships.filter((membership) => membership.organizationId === organizationId) ?? [];
}

export function belongsTo(asker: Asker, organizationId: number): boolean {
  return membershipsIn(organizationId, asker).length > 0 || findCurrentDriver(asker)?.organizationId === organizationId;
}

/**
 * For the author's column of a record: "driver:1001", "user:7001". Refuses everybody who isn't of the organization; a driver
 * may have left it since he made the change.
 */
export function authorIn(organizationId: number, asker: Asker): string {
  const { session } = asker;
  const driver = findCurrentDriver(asker);
  const author = session.userId === undefined ? `driver:${driver?.id}` : `user:${session.userId}`;
  if (!belongsTo(asker, organizationId) && !(driver && hasWorkedFor(driver, organizationId)))
    throw new Refusal('Not signed in to this organization', 'unauthorized');
  return author;
}

/** A driver's hours are for himself and for his organization's office, not for his colleagues. */
export function assertMayReadHoursOf(driverId: number, asker: Asker): void {
  const isOffice = asker.session.userId !== undefined && belongsTo(asker, drivers.get(driverId).organizationId);
  if (!isOffice) assertIsOnDevice(driverId, asker);
}
