/*
 * Holds at most one opened page that waits for its audit entry, and sends the entry once the
 * cameras are known. A navigation to a stream or view stores the page and runs
 * `reportOpenedPageCommand`. If that finds the cameras, it dispatches the viewed action, which
 * comes back here, clears the page and starts the mutation. Otherwise the page stays in the state,
 * and the command runs again on going back or when cameras or views are downloaded.
 */
import { withMutation } from '#connection/mutations/mutate_commands.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { deviceRandom } from '#device/system/random.ts';
import { queries } from '#documents/operations.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import type { NavigationPayload } from '#navigation/navigation_actions.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { korvaneWorkforceVideoPathMatcher } from '#navigation/path_matchers.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import { workforceVideoAuditLogStreamViewed } from '#workforce_video/audit_log/audit_log_actions.ts';
import { reportOpenedPageCommand } from '#workforce_video/audit_log/audit_log_commands.ts';
import type { AuditedPage, WorkforceVideoAuditLogState } from '#workforce_video/audit_log/audit_log_state.ts';
import { initialWorkforceVideoAuditLogState } from '#workforce_video/audit_log/audit_log_state.ts';
import type { WatchedCameras } from '#workforce_video/audit_log/audit_log_types.ts';
import { parseStreamIdFromRoute } from '#workforce_video/streams/stream_routes.ts';

type State = WorkforceVideoAuditLogState;

/** Tells the backend of every stream and view that is opened, once for each navigation. An entry that fails is lost. */
export const workforceVideoAuditLogReducer: Reducer<State> = (state, action) => {
  if (workforceVideoAuditLogStreamViewed.guard(action)) {
    const pageInfo = makePageInfo(action.payload);
    // A view without streams has no cameras to name. It gets no entry, and it stops waiting too.
    if (!pageInfo) return initialWorkforceVideoAuditLogState;
    // The waiting page is cleared in the same step that starts the mutation. If it stayed until
    // the answer, a download in between would send a second entry.
    return withMutation(initialWorkforceVideoAuditLogState, {
      mutation: 'BrixWorkforceVideoCreateStreamViewedAuditLog',
      variables: { orgId: action.payload.orgId, pageInfo },
      uuid: deviceRandom.current.uuid(),
    });
  }
  // Another stream or view replaces the waiting page. Any other destination leaves the state as it
  // is, so a stream that was left for the cameras list can still be reported when the user comes
  // back.
  if (globalNavigate.guard(action)) {
    const page = findAuditedPage(action.payload);
    return page ? withSilentSideEffect<State>({ unreportedPage: page }, reportOpenedPageCommand(page)) : state;
  }
  if (globalResetStateOnSignout.guard(action)) return initialWorkforceVideoAuditLogState;
  // Going back to a page that already has its entry finds nothing waiting here, and so adds none.
  if (state.unreportedPage && mayShowCameras(action)) {
    return withSilentSideEffect(state, reportOpenedPageCommand(state.unreportedPage));
  }
  return state;
};

/**
 * A view "Yard" with cameras "A" and "B" gives `streams on mobile in View Yard - All: A, B`. If
 * both a camera and a view were given, the camera would win.
 */
export function makePageInfo({ camera, view }: WatchedCameras): string | undefined {
  if (camera) return `stream on mobile for Site Camera ${camera.name}`;
  if (!view?.streams.length) return undefined;
  const names = view.streams.map(({ cameraDevice }) => cameraDevice.name);
  return `streams on mobile in View ${view.name} - All: ${names.join(', ')}`;
}

/**
 * The clean destination tells which kind of page it is, and the matched route supplies the id.
 * Both must fit, so a stream path without a readable id is not audited.
 */
function findAuditedPage({ cleanDestination, destination }: NavigationPayload): AuditedPage | undefined {
  const route = korvaneWorkforceVideoPathMatcher(destination);
  const streamId = parseStreamIdFromRoute(route);
  const { viewUuid } = route.routeParams;
  if (cleanDestination === KorvaneWorkforceVideoPaths.streamShow && streamId !== undefined) return { streamId };
  return cleanDestination === KorvaneWorkforceVideoPaths.viewShow && viewUuid ? { viewUuid } : undefined;
}

/** Whether the action brings cameras, or takes the user back to a page that he had left before they came. */
function mayShowCameras(action: Action): boolean {
  return (
    globalPopNavigation.guard(action) ||
    guardUpdateAction(queries.BrixWorkforceVideoAllCameraDevices, action) ||
    guardUpdateAction(queries.BrixWorkforceVideoViewsList, action)
  );
}
