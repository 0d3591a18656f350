/*
 * Completes the app's logic with what needs components: its root page, its listeners and the alert
 * for video downloads.
 */
import { GlobalCellSwitcherListenerComponent } from '#connection/session/global_cell_switcher_listener_component.tsx';
import type { AppRecord } from '#frame/app_record_types.ts';
import { WorkforceVideoDeepLinkListenerComponent } from '#workforce_video/deep_links/workforce_video_deep_link_listener_component.tsx';
import { WorkforceVideoExportVideoAlertComponent } from '#workforce_video/export/export_video_alert_component.tsx';
import { WorkforceVideoComponent } from '#workforce_video/root/workforce_video_component.tsx';
import { workforceVideoPageLoaders } from '#workforce_video/root/workforce_video_pages.tsx';
import { workforceVideoAppLogic } from '#workforce_video/workforce_video_app_logic.ts';

/**
 * The logic is spread first, so a key of the same name below would replace it. The root page's
 * path is also the key of `subscriptions` in the logic, and the two must match.
 */
export const workforceVideoApp: AppRecord = {
  ...workforceVideoAppLogic,
  rootPages: { '/workforce_video': WorkforceVideoComponent },
  listeners: [WorkforceVideoDeepLinkListenerComponent, GlobalCellSwitcherListenerComponent],
  alertViews: { workforceVideoDownload: WorkforceVideoExportVideoAlertComponent },
  offlineNeeds: workforceVideoPageLoaders,
};
