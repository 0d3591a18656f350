import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import {
  NumOfPastDaysForRoadsideInspectionCanada,
  NumOfPastDaysForRoadsideInspectionUnitedStates,
} from '#hos_rules/cycle_constants.ts';
import { DatafileTransferValidationReasonCode } from '#hos_rules/log_transfer_constants.ts';
import { makeTable } from '../records.ts';
import { hoursOf } from './driver_hours.ts';
import { hoursSettingsOf } from './hours_settings.ts';
import { logsFrom } from './log_lookups.ts';

/** Logs that a driver has sent to an authority or to an address. Nothing leaves this machine. */
export interface LogTransfer {
  readonly id: number;
  readonly driverId: number;
  /** An e-mail address, or the way to the regulator: "EMAIL", "WEBSERVICE". */
  readonly recipient: string;
  readonly comment: string;
  readonly isCanadaTransfer: boolean;
  readonly isEncrypted: boolean;
  readonly sentAtMs: number;
  readonly logs: readonly Pick<HosLog, 'logAtMs' | 'dutyStatus' | 'annotation'>[];
}

export const logOutbox = makeTable<LogTransfer>('transfer of logs');

/** The present day and those that an officer may ask for. */
export function sendLogs(transfer: Omit<LogTransfer, 'id' | 'logs'>): void {
  const { driverId, sentAtMs, isCanadaTransfer } = transfer;
  const { timezone, eldDayStartHour } = hoursSettingsOf(driverId);
  const pastDays = isCanadaTransfer
    ? NumOfPastDaysForRoadsideInspectionCanada
    : NumOfPastDaysForRoadsideInspectionUnitedStates;
  const startMs = getHosDayStartTime(timezone, sentAtMs, -pastDays, eldDayStartHour);
  const logs = logsFrom(hoursOf(driverId).hosLogs, startMs).map(({ logAtMs, dutyStatus, annotation }) => ({
    logAtMs,
    dutyStatus,
    annotation,
  }));
  logOutbox.put({ ...transfer, id: logOutbox.all().length + 1, logs });
}

/** What would make the file invalid, as `DatafileTransferValidationReasonCode`s. */
export function vetTransfer(driverId: number): readonly number[] {
  const { carrierName, carrierNameOverride, carrierUsDotNumber, carrierUsDotNumberOverride } =
    hoursSettingsOf(driverId);
  const Reason = DatafileTransferValidationReasonCode;
  const faults = [
    [Reason.CarrierDotNumberMissing, !(carrierUsDotNumberOverride || carrierUsDotNumber)],
    [Reason.CarrierNameMissing, !(carrierNameOverride || carrierName)],
    [Reason.VehicleActivityMissing, hoursOf(driverId).sessions.length === 0],
  ] as const;
  return faults.filter(([, isFound]) => isFound).map(([reason]) => reason);
}
