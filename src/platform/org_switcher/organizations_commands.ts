import type { RootState } from '#app/root_state.ts';
import { App } from '#core/build/app_identity.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalReset } from '#core/store/global_actions.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { globalClearNavigationHistory } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentApp } from '#navigation/navigator_selectors.ts';
import { selectGlobalIsSelectedOrgLost } from '#organizations/current_org_selectors.ts';
import { globalChangeSelectedOrgId, globalUpdateOrgMomentLocale } from '#organizations/organizations_actions.ts';
import {
  selectFleetOptimalOrg,
  selectGlobalHasSelectedOrgId,
  selectGlobalSelectedOrgGroupId,
  selectIndustrialVisionOptimalOrg,
  selectManualEntryOptimalOrg,
  selectWorkforceVideoCurrentOrgId,
  selectWorkforceVideoOptimalOrg,
} from '#organizations/organizations_selectors.ts';
import type { OrgGroupId } from '#organizations/organizations_types.ts';

const optimalOrgs: Readonly<Partial<Record<App, (state: RootState) => OrgGroupId | null>>> = {
  [App.admin]: selectFleetOptimalOrg,
  [App.manualEntry]: selectManualEntryOptimalOrg,
  [App.vision]: selectIndustrialVisionOptimalOrg,
  [App.workforceVideo]: selectWorkforceVideoOptimalOrg,
};

/** Gives the app an organization to work in, unless its user has chosen one. */
export const globalSelectOptimalOrgCommand = makeCommand(
  'organizationsReducer-CurrentUser',
  async (getState, dispatch) => {
    const state = getState();
    if (!selectGlobalHasSelectedOrgId(state)) {
      const app = selectGlobalCurrentApp(state);
      const optimalOrg = app && optimalOrgs[app]?.(state);
      if (!optimalOrg) return;
      dispatch(globalChangeSelectedOrgId(optimalOrg));
      // Until now the user's first organization has stood in, and its cameras would show as this one's.
      if (app === App.workforceVideo && optimalOrg.org !== selectWorkforceVideoCurrentOrgId(state))
        dispatch(globalReset());
    }
    dispatch(globalUpdateOrgMomentLocale());
  },
);

/**
 * Leaves an organization that the user no longer has. In it the fleet app would stay on its loading page, also after a
 * restart.
 */
export const globalLeaveLostOrgCommand = makeCommand('globalLeaveLostOrgCommand', async (getState, dispatch) => {
  const state = getState();
  const app = selectGlobalCurrentApp(state);
  const optimalOrg = app && selectGlobalIsSelectedOrgLost(state) && optimalOrgs[app]?.(state);
  if (!optimalOrg || deepEquals(optimalOrg, selectGlobalSelectedOrgGroupId(state))) return;
  dispatch(globalChangeSelectedOrgId(optimalOrg));
  dispatch(globalReset());
  dispatch(globalClearNavigationHistory());
});
