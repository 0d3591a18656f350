import type { ReactNode } from 'react';
import type { Store } from '#core/store/store.ts';
import { ThemeProvider } from '#design_system/themes/with_theme.tsx';
import { StoreProvider } from '#frame/store_binding.tsx';
import { LocalizationProvider } from '#localization/localization_context.tsx';

interface AppProvidersProps {
  readonly store: Store;
  readonly children?: ReactNode;
}

/** What every component of the apps needs around it: the store, and the theme and the language that the store names. */
export function AppProviders({ store, children }: AppProvidersProps) {
  return (
    <StoreProvider store={store}>
      <ThemeProvider>
        <LocalizationProvider>{children}</LocalizationProvider>
      </ThemeProvider>
    </StoreProvider>
  );
}
