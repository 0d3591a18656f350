import { isTestEnv } from '#core/build/test_env.ts';
import { deviceIdentity } from '#device/system/identity.ts';

/** The bundle ids that the program knows: the installed one decides which app runs. */
export const App = {
  Driver: 'com.korvane.Driver',
  admin: 'com.korvane.admin',
  designSystem: 'com.korvane.designsystem',
  driver: 'com.korvane.driver',
  igDiscovery: 'com.korvane.igdiscovery',
  manualEntry: 'com.korvane.manualentry',
  vision: 'com.korvane.vision',
  workforceVideo: 'com.korvane.workforcevideo',
} as const;
export type App = (typeof App)[keyof typeof App];

/** The app id that the backend knows; both bundle ids of the driver app share one. */
export const MobileAppAppId = {
  admin: 'admin',
  designSystem: 'designSystem',
  driver: 'driver',
  igDiscovery: 'igDiscovery',
  manualEntry: 'manualEntry',
  vision: 'vision',
  workforceVideo: 'workforceVideo',
} as const;
export type MobileAppAppId = (typeof MobileAppAppId)[keyof typeof MobileAppAppId];

/** The words with which the names of an app's area begin. */
export const Namespace = {
  admin: 'Fleet',
  designSystem: 'DesignSystem',
  driver: 'Driver',
  global: 'Global',
  igDiscovery: 'IndustrialIgDiscovery',
  internal: 'Internal',
  manualEntry: 'ManualEntry',
  vision: 'IndustrialVision',
  workforceVideo: 'WorkforceVideo',
} as const;

interface AppRow {
  readonly appId: MobileAppAppId;
  readonly name: string;
  /** The apps and special modes whose screens and paths the installed bundle may show. */
  readonly capabilities: ReadonlySet<Capability>;
  /** The texts of an app that isn't translated are English, whatever language its user reads. */
  readonly isTranslated: boolean;
  readonly takesScriptUpdates: boolean;
  readonly locksOrientationPerScreen: { readonly ios: boolean; readonly android: boolean };
}

export type Capability = App | SpecialMode;

/** A mode beside the apps; no installed bundle has it. */
export const SpecialMode = { korvaneDeveloper: 'korvaneDeveloper' } as const;
export type SpecialMode = (typeof SpecialMode)[keyof typeof SpecialMode];

const never = { ios: false, android: false };

const apps: Readonly<Record<App, AppRow>> = {
  [App.Driver]: {
    appId: MobileAppAppId.driver,
    name: 'Korvane Driver',
    // The older bundle id shows the same screens, so it stands for the newer one.
    capabilities: new Set([App.driver]),
    isTranslated: true,
    takesScriptUpdates: true,
    locksOrientationPerScreen: never,
  },
  [App.admin]: {
    appId: MobileAppAppId.admin,
    name: 'Korvane Fleet',
    capabilities: new Set([App.admin]),
    isTranslated: true,
    takesScriptUpdates: true,
    locksOrientationPerScreen: { ios: true, android: false },
  },
  [App.designSystem]: {
    appId: MobileAppAppId.designSystem,
    name: 'Korvane Design System',
    capabilities: new Set([App.designSystem]),
    isTranslated: false,
    takesScriptUpdates: false,
    locksOrientationPerScreen: never,
  },
  [App.driver]: {
    appId: MobileAppAppId.driver,
    name: 'Korvane Driver',
    capabilities: new Set([App.driver]),
    isTranslated: true,
    takesScriptUpdates: true,
    locksOrientationPerScreen: never,
  },
  [App.igDiscovery]: {
    appId: MobileAppAppId.igDiscovery,
    name: 'Korvane IG Discovery',
    capabilities: new Set([App.igDiscovery]),
    isTranslated: false,
    takesScriptUpdates: false,
    locksOrientationPerScreen: never,
  },
  [App.manualEntry]: {
    appId: MobileAppAppId.manualEntry,
    name: 'Korvane Manual Entry',
    capabilities: new Set([App.manualEntry]),
    isTranslated: false,
    takesScriptUpdates: true,
    locksOrientationPerScreen: never,
  },
  [App.vision]: {
    appId: MobileAppAppId.vision,
    name: 'Korvane Vision',
    capabilities: new Set([App.vision]),
    isTranslated: false,
    takesScriptUpdates: false,
    locksOrientationPerScreen: never,
  },
  [App.workforceVideo]: {
    appId: MobileAppAppId.workforceVideo,
    name: 'Sites',
    capabilities: new Set([App.workforceVideo]),
    isTranslated: false,
    takesScriptUpdates: true,
    locksOrientationPerScreen: { ios: true, android: true },
  },
};

function column<K extends keyof AppRow>(key: K): Readonly<Record<App, AppRow[K]>> {
  const entries = Object.values(App).map((app) => [app, apps[app][key]]);
  return Object.fromEntries(entries) as Record<App, AppRow[K]>;
}

export const bundleIdsToMobileAppAppIds = column('appId');
export const bundleIdsToAppName = column('name');
export const appsToSupportCodepush = column('takesScriptUpdates');
export const appsAndPlatformsWithPerScreenOrientationLocking = column('locksOrientationPerScreen');

/** Files of settings that an app's build reads beside the common ones. */
export const bundleIdsToEnvOverrides: Readonly<Partial<Record<App, string>>> = {
  [App.igDiscovery]: '.env.com.korvane.ig-discovery',
  [App.vision]: '.env.com.korvane.industrialvision',
};

/** The driver app is installed under one of two ids. */
export function isDriverApp(id: string | null | undefined): boolean {
  return id === App.driver || id === App.Driver;
}

const noCapabilities: ReadonlySet<Capability> = new Set();

let cachedBundleId = '';

/** The installed bundle id. An empty answer of the phone is asked for again; tests always get the current one. */
export function bundleId(): string {
  if (isTestEnv()) return deviceIdentity.current.bundleId;
  cachedBundleId ||= deviceIdentity.current.bundleId;
  return cachedBundleId;
}

/** An install under an id that the program doesn't know may show nothing. */
export function isKnownApp(id: string): id is App {
  return Object.hasOwn(apps, id);
}

export function globalCapabilities(): ReadonlySet<Capability> {
  const id = bundleId();
  return isKnownApp(id) ? apps[id].capabilities : noCapabilities;
}

/** A page that belongs to no known app counts as translated: it takes the user's language. */
export function isTranslatedApp(id: string): boolean {
  return !isKnownApp(id) || apps[id].isTranslated;
}
