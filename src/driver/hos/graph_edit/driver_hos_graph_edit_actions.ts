import { makeSimpleActionCreator } from '#core/actions.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** The driver opens a log of the daily chart to change it. */
export const driverHosEditBeginExisting = makeSimpleActionCreator<{
  readonly startTimeMs: number;
  readonly endTimeMs: number;
  readonly dutyStatusId: DutyStatusId;
  readonly isAutoDutyLog: boolean;
  readonly isRemarkOnlyLog: boolean;
  /** The log's own first. */
  readonly remarks?: readonly string[] | null | undefined;
  readonly vehicleName?: string | undefined;
  readonly gpsLocation?: string | undefined;
  readonly manualLocation?: string | null | undefined;
}>('DRIVER_HOS_EDIT_BEGIN_EXISTING');
