/*
 * Starts an app from its record: the first languages, then the store, then the update service, and
 * last a root component for the caller to render. The root wraps the app in its providers and,
 * beside the visible part, runs a component without output that fetches what the app needs offline
 * once the saved state is loaded.
 */
import { useEffect } from 'react';
import { AppProviders } from '#app/app_providers.tsx';
import { GlobalComponent } from '#app/global_component.tsx';
import { createStore, init } from '#app/store.ts';
import { updateCheckUrl } from '#connection/hosts/driver_app_proxy.ts';
import { logRambundleInfo } from '#core/build/bundle_diagnostics.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { updateService } from '#device/system/update_service.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { AppRecord } from '#frame/app_record_types.ts';
import { fetchOfflineNeeds } from '#frame/offline_needs.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { useStoreValue } from '#frame/store_binding.tsx';
import { loadFirstLanguages } from '#localization/first_languages.ts';
import { loadEveryLanguage } from '#localization/translations/tables.ts';
import {
  CODEPUSH_MAXIUMUM_RETRY_COUNT,
  CODEPUSH_MINIMUM_RETRY_INTERVAL_HOURS,
} from '#platform/script_updates/script_update_constants.ts';

/** Makes the store and starts the program; gives the root component. */
export async function startApp(app: AppRecord) {
  // Awaited before the store exists, so nothing is rendered until these languages are there.
  await loadFirstLanguages();
  const store = createStore(app);
  init(store);
  updateService.current.configure({
    checkUrl: updateCheckUrl,
    mandatoryInstallMode: 'onNextRestart',
    rollbackRetry: {
      minIntervalHours: CODEPUSH_MINIMUM_RETRY_INTERVAL_HOURS,
      maxAttempts: CODEPUSH_MAXIUMUM_RETRY_COUNT,
    },
  });

  // The store is made outside the component, so mounting the root again keeps the same state.
  return function AppRoot() {
    useEffect(() => {
      logRambundleInfo('AppRoot mounted');
      const timer = deviceClock.current.setTimeout(() => logRambundleInfo('AppRoot mounted for a second'), 1000);
      // A root that is unmounted within the second doesn't log that it lasted one.
      return () => deviceClock.current.clearTimeout(timer);
    }, []);
    return (
      <AppProviders store={store}>
        <GlobalComponent app={app} />
        <OfflineNeeds app={app} />
      </AppProviders>
    );
  };
}

/** A first screen may still ask for a web page of its own, and nothing should keep that waiting. */
const PAUSE_AFTER_FIRST_SCREEN_MS = MILLISECONDS_IN_SECOND;

/**
 * A component of its own because it reads the store, which is only possible below the provider.
 */
function OfflineNeeds({ app }: { readonly app: AppRecord }) {
  const isLoaded = useStoreValue(selectGlobalIsLoaded);
  useEffect(() => {
    if (!isLoaded) return undefined;
    // What this returns serves as the cleanup of the effect. The app's own needs come first in the
    // list, the remaining languages last.
    return fetchOfflineNeeds([...(app.offlineNeeds ?? []), loadEveryLanguage], PAUSE_AFTER_FIRST_SCREEN_MS);
  }, [app, isLoaded]);
  return null;
}
