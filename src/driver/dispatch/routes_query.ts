import { RoutingOrgSettingTypes } from '#driver/dispatch/dispatch_constants.ts';
import { getCalendarStartAndEndMs } from '#driver/dispatch/route_calendar.ts';

interface WantedRoutes {
  readonly orgId: number;
  readonly driverIds: readonly number[];
  readonly nowMs: number;
  readonly hasCalendar: boolean;
}

export function makeRoutesVariables({ orgId, driverIds, nowMs, hasCalendar }: WantedRoutes) {
  const { startMs, endMs } = getCalendarStartAndEndMs(nowMs, hasCalendar);
  return {
    orgId,
    driverIds,
    endMs,
    durationMs: endMs - startMs,
    trackingWindowStartSettingType: RoutingOrgSettingTypes.TrackingWindowStart,
    trackingWindowEndSettingType: RoutingOrgSettingTypes.TrackingWindowEnd,
    manualRouteStartSettingType: RoutingOrgSettingTypes.ManualRouteStart,
  };
}
