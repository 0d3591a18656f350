import { OrderedMap } from '#core/ordered_map.ts';

/** The organization and the group in use. */
export interface OrgGroupId {
  readonly org: number;
  readonly group: number;
}

export interface OrganizationsState {
  readonly selectedOrgGroupId: OrgGroupId | null;
  /** Picked in the switcher and not yet applied. */
  readonly unappliedOrgGroupId: OrgGroupId | null;
  /** The last group chosen in each recently chosen organization, oldest first. */
  readonly recentlySelectedIds: OrderedMap<number, number>;
  readonly orgSearchQuery: string;
  readonly searchIsLoading: boolean;
}

export const initialOrganizationsState: OrganizationsState = {
  selectedOrgGroupId: null,
  unappliedOrgGroupId: null,
  recentlySelectedIds: new OrderedMap(),
  orgSearchQuery: '',
  searchIsLoading: false,
};
