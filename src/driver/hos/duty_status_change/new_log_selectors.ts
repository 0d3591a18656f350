/** What is recorded and sent when the driver saves. Both change every second: they are for commands, not for screens. */

import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { dutyStatusIdToBackendProtoId } from '#design_system/duty_status/duty_status_entries.ts';
import type { VariablesOf } from '#documents/operations.ts';
import { selectDriverCurrentAppId } from '#driver/auth/driver_current_app_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  selectDriverHosDutyStatusChangeComponentSavedManualLocation,
  selectDriverHosDutyStatusChangeComponentSavedRemark,
  selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId,
} from '#driver/hos/duty_status_change/duty_status_change_selectors.ts';
import type { OwnedHosLog } from '#driver/hos/logs/hos_log_types.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  selectDriverCurrentVehicleEldLocationLat,
  selectDriverCurrentVehicleEldLocationLng,
  selectDriverCurrentVehicleEldLocationMetadata,
} from '#driver/vehicle_locations/vehicle_locations_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';

export const selectDriverHosDutyStatusChangeComponentNewlyCreatedLog = createSelector(
  'selectDriverHosDutyStatusChangeComponentNewlyCreatedLog',
  selectDriverCurrentDriverId,
  selectDriverOrgId,
  selectDriverGroupId,
  selectDriverCurrentVehicleId,
  selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId,
  selectDriverHosDutyStatusChangeComponentSavedRemark,
  selectDriverHosDutyStatusChangeComponentSavedManualLocation,
  selectDriverCurrentVehicleEldLocationMetadata,
  selectDriverCurrentVehicleEldLocationLat,
  selectDriverCurrentVehicleEldLocationLng,
  selectGlobalNowMsWithSecondsPrecision,
  (driverId, orgId, groupId, vehicleId, dutyStatus, annotation, manualLocation, place, locLat, locLng, logAtMs) => {
    if (!driverId || !orgId || !groupId) return undefined;
    return {
      annotation,
      driverId,
      dutyStatus,
      groupId,
      logAtMs,
      logType: LOG_TYPE.EXPLICIT_DUTY_CHANGE,
      manualLocation,
      orgId,
      vehicleId,
      locLat,
      locLng,
      eldLocationMetadata: place ?? undefined,
    } satisfies OwnedHosLog;
  },
);

export const selectDriverHosDutyStatusChangeComponentSetDutyStatusMutationVariables = createSelector(
  'selectDriverHosDutyStatusChangeComponentSetDutyStatusMutationVariables',
  selectDriverHosDutyStatusChangeComponentNewlyCreatedLog,
  selectDriverHosCurrentDutyStatusId,
  selectDriverCurrentAppId,
  (log, current, appId) => log && makeSetDutyStatusVariables(log, current, appId),
);

export function makeSetDutyStatusVariables(
  log: OwnedHosLog,
  oldDutyStatus: DutyStatusId | undefined,
  appId: number | null,
): VariablesOf<'BrixDriverHosSetCurrentDutyStatus'> {
  return {
    input: {
      annotation: log.annotation,
      createdAtMs: log.logAtMs,
      driverID: log.driverId,
      dutyStatus: dutyStatusIdToBackendProtoId(log.dutyStatus),
      groupID: log.groupId,
      manualLocation: log.manualLocation,
      mobileAppID: appId ?? 0,
      oldDutyStatus: dutyStatusIdToBackendProtoId(oldDutyStatus),
      orgID: log.orgId,
      vehicleID: log.vehicleId,
    },
  };
}
