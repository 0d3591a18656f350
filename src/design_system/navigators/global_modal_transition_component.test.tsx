/*
 * Draws the drawer over a real store with nothing pressable in its content, and checks that
 * pressing the mask goes back one page.
 */
import { fireEvent, render, screen, within } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { GlobalModalTransitionComponent } from '#design_system/navigators/global_modal_transition_component.tsx';
import { StoreProvider } from '#frame/store_binding.tsx';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { createTestStore } from '#test/apps/every_app.ts';

test('a screen reader can leave a drawer whose own buttons are all disabled', () => {
  const store = createTestStore(defaultReduxState);
  // Two moves, so that going back from the drawer has '/below' to return to.
  for (const path of ['/below', '/drawer']) store.dispatch(globalNavigate(path));
  render(
    <StoreProvider store={store}>
      <GlobalModalTransitionComponent>
        <Text>Call Driver</Text>
      </GlobalModalTransitionComponent>
    </StoreProvider>,
  );
  const drawer = screen.getByRole('dialog', { name: 'Call Driver' });
  // `getByRole` throws unless it finds exactly one match, so this also checks that the mask is a
  // button, lies inside the dialog and is the only one there.
  fireEvent.click(within(drawer).getByRole('button'));
  expect(selectGlobalCurrentPath(store.getState())).toBe('/below');
});
