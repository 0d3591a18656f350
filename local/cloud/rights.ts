/** What the office's people may do, by their role in an organization and the tags to which it is limited. */
import { UserRoles } from '#accounts/user_role_constants.ts';
import { findCurrentUser, membershipsIn } from './access.ts';
import type { Driver } from './demo/drivers.ts';
import { makeTagFilter, tagIdsOfDevice, tagIdsOfDriver } from './demo/tags.ts';
import type { Membership, User } from './demo/users.ts';
import type { Vehicle } from './demo/vehicles.ts';
import type { Asker } from './graphql_schema.ts';
import { Refusal } from './records.ts';

const reading = ['readDevices', 'readDrivers', 'readHours', 'readMessages', 'readAlerts'] as const;
const watching = ['readSafety', 'readCoaching', 'readVideo'] as const;
const writing = ['writeDevices', 'activateDevices', 'shareLocation', 'writeMessages', 'readOrders'] as const;
const reviewing = ['writeSafety', 'retrieveVideo'] as const;
const everything = [...reading, ...watching, ...writing, ...reviewing, 'checkDashcam'] as const;

export type Right = (typeof everything)[number];

const rightsByRoleId: Readonly<Record<number, readonly Right[]>> = {
  [UserRoles.admin.id]: everything,
  [UserRoles.standard_admin.id]: everything,
  [UserRoles.admin_without_dashcam.id]: [...reading, ...writing],
  [UserRoles.viewer.id]: [...reading, ...watching],
  [UserRoles.viewer_without_dashcam.id]: reading,
  [UserRoles.dispatch.id]: [...reading, 'writeMessages', 'shareLocation'],
  [UserRoles.maintenance.id]: ['readDevices', 'writeDevices', 'readAlerts'],
  [UserRoles.installer.id]: ['readDevices', 'writeDevices', 'activateDevices', 'checkDashcam'],
};

export function roleHasRight(roleId: number, right: Right): boolean {
  return rightsByRoleId[roleId]?.includes(right) ?? false;
}

function membershipsWith(right: Right, organizationId: number, asker: Asker): readonly Membership[] {
  return membershipsIn(organizationId, asker).filter(({ roleId }) => roleHasRight(roleId, right));
}

/** In the whole organization, or in a part of it. A driver has none of these rights. */
export function may(right: Right, organizationId: number, asker: Asker): boolean {
  return membershipsWith(right, organizationId, asker).length > 0;
}

/** Refuses a user without the right. Answers who the user is. */
export function assertMay(right: Right, organizationId: number, asker: Asker): User {
  const user = findCurrentUser(asker);
  if (!user || !may(right, organizationId, asker)) throw refusalOf(right);
  return user;
}

/** The tags to which the right is limited; undefined where it holds for the whole organization. */
export function tagLimitOf(right: Right, organizationId: number, asker: Asker): readonly number[] | undefined {
  const granting = membershipsWith(right, organizationId, asker);
  return granting.some(({ tagIds }) => !tagIds) ? undefined : granting.flatMap(({ tagIds = [] }) => tagIds);
}

/** Tells whether the right holds for a record with these tags. Made once for a whole list. */
export function makeRightFilter(
  right: Right,
  organizationId: number,
  asker: Asker,
): (tagIds: readonly number[]) => boolean {
  const limit = tagLimitOf(right, organizationId, asker);
  return limit?.length === 0 ? () => false : makeTagFilter(limit);
}

export function mayForDevice(right: Right, device: Vehicle, asker: Asker): boolean {
  return makeRightFilter(right, device.organizationId, asker)(tagIdsOfDevice(device));
}

export function mayForDriver(right: Right, driver: Driver, asker: Asker): boolean {
  return makeRightFilter(right, driver.organizationId, asker)(tagIdsOfDriver(driver));
}

export function assertMayForDevice(right: Right, device: Vehicle, asker: Asker): User {
  if (!mayForDevice(right, device, asker)) throw refusalOf(right);
  return assertMay(right, device.organizationId, asker);
}

export function assertMayForDriver(right: Right, driver: Driver, asker: Asker): User {
  if (!mayForDriver(right, driver, asker)) throw refusalOf(right);
  return assertMay(right, driver.organizationId, asker);
}

function refusalOf(right: Right): Refusal {
  return new Refusal(`This needs the right "${right}"`, 'unauthorized');
}
