import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { GlobalOrgSwitcherPageComponent } from '#platform/org_switcher/global_org_switcher_page_component.tsx';
import { showWithStore } from '../../../test/screens/show_with_store.tsx';

test('while no organization is selected, the page can be left', () => {
  const { store } = showWithStore(<GlobalOrgSwitcherPageComponent />);
  act(() => store.dispatch(globalNavigate('/vision/orgSwitcher')));
  expect(selectGlobalCurrentPath(store.getState())).toBe('/vision/orgSwitcher');
  fireEvent.click(screen.getByTestId('nav-bar-left-button-content'));
  expect(selectGlobalCurrentPath(store.getState())).toBeUndefined();
});
