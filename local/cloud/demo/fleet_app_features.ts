/** Which of the fleet app's features each organization has. */
import type { FleetFeatureKey, FleetFeatures } from '#frame/feature_flags/fleet_features_constants.ts';
import { fleetFeatureKeys } from '#frame/feature_flags/fleet_features_constants.ts';
import { makeTable } from '../records.ts';
import type { DashcamLens } from '../vehicle_details/dashcam_stills.ts';
import { couriers, foods, haulage, organizations, smallFirm } from './organizations.ts';

interface FleetAppSetup {
  /** The organization's. */
  readonly id: number;
  readonly features: Partial<FleetFeatures>;
}

/** Features that take something away, or are for the maker's own trials. */
const restricting: readonly FleetFeatureKey[] = [
  'hasCMOnlyBundle',
  'hasDDDInwardFacingOnlyExperience',
  'hasInstallerVinMutationDisabled',
  'hasLaunchDarklyDemoFeature',
  'hasPiiForwardBlurring',
  'hasPiiInwardBlurring',
  'hasVexaDistractedDrivingDisabled',
  'hasVexaForwardCollisionWarningDisabled',
  'prefersGoogleMaps',
  'testDevelopmentFlag',
];

export const fleetAppSetups = makeTable<FleetAppSetup>('set-up of the fleet app', () => {
  const usual = Object.fromEntries(fleetFeatureKeys.map((key) => [key, !restricting.includes(key)]));
  const special: Readonly<Record<number, Partial<FleetFeatures>>> = {
    // The map alone.
    [smallFirm]: {},
    [haulage]: { ...usual, hasDDDInwardFacingOnlyExperience: true },
    // Shows nobody a face or a number plate.
    [couriers]: {
      ...usual,
      // Its tooltip leads to a list of drivers that a European organization doesn't have.
      hasHosTooltipFF: false,
      hasPiiForwardBlurring: true,
      hasPiiInwardBlurring: true,
      hasShowUnblurredAssets: false,
      hasUnblurredVideoDownloadOption: false,
    },
    [foods]: { ...usual, hasMessagesPushNotifications: false },
  };
  return organizations.all().map(({ id }) => ({ id, features: special[id] ?? usual }));
});

export function blursLens(organizationId: number, lens: DashcamLens): boolean {
  const feature = lens === 'forward' ? 'hasPiiForwardBlurring' : 'hasPiiInwardBlurring';
  return fleetAppSetups.find(organizationId)?.features[feature] === true;
}
