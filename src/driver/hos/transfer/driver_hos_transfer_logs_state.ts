import { DatafileTransferValidationReasonCode } from '#hos_rules/log_transfer_constants.ts';
import type { DriverTransferLogsRequestType } from '#navigation/driver_paths_constants.ts';

export interface WaitingTransfer {
  readonly id: string;
  readonly driverId: number;
  readonly requestType: DriverTransferLogsRequestType | undefined;
  /** What the driver had asked for on the page. */
  readonly request: string;
}

export interface DriverHosTransferLogsState {
  /** While a transfer waits until the driver's latest changes have arrived. */
  readonly waiting?: WaitingTransfer | undefined;
  /** While a transfer is under way: its recipient, or the way in which it goes to the authority. Else empty. */
  readonly pendingEmail: string;
  /** The driver whose logs are on their way: a team has several. */
  readonly pendingDriverId?: number | undefined;
  readonly isLoadingVettedErrors: boolean;
  /** Why the authority would refuse the file; null until the backend has been asked. */
  readonly vettedErrors: readonly number[] | null;
}

export const initialDriverHosTransferLogsState: DriverHosTransferLogsState = Object.freeze({
  pendingEmail: '',
  isLoadingVettedErrors: false,
  vettedErrors: null,
});

export const mockDriverHosTransferLogsState: DriverHosTransferLogsState = {
  ...initialDriverHosTransferLogsState,
  vettedErrors: [DatafileTransferValidationReasonCode.DriverLicenseNumberMissing],
};
