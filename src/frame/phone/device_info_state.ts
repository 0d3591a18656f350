/*
 * Collects the facts about phone, build and session that a run starts with. On import,
 * makeInitialState reads the device identity, the build constants, a random id and the clock once,
 * and the result is held as initialDeviceInfoState. The state type joins facts that are there from
 * the start with facts that are asked for later and may stay undefined. A second, constant value
 * fills every field for use as sample data.
 */
import type { MobileAppAppId } from '#core/build/app_identity.ts';
import { bundleId, bundleIdsToMobileAppAppIds, isKnownApp } from '#core/build/app_identity.ts';
import { BUILD_NUMBER, BUNDLE_VERSION, SHA } from '#core/build/build_info.ts';
import type { Locale } from '#core/texts/locale_constants.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceRandom } from '#device/system/random.ts';

/** Known without waiting, from the start of the script bundle on. */
interface StartedDeviceInfo {
  readonly applicationName: string;
  readonly bundleId: string;
  /**
   * Undefined when isKnownApp rejects the bundle id, so readers must handle an app without an id.
   */
  readonly mobileAppAppId: MobileAppAppId | undefined;
  readonly codepushBuildNumber: number;
  readonly codepushVersion: string;
  readonly sha: string;
  readonly nativeVersion: string;
  readonly model: string;
  readonly systemName: string;
  readonly systemVersion: string;
  readonly isTablet: boolean;
  readonly appType: 'production' | 'development';
  /** A session is one run of the script bundle. */
  readonly sessionUuid: string;
  /**
   * Comes from deviceNow, so the age of a session has to be measured against that same clock.
   */
  readonly sessionStartTime: number;
}

/** What the phone is asked for; an answer that failed is missing. */
export interface GatheredDeviceInfo {
  readonly deviceUuid?: string | undefined;
  readonly installedAtMs?: number | undefined;
  readonly carrier?: string | undefined;
  readonly ipAddress?: string | undefined;
  readonly isBatteryCharging?: boolean | undefined;
  readonly deviceName?: string | undefined;
  readonly buildId?: string | undefined;
  readonly totalDiskCapacity?: number | undefined;
  readonly totalMemory?: number | undefined;
  readonly usedMemory?: number | undefined;
  readonly maxMemory?: number | undefined;
  readonly isEmulator?: boolean | undefined;
  readonly isLandscape?: boolean | undefined;
  readonly userAgent?: string | undefined;
  readonly deviceType?: string | undefined;
  readonly fontScale?: number | undefined;
  /** The theme's name when the facts were gathered. */
  readonly colorScheme?: string | undefined;
  readonly deviceLocale?: Locale | undefined;
  /** Of the last metrics report. */
  readonly lastReportedTimeMs?: number | undefined;
}

/**
 * The started fields stay required in the joined type; only the gathered ones need a check for
 * undefined.
 */
export type DeviceInfoState = StartedDeviceInfo & GatheredDeviceInfo;

/**
 * Reads the `current` device services at the moment of import, so a service swapped in later does
 * not change the values already taken.
 */
function makeInitialState(): DeviceInfoState {
  const { applicationName, nativeVersion, model, systemName, systemVersion, isTablet } = deviceIdentity.current;
  // Read once, so that the stored bundle id and the app id looked up from it cannot disagree.
  const installedId = bundleId();
  // Five gathered facts get a neutral start value here, such as a fontScale of 1; the others are
  // absent until the phone has answered.
  return {
    applicationName,
    bundleId: installedId,
    mobileAppAppId: isKnownApp(installedId) ? bundleIdsToMobileAppAppIds[installedId] : undefined,
    codepushBuildNumber: BUILD_NUMBER,
    codepushVersion: BUNDLE_VERSION,
    sha: SHA,
    nativeVersion,
    model,
    systemName,
    systemVersion,
    isTablet,
    appType: 'production',
    sessionUuid: deviceRandom.current.uuid(),
    sessionStartTime: deviceNow(),
    userAgent: '',
    deviceType: '',
    fontScale: 1,
    colorScheme: '',
    lastReportedTimeMs: 0,
  };
}

/**
 * Made once per run: calling makeInitialState again would give another sessionUuid and a later
 * start time, and so split one session in two.
 */
export const initialDeviceInfoState: DeviceInfoState = makeInitialState();

/**
 * Fixed ids and times keep results repeatable. The session starts 1_700_000_000_000 -
 * 1_690_000_000_000 = 10_000_000_000 ms after the installation, about 116 days.
 */
export const mockDeviceInfoState: DeviceInfoState = {
  applicationName: 'Brix',
  bundleId: 'com.korvane.driver',
  mobileAppAppId: 'driver',
  codepushBuildNumber: 7429,
  codepushVersion: '57.1.7429',
  sha: 'brix:0123456789a',
  nativeVersion: '57.1.0',
  model: 'Phone 7',
  systemName: 'Android',
  systemVersion: '14',
  isTablet: false,
  appType: 'production',
  sessionUuid: 'mock-session-uuid',
  sessionStartTime: 1_700_000_000_000,
  deviceUuid: 'mock-device-uuid',
  installedAtMs: 1_690_000_000_000,
  carrier: 'Carrier',
  ipAddress: '192.0.2.7',
  isBatteryCharging: true,
  deviceName: 'Phone of Maria',
  buildId: 'BUILD.7',
  totalDiskCapacity: 64e9,
  totalMemory: 4e9,
  usedMemory: 3e8,
  maxMemory: 5e8,
  isEmulator: false,
  isLandscape: false,
  userAgent: 'Mock browser',
  deviceType: 'Handset',
  fontScale: 1,
  colorScheme: 'day',
  deviceLocale: { ...defaultLocale, decimalSeparator: '.' },
  lastReportedTimeMs: 1_700_000_000_000,
};
