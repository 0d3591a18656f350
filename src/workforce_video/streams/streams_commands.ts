import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { navigateToWorkforceVideoSeamlessStreamPage } from '#navigation/navigate_to_workforce_video_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneWorkforceVideoPathMatcher } from '#navigation/path_matchers.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import { parseStreamIdFromRoute } from '#workforce_video/streams/stream_routes.ts';
import { workforceVideoSetStreamTime } from '#workforce_video/streams/streams_actions.ts';
import { selectWorkforceVideoPlayingTimeMs } from '#workforce_video/streams/streams_selectors.ts';

export function seekFromCurrentVideoTimeCommand(seconds: number): Command<void> {
  return makeCommand(
    'workforceVideoStreamsReducer.workforceVideoSetSeekFromCurrentVideoTime',
    async (getState, dispatch) => {
      const shownMs = selectWorkforceVideoPlayingTimeMs(getState());
      dispatch(workforceVideoSetStreamTime(shownMs + seconds * MILLISECONDS_IN_SECOND));
    },
  );
}

/** Everything opens the classic stream page. Where the organization has the seamless one, that takes its place. */
export const preferSeamlessPageCommand = makeCommand('preferSeamlessPageCommand', async (getState, dispatch) => {
  const route = korvaneWorkforceVideoPathMatcher(selectGlobalCurrentPath(getState()));
  const streamId = route.path === KorvaneWorkforceVideoPaths.streamShow ? parseStreamIdFromRoute(route) : undefined;
  if (streamId !== undefined && selectWorkforceVideoFeatures(getState()).hasSeamlessScrubbing) {
    dispatch(navigateToWorkforceVideoSeamlessStreamPage({ streamId }));
  }
});
