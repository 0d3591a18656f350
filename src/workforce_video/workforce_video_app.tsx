import { GlobalCellSwitcherListenerComponent } from '#connection/session/global_cell_switcher_listener_component.tsx';
import { makeComingApp } from '#design_system/pages/coming_app_component.tsx';
import type { AppRecord } from '#frame/app_record_types.ts';
import { noLogic } from '#frame/installed_logic.ts';

export const workforceVideoApp: AppRecord = {
  ...noLogic,
  rootPages: { '/workforce_video': makeComingApp('sites, cameras and recorded video') },
  listeners: [GlobalCellSwitcherListenerComponent],
};
