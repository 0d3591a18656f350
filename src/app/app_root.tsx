import { useEffect } from 'react';
import { GlobalComponent } from '#app/global_component.tsx';
import { init, store } from '#app/store.ts';
import { logRambundleInfo } from '#core/bundle_diagnostics.ts';
import { updateMomentLocale } from '#core/date_time.ts';
import { StoreProvider } from '#design_system/store_binding.tsx';
import { ThemeProvider } from '#design_system/themes/with_theme.tsx';
import { deviceClock } from '#device/clock.ts';
import { LocalizationProvider } from '#localization/localization_context.tsx';

init(store);
updateMomentLocale('en-us');

export function AppRoot() {
  useEffect(() => {
    logRambundleInfo('AppRoot mounted');
    const timer = deviceClock.current.setTimeout(() => logRambundleInfo('AppRoot mounted for a second'), 1000);
    return () => deviceClock.current.clearTimeout(timer);
  }, []);
  return (
    <StoreProvider store={store}>
      <ThemeProvider>
        <LocalizationProvider>
          <GlobalComponent />
        </LocalizationProvider>
      </ThemeProvider>
    </StoreProvider>
  );
}
