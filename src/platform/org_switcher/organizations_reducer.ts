/*
 * Computes the next organizations state from an action: the selected organization with its group,
 * the recent choices and the switcher's search. New user or organization data leaves the state as
 * it is and starts commands; what those dispatch, such as globalChangeSelectedOrgId, comes back
 * here as a further action. A choice goes through withSelected, which also notes it in the
 * history. Stored state comes in through restore, which checks its fields before they are merged.
 */
import type { Reducer } from '#core/store/commands.ts';
import { combineCommands, withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';
import { truthyMerge } from '#core/values/truthy_merge.ts';
import { queries } from '#documents/operations.ts';
import { fleetMapCenterFleet } from '#fleet/map/map_actions.ts';
import { guardSubscribedUpdateAction, guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import {
  isFiniteNumber,
  isFlag,
  isRecord,
  notRestored,
  readBy,
  restoreFields,
  restoreList,
} from '#frame/persistence/restored_values.ts';
import { globalUpdateMomentLocaleCommand } from '#localization/date_locale_commands.ts';
import {
  globalChangeOrgSearchQuery,
  globalChangeSelectedOrgId,
  globalChangeUnappliedOrgGroupId,
  globalResetOrgSwitcher,
  globalResetSelectedOrgId,
  globalUpdateOrgMomentLocale,
} from '#organizations/organizations_actions.ts';
import { RECENT_HISTORY_LIMIT } from '#organizations/organizations_constants.ts';
import type { OrganizationsState } from '#organizations/organizations_state.ts';
import { initialOrganizationsState } from '#organizations/organizations_state.ts';
import type { OrgGroupId } from '#organizations/organizations_types.ts';
import {
  globalLeaveLostOrgCommand,
  globalSelectOptimalOrgCommand,
} from '#platform/org_switcher/organizations_commands.ts';

export const organizationsReducer: Reducer<OrganizationsState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialOrganizationsState;
  if (globalLoaded.guard(action)) return restore(state, action.payload.organizations);
  if (guardUpdateAction(queries.CurrentUser, action)) {
    // The two act in opposite cases: the first selects an organization only while none is
    // selected, the second replaces a selected one only once it is lost.
    return withSilentSideEffect(state, combineCommands([globalSelectOptimalOrgCommand, globalLeaveLostOrgCommand]));
  }
  if (guardSubscribedUpdateAction(queries.BrixGlobalSearchOrgs, action)) return { ...state, searchIsLoading: false };

  if (globalChangeSelectedOrgId.guard(action)) {
    return withActions(withSelected(state, action.payload), fleetMapCenterFleet({ waitForLocation: true }));
  }
  // Clears the selection alone: the history stays, and the fleet map is not centred as it is after
  // a choice.
  if (globalResetSelectedOrgId.guard(action)) return { ...state, selectedOrgGroupId: null };
  // The organization's language is known only now, after its user has come or has switched to it.
  if (guardUpdateAction(queries.CurrentOrg, action)) {
    return withSilentSideEffect(state, combineCommands([globalUpdateMomentLocaleCommand, globalLeaveLostOrgCommand]));
  }
  if (globalUpdateOrgMomentLocale.guard(action)) return withSilentSideEffect(state, globalUpdateMomentLocaleCommand);

  if (globalChangeOrgSearchQuery.guard(action)) {
    // Text 'ab' raises the flag until search results arrive; emptying the text lowers it at once,
    // as no search is then awaited.
    return { ...state, orgSearchQuery: action.payload, searchIsLoading: action.payload !== '' };
  }
  if (globalChangeUnappliedOrgGroupId.guard(action)) return { ...state, unappliedOrgGroupId: action.payload };
  if (globalResetOrgSwitcher.guard(action)) {
    return { ...state, orgSearchQuery: '', searchIsLoading: false, unappliedOrgGroupId: null };
  }
  return state;
};

function withSelected(state: OrganizationsState, selected: OrgGroupId | null): OrganizationsState {
  if (!selected) return { ...state, selectedOrgGroupId: null };
  // The key is the organization, so its entry holds one group, the newest; lastN then drops what
  // exceeds the limit.
  const recentlySelectedIds = state.recentlySelectedIds.push(selected.org, selected.group).lastN(RECENT_HISTORY_LIMIT);
  return { ...state, selectedOrgGroupId: selected, recentlySelectedIds };
}

function restore(state: OrganizationsState, stored: unknown): OrganizationsState {
  const restored = restoreFields<Partial<OrganizationsState>>({}, stored, {
    selectedOrgGroupId: isOrgGroupId,
    unappliedOrgGroupId: isOrgGroupId,
    recentlySelectedIds: readBy((pairs) => {
      const sound = restoreList(pairs, isRecentPair);
      // An empty OrderedMap would be truthy like a filled one, so an empty list gives undefined
      // instead.
      return sound.length > 0 ? new OrderedMap(sound) : undefined;
    }),
    orgSearchQuery: notRestored,
    searchIsLoading: isFlag,
  });
  return truthyMerge(state, restored);
}

function isOrgGroupId(value: unknown): value is OrgGroupId {
  return isRecord(value) && isFiniteNumber(value.org) && isFiniteNumber(value.group);
}

function isRecentPair(value: unknown): value is readonly [org: number, group: number] {
  // The length is checked too, because every() holds for an empty array: [12, 3] passes, [] and
  // [12] do not.
  return Array.isArray(value) && value.length === 2 && value.every(isFiniteNumber);
}
