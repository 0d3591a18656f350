import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

export const driverPressAddShippingIds = makePayloadlessActionCreator('DRIVER_PRESS_ADD_SHIPPING_IDS');

/** By its place in the list, which may hold an id twice. */
export const driverPressRemoveShippingId = makeSimpleActionCreator<{ readonly index: number }>(
  'DRIVER_PRESS_REMOVE_SHIPPING_ID',
);

export const driverPressAssignmentsDone = makePayloadlessActionCreator('DRIVER_PRESS_ASSIGNMENTS_DONE');
