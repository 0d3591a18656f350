/** Presses on the picker, the confirm page and the conflict page that lead to several changes, each by its command. */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { MutexType } from '#driver/vehicles/mutex_types.ts';

export const driverPressVehiclePickerBack = makePayloadlessActionCreator('DRIVER_PRESS_VEHICLE_PICKER_BACK');

export const driverPressVehiclePickerDone = makePayloadlessActionCreator('DRIVER_PRESS_VEHICLE_PICKER_DONE');

/** From a picker that has no other vehicle to offer. */
export const driverReturnToPinnedVehicle = makePayloadlessActionCreator('DRIVER_RETURN_TO_PINNED_VEHICLE');

export const driverPickVehicle = makeSimpleActionCreator<number>('DRIVER_PICK_VEHICLE');

export const driverConfirmPendingVehicle = makePayloadlessActionCreator('DRIVER_CONFIRM_PENDING_VEHICLE');

export const driverCancelPendingVehicle = makePayloadlessActionCreator('DRIVER_CANCEL_PENDING_VEHICLE');

export const driverClaimDespiteMutex = makeSimpleActionCreator<MutexType>('DRIVER_CLAIM_DESPITE_MUTEX');

export const driverStepBackFromMutex = makeSimpleActionCreator<MutexType>('DRIVER_STEP_BACK_FROM_MUTEX');
