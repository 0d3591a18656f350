/** What follows a change of the duty status, or of the day. */

import { selectDriverAuthViewingDriverId } from '#accounts/driver_auth_selectors.ts';
import {
  selectDriverEnabledInMotionScreenAutoPopup,
  selectDriverEnabledRestModeAutoPopup,
} from '#accounts/driver_settings_selectors.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import {
  driverHosUpdateChartShippingDocs,
  driverHosUpdateChartShippingDocs2,
  driverHosUpdateChartTrailer,
  driverHosUpdateChartTrailer2,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import {
  selectDriverHosChartDetailForPrevDay,
  selectDriverHosChartDetailForToday,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { driverAutoShowDrivingRestModePopupAndToast } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_actions.ts';
import { selectDriverDrivingRestModePopupDisplayType } from '#driver/hos/driving_rest_mode_popup/popup_display_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { driverHosLogCurrentDutyStatusChange } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { driverHosExemptionsShowDeferralOffDutyDayTwoPrompt } from '#driver/hos/exemptions/exemptions_actions.ts';
import { selectDriverHosCurrentlyInCanadaSouth } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import {
  selectDriverHosDayTransitionedWhileActive,
  selectDriverHosIsLatestDownloadAwaited,
  selectDriverHosPapersOfTeamFromBeforeToday,
} from '#driver/hos/prompts/day_transition_selectors.ts';
import { makeListener } from '#driver/hos/prompts/make_listener.tsx';
import {
  selectDriverHosEldIsInOldQueryWindow,
  selectDriverHosIsLoadingEldData,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { UNASSIGNED_VEHICLE_ID } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverOrgHasSwitchedHosFeatureOff } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

export const DriverDrivingRestModePopupListenerComponent = makeListener({
  name: 'DriverDrivingRestModePopupListener',
  hearsEachUpdate: true,
  inputs: {
    enabledInMotionScreenAutoPopup: selectDriverEnabledInMotionScreenAutoPopup,
    enabledRestModeAutoPopup: selectDriverEnabledRestModeAutoPopup,
    dutyStatusId: selectDriverHosCurrentDutyStatusId,
    route: selectDriverCurrentRoute,
    displayType: selectDriverDrivingRestModePopupDisplayType,
    isInOldWindow: selectDriverHosEldIsInOldQueryWindow,
    isLoading: selectDriverHosIsLoadingEldData,
  },
  check(dispatch, inputs, previous) {
    const { route, displayType } = inputs;
    const isOpen = route.path === KorvaneDriverPaths.drivingRestModePopup;
    if (isOpen && previous.displayType && previous.displayType !== displayType) {
      dispatch(globalPopNavigation());
    } else if (!previous.isInOldWindow && !inputs.isInOldWindow && !inputs.isLoading) {
      dispatch(
        driverAutoShowDrivingRestModePopupAndToast({
          prevDutyStatusId: previous.dutyStatusId,
          currentDutyStatusId: inputs.dutyStatusId,
          enabledInMotionScreenAutoPopup: inputs.enabledInMotionScreenAutoPopup,
          enabledRestModeAutoPopup: inputs.enabledRestModeAutoPopup,
          drivingRestModePopupDisplayType: displayType,
          currentRoute: route.path,
        }),
      );
    }
  },
});

export const DriverHosCurrentDutyStatusChangeListenerComponent = makeListener({
  name: 'DriverHosCurrentDutyStatusChangeListener',
  hearsEachUpdate: true,
  inputs: { log: selectDriverHosCurrentHosLog },
  check(dispatch, { log }, previous) {
    const oldLog = previous.log && asReported(previous.log);
    const newLog = log && asReported(log);
    if (!shallowEqual(oldLog, newLog)) dispatch(driverHosLogCurrentDutyStatusChange({ oldLog, newLog }));
  },
});

function asReported({ dutyStatus, logAtMs, logType, id, annotation }: HosLog): HosLog {
  return { dutyStatus, logAtMs, logType, id, annotation };
}

/**
 * Takes a driver off duty when his organization switches the hours off: without them in his app he could never end his
 * shift.
 */
export const DriverHosCustomizableOrgDriverAppFeaturesListenerComponent = makeListener({
  name: 'DriverHosCustomizableOrgDriverAppFeaturesListener',
  inputs: { isSwitchedOff: selectDriverOrgHasSwitchedHosFeatureOff, dutyStatusId: selectDriverHosCurrentDutyStatusId },
  check(dispatch, { isSwitchedOff, dutyStatusId }) {
    if (!isSwitchedOff || dutyStatusId === OFF_DUTY_ID) return;
    dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(OFF_DUTY_ID));
    dispatch(driverHosDutyStatusChangeComponentSubmit());
  },
});

export const DriverHosMidnightListenerComponent = makeListener({
  name: 'DriverHosMidnightListener',
  inputs: {
    today: selectDriverHosChartDetailForToday,
    yesterday: selectDriverHosChartDetailForPrevDay,
    driverId: selectDriverAuthViewingDriverId,
    hasDayTurned: selectDriverHosDayTransitionedWhileActive,
    isInCanadaSouth: selectDriverHosCurrentlyInCanadaSouth,
    isLoading: selectDriverHosIsLoadingEldData,
    vehicleId: selectDriverCurrentVehicleId,
    papersOfTeam: selectDriverHosPapersOfTeamFromBeforeToday,
    isLatestAwaited: selectDriverHosIsLatestDownloadAwaited,
  },
  check(dispatch, { today, yesterday, driverId, hasDayTurned, papersOfTeam, isLatestAwaited, ...inputs }) {
    if (!driverId || !today || !yesterday || isLatestAwaited) return;
    const { isInCanadaSouth, isLoading, vehicleId } = inputs;
    if (hasDayTurned) {
      // The first of the two changes stores today's chart, and so ends the turn of the day.
      const papers = papersOfTeam.find((ofDriver) => ofDriver.driverId === driverId);
      const { shippingDocs, trailerName } = papers ?? yesterday;
      const chartData = { chart: today, droppedNames: papers?.droppedNames };
      const change = { driverId, dayStartMs: today.startMs, isAuto: true, chartData };
      dispatch(driverHosUpdateChartShippingDocs({ ...change, shippingDocs }));
      dispatch(driverHosUpdateChartTrailer({ ...change, trailerName }));
    }
    // A driver of the team who sleeps meanwhile has the same load behind him, and may not look at his log that day. The
    // same goes for a co-driver with a phone of his own, which doesn't know who is at the wheel.
    const left = papersOfTeam.filter((papers) => !hasDayTurned || papers.driverId !== driverId);
    for (const { shippingDocs, trailerName, ...day } of left) {
      dispatch(driverHosUpdateChartShippingDocs2({ ...day, shippingDocs, isAuto: true }));
      dispatch(driverHosUpdateChartTrailer2({ ...day, trailerName, isAuto: true }));
    }
    const owesRest = (yesterday.deferralOffDutyMetadata?.deferralDurationMs ?? 0) > 0;
    const isUntold = owesRest && !today.deferralOffDutyMetadata?.dayTwoPromptShown;
    if (isUntold && vehicleId !== UNASSIGNED_VEHICLE_ID && isInCanadaSouth && !isLoading) {
      dispatch(driverHosExemptionsShowDeferralOffDutyDayTwoPrompt());
    }
  },
});
