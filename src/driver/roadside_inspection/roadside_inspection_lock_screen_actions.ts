import { makePayloadlessActionCreator } from '#core/actions.ts';

/** Leaves the inspection page: to the PIN while the report is locked, else to the hours of service. */
export const driverHosRoadsideInspectionNavigateAway = makePayloadlessActionCreator(
  'DRIVER_HOS_ROADSIDE_INSPECTION_NAVIGATE_AWAY',
);
