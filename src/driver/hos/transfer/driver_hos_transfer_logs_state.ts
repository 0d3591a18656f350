import { DatafileTransferValidationReasonCode } from '#hos_rules/log_transfer_constants.ts';

export interface DriverHosTransferLogsState {
  /** While a transfer waits until the driver's latest changes have arrived: its own id. Else empty. */
  readonly waitingId: string;
  /** While a transfer is under way: its recipient, or the way in which it goes to the authority. Else empty. */
  readonly pendingEmail: string;
  readonly isLoadingVettedErrors: boolean;
  /** Why the authority would refuse the file; null until the backend has been asked. */
  readonly vettedErrors: readonly number[] | null;
}

export const initialDriverHosTransferLogsState: DriverHosTransferLogsState = Object.freeze({
  waitingId: '',
  pendingEmail: '',
  isLoadingVettedErrors: false,
  vettedErrors: null,
});

export const mockDriverHosTransferLogsState: DriverHosTransferLogsState = {
  ...initialDriverHosTransferLogsState,
  vettedErrors: [DatafileTransferValidationReasonCode.DriverLicenseNumberMissing],
};
