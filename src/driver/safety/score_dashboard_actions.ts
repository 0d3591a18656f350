/*
 * Actions that change the score dashboard's period, its tab and its display type. The dashboard's
 * reducer stores what they carry.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { ScoreDateTab } from '#driver/safety/score_dashboard_state.ts';

/** Any instant in the first day, and any in the last. */
export const driverScoreDashboardPageChangeDates = makeSimpleActionCreator<readonly [firstMs: number, lastMs: number]>(
  'DRIVER_SCORE_DASHBOARD_PAGE_CHANGE_DATES',
);
export const driverScoreDashboardPageChangeDateTab = makeSimpleActionCreator<ScoreDateTab>(
  'DRIVER_SCORE_DASHBOARD_PAGE_CHANGE_DATE_TAB',
);
/**
 * Carries no payload, as the reducer derives the new display type from the one in the state.
 */
export const driverScoreDashboardPageToggleEcoDrivingDisplayType = makePayloadlessActionCreator(
  'DRIVER_SCORE_DASHBOARD_PAGE_TOGGLE_ECO_DRIVING_DISPLAY_TYPE',
);
