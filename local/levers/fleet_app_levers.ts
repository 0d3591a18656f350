/** What the app's maker does about the fleet app. */
import type { FleetFeatures } from '#frame/feature_flags/fleet_features_constants.ts';
import { fleetAppSetups } from '../cloud/demo/fleet_app_features.ts';
import type { Membership } from '../cloud/demo/users.ts';
import { users } from '../cloud/demo/users.ts';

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
};
