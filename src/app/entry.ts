import { loadAppRecord } from '#app/app_records.ts';
import { bundleId } from '#core/build/app_identity.ts';
import { logRambundleInfo } from '#core/build/bundle_diagnostics.ts';
import { firstPicture } from '#device/screen/first_picture.ts';
import { rootRegistration } from '#device/system/root_registration.ts';
import { updateService } from '#device/system/update_service.ts';
import { followNetworkTime } from '#device/time/network_time.ts';
import { init as startCrashReporting } from '#platform/crash_reporting/start_crash_reporting.ts';

/** App name record: the phone starts the root component by this name. */
const app = { name: 'Brix', displayName: 'Brix' };

/** Installs whose every request passes the driver app's proxy rules. */
const driverBundleIds = ['com.korvane.w6', 'com.korvane.Driver', 'com.korvane.driver'];

const loadCode = () => Promise.all([import('#app/app_root.tsx'), loadAppRecord(bundleId())]);

async function start(): Promise<void> {
  void firstPicture().then(followNetworkTime);
  if (driverBundleIds.includes(bundleId())) {
    const { dangerouslyPatchCoreJsNetworkingApis } = await import('#connection/hosts/driver_app_proxy.ts');
    dangerouslyPatchCoreJsNetworkingApis();
  }
  rootRegistration.current.registerRoot(app.name, async () => {
    const [{ startApp }, record] = await loadCode();
    return startApp(record);
  });
  startCrashReporting();
  logRambundleInfo('entry');
  // The code loads while the disk is asked for an update. Where that fails, the start says so when it asks for the root.
  if (!updateService.current.isPackageLikely()) loadCode().catch(() => undefined);
  await rootRegistration.current.startApp(app.name);
}

void start();
