import { KORVANE_INTERNAL_ORG_ID } from '#organizations/organizations_constants.ts';
import type { ListedOrganization, OrgGroupId } from '#organizations/organizations_types.ts';

/** The group with the most devices; of several, the one that is listed first. */
export function findLargestGroup(orgs: readonly ListedOrganization[]): OrgGroupId | null {
  let best: OrgGroupId | null = null;
  let bestCount = -1;
  for (const org of orgs) {
    if (org.id === KORVANE_INTERNAL_ORG_ID) continue;
    for (const group of org.groups ?? []) {
      const count = group.deviceCount ?? 0;
      if (count <= bestCount) continue;
      best = { org: org.id, group: group.id };
      bestCount = count;
    }
  }
  return best;
}

/** The first group of the first organization that has one. */
export function findFirstGroup(orgs: readonly ListedOrganization[]): OrgGroupId | null {
  for (const org of orgs) {
    const group = org.groups?.[0];
    if (group) return { org: org.id, group: group.id };
  }
  return null;
}
