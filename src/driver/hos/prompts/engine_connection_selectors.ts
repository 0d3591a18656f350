import { selectDriverHasLandedOnPageAfterSignIn } from '#accounts/driver_auth_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverEngineIsDisconnectedForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverSteeringWheelCurrentOpenVehicleAssignment } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';

export const selectDriverShouldShowEngineDisconnectedPromptOnAction = createSelector(
  'selectDriverShouldShowEngineDisconnectedPromptOnAction',
  selectDriverEngineIsDisconnectedForViewingDriver,
  selectDriverHosFeatureCanadaEldEnabled,
  (isDisconnected, hasCanadaEld) => isDisconnected && hasCanadaEld,
);

/** A gateway is given a minute to find its engine. */
export const selectDriverShouldShowEngineDisconnectedPrompt = createSelector(
  'selectDriverShouldShowEngineDisconnectedPrompt',
  selectDriverHasLandedOnPageAfterSignIn,
  selectDriverCurrentWizardIsActive,
  selectDriverSteeringWheelCurrentOpenVehicleAssignment,
  selectDriverEngineIsDisconnectedForViewingDriver,
  selectGlobalNowMsWithMinutesPrecision,
  (hasLanded, isInWizard, assignment, isDisconnected, nowMs) =>
    hasLanded && !isInWizard && isDisconnected && nowMs - (assignment?.startMs ?? nowMs) > MILLISECONDS_IN_MINUTE,
);
