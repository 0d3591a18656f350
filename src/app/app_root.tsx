import { useEffect } from 'react';
import { AppProviders } from '#app/app_providers.tsx';
import { GlobalComponent } from '#app/global_component.tsx';
import { init, store } from '#app/store.ts';
import { updateCheckUrl } from '#connection/hosts/driver_app_proxy.ts';
import { logRambundleInfo } from '#core/bundle_diagnostics.ts';
import { updateMomentLocale } from '#core/date_time.ts';
import { updateService } from '#device/system/update_service.ts';
import { deviceClock } from '#device/time/clock.ts';
import {
  CODEPUSH_MAXIUMUM_RETRY_COUNT,
  CODEPUSH_MINIMUM_RETRY_INTERVAL_HOURS,
} from '#platform/script_updates/script_update_constants.ts';

init(store);
updateMomentLocale('en-us');
updateService.current.configure({
  checkUrl: updateCheckUrl,
  mandatoryInstallMode: 'onNextRestart',
  rollbackRetry: {
    minIntervalHours: CODEPUSH_MINIMUM_RETRY_INTERVAL_HOURS,
    maxAttempts: CODEPUSH_MAXIUMUM_RETRY_COUNT,
  },
});

export function AppRoot() {
  useEffect(() => {
    logRambundleInfo('AppRoot mounted');
    const timer = deviceClock.current.setTimeout(() => logRambundleInfo('AppRoot mounted for a second'), 1000);
    return () => deviceClock.current.clearTimeout(timer);
  }, []);
  return (
    <AppProviders store={store}>
      <GlobalComponent />
    </AppProviders>
  );
}
