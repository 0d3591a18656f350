/*
 * Lists the reference customers by section and lets the user enter one with a press. The current
 * group and organization from the store decide which row is marked and are handed to
 * `makeReferenceCustomerActions`, which works out what a press dispatches. The page only carries
 * those actions out; whether to switch the organization, go back or open an event is settled
 * there.
 */
import { ScrollView } from 'react-native';
import type { Dispatch, Dispatchable } from '#core/store/actions.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { makeReferenceCustomerActions } from '#fleet/more/reference_customers_actions.ts';
import type { ReferenceCustomer } from '#fleet/more/reference_customers_constants.ts';
import { referenceCustomers } from '#fleet/more/reference_customers_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentGroupId, selectGlobalCurrentUserOrg } from '#organizations/current_org_selectors.ts';
import { selectGlobalCurrentIsAdmin } from '#organizations/current_user_selectors.ts';

interface Props {
  /**
   * Bears on the navbar's border alone, where null counts as false.
   */
  readonly isAdmin: boolean | null;
  readonly currentGroupId: number | null;
  readonly currentOrg: { readonly id: number } | undefined;
  readonly dispatch: (action: Dispatchable) => void;
}

function FleetReferenceCustomersPage({ isAdmin, currentGroupId, currentOrg, dispatch }: Props) {
  // Zero takes the place of a missing id. No customer in the list has an id of 0, so then no row
  // is marked. With group 40011 and organization 4001 the object equals Lakeside Haulage's
  // `orgInfo`, and that row is marked.
  const current = { group: currentGroupId ?? 0, org: currentOrg?.id ?? 0 };
  // Rows with `actions` stay unselected even in their own organization. Otherwise the incident
  // rows, which share Lakeside's `orgInfo`, would all be marked along with it.
  const renderCustomer = (customer: ReferenceCustomer) => (
    <GlobalSelectableRowComponent
      header={customer.label}
      key={customer.label}
      onPress={() => {
        // The list is complete before the first dispatch, so a change of organization halfway
        // doesn't alter the actions that follow.
        for (const action of makeReferenceCustomerActions(customer, current)) dispatch(action);
      }}
      selectState={!customer.actions && deepEquals(customer.orgInfo, current) ? 'selected' : 'unselected'}
      style="radio"
      subheaders={[customer.description]}
      testID={`fleet-reference-customer-${customer.label}`}
    />
  );
  return (
    <GlobalPageComponent testID="ReferenceCustomersPage">
      <GlobalNavbarComponent
        leftButton="x"
        leftButtonOnPress={() => dispatch(popNavigationCallback())}
        noborder={Boolean(isAdmin)}
        title="Customers"
      />
      <ScrollView>
        {referenceCustomers.map(({ title, items }) => (
          <GlobalViewComponent key={title}>
            <GlobalSectionHeaderComponent title={title} />
            <GlobalHorizontalDividerComponent />
            {items.map(renderCustomer)}
          </GlobalViewComponent>
        ))}
      </ScrollView>
    </GlobalPageComponent>
  );
}

export const FleetReferenceCustomersPageComponent = makeConnectedComponent({
  name: 'FleetReferenceCustomersPage',
  component: FleetReferenceCustomersPage,
  selectors: {
    isAdmin: selectGlobalCurrentIsAdmin,
    currentGroupId: selectGlobalCurrentGroupId,
    currentOrg: selectGlobalCurrentUserOrg,
  },
  mapDispatchToProps: (dispatch: Dispatch) => ({ dispatch }),
  mocks: { isAdmin: [true], currentGroupId: [40011, null], currentOrg: [{ id: 4001 }, undefined] },
});
