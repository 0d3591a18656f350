/** The two ways of sending a driver's logs to the regulator. */
export const LogTransferTypeEmail = 'EMAIL';
export const LogTransferTypeWebservice = 'WEBSERVICE';

export const EldDataTransferRequestOrigin = {
  TRANSFER_ORIGIN_UNKNOWN: 0,
  TRANSFER_ORIGIN_CLOUD: 1,
  TRANSFER_ORIGIN_DRIVER_APP: 2,
} as const;

export const EldDataTransferStatus = {
  Pending: 0,
  Submitted: 1,
  SubmittedWithWarning: 2,
  ErrorFromFMCSA: 3,
  InternalError: 4,
  EmailSentToFMCSA: 5,
  EmailNotReceivedFromFMCSA: 6,
} as const;

/** Why the backend refuses to send a data file, as the transfer-errors page lists it. */
export const DatafileTransferValidationReasonCode = Object.freeze({
  CarrierDotNumberMissing: 0,
  CarrierDotNumberOutOfRange: 1,
  CarrierNameMissing: 2,
  CarrierTimezoneOutOfRange: 3,
  DriverDotNumberOutOfRange: 4,
  VehicleActivityMissing: 5,
  DriverLicenseStateMissing: 6,
  DriverLicenseStateInvalid: 7,
  DriverLicenseNumberMissing: 8,
  DriverLicenseNumberInvalid: 9,
  DriverTimezoneOutOfRange: 10,
} as const);
export type DatafileTransferValidationReasonCode =
  (typeof DatafileTransferValidationReasonCode)[keyof typeof DatafileTransferValidationReasonCode];

/** Days of logs in a transfer: in Canada, and in the United States for drivers with the seven-day feature. */
export const CANADA_LOG_TRANSFER_DAYS = 15;
export const FmcsaEldTransferNumDaysLookback = 7;
