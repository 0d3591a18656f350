import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { CivilDate } from '#core/time/civil_date.ts';

export const driverSetHosLogSelectedDate = makeSimpleActionCreator<CivilDate | undefined>(
  'DRIVER_SET_HOS_LOG_SELECTED_DATE',
);

export const driverNavToHosDailyLogPageDate = makeSimpleActionCreator<CivilDate>(
  'DRIVER_NAV_TO_HOS_DAILY_LOG_PAGE_DATE',
);

/** Opens the roadside report: the Canadian one while Canada's rules apply. */
export const driverNavToHosDotInspectionPageDate = makeSimpleActionCreator<CivilDate>(
  'DRIVER_NAV_TO_HOS_DOT_INSPECTION_PAGE_DATE',
);

/** The transfer button of the hours pages and of the roadside report. */
export const driverSelectTransferButton = makePayloadlessActionCreator('DRIVER_SELECT_TRANSFER_BUTTON');
