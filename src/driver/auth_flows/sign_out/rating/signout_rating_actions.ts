import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DriverRatingActionType } from '#driver/auth_flows/sign_out/rating/signout_rating_constants.ts';

export const driverShowLoveHateClosePrompt = makePayloadlessActionCreator('DRIVER_SHOW_LOVE_HATE_CLOSE_PROMPT');
export const driverShowFeedbackOrCancelPrompt = makePayloadlessActionCreator('DRIVER_SHOW_FEEDBACK_OR_CANCEL_PROMPT');
export const driverShowRateOrCancelPrompt = makePayloadlessActionCreator('DRIVER_SHOW_RATE_OR_CANCEL_PROMPT');
export const driverSendToRateThenSignout = makePayloadlessActionCreator('DRIVER_SEND_TO_RATE_THEN_SIGNOUT');
export const driverCancelFeedbackAndSignout = makePayloadlessActionCreator('DRIVER_CANCEL_FEEDBACK_AND_SIGNOUT');
export const driverSubmitFeedbackAndSignout = makePayloadlessActionCreator('DRIVER_SUBMIT_FEEDBACK_AND_SIGNOUT');
export const driverRecordSignoutRatingFlowAction = makeSimpleActionCreator<DriverRatingActionType>(
  'DRIVER_RECORD_SIGNOUT_RATING_FLOW_ACTION',
);
