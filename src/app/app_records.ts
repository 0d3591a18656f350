/*
 * Finds the record of an app by its bundle id. The dynamic imports run only when a loader is
 * called, so starting one app doesn't run the modules of the others.
 */
import { App, isKnownApp } from '#core/build/app_identity.ts';
import type { AppRecord } from '#frame/app_record_types.ts';
import { noLogic } from '#frame/installed_logic.ts';

/**
 * Shared by the two ids of the driver app, which so get the same record.
 */
const loadDriverApp = async () => (await import('#driver/driver_app.tsx')).driverApp;

/**
 * Typed by App, so an id added there doesn't compile without a loader here.
 */
const loaders: Readonly<Record<App, () => Promise<AppRecord>>> = {
  [App.Driver]: loadDriverApp,
  [App.admin]: async () => (await import('#fleet/fleet_app.tsx')).fleetApp,
  [App.designSystem]: async () => (await import('#design_system/gallery/design_system_app.tsx')).designSystemApp,
  [App.driver]: loadDriverApp,
  [App.igDiscovery]: async () =>
    (await import('#industrial/gateway_discovery/gateway_discovery_app.tsx')).gatewayDiscoveryApp,
  [App.manualEntry]: async () => (await import('#industrial/manual_entry/manual_entry_app.tsx')).manualEntryApp,
  [App.vision]: async () => (await import('#industrial/vision/vision_app.tsx')).visionApp,
  [App.workforceVideo]: async () => (await import('#workforce_video/workforce_video_app.tsx')).workforceVideoApp,
};

/** An install that the program doesn't know gets the bare frame. */
export async function loadAppRecord(bundleId: string): Promise<AppRecord> {
  // The check also narrows the string to App, which the lookup needs.
  return isKnownApp(bundleId) ? loaders[bundleId]() : { ...noLogic, rootPages: {} };
}
