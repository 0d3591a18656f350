/** What the app's maker does about the fleet app, and what the office keeps from its users. */
import type { FleetFeatures } from '#frame/feature_flags/fleet_features_constants.ts';
import { driversOf } from '../cloud/demo/drivers.ts';
import { fleetAppSetups } from '../cloud/demo/fleet_app_features.ts';
import { makeTagFilter, tagIdsOfDevice, tagIdsOfDriver } from '../cloud/demo/tags.ts';
import type { Membership } from '../cloud/demo/users.ts';
import { users } from '../cloud/demo/users.ts';
import { devicesOf } from '../cloud/demo/vehicles.ts';

export const fleetAppLevers = {
  setFleetFeatures({ organizationId, features }: { organizationId: number; features: Partial<FleetFeatures> }) {
    fleetAppSetups.change(organizationId, {
      features: { ...fleetAppSetups.get(organizationId).features, ...features },
    });
  },
  /** From now on the user has this role alone in the organization. */
  setUserRole({ userId, ...membership }: { userId: number } & Membership) {
    const others = users
      .get(userId)
      .memberships.filter(({ organizationId }) => organizationId !== membership.organizationId);
    users.change(userId, { memberships: [...others, membership] });
  },
  /** The names of the drivers and devices outside of the tags to which the user's role is limited. */
  readHiddenNames({ userId }: { userId: number }): readonly string[] {
    // The gallery's samples have a user whom the cloud doesn't know.
    const memberships = users.find(userId)?.memberships ?? [];
    return memberships.flatMap(({ organizationId, tagIds }) => {
      if (!tagIds) return [];
      const isHis = makeTagFilter(tagIds);
      const hidden = [
        ...driversOf(organizationId).filter((driver) => !isHis(tagIdsOfDriver(driver))),
        ...devicesOf(organizationId).filter((device) => !isHis(tagIdsOfDevice(device))),
      ];
      return hidden.map(({ name }) => name);
    });
  },
};
