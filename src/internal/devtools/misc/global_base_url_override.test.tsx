/*
 * Checks that a chosen cell reaches the store at once, while the restart waits for "Apply" and its
 * delay. A fake phone counts the restarts and supplies the clock that the test moves by hand.
 */
import { act, screen } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { selectGlobalCell } from '#connection/session/connection_selectors.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { GlobalBaseURLOverrideComponent } from '#internal/devtools/misc/global_base_url_override_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

// The clock moves by 1000 ms, past the 500 ms that "Apply" waits before it saves and restarts.
test('another backend counts after "Apply", which restarts the app', async () => {
  const phone = installFakePhone();
  onTestFinished(phone.restore);
  const { store } = showWithStore(<GlobalBaseURLOverrideComponent />);
  act(() => screen.getByTestId('devtools-url-us2').click());
  expect([selectGlobalCell(store.getState()), phone.restarts]).toEqual(['us2', 0]);
  act(() => screen.getByTestId('devtools-url-apply').click());
  await act(() => phone.clock.advance(1000));
  expect(phone.restarts).toBe(1);
});
