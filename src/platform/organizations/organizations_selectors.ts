/*
 * Takes the organizations slice from the root state and the selected organization's id from that,
 * null while none is selected.
 */
import { createSelector, selectState } from '#core/selectors.ts';

export const selectGlobalOrganizations = createSelector(
  'selectGlobalOrganizations',
  selectState,
  ({ organizations }) => organizations,
);

export const selectGlobalSelectedOrgId = createSelector(
  'selectGlobalSelectedOrgId',
  selectGlobalOrganizations,
  ({ selectedOrgGroupId }) => selectedOrgGroupId?.org ?? null,
);
