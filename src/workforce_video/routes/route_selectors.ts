/** The page in effect, and the view, stream, camera and gateway that it is about. */

import { GlobalUserAuthState, selectGlobalUserAuthState } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneWorkforceVideoPathMatcher } from '#navigation/path_matchers.ts';
import type { Route } from '#navigation/route_matching.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import {
  selectGlobalCurrentUser,
  selectWorkforceVideoCurrentUserHasAppAccess,
} from '#organizations/current_user_selectors.ts';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import {
  selectWorkforceVideoCameraDevicesMap,
  selectWorkforceVideoStreamsMap,
} from '#workforce_video/streams/camera_streams_selectors.ts';
import { parseStreamIdFromRoute } from '#workforce_video/streams/stream_routes.ts';
import type { StreamDetails } from '#workforce_video/streams/streams_types.ts';
import { selectWorkforceVideoViewsWithStreams } from '#workforce_video/streams/views_selectors.ts';

const { loading, signinWebview, signoutWebview, notFound } = KorvaneWorkforceVideoPaths;

/**
 * False while no user is known, so a signed-out visitor passes the first check of the route
 * selector and reaches the sign-in page instead of the not-found page.
 */
export const selectWorkforceVideoIsUserSignedInWithoutOrgs = createSelector(
  'selectWorkforceVideoIsUserSignedInWithoutOrgs',
  selectGlobalCurrentUser,
  selectWorkforceVideoCurrentUserHasAppAccess,
  (user, hasAccess) => Boolean(user) && !hasAccess,
);

/**
 * The parameters are left empty because those of the current path belong to the page that is being
 * replaced.
 */
const routeTo = (path: string): Route => ({ path, routeParams: {} });

/**
 * Derives the page from the path and the session without changing the navigator's path. A
 * signed-out user whose path is that of a stream gets the sign-in page here, and the stream's
 * route again as soon as the session is back. routeTo builds a new object each time, so results
 * are compared by content and the selectors below see a change only when the route differs.
 */
export const selectWorkforceVideoCurrentRoute = createSelector(
  'selectWorkforceVideoCurrentRoute',
  selectGlobalCurrentPath,
  selectGlobalUserAuthState,
  selectWorkforceVideoIsUserSignedInWithoutOrgs,
  (currentPath, authState, isWithoutOrgs): Route => {
    const route = korvaneWorkforceVideoPathMatcher(currentPath);
    // A user who may not use the app can still sign out.
    if (isWithoutOrgs) return route.path === signoutWebview ? route : routeTo(notFound);
    // Comes after the check for access, so a known user without access sees the not-found page
    // even while the session is still loading.
    if (authState === GlobalUserAuthState.loading) return routeTo(loading);
    return authState === GlobalUserAuthState.signedOut ? routeTo(signinWebview) : route;
  },
  { outputsAreEqual: deepEquals },
);

/**
 * The path is the pattern that matched, with its variable parts in routeParams. Going from one
 * stream to another therefore leaves this value, and what depends on it alone, unchanged.
 */
export const selectWorkforceVideoCurrentPath = createSelector(
  'selectWorkforceVideoCurrentPath',
  selectWorkforceVideoCurrentRoute,
  ({ path }) => path,
);

export const selectWorkforceVideoCurrentRouteIsOrgSwitcher = createSelector(
  'selectWorkforceVideoCurrentRouteIsOrgSwitcher',
  selectWorkforceVideoCurrentPath,
  (path) => path === KorvaneWorkforceVideoPaths.orgSwitcher,
);

export const selectWorkforceVideoCurrentRouteIsActivity = createSelector(
  'selectWorkforceVideoCurrentRouteIsActivity',
  selectWorkforceVideoCurrentPath,
  (path) => path === KorvaneWorkforceVideoPaths.activity,
);

/**
 * Undefined on other pages, while the views are not loaded, and where none of them has the uuid of
 * the route.
 */
export const selectWorkforceVideoCurrentView = createSelector(
  'selectWorkforceVideoCurrentView',
  selectWorkforceVideoCurrentRoute,
  selectWorkforceVideoViewsWithStreams,
  ({ path, routeParams }, views) =>
    path === KorvaneWorkforceVideoPaths.viewShow ? views?.find(({ uuid }) => uuid === routeParams.viewUuid) : undefined,
);

/**
 * Read from the route alone, so the id is known before the streams are loaded, and also for a
 * stream that the map lacks.
 */
export const selectWorkforceVideoCurrentRouteStreamId = createSelector(
  'selectWorkforceVideoCurrentRouteStreamId',
  selectWorkforceVideoCurrentRoute,
  parseStreamIdFromRoute,
);

/**
 * The path is checked first, so a parameter called modal on another page is not taken for a
 * stream's.
 */
export const selectWorkforceVideoCurrentStreamModal = createSelector(
  'selectWorkforceVideoCurrentStreamModal',
  selectWorkforceVideoCurrentRoute,
  ({ path, routeParams }) => (path === KorvaneWorkforceVideoPaths.streamShow ? routeParams.modal : undefined),
);

/**
 * Undefined has two causes here: the route names no stream, or the map has no stream with that id.
 * Use the id selector above to tell them apart.
 */
export const selectWorkforceVideoCurrentStream = createSelector(
  'selectWorkforceVideoCurrentStream',
  selectWorkforceVideoCurrentRouteStreamId,
  selectWorkforceVideoStreamsMap,
  (streamId, streams) => (streamId === undefined ? undefined : streams.get(streamId)),
);

/**
 * The last step of a chain from route to stream id to stream to camera. One missing link makes
 * this undefined, and with it the gateway and the details below.
 */
export const selectWorkforceVideoCurrentCameraDevice = createSelector(
  'selectWorkforceVideoCurrentCameraDevice',
  selectWorkforceVideoCurrentStream,
  selectWorkforceVideoCameraDevicesMap,
  (stream, cameras) => stream && cameras.get(stream.cameraDeviceId),
);

/** What a camera's page is called. A link or the way back can lead to a camera that this organization lacks. */
export const selectWorkforceVideoCurrentCameraTitle = createSelector(
  'selectWorkforceVideoCurrentCameraTitle',
  selectWorkforceVideoCurrentCameraDevice,
  selectWorkforceVideoStreamsMap,
  (camera, streams) => camera?.name ?? (streams.size > 0 ? '(Camera Missing)' : undefined),
);

/** The site's gateway that records the current camera. */
export const selectWorkforceVideoCurrentDevice = createSelector(
  'selectWorkforceVideoCurrentDevice',
  selectWorkforceVideoCurrentCameraDevice,
  (camera) => camera?.device,
);

/**
 * All three parts or nothing, so users of the details need no checks of their own. The
 * organization is compared with null and not tested for truth, which keeps a falsy id valid.
 */
export const selectWorkforceVideoCurrentStreamDetails = createSelector(
  'selectWorkforceVideoCurrentStreamDetails',
  selectWorkforceVideoCurrentOrgId,
  selectWorkforceVideoCurrentStream,
  selectWorkforceVideoCurrentCameraDevice,
  (orgId, stream, cameraDevice): StreamDetails | undefined =>
    orgId !== null && stream && cameraDevice ? { orgId, stream, cameraDevice } : undefined,
);
