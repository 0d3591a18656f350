/** What the fleet app asks before it shows a page, and what its user chooses for himself. */

import { getLanguageLabelFromOverride } from '#localization/language_constants.ts';
import { belongsTo, findCurrentUser } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import type { Organization } from '../demo/organizations.ts';
import type { Tag } from '../demo/tags.ts';
import { tagIdsOfDevice, tagIdsOfDriver, tags, tagsOf } from '../demo/tags.ts';
import { preferenceIdOf, userPreferences } from '../demo/user_preferences.ts';
import type { User } from '../demo/users.ts';
import { users } from '../demo/users.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import type { Right } from '../rights.ts';
import { makeRightFilter, may, tagLimitOf } from '../rights.ts';

/**
 * What a resolver of Group needs from its parent. Rights are held in the organization, so the
 * group itself is not consulted.
 */
interface OfOrganization {
  readonly organization: Organization;
}

/**
 * Makes a resolver that tells whether the asker holds the right in the organization. It answers
 * true or false and refuses nothing: the app uses it to decide what to show.
 */
const inOrganization =
  (right: Right) =>
  ({ id }: Organization, _: unknown, asker: Asker) =>
    may(right, id, asker);
/**
 * The same for a field of Group, where the organization hangs on the parent.
 */
const inGroup =
  (right: Right) =>
  ({ organization }: OfOrganization, _: unknown, asker: Asker) =>
    may(right, organization.id, asker);

/**
 * An id whose tag no longer exists is left out, because flatMap drops the empty list that stands
 * in for it.
 */
const findTags = (tagIds: readonly number[]) => tagIds.flatMap((id) => tags.find(id) ?? []);

/**
 * For fields that make no sense without a user. It throws where findCurrentUser would return
 * nothing, so callers can use the result at once.
 */
function getCurrentUser(asker: Asker): User {
  const user = findCurrentUser(asker);
  if (!user) throw new Refusal('No user is signed in', 'unauthorized');
  return user;
}

export const resolvers = {
  Organization: {
    userPreferences({ id }: Organization, { key }: { key: string }, asker: Asker) {
      // A preference belongs to a user, an organization and a key together. The mutation below
      // must build its id from the same three, or what it writes would not be found here.
      const preference = userPreferences.find(preferenceIdOf(getCurrentUser(asker).id, id, key));
      return preference ? [preference] : [];
    },
    domainsViewerCanActivateDevices({ id }: Organization, _: unknown, asker: Asker) {
      // No limit means that the right covers the entire organization. A limit of [3, 7] gives
      // entireOrg false with those two tags, and an empty limit gives entireOrg false with no tags
      // at all, so the two cases must not be merged.
      const tagIds = tagLimitOf('activateDevices', id, asker);
      return { entireOrg: !tagIds, tagIds: tagIds ?? [] };
    },
    viewerCanWriteFleetViewerToken: inOrganization('shareLocation'),
    viewerCanOrderRead: inOrganization('readOrders'),
    viewerCanOrgCoachingPageRead: inOrganization('readCoaching'),
  },
  Group: {
    tags({ organization }: OfOrganization, _: unknown, asker: Asker) {
      // The filter takes a list of tag ids, as for a device. Each tag is tested as if it were the
      // sole tag of one, so a user who is limited to some tags sees no others.
      const isVisible = makeRightFilter('readDevices', organization.id, asker);
      return tagsOf(organization.id).filter(({ id }) => isVisible([id]));
    },
    viewerCanDriverRead: inGroup('readDrivers'),
    viewerCanVGRead: inGroup('readDevices'),
    viewerCanBaseSafetyPagesRead: inGroup('readSafety'),
    viewerCanVideoRetrievalRead: inGroup('readVideo'),
    viewerCanVideoRetrievalWrite: inGroup('retrieveVideo'),
    viewerCanDriverMessageChannelWrite: inGroup('writeMessages'),
    viewerCanDriverMessageRead: inGroup('readMessages'),
    viewerCanDriverMessageWrite: inGroup('writeMessages'),
    viewerCanDriverHosLogRead: inGroup('readHours'),
  },
  Tag: {
    // The organization comes from the tag itself, as a Tag may be reached without its group.
    viewerCanActivateDevices: ({ id, organizationId }: Tag, _: unknown, asker: Asker) =>
      makeRightFilter('activateDevices', organizationId, asker)([id]),
  },
  Driver: { tags: (driver: Driver) => findTags(tagIdsOfDriver(driver)) },
  Device: { tags: ({ id }: Pick<Vehicle, 'id'>) => findTags(tagIdsOfDevice(vehicles.get(id))) },
  Mutation: {
    updateUserPreference(_: unknown, { orgId, key, value }: ArgsOf<'BrixFleetUpdateUserPreferences'>, asker: Asker) {
      const user = getCurrentUser(asker);
      // Being signed in isn't enough: the orgId comes from the request and could be that of
      // another organization.
      if (!belongsTo(asker, orgId)) throw new Refusal('Not signed in to this organization', 'unauthorized');
      userPreferences.put({ id: preferenceIdOf(user.id, orgId, key), value });
      return true;
    },
    updateUserLanguageOverride(
      _: unknown,
      { languageOverride }: ArgsOf<'BrixFleetUpdateUserLanguageOverride'>,
      asker: Asker,
    ) {
      const user = getCurrentUser(asker);
      // An override without a label isn't a language that the app offers. It is refused before it
      // is stored, so that the user's record keeps its earlier choice.
      if (!getLanguageLabelFromOverride(languageOverride)) {
        throw new Refusal(`There is no language "${languageOverride}"`, 'bad request');
      }
      users.change(user.id, { languageOverride });
      return true;
    },
  },
} satisfies Resolvers;
