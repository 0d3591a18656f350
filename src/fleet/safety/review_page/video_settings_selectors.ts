/** How videos are shown: the manager's layout, and the organization's renditions. */

import { createSelector, selectState } from '#core/store/selectors.ts';
import {
  selectFleetFeatureSubscription,
  selectFleetHasAttachAudioToFrontFacing,
  selectFleetHasPiiForwardBlurring,
  selectFleetHasPiiInwardBlurring,
  selectFleetHasShowUnblurredAssets,
  selectFleetHasVexaDistractedDrivingDisabled,
  selectFleetHasVexaForwardCollisionWarningDisabled,
} from '#frame/feature_flags/fleet_features_selectors.ts';
import { isAnswerFor } from '#frame/live_results/subscriptions_selectors.ts';
import { selectGlobalWantedGroupId } from '#organizations/current_org_selectors.ts';
import type { VideoPriorityOptions } from '#safety_events/video/video_priority.ts';

/**
 * Gives the header and the review page the same stored value, so the toggle and the videos agree.
 */
export const selectFleetSafetyVideoPlayerLayoutType = createSelector(
  'selectFleetSafetyVideoPlayerLayoutType',
  selectState,
  ({ fleetSafetyVideoPlayer }) => fleetSafetyVideoPlayer.layoutType,
);

/**
 * Checks that the downloaded features belong to the group wanted now. Without a downloaded group
 * the result is false before any ids are compared, so a missing id can never pass for a match.
 */
const selectHasFeaturesOfCurrentGroup = createSelector(
  'selectHasFeaturesOfCurrentGroup',
  selectFleetFeatureSubscription,
  selectGlobalWantedGroupId,
  (download, groupId) => Boolean(download?.group) && isAnswerFor(groupId, download?.group?.id),
);

/**
 * The parameters follow the order of the selectors above, and since all six are flags, a swapped
 * pair could go unnoticed. The last two are inverted, because those features tell what is disabled
 * while the options tell what is available: a disabled collision warning of true gives
 * hasForwardCollisionWarningOverlaidVideos false. This selector does not check whose features
 * these are, so other code should read the exported one below.
 */
const selectVideoFeatures = createSelector(
  'selectVideoFeatures',
  selectFleetHasPiiForwardBlurring,
  selectFleetHasPiiInwardBlurring,
  selectFleetHasShowUnblurredAssets,
  selectFleetHasAttachAudioToFrontFacing,
  selectFleetHasVexaForwardCollisionWarningDisabled,
  selectFleetHasVexaDistractedDrivingDisabled,
  (blursRoad, blursCab, showsUnblurred, hasAudio, lacksCollisionWarning, lacksDistraction): VideoPriorityOptions => ({
    hasPiiForwardBlurring: blursRoad,
    hasPiiInwardBlurring: blursCab,
    hasShowUnblurredAssets: showsUnblurred,
    hasAttachAudioToFrontFacing: hasAudio,
    hasForwardCollisionWarningOverlaidVideos: !lacksCollisionWarning,
    hasDistractedDrivingDetectionOverlaidVideos: !lacksDistraction,
  }),
);

/**
 * Undefined while the features at hand are another organization's, as they are right after a link has switched over. No
 * video may be chosen by those: this organization may blur.
 */
export const selectFleetVideoPriorityOptions = createSelector(
  'selectFleetVideoPriorityOptions',
  selectHasFeaturesOfCurrentGroup,
  selectVideoFeatures,
  (areCurrent, options) => (areCurrent ? options : undefined),
);
