/*
 * Checks whether an opened page is the one now shown and its cameras are known, and if so
 * dispatches the action that leads to its audit entry. The audit log reducer starts the command on
 * a navigation and again whenever cameras may have come.
 */
import type { RootState } from '#app/root_state.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import { workforceVideoAuditLogStreamViewed } from '#workforce_video/audit_log/audit_log_actions.ts';
import type { AuditedPage } from '#workforce_video/audit_log/audit_log_state.ts';
import type { WatchedCameras } from '#workforce_video/audit_log/audit_log_types.ts';
import {
  selectWorkforceVideoCurrentStreamDetails,
  selectWorkforceVideoCurrentView,
} from '#workforce_video/routes/route_selectors.ts';

/** Does nothing while another page is shown, or this one's cameras are unknown. */
export function reportOpenedPageCommand(page: AuditedPage): Command<void> {
  return makeCommand('workforceVideoAuditLogReducer', async (getState, dispatch) => {
    const orgId = selectWorkforceVideoCurrentOrgId(getState());
    const watched = findWatchedCameras(getState(), page);
    // The reducer answers this action by clearing the waiting page, so a successful report is not
    // repeated by the next download.
    if (orgId !== null && watched) dispatch(workforceVideoAuditLogStreamViewed({ orgId, ...watched }));
  });
}

function findWatchedCameras(state: RootState, page: AuditedPage): WatchedCameras | undefined {
  if ('viewUuid' in page) {
    const view = selectWorkforceVideoCurrentView(state);
    // The page that waits need not be the current one. Comparing the ids keeps its entry from
    // naming another page's cameras, and undefined leaves it waiting.
    return view?.uuid === page.viewUuid ? { view } : undefined;
  }
  const details = selectWorkforceVideoCurrentStreamDetails(state);
  return details?.stream.id === page.streamId ? { camera: details.cameraDevice } : undefined;
}
