/*
 * Ties the page patterns of each app to a matcher with a fallback page, and offers functions that
 * fill single patterns. A matcher turns a path into its pattern and parameters; the path functions
 * go the other way through makePath. The pattern lists are built once, when the module loads, and
 * are shared by the matchers of one app and the matcher for all apps.
 */
import { appPaths } from '#navigation/app_paths_constants.ts';
import { KorvaneDesignSystemPaths } from '#navigation/design_system_paths_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { FleetMapPaths, KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  KorvaneIndustrialPaths,
  KorvaneManualEntryPaths,
  KorvaneVisionPaths,
} from '#navigation/industrial_paths_constants.ts';
import { makeMatcher, makePath } from '#navigation/route_matching.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';

/**
 * Object.values keeps the order in which the constants are declared, and matchers try patterns in
 * that order. Moving an entry in a constants object can therefore change which page a path opens.
 */
const driver = Object.values(KorvaneDriverPaths);
const fleet = Object.values(KorvaneFleetPaths);
const fleetMap = Object.values(FleetMapPaths);
const vision = Object.values(KorvaneVisionPaths);
const industrial = Object.values(KorvaneIndustrialPaths);
const manualEntry = Object.values(KorvaneManualEntryPaths);
const workforceVideo = Object.values(KorvaneWorkforceVideoPaths);
const designSystem = Object.values(KorvaneDesignSystemPaths);

export const appPathMatcher = makeMatcher(Object.values(appPaths), '/internal');
export const korvaneDriverPathMatcher = makeMatcher(driver, KorvaneDriverPaths.home);
export const korvaneFleetPathMatcher = makeMatcher(fleet, KorvaneFleetPaths.fleet);
/**
 * The patterns are the same as for the fleet matcher; only the page for a missing or unknown path
 * differs.
 */
export const korvaneFleetInstallerPathMatcher = makeMatcher(fleet, KorvaneFleetPaths.installerSelectInstall);
/**
 * The fallback is taken from the fleet patterns, so a path that no map pattern matches is still
 * reported as the fleet page.
 */
export const fleetMapPathMatcher = makeMatcher(fleetMap, KorvaneFleetPaths.fleet);
export const korvaneVisionPathMatcher = makeMatcher(vision, KorvaneVisionPaths.home);
export const korvaneIndustrialPathMatcher = makeMatcher(industrial, KorvaneIndustrialPaths.discovery);
export const korvaneManualEntryPathMatcher = makeMatcher(manualEntry, KorvaneManualEntryPaths.assetsList);
export const korvaneWorkforceVideoPathMatcher = makeMatcher(workforceVideo, KorvaneWorkforceVideoPaths.viewsList);
export const designSystemPathMatcher = makeMatcher(designSystem, KorvaneDesignSystemPaths.styleguide);

/** Gives every navigation the pattern by which reducers and analytics know its page. */
export const allPathsMatcher = makeMatcher(
  [...fleetMap, ...fleet, ...driver, ...vision, ...industrial, ...workforceVideo, ...manualEntry, ...designSystem],
  '/404',
);

/**
 * The id may be a number or its text: 12 and '12' both give '/fleet/fleet-list/vehicle/12'.
 */
export function vehicleShowPath(vehicleId: number | string): string {
  return makePath(FleetMapPaths.vehicleShow, { vehicleId });
}

export function vehicleShowTripHistoryPath(vehicleId: number | string): string {
  return makePath(FleetMapPaths.vehicleShowTripHistory, { vehicleId });
}

export function vehicleShowDriverPath(vehicleId: number | string, driverId: number | string): string {
  return makePath(FleetMapPaths.vehicleShowDriver, { vehicleId, driverId });
}

export function lightboxPath(uris: readonly string[]): string {
  return makePath(KorvaneFleetPaths.lightbox, { uri: uris });
}

const driverPatterns: ReadonlySet<string> = new Set(driver);

/** Whether the text is one of the patterns: a filled path is not. */
export function isKorvaneDriverPath(text: string): text is KorvaneDriverPaths {
  return driverPatterns.has(text);
}
