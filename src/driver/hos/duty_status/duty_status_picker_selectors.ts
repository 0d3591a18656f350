/** Which duty statuses a driver is offered, and which of them he can't choose now. */

import { createSelector, EMPTY_OBJECT } from '#core/store/selectors.ts';
import { truthyGuard } from '#core/values/lists.ts';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  selectDriverHosDutyStatusFeatures,
  selectDriverHosFeatureCanadaEldEnabled,
} from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import type { DisabledDutyStatuses } from '#driver/hos/duty_status/duty_status_types.ts';
import { DisabledDutyStatusReasonId } from '#driver/hos/duty_status/duty_status_types.ts';
import { selectDriverHosPcDistanceLimitExceededEvent } from '#driver/hos/prompts/auto_duty_prompt_selectors.ts';
import { selectDriverEngineIsDisconnectedForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverOrgAutoDutyPcDailyDistanceLimitEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import {
  DRIVING_STATES,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

export const selectDriverHosDutyStatusEntriesAvailable = createSelector(
  'selectDriverHosDutyStatusEntriesAvailable',
  selectDriverHosDutyStatusFeatures,
  (features): readonly DutyStatusEntry[] =>
    [
      DutyStatuses.OffDuty,
      DutyStatuses.SleeperBerth,
      features.waitingTimeEnabled && DutyStatuses.WaitingTime,
      DutyStatuses.OnDuty,
      DutyStatuses.Driving,
      features.personalConveyanceEnabled && DutyStatuses.PersonalConveyance,
      features.yardMovesEnabled && DutyStatuses.YardMove,
    ].filter(truthyGuard),
);

/** In Canada personal conveyance and a yard move are ended before anything else begins. */
export const selectDriverHosDutyStatusEntriesToDisplayForPicker = createSelector(
  'selectDriverHosDutyStatusEntriesToDisplayForPicker',
  selectDriverHosDutyStatusEntriesAvailable,
  selectDriverHasVehicle,
  selectDriverHosCurrentDutyStatusId,
  selectDriverHosFeatureCanadaEldEnabled,
  (available, hasVehicle, current, hasCanadaEld): readonly DutyStatusEntry[] => {
    if (hasCanadaEld && current === PERSONAL_CONVEYANCE_ID)
      return [DutyStatuses.OffDutyEndPersonalConveyance, DutyStatuses.PersonalConveyance];
    if (hasCanadaEld && current === YARD_MOVE_ID) return [DutyStatuses.OnDutyEndYardMove, DutyStatuses.YardMove];
    return hasVehicle ? available : available.filter(({ Id }) => !DRIVING_STATES.includes(Id));
  },
);

export const selectDriverHasYmPcDisabledDueToNoEngineConnectivity = createSelector(
  'selectDriverHasYmPcDisabledDueToNoEngineConnectivity',
  selectDriverEngineIsDisconnectedForViewingDriver,
  selectDriverHosFeatureCanadaEldEnabled,
  (isDisconnected, hasCanadaEld) => isDisconnected && hasCanadaEld,
);

export const selectDriverHasPcDisabledDueToDistanceLimitExceeded = createSelector(
  'selectDriverHasPcDisabledDueToDistanceLimitExceeded',
  selectDriverHosPcDistanceLimitExceededEvent,
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverOrgAutoDutyPcDailyDistanceLimitEnabled,
  (event, hasCanadaEld, hasOrgLimit) => Boolean(event && (hasCanadaEld || hasOrgLimit)),
);

export const selectDriverDisabledHosDutyStatuses = createSelector(
  'selectDriverDisabledHosDutyStatuses',
  selectDriverHasYmPcDisabledDueToNoEngineConnectivity,
  selectDriverHasPcDisabledDueToDistanceLimitExceeded,
  selectDriverHosCurrentDutyStatusId,
  (lacksEngine, isOverDistance, current): DisabledDutyStatuses => {
    const reasons = DisabledDutyStatusReasonId;
    if (!lacksEngine)
      return isOverDistance ? { [PERSONAL_CONVEYANCE_ID]: reasons.PcDisabledDueToDistanceLimitExceeded } : EMPTY_OBJECT;
    return {
      [PERSONAL_CONVEYANCE_ID]: reasons.YmPcDisabledDueToNoEngineConnectivity,
      [YARD_MOVE_ID]: reasons.YmPcDisabledDueToNoEngineConnectivity,
      ...(current === PERSONAL_CONVEYANCE_ID && { [OFF_DUTY_ID]: reasons.EndYmPcDisabledDueToNoEngineConnectivity }),
      ...(current === YARD_MOVE_ID && { [ON_DUTY_ID]: reasons.EndYmPcDisabledDueToNoEngineConnectivity }),
    };
  },
);

export const disabledStatusTitles = {
  [DisabledDutyStatusReasonId.YmPcDisabledDueToNoEngineConnectivity]:
    'dutystatus-promptTitle-ymPcDisabledDueToNoEngineConnectivity',
  [DisabledDutyStatusReasonId.EndYmPcDisabledDueToNoEngineConnectivity]:
    'dutystatus-promptTitle-endYmPcDisabledDueToNoEngineConnectivity',
  [DisabledDutyStatusReasonId.PcDisabledDueToDistanceLimitExceeded]: 'dutystatus-promptTitle-pcDisabled',
} as const satisfies Record<DisabledDutyStatusReasonId, TranslationKey>;

/**
 * The statuses that the picker would keep from the driver, each with the text that says why. An edit up to now offers
 * every status, and asks here. The driver's present status may always go on.
 */
export const selectDriverHosStatusesKeptByPicker = createSelector(
  'selectDriverHosStatusesKeptByPicker',
  selectDriverHasVehicle,
  selectDriverDisabledHosDutyStatuses,
  selectDriverHosCurrentDutyStatusId,
  (hasVehicle, disabled, current): Readonly<Record<number, TranslationKey>> => {
    const withoutVehicle = hasVehicle ? [] : DRIVING_STATES;
    const kept = [
      ...withoutVehicle.map((status) => [status, 'hos-message-youNeedAVehicleForLogEditDrivingStatus'] as const),
      ...Object.entries(disabled).map(
        ([status, reason = 0]) => [Number(status), disabledStatusTitles[reason]] as const,
      ),
    ];
    return Object.fromEntries(kept.filter(([status]) => status !== current));
  },
);
