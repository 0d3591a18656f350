import { makeStatuspageListener } from '#alerts/system_messages/global_statuspage_listener_component.tsx';
import { MobileAppAppId } from '#core/app_identity.ts';
import { makeComingApp } from '#design_system/pages/coming_app_component.tsx';
import { KeepAwakeElement } from '#device/system/keep_awake.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import type { AppRecord } from '#frame/app_record_types.ts';

export const driverApp: AppRecord = {
  ...driverAppLogic,
  rootPages: { '/driver': makeComingApp('hours of service, inspections, documents and routes') },
  listeners: [makeStatuspageListener(MobileAppAppId.driver), KeepAwakeElement],
  alertViews: {},
  offlineNeeds: [],
};
