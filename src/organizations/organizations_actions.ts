import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { OrgGroupId } from '#organizations/organizations_types.ts';

const mockOrgGroupId: OrgGroupId = { org: 1, group: 11 };

/**
 * Another organization, or another group of it, is in use from now on; null: none, until the app picks one by itself.
 * Every slice that holds an organization's data answers it.
 */
export const globalChangeSelectedOrgId = makeSimpleActionCreator<OrgGroupId | null>('GLOBAL_CHANGE_SELECTED_ORG_ID', {
  change: mockOrgGroupId,
  clear: null,
});
export const globalResetSelectedOrgId = makePayloadlessActionCreator('GLOBAL_RESET_SELECTED_ORG_ID');

/** Dates are written in the language of the organization in use. */
export const globalUpdateOrgMomentLocale = makePayloadlessActionCreator('GLOBAL_UPDATE_ORG_MOMENT_LOCALE');

export const globalChangeOrgSearchQuery = makeSimpleActionCreator<string>('GLOBAL_CHANGE_ORG_SEARCH_QUERY', {
  search: 'north',
});
export const globalChangeUnappliedOrgGroupId = makeSimpleActionCreator<OrgGroupId>(
  'GLOBAL_CHANGE_UNAPPLIED_ORG_GROUP_ID',
  { pick: mockOrgGroupId },
);
export const globalResetOrgSwitcher = makePayloadlessActionCreator('GLOBAL_RESET_ORG_SWITCHER');
