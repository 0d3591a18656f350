import { DAYS_IN_WEEK, SECONDS_IN_DAY } from '#core/time_constants.ts';

/** The period of the score that the safety web page shows. */
export const DEFAULT_WEBVIEW_SAFETY_SCORE_DURATION_SECOND = DAYS_IN_WEEK * SECONDS_IN_DAY;
