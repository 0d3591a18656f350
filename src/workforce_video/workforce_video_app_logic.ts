/*
 * Gathers the parts of the app that work without components: its reducers, its live queries and
 * its sign-out page. Kept apart from the screens, they can be joined with the logic of other apps
 * without loading a page.
 */
import { workforceVideoSignOut } from '#connection/session/connection_actions.ts';
import type { AppLogic } from '#frame/app_record_types.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import { workforceVideoActivitiesReducer } from '#workforce_video/activity/activity_reducer.ts';
import { workforceVideoCamerasAddReducer } from '#workforce_video/add_cameras/add_cameras_reducer.ts';
import { workforceVideoAuditLogReducer } from '#workforce_video/audit_log/audit_log_reducer.ts';
import { workforceVideoLinksReducer } from '#workforce_video/deep_links/links_reducer.ts';
import { selectWorkforceVideoActiveSubscriptions } from '#workforce_video/live_queries/sites_subscriptions_selectors.ts';
import { workforceVideoSeamlessScrubberReducer } from '#workforce_video/streams/seamless/seamless_reducer.ts';
import { workforceVideoStreamsReducer } from '#workforce_video/streams/streams_reducer.ts';
import { workforceVideoConnectionReducer } from '#workforce_video/vision_server/vision_connection_reducer.ts';

/**
 * The keys of `slices` are the names under which selectors find the state, such as
 * `state.workforceVideoConnection`, so a renamed key needs its selectors changed too.
 * `signOutPages` is keyed by the type of the sign-out action, and gives the path that belongs to
 * it.
 */
export const workforceVideoAppLogic: AppLogic = {
  slices: {
    workforceVideoActivities: workforceVideoActivitiesReducer,
    workforceVideoAuditLog: workforceVideoAuditLogReducer,
    workforceVideoCamerasAdd: workforceVideoCamerasAddReducer,
    workforceVideoConnection: workforceVideoConnectionReducer,
    workforceVideoLinks: workforceVideoLinksReducer,
    workforceVideoSeamlessScrubber: workforceVideoSeamlessScrubberReducer,
    workforceVideoStreams: workforceVideoStreamsReducer,
  },
  subscriptions: { '/workforce_video': selectWorkforceVideoActiveSubscriptions },
  followsBackendClock: true,
  signOutPages: { [workforceVideoSignOut.acType]: KorvaneWorkforceVideoPaths.signoutWebview },
};
