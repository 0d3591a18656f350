import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { WaitingTransfer } from '#driver/hos/transfer/driver_hos_transfer_logs_state.ts';
import type { LogTransferByEmail, LogTransferToDot } from '#driver/hos/transfer/driver_hos_transfer_logs_types.ts';

/** Warns that the file may be incomplete, since the vehicle's engine isn't connected. */
export const driverHosTransferLogsCheckForEngineConnectivity = makePayloadlessActionCreator(
  'DRIVER_HOS_TRANSFER_LOGS_CHECK_FOR_ENGINE_CONNECTIVITY',
);

/** Offers the ways of a transfer, and meanwhile asks the backend whether the authority would take the file. */
export const driverHosFetchTransferVettedErrorsAndShowTransferAlert = makePayloadlessActionCreator(
  'DRIVER_HOS_FETCH_TRANSFER_VETTED_ERRORS_AND_SHOW_TRANSFER_ALERT',
);

export const driverHosUpdateTransferVettedErrors = makeSimpleActionCreator<readonly number[]>(
  'DRIVER_HOS_UPDATE_TRANSFER_VETTED_ERRORS',
);

/** The send button of the transfer page; one of the last two below follows. */
export const driverHosTransferLogsSubmit = makePayloadlessActionCreator('DRIVER_HOS_TRANSFER_LOGS_SUBMIT');
/** The file would lack what the driver has changed last: that goes first. */
export const driverHosTransferLogsWaitForChanges = makeSimpleActionCreator<WaitingTransfer>(
  'DRIVER_HOS_TRANSFER_LOGS_WAIT_FOR_CHANGES',
);
export const driverHosTransferLogsGiveUpWaiting = makePayloadlessActionCreator(
  'DRIVER_HOS_TRANSFER_LOGS_GIVE_UP_WAITING',
);
export const driverHosTransferLogsToEmail = makeSimpleActionCreator<LogTransferByEmail>(
  'DRIVER_HOS_TRANSFER_LOGS_TO_EMAIL',
);
export const driverHosTransferLogsToDot = makeSimpleActionCreator<LogTransferToDot>('DRIVER_HOS_TRANSFER_LOGS_TO_DOT');
