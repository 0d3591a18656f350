import { render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { AppProviders } from '#app/app_providers.tsx';
import type { RootState } from '#app/root_state.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { createTestStore } from '../apps/every_app.ts';

/** Draws a screen on a store of its own, with the theme and the language that its state names. */
export function showWithStore(content: ReactNode, state?: RootState) {
  const store = createTestStore(state);
  const shown = render(
    <AppProviders store={store}>
      <SafeAreaProvider>{content}</SafeAreaProvider>
    </AppProviders>,
  );
  return { ...shown, store };
}
