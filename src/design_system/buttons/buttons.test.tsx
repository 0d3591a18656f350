/*
 * Renders real buttons inside a store provider and checks them through the DOM: which handler a
 * press reaches, what a loading button draws, and which fill the first button of a drawer gets.
 * The store holds an empty state and never changes it, so the results depend on the props alone.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { makeStore } from '#core/store/store.ts';
import type { GlobalButtonProps } from '#design_system/buttons/buttons_types.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { StoreProvider } from '#frame/store_binding.tsx';

const store = makeStore((state) => state, {} as RootState);
const show = (element: ReactElement) => render(<StoreProvider store={store}>{element}</StoreProvider>);

// The last column is the word that the spy must receive; undefined means that no handler may run.
// Disabled is tested together with loading because `pressHandlerOf` asks for disabled first.
test.each<[string, Partial<GlobalButtonProps>, string | undefined]>([
  ['calls its handler', {}, 'press'],
  ['while loading calls nothing', { isLoading: true }, undefined],
  ['while disabled calls nothing', { isDisabled: true, onPressWhileDisabled: undefined }, undefined],
  ['while disabled calls the handler for that', { isDisabled: true }, 'disabled'],
  ['while disabled and loading too', { isDisabled: true, isLoading: true }, 'disabled'],
])('a press %s', (_, props, called) => {
  const handle = vi.fn();
  // The case's props are spread last, so an explicit `onPressWhileDisabled: undefined` removes the
  // default handler.
  show(
    <GlobalButtonComponent
      label={{ id: 'reusable-verb-search' }}
      onPress={() => handle('press')}
      onPressWhileDisabled={() => handle('disabled')}
      testID="button"
      {...props}
    />,
  );
  fireEvent.click(screen.getByTestId('button'));
  // Flattening the calls gives one list of words, so a second call fails as surely as a wrong one.
  expect(handle.mock.calls.flat()).toEqual(called ? [called] : []);
});

test('a loading button shows a spinner instead of icon and label', () => {
  show(<GlobalButtonComponent IconLeft={<i data-testid="icon" />} isLoading label="Save" />);
  expect(screen.queryByTestId('icon')).toBeNull();
  expect(screen.queryByText('Save')).toBeNull();
  expect(screen.getByTestId('global-spinner-icon-container')).toBeTruthy();
});

test('the upper button of a drawer is primary unless it says otherwise', () => {
  show(
    <>
      <GlobalButtonDrawerComponent primary={{ label: 'Certify', testID: 'first' }} />
      <GlobalButtonDrawerComponent primary={{ label: 'Delete', color: 'danger', testID: 'second' }} />
    </>,
  );
  const fills = ['first', 'second'].map((id) => screen.getByTestId(id).style.backgroundColor);
  expect(fills).toEqual(['rgba(13, 110, 222, 1.00)', 'rgba(205, 20, 38, 1.00)']);
});
