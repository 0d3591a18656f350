import { App } from '#core/build/app_identity.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

type PerApp = Readonly<Partial<Record<App, string>>>;

const driverReview = 'itms-apps://apps.korvane.com/driver?action=write-review';

/** Where each app is reviewed; the smaller apps have no such page. */
export const appStoreReviewURLForApp: PerApp = {
  [App.Driver]: driverReview,
  [App.driver]: driverReview,
  [App.admin]: 'itms-apps://apps.korvane.com/fleet?action=write-review',
};

export const playStoreReviewURLForApp: PerApp = {
  [App.Driver]: `market://details?id=${App.driver}`,
  [App.driver]: `market://details?id=${App.driver}`,
  [App.admin]: `market://details?id=${App.admin}`,
};

/** The page on which each app's users write to us. */
export const feedbackRouteForApp: PerApp = {
  [App.Driver]: KorvaneDriverPaths.settingsFeedback,
  [App.driver]: KorvaneDriverPaths.settingsFeedback,
  [App.admin]: KorvaneFleetPaths.feedback,
};
