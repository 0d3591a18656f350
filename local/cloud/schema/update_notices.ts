/*
 * Tells a driver which update notices are still unseen, and records the ones viewed. Both sides
 * meet in viewedByDriverIds: the mutation adds the driver there, and the query leaves out the
 * notices that hold the id.
 */
import { getCurrentDriver } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import type { UpdateNotice } from '../demo/update_notices.ts';
import { updateNotices } from '../demo/update_notices.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';

interface Asked {
  readonly enabledFeatureFlags: readonly string[];
  readonly createdAfter: string;
}

/**
 * A notice must be strictly newer than createdAfter; an unreadable date gives NaN and lets none
 * through. Tooltips, and notices without a value, need no flag, while others need their value
 * among the enabled flags.
 */
function isFor({ type, value, createdAtMs }: UpdateNotice, { enabledFeatureFlags, createdAfter }: Asked): boolean {
  return (
    createdAtMs > Date.parse(createdAfter) && (type === 'tooltip' || !value || enabledFeatureFlags.includes(value))
  );
}

export const resolvers = {
  Driver: {
    unseenUpdateNotifications: ({ id }: Driver, asked: Asked) =>
      updateNotices
        .all()
        .filter((notice) => isFor(notice, asked) && !notice.viewedByDriverIds.includes(id))
        .map((notice) => ({ ...notice, uuid: notice.id, createdAt: new Date(notice.createdAtMs).toISOString() })),
  },
  Mutation: {
    viewedUpdateNotifications(_: unknown, { uuids }: { uuids: readonly string[] }, asker: Asker) {
      const driver = getCurrentDriver(asker);
      // Uuids that match no notice are skipped, so one unknown uuid doesn't stop the others.
      for (const { id, viewedByDriverIds } of uuids.flatMap((uuid) => updateNotices.find(uuid) ?? [])) {
        // The check keeps each driver in the list once when the phone reports a notice again.
        if (!viewedByDriverIds.includes(driver.id))
          updateNotices.change(id, { viewedByDriverIds: [...viewedByDriverIds, driver.id] });
      }
      return true;
    },
  },
} satisfies Resolvers;
