import { OrderedMap } from '#core/values/ordered_map.ts';
import type { OrgGroupId } from '#organizations/organizations_types.ts';

export interface OrganizationsState {
  readonly selectedOrgGroupId: OrgGroupId | null;
  /** Picked in the switcher and not yet applied. */
  readonly unappliedOrgGroupId: OrgGroupId | null;
  /** The last group chosen in each recently chosen organization, oldest first. */
  readonly recentlySelectedIds: OrderedMap<number, number>;
  readonly orgSearchQuery: string;
  /** The search for the current text has not answered yet. */
  readonly searchIsLoading: boolean;
}

export const initialOrganizationsState: OrganizationsState = {
  selectedOrgGroupId: null,
  unappliedOrgGroupId: null,
  recentlySelectedIds: new OrderedMap(),
  orgSearchQuery: '',
  searchIsLoading: false,
};

export const mockOrganizationsState: OrganizationsState = {
  selectedOrgGroupId: { org: 1, group: 11 },
  unappliedOrgGroupId: { org: 2, group: 21 },
  recentlySelectedIds: new OrderedMap([[1, 11]]),
  orgSearchQuery: 'north',
  searchIsLoading: false,
};
