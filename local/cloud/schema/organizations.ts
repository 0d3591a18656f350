/*
 * Answers who is signed in, which organizations he belongs to, and what groups and features these
 * have. The groups are handed on with their organization attached, because the answers about a
 * group's devices, cameras and features are all worked out from the organization.
 */
import { belongsTo, findCurrentUser } from '../access.ts';
import type { FeatureKey, Group, Organization } from '../demo/organizations.ts';
import { organizations } from '../demo/organizations.ts';
import type { User } from '../demo/users.ts';
import { devicesOf } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';

/** A feature is switched on for an organization, and so for each of its groups. */
const hasFeature = ({ features }: Organization, { featureKey }: { featureKey: FeatureKey }) =>
  features.includes(featureKey);

/**
 * A plain group does not lead back to its organization. The groups resolver adds it, and the Group
 * resolvers below depend on that.
 */
interface GroupOfOrganization extends Group {
  readonly organization: Organization;
}

export const resolvers = {
  Query: {
    currentUser: (_: unknown, __: unknown, asker: Asker) => findCurrentUser(asker),
    // A missing id and an organization that the asker does not belong to give the same empty
    // answer.
    organization: (_: unknown, { id }: { id?: number | null }, asker: Asker) =>
      typeof id === 'number' && belongsTo(asker, id) ? organizations.find(id) : undefined,
  },
  User: {
    userOrganizations: ({ memberships }: User) =>
      memberships.map(({ organizationId, roleId }) => ({ organization: organizations.get(organizationId), roleId })),
    organizations: ({ memberships }: User) =>
      memberships.map(({ organizationId }) => organizations.get(organizationId)),
    regions: () => ['us'],
  },
  Organization: {
    cellId: () => 'prod',
    groups: (organization: Organization): GroupOfOrganization[] =>
      organization.groups.map((group) => ({ ...group, organization })),
    hasFeature,
  },
  Group: {
    // Counts the devices of the whole organization, so two groups of one organization show the
    // same number.
    deviceCount: ({ organization }: GroupOfOrganization) => devicesOf(organization.id).length,
    hasCameras: ({ organization }: GroupOfOrganization) =>
      devicesOf(organization.id).some(({ hasDashcam }) => hasDashcam),
    hasFeature: ({ organization }: GroupOfOrganization, args: { featureKey: FeatureKey }) =>
      hasFeature(organization, args),
  },
} satisfies Resolvers;
