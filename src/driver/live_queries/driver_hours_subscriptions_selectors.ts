import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import type { Selector } from '#core/store/selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverEuHosIsStatusOfTachograph } from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import {
  isDriving,
  selectDriverLiveTachographStatus,
} from '#driver/eu_hos/live_tachograph/live_tachograph_selectors.ts';
import { selectDriverHosMaxDisplayedChartDays } from '#driver/hos/days/chart_day_count_selectors.ts';
import { selectDriverHosQueryWindowRoundedToStartOfDay } from '#driver/hos/days/query_window_selectors.ts';
import { selectDriverHosAutoDutyEventTypesToSubscribeTo } from '#driver/hos/prompts/auto_duty_event_types_selectors.ts';
import { createSubscriptionSelector } from '#driver/live_queries/subscription_selectors.ts';
import { selectDriverOrgCapabilities } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverCurrentVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import {
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalStartOfCurrentDayMs,
} from '#frame/clocks/heartbeat_selectors.ts';
import {
  selectDriverCanHandleSixMonthsOfCarrierEdits,
  selectDriverHasReviewOnDutyUnassignedSegments,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS } from '#hos_rules/hos_day_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

/** How far each window reaches ahead, so that the query stays good on a phone that is offline for days. */
const MARGIN_MS = 14 * MILLISECONDS_IN_DAY;
const UNASSIGNED_DRIVING_MS = 30 * MILLISECONDS_IN_DAY;

const logFilterConditions = [
  BackendProtoEventRecordOrigin.ACTIVE,
  BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REJECTED,
  BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REQUESTED,
].map((eventRecordStatus) => ({ eventRecordStatus }));

const selectHosEldWindows = createSelector(
  'selectHosEldWindows',
  selectGlobalStartOfCurrentDayMs,
  selectDriverHosQueryWindowRoundedToStartOfDay,
  selectDriverHosMaxDisplayedChartDays,
  selectDriverCanHandleSixMonthsOfCarrierEdits,
  (todayMs, visible, chartDays, hasSixMonths) => {
    const tomorrowMs = todayMs + MILLISECONDS_IN_DAY;
    const sixMonths = hasSixMonths
      ? { startMs: todayMs - MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS * MILLISECONDS_IN_DAY, endMs: tomorrowMs }
      : visible;
    return {
      visibleWindowStartMs: visible.startMs,
      visibleWindowEndMs: visible.endMs + MARGIN_MS,
      sixMonthWindowStartMs: sixMonths.startMs,
      sixMonthWindowDurationMs: sixMonths.endMs - sixMonths.startMs + MARGIN_MS,
      sixMonthWindowEndMs: sixMonths.endMs + MARGIN_MS,
      recentMonthWindowStartMs: todayMs - (chartDays + 1) * MILLISECONDS_IN_DAY,
      recentMonthWindowEndMs: tomorrowMs + MARGIN_MS,
    };
  },
);

/** This query answers for everybody on the device, so a change of the viewed driver does not start it again. */
export const selectDriverHosEldSubscription = createSubscriptionSelector(
  'selectDriverHosEldSubscription',
  selectHosEldWindows,
  selectDriverOrgId,
  selectDriverCurrentVehicle,
  selectDriverGroupId,
  selectDriverHosAutoDutyEventTypesToSubscribeTo,
  selectDriverHasReviewOnDutyUnassignedSegments,
  (windows, orgId, vehicle, groupId, autoDutyEventTypes, includeAllDutyStatusSegments) =>
    makeSubscription(queries.BrixDriverHosEld, {
      ...windows,
      version: '',
      build: 0,
      orgId: orgId ?? 0,
      vehicleId: vehicle?.id ?? 0,
      drivingSegmentDurationMs: UNASSIGNED_DRIVING_MS,
      groupId: groupId ?? 0,
      excludePendingAssignments: true,
      autoDutyEventTypes,
      includeIntermediateLogs: true,
      logFilterConditions,
      includeAllDutyStatusSegments,
    }),
);

export const selectDriverHosEldMalfunctionIndicator = createSubscriptionSelector(
  'selectDriverHosEldMalfunctionIndicator',
  () => makeSubscription(queries.BrixDriverHosEldMalfunctionIndicator, { durationMs: MILLISECONDS_IN_DAY }),
);

/** A new key each minute has a query asked again: only so is it known how long its answer holds. */
function selectMinuteKeyWhile(name: string, selectIsRead: Selector<boolean>) {
  return createSelector(name, selectIsRead, selectGlobalNowMsWithMinutesPrecision, (isRead, minuteMs) =>
    isRead ? { queryKey: String(minuteMs) } : undefined,
  );
}

const selectTachographStatusKey = selectMinuteKeyWhile(
  'selectTachographStatusKey',
  selectDriverEuHosIsStatusOfTachograph,
);

const selectIsTachographPageOpen = createSelector(
  'selectIsTachographPageOpen',
  selectDriverCurrentPath,
  (path) => path === KorvaneDriverPaths.euHours,
);

const selectTachographPageKey = selectMinuteKeyWhile('selectTachographPageKey', selectIsTachographPageOpen);

export const selectDriverEuHosCurrentStatusSubscription = createSubscriptionSelector(
  'selectDriverEuHosCurrentStatusSubscription',
  selectDriverOrgCapabilities,
  selectDriverCurrentDriverId,
  selectTachographStatusKey,
  (capabilities, driverId, key) =>
    capabilities?.euServiceHours && driverId
      ? { ...makeSubscription(queries.BrixDriverEuHosCurrentStatus, { driverId }), ...key }
      : undefined,
);

export const selectDriverLiveTachographSubscription = createSubscriptionSelector(
  'selectDriverLiveTachographSubscription',
  selectDriverOrgCapabilities,
  selectDriverCurrentDriverId,
  selectIsTachographPageOpen,
  selectTachographPageKey,
  (capabilities, driverId, isPageOpen, key) =>
    capabilities?.tachograph && driverId && isPageOpen
      ? { ...makeSubscription(queries.BrixDriverLiveTachograph, { driverId }), ...key }
      : undefined,
);

export const selectDriverLiveTachographTimestampsSubscription = createSubscriptionSelector(
  'selectDriverLiveTachographTimestampsSubscription',
  selectDriverCurrentDriverId,
  selectDriverLiveTachographStatus,
  selectTachographPageKey,
  (driverId, status, key) =>
    driverId && isDriving(status)
      ? { ...makeSubscription(queries.BrixDriverLiveTachographTimestamps, { driverId }), ...key }
      : undefined,
);

export const selectDriverLiveTachographDurationsSubscription = createSubscriptionSelector(
  'selectDriverLiveTachographDurationsSubscription',
  selectDriverCurrentDriverId,
  selectDriverLiveTachographStatus,
  selectTachographPageKey,
  (driverId, status, key) =>
    driverId && status && !isDriving(status)
      ? { ...makeSubscription(queries.BrixDriverLiveTachographDurations, { driverId }), ...key }
      : undefined,
);
