/*
 * Declares the device form's actions, on which the reducer merges changed fields, starts the save,
 * or returns from the tags to the form.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DeviceEditFields } from '#fleet/edit_device/device_state.ts';

export const fleetEditDeviceDetailsSetField = makeSimpleActionCreator<Partial<DeviceEditFields>>(
  'FLEET_EDIT_DEVICE_DETAILS_SET_FIELD',
);

export const fleetEditDeviceSubmitForm = makePayloadlessActionCreator('FLEET_EDIT_DEVICE_SUBMIT_FORM');

export const fleetDeviceEditFieldsApplyTags = makePayloadlessActionCreator('FLEET_DEVICE_EDIT_FIELDS_APPLY_TAGS');
