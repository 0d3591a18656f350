import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type {
  DriverCarrierAssignment,
  DriverCarrierAssignmentsState,
} from '#driver/carrier_assignments/driver_carrier_assignments_state.ts';

export const driverReplaceDriverCarrierAssignmentsState = makeSimpleActionCreator<DriverCarrierAssignmentsState>(
  'DRIVER_REPLACE_DRIVER_CARRIER_ASSIGNMENTS_STATE',
);

export interface CurrentShippingDocs {
  readonly driverId: number | undefined;
  readonly shippingIds: readonly string[];
}

export const driverSetCurrentShippingDocs = makeSimpleActionCreator<CurrentShippingDocs>(
  'DRIVER_SET_CURRENT_SHIPPING_DOCS',
);

/** The trailers or shipping ids that these drivers had, and those that they have from now on. */
export const driverChangeHeldNames = makeSimpleActionCreator<{
  readonly driverIds: readonly number[];
  readonly before: readonly string[];
  readonly after: readonly string[];
}>('DRIVER_CHANGE_HELD_NAMES');

/** Keeps the list on the device for the rest of the day, also over a sign-out. */
export const driverSaveCurrentShippingDocs = makeSimpleActionCreator<CurrentShippingDocs>(
  'DRIVER_SAVE_CURRENT_SHIPPING_DOCS',
);

/** A task of the sign-in. */
export const driverLoadAndSetCurrentShippingIds = makePayloadlessActionCreator(
  'DRIVER_LOAD_AND_SET_CURRENT_SHIPPING_IDS',
);

export const driverCheckForNewAssignments = makePayloadlessActionCreator('DRIVER_CHECK_FOR_NEW_ASSIGNMENTS');

export const driverUpdateCarrierAssignmentFromOneshot = makeSimpleActionCreator<{
  readonly assignment: DriverCarrierAssignment;
}>('DRIVER_UPDATE_CARRIER_ASSIGNMENT_FROM_ONESHOT');

export interface CarrierAssignmentEvent {
  /** The assignment's. */
  readonly uuid: string;
  readonly now: number;
}

export const driverViewedCarrierAssignment = makeSimpleActionCreator<CarrierAssignmentEvent>(
  'DRIVER_VIEWED_CARRIER_ASSIGNMENT',
);

export const driverAcceptedCarrierAssignment = makeSimpleActionCreator<CarrierAssignmentEvent>(
  'DRIVER_ACCEPTED_CARRIER_ASSIGNMENT',
);

export const driverRejectedCarrierAssignment = makeSimpleActionCreator<CarrierAssignmentEvent>(
  'DRIVER_REJECTED_CARRIER_ASSIGNMENT',
);
