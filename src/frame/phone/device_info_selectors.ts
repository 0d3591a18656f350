import { App, bundleId, globalCapabilities, isDriverApp, SpecialMode } from '#core/build/app_identity.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { defaultDecimalSeparator } from '#core/texts/locale_constants.ts';
import { windowMetrics } from '#device/screen/window_metrics.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import type { DeviceInfoState } from '#frame/phone/device_info_state.ts';
import { LANDSCAPE_ORIENTATION, PORTRAIT_ORIENTATION } from '#frame/phone/orientation_constants.ts';

export const selectGlobalDeviceInfo = createSelector(
  'selectGlobalDeviceInfo',
  selectState,
  (state) => state.deviceInfo,
);

// Asked of the phone itself, since they are needed before there is a store.

/** The installed bundle id. */
export function selectGlobalApp(): string {
  return bundleId();
}

/** What the header "X-Korvane-Client" says. */
export function selectGlobalKorvaneClientHeaderValue(): string {
  return bundleId();
}

export function selectGlobalIsKorvaneAdmin(): boolean {
  return bundleId() === App.admin;
}

/** Both bundle ids of the driver app. */
export function selectGlobalIsKorvaneDriver(): boolean {
  return isDriverApp(bundleId());
}

export function selectGlobalIsKorvaneIGDiscovery(): boolean {
  return bundleId() === App.igDiscovery;
}

export function selectGlobalIsKorvaneDeveloper(): boolean {
  return globalCapabilities().has(SpecialMode.korvaneDeveloper);
}

/** How the phone is held now. A square window counts as landscape. */
export function selectGlobalDeviceOrientation() {
  const { width, height } = windowMetrics.current.read();
  return width < height ? PORTRAIT_ORIENTATION : LANDSCAPE_ORIENTATION;
}

/** No permission of the phone holds the driver app back. */
export function selectDriverUnauthorizedDevicePermissions(): readonly never[] {
  return EMPTY_ARRAY;
}

export function selectGlobalCanOpenDeviceSettings(): boolean {
  return true;
}

function selectField<K extends keyof DeviceInfoState>(name: string, field: K) {
  return createSelector(name, selectGlobalDeviceInfo, (deviceInfo) => deviceInfo[field]);
}

/** As the installed package calls itself. The app on the screen has a selector of this name in `navigation/`. */
export const selectGlobalAppName = selectField('selectGlobalAppName', 'applicationName');
export const selectGlobalMobileAppAppId = selectField('selectGlobalMobileAppAppId', 'mobileAppAppId');
export const selectGlobalDeviceName = selectField('selectGlobalDeviceName', 'deviceName');
export const selectGlobalDeviceAppType = selectField('selectGlobalDeviceAppType', 'appType');
export const selectGlobalAppSystemVersion = selectField('selectGlobalAppSystemVersion', 'systemVersion');
export const selectGlobalAppModel = selectField('selectGlobalAppModel', 'model');
export const selectGlobalCodepushBuildNumber = selectField('selectGlobalCodepushBuildNumber', 'codepushBuildNumber');
export const selectGlobalCodepushVersion = selectField('selectGlobalCodepushVersion', 'codepushVersion');
export const selectGlobalNativeVersion = selectField('selectGlobalNativeVersion', 'nativeVersion');
export const selectGlobalSha = selectField('selectGlobalSha', 'sha');
export const selectGlobalInstalledAtMs = selectField('selectGlobalInstalledAtMs', 'installedAtMs');
/** Absent until the phone has answered. */
export const selectGlobalDeviceLocale = selectField('selectGlobalDeviceLocale', 'deviceLocale');

export const selectGlobalDeviceUuid = createSelector(
  'selectGlobalDeviceUuid',
  selectGlobalDeviceInfo,
  (deviceInfo) => deviceInfo.deviceUuid || 'unknown',
);

export const selectGlobalSessionUuid = createSelector(
  'selectGlobalSessionUuid',
  selectGlobalDeviceInfo,
  (deviceInfo) => deviceInfo.sessionUuid || 'unknown',
);

export const selectGlobalDeviceSessionStartTime = createSelector(
  'selectGlobalDeviceSessionStartTime',
  selectGlobalDeviceInfo,
  (deviceInfo) => deviceInfo.sessionStartTime || 0,
);

export const selectGlobalDeviceType = createSelector(
  'selectGlobalDeviceType',
  selectGlobalDeviceInfo,
  (deviceInfo) => deviceInfo.deviceType ?? '',
);

export const selectGlobalDeviceAppIsDevBuild = createSelector(
  'selectGlobalDeviceAppIsDevBuild',
  selectGlobalDeviceAppType,
  (appType) => appType === 'development',
);

export const selectGlobalDeviceOSAndType = createSelector(
  'selectGlobalDeviceOSAndType',
  selectGlobalDeviceType,
  (deviceType) => `${deviceIdentity.current.operatingSystem} ${deviceType}`,
);

export const selectGlobalDeviceDecimalSeparator = createSelector(
  'selectGlobalDeviceDecimalSeparator',
  selectGlobalDeviceLocale,
  (locale) => locale?.decimalSeparator ?? defaultDecimalSeparator,
);

export const selectDriverAppDeviceOsVersion = createSelector(
  'selectDriverAppDeviceOsVersion',
  selectGlobalDeviceInfo,
  ({ systemName, systemVersion }) => `${systemName}: ${systemVersion}`,
);

export const selectGlobalPersistableDeviceInfo = createSelector(
  'selectGlobalPersistableDeviceInfo',
  selectGlobalDeviceInfo,
  (deviceInfo) => deviceInfo,
);
