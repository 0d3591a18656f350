/**
 * Holds the driver app's flags with their defaults and derives the types from that one table. The
 * keys of the table become DriverFeatureKey, and each key has a boolean value unless RecordFlags
 * gives it a record. To add a boolean flag, an entry in the table is enough; a flag with a record
 * needs a line in RecordFlags too. The table's order matters, since it is also the order in which
 * enabled flags are listed, while the exported keys are sorted apart from it.
 */
interface EnabledRecord {
  /**
   * The record is an object and so truthy even when this is false. Code has to read this field and
   * not test the flag itself: { enabled: false } would pass a plain if.
   */
  readonly enabled: boolean;
}

/** Hours; 0 is no limit. */
interface NumberRecord {
  /**
   * Fractions are allowed: 12.5 means twelve and a half hours.
   */
  readonly float64: number;
}

/** The flags whose value is a record. An override from the devtools replaces the record by a boolean. */
interface RecordFlags {
  /**
   * Both shapes have to be handled wherever such a flag is read. After an override with true there
   * is no enabled field left to read, since overrides are laid over the flags key by key and the
   * record isn't merged.
   */
  readonly useRuleRangesV1: EnabledRecord | boolean;
  readonly useSevenDayRangeForEldTransfer: EnabledRecord | boolean;
  /**
   * A boolean here carries no number of hours, so a reader has to check for the record before it
   * uses float64.
   */
  readonly maxDriverAppSessionInHours: NumberRecord | boolean;
  readonly hasStartLocationJobProcessingEnabled: EnabledRecord | boolean;
  readonly hasSwitchEldIdByOemType: EnabledRecord | boolean;
}

/**
 * Taken from the table and not written out, so a key that is renamed or removed there stops
 * compiling wherever its old name is typed as a DriverFeatureKey. The table itself has no type
 * annotation: DriverFeatureFlags is built from its keys, and annotating it with that type would be
 * circular.
 */
export type DriverFeatureKey = keyof typeof defaults;

/** What the driver app may do, by name. The backend can send flags that this version doesn't know. */
export type DriverFeatureFlags = RecordFlags & Readonly<Record<Exclude<DriverFeatureKey, keyof RecordFlags>, boolean>>;

/** The order is that of the list of enabled flags that the backend is sent. */
const defaults = {
  testDevelopmentFlag: false,
  useRuleRangesV1: { enabled: true },
  useSevenDayRangeForEldTransfer: { enabled: false },
  maxDriverAppSessionInHours: { float64: 0 },
  hasStartLocationJobProcessingEnabled: { enabled: false },
  hasSwitchEldIdByOemType: { enabled: false },
  hasAddNonCoreHoursToDailyNonResetHoursEnabled: false,
  hasOstrelCustomDutyStatusRemarks: false,
  hasAssetDvir: false,
  hasAssignmentsPage: true,
  hasAuthedActions: false,
  hasBackendSignoutFromVehicleOffDuty: false,
  hasBackendTrailerSearch: false,
  hasBackendVehicleSearch: true,
  hasBackgroundUploader: false,
  hasCaliforniaMealbreakRestbreakEnabled: false,
  hasCanada24HourRuleEnabled: false,
  hasCanadaCycle2Rule: false,
  hasCanadaCycleChange: false,
  hasCanadaEldFeatures: false,
  hasCanadaEldFeaturesTest: false,
  hasCanadaHOSHistoricRulesetsEnabled: false,
  hasCoPilotLinkEnabled: false,
  hasConnectivityBanner: false,
  hasCreateTrailerWithLicensePlate: false,
  hasDebouncedUpdates: false,
  hasQuimblyCustomDutyStatusRemarks: false,
  hasDeviceRegionBasedDecimalSeparator: false,
  hasDisableDriverAppHOSViolationWarningNotifications: false,
  hasDisallowEditDrivingHosLogsToPcYm: false,
  hasDispatchMobileOutOfSequenceArrivalAlert: false,
  hasDocumentBarcodeField: false,
  hasDocumentConditionalFields: false,
  hasDocumentCustomName: false,
  hasDocumentsCreateDocumentPlusSign: false,
  hasDriverCanHandleSixMonthsOfCarrierEditsV2: false,
  hasDriverCanOnlyClaimBigDayExemptionOncePerCycleEnabled: false,
  hasDriverDocumentRequiredFields: false,
  hasDriverDocumentSignatureField: false,
  hasDriverNewMessageDing: false,
  hasDriverNewMessageToast: false,
  hasDriverScoreDashboard: false,
  hasEUHoursLiveTacho: false,
  hasEnableEditingPreviouslyUnassignedTime: false,
  hasEnableTeamDriverSwaps: false,
  hasExplicitRouteEnd: false,
  hasRovenhillFF: false,
  hasForceManualLocationForDutyStatusChanges: false,
  hasHosAutoDutyStatusAudioAlert: false,
  hasHosDailyOffDutyRule: false,
  hasHosDutyStatusWaitingTime: false,
  hasHosRestrictedTimeRemarkEditDriver: false,
  hasHosRoadsideInspectionLockScreen: false,
  hasHotspotHalfGigThreshold: false,
  hasIndependentDriveShiftClocks: false,
  hasLaunchDarklyDemoFeature: false,
  hasLibcWebviewFix: false,
  hasLocationEditAndPrompt: false,
  hasMobileCustomDriverAppTiles: false,
  hasMobileDatadogInstrumentation: false,
  hasMobileDatadogInstrumentationOrgTag: false,
  hasMobileRouteListCalendarPage: false,
  hasMobileUpdateNotifications: false,
  hasOfflineCookieClear: false,
  hasPersistIntermediateLogsEnabled: false,
  hasPersistentDutyStatus: false,
  hasProfessionalMileageLogging: false,
  hasRestModeScreen: false,
  hasReturnToIntrastateAfterCycleResetEnabled: false,
  hasReviewOnDutyUnassignedSegments: false,
  hasSafetyWebview: false,
  hasScannedDocumentField: false,
  hasSelectivelyPerformMinutelyEldCalculationsInW6: true,
  hasSeparateDrivingLogsByTypeOnDriverApp: false,
  hasShiftBasedAdverseDrivingExemption: false,
  hasShiftBasedBigDayExemptionEnabled: false,
  hasShowDriverHosLogCycle: false,
  hasShowLocationsUsingCanadaCitiesList: false,
  hasShowOemVehiclesMobile: true,
  hasShowQueuedCarrierEditsInfoInDriverApp: false,
  hasSplitSleeperRulesEngineEnabled: false,
  hasStopArrivalNotifications: false,
  hasSubOneMinuteSegmentFilterDisabled: false,
  hasSuggestedVehiclesListPhase1: false,
  hasTeamDrivingPersistentDutyStatus: false,
  hasTractorTrailerPromptDisabled: false,
  hasUsShortHaulActivityIndicator: false,
  hasUsShortHaulAutoRerunEnabled: false,
  hasUsShortHaulEnabled: false,
  hasUseAutoDutyEventsForDriverPrompts: false,
  hasUseCommaAsDecimalSeparator: false,
  hasUseDriverMediaUploadQueue: false,
  hasUtilityExemption: false,
  hasVideoReview: false,
  hasWizardsPhase1: false,
  hasWizardsPhase2: true,
  hasWizardsPhase3: false,
  navigationMountsPageHistory: false,
  restartMobileAppSessionJS: false,
  sendEldStateMachineValidationMetricsInW6: false,
  shouldBindToKorvaneAgent: false,
  shouldDeprecateRuleRangesLegacy: false,
  useBulkCertifyDriverHosChartsEndpoint: true,
  useDutyStatusChangeAutoFetchLocation: false,
  useEcuSpeedForAutoDuty: false,
  useEldStateMachineW6: false,
  useOfflineReverseGeolocation: false,
  useSyncedClockInDriverApp: false,
  useWebviewHosCalculations: false,
};

/**
 * This assignment is where the compiler holds the table against the flag types. A record under a
 * key that RecordFlags doesn't list fails here, because a boolean is expected for it. It is the
 * same object as the table, not a copy, so it must not be changed in place.
 */
export const defaultDriverFeatures: DriverFeatureFlags = defaults;

/** In plain character order, as the devtools list them. */
export const driverFeatureKeys = Object.keys(defaults).sort() as readonly DriverFeatureKey[];
