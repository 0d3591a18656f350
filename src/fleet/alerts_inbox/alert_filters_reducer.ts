/*
 * Keeps the state of the inbox filters. Toggling, clearing and initializing change the unapplied
 * ids, a draft that leaves the applied ones alone. Applying replaces the applied ids with those of
 * the action's payload, not with the draft in the state. An action that no guard knows gives back
 * the same state object.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import {
  fleetAlertsApplyFilterIds,
  fleetAlertsClearUnappliedFilterIds,
  fleetAlertsInboxReset,
  fleetAlertsInitializeUnappliedFilterIds,
  fleetAlertsSetFiltersSearchQuery,
  fleetAlertsToggleUnappliedFilter,
} from '#fleet/alerts_inbox/alerts_inbox_actions.ts';
import type { FleetAlertsInboxFiltersState } from '#fleet/alerts_inbox/alerts_inbox_state.ts';
import { initialFleetAlertsInboxFiltersState } from '#fleet/alerts_inbox/alerts_inbox_state.ts';
import { globalResubscribeToQuery, guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

export const fleetAlertsInboxFiltersReducer: Reducer<FleetAlertsInboxFiltersState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialFleetAlertsInboxFiltersState;
  if (globalChangeSelectedOrgId.guard(action)) {
    // A link to another group selects the same organization again, whose query would not answer by itself.
    return withActions(
      initialFleetAlertsInboxFiltersState,
      globalResubscribeToQuery({ query: queries.BrixFleetAlertsFilters }),
    );
  }
  if (guardSubscribedUpdateAction(queries.BrixFleetAlertsFilters, action)) {
    const filters = action.payload.result.organization?.alertParentConditionTypeEntriesForOrg;
    // An answer without an organization or its entries keeps the former list. `toSorted` copies,
    // so the array within the query's result stays as it came.
    return filters ? { ...state, availableFilters: filters.toSorted((a, b) => a.name.localeCompare(b.name)) } : state;
  }
  if (fleetAlertsToggleUnappliedFilter.guard(action)) {
    // A copy, since a change within the old set would leave its identity as it was, and what
    // compares by identity would miss it.
    const unappliedFilterIds = new Set(state.unappliedFilterIds);
    // `delete` tells whether the id was there, so one call both tests and removes: from {a, b} a
    // toggle of b leaves {a}, and the next one adds b again.
    if (!unappliedFilterIds.delete(action.payload)) unappliedFilterIds.add(action.payload);
    return { ...state, unappliedFilterIds };
  }
  if (fleetAlertsClearUnappliedFilterIds.guard(action)) return { ...state, unappliedFilterIds: new Set() };
  // The inbox is reset along with this, as its list was loaded under the former filters.
  if (fleetAlertsApplyFilterIds.guard(action))
    return withActions({ ...state, appliedFilterIds: new Set(action.payload) }, fleetAlertsInboxReset());
  if (fleetAlertsInitializeUnappliedFilterIds.guard(action))
    return { ...state, unappliedFilterIds: new Set(action.payload) };
  if (fleetAlertsSetFiltersSearchQuery.guard(action)) return { ...state, searchQuery: action.payload };
  return state;
};
