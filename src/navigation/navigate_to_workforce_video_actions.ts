/*
 * Makes the actions that open the workforce video pages. Fixed paths ignore what a control hands
 * over, while patterns are filled from the parameters given. The seamless stream alone replaces
 * the top page instead of adding one.
 */
import { globalReplaceNavigation, opens, opensWith } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';

export const navigateToWorkforceVideoViewsListPage = opens(KorvaneWorkforceVideoPaths.viewsList);
export const navigateToWorkforceVideoViewPage = opensWith(KorvaneWorkforceVideoPaths.viewShow);
export const navigateToWorkforceVideoStreamPage = opensWith(KorvaneWorkforceVideoPaths.streamShow);
export const navigateToWorkforceVideoCamerasListPage = opens(KorvaneWorkforceVideoPaths.camerasList);
export const navigateToWorkforceVideoActivityPage = opens(KorvaneWorkforceVideoPaths.activity);
export const navigateToWorkforceVideoNotFoundPage = opens(KorvaneWorkforceVideoPaths.notFound);

/** Takes the place of the stream's page, so that going back skips that page. */
export function navigateToWorkforceVideoSeamlessStreamPage(params: { readonly streamId: number | string }) {
  // The reducer gives the new page the direction of the one it replaces, so going back still
  // undoes the original step.
  return globalReplaceNavigation(makePath(KorvaneWorkforceVideoPaths.streamSeamless, params));
}
