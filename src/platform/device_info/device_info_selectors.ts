/*
 * Tells the rest of the program which app is running and on what phone. The plain functions ask
 * bundleId() at each call and take no state, so they don't depend on the slice. The selectors
 * build on selectGlobalDeviceInfo, which picks state.deviceInfo, and narrow it to one field or
 * pass it on whole.
 */
import { App, bundleId } from '#core/app_identity.ts';
import { createSelector, selectState } from '#core/selectors.ts';

export const selectGlobalDeviceInfo = createSelector(
  'selectGlobalDeviceInfo',
  selectState,
  (state) => state.deviceInfo,
);

/** The installed bundle id, asked of the phone and not of the slice. */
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
  // Lower-casing lets ids that differ only in case match, which works as long as App.driver is
  // itself lower case.
  return bundleId().toLowerCase() === App.driver;
}

export function selectGlobalIsKorvaneIGDiscovery(): boolean {
  return bundleId() === App.igDiscovery;
}

/**
 * An empty uuid counts as missing too, because of the ||, so callers get 'unknown' in both cases.
 */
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

export const selectGlobalMobileAppAppId = createSelector(
  'selectGlobalMobileAppAppId',
  selectGlobalDeviceInfo,
  (deviceInfo) => deviceInfo.mobileAppAppId,
);

/** Absent until the phone has answered. */
export const selectGlobalDeviceLocale = createSelector(
  'selectGlobalDeviceLocale',
  selectGlobalDeviceInfo,
  (deviceInfo) => deviceInfo.deviceLocale,
);

export const selectGlobalPersistableDeviceInfo = createSelector(
  'selectGlobalPersistableDeviceInfo',
  selectGlobalDeviceInfo,
  (deviceInfo) => deviceInfo,
);
