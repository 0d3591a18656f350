/*
 * Makes the actions that carry a sign-out through its tasks, cancel it, or note something for it.
 * The types in the first group are entries of `driverSignoutTasks`, and the order in that list
 * decides what runs when; moving a line here changes nothing. The tasks for updates, push
 * registration, shared credentials and the finish are in the list too, but their creators come
 * from other modules.
 */
import type { AuthFailure } from '#accounts/driver_auth_types.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import type { SignoutRollback } from '#driver/auth_flows/sign_out/sign_out_types.ts';

// The tasks of a sign-out, in their order.
export const driverStartSignoutFlow = makePayloadlessActionCreator('DRIVER_START_SIGNOUT_FLOW');
export const driverSignoutFlowCheckPendingCarrierEdits = makePayloadlessActionCreator(
  'DRIVER_SIGNOUT_FLOW_CHECK_PENDING_CARRIER_EDITS',
);
export const driverSignoutFlowCheckUnsubmittedCharts = makePayloadlessActionCreator(
  'DRIVER_SIGNOUT_FLOW_CHECK_UNSUBMITTED_CHARTS',
);
export const driverSignoutFlowCheckConfiguration = makePayloadlessActionCreator(
  'DRIVER_SIGNOUT_FLOW_CHECK_CONFIGURATION',
);
export const driverSignoutFlowPromptForRating = makePayloadlessActionCreator('DRIVER_SIGNOUT_FLOW_PROMPT_FOR_RATING');
export const driverSignoutFlowConfirmSignout = makePayloadlessActionCreator('DRIVER_SIGNOUT_FLOW_CONFIRM_SIGNOUT');
export const driverSignoutFlowCancelClearPushNotifications = makePayloadlessActionCreator(
  'DRIVER_SIGNOUT_FLOW_CANCEL_CLEAR_PUSH_NOTIFICATIONS',
);
export const driverSignoutFlowCheckDutyStatus = makePayloadlessActionCreator('DRIVER_SIGNOUT_FLOW_CHECK_DUTY_STATUS');
export const driverSignoutFlowSetGoodState = makePayloadlessActionCreator('DRIVER_SIGNOUT_FLOW_SET_GOOD_STATE');
export const driverSignoutFlowSignOutOfVehicle = makePayloadlessActionCreator(
  'DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_VEHICLE',
);
export const driverSignoutFlowSignOutOfTrailers = makePayloadlessActionCreator(
  'DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_TRAILERS',
);
export const driverSignoutFlowCallSignoutEndpoint = makePayloadlessActionCreator(
  'DRIVER_SIGNOUT_FLOW_CALL_SIGNOUT_ENDPOINT',
);

/**
 * Unlike the tasks above it takes a payload, the failure that stopped the flow. It is in none of
 * the task lists, so `isAuthTask` answers false for its type, and the same holds for the two
 * below.
 */
export const driverCancelSignoutFlow = makeSimpleActionCreator<AuthFailure>('DRIVER_CANCEL_SIGNOUT_FLOW');

/**
 * The payload names the driver, because a phone may hold a team and the choice belongs to one of
 * them.
 */
export const driverSetRemainInDutyStatusAfterSignout = makeSimpleActionCreator<{
  readonly driverId: number;
  readonly dutyStatusAfterSignout: DutyStatusEntry;
}>('DRIVER_SET_REMAIN_IN_DUTY_STATUS_AFTER_SIGNOUT');

export const driverAuthSetStateToResetToOnSignoutNetworkFailure = makeSimpleActionCreator<SignoutRollback>(
  'DRIVER_AUTH_SET_STATE_TO_RESET_TO_ON_SIGNOUT_NETWORK_FAILURE',
);
