import { useEffect } from 'react';
import { AppProviders } from '#app/app_providers.tsx';
import { GlobalComponent } from '#app/global_component.tsx';
import { createStore, init } from '#app/store.ts';
import { updateCheckUrl } from '#connection/hosts/driver_app_proxy.ts';
import { logRambundleInfo } from '#core/bundle_diagnostics.ts';
import { updateService } from '#device/system/update_service.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { AppRecord } from '#frame/app_record_types.ts';
import { fetchOfflineNeeds } from '#frame/offline_needs.ts';
import { loadFirstLanguages } from '#localization/first_languages.ts';
import { loadEveryLanguage } from '#localization/translations/tables.ts';
import {
  CODEPUSH_MAXIUMUM_RETRY_COUNT,
  CODEPUSH_MINIMUM_RETRY_INTERVAL_HOURS,
} from '#platform/script_updates/script_update_constants.ts';

/** Makes the store and starts the program; gives the root component. */
export async function startApp(app: AppRecord) {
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

  return function AppRoot() {
    useEffect(() => {
      logRambundleInfo('AppRoot mounted');
      const timer = deviceClock.current.setTimeout(() => logRambundleInfo('AppRoot mounted for a second'), 1000);
      return () => deviceClock.current.clearTimeout(timer);
    }, []);
    useEffect(() => fetchOfflineNeeds([...(app.offlineNeeds ?? []), loadEveryLanguage]), []);
    return (
      <AppProviders store={store}>
        <GlobalComponent app={app} />
      </AppProviders>
    );
  };
}
