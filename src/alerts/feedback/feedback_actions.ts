import type { RatingAlertStatus } from '#alerts/feedback/feedback_state.ts';
import type { MobileAppAppId } from '#core/build/app_identity.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** Sends what was written into the app's feedback form, and leaves its page. */
export const globalSubmitFeedback = makeSimpleActionCreator<MobileAppAppId>('GLOBAL_SUBMIT_FEEDBACK');
export const globalSetAppRating = makeSimpleActionCreator<number>('GLOBAL_SET_APP_RATING');
export const globalSetRatingAlertStatus = makeSimpleActionCreator<RatingAlertStatus>('GLOBAL_SET_RATING_ALERT_STATUS');
/** A rating alert was closed, with or without stars. */
export const globalFinishAppRating = makePayloadlessActionCreator('GLOBAL_FINISH_APP_RATING');
