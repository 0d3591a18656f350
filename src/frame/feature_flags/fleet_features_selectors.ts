/*
 * Works out which fleet features are on. The backend's answer is picked out of a live
 * subscription, laid over the defaults and covered by this device's overrides, and the selectors
 * below read that merged record. Most of them test one key for strict true through a shared
 * factory, while a few combine several flags or add a permission from the permissions selectors.
 * With no answer yet, the defaults and overrides alone decide.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { FleetFeatureKey, FleetFeatures } from '#frame/feature_flags/fleet_features_constants.ts';
import { defaultFleetFeatures } from '#frame/feature_flags/fleet_features_constants.ts';
import {
  selectFleetHasAlertsReadPermissions,
  selectFleetViewerCanDriverMessageRead,
} from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/**
 * Undefined while the subscription has no entry, which the optional chaining here and in the next
 * selector lets through without throwing.
 */
export const selectFleetFeatureSubscription = createSelector(
  'selectFleetFeatureSubscription',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetFeatures?.value,
);

/**
 * The flags sit on the group's organization. If any step on the way is null or undefined, the
 * result is too, and spreading that in the merge adds nothing.
 */
export const selectFleetFeaturesSubscriptionResult = createSelector(
  'selectFleetFeaturesSubscriptionResult',
  selectFleetFeatureSubscription,
  (result) => result?.group?.organization,
);

/**
 * These live in the store slice and not in the subscription, so they hold even before the backend
 * has answered.
 */
export const selectFleetFeatureOverrides = createSelector(
  'selectFleetFeatureOverrides',
  selectState,
  ({ fleetFeatures }) => fleetFeatures.localOverrides,
);

/**
 * Later spreads win: default false, downloaded true and override false give false. A key
 * downloaded as null still replaces its default, which is why readers compare with true instead of
 * relying on the default.
 */
export const selectFleetAllFeatures = createSelector(
  'selectFleetAllFeatures',
  selectFleetFeaturesSubscriptionResult,
  selectFleetFeatureOverrides,
  (downloaded, overrides): FleetFeatures => ({ ...defaultFleetFeatures, ...downloaded, ...overrides }),
);

/** A feature that the backend answers with anything but true is off. */
function selectFeature(name: string, key: FleetFeatureKey) {
  // Null, undefined and truthy values other than true all become false, so callers get a real
  // boolean.
  return createSelector(name, selectFleetAllFeatures, (features) => features[key] === true);
}

/**
 * Needs the messaging flag, the permission to read driver messages, and no hasCMOnlyBundle. That
 * last flag is tested with !== true, so a null or missing value doesn't block messaging; only an
 * explicit true does.
 */
export const selectFleetHasMessaging = createSelector(
  'selectFleetHasMessaging',
  selectFleetAllFeatures,
  selectFleetViewerCanDriverMessageRead,
  (features, mayRead) => features.hasMobileAdminMessaging === true && features.hasCMOnlyBundle !== true && mayRead,
);

/**
 * The flag alone isn't enough. mayRead is already a boolean from the permissions side, so it needs
 * no comparison with true.
 */
export const selectFleetHasAlertsInbox = createSelector(
  'selectFleetHasAlertsInbox',
  selectFleetAllFeatures,
  selectFleetHasAlertsReadPermissions,
  (features, mayRead) => features.hasMobileAdminAlertsInbox === true && mayRead,
);

/** The installer is entered from the More page. */
export const selectFleetHasInstallerExperience = createSelector(
  'selectFleetHasInstallerExperience',
  selectFleetAllFeatures,
  (features) => features.hasMoreNavigation === true && features.hasInstallerExperience === true,
);

/**
 * Either flag opens the details. With the driver list on, the second flag makes no difference.
 */
export const selectFleetHasHosDetailsFromVehicleShow = createSelector(
  'selectFleetHasHosDetailsFromVehicleShow',
  selectFleetAllFeatures,
  (features) => features.hasHosDriverList === true || features.hasHosDetailsFromVehicleShow === true,
);

export const selectFleetHasMulticamAdminAppDisplay = selectFeature(
  'selectFleetHasMulticamAdminAppDisplay',
  'hasMulticamAdminAppDisplay',
);
/**
 * For a flag named Disabled, a missing or null value gives false, which means not disabled.
 */
export const selectFleetHasVexaForwardCollisionWarningDisabled = selectFeature(
  'selectFleetHasVexaForwardCollisionWarningDisabled',
  'hasVexaForwardCollisionWarningDisabled',
);
export const selectFleetHasAttachAudioToFrontFacing = selectFeature(
  'selectFleetHasAttachAudioToFrontFacing',
  'hasAttachAudioToFrontFacing',
);
export const selectFleetHasVexaDistractedDrivingDisabled = selectFeature(
  'selectFleetHasVexaDistractedDrivingDisabled',
  'hasVexaDistractedDrivingDisabled',
);
export const selectFleetHasDDDInwardFacingOnlyExperience = selectFeature(
  'selectFleetHasDDDInwardFacingOnlyExperience',
  'hasDDDInwardFacingOnlyExperience',
);
export const selectFleetHasSafetyEventManagement = selectFeature(
  'selectFleetHasSafetyEventManagement',
  'hasSafetyEventManagement',
);
export const selectFleetHasHarshEventGraph = selectFeature('selectFleetHasHarshEventGraph', 'hasHarshEventGraph');
export const selectFleetHasInstallerTachographSupport = selectFeature(
  'selectFleetHasInstallerTachographSupport',
  'hasInstallerTachographSupport',
);
export const selectFleetHasAtMentionFeature = selectFeature('selectFleetHasAtMentionFeature', 'hasAtMentionFeature');
/**
 * Checks its own key only. selectFleetHasInstallerExperience and the navigation flag it depends on
 * aren't consulted.
 */
export const selectFleetHasInstallerExperienceCableVerification = selectFeature(
  'selectFleetHasInstallerExperienceCableVerification',
  'hasInstallerExperienceCableVerification',
);
/**
 * This flag is also a condition of selectFleetHasInstallerExperience, so switching it off turns
 * that off as well.
 */
export const selectFleetHasMoreNavigation = selectFeature('selectFleetHasMoreNavigation', 'hasMoreNavigation');
export const selectFleetHasVinMutationDisabled = selectFeature(
  'selectFleetHasVinMutationDisabled',
  'hasInstallerVinMutationDisabled',
);
export const selectFleetHasInstallerTooltip = selectFeature('selectFleetHasInstallerTooltip', 'hasInstallerTooltip');
export const selectFleetInstallerRoleWithTagActivation = selectFeature(
  'selectFleetInstallerRoleWithTagActivation',
  'hasInstallerRoleWithTagActivation',
);
export const selectFleetHasPiiForwardBlurring = selectFeature(
  'selectFleetHasPiiForwardBlurring',
  'hasPiiForwardBlurring',
);
export const selectFleetHasPiiInwardBlurring = selectFeature('selectFleetHasPiiInwardBlurring', 'hasPiiInwardBlurring');
export const selectFleetHasShowUnblurredAssets = selectFeature(
  'selectFleetHasShowUnblurredAssets',
  'hasShowUnblurredAssets',
);
export const selectFleetHasUnblurredVideoDownloadOption = selectFeature(
  'selectFleetHasUnblurredVideoDownloadOption',
  'hasUnblurredVideoDownloadOption',
);
/**
 * Named like a permission but read from the features record, so it follows feature overrides and
 * not the permissions subscription.
 */
export const selectFleetViewerCanUnblurredVideoDownloadRead = selectFeature(
  'selectFleetViewerCanUnblurredVideoDownloadRead',
  'viewerCanUnblurredVideoDownloadRead',
);
export const selectFleetHasInstallerZulkSupport = selectFeature(
  'selectFleetHasInstallerZulkSupport',
  'hasInstallerZulkSuppot',
);
/**
 * The key is prefersGoogleMaps, which shares no prefix with the others.
 */
export const selectFleetHasGoogleMapsActionSheet = selectFeature(
  'selectFleetHasGoogleMapsActionSheet',
  'prefersGoogleMaps',
);
/**
 * True for the driver list flag alone, whereas selectFleetHasHosDetailsFromVehicleShow also
 * accepts its own flag.
 */
export const selectFleetHasHosDriversList = selectFeature('selectFleetHasHosDriversList', 'hasHosDriverList');
export const selectFleetHasHosDriversListDutyStatusFilters = selectFeature(
  'selectFleetHasHosDriversListDutyStatusFilters',
  'hasDriversListDutyStatusFilters',
);
export const selectFleetHasHosTooltipFF = selectFeature('selectFleetHasHosTooltipFF', 'hasHosTooltipFF');
export const selectFleetHasTripHistoryTooltipFF = selectFeature(
  'selectFleetHasTripHistoryTooltipFF',
  'hasTripHistoryTooltipFF',
);
export const selectFleetHasFaultCodes = selectFeature('selectFleetHasFaultCodes', 'hasFaultCodes');
export const selectFleetHasTripHistory = selectFeature('selectFleetHasTripHistory', 'hasTripHistory');
export const selectFleetHasTripHistoryDateSelection = selectFeature(
  'selectFleetHasTripHistoryDateSelection',
  'hasTripHistoryDateSelection',
);
export const selectFleetHasTripHistoryMapStops = selectFeature(
  'selectFleetHasTripHistoryMapStops',
  'hasTripHistoryMapStops',
);
export const selectFleetRiskFactorLabelGroups = selectFeature(
  'selectFleetRiskFactorLabelGroups',
  'hasRiskFactorLabelGroups',
);
/**
 * Independent of selectFleetHasMessaging: it can be true for a user who may not read messages.
 */
export const selectFleetHasMessagesPushNotifications = selectFeature(
  'selectFleetHasMessagesPushNotifications',
  'hasMessagesPushNotifications',
);
