import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

export const driverPinAppToVehicle = makeSimpleActionCreator<number>('DRIVER_PIN_APP_TO_VEHICLE');

export const driverUnpinAppFromVehicle = makePayloadlessActionCreator('DRIVER_UNPIN_APP_FROM_VEHICLE');

/** The pin that an older version has left on the device. */
export const driverLegacyPinAppToVehicle = makeSimpleActionCreator<number>('DRIVER_LEGACY_PIN_APP_TO_VEHICLE');
