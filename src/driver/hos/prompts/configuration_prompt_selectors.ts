import { selectDriverAuthState, selectDriverHasLandedOnPageAfterSignIn } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverHosLogs } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { selectDriverEngineIsDisconnectedForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverHosEldSettingsForViewingDriver } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCurrentVehicleAssignments } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';

/** Canada wants a driver to be told, before he leaves, that his ELD isn't recording as usual. */
export const selectDriverShouldShowConfigurationPromptOnSignOut = createSelector(
  'selectDriverShouldShowConfigurationPromptOnSignOut',
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverIsEldExempt,
  selectDriverEngineIsDisconnectedForViewingDriver,
  (isCanadaEld, isEldExempt, isEngineDisconnected) => Boolean(isCanadaEld) && (isEldExempt || isEngineDisconnected),
);

export const selectDriverHosDutyStatusYardMoveSettingUpdatedAtMs = createSelector(
  'selectDriverHosDutyStatusYardMoveSettingUpdatedAtMs',
  selectDriverHosEldSettingsForViewingDriver,
  (settings) => settings?.eldYmUpdatedAtMs ?? 0,
);

export const selectDriverHosDutyStatusPersonalConveyanceSettingUpdatedAtMs = createSelector(
  'selectDriverHosDutyStatusPersonalConveyanceSettingUpdatedAtMs',
  selectDriverHosEldSettingsForViewingDriver,
  (settings) => settings?.eldPcUpdatedAtMs ?? 0,
);

export const selectDriverHosDutyStatusYardMoveSettingHasUpdatedSinceLastVehicleAssignment = createSelector(
  'selectDriverHosDutyStatusYardMoveSettingHasUpdatedSinceLastVehicleAssignment',
  selectDriverCurrentVehicleAssignments,
  selectDriverHosDutyStatusYardMoveSettingUpdatedAtMs,
  isSinceLastFinishedAssignment,
);

export const selectDriverHosDutyStatusPersonalConveyanceSettingHasUpdatedSinceLastVehicleAssignment = createSelector(
  'selectDriverHosDutyStatusPersonalConveyanceSettingHasUpdatedSinceLastVehicleAssignment',
  selectDriverCurrentVehicleAssignments,
  selectDriverHosDutyStatusPersonalConveyanceSettingUpdatedAtMs,
  isSinceLastFinishedAssignment,
);

export const selectDriverShouldCheckConfigurationPromptCondition = createSelector(
  'selectDriverShouldCheckConfigurationPromptCondition',
  selectDriverHasLandedOnPageAfterSignIn,
  selectDriverHosLogs,
  selectDriverAuthState,
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentVehicleAssignments,
  (hasLanded, logs, authStatus, isInWizard, assignments) =>
    hasLanded &&
    logs !== undefined &&
    authStatus === DriverAuthStatus.signedIn &&
    !isInWizard &&
    assignments.length > 0,
);

export const selectDriverShouldShowConfigurationPromptOnSignin = createSelector(
  'selectDriverShouldShowConfigurationPromptOnSignin',
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverIsEldExempt,
  selectDriverHosDutyStatusYardMoveSettingHasUpdatedSinceLastVehicleAssignment,
  selectDriverHosDutyStatusPersonalConveyanceSettingHasUpdatedSinceLastVehicleAssignment,
  (isCanadaEld, isEldExempt, hasYmChanged, hasPcChanged) =>
    Boolean(isCanadaEld) && (isEldExempt || hasYmChanged || hasPcChanged),
);

function isSinceLastFinishedAssignment(assignments: readonly VehicleAssignment[], atMs: number): boolean {
  const last = assignments.findLast(({ endMs }) => endMs);
  return last !== undefined && last.startMs < atMs;
}
