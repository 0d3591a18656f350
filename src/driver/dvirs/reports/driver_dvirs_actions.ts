import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DvirSubmission } from '#driver/dvirs/model/dvir_report_types.ts';
import type { DriverDvirsState } from '#driver/dvirs/reports/driver_dvirs_state.ts';
import { mockDriverDvirsState } from '#driver/dvirs/reports/driver_dvirs_state.ts';

export const driverClickDvirHomePage = makePayloadlessActionCreator('DRIVER_CLICK_DVIR_HOME_PAGE');

export const driverDvirIncrementDesiredPrevDvirCount = makePayloadlessActionCreator(
  'DRIVER_DVIR_INCREMENT_DESIRED_PREV_DVIR_COUNT',
);

/** The id is 0 for a report that waits for its upload. */
export const driverSelectDvirForDvirShow = makeSimpleActionCreator<{
  readonly dvirId: number;
  readonly dvirCreatedAtMs: number;
}>('DRIVER_SELECT_DVIR_FOR_DVIR_SHOW', { uploaded: { dvirId: 1, dvirCreatedAtMs: 1_700_000_000_000 } });

export const driverReplaceDriverDvirsState = makeSimpleActionCreator<DriverDvirsState>(
  'DRIVER_REPLACE_DRIVER_DVIRS_STATE',
  { empty: mockDriverDvirsState },
);

/** Stored with the queued change, and laid over every download until the backend has the report. */
export const driverEnqueueDvirMutation = makeSimpleActionCreator<DvirSubmission>('DRIVER_ENQUEUE_DVIR_MUTATION');
