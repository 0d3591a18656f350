/** The drivers and their hours, as the office sees them. */

import { searchItems } from '#core/texts/search_items.ts';
import { byName } from '#core/values/lists.ts';
import { worldNowMs } from '../../world_clock.ts';
import type { Driver } from '../demo/drivers.ts';
import { driversOf } from '../demo/drivers.ts';
import type { Organization } from '../demo/organizations.ts';
import { makeTagFilter, tagIdsOfDriver } from '../demo/tags.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { standingOf } from '../hours/standings.ts';
import { makeRightFilter, mayForDriver } from '../rights.ts';

/**
 * What the office may narrow its list by. A filter that is null or missing doesn't narrow it.
 */
interface DriverFilters {
  readonly filterText?: string | null;
  readonly filterTextFields?: readonly string[] | null;
  readonly dutyStatusIds?: readonly number[] | null;
  readonly tagIds?: readonly number[] | null;
}

/**
 * The fields of a driver in which text may be sought. A name in the request that isn't among them
 * has no effect.
 */
const searchableFields = ['name', 'username'] as const;

/**
 * The drivers whose tags the asker may read, sorted by name. Deactivated ones are not filtered out
 * here; findDrivers does that, while the drivers of a Group come straight from this list.
 */
function visibleDriversOf(organizationId: number, asker: Asker): readonly Driver[] {
  const isVisible = makeRightFilter('readDrivers', organizationId, asker);
  return driversOf(organizationId)
    .filter((driver) => isVisible(tagIdsOfDriver(driver)))
    .sort(byName);
}

/**
 * Narrows the visible drivers step by step: first by tag, then by text, and last by duty status,
 * which needs the standing of each driver that is left.
 */
function findDrivers({ id }: Organization, filters: DriverFilters, asker: Asker): readonly Driver[] {
  const { filterText, filterTextFields, dutyStatusIds, tagIds } = filters;
  const isTagged = makeTagFilter(tagIds);
  // Without a list of fields both are searched. With ['name'] only the name is, and with an empty
  // list neither, because the fallback applies to a missing list alone.
  const fields = searchableFields.filter((field) => filterTextFields?.includes(field) ?? true);
  const tagged = visibleDriversOf(id, asker).filter(
    (driver) => !driver.isDeactivated && isTagged(tagIdsOfDriver(driver)),
  );
  const named = searchItems(tagged, filterText ?? '', (driver) => fields.map((field) => driver[field]));
  if (!dutyStatusIds?.length) return named;
  // The right to read hours is tested first. Otherwise a user without it could learn a driver's
  // duty status by filtering for it and seeing who remains.
  return named.filter(
    (driver) =>
      mayForDriver('readHours', driver, asker) &&
      dutyStatusIds.includes(standingOf(driver.id).summary.currentDutyStatusCode),
  );
}

/**
 * Wraps a reader of hours so that it runs only for an asker who may read this driver's hours.
 * Others get null for the field, and the rest of the driver is still answered.
 */
function ofReadableHours<Args, R>(read: (driverId: number, args: Args) => R) {
  return (driver: Driver, args: Args, asker: Asker) =>
    mayForDriver('readHours', driver, asker) ? read(driver.id, args) : null;
}

export const resolvers = {
  Driver: {
    isDeleted: ({ isDeactivated }: Driver) => Boolean(isDeactivated),
    hosLogsSummary: ofReadableHours((id) => standingOf(id).summary),
    hosLogsDetail: ofReadableHours((id) => [{ cycleSetting: { maxOnHours: standingOf(id).cycleLimitHours } }]),
    hosAlerts: ofReadableHours((id, { durationMs }: { durationMs: number }) =>
      standingOf(id).days.filter(({ endMs }) => endMs > worldNowMs() - durationMs),
    ),
  },
  Group: {
    drivers: ({ organization }: { organization: Organization }, _: unknown, asker: Asker) =>
      visibleDriversOf(organization.id, asker),
  },
  Organization: {
    driversConnection(organization: Organization, filters: DriverFilters, asker: Asker) {
      // The whole result is returned without paging, so totalCount equals the number of edges.
      const found = findDrivers(organization, filters, asker);
      return { totalCount: found.length, edges: found.map((node) => ({ node })) };
    },
  },
} satisfies Resolvers;
