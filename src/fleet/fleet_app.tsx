import { makeStatuspageListener } from '#alerts/system_messages/global_statuspage_listener_component.tsx';
import { GlobalCellSwitcherListenerComponent } from '#connection/session/global_cell_switcher_listener_component.tsx';
import { MobileAppAppId } from '#core/app_identity.ts';
import { makeComingApp } from '#design_system/pages/coming_app_component.tsx';
import type { AppRecord } from '#frame/app_record_types.ts';
import { noLogic } from '#frame/installed_logic.ts';

export const fleetApp: AppRecord = {
  ...noLogic,
  rootPages: { '/fleet': makeComingApp('the live map, vehicles, safety review and messages') },
  listeners: [GlobalCellSwitcherListenerComponent, makeStatuspageListener(MobileAppAppId.admin)],
};
