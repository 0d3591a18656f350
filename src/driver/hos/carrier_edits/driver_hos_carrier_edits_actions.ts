import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { CivilDate } from '#core/time/civil_date.ts';

/** `logMs` is the start of the proposed change; unchecked, it will be rejected. */
export const driverHosCarrierEditSetLogAsChecked = makeSimpleActionCreator<{
  readonly logMs: number;
  readonly checked: boolean;
}>('DRIVER_HOS_CARRIER_EDIT_SET_LOG_AS_CHECKED');

/** Opens the review at the date. */
export const driverHosCarrierEditNavigateToPendingChart = makeSimpleActionCreator<CivilDate | undefined>(
  'DRIVER_HOS_CARRIER_EDIT_NAVIGATE_TO_PENDING_CHART',
);

/** Moves the open review to the date. */
export const driverHosCarrierEditUpdateStateToNextPendingChartState = makeSimpleActionCreator<CivilDate | undefined>(
  'DRIVER_HOS_CARRIER_EDIT_UPDATE_STATE_TO_NEXT_PENDING_CHART_STATE',
);
