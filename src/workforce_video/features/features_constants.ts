import { isDevBundle } from '#core/build/build_info.ts';

/** What an organization has switched on, until the backend has said otherwise. */
export const workforceVideoFeaturesInitial = {
  hasActivityFilterCards: false,
  hasActivityPage: true,
  hasAddCameras: false,
  /** Activity can be searched by the colors of a person's clothes. */
  hasAppearanceSearch: false,
  /** Stills come from the cloud first, and from the site's gateway only where that fails. */
  hasBackendStills: true,
  hasBitrateSelection: true,
  hasLowresHistorical: false,
  hasSeamlessScrubbing: false,
};

export type WorkforceVideoFeatures = Readonly<typeof workforceVideoFeaturesInitial>;

export const workforceVideoFeaturesDevOverrides: Partial<WorkforceVideoFeatures> = isDevBundle()
  ? { hasActivityFilterCards: true, hasAddCameras: true }
  : {};
