/*
 * Defines the state of the device slice and builds its first value. The state joins two groups:
 * facts that can be read at once when the module loads, and answers that the phone gives later and
 * that may stay missing. makeInitialState runs once, at import, so deviceIdentity.current and
 * deviceRandom.current have to be usable by then. The session's id and start time are made in that
 * same run.
 */
import type { MobileAppAppId } from '#core/app_identity.ts';
import { bundleId, bundleIdsToMobileAppAppIds, isKnownApp } from '#core/app_identity.ts';
import { BUILD_NUMBER, BUNDLE_VERSION, SHA } from '#core/build_info.ts';
import { deviceNow } from '#core/synced_clock.ts';
import { deviceIdentity } from '#device/identity.ts';
import { deviceRandom } from '#device/random.ts';
import type { Locale } from '#localization/locale_constants.ts';

/** Known without waiting, from the start of the script bundle on. */
interface StartedDeviceInfo {
  readonly applicationName: string;
  readonly bundleId: string;
  /**
   * Undefined when the installed bundle id isn't one of the known apps.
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
   * Device time, as deviceNow() gives it at import.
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
 * The two groups share no field name, so gathered answers can be spread over the state without
 * touching a started fact.
 */
export type DeviceInfoState = StartedDeviceInfo & GatheredDeviceInfo;

/**
 * Some gathered fields start with a neutral value, such as fontScale 1 and an empty userAgent.
 * Others, such as deviceUuid and deviceLocale, are left out and read as undefined until they have
 * been gathered.
 */
function makeInitialState(): DeviceInfoState {
  const { applicationName, nativeVersion, model, systemName, systemVersion, isTablet } = deviceIdentity.current;
  const installedId = bundleId();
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

export const initialDeviceInfoState: DeviceInfoState = makeInitialState();
