/** Which flags of the driver app each firm has. */
import type { DriverFeatureFlags, DriverFeatureKey } from '#frame/feature_flags/driver_features_constants.ts';
import { defaultDriverFeatures, driverFeatureKeys } from '#frame/feature_flags/driver_features_constants.ts';
import { canadians, couriers, haulage } from './organizations.ts';

/**
 * Builds a table from organization id to the flags that are switched on for it. The haulier's set
 * is computed from the full list of keys, whereas the other two are spelled out on top of a common
 * base. A key added to the app with a default of false therefore reaches the haulier by itself,
 * unless specialFlags names it.
 */
export type Flags = Partial<DriverFeatureFlags>;

/** No feature for everybody: they restrict, serve one customer or one region, or are for developers. */
const specialFlags: readonly DriverFeatureKey[] = [
  'hasBackgroundUploader',
  'hasDebouncedUpdates',
  'hasDeviceRegionBasedDecimalSeparator',
  'hasDisableDriverAppHOSViolationWarningNotifications',
  'hasDisallowEditDrivingHosLogsToPcYm',
  'hasEUHoursLiveTacho',
  'hasForceManualLocationForDutyStatusChanges',
  'hasHosRestrictedTimeRemarkEditDriver',
  'hasLaunchDarklyDemoFeature',
  'hasOstrelCustomDutyStatusRemarks',
  'hasQuimblyCustomDutyStatusRemarks',
  'hasRovenhillFF',
  'hasSubOneMinuteSegmentFilterDisabled',
  'hasTractorTrailerPromptDisabled',
  'hasUseCommaAsDecimalSeparator',
  'navigationMountsPageHistory',
  'restartMobileAppSessionJS',
  'sendEldStateMachineValidationMetricsInW6',
  'shouldBindToKorvaneAgent',
  'testDevelopmentFlag',
];

/**
 * Sets plain true, so a flag whose value is an object can't go through here. That is why
 * hasStartLocationJobProcessingEnabled is written out below. A repeated key does no harm.
 */
function switchOn(keys: readonly DriverFeatureKey[]): Flags {
  return Object.fromEntries(keys.map((key) => [key, true]));
}

/**
 * The haulier doesn't use this list; the Canadians and the couriers build on it.
 */
const commonFlags: readonly DriverFeatureKey[] = [
  'hasAuthedActions',
  'hasConnectivityBanner',
  'hasDriverNewMessageDing',
  'hasDriverNewMessageToast',
  'hasOfflineCookieClear',
  'useSyncedClockInDriverApp',
];

/** A firm that is not named here has switched on none. */
export function makeDemoFlags(): Readonly<Record<number, Flags>> {
  // The strict comparison leaves out flags that are on by default as well as those whose default
  // is not a boolean.
  const everyFeature = driverFeatureKeys.filter(
    (key) => defaultDriverFeatures[key] === false && !specialFlags.includes(key),
  );
  // The spelled-out lists are not filtered by specialFlags. The couriers thus get
  // hasEUHoursLiveTacho and hasUseCommaAsDecimalSeparator, which the haulier's computed set
  // excludes.
  return {
    [haulage]: { ...switchOn(everyFeature), hasStartLocationJobProcessingEnabled: { enabled: true } },
    [canadians]: switchOn([
      ...commonFlags,
      // Tests read the first, the shipped app the second.
      'hasCanadaEldFeatures',
      'hasCanadaEldFeaturesTest',
      'hasAddNonCoreHoursToDailyNonResetHoursEnabled',
      'hasCanada24HourRuleEnabled',
      'hasCanadaCycle2Rule',
      'hasCanadaCycleChange',
      'hasCanadaHOSHistoricRulesetsEnabled',
      'hasEnableTeamDriverSwaps',
      'hasHosDailyOffDutyRule',
      'hasPersistIntermediateLogsEnabled',
      'hasRestModeScreen',
      'hasSafetyWebview',
      'hasShowDriverHosLogCycle',
      'hasShowLocationsUsingCanadaCitiesList',
      'hasSplitSleeperRulesEngineEnabled',
      'hasUseAutoDutyEventsForDriverPrompts',
      'useEldStateMachineW6',
    ]),
    [couriers]: switchOn([
      ...commonFlags,
      'hasEUHoursLiveTacho',
      'hasProfessionalMileageLogging',
      'hasUseCommaAsDecimalSeparator',
      'hasVideoReview',
    ]),
  };
}
