import {
  appStoreReviewURLForApp,
  feedbackRouteForApp,
  playStoreReviewURLForApp,
} from '#alerts/feedback/store_links_constants.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { selectGlobalCurrentApp } from '#navigation/navigator_selectors.ts';

export const selectGlobalFeedbackState = createSelector(
  'selectGlobalFeedbackState',
  selectState,
  ({ feedback }) => feedback,
);

export const selectGlobalCurrentAppRating = createSelector(
  'selectGlobalCurrentAppRating',
  selectGlobalFeedbackState,
  ({ currentRating }) => currentRating,
);

export const selectGlobalRatingAlertStatus = createSelector(
  'selectGlobalRatingAlertStatus',
  selectGlobalFeedbackState,
  ({ ratingAlertStatus }) => ratingAlertStatus,
);

export const selectGlobalStoreRatingUrl = createSelector(
  'selectGlobalStoreRatingUrl',
  selectGlobalCurrentApp,
  () => deviceIdentity.current.operatingSystem,
  (app, operatingSystem) =>
    app ? (operatingSystem === 'android' ? playStoreReviewURLForApp : appStoreReviewURLForApp)[app] : undefined,
);

export const selectGlobalCurrentAppFeedbackRoute = createSelector(
  'selectGlobalCurrentAppFeedbackRoute',
  selectGlobalCurrentApp,
  (app) => (app ? feedbackRouteForApp[app] : undefined),
);
