import { KorvaneOdometerType } from '#core/distances/odometers.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { parseOdometerMeters } from '#driver/odometer/odometer_readings.ts';
import { selectDriverOrgLocaleIdOrDefault } from '#driver/organization/driver_organization_selectors.ts';

const selectDriverAssignmentsPageState = createSelector(
  'selectDriverAssignmentsPageState',
  selectState,
  ({ driverAssignmentsPage }) => driverAssignmentsPage,
);

export const selectDriverAssignmentsKorvaneOdometerMeters = createSelector(
  'selectDriverAssignmentsKorvaneOdometerMeters',
  selectDriverAssignmentsPageState,
  ({ korvaneOdometer }) => korvaneOdometer?.odometerMeters,
);

export const selectDriverAssignmentsKorvaneOdometerType = createSelector(
  'selectDriverAssignmentsKorvaneOdometerType',
  selectDriverAssignmentsPageState,
  ({ korvaneOdometer }) => korvaneOdometer?.type,
);

export const selectDriverAssignmentsManualOdometerUpdatedAt = createSelector(
  'selectDriverAssignmentsManualOdometerUpdatedAt',
  selectDriverAssignmentsPageState,
  ({ manualOdometerUpdatedAt }) => manualOdometerUpdatedAt,
);

export const selectDriverAssignmentsCanEditOdometer = createSelector(
  'selectDriverAssignmentsCanEditOdometer',
  selectDriverAssignmentsKorvaneOdometerType,
  (type) => type === undefined || type === KorvaneOdometerType.GPS,
);

export const selectDriverOdometerEditPageState = createSelector(
  'selectDriverOdometerEditPageState',
  selectState,
  ({ driverOdometerEditPage }) => driverOdometerEditPage,
);

export const selectDriverVehicleOdometerText = createSelector(
  'selectDriverVehicleOdometerText',
  selectDriverOdometerEditPageState,
  ({ odometerValue }) => odometerValue,
);

export const selectDriverVehicleOdometerParsedOdometerMeters = createSelector(
  'selectDriverVehicleOdometerParsedOdometerMeters',
  selectDriverVehicleOdometerText,
  selectDriverOrgLocaleIdOrDefault,
  parseOdometerMeters,
);

export const selectDriverVehicleOdometerIsSubmitting = createSelector(
  'selectDriverVehicleOdometerIsSubmitting',
  selectDriverOdometerEditPageState,
  ({ submitData }) => submitData !== undefined,
);
