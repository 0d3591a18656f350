import type { ResultOf } from '#documents/operations.ts';

export type CurrentUser = NonNullable<ResultOf<'CurrentUser'>['currentUser']>;
/** As the signed-in user's record lists it. */
export type UserOrganization = NonNullable<CurrentUser['organizations']>[number];

/** What the switcher needs to know of an organization, whichever query found it. */
export interface ListedOrganization {
  readonly id: number;
  readonly name: string;
  readonly groups:
    | readonly { readonly id: number; readonly name: string; readonly deviceCount: number | null }[]
    | null;
}

/** The organization and the group in use. */
export interface OrgGroupId {
  readonly org: number;
  readonly group: number;
}
