import { bundleId } from '#core/app_identity.ts';
import { logRambundleInfo } from '#core/bundle_diagnostics.ts';
import { rootRegistration } from '#device/system/root_registration.ts';
import { init as startCrashReporting } from '#platform/crash_reporting/start_crash_reporting.ts';

/** App name record: the phone starts the root component by this name. */
const app = { name: 'Brix', displayName: 'Brix' };

/** Installs whose every request passes the driver app's proxy rules. */
const driverBundleIds = ['com.korvane.w6', 'com.korvane.Driver', 'com.korvane.driver'];

async function start(): Promise<void> {
  if (driverBundleIds.includes(bundleId())) {
    const { dangerouslyPatchCoreJsNetworkingApis } = await import('#connection/hosts/driver_app_proxy.ts');
    dangerouslyPatchCoreJsNetworkingApis();
    const { hosCalculationBackend } = await import('#driver/hos/eld_engine/hos_calculation_backend.ts');
    hosCalculationBackend.replace(await import('#hos_engine/hos_engine.ts'));
  }
  // The root module makes the store while it loads, so it loads when the phone asks for it.
  rootRegistration.current.registerRoot(app.name, async () => (await import('#app/app_root.tsx')).AppRoot);
  startCrashReporting();
  logRambundleInfo('entry');
  await rootRegistration.current.startApp(app.name);
}

void start();
