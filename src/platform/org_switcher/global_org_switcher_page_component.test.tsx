/*
 * Checks the two ways out of the organization switcher: the x before an organization is selected,
 * and Apply after a change. The first test runs the connected page against a real store, the
 * second gives the bare page its props and watches the callbacks.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { connectedComponentToDumbComponent } from '#design_system/component_factory.tsx';
import type { DescribedComponent } from '#design_system/component_registry.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { GlobalOrgSwitcherPageComponent } from '#platform/org_switcher/global_org_switcher_page_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

const OrgSwitcher = connectedComponentToDumbComponent(GlobalOrgSwitcherPageComponent as DescribedComponent, new Map());

// The fresh store has no selected organization, so the page shows its reduced form, in which the x
// is the only control.
test('while no organization is selected, the page can be left', () => {
  const { store } = showWithStore(<GlobalOrgSwitcherPageComponent />);
  act(() => store.dispatch(globalNavigate('/vision/orgSwitcher')));
  expect(selectGlobalCurrentPath(store.getState())).toBe('/vision/orgSwitcher');
  fireEvent.click(screen.getByTestId('nav-bar-left-button-content'));
  expect(selectGlobalCurrentPath(store.getState())).toBeUndefined();
});

test.each([
  ['the fleet app', App.admin, 'startOver'],
  ['Sites', App.workforceVideo, 'startOver'],
  ['the app for manual entries', App.manualEntry, 'goBack'],
])('after a change of organization %s leads to no page that it lacks', (_, currentApp, step) => {
  const steps = { startOver: vi.fn(), goBack: vi.fn() };
  const others = { changeSelectedOrgId: vi.fn(), dropDownloads: vi.fn(), resetSwitcher: vi.fn(), entries: [] };
  // Without a selected group the page would have no Apply button to press.
  const selectedOrgGroupId = { org: 1, group: 1 };
  showWithStore(<OrgSwitcher {...steps} {...others} currentApp={currentApp} selectedOrgGroupId={selectedOrgGroupId} />);
  fireEvent.click(screen.getByText('Apply'));
  // Collects the names of the callbacks that were called. Comparing with a list of one also proves
  // that the other wasn't.
  expect(Object.entries(steps).flatMap(([name, spy]) => (spy.mock.calls.length > 0 ? name : []))).toEqual([step]);
});
