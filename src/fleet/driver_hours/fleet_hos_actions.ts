/*
 * Defines the actions around drivers' hours: changes to the stored state and its filters, moves
 * between pages, and feedback. Calling a creator only builds an action, which takes effect once it
 * is dispatched and handled.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { FleetHosState } from '#fleet/driver_hours/fleet_hos_state.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export const fleetHosSetState = makeSimpleActionCreator<Partial<FleetHosState>>('FLEET_HOS_SET_STATE');
/**
 * Carries one id, not the new list. Its handler has to tell from the state whether the id goes in
 * or out, and keep the order of switching on.
 */
export const fleetHosToggleDutyStatusFilter = makeSimpleActionCreator<DutyStatusId>(
  'FLEET_HOS_TOGGLE_DUTY_STATUS_FILTER',
);
export const fleetHosClearFilterState = makePayloadlessActionCreator('FLEET_HOS_CLEAR_FILTER_STATE');
export const fleetHosNavigateToDriverHosDetailsPage = makeSimpleActionCreator<{ readonly driverId: number }>(
  'FLEET_HOS_NAVIGATE_TO_DRIVER_HOS_DETAILS_PAGE',
);
export const fleetHosNavigateToVehicleShowDriverPage = makeSimpleActionCreator<{
  readonly vehicleId: number;
  readonly driverId: number;
  /** Whether the sheet goes to its middle. */
  readonly resetSnap?: boolean;
}>('FLEET_HOS_NAVIGATE_TO_VEHICLE_SHOW_DRIVER_PAGE');
export const fleetHosExitDetailsPage = makePayloadlessActionCreator('FLEET_HOS_EXIT_DETAILS_PAGE');
export const fleetHosSubmitFeedback = makeSimpleActionCreator<{
  readonly ratingSkipped?: boolean;
  readonly textSkipped?: boolean;
}>('FLEET_HOS_SUBMIT_FEEDBACK');
