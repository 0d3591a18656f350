/*
 * Turns a chosen customer and the current organization into a list of actions, without dispatching
 * them. A switch, where there is one, comes first; the last action either leaves the customers
 * page or opens the customer's event.
 */
import type { Dispatchable } from '#core/store/actions.ts';
import { globalReset } from '#core/store/global_actions.ts';
import type { ReferenceCustomer } from '#fleet/more/reference_customers_constants.ts';
import {
  navigateToSafetyEventReviewPage,
  navigateToSafetyVideoRetrievalViewPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import { globalClearNavigationHistory, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import type { OrgGroupId } from '#organizations/organizations_types.ts';

/** What a press on a reference customer dispatches, in order. */
export function makeReferenceCustomerActions(
  { orgInfo, actions }: ReferenceCustomer,
  current: OrgGroupId,
): readonly Dispatchable[] {
  const isElsewhere = orgInfo.group !== current.group && orgInfo.org !== current.org;
  // Going back would lead to pages that the other organization doesn't have.
  const switching = isElsewhere
    ? [globalChangeSelectedOrgId(orgInfo), globalReset(), globalClearNavigationHistory()]
    : [];
  // Northfield Foods, chosen from Lakeside Haulage, gives four actions: change the organization,
  // reset, clear the history, go back. Lakeside chosen from itself gives the last alone.
  if (!actions) return [...switching, popNavigationCallback()];
  return [
    ...switching,
    actions.type === 'EventReviewInfo'
      ? navigateToSafetyEventReviewPage(actions)
      : navigateToSafetyVideoRetrievalViewPage(actions),
  ];
}
