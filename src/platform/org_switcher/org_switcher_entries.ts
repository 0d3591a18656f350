import { containsTyped } from '#core/texts/search_items.ts';
import { byName } from '#core/values/lists.ts';
import type { ListedOrganization } from '#organizations/organizations_types.ts';

/** A row of the organization switcher: one group of an organization. */
export interface OrgSwitcherEntry {
  /** Of the organization. */
  readonly id: number;
  readonly groupId: number;
  readonly name: string;
  readonly deviceCount: number;
  readonly recent: boolean;
}

interface SwitcherList {
  readonly currentOrg: ListedOrganization | undefined;
  readonly otherOrgs: readonly ListedOrganization[];
  /** From an organization to the group that was chosen in it last. */
  readonly recentPairs: readonly (readonly [org: number, group: number])[];
  readonly searchText: string;
}

/** The current organization first, then the others: recent ones before the large ones. */
export function makeOrgSwitcherEntries(list: SwitcherList): readonly OrgSwitcherEntry[] {
  const { currentOrg, otherOrgs, recentPairs, searchText } = list;
  const recentGroups = new Map(recentPairs);
  const ownGroups = new Set(currentOrg?.groups?.map(({ id }) => id));
  const isWanted = ({ name }: OrgSwitcherEntry) => containsTyped(name, searchText);

  const current = (currentOrg ? entriesOf(currentOrg) : []).filter(isWanted).sort(byName);
  const others = otherOrgs
    .flatMap(entriesOf)
    .filter((entry) => !ownGroups.has(entry.groupId) && isWanted(entry))
    .map((entry) => ({ ...entry, recent: recentGroups.get(entry.id) === entry.groupId }))
    .sort((a, b) => Number(b.recent) - Number(a.recent) || b.deviceCount - a.deviceCount || byName(a, b));
  return [...current, ...others];
}

/** An organization with a single group is known by its own name. */
function entriesOf({ id, name, groups }: ListedOrganization): readonly OrgSwitcherEntry[] {
  return (groups ?? []).map((group, _, all) => ({
    id,
    groupId: group.id,
    name: all.length > 1 ? group.name : name,
    deviceCount: group.deviceCount ?? 0,
    recent: false,
  }));
}
