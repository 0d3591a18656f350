import { createSelector } from '#core/store/selectors.ts';
import { selectWorkforceVideoIsSelectedFootageAvailable } from '#workforce_video/scrubber/footage_selectors.ts';
import { selectWorkforceVideoSeamlessVideoIsBuffering } from '#workforce_video/streams/seamless/seamless_selectors.ts';

/** In a gap no video comes, so nothing is waited for: the notice of the gap stays uncovered. */
export const selectWorkforceVideoSeamlessIsWaitingForVideo = createSelector(
  'selectWorkforceVideoSeamlessIsWaitingForVideo',
  selectWorkforceVideoSeamlessVideoIsBuffering,
  selectWorkforceVideoIsSelectedFootageAvailable,
  (isBuffering, hasFootage) => isBuffering && hasFootage,
);
