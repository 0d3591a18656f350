/*
 * Turns the driver's feature flag slice of the store into selectors the app can ask one question
 * at a time. Data flows from the slice to its two layers, the backend's flags and this device's
 * overrides, then into a single merged record laid over the defaults, and almost all the later
 * selectors start from that record. Two local factories build most of them: one hands a flag's
 * value on as it is, the other reduces a record with an enabled field to a boolean. The selectors
 * are built while the module loads, so each must be declared below the ones it takes as input.
 */
import { isTestEnv } from '#core/build/test_env.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { DriverFeatureFlags, DriverFeatureKey } from '#frame/feature_flags/driver_features_constants.ts';
import { defaultDriverFeatures } from '#frame/feature_flags/driver_features_constants.ts';

/**
 * Root of the driver chain. Both layers are split off from here, and
 * selectDriverPersistableFeatures hands out the same slice whole.
 */
export const selectDriverFeatureState = createSelector(
  'selectDriverFeatureState',
  selectState,
  (state) => state.driverFeatures,
);

/**
 * The middle layer of the merge. The initial state fills it with the defaults, so it can be spread
 * and read before the backend has answered.
 */
export const selectDriverFeatureStateFeatures = createSelector(
  'selectDriverFeatureStateFeatures',
  selectDriverFeatureState,
  (state) => state.featureFlags,
);

/**
 * The top layer of the merge, holding just the keys that were overridden. The spread goes by
 * whether a key is present, not by whether its value is truthy: with a default of false, a backend
 * value of true and an override of false, the merged flag is false. An empty object changes
 * nothing.
 */
export const selectDriverFeatureOverrides = createSelector(
  'selectDriverFeatureOverrides',
  selectDriverFeatureState,
  (state) => state.localOverrides,
);

/** What counts: a device's override beats the backend's value, which beats the default. */
export const selectDriverAllFeatures = createSelector(
  'selectDriverAllFeatures',
  selectDriverFeatureStateFeatures,
  selectDriverFeatureOverrides,
  (featureFlags, localOverrides): DriverFeatureFlags => ({
    ...defaultDriverFeatures,
    ...featureFlags,
    ...localOverrides,
  }),
);

/** The backend is told these names. A flag whose value is a record always counts as on. */
export const selectDriverEnabledFeatures = createSelector(
  'selectDriverEnabledFeatures',
  selectDriverAllFeatures,
  (features): readonly string[] =>
    Object.entries(features)
      .filter(([, value]) => Boolean(value))
      .map(([key]) => key),
);

/**
 * Builds a selector for one key of the merged record, so defaults and overrides are already
 * accounted for. The type parameter K ties the result to that key's own type instead of the union
 * of all flag types. The name is passed separately and nothing checks it against the key, so keep
 * it equal to the exported constant by hand.
 */
function selectFlag<K extends DriverFeatureKey>(name: string, key: K) {
  // The value is passed on without conversion. A flag whose value is a record would come out as an
  // object, truthy even when its enabled field is false; such flags go through selectEnabledField.
  return createSelector(name, selectDriverAllFeatures, (features) => features[key]);
}

/**
 * For flags whose value is a record with an enabled field. The key is limited to these four names,
 * so another record flag has to be added to the union before it can be read this way. The result
 * is a strict boolean, unlike that of selectFlag.
 */
function selectEnabledField(
  name: string,
  key:
    | 'useRuleRangesV1'
    | 'useSevenDayRangeForEldTransfer'
    | 'hasStartLocationJobProcessingEnabled'
    | 'hasSwitchEldIdByOemType',
) {
  // With { enabled: true } this gives true, and with { enabled: false } it gives false, although
  // selectDriverEnabledFeatures still lists the second flag, because it tests the record itself
  // and not the field.
  return createSelector(name, selectDriverAllFeatures, (features) => {
    // Kept in a local so that the checks below narrow its type before the field is read.
    const flag = features[key];
    // typeof null is also 'object', so without the null check a null flag would throw on .enabled.
    // A bare true is not an object and therefore yields false.
    return typeof flag === 'object' && flag !== null && Boolean(flag.enabled);
  });
}

/**
 * Reads the record's enabled field alone. The flag about the legacy rule ranges,
 * selectDriverShouldDeprecateRuleRangesLegacy, is a separate plain flag, and neither selector
 * consults the other.
 */
export const selectDriverUseRuleRangesV1 = selectEnabledField('selectDriverUseRuleRangesV1', 'useRuleRangesV1');
/**
 * The selector speaks of days and transfer logs while the key speaks of a day range and ELD
 * transfer. Search for the key to find the flag's default, and for the constant to find its
 * readers.
 */
export const selectDriverUseSevenDaysForTransferLogs = selectEnabledField(
  'selectDriverUseSevenDaysForTransferLogs',
  'useSevenDayRangeForEldTransfer',
);
/**
 * The key ends in Enabled, yet its value is a record with a field of that name. Reading it with
 * selectFlag would return the object instead of a boolean.
 */
export const selectDriverHasStartLocationJobProcessingEnabled = selectEnabledField(
  'selectDriverHasStartLocationJobProcessingEnabled',
  'hasStartLocationJobProcessingEnabled',
);
/**
 * A null or absent record gives false, so callers need no check of their own.
 */
export const selectDriverHasSwitchEldIdByOemType = selectEnabledField(
  'selectDriverHasSwitchEldIdByOemType',
  'hasSwitchEldIdByOemType',
);

/** 0 is no limit. */
export const selectDriverMaxDriverAppSessionInHours = createSelector(
  'selectDriverMaxDriverAppSessionInHours',
  selectDriverAllFeatures,
  ({ maxDriverAppSessionInHours: limit }) => (typeof limit === 'object' && limit !== null ? limit.float64 : 0),
);

/** Shipped apps go by the flag with "Test" in its name. */
export const selectDriverHasCanadaEld = createSelector(
  'selectDriverHasCanadaEld',
  selectDriverAllFeatures,
  (features) => (isTestEnv() ? features.hasCanadaEldFeatures : features.hasCanadaEldFeaturesTest),
);

/**
 * One phase is enough. The || chain yields the first truthy value, or phase 3's value if none is
 * truthy: false, true, false stops at phase 2 with true. A further phase would have to be added to
 * this chain to count.
 */
export const selectDriverHasWizards = createSelector(
  'selectDriverHasWizards',
  selectDriverAllFeatures,
  (features) => features.hasWizardsPhase1 || features.hasWizardsPhase2 || features.hasWizardsPhase3,
);

/**
 * Bound to the V2 key, a suffix the selector's name doesn't show. Callers stay unchanged if the
 * key is replaced here.
 */
export const selectDriverCanHandleSixMonthsOfCarrierEdits = selectFlag(
  'selectDriverCanHandleSixMonthsOfCarrierEdits',
  'hasDriverCanHandleSixMonthsOfCarrierEditsV2',
);
export const selectDriverCanOnlyClaimBigDayExemptionOncePerCycle = selectFlag(
  'selectDriverCanOnlyClaimBigDayExemptionOncePerCycle',
  'hasDriverCanOnlyClaimBigDayExemptionOncePerCycleEnabled',
);
export const selectDriverHasAddNonCoreHoursToDailyNonResetHoursEnabled = selectFlag(
  'selectDriverHasAddNonCoreHoursToDailyNonResetHoursEnabled',
  'hasAddNonCoreHoursToDailyNonResetHoursEnabled',
);
export const selectDriverHasAssignmentsPage = selectFlag('selectDriverHasAssignmentsPage', 'hasAssignmentsPage');
export const selectDriverHasAuthedActions = selectFlag('selectDriverHasAuthedActions', 'hasAuthedActions');
export const selectDriverHasBackendSignoutFromVehicleOffDuty = selectFlag(
  'selectDriverHasBackendSignoutFromVehicleOffDuty',
  'hasBackendSignoutFromVehicleOffDuty',
);
/**
 * Trailer and vehicle search are switched by separate keys, so one can be on while the other is
 * off.
 */
export const selectDriverHasBackendTrailerSearch = selectFlag(
  'selectDriverHasBackendTrailerSearch',
  'hasBackendTrailerSearch',
);
export const selectDriverHasBackendVehicleSearch = selectFlag(
  'selectDriverHasBackendVehicleSearch',
  'hasBackendVehicleSearch',
);
export const selectDriverHasBackgroundUploader = selectFlag(
  'selectDriverHasBackgroundUploader',
  'hasBackgroundUploader',
);
export const selectDriverHasCaliforniaMealbreakRestbreakEnabled = selectFlag(
  'selectDriverHasCaliforniaMealbreakRestbreakEnabled',
  'hasCaliforniaMealbreakRestbreakEnabled',
);
/**
 * The selector says Break where the key says Rule. An override has to be set under the key, since
 * the merge knows nothing of selector names.
 */
export const selectDriverHasCanada24HourBreakEnabled = selectFlag(
  'selectDriverHasCanada24HourBreakEnabled',
  'hasCanada24HourRuleEnabled',
);
/**
 * Independent of the cycle change flag below: neither selector looks at the other's key, so a
 * caller that needs both must ask for both.
 */
export const selectDriverHasCanadaCycle2RuleEnabled = selectFlag(
  'selectDriverHasCanadaCycle2RuleEnabled',
  'hasCanadaCycle2Rule',
);
export const selectDriverHasCanadaCycleChangeEnabled = selectFlag(
  'selectDriverHasCanadaCycleChangeEnabled',
  'hasCanadaCycleChange',
);
export const selectDriverHasCanadaHOSHistoricRulesetsEnabled = selectFlag(
  'selectDriverHasCanadaHOSHistoricRulesetsEnabled',
  'hasCanadaHOSHistoricRulesetsEnabled',
);
export const selectDriverHasCoPilotLinkEnabled = selectFlag(
  'selectDriverHasCoPilotLinkEnabled',
  'hasCoPilotLinkEnabled',
);
export const selectDriverHasConnectivityBanner = selectFlag(
  'selectDriverHasConnectivityBanner',
  'hasConnectivityBanner',
);
export const selectDriverHasCreateTrailerWithLicensePlate = selectFlag(
  'selectDriverHasCreateTrailerWithLicensePlate',
  'hasCreateTrailerWithLicensePlate',
);
export const selectDriverHasDebouncedUpdates = selectFlag('selectDriverHasDebouncedUpdates', 'hasDebouncedUpdates');
/**
 * Read separately from selectDriverHasUseCommaAsDecimalSeparator. Both can be true at once, and no
 * precedence between them is settled here.
 */
export const selectDriverHasDeviceRegionBasedDecimalSeparator = selectFlag(
  'selectDriverHasDeviceRegionBasedDecimalSeparator',
  'hasDeviceRegionBasedDecimalSeparator',
);
/**
 * Phrased in the negative and passed on without inversion: true is the disabling value. Negate it
 * at the call site when asking whether the warnings are wanted.
 */
export const selectDriverHasDisableDriverAppHOSViolationWarningNotifications = selectFlag(
  'selectDriverHasDisableDriverAppHOSViolationWarningNotifications',
  'hasDisableDriverAppHOSViolationWarningNotifications',
);
export const selectDriverHasDisallowEditDrivingHosLogsToPcYm = selectFlag(
  'selectDriverHasDisallowEditDrivingHosLogsToPcYm',
  'hasDisallowEditDrivingHosLogsToPcYm',
);
export const selectDriverHasDispatchMobileOutOfSequenceArrivalAlert = selectFlag(
  'selectDriverHasDispatchMobileOutOfSequenceArrivalAlert',
  'hasDispatchMobileOutOfSequenceArrivalAlert',
);
export const selectDriverHasDocumentBarcodeField = selectFlag(
  'selectDriverHasDocumentBarcodeField',
  'hasDocumentBarcodeField',
);
export const selectDriverHasDocumentConditionalFields = selectFlag(
  'selectDriverHasDocumentConditionalFields',
  'hasDocumentConditionalFields',
);
/**
 * The key ends in CustomName, not CustomNaming.
 */
export const selectDriverHasDocumentCustomNaming = selectFlag(
  'selectDriverHasDocumentCustomNaming',
  'hasDocumentCustomName',
);
export const selectDriverHasDocumentsCreateDocumentPlusSignEnabled = selectFlag(
  'selectDriverHasDocumentsCreateDocumentPlusSignEnabled',
  'hasDocumentsCreateDocumentPlusSign',
);
export const selectDriverHasEUHoursLiveTacho = selectFlag('selectDriverHasEUHoursLiveTacho', 'hasEUHoursLiveTacho');
export const selectDriverHasEnableEditingPreviouslyUnassignedTime = selectFlag(
  'selectDriverHasEnableEditingPreviouslyUnassignedTime',
  'hasEnableEditingPreviouslyUnassignedTime',
);
export const selectDriverHasEnableTeamDriverSwaps = selectFlag(
  'selectDriverHasEnableTeamDriverSwaps',
  'hasEnableTeamDriverSwaps',
);
export const selectDriverHasExplicitRouteEnd = selectFlag('selectDriverHasExplicitRouteEnd', 'hasExplicitRouteEnd');
export const selectDriverHasForceManualLocationForDutyStatusChanges = selectFlag(
  'selectDriverHasForceManualLocationForDutyStatusChanges',
  'hasForceManualLocationForDutyStatusChanges',
);
export const selectDriverHasHosAutoDutyStatusAudioAlert = selectFlag(
  'selectDriverHasHosAutoDutyStatusAudioAlert',
  'hasHosAutoDutyStatusAudioAlert',
);
export const selectDriverHasHosRestrictedTimeRemarkEditDriver = selectFlag(
  'selectDriverHasHosRestrictedTimeRemarkEditDriver',
  'hasHosRestrictedTimeRemarkEditDriver',
);
export const selectDriverHasHosRoadsideInspectionLockScreen = selectFlag(
  'selectDriverHasHosRoadsideInspectionLockScreen',
  'hasHosRoadsideInspectionLockScreen',
);
export const selectDriverHasHotspotHalfGigThreshold = selectFlag(
  'selectDriverHasHotspotHalfGigThreshold',
  'hasHotspotHalfGigThreshold',
);
export const selectDriverHasIndependentDriveShiftClocks = selectFlag(
  'selectDriverHasIndependentDriveShiftClocks',
  'hasIndependentDriveShiftClocks',
);
export const selectDriverHasLibcWebviewFix = selectFlag('selectDriverHasLibcWebviewFix', 'hasLibcWebviewFix');
export const selectDriverHasLocationEditAndPrompt = selectFlag(
  'selectDriverHasLocationEditAndPrompt',
  'hasLocationEditAndPrompt',
);
export const selectDriverHasMobileCustomDriverAppTiles = selectFlag(
  'selectDriverHasMobileCustomDriverAppTiles',
  'hasMobileCustomDriverAppTiles',
);
export const selectDriverHasMobileRouteListCalendarPage = selectFlag(
  'selectDriverHasMobileRouteListCalendarPage',
  'hasMobileRouteListCalendarPage',
);
export const selectDriverHasMobileUpdateNotifications = selectFlag(
  'selectDriverHasMobileUpdateNotifications',
  'hasMobileUpdateNotifications',
);
/**
 * The key carries an extra Driver, as does the toast's below. Sound and toast are two flags, and
 * turning one on leaves the other as it was.
 */
export const selectDriverHasNewMessageDing = selectFlag('selectDriverHasNewMessageDing', 'hasDriverNewMessageDing');
export const selectDriverHasNewMessageToast = selectFlag('selectDriverHasNewMessageToast', 'hasDriverNewMessageToast');
export const selectDriverHasOfflineCookieClear = selectFlag(
  'selectDriverHasOfflineCookieClear',
  'hasOfflineCookieClear',
);
export const selectDriverHasPersistIntermediateLogsEnabled = selectFlag(
  'selectDriverHasPersistIntermediateLogsEnabled',
  'hasPersistIntermediateLogsEnabled',
);
export const selectDriverHasProfessionalMileageLogging = selectFlag(
  'selectDriverHasProfessionalMileageLogging',
  'hasProfessionalMileageLogging',
);
export const selectDriverHasRestModeScreen = selectFlag('selectDriverHasRestModeScreen', 'hasRestModeScreen');
/**
 * The key has no "has" prefix, so a search for flags by that prefix misses it.
 */
export const selectDriverHasRestartMobileAppSessionJS = selectFlag(
  'selectDriverHasRestartMobileAppSessionJS',
  'restartMobileAppSessionJS',
);
export const selectDriverHasReturnToIntrastateAfterCycleResetEnabled = selectFlag(
  'selectDriverHasReturnToIntrastateAfterCycleResetEnabled',
  'hasReturnToIntrastateAfterCycleResetEnabled',
);
export const selectDriverHasReviewOnDutyUnassignedSegments = selectFlag(
  'selectDriverHasReviewOnDutyUnassignedSegments',
  'hasReviewOnDutyUnassignedSegments',
);
export const selectDriverHasRovenhillFF = selectFlag('selectDriverHasRovenhillFF', 'hasRovenhillFF');
export const selectDriverHasSafetyWebview = selectFlag('selectDriverHasSafetyWebview', 'hasSafetyWebview');
export const selectDriverHasScannedDocumentField = selectFlag(
  'selectDriverHasScannedDocumentField',
  'hasScannedDocumentField',
);
/**
 * The key is hasDriverScoreDashboard, with Driver after the prefix.
 */
export const selectDriverHasScoreDashboard = selectFlag('selectDriverHasScoreDashboard', 'hasDriverScoreDashboard');
export const selectDriverHasSelectivelyPerformMinutelyEldCalculationsInW6 = selectFlag(
  'selectDriverHasSelectivelyPerformMinutelyEldCalculationsInW6',
  'hasSelectivelyPerformMinutelyEldCalculationsInW6',
);
export const selectDriverHasSeparateDrivingLogsByTypeOnDriverApp = selectFlag(
  'selectDriverHasSeparateDrivingLogsByTypeOnDriverApp',
  'hasSeparateDrivingLogsByTypeOnDriverApp',
);
export const selectDriverHasShiftBasedBigDayExemptionEnabled = selectFlag(
  'selectDriverHasShiftBasedBigDayExemptionEnabled',
  'hasShiftBasedBigDayExemptionEnabled',
);
export const selectDriverHasShowDriverHosLogCycle = selectFlag(
  'selectDriverHasShowDriverHosLogCycle',
  'hasShowDriverHosLogCycle',
);
export const selectDriverHasShowLocationsUsingCanadaCitiesListEnabled = selectFlag(
  'selectDriverHasShowLocationsUsingCanadaCitiesListEnabled',
  'hasShowLocationsUsingCanadaCitiesList',
);
/**
 * The lower-case h in the constant is repeated in the name string. Changing the spelling means
 * changing both, along with the imports.
 */
export const selectDriverhasSuggestedVehiclesListPhase1 = selectFlag(
  'selectDriverhasSuggestedVehiclesListPhase1',
  'hasSuggestedVehiclesListPhase1',
);
export const selectDriverHasShowOemVehiclesMobile = selectFlag(
  'selectDriverHasShowOemVehiclesMobile',
  'hasShowOemVehiclesMobile',
);
export const selectDriverHasShowQueuedCarrierEditsInfoInDriverApp = selectFlag(
  'selectDriverHasShowQueuedCarrierEditsInfoInDriverApp',
  'hasShowQueuedCarrierEditsInfoInDriverApp',
);
export const selectDriverHasSplitSleeperRulesEngineEnabled = selectFlag(
  'selectDriverHasSplitSleeperRulesEngineEnabled',
  'hasSplitSleeperRulesEngineEnabled',
);
export const selectDriverHasStopArrivalNotifications = selectFlag(
  'selectDriverHasStopArrivalNotifications',
  'hasStopArrivalNotifications',
);
/**
 * True means that the filter is disabled. The value isn't inverted here, so a falsy flag stands
 * for the filter being left in place.
 */
export const selectDriverHasSubOneMinuteSegmentFilterDisabled = selectFlag(
  'selectDriverHasSubOneMinuteSegmentFilterDisabled',
  'hasSubOneMinuteSegmentFilterDisabled',
);
/**
 * Another flag with a negative sense: true disables the prompt.
 */
export const selectDriverHasTractorTrailerPromptDisabled = selectFlag(
  'selectDriverHasTractorTrailerPromptDisabled',
  'hasTractorTrailerPromptDisabled',
);
/**
 * Doesn't check hasUsShortHaulEnabled. If that flag is false and this one true, this selector
 * still gives true.
 */
export const selectDriverHasUsShortHaulAutoRerunEnabled = selectFlag(
  'selectDriverHasUsShortHaulAutoRerunEnabled',
  'hasUsShortHaulAutoRerunEnabled',
);
export const selectDriverHasUsShortHaulEnabled = selectFlag(
  'selectDriverHasUsShortHaulEnabled',
  'hasUsShortHaulEnabled',
);
export const selectDriverHasUseAutoDutyEventsForDriverPrompts = selectFlag(
  'selectDriverHasUseAutoDutyEventsForDriverPrompts',
  'hasUseAutoDutyEventsForDriverPrompts',
);
export const selectDriverHasUseCommaAsDecimalSeparator = selectFlag(
  'selectDriverHasUseCommaAsDecimalSeparator',
  'hasUseCommaAsDecimalSeparator',
);
export const selectDriverHasUseDriverMediaUploadQueue = selectFlag(
  'selectDriverHasUseDriverMediaUploadQueue',
  'hasUseDriverMediaUploadQueue',
);
export const selectDriverHasUtilityExemption = selectFlag('selectDriverHasUtilityExemption', 'hasUtilityExemption');
export const selectDriverHasVideoReview = selectFlag('selectDriverHasVideoReview', 'hasVideoReview');
/**
 * Phase 3 alone. selectDriverHasWizards is also true for phase 1 or 2, so it can't stand in for
 * this one.
 */
export const selectDriverHasWizardsPhase3 = selectFlag('selectDriverHasWizardsPhase3', 'hasWizardsPhase3');
/**
 * ForOrg is only in the selector's name. The value comes from the same merged record as the other
 * flags, and a device's override changes it too.
 */
export const selectDriverHosFeatureDutyStatusWaitingTimeEnabledForOrg = selectFlag(
  'selectDriverHosFeatureDutyStatusWaitingTimeEnabledForOrg',
  'hasHosDutyStatusWaitingTime',
);
/**
 * The two custom remark flags, this and the next, have a key each and can both be on.
 */
export const selectDriverHosFeatureHasOstrelCustomDutyStatusRemarks = selectFlag(
  'selectDriverHosFeatureHasOstrelCustomDutyStatusRemarks',
  'hasOstrelCustomDutyStatusRemarks',
);
export const selectDriverHosFeatureHasQuimblyCustomDutyStatusRemarks = selectFlag(
  'selectDriverHosFeatureHasQuimblyCustomDutyStatusRemarks',
  'hasQuimblyCustomDutyStatusRemarks',
);
export const selectDriverNavigationMountsPageHistory = selectFlag(
  'selectDriverNavigationMountsPageHistory',
  'navigationMountsPageHistory',
);
/**
 * Read on its own, without regard to useEldStateMachineW6.
 */
export const selectDriverSendEldStateMachineValidationMetricsInW6 = selectFlag(
  'selectDriverSendEldStateMachineValidationMetricsInW6',
  'sendEldStateMachineValidationMetricsInW6',
);
export const selectDriverShouldBindToKorvaneAgent = selectFlag(
  'selectDriverShouldBindToKorvaneAgent',
  'shouldBindToKorvaneAgent',
);
/**
 * A plain flag, unlike useRuleRangesV1, so its value is passed on as it is.
 */
export const selectDriverShouldDeprecateRuleRangesLegacy = selectFlag(
  'selectDriverShouldDeprecateRuleRangesLegacy',
  'shouldDeprecateRuleRangesLegacy',
);
export const selectDriverUseBulkCertifyDriverHosChartsEndpoint = selectFlag(
  'selectDriverUseBulkCertifyDriverHosChartsEndpoint',
  'useBulkCertifyDriverHosChartsEndpoint',
);
export const selectDriverUseEcuSpeedForAutoDuty = selectFlag(
  'selectDriverUseEcuSpeedForAutoDuty',
  'useEcuSpeedForAutoDuty',
);
export const selectDriverUseEldStateMachineW6 = selectFlag('selectDriverUseEldStateMachineW6', 'useEldStateMachineW6');
export const selectDriverUseSyncedClockInDriverApp = selectFlag(
  'selectDriverUseSyncedClockInDriverApp',
  'useSyncedClockInDriverApp',
);
export const selectDriverUseWebviewHosCalculations = selectFlag(
  'selectDriverUseWebviewHosCalculations',
  'useWebviewHosCalculations',
);

/**
 * Hands out the slice itself, with localOverrides and featureFlags still apart and the defaults
 * not laid beneath. Merging the two here would lose which values came from the device and which
 * from the backend. A field added to the slice is included without a change to this selector.
 */
export const selectDriverPersistableFeatures = createSelector(
  'selectDriverPersistableFeatures',
  selectDriverFeatureState,
  (features) => features,
);
